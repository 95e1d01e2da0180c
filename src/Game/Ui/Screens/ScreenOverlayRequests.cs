using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Shows an overlay as long as anybody asks for it.</summary>
public sealed class ScreenOverlayRequests(ScreenBase overlay)
    : BooleanStateRequests(overlay.GetType().Name, state => SetOverlayState(overlay, state), () => GetOverlayState(overlay))
{
    public static void SetOverlayState(ScreenBase? overlay, bool wantShowing)
    {
        if (!overlay || GetOverlayState(overlay) == wantShowing)
            return;
        if (wantShowing)
            ScreenStack.Instance.ShowPopupOverlay(overlay);
        else
            overlay.EndFlow();
    }

    /// <summary>True while the overlay is shown. An overlay that is leaving doesn't count.</summary>
    public static bool GetOverlayState(ScreenBase? overlay) => overlay.OrNone() is { IsShowing: true, IsLeaving: false };
}
