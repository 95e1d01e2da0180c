/*
 * Checks that PaintMemory finds the areas that differ between one PaintList and the next: all that
 * changed, but not much more. Paint turns boxes into triangles and commands, Update compares them
 * with those of the call before and marks the changes in WindowTiles, and TakeAreas hands out the
 * marked areas and forgets them. These steps have to follow in this order. LookAt tells what a
 * painter would show at a point, and so serves as the truth to compare with.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Tests.Rendering;

public sealed class PaintMemoryTests
{
    private const int Width = 500;
    private const int Height = 300;
    private const int PointDistance = 10;

    private static readonly Texture[] Pictures = [new("a", 1, 1, null), new("b", 1, 1, null)];
    private static readonly PaintClip?[] Clips = [null, new(new Rect(40, 30, 200, 150)), new(new Rect(100, 80, 390, 60))];

    private readonly PaintList _list = new();
    private readonly PaintMemory _memory = new();
    private readonly WindowTiles _changes = new();

    public PaintMemoryTests() => _changes.Clear(Width, Height);

    /// <summary>A box in the interface: one or more of the same picture and clip follow each other in a command.</summary>
    private readonly record struct Box(int Picture, int Clip, Rect Area, uint Color);

    /// <summary>Boxes come, go, move and change anywhere between others, as on a busy screen.</summary>
    [Fact]
    public void Who_paints_only_the_changed_areas_anew_sees_the_whole_picture()
    {
        // A fixed seed repeats the same changes in each run, so a failure can be found again.
        var random = new Random(7);
        var boxes = new List<Box>();
        var seen = new Dictionary<Vector2, string>();
        int painted = 0;
        for (int step = 0; step < 500; step++)
        {
            // Next(3) gives 0 to 2, so one to three changes are made per step.
            for (int i = random.Next(3); i >= 0; i--)
                Change(boxes, random);
            Paint(boxes);
            _memory.Update(_list, _changes);
            var areas = _changes.TakeAreas();
            foreach (var point in Points())
                if (areas.Exists(area => area.Contains(point)))
                {
                    // Only points in a changed area are looked at anew. The others keep what they
                    // showed before, as a screen would.
                    seen[point] = LookAt(point);
                    painted++;
                }
            // A point that differs here has changed without lying in any area. Points never
            // painted count as empty.
            Assert.All(Points(), point => Assert.Equal(LookAt(point), seen.GetValueOrDefault(point, "")));
        }
        // There are 50 * 30 = 1500 points. Marking the whole window each time would pass the test
        // above, so at most three quarters may be painted on average.
        Assert.InRange(painted, 1, 500 * Points().Count() * 3 / 4);
    }

    [Fact]
    public void A_digit_that_changes_in_a_long_text_is_a_small_area()
    {
        Box[] digits = [.. Enumerable.Range(0, 40).Select(static i => new Box(0, 0, new Rect(i * 12, 100, 10, 16), (uint)i))];
        Paint(digits);
        _memory.Update(_list, _changes);
        // Takes the areas of the first picture away, so that the next ones come from the changed
        // digit alone.
        _changes.TakeAreas();

        digits[20] = digits[20] with { Color = 99 };
        Paint(digits);
        _memory.Update(_list, _changes);
        var area = Assert.Single(_changes.TakeAreas());
        // The digit is 10 wide and may lie across the border of two tiles, but the whole text of
        // 478 must not be painted.
        Assert.True(area.Contains(digits[20].Area.Centre) && area.Width <= 2 * WindowTiles.Side);

        _memory.Update(_list, _changes);
        Assert.Empty(_changes.TakeAreas());
    }

    private static void Change(List<Box> boxes, Random random)
    {
        // May be one past the end, which means to append. An empty list gives only 0 and so always
        // gets a box, and the other branches have a valid index.
        int index = random.Next(boxes.Count + 1);
        // Boxes may begin outside the window and reach beyond its edges.
        var area = new Rect(random.Next(-50, Width), random.Next(-50, Height), random.Next(1, 120), random.Next(1, 90));
        if (index == boxes.Count || (boxes.Count < 12 && random.Next(3) == 0))
            boxes.Insert(index, new Box(random.Next(Pictures.Length), random.Next(Clips.Length), area, (uint)random.Next()));
        else if (random.Next(3) == 0)
            boxes.RemoveAt(index);
        else
            boxes[index] = random.Next(2) == 0 ? boxes[index] with { Area = area } : boxes[index] with { Color = (uint)random.Next() };
    }

    private void Paint(IReadOnlyList<Box> boxes)
    {
        _list.Clear();
        foreach (var box in boxes)
        {
            var (picture, clip) = (Pictures[box.Picture], Clips[box.Clip]);
            // An empty list gives a default command without vertices, which is never joined.
            var last = _list.Commands.LastOrDefault();
            bool isJoined = last.VertexCount > 0 && last.Picture == picture && last.Clip == clip;
            // Has to be read before Append, which raises the vertex count.
            int first = isJoined ? last.FirstVertex : _list.VertexCount;
            var (min, max) = (box.Area.Min, box.Area.Max);
            // Two triangles. LookAt relies on the order: corner 0 is the smallest and corner 2 the
            // largest.
            Vector2[] corners = [min, new(max.X, min.Y), max, min, max, new(min.X, max.Y)];
            var vertices = _list.Append(corners.Length);
            for (int i = 0; i < corners.Length; i++)
                vertices[i] = new PaintVertex { Position = corners[i], Fill = box.Color };
            // A joined command is replaced by a longer one from the same start: after three equal
            // boxes, one command with 18 vertices is left.
            if (isJoined)
                _list.Commands.RemoveAt(_list.Commands.Count - 1);
            _list.Commands.Add(new PaintCommand(first, _list.VertexCount - first, picture, clip));
        }
    }

    private static IEnumerable<Vector2> Points() =>
        from x in Enumerable.Range(0, Width / PointDistance)
        from y in Enumerable.Range(0, Height / PointDistance)
        select new Vector2(x + 0.5f, y + 0.5f) * PointDistance;

    /// <summary>Everything that lies at a point, back to front.</summary>
    private string LookAt(Vector2 point)
    {
        // Goes through commands and boxes in painting order, six vertices per box, so a different
        // order gives a different text. A command without a clip gives null, which is not false,
        // and counts everywhere.
        string found = "";
        foreach (var command in _list.Commands)
            if (command.Clip?.Area.Contains(point) != false)
                for (int i = command.FirstVertex; i < command.FirstVertex + command.VertexCount; i += 6)
                    if (Rect.FromCorners(_list.Vertices[i].Position, _list.Vertices[i + 2].Position).Contains(point))
                        found += $"{command.Picture!.Name}{_list.Vertices[i].Fill} ";
        return found;
    }
}
