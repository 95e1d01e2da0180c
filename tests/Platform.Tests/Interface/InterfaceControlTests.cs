/*
 * Exercises the controls and the focus as a player would: by taps, drags, keys and typed text sent
 * through `Host`, followed by a look at what the controls hold or report. Controls are placed by
 * numbers measured from the top left, and those numbers decide the results, above all where arrow
 * keys choose between neighbours. Controls that have just appeared do not take every press at
 * once, so several tests let time pass before they confirm. Text tests send a whole frame of input
 * at a time, because letters and commands can arrive together.
 */
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class InterfaceControlTests : InterfaceTest
{
    /// <summary>
    /// One plain style for buttons and panels whose look does not matter to the tests.
    /// </summary>
    private static readonly ShapeStyle Grey = ShapeStyle.Plain(Color.White);

    [Fact]
    public void A_slider_follows_the_pointer_and_tells_each_new_value_once()
    {
        var slider = Root.TouchArea("volume", Place.At(100, 100, 200, 40)).Object.Add<Slider>();
        slider.Handle = slider.Rect.Element("handle", Place.Centre(20, 20));
        slider.Max = 10;
        slider.IsWhole = true;
        List<float> values = [];
        slider.Changed += values.Add;

        // The slider spans 100 to 300, so 160 is 60 / 200 of 10, which is 3. The pointer leaves at
        // 500, far past the end, and the value stops at 10.
        Host.DragFromTo(Pixel(160, 120), Pixel(500, 120));
        Assert.Equal([3, 4, 5, 6, 7, 8, 9, 10], values);
        // The handle's centre lies at the slider's right end, x 300. Screen y counts from the
        // bottom, so 120 below the top of a screen 1280 high is 1160.
        Assert.Equal(new Rect(290, 1150, 20, 20), slider.Handle.GetScreenArea());
        // `SetSilently` must not raise `Changed`, so the last value heard is still 10.
        slider.SetSilently(2);
        Assert.Equal(10, values[^1]);
    }

    [Fact]
    public void A_number_runs_in_a_label_without_strings_and_gives_way_to_the_next_text()
    {
        var label = Root.Label("coins", Place.At(0, 0, 200, 40), "12", new TextStyle(Font.Named("Body"), 20));
        // The first call stays outside the measurement, so anything the label sets up once is not
        // counted.
        label.SetText("1,200");
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Two texts alternate, so each call really changes the label. The last index, 99, is odd
        // and leaves "1,200".
        for (int i = 0; i < 100; i++)
            label.SetText(i % 2 == 0 ? "1,300" : "1,200");
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal((5, "1,200"), (label.CharacterCount, label.Text));

        // `Text` was "1,200" before `SetText` changed what is shown. Setting the same string again
        // must not be taken for no change.
        label.SetText("1,300");
        label.Text = "1,200";
        Assert.Equal("1,200", label.Text);
        label.SetText("7");
        label.Text = "1,200";
        Assert.Equal(5, label.CharacterCount);
    }

    [Fact]
    public void A_toggle_shows_its_state_and_obeys_its_group()
    {
        var toggle = Root.TouchArea("sound", Place.At(0, 0, 100, 40)).Object.Add<Toggle>();
        toggle.OnMark = toggle.Rect.Element("on", Place.Fill()).Object;
        toggle.IsOn = false;
        // The group sits on the root, above the toggle, and so governs it without the toggle being
        // told.
        var group = Root.Object.Add<FadeGroup>();
        Host.TapAt(Pixel(50, 20));
        Assert.True(toggle.IsOn);
        Assert.True(toggle.OnMark.IsActive);

        group.IsInteractable = false;
        Host.TapAt(Pixel(50, 20));
        Assert.True(toggle.IsOn);
    }

    [Fact]
    public void Arrow_keys_go_to_the_nearest_control_and_never_below_a_popup()
    {
        List<string> clicked = [];
        foreach (var (name, x, y) in new[] { ("upper", 0, 0), ("lower", 0, 300), ("right", 200, 20) })
            Root.Button(name, Place.At(x, y, 100, 100), Grey, () => clicked.Add(name));
        Host.Advance(0.5);

        // The first Down only brings the focus to `upper`. From `right`, Down reaches `lower`
        // although that lies to the left as well.
        foreach (var key in new[] { Key.Down, Key.Confirm, Key.Right, Key.Confirm, Key.Down, Key.Confirm })
            Host.Press(key);
        Assert.Equal(["upper", "right", "lower"], clicked);

        var popup = Root.Panel("popup", Place.Fill(), Grey);
        popup.Button("ok", Place.Centre(100, 50), Grey, () => clicked.Add("ok"));
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.Equal(["upper", "right", "lower", "ok"], clicked);
        // The popup fills the screen, so Up has nowhere to go and the focus must stay on `ok`
        // rather than reach a button beneath.
        Host.Press(Key.Up);
        Host.Press(Key.Up);
        Host.Press(Key.Confirm);
        Assert.Equal(["upper", "right", "lower", "ok", "ok"], clicked);
    }

    [Fact]
    public void The_way_up_from_a_row_leads_to_a_wide_button_and_neither_beside_nor_beyond_it()
    {
        Root.Button("beyond", Place.At(550, 0, 100, 100), Grey);
        Root.Button("above", Place.At(0, 150, 700, 100), Grey);
        Root.Button("tall", Place.At(400, 300, 130, 150), Grey);
        // `above` spans the full width over `tab`. `tall` ends at 530, left of the tab's edge at
        // 550, and `beyond` is straight overhead but behind `above`, so neither may win.
        Focus.Current = Root.Button("tab", Place.At(550, 350, 100, 100), Grey);
        foreach (var key in new[] { Key.Up, Key.Up })
            Host.Press(key);
        Assert.Equal("above", Focus.Current!.Name);
    }

    [Fact]
    public void The_focus_goes_on_from_a_button_that_was_used_up()
    {
        Root.Button("large", Place.At(0, 0, 600, 200), Grey);
        Root.Button("near", Place.At(0, 250, 100, 100), Grey);
        var used = Root.Button("used", Place.At(0, 400, 100, 100), Grey);
        Focus.Current = used;
        // The button can no longer be pressed, but its place still counts as the starting point.
        // Otherwise the focus would begin afresh, perhaps at `large`.
        used.IsInteractable = false;
        Host.Press(Key.Up);
        Assert.Equal("near", Focus.Current!.Name);
    }

    [Fact]
    public void The_focus_begins_at_what_is_large_and_a_page_to_tap_anywhere_needs_none()
    {
        var clicked = new List<string>();
        Root.Button("page", Place.Fill(), Grey, () => clicked.Add("page"));
        Host.Advance(1);
        // A page that fills the screen is clicked by the key directly, without the focus having to
        // go there first.
        Host.Press(Key.Confirm);
        Root.Button("small", Place.At(0, 0, 50, 50), Grey, () => clicked.Add("small"));
        Root.Button("large", Place.At(0, 100, 300, 100), Grey, () => clicked.Add("large"));
        // This press only puts the focus on `large`, 300 by 100 against 50 by 50. It clicks
        // nothing, as the player has not yet seen what is chosen.
        Host.Press(Key.Confirm);
        Assert.Equal("large", Focus.Current!.Name);
        Assert.Equal(["page"], clicked);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.Equal(["page", "large"], clicked);
    }

    [Fact]
    public void The_confirm_key_begins_with_something_that_it_can_press()
    {
        int clicks = 0;
        // The slider is much larger than `ok`, but confirm cannot press it, so the focus starts at
        // the button. Arrow keys still reach the slider.
        var slider = Root.TouchArea("slider", Place.At(0, 0, 400, 200)).Object.Add<Slider>();
        slider.Handle = slider.Rect.Element("handle", Place.Centre(20, 20));
        Root.Button("ok", Place.At(0, 300, 100, 50), Grey, () => clicks++);
        Host.Press(Key.Confirm);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.Equal(1, clicks);
        Host.Press(Key.Up);
        Assert.Equal(slider, Focus.Current);
    }

    [Fact]
    public void The_focus_scrolls_a_list_to_the_control_that_it_reaches()
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        for (int i = 0; i < 10; i++)
            list.Content!.Button($"row{i}", Place.Sized(200, 100), Grey);
        Host.Frame();
        // The first Down lands on `row0` and five more reach `row5`. That row ends at 600, so a
        // view 300 high must scroll by at least 300.
        for (int i = 0; i < 6; i++)
            Host.Press(Key.Down);
        Assert.Equal("row5", Focus.Current!.Name);
        Assert.InRange(list.Content!.AnchoredPosition.Y, 300, 320);
    }

    [Fact]
    public void The_focus_goes_through_a_list_to_the_bar_below_it_and_back_to_what_is_in_sight()
    {
        Root.Button("title", Place.At(0, 0, 200, 50), Grey);
        var list = Root.ScrollList("list", Place.At(0, 50, 200, 300), spacing: 0);
        for (int i = 0; i < 6; i++)
            list.Content!.Button($"row{i}", Place.Sized(200, 100), Grey);
        Focus.Current = Root.Button("bar", Place.At(0, 350, 200, 50), Grey);
        Host.Frame();
        // Each key is pressed in order and the focus noted after it. Nothing lies below `bar`, so
        // Down stays there. Up enters at `row2`, the lowest of the three rows in sight, not at the
        // list's last row.
        string[] steps = [.. new[] { Key.Down, Key.Down, Key.Up, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down }.Select(Press)];
        Assert.Equal(["bar", "bar", "row2", "row3", "row4", "row5", "bar", "bar"], steps);

        string Press(Key key)
        {
            Host.Press(key);
            return Focus.Current!.Name;
        }
    }

    [Fact]
    public void A_text_field_takes_what_is_typed_until_the_player_is_done()
    {
        var field = Root.TouchArea("name", Place.At(0, 0, 200, 50)).Object.Add<TextField>();
        field.MaxLength = 4;
        string ended = "";
        field.Ended += text => ended = text;
        // The field has not been tapped yet, so this letter must be lost.
        Type("x");
        Host.Advance(0.5);
        Host.TapAt(Pixel(50, 20));
        Type("Vort");
        // Commands act before the letters of the same frame: Backspace turns "Vort" into "Vor",
        // then "a" fits and "n" exceeds the limit of 4.
        Type("an", TextCommand.Backspace);
        Assert.Equal("Vora", field.Text);
        Type("x", TextCommand.Start);
        Assert.Equal("Vora", field.Text);
        Assert.Equal("", ended);

        // A tap elsewhere ends the editing and reports the text once it is final; letters typed
        // later are ignored.
        Host.TapAt(Pixel(50, 800));
        Assert.Equal("Vora", ended);
        Type("!");
        Assert.Equal("Vora", field.Text);
    }

    [Fact]
    public void Elements_are_found_by_the_end_of_their_path()
    {
        foreach (string card in new[] { "first", "second" })
            Root.Element(card, Place.At(0, card == "first" ? 0 : 200, 100, 100)).Button("buy", Place.Fill(), Grey);
        Assert.Equal("second", Elements.Find("second/buy")!.Parent!.Name);
        Assert.Null(Elements.Find("third/buy"));
        // With the second card covered, the short path `buy` matches the button that can be
        // reached. The full path still finds the covered one.
        Root.TouchArea("cover", Place.At(0, 200, 100, 100));
        Assert.Equal("first", Elements.Find("buy")!.Parent!.Name);
        Assert.False(Elements.CanReach(Elements.Find("second/buy")!));
    }

    [Fact]
    public void A_text_is_edited_where_its_caret_stands()
    {
        var field = Root.TouchArea("name", Place.At(0, 0, 400, 50)).Object.Add<TextField>();
        field.Label = field.Rect.Label("text", Place.Fill(), "", new TextStyle(Font.Named("Body"), 20));
        field.Text = "Vrtan";
        // One pixel right of the second letter's left edge puts the caret between "V" and "r".
        Host.TapAt(Pixel(field.Label.LeftOf(1) + 1, 20));
        Type("o");
        Assert.Equal("Vortan", field.Text);
        // The caret goes before the "n", and everything to its left, "Vorta", is cut and kept for
        // pasting.
        Type("", TextCommand.End, TextCommand.Left, TextCommand.SelectToStart, TextCommand.Cut);
        Assert.Equal("n", field.Text);
        // Delete empties the field and Paste brings "Vorta". Deleting the "o" leaves "Vrta" with
        // the caret after "V", where the second Paste goes in.
        Type("", TextCommand.Delete, TextCommand.Paste, TextCommand.Start, TextCommand.Right, TextCommand.Delete, TextCommand.Paste);
        Assert.Equal("VVortarta", field.Text);
        Type("X", TextCommand.SelectAll);
        Assert.Equal("X", field.Text);
        // The combining accent and the emoji are dropped, while the letters around them stay.
        Type("ÅÖßéẞ?漢e\u0301😀");
        Assert.Equal("XÅÖßéẞ?漢e", field.Text);
    }

    [Fact]
    public void Letters_that_are_still_being_chosen_show_in_the_field_and_count_once_the_player_is_done()
    {
        var field = Root.TouchArea("name", Place.At(0, 0, 400, 50)).Object.Add<TextField>();
        field.Label = field.Rect.Label("text", Place.Fill(), "", new TextStyle(Font.Named("Body"), 20));
        field.Text = "Vortan";
        field.EditAll();
        // Everything is selected, so the unfinished letters replace the whole text in the label,
        // but `Text` keeps its old value until they are final.
        Compose("こと");
        Assert.Equal(("こと", "Vortan"), (field.Label.Text, field.Text));

        Keys.Composed = "";
        Type("琴");
        Assert.Equal(("琴", "琴"), (field.Label.Text, field.Text));

        Compose("り");
        // Leaving the field while letters are still being chosen keeps them as they stand instead
        // of losing them.
        Host.TapAt(Pixel(50, 800));
        Assert.Equal(("琴り", "琴り"), (field.Label.Text, field.Text));

        // An accent is chosen with its letter, which may come in the frame of the confirm key.
        field.EditAll();
        Compose("´");
        Keys.Composed = "";
        // The confirm key is down in the very frame that brings the letter; ending the edit must
        // not swallow it.
        Host.Hands.HeldKeys = [Key.Confirm];
        Type("é");
        Host.Hands.HeldKeys = [];
        Assert.Equal(("é", "é"), (field.Label.Text, field.Text));
    }

    /// <summary>
    /// Runs a frame so that the field sees the unfinished letters. They stay in `Keys.Composed`, so
    /// a test clears it before it types the finished ones.
    /// </summary>
    private void Compose(string text)
    {
        Keys.Composed = text;
        Host.Frame();
    }

    /// <summary>
    /// Sends letters and commands within one frame; the commands take effect first.
    /// </summary>
    private void Type(string text, params TextCommand[] commands) => Host.Hands.Frame(typed: text, commands: commands);
}
