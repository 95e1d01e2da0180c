using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>A character or icon in a picture of distance fields. Sizes are ems.</summary>
/// <param name="Uv">Its part of the picture, 0 to 1 from the upper left.</param>
/// <param name="Area">What this part covers, seen from the pen on the baseline, y up.</param>
/// <param name="Advance">How far the pen moves on.</param>
/// <param name="Range">Distance between the darkest and the brightest pixels.</param>
/// <param name="IsRare">It is in the picture for rare glyphs, and not in the atlas.</param>
internal readonly record struct Glyph(Rect Uv, Rect Area, float Advance, float Range, bool IsRare = false)
{
    /// <summary>The same glyph, but narrower if it takes more room than that.</summary>
    public Glyph Within(float room) =>
        Advance <= room
            ? this
            : this with
            {
                Area = new Rect(Area.X * room / Advance, Area.Y, Area.Width * room / Advance, Area.Height),
                Advance = room,
            };
}

/// <summary>A glyph in a text: where its pen stands, its size, and what tags say about its colour.</summary>
internal readonly record struct PlacedGlyph(Glyph Glyph, Vector2 Pen, float Size, float Alpha, Color? Color);
