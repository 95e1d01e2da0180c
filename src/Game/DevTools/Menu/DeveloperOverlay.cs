using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>
/// Something over the running game, which stays when the menu is closed. Its objects exist only while it is switched on.
/// </summary>
/// <param name="order">Its place among the screens, which have their depths.</param>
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
        build(canvas.Rect);
    }
}
