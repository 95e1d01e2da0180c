using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>The looks of everything that is drawn and not a button.</summary>
public static class Styles
{
    /// <summary>Buttons, tabs, chips and bars lean forward like the italic type; everything else stands upright.</summary>
    public const float Lean = 0.16f;

    public static readonly ShapeStyle MenuBackground = ShapeStyle.Gradient(Palette.MenuTop, Palette.Ink, 0);

    /// <summary>Faint leaning stripes across large areas.</summary>
    public static readonly ShapeStyle Stripe = ShapeStyle.Plain(Color.White.WithAlpha(0.022f)).Leaning(0.5f);

    public static readonly ShapeStyle Panel = ShapeStyle
        .Gradient(Palette.PanelTop, Palette.PanelBottom, 16, 2, Palette.PanelLine.WithAlpha(0.8f))
        .WithShadow(10, 0.4f, 5);

    public static readonly ShapeStyle Popup = ShapeStyle
        .Gradient(Palette.Paper, Palette.Paper2, 22, 4, Palette.Paper)
        .WithShadow(30, 0.7f, 12);

    /// <summary>The ribbon that carries a popup's title.</summary>
    public static readonly ShapeStyle Ribbon = ShapeStyle
        .Gradient(Palette.HotTop, Palette.Hot, 11, 3, Color.White)
        .WithGloss(0.08f)
        .WithShadow(8, 0.4f, 5)
        .Leaning(Lean);

