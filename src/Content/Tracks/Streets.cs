using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The streets of a city: on each side, one follows the road on the ground, between two lines of light.</summary>
internal sealed class Streets(RoadFrame frame, Land land, Color light)
{
    private const float FromRoad = 40;
    private const float HalfWidth = 6;
    private const float LightWidth = 2;
    private const float AboveGround = 0.8f;
    private const int SectionsPerPart = 3;

    private readonly Color _line = MeshBuilder.Glowing(light, 0.35f);

    /// <param name="distance">Distance from a road's edge.</param>
    /// <param name="margin">Room that a thing needs on each side of the street.</param>
    public static bool IsAt(float distance, float margin) => MathF.Abs(distance - FromRoad) < HalfWidth + LightWidth + margin;

    public ModelPart Build(Material material)
    {
        var builder = new MeshBuilder();
        for (int section = 0; section < frame.Count; section += SectionsPerPart)
            foreach (int side in (int[])[-1, 1])
            {
                int next = section + SectionsPerPart;
                if (!IsFree(section, side) || !IsFree(next, side) || IsFolded(section, next, side))
                    continue;
                AddStrip(builder, section, next, side, -HalfWidth, HalfWidth, Color.Hex(0x3A3038));
                AddStrip(builder, section, next, side, -HalfWidth - LightWidth, -HalfWidth, _line);
                AddStrip(builder, section, next, side, HalfWidth, HalfWidth + LightWidth, _line);
            }
        return new ModelPart(builder.Build("streets"), material) { VisibleDistance = 900, CastsShadow = false };
    }

    /// <summary>Whether no other part of the lap runs there.</summary>
    private bool IsFree(int section, int side)
    {
        var at = PointAt(section, side, 0);
        return frame.DistanceTo(at) > frame[section].HalfWidth + FromRoad * 0.8f;
    }

    /// <summary>Whether the street would run backwards, as it does inside a tight bend.</summary>
    private bool IsFolded(int section, int next, int side) =>
        Vector3.Dot(PointAt(next, side, 0) - PointAt(section, side, 0), frame[section].Forward) < TrackLine.Spacing;

    private void AddStrip(MeshBuilder builder, int section, int next, int side, float from, float to, Color color) =>
        builder.QuadOn(
            side,
            PointAt(section, side, from),
            PointAt(next, side, from),
            PointAt(next, side, to),
            PointAt(section, side, to),
            color
        );

    private Vector3 PointAt(int section, int side, float aside)
    {
        var road = frame[section];
        var point = road.Position + Vectors.Level(road.Right) * (side * (road.HalfWidth + FromRoad + aside));
        return point with { Y = land.HeightAt(point.X, point.Z) + AboveGround };
    }
}
