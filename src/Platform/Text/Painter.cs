using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// Writes interface shapes, texts and pictures into a paint list. Everything is given in the element's own space, in design units with y up;
/// <see cref="Transform"/> takes it to window pixels.
/// </summary>
public sealed partial class Painter
{
    private PaintList _list = new();
    private Texture? _picture;
    private int _runStart;

    /// <summary>Takes the element's space to window pixels, y down.</summary>
    public Matrix3x2 Transform
    {
        get;
        set
        {
            field = value;
            PixelsPerUnit = MathF.Sqrt(MathF.Abs(value.GetDeterminant()));
        }
    } = Matrix3x2.Identity;

    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>Alpha that everything is multiplied with.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The clipping rectangle in window pixels, y down.</summary>
    public PaintClip? Clip { get; private set; }

    public void SetClip(PaintClip? clip)
    {
        if (Clip == clip)
            return;
        EndRun();
        Clip = clip;
    }

    /// <summary>Starts anew on an empty list.</summary>
    public void Begin(PaintList list)
    {
        _list = list;
        _list.Clear();
        _list.Atlas = TypeCase.Atlas;
        _list.RareGlyphs = TypeCase.RareGlyphs;
        _runStart = 0;
        _picture = null;
        Clip = null;
    }

    /// <summary>Closes the last run of triangles.</summary>
    public void Finish() => EndRun();

    /// <summary>A panel: rounded or leaning, with gradient, border, gloss or soft edge.</summary>
    public void Box(Rect area, in BoxPaint paint)
    {
        float scale = PixelsPerUnit;
        if (scale <= 0 || area.Width <= 0 || area.Height <= 0)
            return;
        var centre = area.Centre;
        var half = area.Size / 2;
        var outer = half + new Vector2(paint.Softness + 2 / scale);
        var shape = new Vector4(half * scale, MathF.Min(paint.Radius, MathF.Min(half.X, half.Y)) * scale, paint.Border * scale);
        var kind = new Vector4(PaintKind.Box, paint.Softness * scale, paint.Gloss, 0);
        uint top = Pack(paint.Top);
        uint bottom = Pack(paint.Bottom);
        uint line = Pack(paint.Line);
        float lean = paint.Lean;

        PaintVertex Corner(float x, float y, uint fill) =>
            new()
            {
                Position = Vector2.Transform(centre + new Vector2(x * outer.X + y * outer.Y * lean, y * outer.Y), Transform),
                Uv = new Vector2(x, -y) * outer * scale,
                Fill = fill,
                Line = line,
                Shape = shape,
                Kind = kind,
            };
        Quad(Corner(-1, 1, top), Corner(1, 1, top), Corner(1, -1, bottom), Corner(-1, -1, bottom));
    }

    /// <summary>A ring or a part of it, clockwise from the top; amount and start in turns.</summary>
    public void Arc(Vector2 centre, float radius, float thickness, Color color, float amount = 1, float start = 0, int segments = 0)
    {
        float scale = PixelsPerUnit;
        if (scale <= 0)
            return;
        float outer = radius + thickness + 2 / scale;
        uint fill = Pack(color);
        PaintVertex Corner(float x, float y) =>
            new()
            {
                Position = Vector2.Transform(centre + new Vector2(x, y) * outer, Transform),
                Uv = new Vector2(x, -y) * outer * scale,
                Fill = fill,
                Shape = new Vector4(radius * scale, thickness * scale / 2, amount, 0),
                Kind = new Vector4(PaintKind.Arc, start, segments, 0),
            };
        Quad(Corner(-1, 1), Corner(1, 1), Corner(1, -1), Corner(-1, -1));
    }

    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color)
    {
        var corner = new PaintVertex
        {
            Fill = Pack(color),
            // The whole triangle lies deep inside a box, far from its edges.
            Shape = new Vector4(1000, 1000, 0, 0),
            Kind = new Vector4(PaintKind.Box, 0, 0, 0),
        };
        var vertices = _list.Append(3);
        vertices[0] = corner with { Position = Vector2.Transform(a, Transform) };
        vertices[1] = corner with { Position = Vector2.Transform(b, Transform) };
        vertices[2] = corner with { Position = Vector2.Transform(c, Transform) };
    }

    /// <summary>A picture, stretched over the area.</summary>
    public void Picture(Rect area, Sprite sprite, in PicturePaint paint)
    {
        UsePicture(sprite.Texture);
        var (min, max) = (area.Min, area.Max);
        Quad(
            PictureCorner(area, sprite, paint, new Vector2(min.X, max.Y)),
            PictureCorner(area, sprite, paint, max),
            PictureCorner(area, sprite, paint, new Vector2(max.X, min.Y)),
            PictureCorner(area, sprite, paint, min)
        );
    }

    /// <summary>The triangle of a picture that covers the area, between three points of the element's space.</summary>
    public void PictureTriangle(Rect area, Sprite sprite, in PicturePaint paint, Vector2 a, Vector2 b, Vector2 c)
    {
        UsePicture(sprite.Texture);
        var vertices = _list.Append(3);
        vertices[0] = PictureCorner(area, sprite, paint, a);
        vertices[1] = PictureCorner(area, sprite, paint, b);
        vertices[2] = PictureCorner(area, sprite, paint, c);
    }

    private PaintVertex PictureCorner(Rect area, Sprite sprite, in PicturePaint paint, Vector2 point)
    {
        var share = (point - area.Min) / area.Size;
        return new PaintVertex
        {
            Position = Vector2.Transform(point, Transform),
            Uv = sprite.Area.Min + new Vector2(share.X, 1 - share.Y) * sprite.Area.Size,
            Fill = Pack(paint.Tint),
            Shape = new Vector4(paint.Hue, paint.Flash, 0, 0),
            Kind = new Vector4(PaintKind.Picture, paint.Grey, paint.IsSilhouette ? 1 : 0, 0),
        };
    }

    private uint Pack(Color color) => color.WithAlpha(color.A * Alpha).ToRgba();

    /// <summary>Adds a quad by its corners, clockwise from the upper left.</summary>
    private void Quad(in PaintVertex upperLeft, in PaintVertex upperRight, in PaintVertex lowerRight, in PaintVertex lowerLeft)
    {
        var vertices = _list.Append(6);
        vertices[0] = upperLeft;
        vertices[1] = lowerLeft;
        vertices[2] = lowerRight;
        vertices[3] = upperLeft;
        vertices[4] = lowerRight;
        vertices[5] = upperRight;
    }

    /// <summary>
    /// Begins a new run of triangles if the running one shows another picture. Boxes and texts need none, and go into any run.
    /// </summary>
    private void UsePicture(Texture picture)
    {
        if (_picture is not null && !ReferenceEquals(_picture, picture))
            EndRun();
        _picture = picture;
    }

    private void EndRun()
    {
        if (_list.VertexCount > _runStart)
            _list.Commands.Add(new PaintCommand(_runStart, _list.VertexCount - _runStart, _picture, Clip));
        _runStart = _list.VertexCount;
        _picture = null;
    }
}
