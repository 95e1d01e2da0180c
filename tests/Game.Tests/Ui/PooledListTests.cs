/*
 * Checks which elements of a scrolling list get a view object, where these lie and when they are
 * filled again. List builds a list with known sizes and hands it the shared _owner, whose count
 * must be set before the list is told of a change. The list calls back into Owner, which records
 * the views on show and counts the fillings. The tests scroll or change the list and compare those
 * records.
 */
using System.Numerics;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class PooledListTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () =>
    {
        AssetLibrary.Register(
            "row",
            static () =>
                Building.NewElement("row", Place.Sized(200, 100)).Panel("face", Place.Fill(), ShapeStyle.Plain(Color.White)).Parent!.Object
        );
        AssetLibrary.Register("column", static () => Building.NewElement("column", Place.Left(100)).Object);
    });

    private readonly Owner _owner = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Only_elements_in_and_near_the_view_have_a_view_object()
    {
        var list = List<VerticalScrollingPooledList>(count: 10);
        // Ten rows of 100, nine gaps of 10 and twice 20 of padding make 1130. Row 3 starts at 20 +
        // 3 * 110 = 350, negative because positions run downwards.
        Assert.Equal(1130, list.ScrollView.Content!.Height);
        Assert.Equal(-350, list.GetElementPosition(3));
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], _owner.Shown.Keys.Order());

        // The view now starts at 450, and (450 - 20) / 110 rounds down to row 3. Eight rows from
        // there would reach row 10, but the list ends at 9, so seven remain.
        Scroll(list, 450);
        Assert.Equal([3, 4, 5, 6, 7, 8, 9], _owner.Shown.Keys.Order());
        var area = _owner.Shown[5].Rect.GetScreenArea();
        // Screen areas are measured from the bottom of a window 1280 high. Row 5 starts 120 below
        // the top and is 100 high, so its lower edge is at 1060.
        Assert.Equal(1280 - (20 + 5 * 110 - 450) - 100, area.Y);
    }

    [Fact]
    public void One_step_forward_gives_the_leaving_view_to_the_coming_element()
    {
        var list = List<VerticalScrollingPooledList>(count: 20);
        // A distance of 220 shows rows 1 to 8, and 330 shows 2 to 9. Only row 9 is new, so one
        // filling is expected, in the very object that row 1 gave up.
        Scroll(list, 220);
        var leaving = _owner.Shown[1];
        int filled = _owner.Filled;
        Scroll(list, 330);
        Assert.Equal(filled + 1, _owner.Filled);
        Assert.Same(leaving, _owner.Shown[9]);
    }

    [Fact]
    public void A_changed_count_and_a_reset_reach_all_views()
    {
        var list = List<VerticalScrollingPooledList>(count: 3);
        Assert.Equal([0, 1, 2], _owner.Shown.Keys.Order());

        _owner.ElementCount = 0;
        list.OnElementCountChanged();
        Assert.Empty(_owner.Shown);
        // Without elements the formula still takes off one gap: 0 * 110 + 40 - 10 = 30.
        Assert.Equal(30, list.ScrollView.Content!.Height);

        _owner.ElementCount = 2;
        list.FullReset();
        Assert.Equal([0, 1], _owner.Shown.Keys.Order());
        int filled = _owner.Filled;
        list.FullReset();
        // A full reset fills both views again although neither the count nor the elements have
        // changed.
        Assert.Equal(filled + 2, _owner.Filled);
    }

    [Fact]
    public void Views_move_and_become_more_when_the_elements_get_smaller()
    {
        var list = List<VerticalScrollingPooledList>(count: 10);
        list.SetListElementSize(40);
        Assert.Equal(10 * 50 + 20 + 20 - 10, list.ScrollView.Content!.Height);
        var second = _owner.Shown[1].Rect.GetScreenArea();
        // Row 1 starts at 20 + 50 = 70 and is 40 high, which puts its lower edge at 1170. Ten rows
        // are on show although the pool size is 8, so that size is no upper limit.
        Assert.Equal((1280 - 70 - 40, 40), (second.Y, second.Height));
        Assert.Equal(10, _owner.Shown.Count);
    }

    [Fact]
    public void A_list_in_a_closed_screen_can_be_told_of_changes()
    {
        var place = Building.NewCanvas("canvas").Rect.Element("list", Place.At(0, 0, 200, 500));
        // The list is added to an inactive object and gets no owner or template, so both calls
        // have to cope without them.
        place.Object.SetActive(false);
        var list = place.Object.Add<VerticalScrollingPooledList>();
        list.OnElementCountChanged();
        list.FullReset();
        list.ForEachActiveElement((_, _) => Assert.Fail("There is no view yet"));
    }

    [Fact]
    public void A_sideways_list_scrolls_to_the_left()
    {
        var list = List<HorizontalScrollingPooledList>(count: 20);
        // Columns are 200 wide and 10 apart, so 2100 is exactly ten of them. The content moves to
        // negative X, while element positions grow to the right. The padding is only at the top
        // and bottom and adds nothing here.
        list.ScrollView.Content!.AnchoredPosition = new Vector2(-2100, 0);
        _host.Frame();
        Assert.DoesNotContain(0, _owner.Shown.Keys);
        Assert.Contains(12, _owner.Shown.Keys);
        Assert.Equal(12 * 210, list.GetElementPosition(12));
    }

    [Fact]
    public void A_second_row_is_filled_only_when_the_first_has_no_room_for_all()
    {
        var list = List<HorizontalScrollingPooledList>(count: 1, "column");
        list.Lanes = 2;
        Assert.Equal([(0, 250)], Places());

        _owner.ElementCount = 6;
        list.OnElementCountChanged();
        // Six columns in one row need 6 * 100 + 5 * 10 = 650, more than the 200 of the view.
        // Elements fill the upper lane (250) and the lower one (0) before the next column, 110
        // further on.
        Assert.Equal([(0, 250), (0, 0), (110, 250), (110, 0), (220, 250), (220, 0)], Places());

        _owner.ElementCount = 1;
        list.OnElementCountChanged();
        Assert.Equal([(0, 250)], Places());

        list.Lanes = 1;
        Assert.Equal(500, _owner.Shown[0].Rect.Height);

        // Places of the elements, from the lower left of the list.
        IEnumerable<(float X, float Y)> Places()
        {
            var view = list.Viewport!.GetScreenArea();
            return _owner
                .Shown.OrderBy(static shown => shown.Key)
                .Select(shown => shown.Value.Rect.GetScreenArea())
                .Select(area => (area.X - view.X, area.Y - view.Y));
        }
    }

    private void Scroll(ScrollingPooledListBase list, float distance)
    {
        list.ScrollView.Content!.AnchoredPosition = new Vector2(0, distance);
        _host.Frame();
    }

    /// <summary>
    /// Makes a list with a view of 200 x 500 units. Rows are 100 high and 10 apart, with 20 units before the first and after the
    /// last.
    /// </summary>
    private T List<T>(int count, string element = "row")
        where T : ScrollingPooledListBase, new()
    {
        _owner.ElementCount = count;
        var place = Building.NewCanvas("canvas").Rect.Element("list", Place.At(0, 0, 200, 500));
        // The object stays inactive until all settings are made, so that the list doesn't start
        // with half of them.
        place.Object.SetActive(false);
        var list = place.Object.Add<T>();
        list.Owner = _owner;
        list.ListElementTemplate = AssetLibrary.Find<SceneObject>(element);
        list.ListPadding = new Padding(Top: 20, Bottom: 20);
        list.ListElementSpacing = 10;
        list.ListElementUIPoolSize = 8;
        place.Object.SetActive(true);
        _host.Frame();
        return list;
    }

    private sealed class Owner : Component, ScrollingPooledListBase.IOwner
    {
        public Dictionary<int, SceneObject> Shown { get; } = [];

        public int Filled { get; private set; }

        public int ElementCount { get; set; }

        public void InitialiseElementUI(SceneObject elementUI, int elementIdx)
        {
            // Add throws for an index that is already there, so a list that fills an element twice
            // without releasing it fails the test.
            Shown.Add(elementIdx, elementUI);
            Filled++;
        }

        public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) => Shown.Remove(elementIdx);
    }
}
