using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Puts the parts of a ship together. Distances along the hull run from 0 at the nose to 1 at the tail.</summary>
internal sealed partial class ShipBuilder
{
    private readonly ShipDesign _design;
    private readonly HullShape _hull;
    private readonly ShipPaint _paint;
    private readonly ShipSurfaces _surfaces;
    private readonly List<EnginePoint> _engines = [];

    public ShipBuilder(ShipDesign design, LiveryMap map, bool isSimple = false)
    {
        _design = design;
        _hull = design.Hull;
        _paint = design.Paint;
        _surfaces = new ShipSurfaces(map, isSimple);
        AddHull();
        AddSpine();
        AddCanopy();
        AddIntakes();
        AddPods();
        AddWings();
        AddFins();
        AddTailRing();
        AddEngines();
        AddHoverPlates();
        if (!isSimple)
            AddTrimmings();
    }

    public IReadOnlyList<EnginePoint> Engines => _engines;

    public Mesh Build(string name) => _surfaces.Build(name);

    private void AddHull()
    {
        if (_hull.Fork > 0)
        {
            AddForkedHull();
            return;
        }
        var windows = MeshBuilder.Glowing(_paint.Glow, 0.75f);
        Skin SkinAt(float along, float angle) =>
            angle switch
            {
                < -0.35f => Skin.Dark,
                < -0.02f => along is > 0.38f and < 0.93f ? windows : Color.Hex(0x39404D),
                _ => Skin.Livery,
            };
        _surfaces.Painted().Draw(new Tube(HullAt, SkinAt) { Steps = 26, Corners = _hull.Corners });
        CloseTail();
    }

    private void AddForkedHull()
    {
        const float Start = 0.4f;
        static Skin SkinAt(float along, float angle) => MathF.Sin(angle) < -0.34f ? Skin.Dark : Skin.Livery;
        _surfaces.Painted().Draw(new Tube(along => HullAt(Start + along * (1 - Start)), SkinAt) { Corners = _hull.Corners });

        var (middle, width, above, _) = HullAt(Start);
        _surfaces.Face(
            middle + new Vector3(0, -above * 0.5f, 0),
            middle + new Vector3(width * 0.9f, -above * 0.4f, 0),
            middle + new Vector3(width * 0.9f, above * 0.8f, 0),
            middle + new Vector3(0, above * 0.95f, 0),
            Skin.Dark
        );

        float apart = _hull.HalfWidth * _hull.Fork;
        TubeSection ProngAt(float along)
        {
            float size = 0.34f * MathF.Sin(MathF.Min(1, along * 1.5f + 0.12f) * MathF.PI / 2);
            var place = new Vector3(apart * (1 - 0.25f * (1 - along)), -0.1f, _hull.Length * (0.5f - along * 0.62f));
            return new TubeSection(place, size * _hull.HalfWidth, size, size * 0.7f);
        }
        _surfaces.Draw(
            new Tube(ProngAt, SkinAt)
            {
                Steps = 14,
                Sides = 12,
                Corners = 3,
                IsClosed = true,
            }
        );
        _surfaces.Metallic().Block(new Vector3(0, -0.02f, _hull.Length * 0.26f), new Vector3(apart * 0.9f, 0.04f, 0.12f), Skin.Steel.Color);
        CloseTail();
    }

    private void CloseTail()
    {
        var (middle, width, above, below) = HullAt(1);
        _surfaces
            .Dull()
            .Face(
                middle + new Vector3(width, -below * 0.5f, 0),
                middle + new Vector3(0, -below, 0),
                middle + new Vector3(0, above, 0),
                middle + new Vector3(width, above * 0.5f, 0),
                Skin.Dark
            );
    }

