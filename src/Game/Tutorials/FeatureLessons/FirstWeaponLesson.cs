using System.Collections;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Explains the weapon to players who had none in their first race, as soon as they race with one.</summary>
internal sealed class FirstWeaponLesson() : FlightLesson(LessonId.FirstWeapon)
{
    public override bool StandsApart => true;

    public override bool CheckTrigger() => IsArmed;

    protected override IEnumerator Teach() => ShowWeapon();
}
