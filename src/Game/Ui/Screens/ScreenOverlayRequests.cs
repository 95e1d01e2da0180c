using OrvikEngine;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Shows an overlay while somebody asks for it.</summary>
public sealed class ScreenOverlayRequests(ScreenBase? overlay)
    : BooleanStateRequests(state => SetOverlayState(overlay, state), () => GetOverlayState(overlay))
{
    public static void SetOverlayState(ScreenBase? overlay, bool wantShowing)
    {
        if (!overlay || overlay!._pIsShowing == wantShowing)
            return;
        if (wantShowing)
            Facades<ScreenFacade>.Instance.ShowPopupOverlay(overlay);
        else
            overlay.EndFlow();
    }

    public static bool GetOverlayState(ScreenBase? overlay) => overlay.OrNone() is { _pIsShowing: true };
}