    /// <summary>The plate under names and prices on a card.</summary>
    public static readonly ShapeStyle Plate = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.78f), 8).Leaning(Lean / 2);

    /// <summary>A panel in the colour of the player or the rival.</summary>
    public static readonly ShapeStyle Side = ShapeStyle
        .Gradient(Color.White, Color.White.WithAlpha(0.86f), 10, 3, Color.White)
        .Leaning(Lean);

    /// <summary>The plate under several values on a card.</summary>
    public static readonly ShapeStyle ValuePlate = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.72f), 10);

    /// <summary>A shelf at the foot of a screen, which carries what the player may choose from.</summary>
    public static readonly ShapeStyle Shelf = ShapeStyle
        .Gradient(Palette.Ink3, Palette.Ink, 26, 2.5f, Color.Hex(0x5C78C0))
        .WithShadow(22, 0.55f, -10);

    /// <summary>A ground that goes on from the white bar, and behind which scrolling content vanishes.</summary>
    public static readonly ShapeStyle UnderBar = ShapeStyle.Gradient(Palette.Ink3, Color.Hex(0x152046), 0).WithShadow(14, 0.5f, 6);

    /// <summary>The one thing out of several that is chosen, won, or today's.</summary>
    public static readonly ShapeStyle Golden = ShapeStyle
        .Gradient(Color.Hex(0xFFDD6A), Color.Hex(0xF28A1C), 18, 5, Color.White)
        .WithGlow(Palette.Amber.WithAlpha(0.8f), 26);

    /// <summary>The player's row in a list of others.</summary>
    public static readonly ShapeStyle PlayerRow = ShapeStyle
        .Gradient(Palette.PlayerTop, Palette.Player, 14, 3, Color.White)
        .WithGlow(Palette.Player.WithAlpha(0.6f), 14);

    /// <summary>A shade over a card that can't be taken any more.</summary>
    public static readonly ShapeStyle Taken = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.68f), 14);

    /// <summary>The shade behind a popup, over everything else.</summary>
    public static readonly ShapeStyle Dim = ShapeStyle.Plain(Palette.Ink.WithAlpha(0.85f));

    /// <summary>The ground of words and pictures that stand on the page without a window.</summary>
    public static readonly ShapeStyle Dark = ShapeStyle.Plain(Palette.Ink);

    public static readonly ShapeStyle Bar = ShapeStyle.Gradient(Palette.Paper, Palette.Paper2, 0);

    public static readonly ShapeStyle HotLine = ShapeStyle.Plain(Palette.Hot);

    /// <summary>The line between the rows of a panel.</summary>
    public static readonly ShapeStyle Divider = ShapeStyle.Plain(Color.White.WithAlpha(0.14f));

    public static readonly ShapeStyle Tab = ShapeStyle
        .Gradient(Palette.CardTop.WithAlpha(0.55f), Color.Hex(0x2A3A70, 0.55f), 10, 1.5f, Color.White.WithAlpha(0.2f))
        .Leaning(Lean);

    public static readonly ShapeStyle ActiveTab = ShapeStyle.Gradient(Palette.Paper, Palette.Paper2, 10).Leaning(Lean);

    /// <summary>Dark glass over the 3D view.</summary>
    public static readonly ShapeStyle Chip = ChipOf(0.78f);

    /// <summary>The same chip over colours and white ground.</summary>
    public static readonly ShapeStyle SolidChip = ChipOf(1);

    /// <summary>A larger chip that carries several things.</summary>
    public static readonly ShapeStyle Glass = ChipOf(0.84f).WithShadow(10, 0.35f, 4);

    public static readonly ShapeStyle Badge = ShapeStyle.Gradient(Palette.Hot.Lighter(0.12f), Palette.Hot, 13, 2.5f, Color.White);

    /// <summary>A tag that breaks the upper right corner of a card with an offer.</summary>
    public static readonly ShapeStyle SaleTag = ShapeStyle.Gradient(Palette.HotTop, Palette.Hot, 7, 2, Color.White).Leaning(Lean);

    /// <summary>A tag for ships in play, and for what they earn.</summary>
    public static readonly ShapeStyle InPlayTag = ShapeStyle.Gradient(Palette.Cyan, Palette.Player, 7, 1.5f, Color.White).Leaning(Lean);

    /// <summary>The empty part of a bar; the filled one lies 3 units inside.</summary>
    public static readonly ShapeStyle BarTrack = ShapeStyle.Gradient(
        Color.Hex(0x050914, 0.75f),
        Palette.PanelBottom.WithAlpha(0.8f),
        6,
        1.5f,
        Color.White.WithAlpha(0.16f)
    );

    public static readonly ShapeStyle Knob = ShapeStyle.Gradient(Palette.Paper, Palette.Paper2, 14).WithShadow(6, 0.5f, 2);
    public static readonly ShapeStyle SliderKnob = ShapeStyle
        .Gradient(Palette.Paper, Palette.Paper2, 14, 3, Palette.Player)
        .WithShadow(6, 0.5f, 2);

    public static readonly ShapeStyle ToggleOn = ShapeStyle.Gradient(Palette.GoodEdge, Palette.Good, 17, 2, Color.White.WithAlpha(0.18f));
    public static readonly ShapeStyle ToggleOff = ShapeStyle.Gradient(Palette.Ink, Palette.Ink3, 17, 2, Color.White.WithAlpha(0.18f));

    /// <summary>A place of the merge grid without a ship.</summary>
    public static readonly ShapeStyle EmptySlot = ShapeStyle.Gradient(
        Palette.Ink.WithAlpha(0.85f),
        Color.Hex(0x1A2547, 0.85f),
        13,
        2,
        Palette.TileTop
    );

    /// <summary>A place of the merge grid with a ship, which gives its colours.</summary>
    public static readonly ShapeStyle Slot = ShapeStyle.Gradient(Color.White, Color.White, 13, 2.5f, Color.White).WithShadow(6, 0.5f, 4);

    /// <summary>A wave that spreads from a slot whose ship is new.</summary>
    public static readonly ShapeStyle ShockWave = ShapeStyle.Gradient(Color.Clear, Color.Clear, 65, 7, Color.White);

    /// <summary>A frame around the slot of a ship that earns.</summary>
    public static readonly ShapeStyle InPlayFrame = ShapeStyle.Gradient(Color.Clear, Color.Clear, 13, 2.5f, Palette.Cyan);

    /// <summary>A light behind the slot of a ship that would merge with the dragged one.</summary>
    public static readonly ShapeStyle MergeSelector = ShapeStyle.Plain(Color.White, 17).WithGlow(Palette.Coin.WithAlpha(0.8f), 18);

    /// <summary>A shade over the slot of a ship that is flying.</summary>
    public static readonly ShapeStyle InPlayShade = ShapeStyle.Gradient(
        Color.Hex(0x0C1A3C, 0.62f),
        Color.Hex(0x0A1226, 0.78f),
        13,
        2.5f,
        Palette.Cyan
    );

    public static ShapeStyle BarFill(Color top, Color bottom) =>
        ShapeStyle.Gradient(top, bottom, 4).WithGloss(0.14f).WithGlow(bottom.WithAlpha(0.45f), 7);

    /// <summary>A card in the colour of a rarity.</summary>
    public static ShapeStyle Card(Color color, float radius = 14) =>
        ShapeStyle.Gradient(color.Lighter(0.4f), color.Deeper(0.7f), radius, 3, color.Lighter(0.65f)).WithShadow(9, 0.5f, 6);

    /// <summary>A badge for a number in the corner of what it belongs to.</summary>
    public static ShapeStyle NumberTag(Color color) =>
        ShapeStyle.Gradient(color.Darker(0.62f), color.Darker(0.75f), 7, 2, color.Lighter(0.6f)).Leaning(Lean);

    /// <summary>A plate that carries a word in that colour.</summary>
    public static ShapeStyle Tag(Color color) => ShapeStyle.Gradient(Palette.Ink2, Palette.Ink, 8, 2, color).Leaning(Lean);

    /// <summary>Soft light behind a picture.</summary>
    public static ShapeStyle Light(Color color, float softness) =>
        new() { Box = new BoxPaint(color, color, softness * 1.5f, Softness: softness) };

    private static ShapeStyle ChipOf(float alpha) =>
        ShapeStyle.Gradient(Color.Hex(0x1B2648, alpha), Palette.Ink.WithAlpha(alpha), 10, 1.5f, Color.White.WithAlpha(0.2f)).Leaning(Lean);
}
