/*
 * Ties combined requests to one overlay screen. The base class gets a setter that opens or ends
 * the overlay and a getter that reads the screen's own state, so no copy of it is kept here.
 */
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>Shows an overlay while somebody asks for it.</summary>
public sealed class ScreenOverlayRequests(
    ScreenBase? overlay,
    BooleanStateRequests.ERequestField requestIdFields = BooleanStateRequests.DEFAULT_ID_FIELDS
)
    : BooleanStateRequests(
        state => SetOverlayState(overlay, state),
        () => GetOverlayState(overlay),
        requestIdFields: requestIdFields
    )
{
    public static void SetOverlayState(ScreenBase? overlay, bool wantShowing)
    {
        // A leaving overlay counts as hidden, so asking to hide it again doesn't end its flow
        // twice.
        if (!overlay || GetOverlayState(overlay) == wantShowing)
            return;
        if (wantShowing)
            Facades<ScreenFacade>.Instance.ShowPopupOverlay(overlay!);
        else
            overlay!.EndFlow();
    }

    /// <summary>One that is just leaving doesn't count.</summary>
    public static bool GetOverlayState(ScreenBase? overlay) => overlay.OrNone() is { _pIsShowing: true, _pIsLeaving: false };
}
