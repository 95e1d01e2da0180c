using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>The looks of panels, cards, buttons and badges.</summary>
public static class Styles
{
    /// <summary>Buttons, tabs, chips and bars lean forward like the italic type; everything else stands upright.</summary>
    public const float Lean = 0.16f;

    public static readonly ShapeStyle MenuBackground = ShapeStyle.Gradient(Pal.MenuTop, Pal.Ink, 0);

    public static readonly ShapeStyle Stripe = ShapeStyle.Plain(Color.White.WithAlpha(0.022f)).Leaning(0.5f);

    public static readonly ShapeStyle Panel = ShapeStyle
        .Gradient(Pal.PanelTop, Pal.PanelBottom, 14, 2, Pal.PanelLine)
        .WithShadow(10, 0.4f, 5);

    public static readonly ShapeStyle Popup = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 22).WithShadow(30, 0.6f, 10);

    /// <summary>Carries a popup's title.</summary>
    public static readonly ShapeStyle Ribbon = ShapeStyle
        .Gradient(Pal.HotTop, Pal.Hot, 10, 2, Color.White.WithAlpha(0.6f))
        .WithShadow(8, 0.4f, 5)
        .Leaning(Lean);

    /// <summary>Under names and prices on a card.</summary>
    public static readonly ShapeStyle Plate = ShapeStyle.Plain(Pal.Ink.WithAlpha(0.78f), 9);

    /// <summary>Behind a popup, over everything else.</summary>
    public static readonly ShapeStyle Dim = ShapeStyle.Plain(Pal.Ink.WithAlpha(0.85f));

    public static readonly ShapeStyle Header = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 0);

    public static readonly ShapeStyle Tab = ShapeStyle
        .Gradient(Color.Hex(0x4A61A4, 0.55f), Color.Hex(0x2A3A70, 0.55f), 10, 1.5f, Color.White.WithAlpha(0.2f))
        .Leaning(Lean);

    public static readonly ShapeStyle ActiveTab = ShapeStyle.Gradient(Pal.Paper, Pal.Paper2, 10).Leaning(Lean);

    /// <summary>Dark glass over the 3D view.</summary>
    public static readonly ShapeStyle Chip = ChipOf(0.78f);

    /// <summary>The same on white ground.</summary>
    public static readonly ShapeStyle HeaderChip = ChipOf(1);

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

    /// <summary>Light behind the picture on a card.</summary>
    public static readonly ShapeStyle CardGlow = new()
    {
        Box = new BoxPaint(Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.5f), 60, Softness: 30),
    };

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

    private static ShapeStyle ChipOf(float alpha) =>
        ShapeStyle
            .Gradient(Color.Hex(0x1B2648, alpha), Pal.Ink.WithAlpha(alpha), 10, 1.5f, Color.White.WithAlpha(0.2f))
            .Leaning(Lean);
}
