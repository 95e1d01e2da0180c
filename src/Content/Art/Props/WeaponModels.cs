/*
 * Builds the meshes of missiles, rockets, plasma, mines, bombs and quakes once, when the class is
 * initialised, and keeps them in static properties. Build makes a lacquered MeshBuilder, lets a
 * drawing function fill it and turns it into a mesh; Flyer does this for the two slim shapes that
 * differ only in numbers. Colours are part of the meshes, so one material serves all.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>What ships shoot and drop, in the size of the track; what flies looks along the z axis.</summary>
public static class WeaponModels
{
    /// <summary>
    /// Static fields and properties are set in the order of the text. These two colours must stay
    /// above the meshes, whose drawing functions read them during that setup.
    /// </summary>
    private static readonly Color White = Color.Hex(0xF2F5FA);
    private static readonly Color Dark = Color.Hex(0x333A4A);

    /// <summary>The material of all weapons; the colours are in the meshes.</summary>
    public static Material Material { get; } = new("weapon");

    /// <summary>
    /// The hull reaches from -3.3 to 0.46 * 6.6 = 3.04, so it is a little shorter than the length
    /// given.
    /// </summary>
    public static Mesh Missile { get; } = Flyer("missile", Palette.Hot, length: 6.6f, radius: 0.55f, fins: 4);

    public static Mesh Rocket { get; } = Flyer("rocket", Color.Hex(0xFFB020), length: 4.4f, radius: 0.42f, fins: 3);

    /// <summary>A hot ball between rings.</summary>
    public static Mesh Plasma { get; } =
        Build(
            "plasma",
            builder =>
            {
                builder.Ball(Vector3.Zero, new Vector3(1.15f), MeshBuilder.Glowing(Palette.Opponent, 0.35f), 24);
                // A bright spot, 0.94 from the middle and 0.42 in radius. It stands out of the
                // ball by about 0.2 but stays inside the rings, which start at 1.55.
                builder.Ball(new Vector3(0.25f, 0.5f, 0.75f), new Vector3(0.42f), MeshBuilder.Glowing(Color.White, 0.8f), 12);
                // The profile ends on the point it began with, which closes the ring's inner wall.
                foreach (var axis in (ReadOnlySpan<Vector3>)[new(0.5f, 1, 0), new(-0.7f, 0.6f, 0.5f)])
                    builder.Lathe(
                        Vector3.Zero,
                        Vectors.Normalise(axis),
                        40,
                        new(-0.12f, 1.55f, White),
                        new(-0.12f, 1.8f, White),
                        new(0.12f, 1.8f, White),
                        new(0.12f, 1.55f, White),
                        new(-0.12f, 1.55f, White)
                    );
                for (int i = 0; i < 5; i++)
                {
                    // Five sparks on a tilted ellipse; those with an odd number are larger, 0.28
                    // instead of 0.2.
                    var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 5 + 0.5f);
                    builder.Ball(
                        new Vector3(cosine * 1.9f, sine * 1.5f, sine * 0.8f),
                        new Vector3(0.2f + i % 2 * 0.08f),
                        MeshBuilder.Glowing(Palette.OpponentTop, 0.6f),
                        10
                    );
                }
            }
        );

    /// <summary>A ball with spines and a light between them.</summary>
    public static Mesh Mine { get; } =
        Build(
            "mine",
            builder =>
            {
                builder.Ball(Vector3.Zero, new Vector3(1.3f), Dark, 16);
                // The belt lies 0.04 outside the ball, or the ball would hide it.
                builder.Lathe(
                    new Vector3(0, -0.18f, 0),
                    Vector3.UnitY,
                    16,
                    new(0, 1.34f, Palette.Hot),
                    new(0.36f, 1.34f, MeshBuilder.Glowing(Palette.Hot, 1))
                );
                for (int i = 0; i < 14; i++)
                {
                    // Equal steps in height, from 0.93 to -0.93, share out the ball's surface
                    // evenly. Never reaching 1 keeps the spines off the poles.
                    float up = 1 - (i + 0.5f) * 2 / 14;
                    var (sine, cosine) = MathF.SinCos(i * 2.4f);
                    // The root makes the direction one unit long, so the spines start at 1.1,
                    // inside the ball, and end at 2.05.
                    var way = new Vector3(cosine * MathF.Sqrt(1 - up * up), up, sine * MathF.Sqrt(1 - up * up));
                    builder.Lathe(way * 1.1f, way, 6, new(0, 0.26f, White), new(0.95f, 0, Palette.Hot));
                }
            }
        );

    /// <summary>A round bomb with a fuse that glows.</summary>
    public static Mesh Bomb { get; } =
        Build(
            "bomb",
            builder =>
            {
                builder.Ball(Vector3.Zero, new Vector3(1.7f), Color.Hex(0x232A3C), 20);
                builder.Lathe(new Vector3(0, -0.25f, 0), Vector3.UnitY, 20, new(0, 1.72f, White), new(0.5f, 1.72f, White));
                // The cap starts at 1.5, inside the ball of 1.7, so no gap shows, and the last
                // point at radius 0 closes its top.
                builder.Lathe(new Vector3(0, 1.5f, 0), Vector3.UnitY, 12, new(0, 0.55f, Dark), new(0.5f, 0.5f, Dark), new(0.5f, 0, Dark));
                builder.Lathe(new Vector3(0, 2, 0), new Vector3(0.4f, 1, 0), 8, new(0, 0.1f, White), new(0.7f, 0.1f, White));
                // Placed by hand at the end of the leaning fuse; whoever moves one has to move the
                // other.
                builder.Ball(new Vector3(0.3f, 2.8f, 0), new Vector3(0.28f), MeshBuilder.Glowing(Color.Hex(0xFFC04A), 1), 8);
            }
        );

    /// <summary>A wave of broken ground as wide as a lane.</summary>
    public static Mesh Quake { get; } =
        Build(
            "quake",
            builder =>
            {
                // A fixed seed gives the same wave in each run. Each spike draws twice, first for
                // height and then for lean, so another draw in between changes all that follow.
                var random = new Random(4);
                for (int i = -7; i <= 7; i++)
                {
                    // Highest in the middle, from 4.6 to 5.6, and lowest at the ends, from 1.45 to
                    // 2.45.
                    float height = 4.6f - MathF.Abs(i) * 0.45f + random.NextSingle();
                    // The ends trail 3.15 behind the middle, so the wave is shaped like an
                    // arrowhead along the z axis.
                    var foot = new Vector3(i * 1.05f, 0, MathF.Abs(i) * -0.45f);
                    // Leans forward, and the outer spikes also lean outwards.
                    var way = new Vector3(i * 0.04f, 1, 0.3f + random.NextSingle() * 0.3f);
                    builder.Lathe(
                        foot,
                        way,
                        5,
                        new(-0.5f, 1, Dark),
                        new(height * 0.5f, 0.7f, Dark),
                        new(height, 0, MeshBuilder.Glowing(Color.Hex(0xFF8A2A), 0.8f))
                    );
                }
            }
        );

    private static Mesh Flyer(string name, Color color, float length, float radius, int fins) =>
        Build(
            name,
            builder =>
            {
                float tail = -length / 2;
                // The first point lies one radius inside the tail with radius 0, which makes a
                // glowing hollow for the engine. From there the profile goes back to the tail and
                // then forward to the nose.
                builder.Lathe(
                    Vector3.Zero,
                    Vector3.UnitZ,
                    14,
                    new(tail + radius, 0, MeshBuilder.Glowing(Color.Hex(0xFFD9A0), 1)),
                    new(tail, radius * 0.7f, Dark),
                    new(tail + radius * 0.5f, radius, Dark),
                    new(length * 0.08f, radius, White),
                    new(length * 0.1f, radius * 1.05f, color),
                    new(length * 0.2f, radius, color),
                    new(length * 0.36f, radius * 0.66f, color),
                    new(length * 0.46f, 0.02f, color)
                );
                // Fins start at 0.9 radii, just within the hull's full radius, and end at 2.7.
                // Their tips reach back behind the tail by 0.02 of the length, which sweeps them.
                for (int i = 0; i < fins; i++)
                {
                    var rim = Vectors.OnCircle(i + 0.5f, fins);
                    var outward = new Vector3(rim, 0);
                    builder.Quad(OnFin(0.9f, 0.3f), OnFin(2.7f, 0.08f), OnFin(2.7f, -0.02f), OnFin(0.9f, 0.02f), color);

                    Vector3 OnFin(float away, float ahead) => outward * (radius * away) + Vector3.UnitZ * (tail + ahead * length);
                }
            }
        );

    private static Mesh Build(string name, Action<MeshBuilder> draw)
    {
        // The surface is set before drawing, and no drawing function here changes it.
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        draw(builder);
        return builder.Build(name, 40);
    }
}
