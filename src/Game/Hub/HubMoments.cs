using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>What the hub shows of its own accord, the most urgent first.</summary>
public enum HubMoment
{
    SavingTrouble,
    RewardPicks,
    FirstRun,
    OfflineEarnings,
    NewTrack,
    NewShip,
    Praise,
    Comic,
    NewRank,
    DailyGift,
    Achievement,
    Lesson,
    NewFeature,
    LimitedBundle,
    GoldenShipPrize,
    Remark,
    IdleHint,
    FullGrid,
}

/// <summary>
/// Whatever wants the player's attention on the hub waits here for its turn: one thing at a time, with a breath between two.
/// </summary>
public static class HubMoments
{
    private const float Breath = 1;

    /// <summary>Players who come back see the ships that earned the coins before they are offered them.</summary>
    private const float BreathBeforeEarnings = 1.5f;

    /// <summary>The present of the day comes sooner.</summary>
    private const float BreathBeforePresent = 0.5f;

    /// <summary>A pause in the player's touches and keys. It is longer than the time between two merges of a quick player.</summary>
    private const float Pause = 0.6f;

    /// <summary>Players who go on for so long without a pause are interrupted between two touches.</summary>
    private const float LongestSwing = 8;

    /// <summary>How long a merge takes, and then the player to find the next pair and reach for it.</summary>
    private const float SecondsToNextMerge = 2.3f;

    /// <summary>Nobody teaches, hints or remarks for so long after the player has got a new ship, which first wants to be seen.</summary>
    private const float SecondsForNewShip = 1;

    private static readonly (Func<bool> IsDue, Action Show, Func<float>? Breath)?[] _inOrder = new (Func<bool>, Action, Func<float>?)?[Enum.GetValues<HubMoment>().Length];

    private static readonly BooleanStateRequests _calmRequests = new("No hub moments");

    /// <summary>How long the hub has been in front since the last moment was shown.</summary>
    private static float _calmSeconds;

    private static float _secondsSinceTouch;
    private static float _secondsSincePause;
    private static float _secondsSinceMerge = SecondsToNextMerge;
    private static float _secondsSinceNewShip = SecondsForNewShip;

    static HubMoments() =>
        StaticState.OnReset(static () =>
        {
            Array.Clear(_inOrder);
            _calmSeconds = _secondsSinceTouch = _secondsSincePause = 0;
            _secondsSinceMerge = SecondsToNextMerge;
            _secondsSinceNewShip = SecondsForNewShip;
        });

    /// <summary>The player touches something or drags a ship.</summary>
    internal static bool AreHandsFull => Pointer.IsHeld || IsShipDragged;

    /// <summary>Two ships fight, or are on their way to each other.</summary>
    private static bool IsDuelRunning => ControllerQte.Instance is { IsActive: true };

    private static bool IsShipDragged => MergeManager.Instance.OrNone() is { Dragging: true };

    private static bool IsGoldenShipInPlay => ControllerGoldenShip.Instance is { IsInPlay: true };

    /// <summary>A player who comes back has yet to get the earnings or the day's gift.</summary>
    internal static bool IsWelcomeDue => IsDue(HubMoment.OfflineEarnings) || IsDue(HubMoment.DailyGift);

    private static bool IsShipSpawnCam => GameCameraManager.Instance.OrNone() is { IsShipSpawnCam: true };

    private static bool IsWarningShown => ScreenMainUI.Instance is { IsWarningShown: true };

    private static bool IsPlayerBusy => IsPlayerUnableToAnswer || IsShipSpawnCam || IsEncounterOn || IsWarningShown;

    /// <summary>The player has a shot at another ship. A popup would end a duel.</summary>
    private static bool IsEncounterOn => ScreenMainUI.Instance is { IsEncounterOn: true };

    private static bool IsPlayerUnableToAnswer => AreHandsFull || AdFacade.IsShowingFullScreenAd;

    /// <summary>The player merges or buys so quickly that the next touch would hit whatever comes up.</summary>
    private static bool IsInFullSwing => (_secondsSinceTouch < Pause && _secondsSincePause < LongestSwing) || IsInRowOfMerges;

    private static bool IsShipQuiteNew => _secondsSinceNewShip < SecondsForNewShip;

    /// <summary>The player has just merged two ships, and the next pair is there.</summary>
    private static bool IsInRowOfMerges => _secondsSinceMerge < SecondsToNextMerge && MergeManager.Instance.OrNone()?.FindDuplicates(notMax: true).Length > 0;

    /// <param name="isDue">Asked in each frame, until it has been shown.</param>
    /// <param name="breath">Seconds for which the hub has to be in front before, if that isn't the same each time.</param>
    public static void Add(HubMoment moment, Func<bool> isDue, Action show, Func<float>? breath = null) => _inOrder[(int)moment] = (isDue, show, breath);

    /// <summary>While anybody asks for calm, only new ships and achievements show themselves; all else waits.</summary>
    public static void RequestCalm(bool wantCalm, object requester) => _calmRequests.RequestState(wantCalm, requester);

    /// <summary>Somebody has asked for calm, because the player is being shown something.</summary>
    internal static bool IsCalm => _calmRequests.IsOn;

    /// <summary>The moment has to wait, or to end: the player couldn't answer, or something more urgent is due.</summary>
    internal static bool HasToMakeRoom(HubMoment moment) =>
        IsCalm || IsPlayerUnableToAnswer || IsAnyDueBefore(moment);

