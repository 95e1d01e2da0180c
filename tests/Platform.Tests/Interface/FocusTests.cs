/*
 * Checks how the focus moves by keys, and what the confirm key presses, picks up, drops or leaves
 * alone. The tests lay out elements below Root, drive them with Host.Press and Host.Advance, and
 * read the static Focus and the names in _clicked. Where no focus is marked yet, the first key
 * only marks it, so key sequences are often one press longer than the way they go. Advance gives
 * the focus time to follow when elements appear, vanish or are covered.
 */
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class FocusTests : InterfaceTest
{
    private static readonly ShapeStyle Grey = ShapeStyle.Plain(Color.White);

    /// <summary>
    /// Names of the pressed buttons in the order of their presses.
    /// </summary>
    private readonly List<string> _clicked = [];

    [Fact]
    public void What_is_put_back_takes_the_focus_with_it()
    {
        var slots = Enumerable.Range(0, 3).Select(index => Slot($"slot{index}", index * 100)).ToList();
        Focus.Current = slots[0];
        // The first confirm marks slot 0 and the second picks it up; the two arrows then carry it
        // to slot 2.
        foreach (var key in new[] { Key.Confirm, Key.Confirm, Key.Down, Key.Down })
            Host.Press(key);
        Assert.True(Focus.IsCarrying);
        Assert.Equal(slots[2], Focus.Current);
        Host.Press(Key.Back);
        Assert.False(Focus.IsCarrying);
        // Going back returns the focus to the slot from which the thing was taken, not the one it
        // had reached.
        Assert.Equal(slots[0], Focus.Current);
    }

    [Fact]
    public void A_popup_takes_the_focus_at_once_and_gives_it_back()
    {
        Button("large", Place.At(0, 0, 300, 100));
        Focus.Current = Button("chosen", Place.At(0, 200, 100, 100));
        // Marks the chosen button, so that later confirm keys press at once.
        Host.Press(Key.Down);
        var popup = Root.Panel("popup", Place.Fill(), Grey);
        popup.Button("ok", Place.Centre(100, 50), Grey, () => _clicked.Add("ok"));
        Host.Advance(1);
        Host.Press(Key.Confirm);
        popup.Object.SetActive(false);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        // One confirm each was enough, in the popup and after it. The focus went back to the
        // chosen button although another one is larger.
        Assert.Equal(["ok", "chosen"], _clicked);
    }

    /// <summary>
    /// With keys used before, the focus is already marked on another button; without, nothing is
    /// marked. Confirm must press the shown button at once either way.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_a_place_that_is_shown_the_confirm_key_presses_what_is_there(bool usesKeys)
    {
        var buy = Button("buy", Place.At(0, 0, 300, 100));
        Button("home", Place.At(0, 400, 100, 50));
        Focus.Current = buy;
        if (usesKeys)
            Host.Press(Key.Down);
        // The light encloses home and not buy, which still has the focus.
        Focus.DrawTo(Root.Element("light", Place.At(0, 390, 120, 70)));
        Host.Advance(1);
        Assert.True(Focus.IsInLight);
        Host.Press(Key.Confirm);
        Assert.Equal(["home"], _clicked);
        // An arrow leads out of the light again.
        Host.Press(Key.Up);
        Assert.False(Focus.IsInLight);
    }

    [Fact]
    public void The_confirm_key_waits_for_who_speaks_before_it_presses_what_is_shown()
    {
        Button("shown", Place.At(0, 0, 100, 100));
        // Covers everything, also the lit button. While it is there, confirm goes to it; once it
        // is hidden, the next confirm presses the lit one.
        var speech = Root.Button("speech", Place.Fill(), Grey, () => _clicked.Add("speech"));
        Focus.Offer(speech);
        Focus.DrawTo(Root.Element("light", Place.At(0, 0, 100, 100)));
        Host.Advance(1);
        Host.Press(Key.Confirm);
        speech.Object.SetActive(false);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.Equal(["speech", "shown"], _clicked);
    }

    [Fact]
    public void A_list_moves_its_rows_out_from_under_a_bar_and_turns_its_pages()
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 500), spacing: 0);
        for (int i = 0; i < 12; i++)
            list.Content!.Button($"row{i}", Place.Sized(200, 100), Grey);
        // Lets the list scroll far enough for the last row to come out above the bar.
        list.Content!.Element("room for the bar", Place.Sized(200, 120));
        var bar = Root.Panel("bar", Place.At(0, 400, 200, 100), Grey);
        Host.Frame();
        // The first arrow only marks row 0. The bar leaves 400 of the 500 in view, so a page is
        // four rows of 100: from 4 to 8 and from 11 back to 7.
        foreach (
            var (key, row) in new[]
            {
                (Key.Down, 0),
                (Key.Down, 1),
                (Key.Down, 2),
                (Key.Down, 3),
                (Key.Down, 4),
                (Key.PageDown, 8),
                (Key.Last, 11),
                (Key.PageUp, 7),
                (Key.First, 0),
            }
        )
        {
            Host.Press(key);
            Host.Advance(0.1);
            Assert.Equal($"row{row}", Focus.Current!.Name);
            Assert.False(Focus.Current.Rect.GetScreenArea().Overlaps(bar.GetScreenArea()), $"Row {row} lies under the bar");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Where_the_ring_goes_by_itself_comes_out_from_under_a_bar_before_anybody_asks(bool isOffered)
    {
        // Has the focus, marked by the arrow, until it is destroyed. Then the focus must find a
        // new place without a key.
        var before = Button("before", Place.At(0, 600, 200, 50));
        Host.Press(Key.Down);
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 500), spacing: 0);
        // Row 2 reaches from 300 to 450 and so lies partly under the bar that begins at 400. It
        // gets the focus either as the goal or, where row 0 is the goal, by the offer below.
        for (int i = 0; i < 6; i++)
            list.Content!.Button($"row{i}", Place.Sized(200, 150), Grey).Role = i == (isOffered ? 0 : 2) ? FocusRole.Goal : FocusRole.Usual;
        var bar = Root.Panel("bar", Place.At(0, 400, 200, 100), Grey);
        before.Object.Destroy();
        Host.Advance(0.5);
        // No time passes after the offer, so the list must already have moved when the result is
        // read.
        if (isOffered)
            Focus.Offer(list.Content!.Find("row2")!.Get<Button>()!);
        Assert.Equal("row2", Focus.Current!.Name);
        Assert.False(Focus.Current.Rect.GetScreenArea().Overlaps(bar.GetScreenArea()));
    }

    [Fact]
    public void A_text_without_buttons_scrolls_with_the_arrows()
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        list.Content!.Panel("text", Place.Sized(200, 400), Grey);
        Focus.Current = Button("close", Place.At(0, 350, 200, 50));
        Host.Press(Key.Down);
        Host.Press(Key.Down);
        // The text is 400 high in a view of 300, so 100 is as far as it can scroll. The first
        // arrow only marked the button.
        Assert.Equal(100, list.Content!.AnchoredPosition.Y);
        Host.Press(Key.Up);
        Assert.Equal(0, list.Content!.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(Key.Up)]
    [InlineData(Key.Next)]
    public void A_list_in_which_nothing_in_view_can_be_used_scrolls_to_the_next_thing_that_can(Key key)
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        // Rows 0 to 4 can't be used, and the view shows just the first three. Row 5 begins at 500
        // and has to be scrolled into view.
        for (int i = 0; i < 8; i++)
            list.Content!.Button($"row{i}", Place.Sized(200, 100), Grey).IsInteractable = i >= 5;
        Focus.Current = Button("home", Place.At(0, 350, 200, 50));
        Host.Press(key);
        Host.Press(key);
        Assert.Equal("row5", Focus.Current!.Name);
        Assert.True(Elements.CanReach(Focus.Current.Rect));
    }

    [Fact]
    public void An_arrow_leaves_out_no_row_that_moves_sideways_and_is_scrolled_away()
    {
        var content = Root.ScrollList("page", Place.At(0, 0, 200, 300), spacing: 0).Content!;
        Focus.Current = content.Button("pack", Place.Sized(200, 100), Grey);
        content.Element("sold out", Place.Sized(200, 250));
        // Lies at 350, below the view of 300, and inside a list that scrolls sideways. The arrow
        // must neither miss it nor skip to the coins behind it.
        content.ScrollView("boxes", Place.Sized(200, 100), Axis.Horizontal).Content!.Button("box", Place.At(0, 0, 100, 100), Grey);
        content.Button("coins", Place.Sized(200, 100), Grey);
        Host.Press(Key.Down);
        Host.Press(Key.Down);
        Assert.Equal("box", Focus.Current!.Name);
    }

    [Fact]
    public void Tab_goes_on_as_one_reads_and_the_space_bar_presses_unless_somebody_else_wants_it()
    {
        // Added in reverse, so the order must come from the places. The second one lies 20 lower
        // than the first and still counts as the same row.
        foreach (var (name, x, y) in new[] { ("c", 0, 200), ("b", 200, 20), ("a", 0, 0) })
            Button(name, Place.At(x, y, 100, 100));
        Host.Advance(1);
        Focus.Current = Root.Find("a")!.Get<Button>();
        string order = "";
        // The first press only marks a; then come b, c, a again from the start, and back round to
        // c.
        foreach (var key in new[] { Key.Next, Key.Next, Key.Next, Key.Next, Key.Previous })
        {
            Host.Press(key);
            order += Focus.Current!.Name;
        }
        Assert.Equal("abcac", order);

        Host.Press(Key.Space);
        var shot = new Shot();
        // While somebody claims the space bar, it presses no button.
        Focus.Add(shot);
        Host.Press(Key.Space);
        Focus.Remove(shot);
        // Directly after the claim has gone, the space bar still presses nothing. It does so again
        // after the two seconds below.
        Host.Press(Key.Space);
        Assert.Equal(["c"], _clicked);
        Host.Advance(2);
        Host.Press(Key.Space);
        Assert.Equal(["c", "c"], _clicked);
    }

    [Fact]
    public void A_shortcut_presses_its_button_and_leaves_the_focus_where_it_is()
    {
        Button("buy", Place.At(0, 0, 100, 100)).Shortcut = Key.B;
        var other = Focus.Current = Button("other", Place.At(0, 200, 100, 100));
        Host.Press(Key.B);
        Assert.Equal(["buy"], _clicked);
        Assert.Equal(other, Focus.Current);
        // Covers the button, which also puts its shortcut out of reach.
        Root.Panel("popup", Place.Fill(), Grey);
        Host.Press(Key.B);
        Assert.Equal(["buy"], _clicked);
    }

    [Fact]
    public void The_confirm_key_fires_unless_the_player_has_chosen_something_that_is_marked()
    {
        Button("buy", Place.At(0, 0, 100, 100));
        Button("chosen", Place.At(0, 200, 100, 100));
        Host.Advance(1);
        Host.Press(Key.Down);
        // The first arrow marks buy and this one goes on to chosen, which makes it the player's
        // choice.
        Host.Press(Key.Down);
        var trigger = Root.Element("trigger", Place.At(0, 400, 10, 10)).Object.Add<Trigger>();
        Host.Press(Key.Confirm);
        Assert.Equal(["chosen"], _clicked);
        // The trigger claims the same key but must not see the press that went to the button.
        Assert.Equal(0, trigger.Shots);
        // The chosen button is now covered, so confirm is left to the trigger.
        Root.Panel("dark", Place.Fill(), Grey);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.Equal(["chosen"], _clicked);
        Assert.Equal(1, trigger.Shots);
    }

    [Fact]
    public void A_key_that_goes_down_before_the_last_is_let_go_loses_neither_press()
    {
        var buy = Button("buy", Place.At(0, 0, 100, 100));
        buy.Shortcut = Key.B;
        // An offered button is pressed by the first confirm, without being marked by a key before.
        Focus.Offer(Button("other", Place.At(0, 200, 100, 100)));
        Host.Advance(1);
        Host.Hands.HeldKeys = [Key.B];
        Host.Frame();
        // Confirm goes down while B is still held, and B is let go first. Both buttons must be
        // pressed, and neither press may be left hanging.
        Host.Hands.HeldKeys = [Key.B, Key.Confirm];
        Host.Frame();
        Host.Hands.HeldKeys = [Key.Confirm];
        Host.Frame();
        Host.Hands.HeldKeys = [];
        Host.Frame();
        Assert.Equal(["buy", "other"], _clicked);
        Assert.False(buy.IsPressed);
    }

    [Fact]
    public void A_light_around_several_things_leaves_the_focus_on_the_one_that_was_chosen()
    {
        var grid = Root.Element("grid", Place.At(0, 0, 100, 300));
        for (int i = 0; i < 3; i++)
            grid.Button($"ship{i}", Place.At(0, i * 100, 100, 90), Grey, static () => { });
        Focus.Current = grid.Find("ship1")!.Get<Button>();
        Host.Press(Key.Down);
        Host.Press(Key.Down);
        // The light holds all three ships, so it gives no reason to move the focus away from
        // ship2.
        Focus.DrawTo(grid, grid);
        Host.Advance(0.5);
        Assert.Equal("ship2", Focus.Current!.Name);
    }

    [Fact]
    public void What_was_just_dropped_is_not_taken_up_again_by_one_press_too_many()
    {
        var slots = Enumerable.Range(0, 2).Select(index => Slot($"slot{index}", index * 100)).ToList();
        // Makes slot 1 a place that takes what is dropped there.
        slots[1].Get<PointerHandlers>()!.Drop = static _ => { };
        Focus.Current = slots[0];
        Host.Press(Key.Down);
        Host.Advance(2);
        // Picks up from slot 0, carries to slot 1, drops, and confirms once more 0.7 s later. That
        // last press must not pick anything up; after a longer wait confirm does so again.
        foreach (var key in new[] { Key.Confirm, Key.Down, Key.Confirm, Key.Confirm })
        {
            Host.Press(key);
            Host.Advance(0.7);
        }
        Assert.Equal((slots[1], false), (Focus.Current, Focus.IsCarrying));
        Host.Advance(0.5);
        Host.Press(Key.Confirm);
        Assert.True(Focus.IsCarrying);
    }

    [Fact]
    public void What_is_in_hand_comes_to_a_short_row_before_it_leaves_the_rows()
    {
        // Four slots stand in the upper row, and slot 4 alone at the left of the lower one.
        var slots = Enumerable.Range(0, 5).Select(index => Slot($"slot{index}", index / 4 * 100, index % 4 * 100)).ToList();
        Button("box", Place.At(200, 300, 100, 90)).Object.Add<PointerHandlers>().Drop = static _ => { };
        Focus.Current = slots[3];
        foreach (var key in new[] { Key.Confirm, Key.Confirm, Key.Down })
            Host.Press(key);
        Assert.True(Focus.IsCarrying);
        // From the right end of the upper row the box is less far to the side, but the next row of
        // slots comes first.
        Assert.Equal(slots[4], Focus.Current);
        Host.Press(Key.Down);
        Assert.Equal("box", Focus.Current!.Name);
    }

    [Fact]
    public void Only_its_own_key_brings_what_is_in_hand_to_the_can_and_pressed_again_drops_it()
    {
        var slots = Enumerable.Range(0, 2).Select(index => Slot($"slot{index}", index * 100)).ToList();
        var can = Button("can", Place.At(0, 300, 100, 90));
        can.Shortcut = Key.Delete;
        var happened = new List<string>();
        var handlers = can.Object.Add<PointerHandlers>();
        handlers.Enter = _ => happened.Add("over");
        handlers.Exit = _ => happened.Add("away");
        handlers.Drop = _ => happened.Add("dropped");
        Focus.Current = slots[0];
        // Two confirms pick up from slot 0. Neither the arrows nor the tab key may then reach the
        // can, so its handlers stay silent.
        foreach (var key in new[] { Key.Confirm, Key.Confirm, Key.Down, Key.Down, Key.Down, Key.Next, Key.Next, Key.Next })
            Host.Press(key);
        Assert.True(Focus.IsCarrying);
        Assert.Empty(happened);
        // Delete brings the thing over the can and Up takes it away. Delete twice brings it back
        // and drops it, and the pointer leaves the can after the drop.
        foreach (var key in new[] { Key.Delete, Key.Up, Key.Delete, Key.Delete })
            Host.Press(key);
        Assert.Equal(["over", "away", "over", "dropped", "away"], happened);
        Assert.False(Focus.IsCarrying);
    }

    [Fact]
    public void What_belongs_somewhere_is_carried_there_at_once_and_the_focus_comes_back_for_the_next()
    {
        var place = Slot("place", 300);
        int dropped = 0;
        place.Object.Add<PointerHandlers>().Drop = _ => dropped++;
        Slot("other", 100);
        var thing = Slot("thing", 0);
        // As soon as the drag begins, the aim sends the focus straight to the place, past the
        // other slot between them.
        thing.Get<PointerHandlers>()!.BeginDrag = pointer => pointer.Aim = place;
        Focus.Current = thing;
        Host.Press(Key.Confirm);
        Host.Press(Key.Confirm);
        Assert.Equal(place, Focus.Current);
        Host.Press(Key.Confirm);
        Assert.Equal(1, dropped);
        // After the drop the focus is back where the thing came from, not at the place that took
        // it.
        Assert.Equal(thing, Focus.Current);
    }

    [Fact]
    public void On_a_new_page_the_focus_leaves_the_bar_for_what_the_page_is_there_for()
    {
        var tab = Button("tab", Place.At(0, 500, 90, 50));
        tab.Role = FocusRole.Way;
        Focus.Current = tab;
        Host.Press(Key.Down);
        // From here until EnterPage the focus stays on the tab, even though a large button has
        // appeared.
        Focus.LeavePage();
        Button("large", Place.At(0, 0, 300, 100));
        Host.Advance(1);
        Assert.Equal(tab, Focus.Current);
        var first = Button("first", Place.At(0, 200, 100, 50));
        // As the goal it gets the focus before the larger button.
        first.Role = FocusRole.Goal;
        Focus.EnterPage();
        Host.Advance(1);
        Assert.Equal(first, Focus.Current);
        // Who goes back to the bar stays there.
        Host.Press(Key.Down);
        Host.Advance(1);
        Assert.Equal(tab, Focus.Current);
    }

    [Fact]
    public void An_arrow_to_the_side_stays_in_sight()
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 400, 300), spacing: 0);
        // The one button further left is in the last row, at 900, far outside the view of 300. The
        // left arrow must not go there.
        for (int i = 0; i < 10; i++)
            list.Content!.Element($"row{i}", Place.Sized(400, 100))
                .Button($"buy{i}", Place.At(i == 9 ? 0 : 250, 0, 100, 90), Grey, static () => { });
        Host.Advance(1);
        Focus.Current = Elements.Find("buy0")!.Get<Button>();
        Host.Press(Key.Left);
        Host.Press(Key.Left);
        Assert.Equal("buy0", Focus.Current!.Name);
    }

    [Theory]
    [InlineData(Key.Left)]
    [InlineData(Key.Right)]
    public void An_arrow_to_the_side_never_leads_to_another_page(Key key)
    {
        Focus.Current = Button("buy", Place.At(100, 400, 500, 80));
        // The middle of buy is at 100 + 250 = 350, as is that of tab1 at 240 + 110, so the down
        // arrow leads there. Left and right must not lead to a tab.
        for (int i = 0; i < 3; i++)
            Button($"tab{i}", Place.At(i * 240, 490, 220, 80)).Role = FocusRole.Way;
        Host.Press(key);
        Host.Press(key);
        Assert.Equal("buy", Focus.Current!.Name);
        Host.Press(Key.Down);
        Assert.Equal("tab1", Focus.Current.Name);
    }

    [Fact]
    public void Where_only_ways_to_other_pages_can_be_used_the_confirm_key_marks_one_that_is_shown_also_after_a_click_beside_it()
    {
        var tab = Button("tab", Place.At(0, 490, 220, 80));
        tab.Role = FocusRole.Way;
        Host.Press(Key.Confirm);
        Host.Press(Key.Confirm);
        // A way to another page that nobody has shown is neither marked nor pressed by confirm.
        Assert.Equal((0, null), (_clicked.Count, Focus.Current?.Name));

        Focus.DrawTo(tab.Rect);
        Host.Advance(1);
        // A click on empty ground beside the lit tab. After it, the first confirm marks the tab
        // and the second one presses it.
        Host.TapAt(Pixel(350, 100));
        Host.Press(Key.Confirm);
        Assert.Equal((0, "tab"), (_clicked.Count, Focus.Current?.Name));
        Host.Press(Key.Confirm);
        Assert.Equal(["tab"], _clicked);
    }

    [Fact]
    public void An_arrow_that_is_held_goes_on_after_a_moment()
    {
        for (int row = 0; row < 10; row++)
            Button($"row{row}", Place.At(0, row * 50, 100, 40));
        Focus.Current = Elements.Find("row0")!.Get<Button>();
        // The first key only marks where the player is.
        Host.Press(Key.Down);
        Host.Press(Key.Down, seconds: 0.3);
        Assert.Equal("row1", Focus.Current!.Name);
        // Held for 0.75 s the arrow makes five steps, while 0.3 s made one.
        Host.Press(Key.Down, seconds: 0.75);
        Assert.Equal("row6", Focus.Current!.Name);
        Host.Press(Key.Confirm, seconds: 1);
        // A held confirm presses once and doesn't repeat as the arrows do.
        Assert.Equal(["row6"], _clicked);
    }

    [Fact]
    public void After_a_page_the_focus_doesn_t_return_to_what_was_left_long_ago()
    {
        var tab = Button("tab", Place.At(0, 500, 90, 50));
        tab.Role = FocusRole.Way;
        Button("ship", Place.At(0, 0, 100, 100));
        Focus.Offer(tab);
        Host.Press(Key.Confirm);
        var page = Root.Panel("page", Place.At(0, 0, 700, 400), Grey);
        foreach (int row in new[] { 0, 1 })
            page.Button($"row{row}", Place.At(0, row * 100, 100, 90), Grey);
        Focus.Offer(page.Find("row0")!.Get<Button>()!);
        Host.Press(Key.Down);
        // The tab was in use before the page opened, but it is a way to other pages, so the focus
        // goes to the ship.
        page.Object.SetActive(false);
        Host.Advance(1);
        Assert.Equal("ship", Focus.Current!.Name);
    }

    [Fact]
    public void A_page_that_is_drawn_anew_has_the_focus_where_the_player_chose_last()
    {
        // Two rounds with different choices, so the later one must replace the earlier.
        foreach (string chosen in new[] { "lower", "upper" })
        {
            var page = DrawPage();
            Focus.Offer(page.Find(chosen)!.Get<Button>()!);
            Host.Press(Key.Up);
            page.Object.SetActive(false);
            var next = Root.Panel($"after {chosen}", Place.Fill(), Grey);
            next.Button("back", Place.At(0, 0, 100, 100), Grey);
            Host.Advance(1);
            Assert.Equal("back", Focus.Current!.Name);
            next.Object.SetActive(false);
            // The chosen button is destroyed with its page. What is remembered must therefore fit
            // a new page with the same names, not the old object.
            page.Object.Destroy();
        }
        DrawPage();
        Host.Advance(1);
        Assert.Equal("upper", Focus.Current!.Name);

        InterfaceRect DrawPage()
        {
            var page = Root.Panel("page", Place.Fill(), Grey);
            page.Button("lower", Place.At(0, 200, 100, 100), Grey);
            page.Button("upper", Place.At(0, 0, 100, 100), Grey);
            return page;
        }
    }

    [Fact]
    public void The_confirm_key_presses_nothing_that_the_page_has_scrolled_away()
    {
        Button("tab", Place.At(0, 500, 90, 50)).Role = FocusRole.Way;
        var list = Root.ScrollList("list", Place.At(0, 0, 400, 300), spacing: 0);
        list.Content!.Button("first", Place.Sized(400, 100), Grey, () => _clicked.Add("first"));
        list.Content!.Element("pictures", Place.Sized(400, 900));
        Host.Advance(1);
        Host.Press(Key.Down);
        Assert.Equal("first", Focus.Current!.Name);
        // Moves the first button, which has the focus, out of the view above.
        list.ScrollBy(new(0, 500));
        Host.Advance(1);
        Host.Press(Key.Confirm);
        // This confirm only moves the focus to the tab, which is still in view; the next one
        // presses it.
        Assert.Empty(_clicked);
        Assert.Equal("tab", Focus.Current.Name);
        Host.Press(Key.Confirm);
        Assert.Equal(["tab"], _clicked);
    }

    /// <summary>
    /// An arrow makes the offered button the player's choice, to which the page returns; confirm
    /// doesn't, and the large button gets the focus. It must not matter whether both pages were up
    /// together for a while.
    /// </summary>
    [Theory]
    [InlineData(Key.Down, 0, "lower")]
    [InlineData(Key.Down, 1, "lower")]
    [InlineData(Key.Confirm, 0, "large")]
    [InlineData(Key.Confirm, 1, "large")]
    public void A_page_that_comes_back_has_the_focus_where_the_player_chose(Key key, double secondsTogether, string focus)
    {
        var page = Root.Panel("page", Place.Fill(), Grey);
        page.Button("large", Place.At(0, 0, 300, 100), Grey);
        Focus.Offer(page.Button("lower", Place.At(0, 200, 100, 100), Grey));
        Host.Press(key);
        var next = Root.Panel("next page", Place.Fill(), Grey);
        next.Button("back", Place.At(0, 0, 100, 100), Grey);
        Host.Advance(secondsTogether);
        page.Object.SetActive(false);
        Host.Advance(1);
        Assert.Equal("back", Focus.Current!.Name);
        page.Object.SetActive(true);
        next.Object.SetActive(false);
        Host.Advance(1);
        Assert.Equal(focus, Focus.Current.Name);
    }

    [Fact]
    public void A_popup_that_opens_again_begins_afresh()
    {
        Button("page", Place.At(0, 400, 100, 100));
        Host.Press(Key.Down);
        var popup = Root.Panel("popup", Place.Fill(), Grey);
        popup.Button("large", Place.At(0, 0, 300, 100), Grey);
        popup.Button("small", Place.At(0, 200, 100, 50), Grey);
        Host.Advance(1);
        Host.Press(Key.Down);
        // Still open, the popup keeps small. Closing it gives the focus back to the page, and
        // opening it again starts at large and forgets small.
        foreach (var (isOpen, focus) in new[] { (true, "small"), (false, "page"), (true, "large") })
        {
            popup.Object.SetActive(isOpen);
            Host.Advance(1);
            Assert.Equal(focus, Focus.Current!.Name);
        }
    }

    [Fact]
    public void What_nobody_shall_come_to_by_mistake_is_only_reached_by_an_arrow_from_its_own_title()
    {
        var head = Root.Element("head", Place.At(0, 100, 500, 50));
        head.Button("title", Place.Left(300), Grey);
        // Can be reached by arrows from within head alone, although it stands right above collect.
        head.Button("swap", Place.Right(100), Grey).OnlyFrom = head;
        Button("beside", Place.At(900, 100, 100, 50));
        Button("collect", Place.At(400, 200, 100, 50));
        Focus.Current = Button("tab", Place.At(0, 200, 100, 50));
        Host.Press(Key.Right);
        // From collect, up skips swap for the title, and right from the title reaches it. The tab
        // key and the left arrow from beside pass it by.
        foreach (
            var (key, focus) in new[]
            {
                (Key.Right, "collect"),
                (Key.Up, "title"),
                (Key.Right, "swap"),
                (Key.Down, "collect"),
                (Key.Up, "title"),
                (Key.Next, "beside"),
                (Key.Left, "title"),
            }
        )
        {
            Host.Press(key);
            Assert.Equal(focus, Focus.Current!.Name);
        }
    }

    [Fact]
    public void A_button_to_which_the_player_is_led_is_pressed_also_with_something_in_hand()
    {
        var confirm = Button("confirm", Place.At(0, 300, 100, 90));
        Focus.Current = Slot("slot", 0);
        Host.Press(Key.Down);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.True(Focus.IsCarrying);
        // Offering the button takes the focus off the slot while something is in hand. Confirm
        // then presses the button, and the carrying ends.
        Focus.Offer(confirm);
        Host.Advance(2);
        Host.Press(Key.Confirm);
        Assert.Equal(["confirm"], _clicked);
        Assert.False(Focus.IsCarrying);
    }

    [Fact]
    public void A_row_whose_button_was_the_last_thing_in_it_keeps_the_focus()
    {
        Button("first", Place.At(0, 0, 300, 100)).Role = FocusRole.Goal;
        var row = Root.TouchArea("row", Place.At(0, 300, 300, 100));
        row.Object.Add<RowSpot>();
        var collect = row.Rect.Button("collect", Place.Right(100), Grey);
        Host.Press(Key.Down);
        Host.Press(Key.Down);
        Assert.Equal(collect, Focus.Current);
        // The focus falls back to the row around the destroyed button, not to the goal at the top.
        collect.Object.Destroy();
        Host.Advance(1);
        Assert.Equal("row", Focus.Current!.Name);
    }

    private Button Button(string name, Place place) => Root.Button(name, place, Grey, () => _clicked.Add(name));

    /// <summary>
    /// Makes a slot that can be picked up: the empty BeginDrag handler gives the confirm key
    /// something to drag. Takes y before x, as most slots stand in one column.
    /// </summary>
    private FocusSpot Slot(string name, float y, float x = 0)
    {
        var slot = Root.Panel(name, Place.At(x, y, 100, 90), Grey);
        slot.Object.Add<PointerHandlers>().BeginDrag = static _ => { };
        return slot.Object.Add<FocusSpot>();
    }

    /// <summary>
    /// Claims the confirm key for as long as it is enabled, and counts the frames in which it sees
    /// that key pressed.
    /// </summary>
    private sealed class Trigger : Component, IKeyOwner
    {
        public int Shots { get; private set; }

        public bool Claims(Key key) => key == Key.Confirm;

        protected override void OnEnabled() => Focus.Add(this);

        protected override void OnDisabled() => Focus.Remove(this);

        protected override void OnUpdate() => Shots += Keys.IsPressed(Key.Confirm) ? 1 : 0;
    }

    /// <summary>
    /// Claims the space bar without being a component, so the test has to add and remove it by
    /// hand.
    /// </summary>
    private sealed class Shot : IKeyOwner
    {
        public bool Claims(Key key) => key == Key.Space;
    }
}
