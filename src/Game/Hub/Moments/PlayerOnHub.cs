using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Moments;

/// <summary>Tells what the player is busy with on the hub.</summary>
internal static class PlayerOnHub
{
    /// <summary>After a row of merges that takes so long, what is due comes between two of them.</summary>
    private const float LongestRow = 8;

    /// <summary>A rest in which anything can come.</summary>
    private const float LongRest = 1.5f;

    /// <summary>Who has gone without such a rest for so long isn't waited for any longer. The time in which something is held doesn't count.</summary>
    private const float LongestUnrest = 8;

    /// <summary>How long a merge takes, and then the player to find the next pair and reach for it.</summary>
    private const float SecondsToNextMerge = 2.3f;

    private const float SecondsForNewShip = 1;

    /// <summary>Nobody sees the hub and reaches for something there in less time.</summary>
    private const float SecondsToReach = 0.3f;

    /// <summary>For how long the player has had the ships in reach.</summary>
    private static float _secondsAtShips;
    private static float _secondsSinceTouch;
    private static float _secondsWithoutRest;
    private static float _secondsOfRow;
    private static float _secondsSinceMerge = SecondsToNextMerge;
    private static float _secondsSinceNewShip = SecondsForNewShip;

    static PlayerOnHub() =>
        StaticState.OnReset(static () =>
        {
            _secondsAtShips = _secondsSinceTouch = _secondsWithoutRest = _secondsOfRow = 0;
            _secondsSinceMerge = SecondsToNextMerge;
            _secondsSinceNewShip = SecondsForNewShip;
        });

    /// <summary>The player touches something or drags a ship.</summary>
    public static bool AreHandsFull => Pointer.IsHeld || MergeBoard.Instance is { Dragging: true };

    /// <summary>How long the player has touched nothing.</summary>
    public static float SecondsOfRest => _secondsSinceTouch;

    /// <summary>The player sees the hub again and hasn't begun anything there.</summary>
    private static bool HasJustCome => _secondsAtShips < SecondsToReach;

    /// <summary>There is nothing to merge, and no ship has to make room.</summary>
    public static bool IsNoShipWanted => MergeBoard.Instance is { HasPair: false } board && board.IsThereFreeMergeSlot();

    /// <summary>Banners and pointing hands leave the ships in reach, but not the slats that uncover the hub.</summary>
    private static bool AreShipsInReach =>
        ScreenMainUI.Instance is { IsShowing: true, IsTweening: false } hub
        && ScreenLayerHexReveal.Instance is not { IsShowing: true }
        && ScreenStack.Instance.IsInFront(hub, besides: ScreenAchievementEarned.Instance);

    /// <summary>The player has just merged two ships, and the next pair is there.</summary>
    private static bool IsInRowOfMerges =>
        _secondsSinceMerge < SecondsToNextMerge && _secondsOfRow < LongestRow && MergeBoard.Instance is { HasPair: true };

    /// <summary>Called by the hub in each frame.</summary>
    public static void Update()
    {
        _secondsAtShips = AreShipsInReach ? _secondsAtShips + Clock.UnscaledDelta : 0;
        _secondsSinceTouch = AreHandsFull || LastInput.IsNew ? 0 : _secondsSinceTouch + Clock.UnscaledDelta;
        if (ScreenStack.IsHubUncovered)
            _secondsSinceMerge += Clock.UnscaledDelta;
        if (_secondsSinceTouch >= LongRest)
            _secondsWithoutRest = 0;
        else if (!AreHandsFull)
            _secondsWithoutRest += Clock.UnscaledDelta;
        _secondsOfRow = _secondsSinceMerge < SecondsToNextMerge ? _secondsOfRow + Clock.UnscaledDelta : 0;
        _secondsSinceNewShip += Clock.UnscaledDelta;
    }

    public static void OnMergeStarted(MergeSlot slot) => _secondsSinceMerge = 0;

    public static void OnShipUnlocked(Ship ship) => _secondsSinceNewShip = 0;

    /// <summary>
    /// Whether the player has touched nothing for long enough, or has just come from a page, which this one may follow at once. Who never rests
    /// gets it in a gap.
    /// </summary>
    public static bool IsReadyFor(HubMomentRule rule) =>
        HasJustCome || _secondsSinceTouch >= rule.Rest || (_secondsWithoutRest > LongestUnrest && rule.IsGap?.Invoke() == true);

    public static Busy FindBusy()
    {
        return If(AdSystems.IsShowingFullScreenAd, Busy.Ad)
            | If(IsInRowOfMerges, Busy.Row)
            | If(MergeBoard.Instance is { IsMerging: true }, Busy.Merge)
            | If(KnownShips.ShipToReveal is not null, Busy.ShipToReveal)
            | If(_secondsSinceNewShip < SecondsForNewShip, Busy.NewShip)
            | If(SceneCameras.Instance is { IsShipSpawnCam: true }, Busy.ShipCamera)
            | If(ScreenMainUI.Instance is { IsWarningShown: true }, Busy.Warning)
            | If(Duel.Instance is { IsActive: true }, Busy.Duel)
            | If(ScreenMainUI.Instance is { IsEncounterOn: true }, Busy.Shot)
            | If(GoldenShip.Instance is { IsInPlay: true }, Busy.GoldenShip);

        static Busy If(bool isSo, Busy busy) => isSo ? busy : Busy.Nothing;
    }
}
