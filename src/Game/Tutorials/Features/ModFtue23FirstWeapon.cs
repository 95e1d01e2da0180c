using System.Collections;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tutorials.Modules;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>Explains the weapon in the first race with one, to players who had none in the lesson about races.</summary>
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
