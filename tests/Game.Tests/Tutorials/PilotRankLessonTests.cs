/*
 * Promotes the player to the second rank and checks that one tap on the OK button closes the rank
 * screen while the trainer speaks.
 */
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class PilotRankLessonTests : TaughtGame
{
    [Fact]
    public void The_first_rank_is_collected_with_one_press_although_the_trainer_speaks()
    {
        Begin();
        Promote(2);
        Assert.True(Host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }));
        Host.Advance(1);
        var button = ScreenLevelUp.Instance!.OkButton.Rect;
        // She must cover neither the button nor the title, or the tap below could land on her
        // instead.
        AssertLeftFree(button);
        AssertLeftFree((InterfaceRect)ScreenLevelUp.Instance.Title.Transform);
        Host.TapAt(Elements.MiddleOf(button));
        Assert.True(Host.AdvanceUntil(static () => ScreenLevelUp.Instance is { IsShowing: false }, 2));
    }
}
