using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Fills the corner between the lap and a side road: hatched asphalt where they touch, a bumper before their barriers, and a deck
/// behind it. Where the roads part, a sign on the deck shows both ways.
/// </summary>
/// <param name="tip">The section at which the barriers begin.</param>
/// <param name="inwards">The way from the tip to the open space between the roads: 1 where they part and -1 where they meet.</param>
internal sealed class RoadCorner(MeshBuilder builder, TrackLine lap, SideRoad road, TrackDesign design, int tip, int inwards)
{
    private const int BumperSections = 3;
    private const float DeckWidth = 21;
    private const float BumperHeight = 3.7f;

    /// <summary>Sections from the sign to the place where ships must choose.</summary>
    private const int SectionsToReader = 28;

    public void Add()
    {
        int outside = tip;
        while (road.GapAt(outside) > 0)
            outside -= inwards;
        for (int i = outside; i != tip; i += inwards)
            Strip(i, 0, 0, i % 2 == 0 ? design.Accent : design.Frame);
        int inside = tip;
        while (road.GapAt(inside) < DeckWidth && road.GapAt(inside + inwards) > road.GapAt(inside))
            inside += inwards;
        for (int i = outside; i != inside; i += inwards)
            Strip(i, 0.4f, -2.7f, design.Underside, isBelow: true);
        for (int i = tip; i != inside; i += inwards)
            Strip(i, 2.8f, -0.9f, design.Frame);
        AddBumper();
        Wall(inside, -inwards, (2.8f, -2.7f), (2.8f, -0.9f), design.Frame);
        Wall(inside, -inwards, (2.8f, -0.9f), (2.8f, -0.2f), design.Lamp);
        if (inwards > 0)
            AddSign(inside - 1);
    }

    /// <summary>Adds a bumper that is low and narrow at its tip. Behind it are the ends of both barriers.</summary>
    private void AddBumper()
    {
        for (int i = BumperSections; i > 0; i--)
        {
            int at = tip - i * inwards;
            if (road.GapAt(at) < 1)
                continue;
            float height = BumperHeight - i * 0.8f;
            float next = height + 0.8f;
            var color = i % 2 == 0 ? design.Accent : design.Wall;
            Face(
                Point(at, 0, 0.2f, height),
                Point(at + inwards, 0, 0.2f, next),
                Point(at + inwards, 1, 0.2f, next),
                Point(at, 1, 0.2f, height),
                color
            );
            Face(
                Point(at, 0, 0.2f, 0),
                Point(at + inwards, 0, 0.2f, 0),
                Point(at + inwards, 0, 0.2f, next),
                Point(at, 0, 0.2f, height),
                color
            );
            Face(
                Point(at, 1, 0.2f, height),
                Point(at + inwards, 1, 0.2f, next),
                Point(at + inwards, 1, 0.2f, 0),
                Point(at, 1, 0.2f, 0),
                color
            );
            if (road.GapAt(at - inwards) < 1 || i == BumperSections)
                Wall(at, 1, (0.2f, 0), (0.2f, height), design.Lamp);
        }
        Wall(tip, -1, (0.2f, -1), (0.2f, BumperHeight), design.Frame);
    }

    /// <summary>Adds a sign that stands between the roads, so that nobody flies into it, and faces the ships that come.</summary>
    private void AddSign(int at)
    {
        const float half = 6.2f;
        const float bottom = 6;
        const float top = 10.8f;
        var foot = Point(at, 0.5f, 0, -0.9f);
        var way = Vectors.Level(foot - lap.Sections[at - SectionsToReader].Position);
        builder.Transform = Matrix4x4.CreateFromQuaternion(Rotations.Look(way, Vector3.UnitY)) * Matrix4x4.CreateTranslation(foot);
        foreach (int side in (int[])[-1, 1])
        {
            builder.Box(new Vector3(side * half * 0.7f, top / 2, 1), new Vector3(0.6f, top / 2, 0.6f), design.Wall);
            var (left, right) = side < 0 ? (-half, 0f) : (0f, half);
            builder.Picture(
                new Vector3(left, bottom, 0),
                new Vector3(left, top, 0),
                new Vector3(right, top, 0),
                new Vector3(right, bottom, 0),
                TeamBoards.ArrowsTo(side, 1.25f),
                MeshBuilder.Glowing(Color.White, 0.6f)
            );
        }
        builder.Box(new Vector3(0, (bottom + top) / 2, 0.35f), new Vector3(half + 0.4f, (top - bottom) / 2 + 0.4f, 0.3f), design.Wall);
        builder.Box(new Vector3(0, top + 0.7f, 0.35f), new Vector3(half + 0.4f, 0.3f, 0.4f), design.Lamp);
        builder.Transform = Matrix4x4.Identity;
    }

    /// <summary>Adds a strip across the corner, from this section to the next.</summary>
    private void Strip(int at, float outward, float up, Color color, bool isBelow = false)
    {
        int next = at + inwards;
        if (isBelow)
            Face(Point(at, 1, outward, up), Point(next, 1, outward, up), Point(next, 0, outward, up), Point(at, 0, outward, up), color);
        else
            Face(Point(at, 0, outward, up), Point(next, 0, outward, up), Point(next, 1, outward, up), Point(at, 1, outward, up), color);
    }

    /// <summary>Adds an upright face, to be seen from the tip, or from inside for -1.</summary>
    private void Wall(int at, int seenFrom, (float Outward, float Up) from, (float Outward, float Up) to, Color color)
    {
        var (start, end) = seenFrom > 0 ? (0, 1) : (1, 0);
        Face(
            Point(at, start, from.Outward, from.Up),
            Point(at, start, to.Outward, to.Up),
            Point(at, end, to.Outward, to.Up),
            Point(at, end, from.Outward, from.Up),
            color
        );
    }

    /// <summary>
    /// A point between the edges of the roads: 0 is at the lap and 1 at the side road. Where the roads overlap, all points lie at the lap's
    /// edge.
    /// </summary>
    private Vector3 Point(int at, float share, float outward, float up)
    {
        var beside = lap.Sections[at].Edge(road.Side, outward, up);
        return road.GapAt(at) <= 0 ? beside : Vector3.Lerp(beside, road[at].Edge(-road.Side, outward, up), share);
    }

    /// <summary>Adds a face with its corners given for a side road that parts to the right.</summary>
    private void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color) => builder.QuadOn(road.Side * inwards, a, b, c, d, color);
}
