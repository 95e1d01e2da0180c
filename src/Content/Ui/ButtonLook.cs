using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>A kind of button: its face, and what stands on it. Switched off, all kinds turn grey.</summary>
public sealed record ButtonLook(ShapeStyle Shape, Color Text, float Shadow = 2)
{
    private static readonly ShapeStyle Off = ShapeStyle
        .Gradient(Color.Hex(0x5B6580), Color.Hex(0x474F66), 11, 2, Color.White.WithAlpha(0.08f))
        .WithPlate(Color.Hex(0x30374A), 5)
        .Leaning(Styles.Lean);

    /// <summary>The button that says "act here". A screen has one.</summary>
    public static readonly ButtonLook Primary = new(Face(Palette.HotTop, Palette.Hot, Palette.HotEdge), Color.White);

    /// <summary>A large button with light around it, in the middle of the navigation bar.</summary>
    public static readonly ButtonLook Hero = HeroOf(Palette.HotTop, Palette.Hot, Palette.HotEdge);

    /// <summary>The large button without its light, for one that switches its light and its grey face by itself.</summary>
    public static readonly ButtonLook HeroUnlit = new(HeroFace(Palette.HotTop, Palette.Hot, Palette.HotEdge), Color.White);
    public static readonly ShapeStyle HeroGlow = ShapeStyle
        .Plain(Color.Clear, 20)
        .WithGlow(Palette.Hot.WithAlpha(0.55f), 22)
        .Leaning(Styles.Lean);
    public static readonly ShapeStyle HeroOff = HeroFace(Palette.OffTop, Palette.Ink3, Palette.Ink2);

    /// <summary>The large button after it was pressed.</summary>
    public static readonly ButtonLook HeroDone = HeroOf(Palette.GoodTop, Palette.Good, Palette.GoodEdge);

    /// <summary>A button that buys or confirms.</summary>
    public static readonly ButtonLook Buy = new(Face(Palette.GoodTop, Palette.Good, Palette.GoodEdge), Color.White);

    /// <summary>A button that buys for coins.</summary>
    public static readonly ButtonLook BuyForCoins = new(Face(Palette.Coin, Palette.CoinGround, Color.Hex(0xA9690A)), Color.White);

    public static readonly ButtonLook Secondary = new(Face(Palette.TileTop, Palette.Ink3, Color.Hex(0x0D1530)), Color.White);

    /// <summary>A button on white popups.</summary>
    public static readonly ButtonLook Light = new(
        Face(Palette.Paper, Palette.Paper2, Palette.Paper3, line: 1, gloss: 0),
        Palette.Ink,
        Shadow: 0
    );

    /// <summary>An upright dark button, on the corner of a popup.</summary>
    public static readonly ButtonLook Close = new(
        ShapeStyle.Gradient(Palette.Ink3, Palette.Ink, 12, 3, Color.White).WithShadow(8, 0.4f, 5) with
        {
            PressDepth = 3,
        },
        Color.White,
        Shadow: 0
    );

    /// <summary>A square tile over the 3D view.</summary>
    public static ButtonLook Tile(Color top, Color bottom) =>
        new(
            ShapeStyle.Gradient(top, bottom, 15, 2, Color.White.WithAlpha(0.35f)).WithGloss(0.06f).WithShadow(10, 0.4f, 5) with
            {
                PressDepth = 3,
                WhenOff = Off.Leaning(0),
            },
            Color.White,
            Shadow: 1.5f
        );

    private static ButtonLook HeroOf(Color top, Color bottom, Color edge) =>
        new(HeroFace(top, bottom, edge).WithGlow(bottom.WithAlpha(0.55f), 22).Leaning(Styles.Lean), Color.White);

    private static ShapeStyle HeroFace(Color top, Color bottom, Color edge) =>
        ShapeStyle.Gradient(top, bottom, 20, 4, Color.White).WithGloss(0.1f).WithPlate(edge, 7).Leaning(Styles.Lean);

    private static ShapeStyle Face(Color top, Color bottom, Color edge, float line = 0.38f, float gloss = 0.1f) =>
        ShapeStyle
            .Gradient(top, bottom, 11, 2, Color.White.WithAlpha(line))
            .WithGloss(gloss)
            .WithPlate(edge, 5)
            .WithShadow(9, 0.38f, 7)
            .Leaning(Styles.Lean) with
        {
            WhenOff = Off,
        };
}
