/*
 * Paints flat sprites pixel by pixel: logos of teams, signs of bends and flags of places. Register
 * gives the asset library a name and a painting function for each; the function gets a fresh
 * square canvas, which then becomes the sprite's texture. Logos go through PaintLogo, signs
 * through Lettering, and flags through PaintFlag, which asks a function for the colour at each
 * place. ShotOfTeam goes its own way: it paints at once and returns a shot of a flag mesh instead
 * of a sprite.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Flat pictures: the teams' logos, signs for the kinds of bends, and flags.</summary>
public static class SignPictures
{
    private const int Size = 192;

    /// <summary>Kinds of bends: the road from above, in the strokes of the letters.</summary>
    private static readonly Dictionary<Stretch, string> Bends = new()
    {
        [Stretch.Straight] = "26 20|02 20 42",
        [Stretch.Bend] = "06 03 12 42|31 42 33",
        [Stretch.Hairpin] = "06 02 11 31 42 45|33 45 54",
        [Stretch.Chicane] = "16 14 32 30|21 30 41",
        [Stretch.S] = "46 45 34 14 03 02 11 41|30 41 32",
        [Stretch.Slalom] = "26 15 34 13 32 21 20",
        [Stretch.Bottleneck] = "06 14 12 00|46 34 32 40",
        [Stretch.Slope] = "06 40 46 06",
        [Stretch.Jump] = "06 24|30 41 52|36 56",
        [Stretch.Loop] = "06 46|26 45 42 31 11 02 05 26",
    };

    public static void Register()
    {
        // These teams have designs of their own in the list. The three after it take theirs from
        // elsewhere, and RENQUIL_ADV shows the same logo as RENQUIL.
        foreach (var design in TeamShips.All)
            RegisterTeam(design.Team, design);
        RegisterTeam(Team.GASTRE, TeamShips.Freight[0]);
        RegisterTeam(Team.NUBRAK, TeamShips.Golden);
        RegisterTeam(Team.RENQUIL_ADV, TeamShips.All[(int)Team.RENQUIL]);

        // Points are a column and a row, and a bar starts a new stroke. Straight is a line from 26
        // to 20 and then a head with its point at 20.
        foreach (var (bend, strokes) in Bends)
            Register($"CHALLENGE_{bend}", canvas => Lettering.PaintSign(canvas, strokes, new Vector2(Size / 2f), Size * 0.7f, Color.White));

        Register($"LOCATION_{Location.ITALY}", canvas => PaintBands(canvas, isUpright: true, 0x1B9A4B, 0xF4F6FA, 0xD02B3A));
        Register($"LOCATION_{Location.WALES}", PaintWales);
        Register($"LOCATION_{Location.USA}", PaintUsa);
        Register($"LOCATION_{Location.GREENLAND}", PaintGreenland);
        Register($"LOCATION_{Location.AUSTRALIA}", PaintAustralia);
    }

    /// <summary>The logo on a square flag.</summary>
    internal static ModelShot ShotOfTeam(Team team)
    {
        // The team's number is the index, so the list must stay in the order of the enum, and a
        // team beyond its end throws.
        var paint = TeamShips.All[(int)team].Paint;
        var canvas = new PaintCanvas(Size, Size);
        // Fills the whole square first, so that the cloth is white around the plate.
        canvas.Fill(0, 0, Size, Size, Color.White);
        PaintLogo(canvas, $"{team}", paint.Main, paint.Second);
        // One size for mesh, quad and texture makes a single quad that shows the picture once.
        var size = new Vector2(2);
        var cloth = FlatMeshCreator.CreateMesh(
            new()
            {
                MeshSize = size,
                QuadSize = size,
                TextureSize = size,
            },
            out _
        );
        var flag = new Material("flag") { Texture = canvas.ToTexture($"{team} flag") };
        return new ModelShot(new PicturePart(cloth, flag, Matrix4x4.Identity))
        {
            Eye = new Vector3(0, 0, -8),
            FieldOfView = 18,
            Light = Studio.Light,
        };
    }

    private static void RegisterTeam(Team team, ShipDesign design)
    {
        Register($"TEAM_{team}", canvas => PaintLogo(canvas, design.Name, design.Paint.Main, design.Paint.Second));
        // The plate is clear and only bars and letter are inked, so the shape alone remains.
        Register($"TEAM_{team} MONOTONE", canvas => PaintLogo(canvas, design.Name, Color.Clear, Color.White));
    }

    private static void Register(string name, Action<PaintCanvas> paint) =>
        AssetLibrary.Register(
            name,
            () =>
            {
                var canvas = new PaintCanvas(Size, Size);
                paint(canvas);
                return new Sprite(name, canvas.ToTexture(name));
            }
        );

    /// <summary>The first letter on a leaning plate between two bars.</summary>
    private static void PaintLogo(PaintCanvas canvas, string team, Color ground, Color ink)
    {
        // Painted row by row, since the shift differs between rows. 24 rows stay free above and
        // below.
        for (int y = 24; y < Size - 24; y++)
        {
            // 0 in the middle row and opposite above and below it, so the logo leans without
            // leaving the middle. There the plate spans 30 to 162 and the bars 14 to 22 and 170 to
            // 178.
            int lean = (int)((Size / 2 - y) * Styles.Lean);
            canvas.Fill(30 + lean, y, Size - 30 + lean, y + 1, ground);
            canvas.Fill(14 + lean, y, 22 + lean, y + 1, ink);
            canvas.Fill(Size - 22 + lean, y, Size - 14 + lean, y + 1, ink);
        }
        // Comes after the plate, which would cover it otherwise. An empty name throws here.
        Lettering.Paint(canvas, team[..1], new Vector2(Size / 2f), Size * 0.55f, ink);
    }

    /// <summary>
    /// PaintFlag passes places below 1, so the index stays within the colours: with three of them,
    /// 0.34 gives 1 and 0.99 gives 2.
    /// </summary>
    private static void PaintBands(PaintCanvas canvas, bool isUpright, params uint[] colors) =>
        PaintFlag(canvas, (x, y) => Color.Hex(colors[(int)((isUpright ? x : y) * colors.Length)]));

    private static void PaintWales(PaintCanvas canvas)
    {
        // The bands have to come first, as the sign is drawn over them.
        PaintBands(canvas, isUpright: false, 0xF4F6FA, 0x1B9A4B);
        Lettering.PaintSign(canvas, "02 11 22 31 41 42|22 24 06|24 35 46|33 53 44", new Vector2(Size / 2f), 76, Color.Hex(0xD02B3A));
    }

    private static void PaintUsa(PaintCanvas canvas) =>
        PaintFlag(
            canvas,
            (x, y) =>
            {
                // Outside the upper left field lie nine stripes; the even ones are red, so the
                // first and the last are.
                if (x > 0.45f || y > 0.54f)
                    return Color.Hex((int)(y * 9) % 2 == 0 ? 0xD02B3Au : 0xF4F6FA);
                // Each star is a dot in a cell of a grid, 12 across and 8 down. On 192 by 128
                // pixels the cells are 16 by 16, so the dots are round.
                bool isStar = new Vector2(x * 12 % 1 - 0.5f, y * 8 % 1 - 0.5f).Length() < 0.3f;
                return Color.Hex(isStar ? 0xF4F6FAu : 0x22408A);
            }
        );

    private static void PaintGreenland(PaintCanvas canvas) =>
        PaintFlag(
            canvas,
            (x, y) =>
            {
                // x is stretched by 1.5 because the flag is that much wider than high; without it
                // the disc would be an ellipse. Its middle is at 0.6 / 1.5 = 0.4.
                bool isInDisc = new Vector2(x * 1.5f - 0.6f, y - 0.5f).Length() < 0.33f;
                // White above and red below, swapped inside the disc: the lower half is white
                // where both tests hold.
                return Color.Hex(y > 0.5f == isInDisc ? 0xF4F6FAu : 0xD02B3A);
            }
        );

    private static void PaintAustralia(PaintCanvas canvas)
    {
        // x and y are the middle of a star, z its radius as a share of the flag's height.
        Vector3[] stars =
        [
            new(0.25f, 0.77f, 0.1f),
            new(0.75f, 0.2f, 0.055f),
            new(0.75f, 0.82f, 0.055f),
            new(0.62f, 0.48f, 0.055f),
            new(0.88f, 0.42f, 0.055f),
        ];
        PaintFlag(
            canvas,
            (x, y) =>
            {
                if (stars.Any(star => new Vector2((x - star.X) * 1.5f, y - star.Y).Length() < star.Z))
                    return Color.Hex(0xF4F6FA);
                if (x > 0.5f || y > 0.5f)
                    return Color.Hex(0x22408A);
                // Distance to the nearer arm of the upright cross, around the middle of the upper
                // left quarter.
                float cross = MathF.Min(MathF.Abs(x - 0.25f) * 1.5f, MathF.Abs(y - 0.25f));
                // Not stretched, so that the diagonals run exactly through the quarter's corners.
                float diagonal = MathF.Abs(MathF.Abs(x - 0.25f) - MathF.Abs(y - 0.25f));
                // The first match wins: red lies over its white border, and both lie over the
                // diagonals. A distance of 0.06 is white.
                return Color.Hex(
                    cross < 0.045f ? 0xD02B3Au
                    : cross < 0.085f || diagonal < 0.035f ? 0xF4F6FAu
                    : 0x22408A
                );
            }
        );
    }

    /// <summary>Paints a flag of three to two in the middle of the picture. x and y go from 0 to 1 from the upper left.</summary>
    private static void PaintFlag(PaintCanvas canvas, Func<float, float, Color> colorAt)
    {
        // 128 of 192 rows, with 32 left free above and below.
        const int Top = Size / 6;
        const int Height = Size * 2 / 3;
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Size; x++)
            canvas[x, Top + y] = colorAt((x + 0.5f) / Size, (y + 0.5f) / Height);
    }
}
