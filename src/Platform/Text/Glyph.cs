using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// A character or icon in the atlas: the part of the picture (0 to 1 from the upper left), the area that this part covers
/// in ems from the pen on the baseline with y up, how far the pen moves on, and how many ems lie between the darkest and the brightest distance.
/// Rare ones have a picture of their own.
/// </summary>
internal readonly record struct Glyph(Rect Uv, Rect Area, float Advance, float Range, bool IsRare = false);

/// <summary>A glyph in a text: where its pen stands, its size, and what tags say about its colour.</summary>
internal readonly record struct PlacedGlyph(Glyph Glyph, Vector2 Pen, float Size, float Alpha, Color? Color);
