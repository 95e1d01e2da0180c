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
        Host.TapAt(light.Centre with { Y = light.Max.Y - 40 });
        Assert.True(Host.AdvanceUntil(static () => Lessons.HasCompleted(LessonId.Career)));
        Assert.False(PilotCareer.Road!.CanClaim(TrophyRoadSide.Free, 0));
    }

    [Fact]
    public void The_trainer_promises_no_prize_that_the_player_has_already_taken()
    {
        BeginWith(LessonId.Career);
        PilotCareer.Road!.Claim(TrophyRoadSide.Free, 0);
        PlayUntil(static () =>
        {
            Assert.False(IsSaying("FTUE_MSG_CAREER_2"));
            return Lessons.HasCompleted(LessonId.Career);
        });
    }
}
