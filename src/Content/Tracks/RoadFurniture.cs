/*
 * Chooses what to build at a section from its number, the track's features and the room beside the
 * road. Add handles one section per call and makes these choices, while the private methods shape
 * the parts from points that RoadFrame gives in world coordinates. AddSupport changes the
 * builder's transform for its pillar and must reset it, as the quads rely on identity. With a
 * simple builder, Add stops before the magnets and chevrons.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>What stands on, over and under the road.</summary>
internal sealed class RoadFurniture(RoadFrame frame, TrackDesign design, Land land)
{
    private const int SupportSpacing = 24;
    private const int GantrySpacing = 120;
    private const int HoopSpacing = 200;

    /// <summary>Room that a gantry and a hoop need beside the road.</summary>
    private const float GantryRoom = 18;
    /// <summary>
    /// The outer rim of a hoop has a radius of the half width plus 20, so a good part of this room
    /// is used up; AddHoop sets those sizes.
    /// </summary>
    private const float HoopRoom = 50;

    /// <summary>Number of sections at the start that belong to the launch tower and the stands alone.</summary>
    private const int FirstStraight = 128;

    /// <summary>
    /// Null on a side road, so Add puts up barriers for the lap alone.
    /// </summary>
    private readonly CrashBarriers? _barriers = frame.IsSideRoad ? null : new(frame.Line);

    /// <summary>Everything that belongs to one section.</summary>
    public void Add(MeshBuilder builder, int section)
    {
        // On the lap this is float.MaxValue where no road runs beside it, so the room tests below
        // pass there.
        float room = frame.RoomBeside(section);
        // A side road gets no support where it overlaps the lap, with a gap of 0 or less; the lap
        // gets its own whatever the room.
        if (section % SupportSpacing == 12 && (room > 0 || !frame.IsSideRoad))
            AddSupport(builder, section);
        // A roof rules out a gantry or hoop on its section. Gantries can come at 160, 280 and 400,
        // and hoops in threes, such as 330, 339 and 348. The search for neighbours is tested last
        // because it walks along most of the lap.
        if (frame.Has(RoadFeature.Roof, section))
            AddRoof(builder, section);
        else if (section > FirstStraight && section % GantrySpacing == 40 && room > GantryRoom)
        {
            // The integer division comes first: section 160 gives 1 * 3 and so boards 3 to 5,
            // section 280 boards 6 to 8.
            int board = section / GantrySpacing * 3;
            new Gantry(builder, frame[section], design).Add(TeamBoards.At(board), TeamBoards.At(board + 1), TeamBoards.At(board + 2));
        }
        else if (
            section % HoopSpacing is 130 or 139 or 148
            && room > HoopRoom
            && !frame.HasNeighbour(section, frame[section].HalfWidth + 22)
        )
            AddHoop(builder, section);
        _barriers?.Add(builder, section, design);
        if (builder.IsSimple)
            return;
        if (frame.Has(RoadFeature.Magnets, section))
            AddMagnets(builder, section);
        // For a long gap that starts at section 100, sections 86 to 98 pass both tests, and 87,
        // 90, 93 and 96 get an arrow. The second test keeps arrows out of the gap itself.
        if (frame.Has(RoadFeature.Gap, section + 14) && !frame.Has(RoadFeature.Gap, section + 1) && section % 3 == 0)
            AddChevron(builder, section, 0, 0.5f);
    }

    /// <summary>
    /// Adds nothing where another road runs below, as the pillar would stand in it, or where the
    /// pillar would be less than 8 high.
    /// </summary>
    private void AddSupport(MeshBuilder builder, int section)
    {
        if (frame.CrossesBelow(frame[section].Position))
            return;
        var at = frame[section];
        var top = frame.Across(section, 0, -7);
        float bottom = land.FootBelow(top);
        float half = (top.Y - bottom) / 2;
        if (half < 4)
            return;
        // Turns about the vertical axis only, so the pillar stays upright where the road banks or
        // climbs. With its top at 50 and its foot at 20, half is 15 and the centre lies at 35.
        builder.Transform =
            Matrix4x4.CreateRotationY(MathF.Atan2(at.Forward.X, at.Forward.Z))
            * Matrix4x4.CreateTranslation(top with { Y = bottom + half });
        builder.Box(Vector3.Zero, new Vector3(2.6f, half, 4.2f), design.Underside, 0.75f);
        // The brackets below use world points, so identity must be back before them.
        builder.Transform = Matrix4x4.Identity;

        int next = section + 1;
        foreach (int side in (int[])[-1, 1])
        {
            foreach (int end in (int[])[section, next])
                builder.Quad(
                    frame.Across(end, 0.12f * side, -9),
                    frame.Across(end, side, -2.4f),
                    frame.Across(end, 0, -3.6f),
                    frame.Across(end, 0, -9),
                    design.Frame
                );
            builder.Quad(
                frame.Across(section, 0.12f * side, -9),
                frame.Across(section, side, -2.4f),
                frame.Across(next, side, -2.4f),
                frame.Across(next, 0.12f * side, -9),
                design.Frame
            );
        }
    }

    /// <summary>A ring around the road.</summary>
    private void AddHoop(MeshBuilder builder, int section)
    {
        int parts = builder.IsSimple ? 20 : 40;
        var at = frame[section];
        var middle = at.Position + at.Up * 4;
        float radius = at.HalfWidth + 12;
        Vector3 OnRing(int part, float larger, float ahead)
        {
            var rim = Vectors.OnCircle(part, parts);
            return middle + (at.Right * rim.X + at.Up * rim.Y) * (radius + larger) + at.Forward * ahead;
        }
        for (int i = 0; i < parts; i++)
        {
            // In the last step this equals parts, so OnCircle has to lead back to the first point
            // for the ring to close.
            int next = i + 1;
            builder.Quad(OnRing(i, 0, -5), OnRing(i, 8, -3.5f), OnRing(next, 8, -3.5f), OnRing(next, 0, -5), design.Wall);
            builder.Quad(OnRing(next, 0, 5), OnRing(next, 8, 3.5f), OnRing(i, 8, 3.5f), OnRing(i, 0, 5), design.Wall);
            // The light strips stand 0.3 to 0.4 proud of the sloping wall, which would otherwise
            // cover them: 1 out from the inner rim the wall is at -4.81 and the strip at -5.1.
            builder.Quad(OnRing(i, 1, -5.1f), OnRing(i, 2.1f, -5), OnRing(next, 2.1f, -5), OnRing(next, 1, -5.1f), design.Lamp);
            builder.Quad(OnRing(next, 1, 5.1f), OnRing(next, 2.1f, 5), OnRing(i, 2.1f, 5), OnRing(i, 1, 5.1f), design.Lamp);
            builder.Quad(OnRing(i, 0, 5), OnRing(i, 0, -5), OnRing(next, 0, -5), OnRing(next, 0, 5), design.Frame);
            builder.Quad(OnRing(i, 8, -3.5f), OnRing(i, 8, 3.5f), OnRing(next, 8, 3.5f), OnRing(next, 8, -3.5f), design.Wall);
        }
    }

    /// <summary>A vault with open sides and a light rib every few sections.</summary>
    private void AddRoof(MeshBuilder builder, int section)
    {
        int next = section + 1;
        bool isRib = section % 4 == 0;
        (float Outward, float Up)[] vault = [(2, 3.3f), (2.6f, 12), (-2, 19), (-8, 23)];
        foreach (int side in (int[])[-1, 1])
        {
            // Only a rib gets the lowest panel, from 3.3 to 12 up, so three sections in four stay
            // open at the sides.
            for (int i = isRib ? 1 : 2; i < vault.Length; i++)
                Panel(vault[i - 1], vault[i], isRib ? design.Wall : design.Frame);
            var crown = frame.Across(section, 0, 24.5f);
            var nextCrown = frame.Across(next, 0, 24.5f);
            builder.QuadOn(
                side,
                frame.Edge(section, side, -8, 23),
                frame.Edge(next, side, -8, 23),
                nextCrown,
                crown,
                isRib ? design.Lamp : design.Frame
            );

            void Panel((float Outward, float Up) from, (float Outward, float Up) to, Color color) =>
                builder.QuadOn(
                    side,
                    frame.Edge(section, side, from.Outward, from.Up),
                    frame.Edge(next, side, from.Outward, from.Up),
                    frame.Edge(next, side, to.Outward, to.Up),
                    frame.Edge(section, side, to.Outward, to.Up),
                    color
                );
        }
    }

    /// <summary>Two glowing rails in the road.</summary>
    private void AddMagnets(MeshBuilder builder, int section)
    {
        // Leaving out odd sections turns the rails into dashes one section long.
        if (section % 2 == 1)
            return;
        var color = MeshBuilder.Glowing(Color.Hex(0x8A3CFF), 0.4f);
        // Each share is a rail's left edge. With the width of 0.08 the rails cover -0.5 to -0.42
        // and 0.42 to 0.5, equally far from the middle.
        foreach (float share in (float[])[-0.5f, 0.42f])
            builder.Quad(
                frame.Across(section, share, 0.08f),
                frame.Across(section + 1, share, 0.08f),
                frame.Across(section + 1, share + 0.08f, 0.08f),
                frame.Across(section, share + 0.08f, 0.08f),
                color
            );
    }

    /// <summary>A glowing arrow on the road; its tip points ahead.</summary>
    private void AddChevron(MeshBuilder builder, int section, float middle, float half)
    {
        var light = MeshBuilder.Glowing(design.Accent, 0.45f);
        // Ahead counts in sections and may be a fraction. The tip at 1.35 lies beyond the next
        // section, and Across blends sections so that the arrow follows the road.
        Vector3 OnRoad(float share, float ahead) => frame.Across(section + ahead, middle + share, 0.09f);
        builder.Quad(OnRoad(-half, 0), OnRoad(-half, 0.35f), OnRoad(0, 1.35f), OnRoad(0, 1), light);
        builder.Quad(OnRoad(0, 1), OnRoad(0, 1.35f), OnRoad(half, 0.35f), OnRoad(half, 0), light);
    }
}
