using System.Collections;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Tests.Interface;

/// <summary>Presses that were meant for what lay there before.</summary>
public sealed class HastyPressTests : InterfaceTest
{
    private readonly List<string> _clicked = [];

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
            Host.TapAt(Pixel(50 + i % 2 * 8, 50));
            Host.Advance(pause);
        }
        Assert.Equal(["ok"], _clicked);
        Host.Advance(0.5);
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
    [InlineData(0.25, 3, true)]
    [InlineData(2, 1, false)]
    public void On_a_slow_machine_players_see_what_comes_as_soon_as_elsewhere_but_not_before_a_stall_ends(double frameSeconds, int frames, bool isSeen)
    {
        ShowOverShop(leaving: 0);
        Host.TapAt(Pixel(50, 50));
        for (int frame = 0; frame < frames; frame++)
            Host.Frame(frameSeconds);
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(isSeen ? ["ok", "buy"] : ["ok"], _clicked);
    }

    [Fact]
    public void Who_goes_to_something_new_may_press_it_at_once()
    {
        ShowOverShop(leaving: 0);
        Host.TapAt(Pixel(50, 50));
        Host.TapAt(Pixel(150, 50));
        Assert.Equal(["ok", "buy"], _clicked);
        Add("left", Place.At(0, 0, 200, 100));
        Add("right", Place.At(200, 0, 200, 100));
        Host.Press(Key.Right);
        Host.Press(Key.Right);
        Host.Press(Key.Confirm);
        Assert.Equal(["ok", "buy", "right"], _clicked);
    }

    [Fact]
    public void What_leads_on_without_harm_takes_each_press()
    {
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
        Host.DragFromTo(Pixel(50, 50), Pixel(300, 50));
        Assert.InRange(slider.Value, 0.7f, 0.8f);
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

        IEnumerator Leave()
        {
            ok.IsInteractable = false;
            yield return Wait.Seconds((float)leaving);
            popup.Object.Destroy();
        }
    }

    private Button Add(string name, Place place) => Root.Button(name, place, ShapeStyle.Plain(default), () => _clicked.Add(name));

    private sealed class Harmless : Component, IAlwaysReady;
}
