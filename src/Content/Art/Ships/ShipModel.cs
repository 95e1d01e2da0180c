using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>Where fire leaves a ship, towards the back.</summary>
public readonly record struct EnginePoint(Vector3 Position, float Radius);

/// <summary>A finished ship around its middle, flying along z. Making one takes a few milliseconds, on any thread.</summary>
public sealed class ShipModel
{
    public ShipModel(ShipDesign design)
    {
        Design = design;
        string name = $"{design.Team} {design.Class}";
        var map = new LiveryMap(design);
        var builder = new ShipBuilder(design, map);
        Mesh = builder.Build(name);
        Engines = builder.Engines;
        FarMesh = new ShipBuilder(design, map, isSimple: true).Build($"{name} far");
        Material = new Material(name) { Texture = LiveryPainter.Paint(design, map) };
    }

    public ShipDesign Design { get; }

    public Mesh Mesh { get; }

    /// <summary>A simple model for ships that are a few pixels large.</summary>
    public Mesh FarMesh { get; }

    public Material Material { get; }

    public IReadOnlyList<EnginePoint> Engines { get; }

    /// <summary>Half the box around the hull, a little inside the wing tips, for collisions.</summary>
    public Vector3 CollisionHalfSize => Mesh.Bounds.HalfSize * new Vector3(0.8f, 0.8f, 0.95f);

    /// <summary>Lets an object look like this ship.</summary>
    public MeshRenderer AddTo(SceneObject model)
    {
        var renderer = model.Add<MeshRenderer>();
        renderer.Mesh = Mesh;
        renderer.FarMesh = FarMesh;
        renderer.Material = Material;
        return renderer;
    }

    /// <summary>The ship's light and shadow on the ground, that far below an object that does not roll.</summary>
    public void AddGroundSpots(SceneObject ship, float height)
    {
        var (halfWidth, halfLength) = (Mesh.Bounds.HalfSize.X, Mesh.Bounds.HalfSize.Z);
        var light = ship.Add<GroundSpot>();
        light.Offset = new Vector3(0, 0.2f - height, -halfLength * 1.4f);
        light.HalfSize = new Vector2(halfWidth, halfLength * 1.8f);
        light.Color = Design.Paint.Glow * new Color(0.3f, 0.3f, 0.3f, 0.2f);
        var shadow = ship.Add<GroundSpot>();
        shadow.Offset = new Vector3(0, 0.2f - height, 0);
        shadow.IsSmoke = shadow.IsShadow = true;
        shadow.HalfSize = new Vector2(halfWidth, halfLength) * 1.2f;
        shadow.Color = Color.Hex(0x060812);
    }

    /// <summary>Two flames one in the other behind each engine, for a picture of the ship.</summary>
    public Mesh MakeFire(float length)
    {
        var builder = new MeshBuilder { Surface = default };
        foreach (var engine in Engines)
        foreach (var (share, color) in (ReadOnlySpan<(float, Color)>)[(1, Palette.Amber), (0.6f, Color.Hex(0xFFF6B0))])
            builder.Lathe(
                engine.Position + new Vector3(0, 0, (1 - share) * -0.3f),
                -Vector3.UnitZ,
                16,
                new(0, engine.Radius * 0.9f * share, MeshBuilder.Glowing(color, 1)),
                new(length * 0.25f, engine.Radius * 1.25f * share, MeshBuilder.Glowing(color, 1)),
                new(length * share, 0, MeshBuilder.Glowing(color, 1))
            );
        return builder.Build("fire", 60);
    }

    /// <summary>A trail behind each engine.</summary>
    public void AddTrails(SceneObject model, float seconds)
    {
        foreach (var engine in Engines)
        {
            var fire = new SceneObject("Engine", model.Transform);
            fire.Transform.LocalPosition = engine.Position;
            var trail = fire.Add<Trail>();
            trail.Color = Design.Paint.Glow;
            trail.Width = engine.Radius * 1.6f;
            trail.Seconds = seconds;
        }
    }
}
