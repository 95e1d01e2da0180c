using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>In the first race with a weapon: when to fire it.</summary>
internal sealed class ModFtue06FirstWeapon() : FeatureLesson(ModularFtueIds.MODFTUE_06, Feature.RACE_AREA)
{
    public override bool BeginsOnHub => false;

    public override bool StandsApart => true;

    private static WeaponControl? Control => ScreenRace.Instance is { IsShowing: true } race ? race.GetInChildren<WeaponControl>() : null;

    public override bool CheckTrigger() => Control is { CanFire: true, Movement.IsPlaying: false };

    /// <summary>The race waits while she speaks, and goes on under the hand.</summary>
    protected override IEnumerator Teach()
    {
        StayOn(ScreenRace.Instance);
        var control = Control!;
        var weapon = (WeaponBase)ControllerRace.ChallengeBehaviour!.PlayerShip!.Weapon!;
        int shots = weapon.ShotsLeft;
        ShowSpotlight(control.BtnFire);
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_WEAPON_1"));
        MarkAsFinished();
        // Without the light she would step onto the button on her way out.
        yield return Exit(ScreenCharacterPopup.Instance!);
        CloseSpotlight();
        yield return Wait.For(() => IsOver() || control.Phase == WeaponPhase.Ready);
        if (IsOver())
            yield break;
        ShowFinger(control.BtnFire);
        yield return Wait.For(() => IsOver() || control.Phase != WeaponPhase.Ready);
        CloseFinger();

        bool IsOver() => !control.CanFire || weapon.ShotsLeft < shots;
    }
}
