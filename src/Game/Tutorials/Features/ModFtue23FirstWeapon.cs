using System.Collections;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tutorials.Modules;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>In the first race with a weapon, for those who have had none in the lesson about races.</summary>
internal sealed class ModFtue23FirstWeapon() : FlightLesson(ModularFtueIds.MODFTUE_23)
{
    public override bool StandsApart => true;

    public override bool CheckTrigger() => IsArmed;

    protected override IEnumerator Teach()
    {
        StayOn(ScreenRace.Instance);
        yield return ShowWeapon();
    }
}