    /// <summary>Players who come back to the game look at the hub first, too, as if they had just come there.</summary>
    internal static void OnPlayerLeft() => _calmSeconds = 0;

    internal static void OnMergeStarted(MergeSlot slot) => _secondsSinceMerge = 0;

    internal static void OnShipUnlocked(ShipClass shipClass, int level) => _secondsSinceNewShip = 0;

    /// <summary>Called by the hub in each frame.</summary>
    internal static void Update()
    {
        _calmSeconds = ScreenHelper.HudOnTop ? _calmSeconds + Clock.UnscaledDelta : 0;
        _secondsSinceTouch = AreHandsFull || LastInput.IsNew ? 0 : _secondsSinceTouch + Clock.UnscaledDelta;
        if (ScreenHelper.HudOnTop)
            _secondsSinceMerge += Clock.UnscaledDelta;
        _secondsSincePause = _secondsSinceTouch < Pause ? _secondsSincePause + Clock.UnscaledDelta : 0;
        _secondsSinceNewShip += Clock.UnscaledDelta;
        if (!ScreenHelper.HudOnTop || FindDue() is not { } due)
            return;
        _calmSeconds = 0;
        // The player goes on playing below an achievement. All else takes the ship out of the player's hand.
        if (due != HubMoment.Achievement)
            MergeManager.Instance.OrNone()?.EndDrag();
        _inOrder[(int)due]!.Value.Show();
    }

    private static bool IsDue(HubMoment moment) => _inOrder[(int)moment]?.IsDue() == true;

    private static bool IsAnyDueBefore(HubMoment moment)
    {
        for (var other = (HubMoment)0; other < moment; other++)
            if (IsDue(other))
                return true;
        return false;
    }

    private static float BreathBefore(HubMoment moment) =>
        moment switch
        {
            _ when _inOrder[(int)moment]?.Breath is { } breath => breath(),
            HubMoment.OfflineEarnings => BreathBeforeEarnings,
            HubMoment.DailyGift => BreathBeforePresent,
            // The slats that uncover the hub take half a second already.
            HubMoment.NewTrack => 0,
            // They follow at once from what the player has done.
            HubMoment.NewShip or HubMoment.NewRank or HubMoment.Achievement or HubMoment.GoldenShipPrize => 0,
            // They belong to a ship that the player has just seen, or come after a wait of their own.
            HubMoment.Praise or HubMoment.Comic or HubMoment.Remark => 0,
            // It begins with a look around.
            HubMoment.FirstRun => 0,
            // Its own clock runs from the player's arrival on.
            HubMoment.NewFeature => 0,
            _ => Breath,
        };

    /// <summary>
    /// The first one that may come now. While one waits for its breath, only those that need none overtake it, and nothing that is less
    /// urgent than a lesson.
    /// </summary>
    private static HubMoment? FindDue()
    {
        bool isOneWaiting = false;
        for (var moment = (HubMoment)0; (int)moment < _inOrder.Length; moment++)
        {
            float breath = BreathBefore(moment);
            if ((isOneWaiting && (breath > 0 || moment > HubMoment.Lesson)) || !IsDue(moment) || !MayCome(moment))
                continue;
            if (_calmSeconds >= breath)
                return moment;
            isOneWaiting = true;
        }
        return null;
    }

    /// <summary>
    /// A new ship shows itself at once, also during a duel, because the player has just made it. Behind anything longer than that
    /// celebration, the shot at a golden ship would be missed.
    /// </summary>
    internal static bool MayCome(HubMoment moment) =>
        moment switch
        {
            HubMoment.NewShip => true,
            HubMoment.Achievement => !IsEncounterOn && !IsWarningShown && !IsWelcomeDue,
            _ when IsCalm => false,
            HubMoment.OfflineEarnings or HubMoment.DailyGift => !IsEncounterOn && !IsWarningShown,
            HubMoment.NewRank => !IsDue(HubMoment.OfflineEarnings)
                && ControllerProgression.ShipToReveal == 0
                && !IsShipDragged
                && !IsShipSpawnCam
                && !IsDuelRunning
                && !IsWarningShown,
            // The merged ship may be a new one, whose celebration would break the lesson off.
            HubMoment.Lesson when IsShipQuiteNew || MergeManager.Instance.OrNone() is { IsMerging: true } => false,
            // Each begins as soon as it is its turn, also during a duel, or they would pile up for somebody who never rests.
            HubMoment.FirstRun or HubMoment.Lesson => !IsPlayerUnableToAnswer && !IsAnyDueBefore(moment),
            HubMoment.NewFeature => !IsDuelRunning && !IsPlayerBusy && !IsAnyDueBefore(moment),
            // The trainer and the story don't wait for a pause in the player's merging.
            HubMoment.Praise or HubMoment.Comic or HubMoment.Remark => !IsShipQuiteNew
                && !IsShipDragged
                && !AdFacade.IsShowingFullScreenAd
                && !IsEncounterOn
                && !IsWelcomeDue,
            HubMoment.NewTrack => !IsEncounterOn && !IsGoldenShipInPlay,
            HubMoment.GoldenShipPrize => !IsWelcomeDue && !IsGoldenShipInPlay,
            _ => !IsShipQuiteNew && !IsPlayerBusy && !IsInFullSwing && !IsGoldenShipInPlay,
        };
}
