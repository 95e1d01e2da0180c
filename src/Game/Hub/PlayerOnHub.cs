using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>Tells what the player is busy with on the hub.</summary>
internal static class PlayerOnHub
{
    /// <summary>A pause in the player's touches and keys. It is longer than the time between two merges of a quick player.</summary>
    private const float Pause = 0.6f;

    /// <summary>Players who go on for so long without a pause are interrupted between two touches, or two merges.</summary>
    private const float LongestSwing = 8;

    /// <summary>How long a merge takes, and then the player to find the next pair and reach for it.</summary>
    private const float SecondsToNextMerge = 2.3f;

    private const float SecondsForNewShip = 1;

    private static float _secondsSinceTouch;
    private static float _secondsSincePause;
    private static float _secondsOfRow;
    private static float _secondsSinceMerge = SecondsToNextMerge;
    private static float _secondsSinceNewShip = SecondsForNewShip;

    static PlayerOnHub() =>
        StaticState.OnReset(static () =>
        {
            _secondsSinceTouch = _secondsSincePause = _secondsOfRow = 0;
            _secondsSinceMerge = SecondsToNextMerge;
            _secondsSinceNewShip = SecondsForNewShip;
        });

    /// <summary>The player touches something or drags a ship.</summary>
    public static bool AreHandsFull => Pointer.IsHeld || MergeBoard.Instance.OrNone() is { Dragging: true };

    /// <summary>How long the player has touched nothing.</summary>
    public static float SecondsOfRest => _secondsSinceTouch;

    private static bool IsInFullSwing =>
        (_secondsSinceTouch < Pause && _secondsSincePause < LongestSwing) || (_secondsOfRow < LongestSwing && IsInRowOfMerges);

    /// <summary>The player has just merged two ships, and the next pair is there.</summary>
    private static bool IsInRowOfMerges =>
        _secondsSinceMerge < SecondsToNextMerge && MergeBoard.Instance.OrNone()?.FindDuplicates(notMax: true).Length > 0;

    /// <summary>Called by the hub in each frame.</summary>
    public static void Update()
    {
        _secondsSinceTouch = AreHandsFull || LastInput.IsNew ? 0 : _secondsSinceTouch + Clock.UnscaledDelta;
        if (SceneChanges.HudOnTop)
            _secondsSinceMerge += Clock.UnscaledDelta;
        _secondsSincePause = _secondsSinceTouch < Pause ? _secondsSincePause + Clock.UnscaledDelta : 0;
        _secondsOfRow = _secondsSinceMerge < SecondsToNextMerge ? _secondsOfRow + Clock.UnscaledDelta : 0;
        _secondsSinceNewShip += Clock.UnscaledDelta;
    }

    public static void OnMergeStarted(MergeSlot slot) => _secondsSinceMerge = 0;

    public static void OnShipUnlocked(Ship ship) => _secondsSinceNewShip = 0;

    public static Busy FindBusy()
    {
        return If(AdSystems.IsShowingFullScreenAd, Busy.Ad)
            | If(IsInFullSwing, Busy.Swing)
            | If(MergeBoard.Instance.OrNone() is { IsMerging: true }, Busy.Merge)
            | If(KnownShips.ShipToReveal is not null, Busy.ShipToReveal)
            | If(_secondsSinceNewShip < SecondsForNewShip, Busy.NewShip)
            | If(SceneCameras.Instance.OrNone() is { IsShipSpawnCam: true }, Busy.ShipCamera)
            | If(ScreenMainUI.Instance is { IsWarningShown: true }, Busy.Warning)
            | If(Duel.Instance is { IsActive: true }, Busy.Duel)
            | If(ScreenMainUI.Instance is { IsEncounterOn: true }, Busy.Shot)
            | If(GoldenShip.Instance is { IsInPlay: true }, Busy.GoldenShip);

        static Busy If(bool isSo, Busy busy) => isSo ? busy : Busy.Nothing;
    }
}