    private void AddSpine()
    {
        var (middle, _, above, _) = HullAt(0.72f);
        float length = _hull.Length;
        var spine = new Foil(
            middle + new Vector3(0, above * 0.75f, length * 0.16f),
            length * 0.42f,
            middle + new Vector3(0, above + 0.26f, -length * 0.02f),
            length * 0.22f,
            0.11f
        );
        _surfaces.Painted().Draw(spine, _paint.Second, _paint.Second, _paint.Second);
    }

    private void AddCanopy()
    {
        var canopy = _design.Canopy;
        TubeSection SectionAt(float along)
        {
            float size = MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(along, 0.8f))));
            float z = canopy.Z - (along - 0.5f) * canopy.Length;
            var hull = HullAt(0.5f - z / _hull.Length);
            var middle = new Vector3(0, hull.Middle.Y + hull.Above * 0.72f, z);
            return new TubeSection(middle, MathF.Min(canopy.HalfWidth, _hull.HalfWidth * 0.62f) * size, 0.36f * size, 0.1f * size);
        }
        Skin SkinAt(float along, float angle) => MathF.Abs(along - 0.62f) < 0.04f ? _paint.Second : Skin.Glass;
        _surfaces
            .Glazed()
            .Draw(
                new Tube(SectionAt, SkinAt)
                {
                    Steps = 12,
                    Sides = 12,
                    Corners = 2.2f,
                }
            );
    }

    /// <summary>Air scoops on both sides behind the canopy.</summary>
    private void AddIntakes()
    {
        float z = _design.Canopy.Z - _design.Canopy.Length * 0.62f;
        var (middle, width, above, _) = HullAt(0.5f - z / _hull.Length);
        var place = middle + new Vector3(width * 0.52f, above * 0.74f, 0);
        Vector3 P(float x, float y, float ahead) => place + new Vector3(x, y, ahead);
        var cover = _paint.Second;
        _surfaces
            .Metallic()
            .Face(P(-0.16f, -0.1f, 0.32f), P(0.2f, -0.16f, 0.32f), P(0.17f, 0.12f, 0.2f), P(-0.13f, 0.16f, 0.2f), Skin.Hole);
        _surfaces.Painted().Face(P(-0.13f, 0.16f, 0.2f), P(0.17f, 0.12f, 0.2f), P(0.12f, -0.04f, -1.2f), P(-0.12f, 0, -1.2f), cover);
        _surfaces.Face(P(0.17f, 0.12f, 0.2f), P(0.2f, -0.16f, 0.32f), P(0.14f, -0.2f, -1.2f), P(0.12f, -0.04f, -1.2f), cover);
        _surfaces.Face(P(-0.16f, -0.1f, 0.32f), P(-0.13f, 0.16f, 0.2f), P(-0.12f, 0, -1.2f), P(-0.14f, -0.16f, -1.2f), cover);
    }

    private void AddPods()
    {
        var pods = _design.Pods;
        for (int i = 0; i < pods.PerSide; i++)
        {
            float height = pods.PerSide == 1 ? -0.1f : 0.34f - 0.68f * i;
            AddPod(pods, new Vector3(pods.X, height, pods.Z + pods.Length / 2));
            var strut = new Foil(
                new Vector3(_hull.HalfWidth * 0.6f, 0, pods.Z + 0.9f),
                1.7f,
                new Vector3(pods.X, height, pods.Z + 0.55f),
                1.2f,
                0.08f
            );
            _surfaces.Painted().Draw(strut, Skin.Dark, Skin.Dark, Skin.Steel);
        }
    }

    private void AddPod(PodShape pods, Vector3 front)
    {
        TubeSection SectionAt(float along)
        {
            float size = 0.62f + 0.38f * MathF.Sin(MathF.Min(1, along * 2.2f) * MathF.PI / 2) - 0.44f * MathF.Max(0, along - 0.6f);
            float radius = pods.Radius * size;
            return new TubeSection(front with { Z = front.Z - along * pods.Length }, radius, radius, radius * 0.9f);
        }
        static Skin SkinAt(float along, float angle) =>
            along < 0.07f ? Skin.Steel
            : MathF.Sin(angle) < -0.45f || along is > 0.68f and < 0.75f ? Skin.Dark
            : Skin.Livery;
        _surfaces.Painted().Draw(new Tube(SectionAt, SkinAt) { Corners = pods.Corners, IsClosed = true });

        float mouth = pods.Radius * 0.6f;
        _surfaces
            .Dull()
            .Turned(
                front,
                new(0.2f, 0, Skin.Hole.Color),
                new(0.3f, mouth * 0.8f, Skin.Hole.Color),
                new(0, mouth * 1.06f, MeshBuilder.Glowing(_paint.Glow, 0.25f))
            );
        AddNozzle(front with { Z = front.Z - pods.Length - 0.02f }, pods.Radius * 0.62f);
    }

    private void AddWings()
    {
        var wings = _design.Wings;
        var root = new Vector3(_hull.HalfWidth * 0.7f, 0, wings.Z + wings.Chord / 2);
        var tip = new Vector3(root.X + wings.Span, wings.Rise * wings.Span, root.Z - wings.Sweep);
        var wing = new Foil(root, wings.Chord, tip, wings.TipChord, 0.1f);
        _surfaces.Painted().Draw(wing, Skin.Livery, Skin.Dark, _paint.Second);
        if (_design.Pods.PerSide == 2)
            _surfaces.Draw(wing with { Tip = tip with { Y = -tip.Y } }, Skin.Livery, Skin.Dark, _paint.Second);
        if (wings.Winglet > 0)
        {
            var winglet = new Foil(
                tip + new Vector3(0, -0.12f, 0.1f),
                wings.TipChord + 0.35f,
                tip + new Vector3(0.12f, wings.Winglet, -0.35f),
                wings.TipChord * 0.6f,
                0.05f
            );
            _surfaces.Draw(winglet, _paint.Second, _paint.Second, MeshBuilder.Glowing(_paint.Glow, 0.8f));
        }
        if (_design.Canards > 0)
            AddCanards(_design.Canards);
    }

    private void AddCanards(float span)
    {
        float z = _hull.Length * 0.27f;
        float x = HullAt(0.5f - z / _hull.Length).HalfWidth * 0.6f;
        var canard = new Foil(new Vector3(x, -0.05f, z + 0.4f), 0.9f, new Vector3(x + span, 0.03f, z - 0.1f), 0.4f, 0.05f);
        _surfaces.Draw(canard, _paint.Second, Skin.Dark, _paint.Main);
    }

    private void AddFins()
    {
        var fins = _design.Fins;
        float z = -_hull.Length / 2 + fins.Chord + 0.25f;
        if (fins.Count >= 2)
            AddFin(new Vector3(fins.X, fins.X > _hull.HalfWidth ? 0.15f : _hull.HalfHeight * 0.5f, z), fins.Cant);
        if (fins.Count % 2 == 1)
            AddFin(new Vector3(0, _hull.HalfHeight * 0.62f, z), 0);

        void AddFin(Vector3 foot, float cant)
        {
            var tip = foot + new Vector3(cant * fins.Height, fins.Height, -fins.Sweep);
            _surfaces.Painted().Draw(new Foil(foot, fins.Chord, tip, fins.Chord / 2, 0.06f), Skin.Badge, Skin.Badge, _paint.Second);
        }
    }

    private void AddTailRing()
    {
        const int Parts = 15;
        float radius = _design.TailRing;
        if (radius <= 0)
            return;
        float z = -_hull.Length * 0.36f;
        Vector3 P(int part, float larger, float ahead)
        {
            var (sine, cosine) = MathF.SinCos(part * MathF.PI / Parts - MathF.PI / 2);
            return new Vector3(cosine * (radius + larger) * 1.25f, 0.1f + sine * (radius + larger), z + ahead);
        }
        _surfaces.Painted();
        for (int i = 0; i < Parts; i++)
        {
            _surfaces.Face(P(i, 0, 0.5f), P(i, 0.05f, -0.3f), P(i + 1, 0.05f, -0.3f), P(i + 1, 0, 0.5f), _paint.Main);
            _surfaces.Face(P(i + 1, -0.1f, 0.3f), P(i + 1, 0.04f, -0.3f), P(i, 0.04f, -0.3f), P(i, -0.1f, 0.3f), _paint.Second);
            _surfaces.Face(P(i, -0.1f, 0.3f), P(i, 0, 0.5f), P(i + 1, 0, 0.5f), P(i + 1, -0.1f, 0.3f), Color.White);
        }
    }

    private void AddEngines()
    {
        var engines = _design.Engines;
        var tail = HullAt(1);
        if (engines.Count % 2 == 1)
            AddNozzle(tail.Middle + new Vector3(0, 0.06f, -0.02f), engines.Radius * (_design.Pods.PerSide > 0 ? 1 : 1.15f));
        if (engines.Count >= 2)
        {
            float radius = engines.Radius * 0.85f;
            float x = MathF.Max(tail.HalfWidth * 0.52f, radius * 1.1f);
            AddNozzle(tail.Middle + new Vector3(x, 0.04f, engines.Count == 3 ? 0.12f : -0.02f), radius);
        }
    }

    private void AddNozzle(Vector3 place, float radius)
    {
        var steel = Skin.Steel.Color;
        var dark = Skin.Dark.Color;
        _surfaces
            .Metallic()
            .Turned(
                place,
                new(-0.6f * radius, 0.85f * radius, steel),
                new(0, 1.12f * radius, steel),
                new(0.55f * radius, 1.02f * radius, dark),
                new(0.95f * radius, 0.86f * radius, steel),
                new(0.9f * radius, 0.74f * radius, dark),
                new(0.3f * radius, 0.62f * radius, MeshBuilder.Glowing(_paint.Glow, 0.8f)),
                new(0.3f * radius, 0, MeshBuilder.Glowing(Color.Lerp(_paint.Glow, Color.White, 0.35f), 1))
            );
        var point = (place - Vector3.UnitZ * radius * 0.9f) * ShipDesign.Scale;
        _engines.Add(new EnginePoint(point, radius * ShipDesign.Scale));
        if (point.X != 0)
            _engines.Add(new EnginePoint(point with { X = -point.X }, radius * ShipDesign.Scale));
    }

    private void AddHoverPlates()
    {
        float outside = _hull.HalfWidth * 0.5f;
        float below = -_hull.HalfHeight * 0.64f;
        _surfaces
            .Dull()
            .Face(
                new Vector3(0.12f, below, 1.2f),
                new Vector3(0.12f, below, -1.6f),
                new Vector3(outside, below * 0.95f, -1.6f),
                new Vector3(outside, below * 0.95f, 0.9f),
                MeshBuilder.Glowing(_paint.Glow, 0.7f)
            );
    }

    private TubeSection HullAt(float along)
    {
        float width = Outline(_hull.Plan, along) * _hull.HalfWidth;
        float height = Outline(_hull.Side, along) * _hull.HalfHeight;
        float droop = 0.24f * (1 - along) * (1 - along);
        return new TubeSection(new Vector3(0, -droop, _hull.Length * (0.5f - along)), width, height, height * 0.62f);
    }

    /// <summary>A smooth line through equally spaced values.</summary>
    private static float Outline(float[] values, float along)
    {
        float place = Scalars.Clamp01(along) * (values.Length - 1);
        int i = Math.Min((int)place, values.Length - 2);
        float t = place - i;
        float a = values[Math.Max(i - 1, 0)];
        float b = values[i];
        float c = values[i + 1];
        float d = values[Math.Min(i + 2, values.Length - 1)];
        return MathF.Max(0.01f, b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d))));
    }
}
