/*
 * Builds the mesh of one ship from its design. The constructor does all the work: it stores the
 * design, hull and paint, then adds part after part to _surfaces, and Build only turns the result
 * into a named mesh. The ship lies along z with the nose ahead, at half the hull's length, so 0.5
 * minus z over the length turns a z into a place along the hull. HullShape.SectionAt gives the cut
 * there, from which wings, fins and details take their positions. Paired parts are described once,
 * at positive x.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Puts the parts of a ship together. Distances along the hull run from 0 at the nose to 1 at the tail.</summary>
internal sealed partial class ShipBuilder
{
    /// <summary>
    /// With more fins than this they are painted plain instead of carrying the badge.
    /// </summary>
    private const int MostNumberedFins = 3;
    /// <summary>
    /// Compared with the smaller of half width and upper height of the front cut, in design units.
    /// </summary>
    private const float SmallestMouth = 0.31f;

    private readonly ShipDesign _design;
    private readonly HullShape _hull;
    private readonly ShipPaint _paint;
    private readonly ShipSurfaces _surfaces;
    /// <summary>
    /// A simple ship has no trimmings and only half as many parts in its tail rings; _surfaces is
    /// told as well.
    /// </summary>
    private readonly bool _isSimple;
    private readonly List<EnginePoint> _engines = [];

    /// <summary>
    /// The fields must be set before the first part is added, since every step reads them.
    /// </summary>
    public ShipBuilder(ShipDesign design, LiveryMap map, bool isSimple = false)
    {
        _design = design;
        _hull = design.Hull;
        _paint = design.Paint;
        _isSimple = isSimple;
        _surfaces = new ShipSurfaces(map, design.Paint.Metal, isSimple);
        AddHull();
        AddCockpit();
        AddWing(design.Wings);
        AddWing(design.Canards);
        AddWing(design.Tailplane);
        AddFins();
        // A ring of radius 0 adds nothing, so designs without one need no check here.
        AddTailRing(design.TailRing, -_hull.Length * 0.3f);
        if (design.Class >= 4)
            AddTailRing(design.TailRing * 0.7f, -_hull.Length * 0.46f);
        AddPods();
        AddEngines();
        AddMark();
        if (!isSimple)
            AddTrimmings();
    }

    public IReadOnlyList<EnginePoint> Engines => _engines;

    private Color Steel => _paint.Gilding ?? Skin.Steel.Color;

    /// <summary>The back edges of wings and fins, which glow on the best ships.</summary>
    private Skin Edge => _design.Class >= 4 ? MeshBuilder.Glowing(_paint.Glow, 0.8f) : _paint.Second;

    /// <summary>Half the thickness of wings in their middle; toys are chubby.</summary>
    private float Thickness => 0.21f - 0.028f * _design.Class;

    public Mesh Build(string name) => _surfaces.Build(name);

    private void AddHull()
    {
        // Without a fork, or with horns, the body begins at the nose. Otherwise the tube covers
        // only the rest: with a start of 0.4 its middle lies at 0.7 of the hull.
        float start = _hull.Fork?.BodyStart ?? 0;
        _surfaces.Painted().Draw(HullTube(new Tube(along => _hull.SectionAt(start + along * (1 - start)), SkinAt) { Steps = 15 }));
        AddNose(_hull.SectionAt(start));
        var tail = _hull.SectionAt(1);
        float depth = MathF.Min(tail.HalfWidth, tail.Above);
        // The cuts go from the tail's rim over a lip 0.03 behind it, then forward into the hull
        // and nearly shut, which forms a hollow with an end wall. Its depth is bound to the
        // smaller half size of the tail.
        TubeSection[] hollow = [tail, tail.Times(0.84f, -0.03f), tail.Times(0.76f, depth), tail.Times(0.01f, depth)];
        _surfaces.Metallic().Draw(HullTube(Tube.Through(hollow, Steel, Skin.Dark, Skin.Hole)));
        if (_hull.Fork is { } fork)
            AddProngs(fork);
    }

    /// <summary>
    /// Gives nose, body and tail the same corners and facets, so that their shared edges meet
    /// without gaps. AddIntake gets it for the same reason.
    /// </summary>
    private Tube HullTube(Tube tube) => tube with { Corners = _hull.Corners, Sides = _hull.Facets };

    /// <summary>
    /// The bare angle sorts a cut from the keel at a negative quarter turn to the top at a positive
    /// one. ProngSkinAt takes the sine instead, which treats both sides of a prong alike.
    /// </summary>
    private static Skin SkinAt(float along, float angle) =>
        angle switch
        {
            < -0.4f => Skin.Belly,
            < 0.4f => Skin.Flank,
            _ => Skin.Livery,
        };

    private void AddProngs(ForkShape fork)
    {
        bool isHorn = fork.BodyStart == 0;
        // Horns rise from the upper half of the hull at their back end; prongs lie just below the
        // middle.
        float foot = isHorn ? _hull.SectionAt(fork.Back).Above * 0.5f : -0.08f;
        TubeSection ProngAt(float along)
        {
            // The tip starts at about 9 percent of the radius and reaches all of it at 0.67 of the
            // length.
            float size = fork.Radius * MathF.Sin(MathF.Min(1, along * 1.4f + 0.06f) * MathF.PI / 2);
            // The bow is 0 at both ends, so it swings out the middle without moving the tip or the
            // root.
            float x = fork.Apart * (0.88f + 0.12f * along) + fork.Bow * MathF.Sin(along * MathF.PI);
            float z = _hull.Length * (0.5f - float.Lerp(fork.Front, fork.Back, along));
            return new TubeSection(new Vector3(x, foot + fork.Rise * (1 - along * along), z), size, size * 0.95f, size * 0.7f);
        }
        Skin ProngSkinAt(float along, float angle) =>
            isHorn || along < 0.2f ? _paint.Second
            : MathF.Sin(angle) < -0.4f ? Skin.Belly
            : Skin.Livery;
        _surfaces
            .Painted()
            .Draw(
                new Tube(ProngAt, ProngSkinAt)
                {
                    Steps = 10,
                    Sides = isHorn ? 8 : Math.Min(_hull.Facets, 12),
                    Corners = isHorn ? 2 : _hull.Corners,
                    IsClosed = true,
                }
            );
        if (isHorn)
            return;
        // This is 6 percent of the length behind the body's start. On a hull of length 7 that is
        // 0.42, so the brace's front edge, 0.5 further ahead, stands 0.08 before the body and the
        // rest runs into it.
        float front = _hull.Length * (0.44f - fork.BodyStart);
        var brace = new Foil(new Vector3(0, -0.05f, front + 0.5f), 0.3f, new Vector3(fork.Apart, -0.05f, front + 0.7f), 0.3f, 0.06f);
        _surfaces.Metallic().Draw(brace, Steel, Steel, Skin.Dark);
    }

    /// <summary>Adds the nose. A thin one is closed, a blunt one takes in air.</summary>
    private void AddNose(TubeSection edge)
    {
        float depth = MathF.Min(edge.HalfWidth, edge.Above);
        // One design can fall on either side: the default hull has a front half width of 0.114 in
        // class 3 and gets a cone, but the blunter class 1 has about 0.326 and gets an intake.
        if (depth >= SmallestMouth)
        {
            AddIntake(edge, HullTube);
            return;
        }
        // The cone's length grows with its depth, and its last cut is the hull's own edge, so the
        // two join.
        TubeSection[] cone = [edge.Times(0.01f, 1.2f * depth), edge.Times(0.5f, depth), edge.Times(0.86f, 0.5f * depth), edge];
        _surfaces.Painted().Draw(HullTube(Tube.Through(cone, _paint.Second, _paint.Second, _paint.Second)));
    }

    private void AddWing(WingShape shape)
    {
        if (shape.Span <= 0 || _design.Class < shape.FromClass)
            return;
        var foil = FoilOf(shape);
        var (root, tip) = (foil.Root, foil.Tip);
        _surfaces.Painted().Draw(foil, Skin.Livery, Skin.Belly, Edge);
        // Mirrors the tip at the root's height: one that ends 0.2 above the root gets a twin 0.2
        // below. Only the first wing carries a winglet.
        if (shape.IsDoubled)
            _surfaces.Draw(foil with { Tip = tip with { Y = root.Y - (tip.Y - root.Y) } }, Skin.Livery, Skin.Belly, Edge);
        if (shape.Winglet <= 0)
            return;
        var winglet = new Foil(
            tip + new Vector3(0, -0.12f, 0.1f),
            shape.TipChord + 0.35f,
            tip + new Vector3(0.12f, shape.Winglet, -0.35f),
            shape.TipChord * 0.6f,
            Thickness * 0.5f
        );
        _surfaces.Draw(winglet, _paint.Second, _paint.Second, MeshBuilder.Glowing(_paint.Glow, 0.8f));
    }

    /// <summary>
    /// Tanks, number and lances call this too, so a change here moves them along with the wings.
    /// </summary>
    private Foil FoilOf(WingShape shape)
    {
        float width = _hull.SectionAt(0.5f - shape.Z / _hull.Length).HalfWidth;
        // Ahead of the body there is only the prong, so the wing is attached there.
        if (_hull.Fork is { } fork && shape.Z > _hull.Length * (0.5f - fork.BodyStart))
            width = fork.Apart;
        // The root sits at 75 percent of the half width, inside the hull, to hide the joint. Z
        // means the middle of the chord, but a foil starts at its front edge: -0.6 with a chord of
        // 2.2 gives 0.5.
        var root = new Vector3(width * 0.75f, shape.Y, shape.Z + shape.Chord / 2);
        var tip = new Vector3(root.X + shape.Span, shape.Y + shape.Rise * shape.Span, root.Z - shape.Sweep);
        return new Foil(root, shape.Chord, tip, shape.TipChord, Thickness);
    }

    /// <summary>Adds the fins. Those of a flower or a low tail are plain; all others carry the badge with the number.</summary>
    private void AddFins()
    {
        var fins = _design.Fins;
        // The front edge is set so that the foot ends 0.2 before the hull's end.
        float z = -_hull.Length / 2 + fins.Chord + 0.2f;
        var section = _hull.SectionAt(0.5f - (z - fins.Chord * 0.6f) / _hull.Length);
        bool isPlain = fins.Count > MostNumberedFins || fins.Height < fins.Chord * 0.4f;
        var skin = isPlain ? _paint.Second : Skin.Badge;
        // Fins stand like ribs, from the outermost pair to the middle.
        for (float rib = (fins.Count - 1) / 2f; rib >= 0; rib--)
        {
            // Two fins have the rib 0.5 and three have 1 and 0; with a fan of 44 degrees the outer
            // ones lean 22 either way. Max avoids a division by zero for a single fin, and with
            // none the loop does not run.
            float lean = float.DegreesToRadians(rib * fins.Fan / Math.Max(1, fins.Count - 1));
            var up = new Vector3(MathF.Sin(lean), MathF.Cos(lean), 0);
            // The foot is sunk by 0.12 along the fin, so that no gap shows on the curved hull.
            var foot = section.At(MathF.PI / 2 - lean, 2) - up * 0.12f;
            // Only pairs move aside to X; a middle fin stays on the hull.
            if (rib > 0 && fins.X > 0)
                foot = new Vector3(fins.X, 0.1f, 0);
            foot.Z = z;
            var fin = new Foil(foot, fins.Chord, foot + up * fins.Height - Vector3.UnitZ * fins.Sweep, fins.Chord / 2, Thickness * 0.6f);
            _surfaces.Painted().Draw(fin, skin, skin, isPlain && _design.Class < 4 ? _paint.Main : Edge);
        }
    }

    /// <summary>Adds a ring that glows inside and stands on three struts.</summary>
    private void AddTailRing(float radius, float z)
    {
        if (radius <= 0)
            return;
        int parts = _isSimple ? 10 : 20;
        float thick = radius * 0.57f;
        Vector3 OnRing(int part, float larger, float ahead)
        {
            // Runs over half a circle, from the lowest point at part 0 to the highest at the last.
            var (sine, cosine) = MathF.SinCos(part * MathF.PI / parts - MathF.PI / 2);
            float reach = radius + larger * thick;
            return new Vector3(cosine * reach, 0.1f + sine * reach, z + ahead * thick);
        }
        var light = MeshBuilder.Glowing(_paint.Glow, 0.8f);
        _surfaces.Painted();
        for (int i = 0; i < parts; i++)
        {
            // Adds one facet of a strip between two points of the ring's cut. Each call below
            // starts where the one before ended and the last returns to the first point, so the
            // cut is closed.
            void Band(float fromLarger, float fromAhead, float toLarger, float toAhead, Skin skin) =>
                _surfaces.Face(
                    OnRing(i, fromLarger, fromAhead),
                    OnRing(i, toLarger, toAhead),
                    OnRing(i + 1, toLarger, toAhead),
                    OnRing(i + 1, fromLarger, fromAhead),
                    skin
                );
            Band(-0.06f, 0.42f, 0.09f, 0.2f, _paint.Second);
            // Whole-number division splits the half ring into five blocks, of which the second and
            // fourth get the second colour. With 20 parts these are 4 to 7 and 12 to 15, with 10
            // parts 2 to 3 and 6 to 7.
            Band(0.09f, 0.2f, 0.07f, -0.35f, i * 5 / parts % 2 == 1 ? _paint.Second : _paint.Main);
            Band(0.07f, -0.35f, -0.06f, -0.42f, _paint.Gilding ?? Skin.Dark);
            Band(-0.06f, -0.42f, -0.1f, 0, light);
            Band(-0.1f, 0, -0.06f, 0.42f, Steel);
        }
        foreach (float angle in (float[])[MathF.PI / 2, -0.5f])
        {
            var (sine, cosine) = MathF.SinCos(angle);
            // The cosine of a quarter turn is not exactly 0 in floats, so it is set to 0 to keep
            // the upper strut in the middle plane.
            var way = new Vector3(MathF.Abs(cosine) < 0.01f ? 0 : cosine, sine, 0);
            _surfaces.Draw(
                new Foil(way * 0.2f + Vector3.UnitZ * (z + 0.5f), 0.9f, way * radius + Vector3.UnitZ * (z + 0.2f), 0.4f, 0.05f),
                _paint.Second,
                _paint.Second,
                Skin.Dark
            );
        }
    }
}
