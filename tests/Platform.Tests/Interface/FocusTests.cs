using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class FocusTests : InterfaceTest
{
    private static readonly ShapeStyle Grey = ShapeStyle.Plain(Color.White);

    private readonly List<string> _clicked = [];

    [Fact]
    public void What_is_put_back_takes_the_focus_with_it()
    {
        var slots = Enumerable.Range(0, 3).Select(index => Slot($"slot{index}", index * 100)).ToList();
        Focus.Current = slots[0];
        foreach (var key in new[] { Key.Confirm, Key.Confirm, Key.Down, Key.Down })
            Host.Press(key);
        Assert.True(Focus.IsCarrying);
        Assert.Equal(slots[2], Focus.Current);
        Host.Press(Key.Back);
        Assert.False(Focus.IsCarrying);
        Assert.Equal(slots[0], Focus.Current);
    }

    [Fact]
    public void A_popup_takes_the_focus_at_once_and_gives_it_back()
    {
        Button("large", Place.At(0, 0, 300, 100));
        Focus.Current = Button("chosen", Place.At(0, 200, 100, 100));
        Host.Press(Key.Down);
        var popup = Root.Panel("popup", Place.Fill(), Grey);
        popup.Button("ok", Place.Centre(100, 50), Grey, () => _clicked.Add("ok"));
        Host.Advance(1);
        Host.Press(Key.Confirm);
        popup.Object.SetActive(false);
        Host.Advance(1);
        Host.Press(Key.Confirm);
        Assert.Equal(["ok", "chosen"], _clicked);
    }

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
        Focus.DrawTo(Root.Element("light", Place.At(0, 390, 120, 70)));
        Host.Advance(1);
        Assert.True(Focus.IsInLight);
        Host.Press(Key.Confirm);
        Assert.Equal(["home"], _clicked);
        Host.Press(Key.Up);
        Assert.False(Focus.IsInLight);
    }

    [Fact]
    public void The_confirm_key_waits_for_who_speaks_before_it_presses_what_is_shown()
    {
        Button("shown", Place.At(0, 0, 100, 100));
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
        list.Content!.Element("room for the bar", Place.Sized(200, 120));
        var bar = Root.Panel("bar", Place.At(0, 400, 200, 100), Grey);
        Host.Frame();
        foreach (var (key, row) in new[] { (Key.Down, 0), (Key.Down, 1), (Key.Down, 2), (Key.Down, 3), (Key.Down, 4), (Key.PageDown, 8), (Key.Last, 11), (Key.PageUp, 7), (Key.First, 0) })
        {
            Host.Press(key);
            Host.Advance(0.1);
            Assert.Equal($"row{row}", Focus.Current!.Name);
            Assert.False(Focus.Current.Rect.GetScreenArea().Overlaps(bar.GetScreenArea()), $"Row {row} lies under the bar");
        }
    }

    [Fact]
    public void A_text_without_buttons_scrolls_with_the_arrows()
    {
        var list = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        list.Content!.Panel("text", Place.Sized(200, 400), Grey);
        Focus.Current = Button("close", Place.At(0, 350, 200, 50));
        Host.Press(Key.Down);
        Host.Press(Key.Down);
        Assert.Equal(100, list.Content!.AnchoredPosition.Y);
        Host.Press(Key.Up);
        Assert.Equal(0, list.Content!.AnchoredPosition.Y);
    }

    [Fact]
    public void Tab_goes_on_as_one_reads_and_the_space_bar_presses_unless_somebody_else_wants_it()
    {
        foreach (var (name, x, y) in new[] { ("c", 0, 200), ("b", 200, 20), ("a", 0, 0) })
            Button(name, Place.At(x, y, 100, 100));
        Host.Advance(1);
        Focus.Current = Root.Find("a")!.Get<Button>();
        string order = "";
        foreach (var key in new[] { Key.Next, Key.Next, Key.Next, Key.Next, Key.Previous })
        {
            Host.Press(key);
            order += Focus.Current!.Name;
        }
        Assert.Equal("abcac", order);

        Host.Press(Key.Space);
        var shot = new Shot();
        Focus.Add(shot);
        Host.Press(Key.Space);
        Focus.Remove(shot);
        Host.Press(Key.Space);
        Assert.Equal(["c"], _clicked);
        Host.Advance(2);
        Host.Press(Key.Space);
        Assert.Equal(["c", "c"], _clicked);
    }

    [Fact]
    public void A_shortcut_presses_its_button_and_leaves_the_focus_where_it_is()
    {
        Button("buy", Place.At(0, 0, 100, 100)).Shortcut = Key.Buy;
        var other = Focus.Current = Button("other", Place.At(0, 200, 100, 100));
        Host.Press(Key.Buy);
        Assert.Equal(["buy"], _clicked);
        Assert.Equal(other, Focus.Current);
        Root.Panel("popup", Place.Fill(), Grey);
        Host.Press(Key.Buy);
        Assert.Equal(["buy"], _clicked);
    }

    private Button Button(string name, Place place) => Root.Button(name, place, Grey, () => _clicked.Add(name));

    private FocusSpot Slot(string name, float y)
    {
        var slot = Root.Panel(name, Place.At(0, y, 100, 90), Grey);
        slot.Object.Add<PointerHandlers>().BeginDrag = static _ => { };
        return slot.Object.Add<FocusSpot>();
    }

    private sealed class Shot : IKeyOwner
    {
        public bool Claims(Key key) => key == Key.Space;
    }
}
