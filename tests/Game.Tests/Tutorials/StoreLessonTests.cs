using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class StoreLessonTests : TaughtGame
{
    [Fact]
    public void Who_takes_the_gift_after_midnight_is_led_home_and_not_to_something_for_gems()
    {
        BeginWith(LessonId.Store);
        PlayUntil(static () => ScreenPremiumStore.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        Host.PutAway(TimeSpan.FromDays(1));
        Learn(LessonId.Store);
    }
}
