using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>
/// Decides when ships duel on the player's track. They find each other unnoticed: the player is warned when they are ready.
/// </summary>
internal sealed class Duels
{
    /// <summary>After ships that never met, the next duel comes after this share of the usual wait.</summary>
    private const float ShareAfterFailure = Shares.Half;

    private const string TrackIsCovered = "Quitting due to screen shown above track view";

    private readonly EventWarning _warning;
    private readonly GoldenShipVisits _goldenShips;
    private float _untilNext = GameData.Instance.QteStartTime;

    /// <param name="warning">Tells the player that two ships are ready.</param>
    public Duels(EventWarning warning, GoldenShipVisits goldenShips)
    {
        (_warning, _goldenShips) = (warning, goldenShips);
        Duel.StateChanged += OnStateChanged;
        GameModes.GameModeChanged += static (_, _) => Duel.Instance?.Cancel("quitting due to game mode state change.");
    }

    /// <summary>True from the warning until the dust has settled.</summary>
    public static bool IsOn => Duel.Instance is { IsAnnounced: true };

    /// <summary>Two ships are ready for a duel.</summary>
    public static bool IsDue => Duel.Instance is { IsInPosition: true } && !IsNewShipShown;

    /// <summary>A new ship has the camera to itself.</summary>
    private static bool IsNewShipShown => PointsOfInterest.Instance?.GetPointOfInterest(PointOfInterestType.PlayerShipReveal) is not null;

    /// <summary>False when a screen covers the track, which ends a duel. The duel's own comic doesn't count.</summary>
    private static bool IsTrackWatched =>
        (ScreenMainUI.Instance is { IsShowing: true, IsTweening: false } hub && ScreenStack.Instance.IsInFront(hub))
        || ScreenComicPopup.Instance is { IsShowing: true };

    /// <summary>Warns the player, whose shot follows.</summary>
    public void Begin()
    {
        if (ScreenStack.IsHubUncovered)
            _warning.Play();
        Duel.Instance?.Warn();
    }

    public void Update()
    {
        if (Duel.Instance is not { } duel)
            return;
        duel.IsTrackCovered = !ScreenStack.IsHubUncovered;
        if (!duel.IsActive)
            WaitForNext(duel);
        else if (GoldenShip.Instance is { IsInPlay: true })
            duel.Cancel("Quitting due to arrival of golden ship.");
        else if (!duel.IsHeld && !IsTrackWatched)
            duel.Cancel(TrackIsCovered);
        // A ship under the player's finger comes first.
        else if (duel.IsWarningOver && !PlayerOnHub.AreHandsFull)
            duel.LetFire();
        else if (IsDue && !HubMoments.IsCalm && ScreenMainUI.Instance is not { DailyGoalsDrawer.IsInUse: true })
            Begin();
    }

    /// <summary>Lets the next duel begin as soon as two ships are ready for it.</summary>
    public void BeginSoon() => _untilNext = 0;

    /// <summary>Called when the player leaves the hub.</summary>
    public void Cancel() => Duel.Instance?.Cancel(TrackIsCovered);

    private void OnStateChanged()
    {
        if (Duel.Instance is { IsActive: false } duel)
            _untilNext = GameData.Instance.QteStartTime * (duel.HasEndedApart ? ShareAfterFailure : 1);
    }

    private void WaitForNext(Duel duel)
    {
        if (
            GameData.Instance.QteStartTime <= 0
            || !ScreenStack.IsHubUncovered
            || IsNewShipShown
            || GoldenShip.Instance is not { IsInPlay: false }
            || _goldenShips.IsAnnounced
            || !PilotProgress.IsFeatureUnlocked(Feature.QTE)
        )
            return;
        _untilNext -= Clock.Delta;
        if (_untilNext <= 0 && DuelPair.Find() is { } pair)
            duel.Begin(pair, WeaponKind.OfDuels.GetRandom());
    }
}
