/*
 * Checks where interface elements end up on the screen and how layouts size them. Tests build a
 * small tree under the Root canvas from InterfaceTest and compare screen areas, sizes or offsets
 * with numbers worked out by hand. Place.At counts y down from the top, while screen areas count y
 * up in a window 1280 high. Layout results are read after Host.Frame or Layouts.Rebuild, which
 * settle them.
 */
using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class InterfaceLayoutTests : InterfaceTest
{
    /// <summary>
    /// The panel spans y 1280 - 200 - 400 = 680 to 1080, counted upwards, so Place.At(10, 20, 50,
    /// 60) has its lower edge at 1080 - 20 - 60 = 1000. Fill takes margins left, top, right and
    /// bottom: 300 - 1 - 3 = 296 wide and 400 - 2 - 4 = 394 high.
    /// </summary>
    [Fact]
    public void Places_count_from_the_edges_that_they_name()
    {
        var panel = Root.Element("panel", Place.At(100, 200, 300, 400));
        (Place Place, Rect Expected)[] cases =
        [
            (Place.At(10, 20, 50, 60), new Rect(110, 1000, 50, 60)),
            (Place.TopRight(10, 20, 50, 60), new Rect(340, 1000, 50, 60)),
            (Place.BottomLeft(10, 20, 50, 60), new Rect(110, 700, 50, 60)),
            (Place.Centre(50, 60, 10, 20), new Rect(235, 830, 50, 60)),
            (Place.Fill(1, 2, 3, 4), new Rect(101, 684, 296, 394)),
            (Place.Top(40, 5, 6, 7), new Rect(106, 1035, 287, 40)),
            (Place.Bottom(40, 5), new Rect(100, 685, 300, 40)),
            (Place.Right(40, 5), new Rect(355, 680, 40, 400)),
        ];
        foreach (var (place, expected) in cases)
            Assert.Equal(expected, panel.Element("child", place).GetScreenArea());
    }

    /// <summary>
    /// A window of 1000 x 1000 gives a column of 1000 * 9 / 16 = 562.5, with 218.75 free at each
    /// side. At 1280 x 720 that share would be 405, but the wider 540 is expected.
    /// </summary>
    [Theory]
    [InlineData(720, 1280, 0, 0, 720, 1280)]
    [InlineData(1080, 2400, 0, 0, 1080, 2400)]
    [InlineData(1000, 1000, 218.75f, 0, 562.5f, 1000)]
    [InlineData(1280, 720, 370, 0, 540, 720)]
    public void The_canvas_is_a_column_in_the_middle_and_larger_in_a_wide_window(int width, int height, float x, float y, float w, float h)
    {
        Host.Resize(width, height);
        Host.Frame();
        var area = Root.GetScreenArea();
        Assert.Equal([x, y, w, h], new[] { area.X, area.Y, area.Width, area.Height }.Select(value => MathF.Round(value, 2)));
        Assert.Equal(720, Root.Width);
    }

    [Fact]
    public void Position_size_and_offsets_agree_after_any_of_them_was_set()
    {
        var rect = Root.Element("rect", Place.Fill(10, 20, 30, 40));
        // Moving the pivot must leave the area alone: 720 - 10 - 30 = 680 wide.
        rect.Pivot = new Vector2(0, 1);
        Assert.Equal(new Rect(10, 40, 680, 1220), rect.GetScreenArea());

        rect.LocalPosition = new Vector3(5, 6, 7);
        Assert.Equal(new Vector3(5, 6, 7), rect.LocalPosition);
        rect.Width = 100;
        Assert.Equal(new Vector2(100, 1220), rect.Size);
        rect.OffsetMin = new Vector2(1, 2);
        // The offsets still count from the edges of the parent, which gives 720 - 1 - 3 = 716 by
        // 1280 - 2 - 4 = 1274.
        rect.OffsetMax = new Vector2(-3, -4);
        Assert.Equal(new Rect(1, 2, 716, 1274), rect.GetScreenArea());
    }

    [Fact]
    public void A_list_that_is_emptied_and_filled_in_one_call_is_drawn_with_its_new_rows_only()
    {
        var list = Root.Element("list", Place.At(0, 0, 200, 500));
        list.Object.Add<LineLayout>().Direction = Axis.Vertical;
        var old = new[] { "a", "b", "c" }.Select(name => list.Element(name, Place.At(0, 0, 200, 40))).ToArray();
        Host.Frame();

        // No frame runs between destroying the old rows and adding the new one. If the old ones
        // still took space, the new row would lie below them and not at 1280 - 40 = 1240.
        foreach (var row in old)
            row.Object.Destroy();
        var row1 = list.Element("new", Place.At(0, 0, 200, 40));
        Host.Frame();

        Assert.Equal(new Rect(0, 1240, 200, 40), row1.GetScreenArea());
        Assert.False(old[0]);
    }

    [Fact]
    public void A_stretched_element_stays_as_it_is_on_the_screen_when_it_is_lifted_out_and_put_back()
    {
        var bar = Root.Element("bar", Place.At(100, 200, 300, 80));
        bar.LocalScale = new Vector3(2, 2, 1);
        var button = bar.Element("button", Place.Fill(10, 5, 20, 15));
        // The bar is scaled by 2, so the same area under Root needs other local values. The
        // offsets are compared as well, to show that the way back restores them.
        var (area, offsets) = (button.GetScreenArea(), (button.OffsetMin, button.OffsetMax));

        button.SetParent(Root);
        Assert.Equal(area, button.GetScreenArea());
        button.SetParent(bar);
        Assert.Equal(area, button.GetScreenArea());
        Assert.Equal(offsets, (button.OffsetMin, button.OffsetMax));
    }

    [Fact]
    public void A_line_skips_those_that_take_no_space_and_fits_itself_around_the_rest()
    {
        var list = Root.Element("list", Place.At(0, 0, 200, 10));
        // With the pivot on its top edge the list grows downwards, so rows count from a fixed y of
        // 1280.
        list.Pivot = Vector2.UnitY;
        list.Line(Axis.Vertical, 10, new Padding(5, 5, 20, 30)).FillsWidth = true;
        list.Object.Add<ContentFitter>();
        var rows = Enumerable.Range(0, 4).Select(i => list.Element($"row{i}", Place.Sized(50, 100))).ToArray();
        rows[1].Object.SetActive(false);
        rows[2].Object.Add<LayoutItem>().IsIgnored = true;

        // Rebuild works without a frame. The inactive and the ignored row take neither space nor a
        // gap, so row 3 ends 20 + 100 + 10 + 100 = 230 below the top.
        Layouts.Rebuild(list);
        Assert.Equal(20 + 100 + 10 + 100 + 30, list.Height);
        Assert.Equal(new Rect(5, 1280 - 230, 190, 100), rows[3].GetScreenArea());

        rows[1].Object.SetActive(true);
        Host.Frame();
        Assert.Equal(370, list.Height);
        Assert.Equal(1280 - 340, rows[3].GetScreenArea().Y);
    }

    [Theory]
    [InlineData(Axis.Horizontal)]
    [InlineData(Axis.Vertical)]
    public void Elements_that_share_a_line_get_the_same_again_whoever_was_away_meanwhile(Axis direction)
    {
        var bar = Root.Element("bar", Place.At(0, 0, 560, 560));
        var line = bar.Line(direction, 20);
        line.FillsWidth = line.FillsHeight = true;
        var back = bar.Element("back", Place.Sized(10, 10));
        var on = bar.Element("on", Place.Sized(10, 10));
        var wish = on.Object.Add<LayoutItem>();
        wish.PreferredWidth = wish.PreferredHeight = 100;
        // The gap of 20 and the preferred 100 leave 440 of 560, and each element gets half of
        // that: 220 and 100 + 220 = 320. Repeating the visit would reveal sizes that start from
        // the last result instead of the preferred size.
        for (int visit = 0; visit < 3; visit++)
        {
            back.Object.SetActive(false);
            Host.Frame();
            Assert.Equal(560, on.SizeAlong(direction));
            back.Object.SetActive(true);
            Host.Frame();
            Assert.Equal((220, 320), (back.SizeAlong(direction), on.SizeAlong(direction)));
        }
    }

    [Fact]
    public void Nested_layouts_grow_with_their_content_before_the_next_drawing()
    {
        var outer = Root.Element("outer", Place.At(0, 0, 300, 10));
        outer.Pivot = Vector2.UnitY;
        outer.Line(Axis.Vertical, 0);
        outer.Object.Add<ContentFitter>();
        var card = outer.Element("card", Place.Sized(300, 10));
        card.Object.Add<ContentFitter>();
        var grid = card.Grid(new Vector2(90, 50), new Vector2(10, 10), columns: 2);
        var footer = outer.Element("footer", Place.Sized(300, 20));
        for (int i = 0; i < 5; i++)
            card.Element("cell", Place.Sized(1, 1));

        // Five cells in two columns make three rows, 3 * 50 + 2 * 10 = 170, and the footer adds
        // 20. One frame must settle both, so the card's new height has to reach the outer list in
        // time.
        Host.Frame();
        Assert.Equal(170, card.Height);
        Assert.Equal(190, outer.Height);
        grid.Columns = 3;
        Host.Frame();
        Assert.Equal(110, card.Height);
        Assert.Equal(1280 - 130, footer.GetScreenArea().Y);
    }

    [Fact]
    public void Aspect_fitters_follow_their_parent()
    {
        var frame = Root.Element("frame", Place.At(0, 0, 200, 100));
        var inside = frame.Element<AspectFitter>("inside", Place.Centre(1, 1));
        inside.Mode = AspectMode.FitsInside;
        var cover = frame.Element<AspectFitter>("cover", Place.Centre(1, 1));
        cover.Mode = AspectMode.Covers;
        // Both come out square: the shorter side of the frame, 100, decides for the one inside and
        // the longer, 200, for the one that covers.
        Host.Frame();
        Assert.Equal(new Vector2(100), inside.Rect.Size);
        Assert.Equal(new Vector2(200), cover.Rect.Size);
        frame.Size = new Vector2(50, 80);
        Host.Frame();
        Assert.Equal(new Vector2(50), inside.Rect.Size);
    }

    [Fact]
    public void Screen_and_element_space_convert_both_ways_also_when_turned_and_flattened()
    {
        var rect = Root.Element("rect", Place.At(100, 100, 200, 100));
        rect.LocalEuler = new Vector3(0, 0, 30);
        // A z scale of 0 leaves no inverse in three dimensions, yet the flat face can still be
        // mapped back. With x at 0 the face shrinks to a line, and the conversion has to report
        // failure.
        rect.LocalScale = new Vector3(2, 0.5f, 0);
        Assert.True(rect.ScreenToLocal(rect.LocalToScreen(new Vector2(13, -7)), out var local));
        Assert.InRange(Vector2.Distance(new Vector2(13, -7), local), 0, 0.001f);

        rect.LocalScale = new Vector3(0, 1, 1);
        Assert.False(rect.ScreenToLocal(new Vector2(100, 100), out _));
    }
}
