using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Hides the whole interface until the developers' menu opens.</summary>
public sealed class HiddenInterface : Component
{
    protected override void OnEnabled()
    {
        // Scenes of single screens have no menu. A film hides their interface all the same.
        var menu = ScreenDeveloper.Instance;
        menu?.Showing += Show;
        menu?.Exited += Hide;
        InterfaceSystem.IsHidden = menu is not { IsShowing: true };
    }

    protected override void OnDisabled()
    {
        if (ScreenDeveloper.Instance is { } menu)
        {
            menu.Showing -= Show;
            menu.Exited -= Hide;
        }
        Show();
    }

    private static void Show() => InterfaceSystem.IsHidden = false;

    private static void Hide() => InterfaceSystem.IsHidden = true;
}
