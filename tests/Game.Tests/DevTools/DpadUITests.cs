/*
 * Checks how focus moves between elements on screens when a direction is pressed, and how analog
 * input turns into press events and a gradual button value. The focus tests put fake pages with
 * fixed rectangles into a DpadUI through Show, call ChangeFocus with a direction, and look at
 * FocusElement or at the HasFocus flag that the fake elements keep from their callbacks. The last
 * two tests work on AnalogDpad and AnalogButtonCore without any screen.
 */
using System.Numerics;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class DpadUITests : IDisposable
{
    /// <summary>
    /// Field initializers run in the order they are written, so the host exists before the DpadUI
    /// is built.
    /// </summary>
    private readonly HeadlessHost _host = new(() => { });
    private readonly DpadUI _dpad = new("test");

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// All elements are equally large, so offsets between their corners tell the directions. From
    /// start, ahead lies 210 to the side and 15 off the line, aside only 55 away but 28 off, and
    /// the straighter one wins.
    /// </summary>
    [Fact]
    public void What_lies_straight_ahead_wins_over_what_is_nearer_to_the_side()
    {
        var start = new Element(100, 500);
        var ahead = new Element(310, 515);
        var aside = new Element(155, 528);
        var behind = new Element(20, 500);
        Show(new Page(0, start, aside, ahead, behind));

        _dpad.ChangeFocus(Vector2.UnitX);
        Assert.Same(ahead, _dpad.FocusElement);
        // The element called aside is 13 further along this axis but 155 to the side, too far off
        // the direction to be taken, so the focus stays.
        _dpad.ChangeFocus(Vector2.UnitY);
        Assert.Same(ahead, _dpad.FocusElement);
        // Going back, the three others are all nearly in line, with offsets of 13 or 15, and the
        // nearest one, aside, wins.
        _dpad.ChangeFocus(-Vector2.UnitX);
        Assert.Same(aside, _dpad.FocusElement);
    }

    [Fact]
    public void A_blocking_screen_takes_the_focus_and_gives_it_back()
    {
        var below = new Element(100, 500);
        Show(new Page(2, below));
        var popup = new Page(5, new Element(300, 500)) { IsBlocking = true };
        Show(popup);
        Assert.Same(popup.Elements[0], _dpad.FocusElement);
        Assert.False(below.HasFocus);
        // The element below lies exactly in this direction, so only the blocking keeps the focus
        // on the popup.
        _dpad.ChangeFocus(-Vector2.UnitX);
        Assert.Same(popup.Elements[0], _dpad.FocusElement);

        // Exiting has two steps: the focus is dropped when the exit begins, and the screen
        // underneath regains it only when the exit is complete.
        _dpad.OnExitScreen(popup);
        Assert.Null(_dpad.FocusElement);
        _dpad.OnExitScreenComplete(popup);
        Assert.True(below.HasFocus);
    }

    [Fact]
    public void What_a_screen_no_longer_has_cannot_take_the_focus()
    {
        var page = new Page(0, new Element(100, 500), new Element(200, 500));
        Show(page);
        _dpad.ChangeFocus(Vector2.UnitX);
        // The focused element is the one removed. The page has to report the new layout before the
        // focus moves to what is left.
        page.Elements = [page.Elements[0]];
        _dpad.OnScreenLayoutChanged(page, hasContentChanged: true);
        Assert.True(page.Elements[0].HasFocus);
        _dpad.ChangeFocus(Vector2.UnitX);
        Assert.True(page.Elements[0].HasFocus);
    }

    /// <summary>
    /// With a width of 40, half spans -20 to 20 and is still partly visible, while off ends at
    /// -160. The second move therefore stays on half until the page says that it scrolls
    /// horizontally.
    /// </summary>
    [Fact]
    public void Elements_off_the_display_need_a_scrolling_screen()
    {
        var half = new Element(-20, 500);
        var off = new Element(-200, 500);
        var page = new Page(0, new Element(100, 500), half, off);
        Show(page);
        _dpad.ChangeFocus(-Vector2.UnitX);
        _dpad.ChangeFocus(-Vector2.UnitX);
        Assert.Same(half, _dpad.FocusElement);
        page.IsScrollingHorizontal = true;
        _dpad.ChangeFocus(-Vector2.UnitX);
        Assert.Same(off, _dpad.FocusElement);
    }

    [Fact]
    public void Directions_tell_their_press_and_release_once()
    {
        var dpad = new AnalogDpad();
        List<string> heard = [];
        dpad.JustPressedUp += () => heard.Add("up");
        dpad.JustReleasedUp += () => heard.Add("released");
        // An axis at 0.5 does not count as held, 1 does. The first frame raises no release since
        // nothing was pressed, and repeated states raise nothing more.
        foreach (bool isHeld in new[] { false, true, true, false, false })
        {
            Axes.Report(Axes.Vertical, isHeld ? 1 : 0.5f);
            dpad.OnUpdate();
        }
        Assert.Equal(["up", "released"], heard);
    }

    /// <summary>
    /// With straight curves the value follows time. Held for 0.25 of a DownTime of 0.5 gives 0.5;
    /// released for 0.1 of an UpTime of 1 takes 0.1 off, leaving 0.4 instead of restarting from 1.
    /// </summary>
    [Fact]
    public void An_analog_button_rises_and_falls_from_where_it_is()
    {
        var line = Curve.Linear(0, 0, 1, 1);
        var core = new AnalogButtonCore();
        core.SetParams(
            new AnalogButtonParams
            {
                DownTime = 0.5f,
                UpTime = 1,
                DownCurve = line,
                UpCurve = line,
            }
        );
        core.Update(true, 0.25f);
        Assert.Equal(0.5f, core.Value, 0.001f);
        core.Update(false, 0.1f);
        Assert.Equal(0.4f, core.Value, 0.001f);
    }

    /// <summary>
    /// Makes both calls that a screen coming up consists of, so the page is fully shown and its
    /// first element can have the focus.
    /// </summary>
    private void Show(Page page)
    {
        _dpad.OnShowScreen(page);
        _dpad.OnShowScreenComplete(page);
    }

    private sealed class Page : DpadUI.IScreen
    {
        /// <summary>
        /// Links the elements to the page only here; a later assignment to Elements sets no links,
        /// so it should reuse elements that already belong to the page.
        /// </summary>
        public Page(int depth, params Element[] elements)
        {
            Depth = depth;
            Elements = elements;
            foreach (var element in elements)
                element.Screen = this;
        }

        public Element[] Elements { get; set; }
        public int ElementCount => Elements.Length;
        public DpadUI.IElement? InitialFocusElement => Elements[0];
        public int Depth { get; }
        public bool IsBlocking { get; init; }
        public bool IsScrollingHorizontal { get; set; }
        public bool IsScrollingVertical => false;

        public DpadUI.IElement GetElement(int i) => Elements[i];

        /// <summary>
        /// Sets the depth to 0 and compares it with 0, so the answer is false: no element of this
        /// page blocks.
        /// </summary>
        public bool GetBlockingElementDepth(out int depth) => (depth = 0) > 0;

        public void OnElementGainedFocus(DpadUI.IElement element) { }

        public void OnElementLostFocus(DpadUI.IElement element) { }
    }

    private sealed class Element(float x, float y) : DpadUI.IElement
    {
        /// <summary>
        /// Changes only through the two focus callbacks, so it shows what the element was told and
        /// not what DpadUI believes.
        /// </summary>
        public bool HasFocus { get; private set; }
        public DpadUI.IScreen? Screen { get; set; }
        public Rect Rect => new(x, y, 40, 20);
        public int Depth => 0;
        public bool IsVisible => true;

        public void RefreshRect() { }

        public void OnGainedFocus() => HasFocus = true;

        public void OnLostFocus() => HasFocus = false;
    }
}
