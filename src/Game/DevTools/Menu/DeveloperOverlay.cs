using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Lies over the running game, also when the menu is closed.</summary>
public sealed class DeveloperOverlay
{
    private readonly Action<Page> _paint;
    private bool _isOn;

    private DeveloperOverlay(Action<Page> paint)
    {
        _paint = paint;
        StaticState.OnReset(() => _isOn = false);
    }

    public static IReadOnlyList<DeveloperTile> Tiles { get; } =
    [
        new DeveloperOverlay(LogOverlay.Paint).Tile("text-box", "LOG"),
        new DeveloperOverlay(static page => Facades<ScreenFacade>.Instance.OrNone()?.DebugRender(page)).Tile("layers", "SCREENS"),
    ];

    private DeveloperTile Tile(string icon, string name) => new(icon, name, () => _isOn, Switch);

    private void Switch()
    {
        _isOn = !_isOn;
        if (_isOn)
            Pages.Add(_paint);
        else
            Pages.Remove(_paint);
    }
}
