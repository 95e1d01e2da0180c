/*
 * Builds the picture once from the size that the stage has at the call, and does not follow later
 * changes. Draw lays the squares, then the weapon, then calls NamePart for three parts, which adds
 * a line, a dot and a name plate. Places count from the middle of the stage, right and down.
 */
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

    /// <summary>Size of the picture as a share of the shorter side of the paper.</summary>
    private const float PictureShare = 0.735f;

    private const float LabelWidth = 226;
    private const float LabelHeight = 36;
    private const float DotSize = 14;

    public static readonly ShapeStyle Paper = ShapeStyle.Gradient(
        Color.Hex(0x2458C8),
        Color.Hex(0x12307E),
        18,
        3,
        Color.White.WithAlpha(0.6f)
    );

    public static void Draw(InterfaceRect stage, WeaponType type)
    {
        var line = ShapeStyle.Plain(Color.White.WithAlpha(0.16f));
        // Starts one step in, so no line lies on the edge: a stage 600 wide gets 12 columns, at 48
        // to 576. The stage needs its size by now, as a width of zero gives none.
        for (float x = GridSpacing; x < stage.Width; x += GridSpacing)
            stage.Decoration("Column", Place.Left(2, x, 4, 4), line);
        for (float y = GridSpacing; y < stage.Height; y += GridSpacing)
            stage.Decoration("Row", Place.Top(2, y, 4, 4), line);
        float size = MathF.Min(stage.Width, stage.Height) * PictureShare;
        stage.Image("Diagram", Place.Centre(size, size), WeaponPictures.DiagramOf(type));
        // Middle of a plate that keeps 12 from the side and 30 from the lower edge. A stage of 600
        // by 400 gives (175, 152).
        var corner = new Vector2(stage.Width - LabelWidth, stage.Height - LabelHeight) / 2 - new Vector2(12, 30);
        // Upper left, upper right and lower right; the lower left corner stays free.
        Vector2[] labels = [-corner, corner with { Y = -corner.Y }, corner];
        // Parts holds shares of the picture, so 0.5 is its middle: at a size of 294, a part at
        // 0.75 lies 73.5 from it. It needs an entry for each label.
        for (int part = 0; part < labels.Length; part++)
            NamePart(stage, $"WEAPON_PARTS.{type}.{part + 1}", labels[part], (WeaponLook.Of(type).Parts[part] - new Vector2(0.5f)) * size);
    }

    /// <param name="label">Place of the name from the middle of the stage, down and to the right.</param>
    private static void NamePart(InterfaceRect stage, string key, Vector2 label, Vector2 part)
    {
        // The line starts at the edge of the plate that faces the middle: the lower one for a
        // plate above it, the upper one for a plate below.
        var from = label - new Vector2(0, MathF.Sign(label.Y) * LabelHeight / 2);
        var (way, middle) = (part - from, (part + from) / 2);
        var line = stage.Decoration("Line", Place.Centre(way.Length(), 3, middle.X, middle.Y), ShapeStyle.Plain(Color.White));
        // Y is turned round because places count it downwards, while the rotation takes it
        // upwards.
        line.LocalRotation = Rotations.Along(way with { Y = -way.Y });
        stage.Decoration(
            "Dot",
            Place.Centre(DotSize, DotSize, part.X, part.Y),
            ShapeStyle.Gradient(Palette.Hot, Palette.Hot, DotSize / 2, 2.5f, Color.White)
        );
        var plate = stage.Decoration("Part", Place.Centre(LabelWidth, LabelHeight, label.X, label.Y), Styles.SolidChip);
        plate.Text("Text", Place.Fill(10, 0, 10, 0), key, TextStyles.Label.Sized(20), align: 0.5f);
    }
}
