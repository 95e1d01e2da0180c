/*
 * Builds small meshes out of turned profiles, balls and boxes, one mesh per method. Each method
 * fills its own MeshBuilder and ends with Build; they share only constants, keep nothing between
 * calls and can run in any order. A profile lists points as distance along the axis, radius and
 * colour, and the order of the points draws the outline. The cannon and the leech lie along Z with
 * their working end at +Z, while the quake, the shock and the cloak are built around the upright Y
 * axis.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Things that stand for weapons which fire no model of their own.</summary>
internal static class WeaponThings
{
    /// <summary>
    /// Sets the cloak's size but is not its outer edge: the bars stand at 0.97 of it, 2.91, and the
    /// rings reach 1.08 of it, 3.24. The height follows it too.
    /// </summary>
    public const float CloakRadius = 3;

    private static readonly Color White = Color.Hex(0xF2F5FA);
    private static readonly Color Dark = Color.Hex(0x333A4A);

    /// <summary>The ground breaks open in rings.</summary>
    public static Mesh Quake()
    {
        var rock = Color.Hex(0x4A5268);
        var fire = MeshBuilder.Glowing(Color.Hex(0xFF8A2A), 0.8f);
        var builder = new MeshBuilder();
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitY,
            28,
            new(-0.5f, 0.001f, Dark),
            new(-0.5f, 2.5f, Dark),
            new(0, 2.7f, rock),
            new(0.02f, 1.5f, rock),
            new(0.05f, 0.001f, fire)
        );
        // The inner ring has 7 spikes and the outer one 11, so that the wider circle does not look
        // bare.
        for (int ring = 0; ring < 2; ring++)
        for (int i = 0; i < 7 + ring * 4; i++)
        {
            // The outer ring is turned by half a step, which keeps its spikes from lining up with
            // the inner ones at the start of the circle.
            var rim = Vectors.OnCircle(i + ring * 0.5f, 7 + ring * 4);
            var outward = new Vector3(rim.X, 0, rim.Y);
            // The remainder is taken before the multiplication, so heights repeat in threes: 2.3,
            // 2.7 and 3.1 in the inner ring, 1.2, 1.6 and 2.0 in the outer one.
            float height = 2.3f - ring * 1.1f + i % 3 * 0.4f;
            // Adding half of the outward direction to the upright one tilts each spike away from
            // the middle by about 27 degrees.
            builder.Lathe(
                outward * (0.95f + ring),
                Vectors.Normalise(outward * 0.5f + Vector3.UnitY),
                5,
                new(-0.3f, 0.48f, rock),
                new(height * 0.6f, 0.34f, rock),
                new(height, 0, fire)
            );
        }
        return builder.Build("quake thing", 20);
    }

    /// <summary>Six barrels that turn.</summary>
    public static Mesh Cannon()
    {
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        var yellow = Color.Hex(0xFFB020);
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            24,
            new(-2.6f, 0.001f, Dark),
            new(-2.6f, 0.9f, Dark),
            new(-2.2f, 1.3f, yellow),
            new(-0.4f, 1.3f, yellow),
            new(-0.2f, 1.1f, White),
            new(0, 1.1f, White),
            new(0, 0.001f, Dark)
        );
        for (int i = 0; i < 6; i++)
        {
            var rim = Vectors.OnCircle(i, 6);
            // Six places on a circle lie as far apart as its radius, 0.72. That is twice the
            // muzzle radius of 0.36 below, so neighbouring muzzles just touch; a wider muzzle
            // needs a wider circle.
            var place = new Vector3(rim, 0) * 0.72f;
            // The last point steps back from 3.1 to 2.9, which hollows out the muzzle and puts the
            // glow at the bottom of it.
            builder.Lathe(
                place,
                Vector3.UnitZ,
                12,
                new(0, 0.28f, White),
                new(2.6f, 0.28f, White),
                new(2.6f, 0.36f, Dark),
                new(3.1f, 0.36f, Dark),
                new(3.1f, 0.2f, Dark),
                new(2.9f, 0.001f, MeshBuilder.Glowing(Color.Hex(0xFF8A2A), 1))
            );
        }
        // A clamp around the barrels. They reach out to 0.72 + 0.28 = 1.0, so its inner edge at
        // 0.9 is sunk into them and its outer edge at 1.16 stands clear.
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            24,
            new(1.5f, 0.9f, yellow),
            new(1.5f, 1.16f, yellow),
            new(1.85f, 1.16f, yellow),
            new(1.85f, 0.9f, yellow)
        );
        builder.Box(new Vector3(0, -1.5f, -1.3f), new Vector3(0.5f, 0.5f, 0.8f), Dark);
        return builder.Build("cannon", 30);
    }

    /// <summary>Three claws around a green light.</summary>
    public static Mesh Leech()
    {
        var green = MeshBuilder.Glowing(Color.Hex(0x4BE695), 1);
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            24,
            new(-2, 0.001f, Dark),
            new(-2, 0.8f, Dark),
            new(-1, 1.2f, White),
            new(-0.2f, 1.2f, White),
            new(0, 0.9f, Color.Hex(0x22C976)),
            new(0, 0.001f, Dark)
        );
        builder.Ball(new Vector3(0, 0, 1), new Vector3(0.72f), green, 16);
        for (int claw = 0; claw < 3; claw++)
        for (int i = 0; i < 9; i++)
        {
            // The quarter turn points the first claw straight up; the others follow at 120
            // degrees.
            var (sine, cosine) = MathF.SinCos(claw * MathF.Tau / 3 + MathF.PI / 2);
            // Half a sine wave bends the claw around the light: it starts at 1.1, is widest at
            // about 1.85 for ball 4 and closes to about 1.18 at ball 8.
            float reach = 1.1f + MathF.Sin(i * 0.38f) * 0.75f;
            // The balls shrink from 0.36 to 0.12 towards the tip. The radius would reach zero at
            // ball 12, so a longer claw needs a smaller step.
            builder.Ball(
                new Vector3(cosine * reach, sine * reach, i * 0.33f - 0.3f),
                new Vector3(0.36f - i * 0.03f),
                i < 7 ? White : green,
                10
            );
        }
        return builder.Build("leech", 40);
    }

    /// <summary>A coil with a spark on top.</summary>
    public static Mesh Shock()
    {
        var blue = MeshBuilder.Glowing(Color.Hex(0x35B6FF), 0.9f);
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        // The profile stops at the top without closing to the axis; the ball added further down
        // covers that end.
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitY,
            28,
            new(-2, 0.001f, Dark),
            new(-2, 1.5f, Dark),
            new(-1.6f, 1.5f, White),
            new(-1.4f, 1.1f, White),
            new(-1.4f, 0.5f, Dark),
            new(1.4f, 0.4f, Dark)
        );
        // The coils sit 0.5 apart and are 0.26 thick, so the core shows between them. Their radius
        // falls from 1.15 to 0.75 on the way up.
        for (int i = 0; i < 5; i++)
            builder.Lathe(
                new Vector3(0, i * 0.5f - 1.05f, 0),
                Vector3.UnitY,
                28,
                new(-0.13f, 0.5f, blue),
                new(-0.1f, 1.15f - i * 0.1f, blue),
                new(0.1f, 1.15f - i * 0.1f, blue),
                new(0.13f, 0.5f, blue)
            );
        builder.Ball(new Vector3(0, 1.9f, 0), new Vector3(0.72f), White, 18);
        for (int i = 0; i < 5; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 5 + 0.4f);
            // Odd sparks rise more steeply than even ones, 0.85 against 0.35, which makes the star
            // uneven.
            var way = new Vector3(cosine, 0.35f + i % 2 * 0.5f, sine);
            builder.Lathe(
                new Vector3(0, 1.9f, 0) + way * 0.6f,
                way,
                5,
                new(0, 0.14f, MeshBuilder.Glowing(Color.White, 1)),
                new(0.9f, 0, blue)
            );
        }
        return builder.Build("shock", 35);
    }

    /// <summary>A curtain of light between two rings, open towards the nose of what it hides.</summary>
    public static Mesh Cloak()
    {
        const int bars = 22;
        const float height = CloakRadius * 0.85f;
        var light = MeshBuilder.Glowing(Palette.Cyan, 0.7f);
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        // Both rings are added before Transform is set for the bars. Their profile returns to its
        // first point, which closes the inner wall.
        foreach (float y in (ReadOnlySpan<float>)[-height, height])
            builder.Lathe(
                new Vector3(0, y, 0),
                Vector3.UnitY,
                40,
                new(-0.1f, CloakRadius * 0.86f, Dark),
                new(-0.1f, CloakRadius * 1.08f, White),
                new(0.1f, CloakRadius * 1.08f, White),
                new(0.1f, CloakRadius * 0.86f, Dark),
                new(-0.1f, CloakRadius * 0.86f, Dark)
            );
        for (int i = 0; i < bars; i++)
        {
            // Angles count from +Z, the nose. The bars run from 55 to 305 degrees and leave a gap
            // of 110 in front. The float in the divisor avoids whole-number division, which would
            // put all bars but the last at 55.
            float angle = float.DegreesToRadians(i / (bars - 1f) * 250 + 55);
            var (sine, cosine) = MathF.SinCos(angle);
            // The turn has to come before the shift: each bar spins about its own middle until its
            // thin side faces outwards, and is then moved to its place on the circle.
            builder.Transform =
                Matrix4x4.CreateRotationY(angle) * Matrix4x4.CreateTranslation(new Vector3(sine, 0, cosine) * (CloakRadius * 0.97f));
            builder.Box(Vector3.Zero, new Vector3(CloakRadius * 0.07f, height, 0.03f), light);
        }
        return builder.Build("cloak", 30);
    }
}
