using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Leaves only the 3D scene in the window. The developers' menu still shows itself.</summary>
public sealed class HiddenScreens : Component
{
    protected override void OnLateUpdate() => Show(ScreenDeveloper.Instance is { IsShowing: true });

    protected override void OnDisabled() => Show(true);

    private static void Show(bool areVisible)
    {
        if (Facades<ScreenFacade>.Instance.OrNone()?.MainCanvas.OrNone() is { } canvas)
            canvas.IsEnabled = areVisible;
    }
}
