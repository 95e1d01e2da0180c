/*
 * Checks how a ScrollView moves its content by normalised position, drag, fling and velocity, and
 * what happens at its ends. List builds a view 300 high with rows of 100 and runs a frame, so the
 * content has its full height before a test reads it. Content.AnchoredPosition.Y is 0 at the top
 * and grows as the list moves up.
 */
using System.Numerics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Platform.Tests.Interface;

public sealed class InterfaceScrollTests : InterfaceTest
{
    [Fact]
    public void The_normalised_position_tells_and_sets_which_part_shows()
    {
        // Twenty rows are 2000 high, so 2000 - 300 = 1700 can be scrolled. Vertically 1 is the top
        // and 0 the end; sideways 0 is the left edge, and 1 moves the content by 900 - 300 = 600.
        var scroll = List(rows: 20);
        Assert.Equal(1, scroll.VerticalPosition);
        scroll.VerticalPosition = 0;
        Assert.Equal(1700, scroll.Content!.AnchoredPosition.Y);
        scroll.VerticalPosition = 0.5f;
        Assert.Equal(850, scroll.Content.AnchoredPosition.Y);

        var sideways = Root.ScrollView("sideways", Place.At(0, 400, 300, 100), Axis.Horizontal);
        sideways.Content!.Width = 900;
        Assert.Equal(0, sideways.HorizontalPosition);
        sideways.HorizontalPosition = 1;
        Assert.Equal(-600, sideways.Content.AnchoredPosition.X);
    }

    [Fact]
    public void Pulled_over_its_end_the_content_gives_less_and_less_and_springs_back()
    {
        var scroll = List(rows: 20);
        float furthest = 0;
        scroll.Changed += _ => furthest = Math.Min(furthest, scroll.Content!.AnchoredPosition.Y);
        Host.DragFromTo(Pixel(50, 50), Pixel(50, 290));
        // The pull is 240 long, but the content may follow by 150 at most.
        Assert.InRange(furthest, -150, -40);
        Host.Advance(1);
        Assert.Equal(0, scroll.Content!.AnchoredPosition.Y);

        scroll.Limit = ScrollLimit.Clamped;
        furthest = 0;
        Host.DragFromTo(Pixel(50, 50), Pixel(50, 290));
        Assert.Equal(0, furthest);
    }

    [Fact]
    public void A_fling_glides_on_and_a_touch_stops_it()
    {
        var scroll = List(rows: 200);
        Host.DragFromTo(Pixel(50, 290), Pixel(50, 50), seconds: 0.1);
        float released = scroll.Content!.AnchoredPosition.Y;
        Host.Advance(0.2);
        Assert.True(scroll.Content.AnchoredPosition.Y > released + 100);
        // The tap lands on the gliding list and must take away its speed.
        Host.TapAt(Pixel(50, 100));
        float stopped = scroll.Content.AnchoredPosition.Y;
        Host.Advance(0.5);
        Assert.Equal(stopped, scroll.Content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_sideways_row_leaves_vertical_drags_to_the_page_around_it()
    {
        var page = List(rows: 20).Content!;
        var row = page.ScrollView("row", Place.Sized(200, 100), Axis.Horizontal);
        // As the first child the row lies at the top of the page, where the drags begin.
        row.Transform.SiblingIndex = 0;
        row.Content!.Width = 900;
        Host.Frame();

        Host.DragFromTo(Pixel(150, 50), Pixel(30, 40));
        // The row's glide has to end here, or moved would differ later for no other reason.
        Host.Advance(5);
        float moved = row.Content.AnchoredPosition.X;
        Assert.Equal((true, 0), (moved < -50, page.AnchoredPosition.Y));

        Host.DragFromTo(Pixel(50, 90), Pixel(60, 10));
        Assert.Equal(moved, row.Content.AnchoredPosition.X);
        Assert.InRange(page.AnchoredPosition.Y, 40, 400);
    }

    [Fact]
    public void An_endless_content_may_be_moved_by_code_during_a_drag()
    {
        var scroll = List(rows: 20);
        scroll.Limit = ScrollLimit.None;
        float moved = 0;
        float last = 0;
        scroll.Changed += _ =>
        {
            // Since last is taken after the shift, moved counts the view's own movement alone. A
            // view that placed its content from the start of the drag would undo each shift, and
            // moved would pass 300.
            moved += scroll.Content!.AnchoredPosition.Y - last;
            if (scroll.Content.AnchoredPosition.Y > 100)
                scroll.Content.AnchoredPosition -= new Vector2(0, 100);
            last = scroll.Content.AnchoredPosition.Y;
        };
        Host.DragFromTo(Pixel(50, 290), Pixel(50, 40));
        Assert.InRange(moved, 245, 300);
        Assert.InRange(scroll.Content!.AnchoredPosition.Y, 0, 100);
    }

    [Fact]
    public void Code_can_end_a_drag_before_the_player_does()
    {
        var scroll = List(rows: 20);
        scroll.HasInertia = false;
        // This ends the drag from inside its first change, so a small step of the 250 remains, and
        // without inertia nothing glides on.
        scroll.Changed += _ => scroll.OnEndDrag(new PointerEvent());
        Host.DragFromTo(Pixel(50, 290), Pixel(50, 40));
        Assert.InRange(scroll.Content!.AnchoredPosition.Y, 5, 40);
    }

    [Fact]
    public void Nothing_is_allocated_while_a_long_list_scrolls()
    {
        var scroll = List(rows: 1000);
        scroll.Velocity = new Vector2(0, 2000);
        // One-time allocations can happen in this half second, before counting begins. The last
        // check shows that the list really moved.
        Host.Advance(0.5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Host.Advance(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(scroll.Content!.AnchoredPosition.Y > 500);
    }

    /// <summary>A view of 300 units with rows of 100.</summary>
    private ScrollView List(int rows)
    {
        var scroll = Root.ScrollList("list", Place.At(0, 0, 200, 300), spacing: 0);
        for (int i = 0; i < rows; i++)
            scroll.Content!.Panel("row", Place.Sized(200, 100), ShapeStyle.Plain(default));
        Host.Frame();
        return scroll;
    }
}
