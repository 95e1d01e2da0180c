using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Lies over the running game, also when the menu is closed. Switched off, there is nothing of it.</summary>
/// <param name="order">Among the screens, which have their depths.</param>
public sealed class DeveloperOverlay(string name, int order, Action<InterfaceRect> build)
{
    private SceneObject? _content;

    public ActionRow Row => ActionRow.Switch(name, () => _content, Switch);

    private void Switch()
    {
        if (_content)
        {
            _content.Destroy();
            _content = null;
            return;
        }
        var canvas = Building.NewCanvas(name, order);
        _content = canvas.Object;
        _content.KeepAcrossScenes();
        build((InterfaceRect)canvas.Transform);
    }
}
