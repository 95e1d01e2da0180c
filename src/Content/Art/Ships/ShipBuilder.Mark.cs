/*
 * Adds the one large feature that sets a class apart, picked by AddMark from the design's class.
 * The constructor calls it once hull, wings, fins and pods are in place, and for simple ships too,
 * so the mark stays when the trimmings are left out. Each mark takes its place from measures of
 * the hull or the wings and so follows their scaling. Pairs are described once, at positive x. All
 * parts go into the shared _surfaces, where a chosen finish such as Painted holds until the next
 * one is chosen.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>
/// The mark by which one tells the classes apart from afar. Toys have none; then come tanks at the wing tips, runners for the snow, a
/// racing car's wing, and at last two blades that reach around the whole ship.
/// </summary>
internal sealed partial class ShipBuilder
{
    private void AddMark()
    {
        // Class 1 matches no case and so passes through without a mark.
        switch (_design.Class)
        {
            case 2:
                AddTipTanks();
                break;
            case 3:
                AddRunners();
                break;
            case 4:
                AddRearWing();
                break;
            case >= 5:
                AddSickles();
                break;
        }
    }

    /// <summary>Adds tanks outside of everything else. Short wings get an arm for them.</summary>
    private void AddTipTanks()
    {
        const float Radius = 0.3f;
        var wing = FoilOf(_design.Wings);
        // A foil's points lie on its front edge, so half a chord further back is the middle of the
        // wing tip.
        var tip = wing.Tip - Vector3.UnitZ * wing.TipChord / 2;
        // The tank's axis stays 0.9 outside the hull, and beside pods a gap of 0.2 remains: with
        // pods at 1.5 and a radius of 0.42 it needs 1.5 + 0.42 + 0.3 + 0.2 = 2.42.
        float outside = MathF.Max(
            _hull.HalfWidth + 0.9f,
            _design.PodsPerSide > 0 ? _design.Pods.X + _design.Pods.Radius + Radius + 0.2f : 0
        );
        // The tank is 0.46 hull lengths long, so these limits keep it between 0.45 behind and 0.39
        // ahead of the hull's middle, short of both ends.
        var place = tip with { X = MathF.Max(tip.X, outside), Z = Scalars.Clamp(tip.Z, -_hull.Length * 0.22f, _hull.Length * 0.16f) };
        if (_design.Wings.Span <= 0 || place.X > tip.X)
            _surfaces
                .Painted()
                .Draw(
                    new Foil(place with { X = 0, Z = place.Z + 0.5f }, 1.1f, place with { Z = place.Z + 0.4f }, 0.8f, 0.09f),
                    Skin.Dark,
                    Skin.Dark,
                    _paint.Second
                );
        float length = _hull.Length * 0.46f;
        _surfaces
            .Painted()
            .Turned(
                place + Vector3.UnitZ * length / 2,
                new(0, 0, _paint.Second),
                new(length * 0.08f, Radius * 0.62f, _paint.Second),
                new(length * 0.24f, Radius, _paint.Second),
                new(length * 0.26f, Radius, _paint.Main),
                new(length * 0.66f, Radius, _paint.Main),
                new(length * 0.68f, Radius * 0.98f, _paint.Second),
                new(length, 0, _paint.Second)
            );
    }

    /// <summary>Adds two long runners with their tips turned up, each on two struts.</summary>
    private void AddRunners()
    {
        var middle = _hull.SectionAt(0.5f);
        float x = middle.HalfWidth * 0.7f + 0.3f;
        // The runners lie half a unit below the belly of the hull's middle cut.
        float y = middle.Middle.Y - middle.Below - 0.5f;
        float front = _hull.Length * 0.5f;
        float length = _hull.Length * 0.86f;
        TubeSection SectionAt(float along)
        {
            // The curl falls from 1 at the tip to 0 at a fifth of the length. Its square lets the
            // lift of 0.62 fade out without a kink: halfway, at 0.1, only 0.155 is left.
            float curl = MathF.Max(0, 1 - along / 0.2f);
            return new TubeSection(
                new Vector3(x, y + 0.62f * curl * curl, front - along * length),
                0.17f * MathF.Min(1, 0.35f + along * 4),
                0.055f,
                0.055f
            );
        }
        _surfaces
            .Painted()
            .Draw(
                new Tube(SectionAt, (along, _) => along is < 0.3f or > 0.86f ? _paint.Second : _paint.Main)
                {
                    Steps = 12,
                    Sides = 6,
                    Corners = 4,
                    IsClosed = true,
                }
            );
        // Both struts stand behind the curl, which ends at 0.2, so their feet meet the level part
        // of the runner.
        foreach (float along in (float[])[0.3f, 0.74f])
        {
            var foot = SectionAt(along).Middle;
            // Half the width aside and half the way down lies inside the hull's middle cut, so the
            // strut starts within the body and shows no gap.
            var hip = new Vector3(middle.HalfWidth * 0.5f, middle.Middle.Y - middle.Below * 0.5f, foot.Z + 0.3f);
            _surfaces.Metallic().Draw(new Foil(hip, 0.5f, foot + Vector3.UnitZ * 0.2f, 0.34f, 0.05f), Steel, Steel, Skin.Dark);
        }
    }

    /// <summary>Adds a wing high over the tail, from one end plate to the other.</summary>
    private void AddRearWing()
    {
        const float Chord = 0.95f;
        var tail = _hull.SectionAt(0.88f);
        float half = MathF.Max(1.5f, tail.HalfWidth + 0.75f);
        float top = tail.Middle.Y + tail.Above;
        var root = new Vector3(0, top + 0.85f, tail.Middle.Z + Chord * 0.3f);
        var tip = root + new Vector3(half, 0.06f, -0.2f);
        _surfaces.Painted().Draw(new Foil(root, Chord, tip, Chord * 0.85f, 0.07f), _paint.Second, Skin.Dark, Edge);
        // The end plate still uses the painted finish set for the wing. It reaches from 0.36 below
        // the wing's tip to 0.34 above it.
        _surfaces.Draw(
            new Foil(tip + new Vector3(0, -0.36f, 0.16f), Chord * 1.15f, tip + new Vector3(0.03f, 0.34f, 0), Chord, 0.05f),
            _paint.Main,
            _paint.Main,
            Edge
        );
        // The strut begins 0.15 below the hull's top, to be rooted in the body, and ends at the
        // height of the wing.
        var foot = new Vector3(tail.HalfWidth * 0.5f, top - 0.15f, root.Z + 0.35f);
        _surfaces.Metallic().Draw(new Foil(foot, 0.7f, foot with { Y = root.Y, Z = root.Z - 0.1f }, 0.45f, 0.05f), Steel, Steel, Skin.Dark);
    }

    /// <summary>Adds two blades from the tail in a wide bow to the nose.</summary>
    private void AddSickles()
    {
        var tail = _hull.SectionAt(0.9f);
        float reach = MathF.Max(1.5f, _hull.HalfWidth + 0.85f);
        TubeSection SectionAt(float along)
        {
            // The bow sweeps 144 degrees from the tail. It is widest at 0.625, where the sine is
            // 1. At the end 1 - cosine is about 1.81, so the division makes z run the full way to
            // 0.34 hull lengths ahead of the middle.
            var (sine, cosine) = MathF.SinCos(along * MathF.PI * 0.8f);
            float x = tail.HalfWidth * 0.6f + reach * sine;
            float z = float.Lerp(tail.Middle.Z, _hull.Length * 0.34f, (1 - cosine) / 1.81f);
            // The blade keeps its full size up to 0.06 and then tapers to about a tenth; the 0.06
            // keeps the tip from shrinking to nothing.
            float size = 0.2f * MathF.Sin(MathF.Min(1, 1.06f - along) * MathF.PI / 2);
            return new TubeSection(new Vector3(x, 0.12f + 0.55f * along, z), size * 1.5f, size * 0.5f, size * 0.5f);
        }
        var light = MeshBuilder.Glowing(_paint.Glow, 0.9f);
        // The blade is drawn backwards, as all tubes run from the front.
        _surfaces
            .Painted()
            .Draw(
                new Tube(
                    along => SectionAt(1 - along),
                    (along, angle) =>
                        MathF.Abs(angle) < 0.5f ? light
                        : along < 0.3f ? _paint.Second
                        : _paint.Main
                )
                {
                    Steps = 16,
                    Sides = 8,
                    IsClosed = true,
                }
            );
    }
}
