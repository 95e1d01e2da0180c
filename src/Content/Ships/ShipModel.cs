using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ships;

/// <summary>Where fire leaves a ship, towards the back.</summary>
public readonly record struct EnginePoint(Vector3 Place, float Radius);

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

    /// <summary>For ships that are a few pixels large.</summary>
    public Mesh FarMesh { get; }

    public Material Material { get; }

    public IReadOnlyList<EnginePoint> Engines { get; }

    /// <summary>Half the box around the hull, a little inside the wing tips, for collisions.</summary>
    public Vector3 CollisionHalfSize => Mesh.Bounds.HalfSize * new Vector3(0.8f, 0.8f, 0.95f);
}
