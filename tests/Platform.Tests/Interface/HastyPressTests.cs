/*
 * Checks that a press is refused when something has only just come under the pointer or the focus,
 * and which things are exempt from that wait. The tests build controls whose handlers write names
 * into a list, move the clock on, press by tap or key, and compare the list with what was
 * expected. A refused press leaves no entry. The pauses are therefore part of each case, and a
 * later press after a longer pause often shows that the same control does work once it is ready.
 */
using System.Collections;
using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Tests.Interface;

/// <summary>Presses that were meant for what lay there before.</summary>
public sealed class HastyPressTests : InterfaceTest
{
    /// <summary>
    /// Names in the order of their clicks. xUnit creates a new instance for each case, so the list
    /// starts empty every time.
    /// </summary>
    private readonly List<string> _clicked = [];

    /// <summary>
    /// The taps run from 0 to (taps - 1) * pause. With a pause of 0.2 and 4 taps the last comes 0.6
    /// s after the first, and still must not reach `buy`.
    /// </summary>
    [Theory]
    [InlineData(0, 0.1, 2)]
    [InlineData(0, 0.2, 4)]
    [InlineData(0.2, 0.25, 3)]
    [InlineData(1.2, 0.2, 7)]
    public void Quick_taps_never_reach_what_comes_to_lie_there(double leaving, double pause, int taps)
    {
        ShowOverShop(leaving);
        for (int i = 0; i < taps; i++)
        {
            // The x position alternates between 50 and 58, so the taps do not all hit the same
            // pixel but stay inside both buttons.
            Host.TapAt(Pixel(50 + i % 2 * 8, 50));
            Host.Advance(pause);
        }
        Assert.Equal(["ok"], _clicked);
        Host.Advance(0.5);
        // Once `buy` is ready it takes two taps with no pause between them: the wait applies to
        // what is new, not to repeated presses.
        Host.TapAt(Pixel(50, 50));
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["ok", "buy", "buy"], _clicked);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(1.2)]
    public void Quick_presses_of_the_confirm_key_never_reach_what_comes_next(double leaving)
    {
        Focus.Offer(ShowOverShop(leaving));
        Host.Advance(1);
        // The presses go on until half a second after the popup is due to leave, so some of them
        // fall into the time when `buy` is already uncovered.
        for (double end = Clock.RealTime + leaving + 0.5; Clock.RealTime < end; )
        {
            Host.Press(Key.Confirm);
            Host.Advance(0.2);
        }
        Assert.Equal(["ok"], _clicked);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Host.Press(Key.Confirm);
        Assert.Equal(["ok", "buy", "buy"], _clicked);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.15)]
    [InlineData(0.2)]
    public void Arrows_between_quick_presses_lead_to_no_popup_that_comes_meanwhile(double pause)
    {
        Add("left", Place.At(0, 0, 100, 100));
        Add("right", Place.At(100, 0, 100, 100));
        Host.Advance(1);
        // The keys are already being pressed when the popup arrives and go on without a break, so
        // neither a confirm nor an arrow press may carry the player into `collect`.
        Merge(0.8);
        var popup = Root.Panel("popup", Place.Fill(), ShapeStyle.Plain(default));
        Focus.Offer(popup.Button("collect", Place.Centre(200, 100), ShapeStyle.Plain(default), () => _clicked.Add("collect")));
        Merge(1);
        Assert.DoesNotContain("collect", _clicked);
        // The 0.6 s come on top of the last pause inside `Merge`. After that rest a single confirm
        // must work, which proves that the popup was only waiting.
        Host.Advance(0.6);
        Host.Press(Key.Confirm);
        Assert.Equal("collect", _clicked[^1]);

        // Repeats confirm, right, confirm, left. The count starts at zero in each call, so both
        // runs begin with a confirm.
        void Merge(double seconds)
        {
            double end = Clock.RealTime + seconds;
            for (int i = 0; Clock.RealTime < end; i++)
            {
                Host.Press(
                    (i % 4) switch
                    {
                        1 => Key.Right,
                        3 => Key.Left,
                        _ => Key.Confirm,
                    }
                );
                Host.Advance(pause);
            }
        }
    }

    /// <summary>
    /// Three frames of 0.25 s make 0.75 s and are enough for `buy` to take the tap. One frame of 2
    /// s is not, although more time has passed, because the player has had no chance to see what
    /// came.
    /// </summary>
    [Theory]
    [InlineData(0.25, 3, true)]
    [InlineData(2, 1, false)]
    public void On_a_slow_machine_players_see_what_comes_as_soon_as_elsewhere_but_not_before_a_stall_ends(
        double frameSeconds,
        int frames,
        bool isSeen
    )
    {
        ShowOverShop(leaving: 0);
        Host.TapAt(Pixel(50, 50));
        for (int frame = 0; frame < frames; frame++)
            Host.Frame(frameSeconds);
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(isSeen ? ["ok", "buy"] : ["ok"], _clicked);
    }

    [Theory]
    [InlineData(0.15, false)]
    [InlineData(0.5, true)]
    public void A_click_on_a_banner_that_has_just_left_reaches_nothing_below(double secondsLate, bool isMeant)
    {
        Add("race", Place.At(0, 0, 700, 300));
        var banner = Add("collect", Place.At(0, 0, 700, 300));
        // This tap lies below both buttons, which end at 300, so it clicks nothing.
        Host.TapAt(Pixel(600, 900));
        Host.Advance(3);
        // `collect` was added last and covers `race` completely. After 0.15 s a tap there still
        // counts as meant for the banner and is dropped; after 0.5 s it belongs to `race`.
        banner.Object.Destroy();
        Host.Advance(secondsLate);
        Host.TapAt(Pixel(100, 100));
        Assert.Equal(isMeant ? ["race"] : [], _clicked);
    }

    [Fact]
    public void A_button_that_moves_in_under_the_pointer_takes_no_press_yet()
    {
        Add("sell", Place.At(0, 0, 200, 100));
        var buy = Add("buy", Place.At(0, 500, 200, 100));
        Host.Advance(1);
        Host.TapAt(Pixel(50, 50));
        // Y grows upwards here, so adding 500 lifts `buy` from 500 below the top edge to exactly
        // over `sell`. The next tap must reach neither of them.
        buy.Rect.AnchoredPosition += new Vector2(0, 500);
        Host.Advance(0.1);
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["sell"], _clicked);
        Host.Advance(0.6);
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["sell", "buy"], _clicked);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_presses_lead_one_step_on_and_never_end_up_stuck(bool byKey)
    {
        var next = Add("next", Place.At(0, 0, 200, 100));
        // Each click gives the button a new meaning, so it has to earn its next press as if it had
        // just come.
        next.Clicked += next.ChangeMeaning;
        next.IsInteractable = false;
        Focus.Offer(next);
        Host.Advance(1);
        // Presses on a button that is not interactable click nothing. They also must not put off
        // the moment when it becomes ready, or steady hammering would block it for good.
        Hammer(0.75);
        Assert.Empty(_clicked);
        next.IsInteractable = true;
        // Steady presses for 0.9 s give one click and 2 s more give two further ones, so the wait
        // ends although the presses never stop.
        Hammer(0.9);
        Assert.Single(_clicked);
        Hammer(2);
        Assert.Equal(3, _clicked.Count);

        // Presses about every 0.1 s until the time is up. The pause sits in the loop's last
        // clause, so it follows every press.
        void Hammer(double seconds)
        {
            for (double end = Clock.RealTime + seconds; Clock.RealTime < end; Host.Advance(0.1))
                if (byKey)
                    Host.Press(Key.Confirm);
                else
                    Host.TapAt(Pixel(50, 50));
        }
    }

    [Fact]
    public void What_could_be_pressed_all_the_while_takes_every_press()
    {
        // The fixed seed gives the same sequence of popups, targets and pauses on each run, so a
        // failure can be repeated.
        var random = new Random(1);
        // The buttons end at 100 and the popups begin at 110, so the popups never cover a target
        // and no press may be lost.
        for (int i = 0; i < 3; i++)
            Add($"button {i}", Place.At(i * 200, 0, 180, 100));
        Host.Advance(1);
        List<string> pressed = [];
        for (int i = 0; i < 300; i++)
        {
            // Around the buttons, other things come and go all the time.
            if (random.Next(3) == 0)
                Root.Button("popup", Place.At(0, 110, 700, random.Next(100, 900)), ShapeStyle.Plain(default), null!)
                    .Object.Add<Passing>()
                    .Seconds = random.NextSingle();
            string name = $"button {random.Next(3)}";
            if (random.Next(2) == 0)
            {
                Host.TapAt(Host.MiddleOf(name));
            }
            else
            {
                // The names sort in the same order as the buttons stand from left to right, so an
                // ordinal comparison gives the direction. With no focus, or with the right one not
                // yet shown, the key is Right.
                while (!Focus.IsShown || Focus.Current?.Name != name)
                    Host.Press(Focus.Current is { } from && string.CompareOrdinal(from.Name, name) > 0 ? Key.Left : Key.Right);
                Host.Press(Key.Confirm);
            }
            pressed.Add(name);
            Host.Advance(random.NextDouble() * 0.6);
        }
        Assert.Equal(pressed, _clicked);
    }

    [Fact]
    public void What_the_arrow_keys_have_chosen_takes_a_press_at_once()
    {
        Add("left", Place.At(0, 0, 200, 100));
        Add("right", Place.At(200, 0, 200, 100));
        Host.Advance(0.5);
        // The first Right only brings the focus to `left`; the second moves it to `right`. Each
        // confirm follows without a pause, because the player chose the target with the arrows.
        Host.Press(Key.Right);
        Host.Press(Key.Confirm);
        Host.Press(Key.Right);
        Host.Press(Key.Confirm);
        Assert.Equal(["left", "right"], _clicked);
    }

    [Fact]
    public void What_leads_on_without_harm_takes_each_press()
    {
        // Counting down puts `text 1` on top. Each page destroys itself when clicked and uncovers
        // the next, which `Harmless` lets take a press without any wait.
        for (int i = 3; i > 0; i--)
        {
            string name = $"text {i}";
            var page = Add(name, Place.Fill());
            page.Clicked += page.Object.Destroy;
            page.Object.Add<Harmless>();
        }
        Host.TapAt(Pixel(50, 50));
        Host.TapAt(Pixel(50, 50));
        Host.Press(Key.Confirm);
        Assert.Equal(["text 1", "text 2", "text 3"], _clicked);
    }

    [Fact]
    public void What_is_drawn_anew_under_the_pointer_takes_a_press_at_once()
    {
        Host.TapAt(Pixel(50, 50));
        var buy = Add("buy", Place.At(0, 0, 200, 100));
        Host.Advance(1);
        buy.Object.Destroy();
        // The new button has the same name and place as the one destroyed, so the player sees no
        // change and need not wait.
        Add("buy", Place.At(0, 0, 200, 100));
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["buy"], _clicked);
    }

    [Fact]
    public void A_row_that_the_wheel_has_brought_takes_a_press_at_once()
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        for (int i = 0; i < 10; i++)
        {
            string name = $"row{i}";
            list.Content!.Button(name, Place.Sized(200, 100), ShapeStyle.Plain(default), () => _clicked.Add(name));
        }
        Host.TapAt(Pixel(50, 50));
        // Three steps of the wheel move the list by three rows of 100, which puts `row3` where
        // `row0` was.
        Host.Scroll(-3);
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["row0", "row3"], _clicked);
    }

    [Fact]
    public void What_has_just_come_can_be_dragged_at_once()
    {
        Host.TapAt(Pixel(50, 50));
        var slider = Root.TouchArea("slider", Place.At(0, 0, 400, 100)).Object.Add<Slider>();
        slider.Handle = slider.Rect.Element("handle", Place.Centre(20, 20));
        // Position 300 on a slider 400 wide is about 0.75. The range leaves room for how the
        // handle's own width counts.
        Host.DragFromTo(Pixel(50, 50), Pixel(300, 50));
        Assert.InRange(slider.Value, 0.7f, 0.8f);
    }

    [Theory]
    [InlineData(0.5, false)]
    [InlineData(0.8, true)]
    public void What_a_popup_has_covered_is_only_taken_up_after_a_moment(double secondsLate, bool isTaken)
    {
        var ship = Root.Panel("ship", Place.At(0, 0, 100, 100), ShapeStyle.Plain(default));
        // A `BeginDrag` handler is what lets the confirm key pick the ship up. After the popup has
        // gone, 0.5 s is too early for that and 0.8 s is enough.
        ship.Object.Add<PointerHandlers>().BeginDrag = static _ => { };
        Focus.Current = ship.Object.Add<FocusSpot>();
        Host.Press(Key.Up);
        var popup = Root.Panel("popup", Place.Fill(), ShapeStyle.Plain(default));
        Host.Advance(2);
        popup.Object.Destroy();
        Host.Advance(secondsLate);
        Host.Press(Key.Confirm);
        Assert.Equal(isTaken, Focus.IsCarrying);
    }

    /// <summary>A popup whose button lies over one that buys. It goes some time after it was pressed.</summary>
    private Button ShowOverShop(double leaving)
    {
        Add("other", Place.At(0, 300, 50, 50));
        Add("buy", Place.At(0, 0, 200, 100));
        var popup = Root.Panel("popup", Place.Fill(), ShapeStyle.Plain(default));
        var ok = popup.Button("ok", Place.At(0, 0, 200, 100), ShapeStyle.Plain(default), () => _clicked.Add("ok"));
        ok.Clicked += () => ok.StartRoutine(Leave());
        return ok;

        // The button stops taking presses at once, so `ok` is clicked only once, while the popup
        // goes on covering `buy` until the wait is over.
        IEnumerator Leave()
        {
            ok.IsInteractable = false;
            yield return Wait.Seconds((float)leaving);
            popup.Object.Destroy();
        }
    }

    /// <summary>
    /// The name serves both as the object's name, by which `Host` and `Focus` find it, and as the
    /// entry in `_clicked`.
    /// </summary>
    private Button Add(string name, Place place) => Root.Button(name, place, ShapeStyle.Plain(default), () => _clicked.Add(name));

    /// <summary>
    /// Has no behaviour of its own; the interface alone marks its object as exempt from the wait.
    /// </summary>
    private sealed class Harmless : Component, IAlwaysReady;

    private sealed class Passing : Component
    {
        /// <summary>
        /// Time left, set by whoever adds the component.
        /// </summary>
        public float Seconds;

        protected override void OnUpdate()
        {
            // Counts in unscaled time, so a changed time scale would not alter how long the object
            // stays.
            if ((Seconds -= Clock.UnscaledDelta) < 0)
                Object.Destroy();
        }
    }
}
