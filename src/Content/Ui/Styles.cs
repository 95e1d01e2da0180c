using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>The looks of panels, cards, buttons and badges.</summary>
public static class Styles
{
    /// <summary>Buttons, tabs, chips and bars lean forward like the italic type; everything else stands upright.</summary>
    public const float Lean = 0.16f;

    public static readonly ShapeStyle MenuBackground = ShapeStyle.Gradient(Pal.MenuTop, Pal.Ink, 0);

    public static readonly ShapeStyle Panel = ShapeStyle
        .Gradient(Pal.PanelTop, Pal.PanelBottom, 14, 2, Pal.PanelLine)
        .WithShadow(10, 0.4f, 5);

    public static readonly ShapeStyle Popup = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 22).WithShadow(30, 0.6f, 10);

    /// <summary>Behind a popup, over everything else.</summary>
    public static readonly ShapeStyle Dim = ShapeStyle.Plain(Pal.Ink.WithAlpha(0.85f));

    public static readonly ShapeStyle Header = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 0);

    public static readonly ShapeStyle Primary = Button(Pal.HotTop, Pal.Hot, Pal.HotEdge);
    public static readonly ShapeStyle Buy = Button(Pal.GoodTop, Pal.Good, Pal.GoodEdge);
    public static readonly ShapeStyle Secondary = Button(Color.Hex(0x3D5290), Pal.Ink3, Color.Hex(0x0D1530));
    public static readonly ShapeStyle Light = Button(Pal.Paper, Pal.Paper2, Pal.Paper3, line: 1, gloss: 0);

    public static readonly ShapeStyle Disabled = ShapeStyle
        .Gradient(Color.Hex(0x5B6580), Color.Hex(0x474F66), 11, 2, Color.White.WithAlpha(0.08f))
        .WithPlate(Color.Hex(0x30374A), 5)
        .Leaning(Lean);

    public static readonly ShapeStyle Tab = ShapeStyle
        .Gradient(Color.Hex(0x4A61A4, 0.55f), Color.Hex(0x2A3A70, 0.55f), 10, 1.5f, Color.White.WithAlpha(0.2f))
        .Leaning(Lean);

    public static readonly ShapeStyle ActiveTab = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 10).Leaning(Lean);

    /// <summary>Dark glass over the 3D view.</summary>
    public static readonly ShapeStyle Chip = ShapeStyle
        .Gradient(Color.Hex(0x1B2648, 0.78f), Pal.Ink.WithAlpha(0.78f), 10, 1.5f, Color.White.WithAlpha(0.2f))
        .Leaning(Lean);

    public static readonly ShapeStyle Badge = ShapeStyle.Gradient(Pal.Hot.Lighter(0.12f), Pal.Hot, 13, 2.5f, Color.White);

    /// <summary>The empty part of a bar; the filled one lies 3 units inside.</summary>
    public static readonly ShapeStyle BarTrack = ShapeStyle.Gradient(
        Color.Hex(0x050914, 0.75f),
        Color.Hex(0x18223F, 0.8f),
        5,
        1.5f,
        Color.White.WithAlpha(0.16f)
    );

    public static readonly ShapeStyle Knob = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 14).WithShadow(6, 0.5f, 2);

    public static ShapeStyle BarFill(Color top, Color bottom) =>
        ShapeStyle.Gradient(top, bottom, 4).WithGloss(0.14f).WithGlow(bottom.WithAlpha(0.45f), 7);

    /// <summary>A card in the colour of a rarity or a slot.</summary>
    public static ShapeStyle Card(Color colour, float radius = 14) =>
        ShapeStyle.Gradient(colour.Lighter(0.35f), colour.Darker(0.2f), radius, 3, colour.Lighter(0.6f)).WithShadow(10, 0.4f, 5);

    /// <summary>A square button with an icon over the 3D view.</summary>
    public static ShapeStyle Tile(Color colour) =>
        ShapeStyle
            .Gradient(colour.Lighter(0.35f), colour, 15, 2, Color.White.WithAlpha(0.35f))
            .WithGloss(0.06f)
            .WithShadow(10, 0.4f, 5);

    private static ShapeStyle Button(Color top, Color bottom, Color edge, float line = 0.38f, float gloss = 0.1f) =>
        ShapeStyle
            .Gradient(top, bottom, 11, 2, Color.White.WithAlpha(line))
            .WithGloss(gloss)
            .WithPlate(edge, 5)
            .WithShadow(9, 0.38f, 7)
            .Leaning(Lean);
}
