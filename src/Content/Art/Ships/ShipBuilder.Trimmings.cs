using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>What a ship gets on top as its class rises.</summary>
internal sealed partial class ShipBuilder
{
    private void AddTrimmings()
    {
        if (_design.Class >= 2)
            AddAntennas();
        if (_design.Class >= 3)
            AddStrakes();
        if (_design.Class >= 4)
            AddWingLights();
        if (_design.Class >= 5)
        {
            AddShoulderPlates();
            AddLances();
            AddDiffuser();
        }
    }

    private void AddAntennas()
    {
        var (middle, width, above, _) = HullAt(0.86f);
        var foot = middle + new Vector3(width * 0.5f, above * 0.7f, 0);
        _surfaces.Metallic().Block(foot + new Vector3(0, 0.2f, -0.1f), new Vector3(0.015f, 0.26f, 0.02f), Skin.Steel.Color);
    }

    /// <summary>Long blades low on the flanks.</summary>
    private void AddStrakes()
    {
        var front = HullAt(0.3f);
        var root = front.Middle + new Vector3(front.HalfWidth * 0.9f, -0.02f, 0);
        var tip = HullAt(0.5f);
        var outside = tip.Middle + new Vector3(tip.HalfWidth + 0.16f, 0.02f, 0);
        _surfaces
            .Painted()
            .Draw(new Foil(root, _hull.Length * 0.4f, outside, _hull.Length * 0.16f, 0.05f), _paint.Second, Skin.Dark, Skin.Dark);
    }

    private void AddWingLights()
    {
        var wings = _design.Wings;
        var root = new Vector3(_hull.HalfWidth * 0.7f, 0, wings.Z - wings.Chord / 2);
        var tip = new Vector3(root.X + wings.Span, wings.Rise * wings.Span, wings.Z + wings.Chord / 2 - wings.Sweep - wings.TipChord);
        var up = new Vector3(0, 0.035f, 0);
        var back = new Vector3(0, 0, -0.07f);
        var light = MeshBuilder.Glowing(_paint.Glow, 0.9f);
        _surfaces.Dull().Face(root + up, tip + up, tip + up + back, root + up + back, light);
        _surfaces.Face(root + back + up, tip + back + up, tip + back - up, root + back - up, light);
    }

    /// <summary>Armour over the back half of the hull.</summary>
    private void AddShoulderPlates()
    {
        _surfaces.Painted();
        for (int i = 0; i < 3; i++)
        {
            var front = HullAt(0.60f + i * 0.11f);
            var back = HullAt(0.69f + i * 0.11f);
            Vector3 P(TubeSection at, float x, float y) => at.Middle + new Vector3(at.HalfWidth * x, at.Above * y + 0.07f, 0);
            var skin = i == 1 ? _paint.Main : _paint.Second;
            _surfaces.Face(P(front, 0.36f, 0.93f), P(front, 0.78f, 0.66f), P(back, 0.78f, 0.66f), P(back, 0.36f, 0.93f), skin);
            _surfaces.Face(P(front, 0.78f, 0.66f), P(front, 0.8f, 0.45f), P(back, 0.8f, 0.45f), P(back, 0.78f, 0.66f), Skin.Dark);
            _surfaces.Face(P(front, 0.36f, 0.78f), P(front, 0.78f, 0.5f), P(front, 0.78f, 0.66f), P(front, 0.36f, 0.93f), Skin.Dark);
            _surfaces.Face(P(back, 0.36f, 0.93f), P(back, 0.78f, 0.66f), P(back, 0.78f, 0.5f), P(back, 0.36f, 0.78f), Skin.Dark);
        }
    }

    /// <summary>Two thin rods that point ahead from the wings.</summary>
    private void AddLances()
    {
        var wings = _design.Wings;
        float share = 0.55f;
        var place = new Vector3(
            _hull.HalfWidth * 0.7f + wings.Span * share,
            wings.Rise * wings.Span * share - 0.08f,
            wings.Z + wings.Chord / 2 - wings.Sweep * share + 0.9f
        );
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

    /// <summary>Upright blades below the tail.</summary>
    private void AddDiffuser()
    {
        var (middle, width, _, below) = HullAt(0.92f);
        for (int i = 1; i <= 2; i++)
        {
            var top = middle + new Vector3(width * 0.38f * i, -below * 0.6f, 0.3f);
            var foil = new Foil(top, 0.9f, top + new Vector3(0.04f * i, -0.3f, -0.35f), 0.5f, 0.03f);
            _surfaces.Dull().Draw(foil, Skin.Dark, Skin.Dark, _paint.Second);
        }
    }
}
