using System.Numerics;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>A rectangle by its lower left corner and size.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    /// <summary>The smallest rectangle that contains both.</summary>
    public static Rect Combine(Rect a, Rect b) => FromCorners(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max));

    /// <summary>The part that both have in common; empty if they don't overlap.</summary>
    public static Rect Common(Rect a, Rect b) => FromCorners(Vector2.Max(a.Min, b.Min), Vector2.Min(a.Max, b.Max));

    public Rect GrownBy(float margin) => new(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin);

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    public bool Overlaps(Rect other) =>
        other.X < X + Width && X < other.X + other.Width && other.Y < Y + Height && Y < other.Y + other.Height;

    /// <summary>The way from the nearest edges to those of the other one. It is 0 along an axis on which both overlap.</summary>
    public Vector2 GapTo(Rect other) => Vector2.Max(other.Min - Max, Vector2.Zero) + Vector2.Min(other.Max - Min, Vector2.Zero);
}

/// <summary>A box along the axes by its centre and half size.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 HalfSize)
{
    public Vector3 Min => Centre - HalfSize;
    public Vector3 Max => Centre + HalfSize;

    public static Bounds FromCorners(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);
}

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}
