/*
 * Checks that a tap on the lit prize, away from its button, both completes the career lesson and
 * claims the prize.
 */
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Tutorials.FeatureLessons;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class CareerLessonTests : TaughtGame
{
    [Fact]
    public void Who_taps_the_lit_prize_and_not_the_button_on_it_has_taken_it()
    {
        var light = PlayUntilLit(LessonId.Career, static () => ScreenCareer.Instance!.IsShowing);
        // Keeps the centre's X but moves Y to 40 inside the lit area's greatest Y, clear of the
        // button.
        Host.TapAt(light.Centre with { Y = light.Max.Y - 40 });
        Assert.True(Host.AdvanceUntil(static () => Lessons.HasCompleted(LessonId.Career)));
        Assert.False(PilotCareer.Road!.CanClaim(TrophyRoadSide.Free, 0));
    }
}
