using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>
/// The sizes and faces of type by their use. All are white, to be coloured by the label; texts over the 3D view or over
/// colours take the shadowed form.
/// </summary>
public static class TextStyles
{
    /// <summary>Screen titles and names of places, in capitals.</summary>
    public static readonly TextStyle Title = new(Font.Named("Display"), 38);

    /// <summary>Speed, or the price on a hero button.</summary>
    public static readonly TextStyle Number = new(Font.Named("Display"), 46);

    /// <summary>Buttons and currencies, in capitals.</summary>
    public static readonly TextStyle Button = new(Font.Named("Bold"), 28);

    /// <summary>Labels and tabs, in capitals.</summary>
    public static readonly TextStyle Label = new(Font.Named("Bold"), 20);

    /// <summary>One line of a list.</summary>
    public static readonly TextStyle Row = new(Font.Named("Body"), 20);

    /// <summary>Sentences.</summary>
    public static readonly TextStyle Body = Row with { Wraps = true, BoldFont = Font.Named("Bold") };

    /// <summary>In tiles, and units behind numbers.</summary>
    public static readonly TextStyle Caption = new(Font.Named("Bold"), 14);

    public static TextStyle Shadowed(this TextStyle style, float shadow = 2) =>
        style with { Paint = style.Paint with { Shadow = shadow } };

    public static TextStyle Coloured(this TextStyle style, Color colour) => style with { Paint = style.Paint with { Color = colour } };
}
