using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>
/// The sizes and faces of type by their use. All are white, to be coloured by the label; texts over the 3D view or over
/// colours take the shadowed form.
/// </summary>
public static class TextStyles
{
    private const float CapitalSpacing = 0.012f;

    /// <summary>For screen titles and names of places, in capitals.</summary>
    public static readonly TextStyle Title = new(Font.Named("Display"), 38) { Spacing = CapitalSpacing };

    /// <summary>For speed, levels, or the price on a hero button.</summary>
    public static readonly TextStyle Number = new(Font.Named("Display"), 46);

    /// <summary>For buttons and currencies, in capitals.</summary>
    public static readonly TextStyle Button = new(Font.Named("Bold"), 28) { Spacing = CapitalSpacing };

    /// <summary>For the ribbon of a popup, in capitals.</summary>
    public static readonly TextStyle PopupTitle = new(Font.Named("Display"), 28)
    {
        Spacing = CapitalSpacing,
        Paint = new GlyphPaint(Color.White, Shadow: 2, EdgeColor: Palette.HotEdge),
    };

    /// <summary>For labels and tabs, in capitals.</summary>
    public static readonly TextStyle Label = new(Font.Named("Bold"), 20) { Spacing = CapitalSpacing };

    /// <summary>For names of rarities and the like, which are written small elsewhere.</summary>
    public static readonly TextStyle Tag = Label with { IsUpperCase = true };

    public static readonly TextStyle Price = new(Font.Named("Bold"), 21);

    public static readonly TextStyle Badge = new(Font.Named("Bold"), 17);

    /// <summary>For one line of a list.</summary>
    public static readonly TextStyle Row = new(Font.Named("Body"), 21);

    /// <summary>For sentences.</summary>
    public static readonly TextStyle Body = new(Font.Named("Body"), 20)
    {
        Wraps = true,
        BoldFont = Font.Named("Bold"),
        LinkColor = Palette.Cyan,
    };

    /// <summary>For words in tiles, and for units behind numbers.</summary>
    public static readonly TextStyle Caption = new(Font.Named("Bold"), 14) { Spacing = CapitalSpacing };

    /// <summary>For a loud word in a comic.</summary>
    public static TextStyle Noise(float size, Color color) =>
        new(Font.Named("Display"), size)
        {
            Paint = new GlyphPaint(
                color.Lighter(0.35f),
                Shadow: size * 0.02f,
                Outline: size * 0.06f,
                EdgeColor: Palette.Ink,
                BottomColor: color
            ),
        };

    public static TextStyle Sized(this TextStyle style, float size) => style with { Size = size };

    public static TextStyle InCapitals(this TextStyle style) => style with { IsUpperCase = true };

    public static TextStyle Wrapping(this TextStyle style) => style with { Wraps = true };

    /// <summary>The same style for texts over the 3D view or over colours.</summary>
    public static TextStyle Shadowed(this TextStyle style, float shadow = 2) =>
        style with
        {
            Paint = style.Paint with { Shadow = shadow, EdgeColor = null },
        };

    /// <summary>The same style for texts over pictures, which may be as light as the text.</summary>
    public static TextStyle Outlined(this TextStyle style) =>
        style with
        {
            Paint = style.Paint with { Shadow = 2, Outline = 1.5f, EdgeColor = Palette.Ink },
        };
}
