/*
 * Spins a single outline around the upright axis into the platform's mesh and adds it to the stage
 * with a brightened material.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Hub.Reveal;

/// <summary>The round platform that carries a new ship up.</summary>
internal static class RevealPlatform
{
    private const float Radius = 9.5f;

    /// <summary>Brightens the platform, so that it keeps some of its light in the dark.</summary>
    private static readonly Color Tint = new(1.5f, 1.5f, 1.5f, 1);

    public static void AddTo(SceneObject stage)
    {
        var dark = Color.Hex(0x1B2440);
        var light = MeshBuilder.Glowing(Palette.PlayerTop, 0.9f);
        var hot = MeshBuilder.Glowing(Color.Hex(0xFF3B4A), 0.75f);
        var white = Palette.Paper2;
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        // Each ring is a height, a radius and a colour, listed from the underside over the rim to
        // the middle of the top. The order is the outline itself, so a ring moved in the list
        // would fold the surface. The glowing red rim is the widest, at 9.6, and the last radius
        // of 0.01 all but closes the top.
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitY,
            64,
            new(-4, 3, dark),
            new(-3, Radius - 2, dark),
            new(-1.2f, Radius, white),
            new(-0.5f, Radius + 0.1f, hot),
            new(0, Radius, white),
            new(0.05f, Radius - 1, white),
            new(0.05f, Radius - 1.35f, light),
            new(0.06f, Radius - 4.2f, dark),
            new(0.07f, Radius - 4.5f, light),
            new(0.08f, 0.01f, dark)
        );
        stage.Transform.AddMesh("Platform", builder.Build("reveal platform", 20), new Material("reveal platform") { Tint = Tint });
    }
}
