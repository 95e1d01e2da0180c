/*
 * Checks the small interface animations: flicker, scale curve, pulse, pop, shine, expand and fade.
 * Elements are built on a bare canvas, and time passes only when the test calls Frame or Advance
 * on the host, so visibility, scale and width can be read at chosen moments. Beyond the movement
 * itself, the tests watch what an animation leaves behind when it ends, is repeated or is switched
 * off half-way.
 */
using System.Numerics;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class AnimationWidgetTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    /// <summary>
    /// Field initialisers run in the order of the text, so the host exists before the canvas is
    /// built.
    /// </summary>
    private readonly InterfaceRect _root = Building.NewCanvas("canvas").Rect;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void An_object_that_flickers_in_waits_blinks_three_times_and_stays()
    {
        var image = _root.TouchArea("card", Place.Fill());
        image.Object.SetActive(false);
        int completions = 0;
        image.FlickerIn(0.5f);
        // FlickerIn has added its component by the time it returns, so the handler is in place
        // before the first frame.
        image.Get<UIAnimFlickerIn>()!.Completed += _ => completions++;
        Assert.True(image.Object.IsActiveInHierarchy);

        int blinks = 0;
        bool wasVisible = false;
        for (int frame = 0; frame < 60; frame++)
        {
            _host.Frame();
            // Frames 0 to 29 belong to the half second of waiting, in which the image must stay
            // hidden.
            Assert.True(frame > 29 || !image.IsEnabled);
            // Counts only changes from hidden to visible: off, on, on, off, on makes two blinks.
            blinks += image.IsEnabled && !wasVisible ? 1 : 0;
            wasVisible = image.IsEnabled;
        }
        Assert.Equal(3, blinks);
        Assert.True(image.IsEnabled);
        Assert.Equal(1, completions);
    }

    [Fact]
    public void What_was_drawn_anew_flickers_in_like_what_was_there_before()
    {
        var page = _root.Element("page", Place.Fill());
        var old = page.TouchArea("old", Place.Fill());
        page.FlickerIn();
        _host.Advance(0.5);
        old.Object.Destroy();
        var card = page.TouchArea("card", Place.Fill());
        // The page has flickered before, when this card did not exist. The second call has to find
        // the new card and hide it at once, before a frame has passed.
        page.FlickerIn();
        Assert.False(card.IsEnabled);
        _host.Advance(0.5);
        Assert.True(card.IsEnabled);
    }

    [Fact]
    public void A_flicker_that_waits_for_its_call_shows_nothing_before()
    {
        var card = _root.TouchArea("card", Place.Fill());
        card.Object.SetActive(false);
        var flicker = card.Object.Add<UIAnimFlickerIn>();
        // Set while the object is inactive, since switching it on would otherwise start the
        // flicker.
        flicker.PlayOnEnable = false;
        card.Object.SetActive(true);
        _host.Advance(1);
        Assert.False(card.IsEnabled);
        flicker.Play();
        _host.Advance(0.3);
        Assert.True(card.IsEnabled);
    }

    [Fact]
    public void Switched_off_half_way_a_flicker_leaves_everything_visible_and_goes()
    {
        var outer = _root.TouchArea("outer", Place.Fill());
        var inner = outer.Rect.TouchArea("inner", Place.Fill());
        // The inner area gets a flicker of its own, which is cancelled; the outer flicker must
        // then leave it visible.
        inner.Object.Add<UIAnimFlickerIn>().PlayOnEnable = false;
        inner.Get<UIAnimFlickerIn>()!.Cancel();
        outer.FlickerIn(1);
        _host.Frame();
        Assert.False(outer.IsEnabled);
        Assert.True(inner.IsEnabled);

        // The outer flicker is still in its second of waiting, so without clean-up the area would
        // stay hidden when switched on again.
        outer.Object.SetActive(false);
        _host.Frame();
        Assert.True(outer.IsEnabled);
        Assert.Null(outer.Get<UIAnimFlickerIn>());
    }

    [Fact]
    public void What_flickers_in_on_a_closed_screen_does_so_when_it_opens()
    {
        var page = _root.Element("page", Place.Fill());
        page.Object.SetActive(false);
        var card = page.TouchArea("card", Place.Fill());
        // The card itself is active but its page is not, so the flicker has to wait until the page
        // opens.
        card.FlickerIn();
        page.Object.SetActive(true);
        Assert.False(card.IsEnabled);
        _host.Advance(0.3);
        Assert.True(card.IsEnabled);
    }

    [Fact]
    public void A_scale_curve_stops_at_its_end_and_a_pulse_never_does()
    {
        var once = _root.Element<UIAnimScale>("once", Place.Fill());
        // Runs from scale 1 to scale 3 within one second, so it has ended by 1.2 seconds.
        once.Curve = Curve.Linear(0, 1, 1, 3);
        var pulse = UIAnimScale.Pulse(_root.Element("pulse", Place.Fill()).Object);
        _host.Advance(1.2);
        Assert.Equal(new Vector3(3), once.Transform.LocalScale);
        // Changes the scale by hand after the end: an animation that was still running would write
        // 3 again.
        once.Transform.LocalScale = Vector3.One;
        _host.Advance(10.3);
        Assert.Equal(Vector3.One, once.Transform.LocalScale);
        Assert.InRange(pulse.Transform.LocalScale.X, 1.15f, 1.2f);
    }

    [Fact]
    public void A_pop_grows_shrinks_back_and_removes_itself()
    {
        var badge = _root.Element("badge", Place.Fill());
        int ends = 0;
        // Growing takes 0.1 seconds and shrinking 0.2, which the twenty frames below have to
        // cover.
        ScalePopper.Pop(badge.Object, popScale: 2, popTime: 0.1f, unpopTime: 0.2f, onEndPop: () => ends++);
        float largest = 0;
        for (int frame = 0; frame < 20; frame++)
        {
            _host.Frame();
            largest = Math.Max(largest, badge.LocalScale.X);
        }
        // The scale is read once a frame and may miss the exact peak of 2, so 1.9 is enough.
        Assert.InRange(largest, 1.9f, 2);
        Assert.Equal(Vector3.One, badge.LocalScale);
        Assert.Equal(1, ends);
        Assert.Null(badge.Get<ScalePopper>());
    }

    [Fact]
    public void Popped_again_while_it_is_large_an_object_still_comes_back_to_its_size()
    {
        var badge = _root.Element("badge", Place.Fill());
        ScalePopper.Pop(badge.Object);
        _host.Advance(0.1);
        // The object is larger than normal at this moment. Were that size taken as the one to
        // return to, it would stay too large.
        ScalePopper.Pop(badge.Object);
        _host.Advance(0.5);
        Assert.Equal(Vector3.One, badge.LocalScale);
    }

    [Fact]
    public void A_single_shine_sweeps_across_once()
    {
        var shine = _root.Element<Shine>("shine", Place.Centre(100, 100));
        shine.IsShining = false;
        shine.SinglePulse();
        _host.Advance(1.25);
        // Half-way through, the shine is within 50 of the centre of its 100 wide element; later it
        // rests far outside at -1000.
        Assert.InRange(shine.Rect.AnchoredPosition.X, -50, 50);
        _host.Advance(3);
        Assert.Equal(-1000, shine.Rect.AnchoredPosition.X);
    }

    [Fact]
    public void Growing_and_fading_elements_are_left_as_they_were()
    {
        var card = _root.Element("card", Place.At(0, 0, 200, 100));
        card.Object.Add<FadeGroup>().Alpha = 0.8f;
        card.Object.SetActive(false);
        card.Object.Add<UIAnimExpand>();
        card.Object.Add<UIAnimFade>();
        // The second round would reveal a half-finished width or alpha that had been taken for the
        // original in the first.
        for (int round = 0; round < 2; round++)
        {
            card.Object.SetActive(true);
            _host.Advance(0.1);
            Assert.InRange(card.Width, 50, 199);
            Assert.InRange(card.Get<FadeGroup>()!.Alpha, 0.05f, 0.7f);
            // Switched off in mid-animation, the card must get back its full width of 200 and its
            // own alpha of 0.8, not 1.
            card.Object.SetActive(false);
            _host.Advance(0.1);
            Assert.Equal(200, card.Width);
            Assert.Equal(0.8f, card.Get<FadeGroup>()!.Alpha);
        }
    }
}
