using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>What the hub shows of its own accord: one thing at a time, the first in the list that is due.</summary>
internal static class HubMoments
{
    private static readonly (Func<bool> IsDue, Func<ScreenBase?> Popup)[] _inOrder =
    [
        (() => ControllerProgression.TryShowScreenLevelUp, () => ScreenLevelUp.Instance),
    ];

    /// <summary>Nothing else wants the player's attention.</summary>
    private static bool IsFree =>
        ScreenHelper.HudOnTop
        && MergeManager.Instance.OrNone() is not { Dragging: true }
        && GameCameraManager.Instance.OrNone() is not { IsShipSpawnCam: true };

    public static void Update()
    {
        if (IsFree && Array.Find(_inOrder, moment => moment.IsDue()).Popup?.Invoke().OrNone() is { } popup)
            Facades<ScreenFacade>.Instance.ShowPopupOverlay(popup);
    }
}
