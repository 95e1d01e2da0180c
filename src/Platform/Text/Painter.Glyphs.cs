using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Text;

public sealed partial class Painter
{
    /// <summary>Width of smoothed edges: a little more than a pixel.</summary>
    private const float EdgeSoftness = 1.15f;

    private static readonly Color DefaultEdge = Color.Hex(0x0A0F1F);

    private readonly List<PlacedGlyph> _glyphs = [];

    /// <summary>Paints a text, multiplied with the colour. Parts whose colour a tag gives take only its alpha.</summary>
    public void Text(Rect area, TextLayout text, Color color)
    {
        _glyphs.Clear();
        text.Place(area, _glyphs);
        var paint = text.Style.Paint;
        PaintBehind(paint, color.A);
        foreach (ref readonly var glyph in CollectionsMarshal.AsSpan(_glyphs))
        {
            var top = glyph.Color is { } tagged ? tagged.WithAlpha(tagged.A * color.A) : paint.Color * color;
            var bottom = glyph.Color is null && paint.BottomColor is { } lower ? lower * color : top;
            PaintGlyph(glyph, paint, top, bottom);
        }
    }

    /// <summary>Paints an icon, as large as fits into its area.</summary>
    public void Icon(Rect area, Icon icon, in GlyphPaint paint)
    {
        float side = MathF.Min(area.Width, area.Height);
        var placed = new PlacedGlyph(icon.Glyph, area.Centre - new Vector2(side / 2), side, 1, null);
        if (icon.Glyph.Area.Width <= 0)
            return;
        _glyphs.Clear();
        _glyphs.Add(placed);
        PaintBehind(paint, paint.Color.A);
        PaintGlyph(placed, paint, paint.Color, paint.BottomColor ?? paint.Color);
    }

    /// <summary>Paints the glow and shadow of all letters before the letters themselves, so that none darkens its neighbour.</summary>
    private void PaintBehind(in GlyphPaint paint, float alpha)
    {
        if (paint.Glow > 0)
            foreach (var glyph in _glyphs)
                PaintSoft(glyph, Vector2.Zero, (paint.GlowColor ?? paint.Color) * new Color(1, 1, 1, alpha), paint.Glow * 0.5f, paint.Glow);
        if (paint.Shadow <= 0)
            return;
        var color = paint.EdgeColor ?? DefaultEdge;
        foreach (var glyph in _glyphs)
        {
            float drop = paint.Shadow * MathF.Min(1, glyph.Size / 30);
            PaintSoft(glyph, new Vector2(0, -drop), color.WithAlpha(0.5f * alpha), paint.Outline + drop * 0.4f, drop * 1.5f);
        }
    }

    /// <summary>
    /// Paints a soft copy of a glyph. Its softness is limited so that it has faded out where the glyph's picture ends, also for small
    /// letters.
    /// </summary>
    private void PaintSoft(in PlacedGlyph glyph, Vector2 offset, Color color, float growth, float softness)
    {
        (growth, softness) = (growth * PixelsPerUnit, 1 + softness * PixelsPerUnit);
        float fit = MathF.Min(1, Reach(glyph) / (growth + softness / 2));
        GlyphQuad(
            glyph with
            {
                Pen = glyph.Pen + offset,
            },
            0,
            0,
            Pack(color.WithAlpha(color.A * glyph.Alpha)),
            growth * fit,
            softness * fit
        );
    }

    /// <summary>Pixels from the edge of a glyph to where its picture ends. What reaches further shows as a box around the letter.</summary>
    private float Reach(in PlacedGlyph glyph) => glyph.Glyph.Range * glyph.Size * PixelsPerUnit / 2;

    private void PaintGlyph(in PlacedGlyph glyph, in GlyphPaint paint, Color top, Color bottom)
    {
        var edge = paint.EdgeColor ?? DefaultEdge;
        GlyphQuad(
            glyph,
            Pack(top.WithAlpha(top.A * glyph.Alpha)),
            Pack(bottom.WithAlpha(bottom.A * glyph.Alpha)),
            Pack(edge.WithAlpha(edge.A * top.A * glyph.Alpha)),
            Math.Clamp(Reach(glyph) - EdgeSoftness / 2, 0, paint.Outline * PixelsPerUnit),
            EdgeSoftness
        );
    }

    private void GlyphQuad(in PlacedGlyph glyph, uint top, uint bottom, uint line, float outline, float softness)
    {
        var (uv, area, _, range, isRare) = glyph.Glyph;
        var min = glyph.Pen + area.Min * glyph.Size;
        var max = glyph.Pen + area.Max * glyph.Size;
        var corner = new PaintVertex
        {
            Line = line,
            Shape = new Vector4(range * glyph.Size * PixelsPerUnit, outline, softness, 0),
            Kind = new Vector4(isRare ? PaintKind.RareGlyph : PaintKind.Glyph, 0, 0, 0),
        };
        Quad(
            At(corner, new Vector2(min.X, max.Y), uv.Min, top),
            At(corner, max, new Vector2(uv.Max.X, uv.Y), top),
            At(corner, new Vector2(max.X, min.Y), uv.Max, bottom),
            At(corner, min, new Vector2(uv.X, uv.Max.Y), bottom)
        );
    }

    private PaintVertex At(PaintVertex corner, Vector2 point, Vector2 uv, uint fill)
    {
        corner.Position = Vector2.Transform(point, Transform);
        corner.Uv = uv;
        corner.Fill = fill;
        return corner;
    }
}
