/*
 * Checks the lesson about the pilot's profile, which leads to the pen for the name and then back
 * out. Most tests bring the player to the moment when the trainer speaks and the light is on, then
 * tap or press keys in ways the lesson must put up with. The short waits between actions matter,
 * since the same tap means something different while she speaks and after she has been sent away.
 */
using System.Numerics;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class PilotProfileLessonTests : TaughtGame
{
    [Fact]
    public void Who_taps_beside_a_small_button_but_in_the_light_has_pressed_it()
    {
        var light = PlayUntilLit(LessonId.PilotProfile, static () => ScreenPilotProfile.Instance!.IsShowing);
        // Eight in from the corner is still in the light, though beside the pen.
        Host.TapAt(light.Max - new Vector2(8));
        Assert.True(Host.AdvanceUntil(static () => ScreenPilotName.Instance!.IsShowing));
    }

    [Fact]
    public void What_the_trainer_asks_for_can_be_pressed_while_she_speaks()
    {
        BeginWith(LessonId.PilotProfile);
        // Needs screen, speech and light together, because the light may come later than the first
        // words.
        PlayUntil(static () =>
            ScreenPilotProfile.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true } && ScreenLayerSpotlight.IsOn
        );
        Host.Advance(0.5);
        Host.Tap("Edit name");
        Assert.True(Host.AdvanceUntil(static () => ScreenPilotName.Instance!.IsShowing, 1));
    }

    [Fact]
    public void Who_taps_the_trainer_away_and_then_presses_beside_the_light_hears_again_what_it_is_about()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(static () =>
            ScreenPilotProfile.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true } && ScreenLayerSpotlight.IsOn
        );
        string line = ScreenCharacterPopup.Instance!.CurrentPanel.SpeechBubbleText.Text;
        // Sixty beyond the corner, and so outside the light.
        var aside = ScreenLayerSpotlight.Instance!.Hole.GetScreenArea().Max + new Vector2(60);
        // The first tap sends her away, the second brings her back, and the third leaves her
        // speaking.
        foreach (bool speaks in (bool[])[false, true, true])
        {
            Host.Advance(2);
            Host.TapAt(aside);
            Host.Advance(1);
            Assert.Equal(speaks, ScreenCharacterPopup.Instance.IsSpeaking);
        }
        Assert.Equal(line, ScreenCharacterPopup.Instance.CurrentPanel.SpeechBubbleText.Text);
        // The confirm key means what is lit, wherever the pointer was.
        Host.Press(Key.Confirm);
        Assert.True(Host.AdvanceUntil(static () => ScreenPilotName.Instance!.IsShowing, 2));
    }

    [Fact]
    public void Who_looks_around_before_going_back_isnt_held()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(static () => ScreenPilotName.Instance!.IsShowing);
        PlayUntil(static () => IsShownWayBack(ScreenPilotProfile.Instance!));
        Host.Advance(1);
        Host.Tap("Avatar");
        Host.Advance(1);
        Host.Tap("OK");
        Host.Advance(1);
        // Once the player has looked around, both light and hand are gone, yet the lesson isn't
        // counted as learnt until the profile is left.
        Assert.Equal((false, false), (ScreenLayerSpotlight.IsOn, IsShownWayBack(ScreenPilotProfile.Instance!)));
        Assert.False(Lessons.HasCompleted(LessonId.PilotProfile));
        Host.Press(Key.Back);
        Assert.True(Host.AdvanceUntil(static () => Lessons.HasCompleted(LessonId.PilotProfile), 3));
    }

    [Fact]
    public void Who_presses_the_pen_by_keys_while_the_trainer_speaks_types_a_new_name_all_the_same()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(static () =>
            ScreenPilotProfile.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true } && ScreenLayerSpotlight.IsOn
        );
        Host.Advance(0.5);
        // Two presses are made because the first may go to the trainer's speech; after both, the
        // name must be open for typing.
        Host.Press(Key.Confirm);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Host.Advance(1);
        Assert.True(ScreenPilotName.Instance!.IsShowing);
        // A letter beyond plain ASCII checks that typed text reaches the name unchanged.
        Host.Type("Zoë");
        Host.Press(Key.Confirm);
        Assert.Equal("Zoë", PlayersProfile.Name);
    }
}
