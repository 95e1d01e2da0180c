/*
 * Builds the mesh of one ship from tubes, foils, turned bodies, boxes and a roundel, given for the
 * right half and mirrored across x = 0. A caller picks a finish with a method such as Painted,
 * draws the pieces that wear it, and calls Build once all are drawn. Tubes, foils and the roundel
 * pass through Face, which adds a quad and its mirror image and asks the livery map for texture
 * coordinates. Turned bodies and boxes go straight to the mesh builder and take nothing from the
 * map. The chosen finish and the places of badge and roundel are shared state, so the order of
 * calls matters.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Draws the right half of a ship and its mirror image.</summary>
internal sealed class ShipSurfaces(LiveryMap map, float metal, bool isSimple)
{
    /// <summary>
    /// Points are handed over in the units of the design, and the builder's transform scales them.
    /// The livery map gets the same points before scaling, so sizes in a design and places in the
    /// livery stay in one system.
    /// </summary>
    private readonly MeshBuilder _builder = new() { Transform = Matrix4x4.CreateScale(ShipDesign.Scale), IsSimple = isSimple };

    /// <summary>
    /// Only this finish takes the metal of the ship's paint. The copy made by "with" leaves the
    /// shared Lacquer as it is, so one ship's metal does not reach another.
    /// </summary>
    public ShipSurfaces Painted() => With(Finish.Lacquer with { Metal = metal });

    public ShipSurfaces Metallic() => With(Finish.Steel);

    public ShipSurfaces Glazed() => With(Finish.Glass);

    public ShipSurfaces Dull() => With(Finish.Matte);

    /// <summary>
    /// Takes what has been drawn up to now, so it comes after the last piece.
    /// </summary>
    public Mesh Build(string name) => _builder.Build(name, 32);

    /// <summary>Adds a face by its corners, clockwise as seen from outside.</summary>
    public void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Skin skin)
    {
        // The cross product of two edges points out of the face, so a positive X means that it
        // looks to the right. Corners (1,0,0), (1,1,0), (1,1,1) give (1,0,0), hence true. The
        // fourth corner plays no part. Badge and flank need this because their picture depends on
        // the side it is seen from; for other parts the flag is false here and true for the mirror
        // image.
        bool isRightSide = skin.Part is SkinPart.Badge or SkinPart.Flank && Vector3.Cross(b - a, c - a).X > 0;
        Half(a, b, c, d, skin, isRightSide);
        // Mirroring turns a clockwise face anticlockwise, so the corners go in backwards to keep
        // it facing outwards. The side flag flips too, as the image looks the other way.
        Half(Mirrored(d), Mirrored(c), Mirrored(b), Mirrored(a), skin, !isRightSide);
    }

    /// <summary>
    /// Walks from one end of the tube to the other, computes a ring of points at each step and
    /// joins it to the ring before. An open tube is half a ring that its mirror image completes; a
    /// closed tube is a whole ring, and the mirror image is a second tube on the other side.
    /// </summary>
    public void Draw(Tube tube)
    {
        // About a third of the steps remain for the far model: 12 become 13 / 3 = 4. A simple tube
        // needs at least 2 steps, because 1 becomes 0 and gives no faces.
        int steps = isSimple ? (tube.Steps + 1) / 3 : tube.Steps;
        // Half the sides, but at least 4 so that the tube keeps some volume: 14 become 7, and 6
        // become 4 rather than 3.
        int sides = isSimple ? Math.Max(tube.Sides / 2, 4) : tube.Sides;
        // With 8 sides a closed tube turns 45 degrees per side and an open one 22.5, since the
        // mirror image supplies the other half.
        float turn = (tube.IsClosed ? MathF.Tau : MathF.PI) / sides;
        // A ring has one point more than it has sides, as both ends are stored; on a closed tube
        // the last point falls on the first and shuts the ring. The two arrays swap roles after
        // each step, so no ring needs a new one.
        var before = new Vector3[sides + 1];
        var here = new Vector3[sides + 1];
        for (int step = 0; step <= steps; step++)
        {
            float along = step / (float)steps;
            var section = tube.SectionAt(along);
            for (int side = 0; side <= sides; side++)
                here[side] = section.At(side * turn - MathF.PI / 2, tube.Corners);
            // The cosine of a quarter turn is not quite zero in floating point. Setting X to 0
            // puts both ends exactly on the mirror plane, so the halves meet without a gap.
            if (!tube.IsClosed)
                here[0].X = here[sides].X = 0;
            // The first ring has none before it, so faces start with step 1.
            for (int side = 0; step > 0 && side < sides; side++)
            {
                // The skin is asked for at the middle of the face, half a step back and half a
                // side on, so a face has a single skin and changes of skin fall on its borders.
                // With 4 steps, the first row of faces asks at 0.25 - 0.125 = 0.125.
                var skin = tube.SkinAt(along - 0.5f / steps, (side + 0.5f) * turn - MathF.PI / 2);
                Face(before[side], here[side], here[side + 1], before[side + 1], skin);
            }
            (before, here) = (here, before);
        }
    }

    /// <summary>
    /// Draws a wing or fin as a wedge: it starts sharp at the front, is thickest at 42 % of the
    /// chord, has a hinge line at 84 % on the upper side and ends sharp again. No face closes the
    /// root.
    /// </summary>
    public void Draw(Foil foil, Skin upper, Skin lower, Skin edge)
    {
        var (root, rootChord, tip, tipChord, thickness) = foil;
        // The map has to know where the badge goes before the faces below ask it for their texture
        // coordinates.
        if (upper.Part == SkinPart.Badge)
            map.PlaceBadge(foil);
        // Stands at right angles to the flight direction and to the span, whatever the sweep. A
        // wing from root to tip along (2,0,0) gives (0,1,0), a fin along (0,1,0) gives (-1,0,0),
        // each times the thickness. It is applied to both sides, so the root is twice the
        // thickness deep. The tip must not lie straight ahead of or behind the root, as the
        // product would have no length.
        var up = Vectors.Normalise(Vector3.Cross(Vector3.UnitZ, tip - root)) * thickness;
        var back = -Vector3.UnitZ;
        var rootMiddle = root + back * rootChord * 0.42f;
        var tipMiddle = tip + back * tipChord * 0.42f;
        // With a chord of 2, the thickest line is 0.84 behind the front, the hinge 1.68 and the
        // end 2. A straight slope from the thickest line to the end would have fallen to about
        // 0.28 of the height at the hinge; 0.7 keeps the upper side full and lets the strip behind
        // it drop steeply.
        var rootHinge = root + back * rootChord * 0.84f + up * 0.7f;
        var tipHinge = tip + back * tipChord * 0.84f + up * 0.3f;
        var rootEnd = root + back * rootChord;
        var tipEnd = tip + back * tipChord;
        // The tip has less than half the thickness of the root, so the foil thins out along the
        // span.
        var tipUp = up * 0.45f;
        Face(root, tip, tipMiddle + tipUp, rootMiddle + up, upper);
        Face(rootMiddle + up, tipMiddle + tipUp, tipHinge, rootHinge, upper);
        // The strip behind the hinge wears the edge skin and so stands out like a flap.
        Face(rootHinge, tipHinge, tipEnd, rootEnd, edge);
        // The lower faces list their corners from back to front, the reverse of the upper ones, so
        // that they face down.
        Face(rootMiddle - up, tipMiddle - tipUp, tip, root, lower);
        Face(rootEnd, tipEnd, tipMiddle - tipUp, rootMiddle - up, lower);
        Face(tip, tipMiddle - tipUp, tipEnd, tipMiddle + tipUp, edge);
    }

    /// <summary>Adds a body that is turned around the flight direction, from its front to its back. Small ones get fewer sides.</summary>
    public void Turned(Vector3 middle, params ReadOnlySpan<LatheRing> rings)
    {
        float largest = 0;
        foreach (var ring in rings)
            largest = MathF.Max(largest, ring.Radius);
        // A largest radius below 0.2 gets 8 sides, and 0.2 or more gets 14. The widest ring
        // decides for the whole body, so all its rings have the same number of points.
        int sides = largest < 0.2f ? 8 : 14;
        _builder.Lathe(middle, -Vector3.UnitZ, sides, rings);
        // A body on the middle line is its own mirror image and would otherwise be drawn twice.
        // Elsewhere it is enough to move the middle, because a turned body is symmetrical.
        if (middle.X != 0)
            _builder.Lathe(Mirrored(middle), -Vector3.UnitZ, sides, rings);
    }

    /// <summary>Adds the roundel with the number on a curved surface, whose height at x and z is given.</summary>
    public void Roundel(Vector3 middle, float radius, Func<float, float, float> heightAt)
    {
        const int Parts = 12;
        // The place must be set before the faces are added, as their texture coordinates come from
        // the map.
        map.PlaceRoundel(middle, radius);
        // A roundel in the middle of the ship needs only half a circle: its mirror image is the other half.
        float arc = middle.X == 0 ? MathF.PI : MathF.Tau;
        for (int i = 0; i < Parts; i++)
        {
            // Both corners with reach 0 are the same point, so this quad is a triangle at the
            // centre. The outer band begins at 0.6 of the radius, which gives the disc an extra
            // ring of points to follow the curve of the surface.
            Face(At(i, 0), At(i, 0.6f), At(i + 1, 0.6f), At(i + 1, 0), Skin.Roundel);
            Face(At(i, 0.6f), At(i, 1), At(i + 1, 1), At(i + 1, 0.6f), Skin.Roundel);
        }

        // Part 0 points forward, and the parts go round by way of the right side. On the middle
        // line part 3 of 12 stands at 45 degrees and part 12 straight back; off it, part 3 stands
        // at 90 degrees.
        Vector3 At(int part, float reach)
        {
            var (sine, cosine) = MathF.SinCos(part * arc / Parts);
            float x = middle.X + sine * reach * radius;
            float z = middle.Z + cosine * reach * radius;
            // The small lift keeps the disc above the surface it lies on, where the two would
            // otherwise flicker through each other.
            return new Vector3(x, heightAt(x, z) + 0.025f, z);
        }
    }

    /// <summary>Adds a box, and its mirror image unless it is a single one.</summary>
    public void Block(Vector3 middle, Vector3 half, Color color, bool isSingle = false)
    {
        _builder.Box(middle, half, color);
        // A box on the middle line is its own mirror image. One that stands to a side gets a
        // partner unless the caller says it is single.
        if (middle.X != 0 && !isSingle)
            _builder.Box(Mirrored(middle), half, color);
    }

    private static Vector3 Mirrored(Vector3 point) => point with { X = -point.X };

    /// <summary>
    /// The finish stays set for the pieces that follow until another one is chosen. Returning the
    /// object lets the first piece be drawn in the same statement.
    /// </summary>
    private ShipSurfaces With(Finish finish)
    {
        _builder.Surface = finish;
        return this;
    }

    private void Half(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Skin skin, bool isRightSide)
    {
        // Texture coordinates come from the corner's own position, so neighbouring faces with the
        // same part and side agree at the corners they share.
        Vector2 Uv(Vector3 point) => map.UvOf(point, skin.Part, isRightSide);
        _builder.Quad(a, b, c, d, skin.Color, Uv(a), Uv(b), Uv(c), Uv(d));
    }
}
