using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Merge.Armoury;

/// <summary>A weapon seen from the side, on squared paper, with the names of its parts.</summary>
internal static class WeaponDiagram
{
    private const float GridSpacing = 48;
    private const float PictureSize = 316;
    private const float LabelWidth = 226;
    private const float LabelHeight = 36;
    private const float DotSize = 14;

    public static readonly ShapeStyle Paper = ShapeStyle.Gradient(Color.Hex(0x2458C8), Color.Hex(0x12307E), 18, 3, Color.White.WithAlpha(0.6f));

    /// <summary>Where the parts are in the picture, from 0 to 1 and from its upper left: named above left, above right and below right.</summary>
    private static readonly Dictionary<WeaponType, Vector2[]> Parts = new()
    {
        [WeaponType.MISSILE] = [new(0.2f, 0.47f), new(0.88f, 0.25f), new(0.6f, 0.56f)],
        [WeaponType.ROCKET] = [new(0.32f, 0.3f), new(0.89f, 0.3f), new(0.5f, 0.75f)],
        [WeaponType.PLASMA] = [new(0.3f, 0.35f), new(0.6f, 0.4f), new(0.92f, 0.55f)],
        [WeaponType.QUAKE] = [new(0.22f, 0.24f), new(0.62f, 0.18f), new(0.8f, 0.78f)],
        [WeaponType.MINES] = [new(0.32f, 0.2f), new(0.76f, 0.4f), new(0.46f, 0.74f)],
        [WeaponType.CANNON] = [new(0.08f, 0.4f), new(0.8f, 0.4f), new(0.27f, 0.62f)],
        [WeaponType.BOMB] = [new(0.5f, 0.1f), new(0.7f, 0.4f), new(0.82f, 0.78f)],
        [WeaponType.LEECH] = [new(0.28f, 0.2f), new(0.78f, 0.4f), new(0.36f, 0.5f)],
        [WeaponType.SHOCK] = [new(0.42f, 0.12f), new(0.58f, 0.28f), new(0.6f, 0.65f)],
        [WeaponType.CLOAK] = [new(0.36f, 0.3f), new(0.6f, 0.42f), new(0.74f, 0.92f)],
    };

    public static void Draw(InterfaceRect stage, WeaponType type)
    {
        var line = ShapeStyle.Plain(Color.White.WithAlpha(0.16f));
        for (float x = GridSpacing; x < stage.Width; x += GridSpacing)
            stage.Decoration("Column", Place.Left(2, x, 4, 4), line);
        for (float y = GridSpacing; y < stage.Height; y += GridSpacing)
            stage.Decoration("Row", Place.Top(2, y, 4, 4), line);
        stage.Image("Diagram", Place.Centre(PictureSize, PictureSize), WeaponPictures.DiagramOf(type));
        var corner = new Vector2(stage.Width - LabelWidth, stage.Height - LabelHeight) / 2 - new Vector2(12, 18);
        Vector2[] labels = [-corner, corner with { Y = -corner.Y }, corner];
        for (int part = 0; part < labels.Length; part++)
            NamePart(stage, $"WEAPON_PARTS.{type}.{part + 1}", labels[part], (Parts[type][part] - new Vector2(0.5f)) * PictureSize);
    }

    /// <param name="label">Place of the name from the middle of the stage, down and to the right.</param>
    private static void NamePart(InterfaceRect stage, string key, Vector2 label, Vector2 part)
    {
        var from = label - new Vector2(0, MathF.Sign(label.Y) * LabelHeight / 2);
        var (way, middle) = (part - from, (part + from) / 2);
        var line = stage.Decoration("Line", Place.Centre(way.Length(), 3, middle.X, middle.Y), ShapeStyle.Plain(Color.White));
        line.LocalRotation = Rotations.Along(way with { Y = -way.Y });
        stage.Decoration("Dot", Place.Centre(DotSize, DotSize, part.X, part.Y), ShapeStyle.Gradient(Pal.Hot, Pal.Hot, DotSize / 2, 2.5f, Color.White));
        var plate = stage.Decoration("Part", Place.Centre(LabelWidth, LabelHeight, label.X, label.Y), Styles.SolidChip);
        plate.Text("Text", Place.Fill(10, 0, 10, 0), key, TextStyles.Label.Sized(20), align: 0.5f);
    }
}
