/*
 * Checks how presses, moves and releases become down, up, click, drag and drop events, and which
 * element gets them. Listener adds a touch area whose handlers write to _heard, and tests compare
 * that list with the expected order. Input comes from Host.TapAt and Host.DragFromTo, or from
 * Pointer.Report where several changes must fall between two frames. Other tests ask HitTest
 * directly, without a frame.
 */
using System.Numerics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class InterfacePointerTests : InterfaceTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this starts empty.
    /// </summary>
    private readonly List<string> _heard = [];

    [Fact]
    public void A_tap_is_down_up_click()
    {
        Listener("box", Place.At(0, 0, 100, 100));
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["box down", "box up", "box click"], _heard);
    }

    /// <summary>
    /// The second tap lands on the price button that the first has just opened and must not buy.
    /// Later both quick taps count, though Buy replaces the button each time: being new alone must
    /// not cost a button its tap.
    /// </summary>
    [Fact]
    public void A_double_click_does_not_reach_what_came_up_after_its_first_half()
    {
        int bought = 0;
        Root.Button("open", Place.At(0, 0, 100, 100), ShapeStyle.Plain(default), ShowPrice);
        Host.TapAt(Pixel(50, 50));
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(0, bought);
        Host.Advance(0.5);
        Host.TapAt(Pixel(50, 50));
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(2, bought);

        void ShowPrice() => Root.Button("price", Place.At(0, 0, 100, 100), ShapeStyle.Plain(default), Buy);

        // Lists are drawn anew after each purchase.
        void Buy()
        {
            bought++;
            Elements.Find("price")!.Object.Destroy();
            ShowPrice();
        }
    }

    /// <summary>
    /// The release goes to a, where the press began, and not to b under the pointer. As it happens
    /// outside a, there is no click.
    /// </summary>
    [Fact]
    public void The_pressed_element_gets_the_release_wherever_it_happens()
    {
        Listener("a", Place.At(0, 0, 100, 100), drags: false);
        Listener("b", Place.At(200, 0, 100, 100), drags: false);
        Host.DragFromTo(Pixel(50, 50), Pixel(250, 50));
        Assert.Equal(["a down", "a up"], _heard);
    }

    [Fact]
    public void A_drop_comes_before_the_end_of_its_drag_and_there_is_no_click()
    {
        Listener("source", Place.At(0, 0, 100, 100));
        Listener("target", Place.At(200, 0, 100, 100));
        Host.DragFromTo(Pixel(50, 50), Pixel(250, 50));
        // A drag may be reported many times on its way, so repeats in a row are dropped before the
        // order is compared.
        Assert.Equal(
            ["source down", "source begin", "source drag", "source up", "target drop", "source end"],
            _heard.Where((heard, i) => i == 0 || heard != _heard[i - 1])
        );
    }

    [Fact]
    public void A_declined_drag_stays_a_tap()
    {
        var handlers = Listener("slot", Place.At(0, 0, 100, 100));
        // Clearing Dragged declines the drag. The pointer ends 70 pixels further on but still
        // inside the box, so the release is a click.
        handlers.BeginDrag = pointer => pointer.Dragged = null;
        Host.DragFromTo(Pixel(10, 50), Pixel(80, 50));
        Assert.Equal(["slot down", "slot up", "slot click"], _heard);
    }

    [Fact]
    public void In_a_scroll_view_a_button_gets_taps_and_the_view_gets_drags()
    {
        var scroll = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        int clicks = 0;
        for (int i = 0; i < 10; i++)
            scroll.Content!.Button("row", Place.Sized(200, 100), ShapeStyle.Plain(default), () => clicks++);
        Host.Advance(0.5);

        Host.TapAt(Pixel(100, 50));
        Assert.Equal(1, clicks);
        Host.DragFromTo(Pixel(100, 250), Pixel(100, 50));
        Assert.Equal(1, clicks);
        // Ten rows of 100 in a view of 300 can move by 700 at most. The drag is 200 long, and a
        // part of it may be used up before it counts as a drag.
        Assert.InRange(scroll.Content!.AnchoredPosition.Y, 150, 700);
    }

    [Fact]
    public void Handlers_go_on_to_the_elements_around_for_what_they_do_not_handle()
    {
        var outer = Listener("outer", Place.At(0, 0, 300, 300));
        var inner = outer.Rect.TouchArea("inner", Place.Fill()).Object.Add<PointerHandlers>();
        // Inner has no Click, so the click goes on to outer. The release is not passed on: outer
        // has an Up handler and still hears nothing.
        inner.Down = _ => _heard.Add("inner down");
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["inner down", "outer click"], _heard);
    }

    /// <summary>
    /// Later siblings lie in front until a canvas with its own order lifts the earlier one. Each
    /// change must show in the next hit test with no frame between. At the end back takes no
    /// touches and front is inactive, so nothing is hit.
    /// </summary>
    [Fact]
    public void What_lies_in_front_is_hit_first()
    {
        var back = Listener("back", Place.At(0, 0, 100, 100));
        var front = Listener("front", Place.At(0, 0, 100, 100));
        List<SceneObject> hits = [];
        HitTest.All(Pixel(50, 50), hits);
        Assert.Equal(["front", "back"], hits.Select(hit => hit.Name));

        var lifted = back.Object.Add<Canvas>();
        lifted.OverridesSorting = true;
        lifted.SortingOrder = 5;
        Assert.Equal("back", HitTest.Foremost(Pixel(50, 50))!.Name);

        back.Object.Add<FadeGroup>().TakesTouches = false;
        Assert.Equal("front", HitTest.Foremost(Pixel(50, 50))!.Name);

        front.Object.SetActive(false);
        Assert.Null(HitTest.Foremost(Pixel(50, 50)));
    }

    [Fact]
    public void Named_layers_go_before_order_numbers_and_can_change_at_run_time()
    {
        SortingLayers.Define("Default", "Pop Up");
        // The order of 100 wins while both canvases share a layer. Pop Up is defined after Default
        // and so goes in front of it despite that number.
        var main = Building.NewCanvas("main", order: 100);
        main.Rect.TouchArea("main area", Place.Fill());
        var popup = Building.NewCanvas("popup");
        popup.Rect.TouchArea("popup area", Place.Fill());
        Assert.Equal("main area", HitTest.Foremost(Pixel(9, 9))!.Name);
        popup.SortingLayer = SortingLayers.Id("Pop Up");
        Assert.Equal("popup area", HitTest.Foremost(Pixel(9, 9))!.Name);
        popup.IsEnabled = false;
        Assert.Equal("main area", HitTest.Foremost(Pixel(9, 9))!.Name);
    }

    [Fact]
    public void Switched_off_events_end_a_press_without_a_click()
    {
        var button = Root.Button("button", Place.At(0, 0, 100, 100), ShapeStyle.Plain(default), () => _heard.Add("click"));
        // The handler sits on the button's own object and switches events off in the middle of the
        // press, so the button must give up its pressed state without a click.
        button.Object.Add<PointerHandlers>().Down = _ => InterfaceEvents.IsEnabled = false;
        Host.TapAt(Pixel(50, 50));
        Assert.False(button.IsPressed);
        Assert.Empty(_heard);
    }

    [Fact]
    public void What_was_held_while_events_were_off_does_not_click_when_it_is_let_go()
    {
        Listener("box", Place.At(0, 0, 100, 100));
        Host.Advance(0.5);
        InterfaceEvents.IsEnabled = false;
        Pointer.Report(Pixel(50, 50), isHeld: true);
        Host.Frame();
        // The pointer is still held when events come back, and that must not count as a new press.
        InterfaceEvents.IsEnabled = true;
        Host.Frame();
        Assert.Empty(_heard);
        Host.TapAt(Pixel(50, 50));
        Assert.Equal(["box down", "box up", "box click"], _heard);
    }

    [Fact]
    public void Taps_between_two_frames_all_count_in_their_order()
    {
        Listener("left", Place.At(0, 0, 100, 100), drags: false);
        Listener("right", Place.At(200, 0, 100, 100), drags: false);
        // Six reports arrive without a frame between them. Looking at the latest state alone would
        // lose all three taps.
        foreach (float x in new[] { 50, 250, 250 })
        {
            Pointer.Report(Pixel(x, 50), isHeld: true);
            Pointer.Report(Pixel(x, 50), isHeld: false);
        }
        Host.Advance(0.2);
        Assert.Equal(
            ["left click", "right click", "right click"],
            _heard.Where(heard => heard.EndsWith("click", StringComparison.Ordinal))
        );
    }

    [Fact]
    public void A_quick_stroke_between_two_frames_is_a_drag_and_no_click()
    {
        Listener("list", Place.At(0, 0, 100, 600));
        // No move is reported, so the drag has to be found from a press and a release 400 apart.
        // The drop goes to the list itself, as the pointer is still above it.
        Pointer.Report(Pixel(50, 500), isHeld: true);
        Pointer.Report(Pixel(50, 100), isHeld: false);
        Host.Advance(0.2);
        Assert.Equal(["list down", "list begin", "list drag", "list up", "list drop", "list end"], _heard);
    }

    [Fact]
    public void Copies_of_a_template_that_was_never_active_have_working_buttons()
    {
        AssetLibrary.Register(
            "card",
            static () =>
            {
                var card = Building.NewElement("card", Place.At(0, 0, 100, 100));
                // This holds the template's button. In a copy the handler must act on the copy's
                // own button, or the name would change on the template.
                Button? button = null;
                button = card.Button("buy", Place.Fill(), ShapeStyle.Plain(default), () => button!.Object.Name = "bought");
                return card.Object;
            }
        );
        var template = AssetLibrary.Find<SceneObject>("card")!;
        var copies = Enumerable.Range(0, 2).Select(_ => template.Copy(Root)).ToArray();
        // Moved aside, the second copy alone is hit at x 250, so the first must keep its name.
        copies[1].Rect.AnchoredPosition += new Vector2(200, 0);
        Host.TapAt(Pixel(250, 50));
        Assert.Equal(["buy", "bought"], copies.Select(copy => copy.Transform[0].Object.Name));
    }

    private PointerHandlers Listener(string name, Place place, bool drags = true)
    {
        var handlers = Root.TouchArea(name, place).Object.Add<PointerHandlers>();
        handlers.Down = _ => _heard.Add($"{name} down");
        handlers.Up = _ => _heard.Add($"{name} up");
        handlers.Click = _ => _heard.Add($"{name} click");
        handlers.Drop = _ => _heard.Add($"{name} drop");
        // Without these handlers an element hears no begin, drag or end, however far the pointer
        // moves.
        if (!drags)
            return handlers;
        handlers.BeginDrag = _ => _heard.Add($"{name} begin");
        handlers.Drag = _ => _heard.Add($"{name} drag");
        handlers.EndDrag = _ => _heard.Add($"{name} end");
        return handlers;
    }
}
