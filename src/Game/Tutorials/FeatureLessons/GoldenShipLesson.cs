using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the first golden ship. It flies on until the player has shot it, and its prize costs nothing.</summary>
internal sealed class GoldenShipLesson() : FeatureLesson(LessonId.GoldenShip, Feature.SPY_SHIP)
{
    private GoldenShip? _laser;

    public override bool ComesUnnoticed => true;

    /// <summary>None on another track, which has a laser of its own: the lesson begins anew there.</summary>
    protected override ScreenBase?[] RequiredScreens => GoldenShip.Instance == _laser ? base.RequiredScreens : [];

    protected override IEnumerator Teach()
    {
        var (laser, claim) = (GoldenShip.Instance!, ScreenGoldenShipClaim.Instance!);
        _laser = laser;
        // Until it comes the player may merge, which may bring a new ship.
        StayOn(Hub, claim, ScreenShipReveal.Instance);
        yield return While(isOn => laser.IsPatient = isOn, WinPrize(laser, claim));
    }

    private IEnumerator WinPrize(GoldenShip laser, ScreenGoldenShipClaim claim)
    {
        if (!GoldenShipPrize.IsAnyWaiting)
            yield return Shoot(laser);
        // Whoever closes the game now finds it on the hub, and no other one comes as a present.
        GoldenShipPrize.MakePresent();
        MarkAsCompleted();
        // The player sees the ship fall before the prize comes.
        yield return Wait.While(() => laser.IsInPlay);
        yield return Lull(when: IsHubInFront);
        Hub.ShowPopupOverlay(claim);
        yield return WithoutTouches(Arrival(claim));
        yield return SayBefore(claim.FreeClaimButton.Get<Button>()!, (YSOLT_POSE_05, "FTUE_MSG_SPY_2"));
        yield return PointAt(() => claim.FreeClaimButton.Transform, () => !claim.IsShowing || claim.IsLeaving, growth: Everywhere);
    }

    private static bool IsHubInFront() => Screens.IsInFront(Hub);

    private IEnumerator Shoot(GoldenShip laser)
    {
        if (!laser.IsInPlay)
            Hub.CallGoldenShip();
        while (!laser.IsInPlay)
        {
            // A golden ship waits for the end of a duel, and another duel may begin before it comes.
            Duel.Instance?.Cancel();
            yield return null;
        }
        var button = Hub.GetInChildren<OrbitalLaserFireButton>()!;
        yield return Wait.For(() => button.IsShown);
        yield return Lull(when: IsHubInFront, unless: IsShot);
        if (!IsShot())
            yield return WithTrackInSight(Explain());
        yield return Wait.For(static () => GoldenShipPrize.IsAnyWaiting);

        bool IsShot() => laser.Laser.IsFiring || !laser.IsInPlay;

        IEnumerator Explain()
        {
            // It would hide the ship.
            Hub.DailyGoalsDrawer.Shut();
            ShowSpotlight(() => button.FireButton);
            yield return SayAt(YSOLT_POSE_03, "FTUE_MSG_SPY_1", PointAt(() => button.FireButton, () => laser.Laser.IsFiring));
        }
    }
}
