using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>A lesson during a race.</summary>
internal abstract class FlightLesson(LessonId id) : FeatureLesson(id, Feature.RACE_AREA)
{
    public override Type BeginsOn => typeof(ScreenRace);

    public override bool ComesInPassing => true;

    /// <summary>Whether the player can see the weapon's button, and nothing of the launch any more.</summary>
    protected static bool IsArmed => Control is { CanFire: true, Movement.IsPlaying: false } && IsLaunchOver;

    protected static bool IsLaunchOver =>
        ScreenRace.Instance!.GetInChildren<PerfectStartButton>() is { Current: PerfectStartButton.State.Hidden };

    private static WeaponControl? Control => ScreenRace.Instance is { IsShowing: true } race ? race.GetInChildren<WeaponControl>() : null;

    /// <summary>Shows when to fire. The race waits while the trainer speaks, and goes on while the hand points.</summary>
    protected static IEnumerator ShowWeapon()
    {
        var control = Control!;
        var weapon = (WeaponBase)RaceSession.Round!.PlayerShip!.Weapon!;
        int shots = weapon.ShotsLeft;
        // Nothing gets dark, so that the player sees the other ship, too. The light is only there to make the trainer stand beside the
        // button. It lies on the control around it, which doesn't pulse.
        ShowSpotlight(() => control, growth: Everywhere);
        string use =
            weapon is WeaponCloak ? "FTUE_MSG_WEAPON_4"
            : weapon.IsHeldToFire ? "FTUE_MSG_WEAPON_3"
            : weapon.FiresAhead ? "FTUE_MSG_WEAPON_1"
            : "FTUE_MSG_WEAPON_2";
        yield return Say((YSOLT_POSE_01, use));
        Lessons.MarkAsCompleted(LessonId.FirstWeapon);
        CloseSpotlight();
        yield return Wait.For(() => IsOver() || control.Phase == WeaponPhase.Ready);
        if (IsOver())
            yield break;
        yield return TapInLight(() => control.FireButton, () => IsOver() || control.Phase != WeaponPhase.Ready, tapFrequency: 0.35f);

        bool IsOver() => !control.CanFire || weapon.ShotsLeft < shots;
    }
}
