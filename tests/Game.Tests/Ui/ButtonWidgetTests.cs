/*
 * Drives a single button on an empty canvas through a headless host and checks how it answers to a
 * finger, to the confirm key and to being switched off. The host is made before the constructor
 * builds canvas and button. Each test then adds the components it needs, lets simulated time pass
 * and reads scale, alpha or the number of events. That number, _actions, counts whatever the test
 * hooks up to it: clicks, refusals or played press animations.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class ButtonWidgetTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly Button _button;
    private int _actions;

    public ButtonWidgetTests()
    {
        var root = Building.NewCanvas("canvas").Rect;
        _button = root.Button("button", Place.At(0, 0, 300, 100), ShapeStyle.Plain(Color.White));
    }

    private Vector2 Middle => Elements.MiddleOf(_button.Rect);

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The clip lasts 0.6 seconds, so the second click, at 0.5, falls into the running animation.
    /// It must neither act at once nor add an action of its own: the count stays at 0 until the
    /// clip is over and then ends at 1, not 2.
    /// </summary>
    [Fact]
    public void A_button_with_a_press_animation_acts_once_when_that_is_over()
    {
        var press = _button.Object.Add<ButtonPress>();
        press.Animation = _button.Object.Add<ClipPlayer>();
        press.Animation.Clips = [new AnimationClip("Press", 0.6f)];
        press.Played += () => _actions++;
        _button.Click();
        _host.Advance(0.5);
        _button.Click();
        Assert.Equal(0, _actions);
        _host.Advance(2);
        Assert.Equal(1, _actions);
    }

    /// <summary>
    /// The number is the least that the largest scale must reach, with 0.05 of room above it.
    /// SHRINK may therefore not swell beyond 1.05, while BOUNCE has to get to between 1.1 and 1.15
    /// on its way back.
    /// </summary>
    [Theory]
    [InlineData(ButtonEffects.PressEffectKind.SHRINK, 1)]
    [InlineData(ButtonEffects.PressEffectKind.BOUNCE_LIGHT, 1.05)]
    [InlineData(ButtonEffects.PressEffectKind.BOUNCE, 1.1)]
    public void A_pressed_button_gives_way_and_comes_back_wherever_it_is_released(ButtonEffects.PressEffectKind effect, float jump)
    {
        _button.Object.Add<ButtonEffects>().PressEffect = effect;
        float smallest = 1;
        float largest = 1;
        // The extremes lie somewhere within the drag, between two lines of this test, so a
        // component has to look at the scale in each frame.
        _button.Object.Add<Watcher>().Update = () =>
        {
            smallest = Math.Min(smallest, _button.Transform.LocalScale.X);
            largest = Math.Max(largest, _button.Transform.LocalScale.X);
        };
        // The drag ends beyond the button, which is 300 wide. The button must come back to its
        // exact size from there, too.
        _host.DragFromTo(Middle, new Vector2(600, 300), seconds: 3);
        _host.Advance(0.3);
        Assert.Equal(0.9f, smallest, 0.01f);
        Assert.InRange(largest, jump, jump + 0.05f);
        Assert.Equal(Vector3.One, _button.Transform.LocalScale);
    }

    [Fact]
    public void A_long_press_at_the_edge_counts_although_the_button_shrinks()
    {
        _button.Object.Add<ButtonEffects>();
        _button.Clicked += () => _actions++;
        // At 0.9 of its width the button measures 270 instead of 300. Shrunk about its middle it
        // would draw its edge in by 15, away from a finger at 4, and the click would be lost. The
        // touch margin has to be 0 again afterwards.
        var edge = Middle with { X = 4 };
        _host.DragFromTo(edge, edge);
        Assert.Equal((1, 0), (_actions, _button.Rect.TouchMargin));
    }

    [Fact]
    public void The_confirm_key_presses_a_button_like_a_finger()
    {
        _button.Object.Add<ButtonEffects>();
        _button.Clicked += () => _actions++;
        _host.Press(Key.Up);
        Hold(Key.Confirm, seconds: 0.2);
        Assert.Equal(0.9f, _button.Transform.LocalScale.X, 0.01f);
        // Holding the key only pushes the button in. The click comes when the key is let go.
        Assert.Equal(0, _actions);
        _host.Hands.HeldKeys = [];
        _host.Advance(0.2);
        Assert.Equal(Vector3.One, _button.Transform.LocalScale);
        Assert.Equal(1, _actions);
    }

    [Fact]
    public void A_button_that_still_fades_in_can_be_pressed_but_does_not_give_way()
    {
        _button.Object.Add<ButtonEffects>();
        _button.Clicked += () => _actions++;
        // The fade lasts longer than the whole press, so the button is still fading in when the
        // click comes.
        Tweening.Fade(_button, InOrOut.In, duration: 1);
        _host.Press(Key.Up);
        Hold(Key.Confirm, seconds: 0.2);
        Assert.Equal(Vector3.One, _button.Transform.LocalScale);
        _host.Hands.HeldKeys = [];
        _host.Advance(0.2);
        Assert.Equal(1, _actions);
    }

    [Fact]
    public void A_button_that_cannot_be_used_is_dim_and_stays_as_it_is()
    {
        var effects = _button.Object.Add<ButtonEffects>();
        effects.Invitation = _button.Object.Add<UIAnimSpin>();
        _host.Frame();
        Assert.Equal(1, _button.Get<FadeGroup>()!.Alpha);
        Assert.True(effects.Invitation.IsEnabled);

        _button.IsInteractable = false;
        _host.TapAt(Middle);
        Assert.Equal(0.5f, _button.Get<FadeGroup>()!.Alpha);
        Assert.False(effects.Invitation.IsEnabled);
        Assert.Equal(Vector3.One, _button.Transform.LocalScale);
    }

    [Fact]
    public void Somebody_may_tell_why_a_button_cannot_be_used()
    {
        _button.Object.Add<ButtonEffects>().Refused += () => _actions++;
        _button.Clicked += () => Assert.Fail("It can't be used");
        _button.IsInteractable = false;
        _host.TapAt(Middle);
        Assert.Equal(1, _actions);
    }

    [Fact]
    public void Who_pulls_at_a_button_that_cannot_be_used_means_the_list_around_it()
    {
        _button.Object.Add<ButtonEffects>().Refused += () => _actions++;
        _button.IsInteractable = false;
        // The finger leaves the button before it lifts, so this is a drag and no tap, and nothing
        // is refused.
        _host.DragFromTo(Middle, new Vector2(150, 300));
        Assert.Equal(0, _actions);
    }

    [Fact]
    public void A_button_that_its_own_press_switches_off_was_not_refused()
    {
        _button.Object.Add<ButtonEffects>().Refused += () => _actions++;
        // The button can be used when the finger lands but no longer once the click has run.
        // Judging by the state after the tap alone would count a refusal here.
        _button.Clicked += () => _button.IsInteractable = false;
        _host.TapAt(Middle);
        Assert.False(_button.IsInteractable);
        Assert.Equal(0, _actions);
    }

    /// <summary>A finger stays on the key. Only its first frame counts as a press.</summary>
    private void Hold(Key key, double seconds)
    {
        // The key is still held when this returns. The caller lets go by emptying HeldKeys.
        _host.Hands.HeldKeys = [key];
        _host.Frame();
        _host.Advance(seconds);
    }

    private sealed class Watcher : Platform.Objects.Component
    {
        public Action? Update;

        protected override void OnLateUpdate() => Update?.Invoke();
    }
}
