using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>The look of a text. Screens share styles; a changed copy is made with <c>with</c>. Sizes are design units.</summary>
public sealed record TextStyle(Font Font, float Size)
{
    /// <summary>A text that doesn't fit into its area shrinks, but not below this.</summary>
    public float MinSize { get; init; } = 11;

    /// <summary>Breaks lines at the edge of its area instead of shrinking at once.</summary>
    public bool Wraps { get; init; }

    /// <summary>Font for bold passages; null shows them like the rest.</summary>
    public Font? BoldFont { get; init; }

    public bool IsUpperCase { get; init; }

    /// <summary>Distance from one line to the next, in ems.</summary>
    public float LineHeight { get; init; } = 1.25f;

    /// <summary>Additional space between letters, in ems.</summary>
    public float Spacing { get; init; }

    public GlyphPaint Paint { get; init; } = new(Color.White);

    /// <summary>Width of every letter in ems, so that letters stand in columns. Wide ones get narrower. 0 gives each as much as it needs.</summary>
    public float LetterWidth { get; init; }

    /// <summary>Colour of links that have none of their own.</summary>
    public Color? LinkColor { get; init; }
}
