/*
 * Adds the small details of a full ship, once the constructor has placed all larger parts; simple
 * ships go without them. AddTrimmings picks them by class and by whether there are side engines.
 * Most find their place through OnHull or a cut of the hull, so they follow its shape, while the
 * number and the lances use the same foil as the wings. Details often start slightly inside the
 * body to leave no gap, or slightly above it to stay visible.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>What a ship carries on its hull, by its class: round lamps and plumbing first, blades last.</summary>
internal sealed partial class ShipBuilder
{
    private static readonly Color LampLight = MeshBuilder.Glowing(Color.Hex(0xFFF6D8), 0.9f);
    private static readonly Color TailLight = MeshBuilder.Glowing(Color.Hex(0xFF2438), 0.9f);

    private void AddTrimmings()
    {
        AddNumber();
        AddTailLights();
        // Class 2 stands between the groups: it shares lamps and pipes with class 1 but already
        // has the scoops of the higher classes.
        if (_design.Class <= 2)
        {
            AddRoundLamps();
            AddPipes();
        }
        else
        {
            AddNarrowLamps();
            AddStrakes();
        }
        // Cables end on a pod, so without side engines they would lead to nothing.
        if (_design.PodsPerSide > 0)
            AddCables();
        if (_design.Class == 1)
            AddAerial();
        else
            AddScoops();
        if (_design.Class >= 5)
        {
            AddLances();
            AddDiffuser();
        }
    }

    /// <summary>A point of the hull, or one above it.</summary>
    private Vector3 OnHull(float along, float angle, float off = 0)
    {
        // Angle 0 points to the side and a quarter turn points up. The offset goes along that
        // angle within the cut, not along the surface's true normal; a negative one sinks the
        // point into the hull.
        var section = _hull.SectionAt(along);
        return section.At(angle, _hull.Corners) + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * off;
    }

    /// <summary>Adds the number on wide wings, otherwise before the cockpit.</summary>
    private void AddNumber()
    {
        const float Share = 0.46f;
        var wing = FoilOf(_design.Wings);
        float chord = float.Lerp(wing.RootChord, wing.TipChord, Share);
        var middle = Vector3.Lerp(wing.Root, wing.Tip, Share) - Vector3.UnitZ * chord * 0.46f;
        // The disc must fit both the chord and the span. A chord of 2.2 that narrows to 0.8 over a
        // span of 1.5 is 1.556 here, which allows 0.56, but the span allows only 0.51.
        float radius = MathF.Min(chord * 0.36f, _design.Wings.Span * 0.34f);
        // The disc counts as covered when it overlaps the pod seen from above, comparing distances
        // aside only.
        bool isCovered = _design.PodsPerSide > 0 && MathF.Abs(middle.X - _design.Pods.X) < radius + _design.Pods.Radius;
        if (radius > 0.42f && !isCovered)
        {
            // The height follows the wing's rise from its root, so the disc lies along the slope.
            _surfaces.Painted().Roundel(middle, radius, (x, _) => wing.Root.Y + (x - wing.Root.X) * _design.Wings.Rise + Thickness * 0.85f);
            return;
        }
        // This is 0.42 ahead of the canopy's front end. With a canopy at 0.5 of length 1.9 it
        // gives 1.87, which on a hull of length 7 is 0.233 of the way from nose to tail.
        float z = _design.Canopy.Z + _design.Canopy.Length * 0.5f + 0.42f;
        float width = _hull.SectionAt(0.5f - z / _hull.Length).HalfWidth;
        // A body that starts behind prongs has no nose to carry the number, and on a narrow one
        // the disc would be too small.
        if (_hull.Fork is { BodyStart: > 0 } || width < 0.44f)
            return;
        _surfaces.Painted().Roundel(new Vector3(0, 0, z), MathF.Min(0.4f, width * 0.58f), HeightAt);

        // Solves the outline of a cut, where the shares of width and height raised to Corners sum
        // to 1, for the height.
        float HeightAt(float x, float place)
        {
            var section = _hull.SectionAt(0.5f - place / _hull.Length);
            // Beyond the hull's edge the share is held at 1; otherwise the root of a negative
            // number would give NaN.
            float aside = MathF.Min(1, MathF.Abs(x) / section.HalfWidth);
            return section.Middle.Y + section.Above * MathF.Pow(1 - MathF.Pow(aside, _hull.Corners), 1 / _hull.Corners);
        }
    }

    private void AddTailLights()
    {
        var tail = _hull.SectionAt(0.99f);
        var place = tail.At(0.75f, _hull.Corners) + new Vector3(-0.03f, 0.02f, 0);
        _surfaces.Dull().Block(place, new Vector3(0.13f, 0.045f, 0.06f), TailLight);
    }

    /// <summary>Adds two lamps like eyes on the nose, or one on each prong.</summary>
    private void AddRoundLamps()
    {
        float radius = _design.Class == 1 ? 0.17f : 0.13f;
        // Only a fork with a body start replaces the nose. Horns have a start of 0 and leave the
        // lamps on the hull.
        var place = _hull.Fork is { BodyStart: > 0 } fork
            ? new Vector3(fork.Apart, fork.Radius * 0.75f, _hull.Length * 0.3f)
            : OnHull(0.16f, 0.6f, 0.04f);
        // Keeps the lamp's rim off the middle line: a radius of 0.17 gives at least 0.221, which
        // leaves 0.051 inside the rim.
        place.X = MathF.Max(place.X, radius * 1.3f);
        // The third point returns to distance 0, so the steel rim stands ahead of the lens's edge.
        _surfaces
            .Metallic()
            .Turned(
                place,
                new(0, 0, LampLight),
                new(0.02f, radius * 0.8f, LampLight),
                new(0, radius, Skin.Steel.Color),
                new(0.12f, radius, Skin.Steel.Color),
                new(0.42f, radius * 0.2f, _paint.Second)
            );
    }

    /// <summary>Adds lamps like angry eyes.</summary>
    private void AddNarrowLamps()
    {
        if (_hull.Fork is { BodyStart: > 0 })
            return;
        // Sets the finish for both faces that Draw adds below.
        _surfaces.Dull();
        // The rear edge reaches lower and higher than the front one, which makes the slanted look.
        void Draw(float from, float to, float below, float above, float off, Skin skin) =>
            _surfaces.Face(
                OnHull(from, below, off),
                OnHull(to, below - 0.06f, off),
                OnHull(to, above + 0.1f, off),
                OnHull(from, above, off),
                skin
            );
        // The dark frame is larger than the lamp on all sides and lies 0.015 beneath it, so the
        // lamp is not hidden and the frame shows around it.
        Draw(0.08f, 0.25f, 0.52f, 0.72f, 0.02f, Skin.Dark);
        Draw(0.1f, 0.235f, 0.57f, 0.66f, 0.035f, LampLight);
    }

    /// <summary>Adds the exhaust, which runs along the side for all to see.</summary>
    private void AddPipes()
    {
        const float Radius = 0.075f;
        // The offset grows from minus one radius to plus one over the first fifth: the pipe comes
        // out of the hull and then rests on its surface.
        TubeSection SectionAt(float along) => new(OnHull(0.54f + along * 0.42f, 0.85f, Radius * (MathF.Min(1, along * 5) * 2 - 1)), Radius);
        _surfaces
            .Metallic()
            .Draw(
                new Tube(SectionAt, static (along, _) => along > 0.72f ? Skin.Bronze : Skin.Steel)
                {
                    Steps = 5,
                    Sides = 5,
                    IsClosed = true,
                }
            );
    }

    /// <summary>Adds an aerial with a light on top, so that others see the little one coming.</summary>
    private void AddAerial()
    {
        // An angle of 1.1 radians, about 63 degrees, puts the aerial beside the middle line.
        var middle = OnHull(0.66f, 1.1f) + Vector3.UnitY * 0.36f;
        _surfaces.Metallic().Block(middle, new Vector3(0.016f, 0.4f, 0.016f), Skin.Steel.Color, isSingle: true);
        _surfaces.Dull().Block(middle + Vector3.UnitY * 0.42f, new Vector3(0.065f), MeshBuilder.Glowing(_paint.Glow, 0.8f), isSingle: true);
    }

    /// <summary>Adds cables that hang between the hull and its side engines.</summary>
    private void AddCables()
    {
        var pods = _design.Pods;
        // Turns a z into a share of the hull's length, so that the cable leaves the hull level
        // with the front part of the pod.
        var start = OnHull(0.5f - (pods.Z + pods.Length * 0.36f) / _hull.Length, 0.7f);
        var end = new Vector3(pods.X, pods.Radius * 0.8f, pods.Z + pods.Length * 0.12f);
        // The sine bows the cable up by 0.16 in the middle and is 0 at both ends, which therefore
        // stay on hull and pod.
        TubeSection SectionAt(float along) =>
            new(Vector3.Lerp(start, end, along) + Vector3.UnitY * MathF.Sin(along * MathF.PI) * 0.16f, 0.045f);
        _surfaces
            .Dull()
            .Draw(
                new Tube(SectionAt, (along, _) => (int)(along * 7) % 3 == 1 ? _paint.Second : Skin.Dark)
                {
                    Steps = 7,
                    Sides = 4,
                    IsClosed = true,
                }
            );
    }

    /// <summary>Adds scoops that feed the engine from both sides of the cockpit.</summary>
    private void AddScoops()
    {
        float start = 0.5f - (_design.Canopy.Z - _design.Canopy.Length * 0.3f) / _hull.Length;
        TubeSection SectionAt(float along)
        {
            // The scoop sinks as it runs back: at the end its axis is 0.14 below the surface and
            // its radius is 0.14, so it just disappears into the hull.
            var section = new TubeSection(OnHull(start + along * 0.24f, 0.95f, 0.1f - 0.24f * along), 0.2f - 0.06f * along);
            return section with { HalfWidth = section.HalfWidth * 1.15f };
        }
        _surfaces
            .Painted()
            .Draw(
                new Tube(SectionAt, (along, _) => along < 0.25f ? _paint.Second : _paint.Main)
                {
                    Steps = 4,
                    Sides = 8,
                    Corners = 3.5f,
                    IsClosed = true,
                }
            );
        // The opening lies 0.01 ahead of the scoop's closed front, which would otherwise cover it.
        // Its corners use the tube's own 3.5 to match the rim.
        var mouth = SectionAt(0).Times(0.84f, 0.01f);
        _surfaces.Dull().Face(mouth.At(-2.3f, 3.5f), mouth.At(-0.8f, 3.5f), mouth.At(0.8f, 3.5f), mouth.At(2.3f, 3.5f), Skin.Hole);
    }

    /// <summary>Adds long blades low on the flanks.</summary>
    private void AddStrakes()
    {
        // The root starts at 0.3 and is 0.4 hull lengths long, the outer edge starts at 0.5 and is
        // 0.16 long, so the blade sweeps back.
        var front = _hull.SectionAt(0.3f);
        var root = front.Middle + new Vector3(front.HalfWidth * 0.9f, -0.2f, 0);
        var tip = _hull.SectionAt(0.5f);
        var outside = tip.Middle + new Vector3(tip.HalfWidth + 0.16f, -0.17f, 0);
        _surfaces
            .Painted()
            .Draw(new Foil(root, _hull.Length * 0.4f, outside, _hull.Length * 0.16f, 0.05f), _paint.Second, Skin.Dark, Skin.Dark);
    }

    /// <summary>Adds two thin rods that point ahead from the wings.</summary>
    private void AddLances()
    {
        var wing = FoilOf(_design.Wings);
        // The rod is 2 long and starts 0.9 ahead of the wing's front edge, which leaves 1.1 under
        // the wing to hold it.
        var place = Vector3.Lerp(wing.Root, wing.Tip, 0.55f) + new Vector3(0, -0.08f, 0.9f);
        var steel = Skin.Steel.Color;
        _surfaces
            .Metallic()
            .Turned(
                place,
                new(0, 0, MeshBuilder.Glowing(_paint.Glow, 0.9f)),
                new(0, 0.035f, MeshBuilder.Glowing(_paint.Glow, 0.9f)),
                new(0.7f, 0.045f, steel),
                new(0.72f, 0.09f, Skin.Dark.Color),
                new(1.7f, 0.1f, _paint.Second),
                new(2, 0, Skin.Dark.Color)
            );
    }

    /// <summary>Adds upright blades below the tail.</summary>
    private void AddDiffuser()
    {
        var (middle, width, _, below) = _hull.SectionAt(0.92f);
        for (int i = 1; i <= 2; i++)
        {
            // The blades stand at 38 and 76 percent of the half width. Even an elliptic cut still
            // reaches 65 percent of its depth at the outer one, so tops at 60 percent stay inside
            // the hull.
            var top = middle + new Vector3(width * 0.38f * i, -below * 0.6f, 0.3f);
            var foil = new Foil(top, 0.9f, top + new Vector3(0.04f * i, -0.3f, -0.35f), 0.5f, 0.03f);
            _surfaces.Dull().Draw(foil, Skin.Dark, Skin.Dark, _paint.Second);
        }
    }
}
