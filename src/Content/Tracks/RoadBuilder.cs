/*
 * Turns the sections of a road into meshes. Jobs cuts the road into pieces and hands out a
 * function for each; running one leads to Parts, which yields the surface, the edges and any bend
 * arrows. Surface and Edges are each built in single sections for near views and in steps of four
 * for far ones. Pieces share no changing state here: at a border each asks the frame about the
 * section beyond, so barriers and gaps are closed correctly whichever piece is built first.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Builds the road in pieces: surface, edges with team boards and lights, underside, supports, roofs and signs.</summary>
internal sealed class RoadBuilder(RoadFrame frame, TrackDesign design, RoadTextures textures, Land land)
{
    /// <summary>
    /// Has to stay a multiple of SectionsPerBoard, or boards and far steps would be cut at the
    /// borders of pieces.
    /// </summary>
    private const int SectionsPerPart = 32;

    /// <summary>Sections that a board is long, which is also the step of the simple version.</summary>
    private const int SectionsPerBoard = 4;
    private const float FarDistance = 340;

    private readonly RoadFurniture _furniture = new(frame, design, land);

    /// <summary>
    /// With sections 10 to 70 the pieces are 10 to 32, 32 to 64 and 64 to 70. Nothing is built
    /// until the caller runs a function and enumerates its result, since Parts is an iterator too.
    /// </summary>
    public IEnumerable<Func<IEnumerable<ModelPart>>> Jobs()
    {
        for (int i = frame.First; i < frame.End; i = StepFrom(i, SectionsPerPart, frame.End))
        {
            // The function needs its own copy: a for loop has one variable for all rounds, so a
            // job run later would see a later section.
            int first = i;
            yield return () => Parts(first, StepFrom(first, SectionsPerPart, frame.End));
        }
    }

    /// <summary>The next section whose number is a multiple of the step.</summary>
    private static int StepFrom(int section, int step, int end) => Math.Min(section - section % step + step, end);

    private IEnumerable<ModelPart> Parts(int first, int end)
    {
        var surface = Surface(first, end, 1);
        // A piece that lies wholly in a gap has no surface.
        if (surface.TriangleCount > 0)
            yield return new ModelPart(surface.Build("road", 60), textures.Surface)
            {
                FarMesh = Surface(first, end, SectionsPerBoard).Build("far road", 60),
                FarDistance = FarDistance,
                CastsShadow = false,
            };
        yield return new ModelPart(Edges(first, end, 1).Build("road edges", 20), textures.Boards)
        {
            FarMesh = Edges(first, end, SectionsPerBoard).Build("far road edges", 20),
            FarDistance = FarDistance,
        };
        var arrows = BendArrows(first, end);
        if (arrows.TriangleCount > 0)
            yield return new ModelPart(arrows.Build("bend arrows"), textures.Arrows) { CastsShadow = false, Enliven = RunningArrows.Light };
    }

    private MeshBuilder Surface(int first, int end, int step)
    {
        const int Lanes = 4;
        var builder = new MeshBuilder { Surface = Finish.Satin };
        for (int i = first, next; i < end; i = next)
        {
            next = StepFrom(i, step, end);
            if (frame.Has(RoadFeature.Gap, i))
                continue;
            var from = frame.SurfaceAt(i);
            // Both ends take the open side of the first section, so one slab keeps one layout even
            // if the side changes at its end.
            var to = frame.SurfaceAt(next) with { OpenSide = from.OpenSide };
            // Counted from section 0 and not from the piece's start, so the picture runs on across
            // borders. Sections 6 to 7 cover 1.5 to 1.75.
            float start = i / (float)SectionsPerBoard;
            float stop = next / (float)SectionsPerBoard;
            // The far version makes do with one lane, except where RoomBeside is negative.
            int lanes = step == 1 || frame.RoomBeside(i) < 0 ? Lanes : 1;
            for (int lane = 0; lane < lanes; lane++)
            {
                float left = lane / (float)lanes;
                float right = (lane + 1) / (float)lanes;
                builder.Quad(
                    frame.Across(i, from.At(left)),
                    frame.Across(next, to.At(left)),
                    frame.Across(next, to.At(right)),
                    frame.Across(i, from.At(right)),
                    Color.White,
                    new Vector2(from.PictureAt(left), 1 - start),
                    new Vector2(to.PictureAt(left), 1 - stop),
                    new Vector2(to.PictureAt(right), 1 - stop),
                    new Vector2(from.PictureAt(right), 1 - start)
                );
            }
        }
        return builder;
    }

    private MeshBuilder Edges(int first, int end, int step)
    {
        var builder = new MeshBuilder { Surface = Finish.Satin, IsSimple = step > 1 };
        for (int i = first, next; i < end; i = next)
        {
            next = StepFrom(i, step, end);
            if (frame.Has(RoadFeature.Gap, i))
            {
                CloseEnds(builder, i, next);
                continue;
            }
            // Decided by the first section for the whole step. Open runs are 60 sections long, the
            // first from 240 to 299; 60 is a multiple of the far step, so both versions change
            // over at the same place.
            bool isOpen = IsOpen(i);
            foreach (int side in (int[])[-1, 1])
            {
                var strips = new EdgeStrips(builder, frame[i], frame[next], side);
                if (frame.IsJoined(i, side))
                {
                    // A joined side gets neither barrier nor kerb, only the belly.
                    strips.AddBelly(0.4f, -2.7f, -4, design.Frame);
                    continue;
                }
                if (!isOpen)
                {
                    AddBarrier(strips, i, next, side);
                    // Section i reaches from i to i + 1, so the neighbour before the start is i -
                    // 1, while the one behind the end is next itself.
                    CloseBarrier(builder, i, i - 1, side);
                    CloseBarrier(builder, next, next, side);
                }
                else if (step == 1)
                    AddKerb(strips, i);
                AddUnderside(strips, isOpen);
            }
            // Asked for single sections even in the far version, so furniture between two steps is
            // not skipped.
            for (int section = i; section < next; section++)
                _furniture.Add(builder, section);
        }
        return builder;
    }

    /// <summary>
    /// Numbers are pairs of outward and up, from the road's edge: foot to 0.9 and 0.45, board to
    /// 1.6 and 2.9, lamp to 1.75 and 3.3, top to 2.4, then the outer face down to 2.9 and -1. Each
    /// strip starts where another ends, so move shared corners together, also in CloseBarrier.
    /// </summary>
    private void AddBarrier(EdgeStrips strips, int section, int next, int side)
    {
        if (!strips.IsSimple)
        {
            strips.Add(0, 0, 0.9f, 0.45f, section / 2 % 2 == 0 ? design.Wall : design.Accent);
            strips.Add(1.75f, 3.3f, 2.4f, 3.3f, design.Wall);
        }
        // BendArrows fills the same face, so a team board here would coincide with the arrows.
        if (!HasArrows(section, side))
        {
            // Adding the side gives the two edges different boards: at section 8 they are numbers
            // 1 and 3.
            var board = TeamBoards.At(section / SectionsPerBoard + side);
            var (start, end) = ShareOfBoard(section, next);
            // Texts on this face are read from the road.
            if (side > 0)
                (start, end) = (1 - start, 1 - end);
            AddBoard(strips, board.X + board.Width * start, board.X + board.Width * end, board.Max.Y, board.Y);
        }
        strips.Add(1.6f, 2.9f, 1.75f, 3.3f, design.Lamp);
        strips.Add(2.4f, 3.3f, 2.9f, -1, design.Frame);
    }

    /// <summary>Closes a barrier that begins or ends here, so that nobody looks at the back of its boards.</summary>
    private void CloseBarrier(MeshBuilder builder, int section, int beyond, int side)
    {
        // Where the barrier goes on beyond, there is no end to close.
        if (!IsOpen(beyond) && !frame.Has(RoadFeature.Gap, beyond) && !frame.IsJoined(beyond, side))
            return;
        Vector3 Point(float outward, float up) => frame.Edge(section, side, outward, up);
        builder.Quad(Point(0.9f, 0.45f), Point(1.75f, 3.3f), Point(2.4f, 3.3f), Point(2.9f, -1), design.Wall);
    }

    /// <summary>Adds boards with arrows on the outer side of tight bends, along the road.</summary>
    private MeshBuilder BendArrows(int first, int end)
    {
        var builder = new MeshBuilder { Surface = Finish.Satin };
        for (int i = first; i < end; i++)
            foreach (int side in (int[])[-1, 1])
            {
                // HasArrows knows nothing of gaps and joined sides, where Edges builds no barrier
                // to carry a sign.
                if (!HasArrows(i, side) || frame.Has(RoadFeature.Gap, i) || frame.IsJoined(i, side))
                    continue;
                var (start, stop) = ShareOfBoard(i, i + 1);
                AddBoard(new EdgeStrips(builder, frame[i], frame[i + 1], side), start, stop, 1, 0);
            }
        return builder;
    }

    /// <summary>Whether the road has a low kerb here instead of barriers, as on every fifth part of it except for tight bends.</summary>
    private bool IsOpen(int section) => section / 60 % 5 == 4 && !frame.Has(RoadFeature.Tight, section);

    private bool HasArrows(int section, int side)
    {
        // Turn and tightness are read at the board's first section, so that all four sections of a
        // sign agree on them. A turn of 0.06 puts arrows on side -1 only.
        int board = section - section % SectionsPerBoard;
        float turn = frame.Turn(board);
        return !IsOpen(section) && frame.Has(RoadFeature.Tight, board) && MathF.Abs(turn) > 0.04f && MathF.Sign(turn) != side;
    }

    /// <summary>
    /// Section 5 alone covers 0.25 to 0.5 of its board, 4 to 8 all of it. The range must not run
    /// past the end of the board.
    /// </summary>
    private static (float Start, float End) ShareOfBoard(int section, int next)
    {
        float start = section % SectionsPerBoard / (float)SectionsPerBoard;
        return (start, start + (next - section) / (float)SectionsPerBoard);
    }

    private static void AddBoard(EdgeStrips strips, float start, float end, float bottom, float top) =>
        strips.AddPicture(0.9f, 0.45f, 1.6f, 2.9f, start, end, bottom, top);

    /// <summary>
    /// Ends at 2.9 and -1 like the barrier, so the same underside fits below both.
    /// </summary>
    private void AddKerb(EdgeStrips strips, int section)
    {
        strips.Add(0, 0, 0.9f, 0.45f, section / 2 % 2 == 0 ? design.Wall : design.Accent);
        strips.Add(0.9f, 0.45f, 2.2f, 0.45f, design.Wall);
        strips.Add(2.2f, 0.45f, 2.9f, -1, design.Frame);
    }

    private void AddUnderside(EdgeStrips strips, bool isOpen)
    {
        if (strips.IsSimple)
        {
            // Stands in for the kerb, which the far version leaves out.
            if (isOpen)
                strips.Add(0, 0, 2.9f, -1, design.Wall);
        }
        else
        {
            strips.Add(2.95f, -0.9f, 2.8f, -1.4f, MeshBuilder.Glowing(design.Accent, 0.5f));
            strips.Add(2.9f, -1, 0.4f, -2.7f, design.Underside);
        }
        // The belly starts where the strip above it ends: at the flank's lower edge, or in the far
        // version, which has no flank, at the outer edge.
        strips.AddBelly(strips.IsSimple ? 2.9f : 0.4f, strips.IsSimple ? -1 : -2.7f, -4, design.Frame);
    }

    /// <summary>Adds the faces where the road breaks off before a jump, and begins again behind it.</summary>
    private void CloseEnds(MeshBuilder builder, int section, int next)
    {
        // Only the outer borders of a gap get a face. For a gap over sections 10 to 19 these are
        // at 10 and at 20.
        if (!frame.Has(RoadFeature.Gap, section - 1))
            Close(section, false);
        if (!frame.Has(RoadFeature.Gap, next))
            Close(next, true);

        void Close(int at, bool isBeginning)
        {
            var upperLeft = frame.Edge(at, -1, 2.9f, 0);
            var upperRight = frame.Edge(at, 1, 2.9f, 0);
            var lowerRight = frame.Edge(at, 1, 0, -3);
            var lowerLeft = frame.Edge(at, -1, 0, -3);
            // The corner order is reversed between the two ends, so that each face looks into the
            // gap.
            if (isBeginning)
                builder.Quad(lowerLeft, upperLeft, upperRight, lowerRight, design.Frame);
            else
                builder.Quad(lowerRight, upperRight, upperLeft, lowerLeft, design.Frame);
            var rise = frame[at].Up * 0.7f;
            builder.Quad(upperLeft, upperLeft + rise, upperRight + rise, upperRight, design.Lamp);
        }
    }
}
