using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Pilots with closed helmets in their team's colours; they look against the z axis.</summary>
internal static class PilotModels
{
    private const int Around = 112;
    private const int Rows = 76;

    private static readonly Color Dark = Color.Hex(0x1A2030);

    private enum Part
    {
        Shell,
        Stripe,
        Rim,
        Visor,
    }

    /// <summary>The style chooses stripes and the shape of the visor.</summary>
    public static Mesh Build(string name, Color main, Color second, Color visor, int style)
    {
        var builder = new MeshBuilder();
        AddHelmet(builder, main, second, visor, style);
        AddEarpieces(builder, second, visor);
        AddCollar(builder, main, second);
        return builder.Build(name, 40);
    }

    public static Mesh Helmet(string name, Color main, Color second, Color visor, int style)
    {
        var builder = new MeshBuilder();
        AddHelmet(builder, main, second, visor, style);
        AddEarpieces(builder, second, visor);
        return builder.Build(name, 40);
    }

    private static void AddHelmet(MeshBuilder builder, Color main, Color second, Color visor, int style)
    {
        for (int side = 0; side < Around; side++)
        for (int row = 0; row < Rows; row++)
        {
            var part = PartAt((OnHelmet(side, row) + OnHelmet(side + 1, row + 1)) / 2, style);
            var (color, surface, size) = part switch
            {
                Part.Visor => (visor, new Vector2(1, 0.35f), 0.985f),
                Part.Rim => (Dark, new Vector2(0.3f, 0), 1.02f),
                Part.Stripe => (second, new Vector2(0.8f, 0.03f), 1f),
                _ => (main, new Vector2(0.8f, 0.03f), 1f),
            };
            builder.Surface = surface;
            builder.Quad(
                OnHelmet(side, row) * size,
                OnHelmet(side, row + 1) * size,
                OnHelmet(side + 1, row + 1) * size,
                OnHelmet(side + 1, row) * size,
                color
            );
        }
    }

    private static void AddEarpieces(MeshBuilder builder, Color second, Color visor)
    {
        var light = MeshBuilder.Glowing(visor.Lighter(0.3f), 0.7f);
        builder.Surface = new Vector2(0.6f, 0.2f);
        foreach (int side in (int[])[-1, 1])
            builder.Lathe(
                new Vector3(0.8f * side, -0.06f, 0),
                Vector3.UnitX * side,
                18,
                new(0, 0.36f, second),
                new(0.14f, 0.34f, second),
                new(0.17f, 0.25f, Dark),
                new(0.15f, 0.2f, light),
                new(0.15f, 0, light)
            );
    }

    private static void AddCollar(MeshBuilder builder, Color main, Color second)
    {
        builder.Surface = new Vector2(0.4f, 0);
        builder.Lathe(
            new Vector3(0, -1.25f, 0),
            Vector3.UnitY,
            26,
            new(-0.9f, 1.3f, main),
            new(-0.35f, 1.22f, main),
            new(-0.05f, 0.95f, second),
            new(0.12f, 0.72f, Dark),
            new(0.42f, 0.62f, Dark)
        );
    }

    /// <summary>A ball with a chin.</summary>
    private static Vector3 OnHelmet(int side, int row)
    {
        var (aside, front) = MathF.SinCos(side * MathF.Tau / Around);
        var (up, level) = MathF.SinCos((row / (float)Rows - 0.5f) * MathF.PI);
        bool isFront = front > 0;
        float jaw = up < -0.1f ? (up + 0.1f) * (isFront ? 0.06f : -0.05f) : 0;
        float chin = up < 0 && isFront ? -up * 0.16f : 0;
        return new Vector3(aside * level * (0.88f + jaw), up, -(front * level * 1.04f + chin));
    }

    private static Part PartAt(Vector3 place, int style)
    {
        float angle = MathF.Abs(MathF.Atan2(place.X, -place.Z));
        float top = 0.34f - 0.1f * angle * angle;
        float bottom = -0.3f + (style % 2 == 0 ? 0.16f * angle : -0.05f * angle * angle);
        if (angle < 1.12f && place.Y < top && place.Y > bottom)
            return Part.Visor;
        if (angle < 1.25f && place.Y < top + 0.1f && place.Y > bottom - 0.1f)
            return Part.Rim;
        float aside = MathF.Abs(place.X);
        bool isStriped = (style % 3) switch
        {
            0 => aside < 0.16f,
            1 => aside < 0.07f || MathF.Abs(aside - 0.42f) < 0.09f,
            _ => aside < 0.07f || place.Y < -0.35f,
        };
        return isStriped ? Part.Stripe : Part.Shell;
    }
}
