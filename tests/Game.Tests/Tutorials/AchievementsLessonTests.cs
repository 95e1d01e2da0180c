/*
 * Plays the case where the player opens the achievements before the lesson leads there: it must
 * start on that screen, finish, and not come up again.
 */
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class AchievementsLessonTests : TaughtGame
{
    [Fact]
    public void Who_finds_the_achievements_alone_hears_of_them_there_and_is_never_sent_back()
    {
        BeginWith(LessonId.Achievements);
        Assert.True(Host.AdvanceUntil(static () => Elements.CanReach(Elements.Find("Tab PROFILE")!)));
        Host.Tap("Tab PROFILE");
        Host.Advance(1);
        Host.Tap("Achievements");
        // The lesson has to begin after the screen was reached by hand, within a wait of 2.
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.Achievements, 2));
        PlayUntil(static () => Lessons.Current is null);
        Assert.True(ScreenAchievements.Instance!.IsShowing);
        ScreenBase.GoToTopLevelMenu();
        // AdvanceUntil returns false when its wait runs out, so this passes only if no lesson
        // starts in that time.
        Assert.False(Host.AdvanceUntil(static () => Lessons.Current is not null, 10));
        Assert.True(Lessons.HasCompleted(LessonId.Achievements));
    }
}
