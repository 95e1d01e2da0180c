using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Explains the first duel, which stands still meanwhile, and again in the best moment for the shot.</summary>
internal sealed class DuelLesson() : FeatureLesson(LessonId.Duel, Feature.QTE)
{
    private const float SecondsToSeeDuel = 0.5f;
    private const float SecondsToSeeButton = 1;
    private const float SecondsAfterShot = 2.5f;

    public override bool ComesUnnoticed => true;

    protected override IEnumerator Teach()
    {
        var duel = Duel.Instance!;
        var button = Hub.GetInChildren<QteButton>()!;
        duel.Cancel();
        try
        {
            // Until the duel is there the player may merge, which may bring a new ship.
            StayOn(Hub, ScreenShipReveal.Instance);
            yield return Stage(duel, button);
            StayOn(Hub);
            duel.IsHeld = true;
            yield return Pause(SecondsToSeeDuel);
            // The whole track stays bright, since the trainer speaks of what happens there.
            ShowSpotlight(static () => Hub);
            yield return Say((YSOLT_POSE_02, "FTUE_MSG_TESTTRACK_1"), (YSOLT_POSE_01, "FTUE_MSG_TESTTRACK_2"));
            // The ships may have lost each other while the trainer spoke.
            if (button.IsRunning)
                yield return Shoot(duel, button);
        }
        finally
        {
            duel.IsHeld = button.StopsInBestMoment = false;
        }
        CloseSpotlight();
        if (duel.HasFired)
            yield return Pause(SecondsAfterShot);
        else
            yield return Wait.Seconds(SecondsAfterShot);
        yield return Wait.For(static () => Screens.IsInFront(Hub));
        yield return Say((YSOLT_LARGE_JUMPING, "FTUE_MSG_TESTTRACK_3"));
    }

    /// <summary>
    /// Stages a duel until it is the player's turn. Until its ships have found each other, and the player pauses, nobody notices it. If they
    /// lose each other, others take their place. A golden ship or a screen over the track would end each duel at once, so both have to go first.
    /// The page of a new rank doesn't wait for a duel that nobody has noticed yet.
    /// </summary>
    private IEnumerator Stage(Duel duel, QteButton button)
    {
        while (!button.IsRunning)
        {
            yield return Wait.For(static () => ScreenStack.IsHubUncovered && GoldenShip.Instance is not { IsInPlay: true });
            if (IsRankNew())
            {
                yield return While(isOn => HubMoments.RequestCalm(!isOn, this), Wait.While(IsRankNew));
            }
            else if (DuelPair.Find() is { } pair && duel.Begin(pair, WeaponType.MISSILE, weaponLevel: 1, timeScaleForFire: 0))
            {
                yield return Wait.For(HasApproached).Or(IsRankNew);
                yield return Lull(when: HasApproached, unless: () => !duel.IsActive || IsRankNew());
                if (IsRankNew())
                    duel.Cancel();
                if (duel.IsActive)
                {
                    Hub.PresentDuel();
                    yield return WithoutTouches(Wait.For(() => !duel.IsActive || button.IsRunning));
                }
            }
            yield return null;
        }

        bool HasApproached() => !duel.IsActive || Duels.IsDue;

        static bool IsRankNew() => HubMoments.IsDue(HubMoment.NewRank);
    }

    /// <summary>Lets the player fire in the best moment, and not before.</summary>
    private IEnumerator Shoot(Duel duel, QteButton button)
    {
        ShowSpotlight(() => button.FireButton);
        yield return Pause(SecondsToSeeButton);
        (duel.IsHeld, button.StopsInBestMoment) = (false, true);
        yield return WithoutTouches(Wait.For(() => !button.IsRunning || button.CurrentAccuracy == QteButton.Accuracy.Perfect));
        duel.IsHeld = true;
        if (button.IsRunning)
            Log.Info("Perfect hit");
        yield return PointAt(() => button.FireButton, () => !button.IsRunning);
        duel.IsHeld = false;
    }
}
