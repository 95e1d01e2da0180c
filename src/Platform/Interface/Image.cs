using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

public enum FillDirection
{
    /// <summary>The image fills up from the left, or from the right with <see cref="Image.FillsBackwards"/>.</summary>
    Horizontal,

    /// <summary>The image fills up from below.</summary>
    Vertical,

    /// <summary>The image fills up clockwise from the top.</summary>
    Radial,
}

/// <summary>A picture, or a plain area of its colour while it has none.</summary>
public sealed class Image : Graphic
{
    private static readonly Sprite Plain = new("plain", Texture.Solid(Color.White, 1, 1));

    [Designer]
    private PicturePaint _paint = new(Color.White);

    public Sprite? Sprite
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Share of the picture that shows, 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set => Set(ref field, Scalars.Clamp01(value));
    } = 1;

    public FillDirection FillDirection
    {
        get;
        set => Set(ref field, value);
    }

    public bool FillsBackwards
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The picture is as large as fits into the rectangle without being stretched.</summary>
    public bool KeepsAspect
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Without a sprite the image shows nothing, instead of a plain area.</summary>
    public bool HidesWithoutSprite
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Turns the picture's hues; 0 to 1 is once around.</summary>
    public float Hue
    {
        get => _paint.Hue;
        set => Set(ref _paint, _paint with { Hue = value });
    }

    /// <summary>How far the picture is whitened, 0 to 1.</summary>
    public float Flash
    {
        get => _paint.Flash;
        set => Set(ref _paint, _paint with { Flash = value });
    }

    public float Grey
    {
        get => _paint.Grey;
        set => Set(ref _paint, _paint with { Grey = value });
    }

    /// <summary>Shows only the picture's silhouette, filled with the colour.</summary>
    public bool IsSilhouette
    {
        get => _paint.IsSilhouette;
        set => Set(ref _paint, _paint with { IsSilhouette = value });
    }

    protected internal override void Paint(Painter painter)
    {
        if (FillAmount <= 0 || Color.A <= 0 || (Sprite is null && HidesWithoutSprite))
            return;
        var sprite = Sprite ?? Plain;
        var area = KeepsAspect && Sprite is not null ? Fitted(Rect.Area, PixelSize(sprite)) : Rect.Area;
        if (area.Width <= 0 || area.Height <= 0)
            return;
        var paint = _paint with { Tint = Color };
        if (FillAmount >= 1)
        {
            // The picture itself is painted as well: only what is painted gets made.
            if (sprite.Texture is ModelPicture { IsFinished: false, Preview: { Texture: ModelPicture { IsFinished: true } } preview })
                painter.Picture(area, preview, paint);
            painter.Picture(area, sprite, paint);
        }
        else if (FillDirection == FillDirection.Radial)
            PaintSector(painter, area, sprite, paint);
        else
            PaintPart(painter, area, sprite, paint);
    }

    private static Vector2 PixelSize(Sprite sprite) => new Vector2(sprite.Texture.Width, sprite.Texture.Height) * sprite.Area.Size;

    private static Rect Fitted(Rect area, Vector2 size)
    {
        size *= Math.Min(area.Width / size.X, area.Height / size.Y);
        return Mathematics.Rect.FromCorners(area.Centre - size / 2, area.Centre + size / 2);
    }

    private void PaintPart(Painter painter, Rect area, Sprite sprite, in PicturePaint paint)
    {
        bool isWide = FillDirection == FillDirection.Horizontal;
        var size = area.Size * (isWide ? new Vector2(FillAmount, 1) : new Vector2(1, FillAmount));
        var min = area.Min + (FillsBackwards ? area.Size - size : Vector2.Zero);
        var max = min + size;
        var upperLeft = new Vector2(min.X, max.Y);
        var lowerRight = new Vector2(max.X, min.Y);
        painter.PictureTriangle(area, sprite, paint, upperLeft, min, lowerRight);
        painter.PictureTriangle(area, sprite, paint, upperLeft, lowerRight, max);
    }

    /// <summary>A fan around the middle, with a spoke at each corner that the sector covers.</summary>
    private void PaintSector(Painter painter, Rect area, Sprite sprite, in PicturePaint paint)
    {
        const float eighth = 1 / 8f;
        float direction = FillsBackwards ? -1 : 1;
        float turned = 0;
        var from = OnEdge(area, 0);
        while (turned < FillAmount)
        {
            // Corners of a square lie at odd eighths of a turn.
            float at = direction * turned * 4 + 0.5f;
            float untilCorner = (direction > 0 ? MathF.Floor(at + 1e-3f) + 1 - at : at - (MathF.Ceiling(at - 1e-3f) - 1)) / 4;
            turned = Math.Min(FillAmount, turned + Math.Max(untilCorner, eighth * 1e-2f));
            var to = OnEdge(area, direction * turned);
            painter.PictureTriangle(area, sprite, paint, area.Centre, from, to);
            from = to;
        }
    }

    /// <summary>The point of the border in that direction, as if the area were a square.</summary>
    private static Vector2 OnEdge(Rect area, float turns)
    {
        var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
        return area.Centre + new Vector2(sin, cos) / Math.Max(MathF.Abs(sin), MathF.Abs(cos)) * area.Size / 2;
    }
}
