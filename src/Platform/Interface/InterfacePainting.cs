using System.Numerics;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>Walks through the interface from the back to the front and has everything that shows painted.</summary>
internal static class InterfacePainting
{
    /// <summary>Design units by which shadows and glows reach beyond their element.</summary>
    private const float Overhang = 60;

    /// <summary>Elements nearer to the camera aren't drawn: while passing it, they would fill the whole window for a moment.</summary>
    private const float NearestInWorld = 3;

    /// <summary>
    /// Largest depth of an element, as a share of its distance. A deeper one reaches past the camera: drawn flat, it would cover the view.
    /// </summary>
    private const float DeepestInWorld = 0.5f;

    private static readonly Painter Painter = new();

    public static void Paint(List<Canvas> canvases, PaintList picture)
    {
        Painter.Begin(picture);
        foreach (var canvas in canvases)
            if (canvas.IsSortedAlone && canvas.Transform is InterfaceRect rect)
                Paint(rect, canvas, AlphaAbove(rect), Vector2.Zero);
        Focus.Paint(Painter);
        Painter.Finish();
    }

    /// <summary>
    /// Finds the way from an element's space to window pixels with y down. An element in the world is taken as flat; false when it is too
    /// near or too deep for that.
    /// </summary>
    internal static bool TryGetTransform(InterfaceRect rect, Canvas canvas, out Matrix3x2 transform)
    {
        if (!canvas.IsInWorld)
        {
            ref readonly var m = ref rect.LocalToWorld;
            transform = new Matrix3x2(m.M11, -m.M12, m.M21, -m.M22, m.M41, Screen.Height - m.M42);
            return true;
        }
        float unit = Math.Max(0.01f, Math.Max(rect.Width, rect.Height));
        var toWindow = rect.LocalToWorld * canvas.WorldToWindow;
        var origin = Camera.PixelAt(toWindow.W);
        var toRight = Camera.PixelAt(toWindow.W + toWindow.X * unit) - origin;
        var toTop = Camera.PixelAt(toWindow.W + toWindow.Y * unit) - origin;
        var (right, up) = (toRight / unit, toTop / unit);
        transform = new Matrix3x2(right.X, -right.Y, up.X, -up.Y, origin.X, Screen.Height - origin.Y);
        return origin.Z > NearestInWorld && MathF.Max(MathF.Abs(toRight.Z), MathF.Abs(toTop.Z)) < origin.Z * DeepestInWorld;
    }

    /// <summary>The shift, in window pixels, is how far pressed buttons around the element have moved.</summary>
    private static void Paint(InterfaceRect rect, Canvas canvas, float alpha, Vector2 shift)
    {
        if (rect.Parts.Group is { } group)
            alpha *= group.Alpha;
        if (alpha <= 0 || !TryGetTransform(rect, canvas, out var transform))
            return;
        transform.Translation += shift;
        var clipAround = Painter.Clip;
        if (rect.Parts.Mask is { } mask)
        {
            var clip = Clip(rect, mask, transform, clipAround);
            if (clip.Area.IsEmpty)
                return;
            Painter.SetClip(clip);
        }

        if (rect.Parts.Graphic is { } graphic && CanBeSeen(rect, transform))
        {
            Painter.Transform = transform;
            Painter.Alpha = alpha;
            var clip = Painter.Clip;
            if (!graphic.IsMaskable)
                Painter.SetClip(null);
            graphic.Paint(Painter);
            Painter.SetClip(clip);
            alpha *= graphic.ContentAlpha;
            shift += Vector2.TransformNormal(graphic.ContentShift, transform);
        }
        for (int i = 0; i < rect.ChildCount; i++)
            if (rect[i] is InterfaceRect { IsShownWithParent: true } child)
                Paint(child, canvas, alpha, shift);
        Painter.SetClip(clipAround);
    }

    internal static float AlphaAbove(InterfaceRect rect)
    {
        float alpha = 1;
        for (var at = rect.ParentRect; at is not null; at = at.ParentRect)
            alpha *= at.Parts.Group?.Alpha ?? 1;
        return alpha;
    }

    private static PaintClip Clip(InterfaceRect rect, Mask mask, in Matrix3x2 transform, PaintClip? around)
    {
        var area = Bounds(rect.Area, transform);
        if (around is { } outer)
        {
            var min = Vector2.Max(area.Min, outer.Area.Min);
            area = Rect.FromCorners(min, Vector2.Max(min, Vector2.Min(area.Max, outer.Area.Max)));
        }
        return new PaintClip(area, mask.Softness * MathF.Sqrt(MathF.Abs(transform.GetDeterminant())));
    }

    private static bool CanBeSeen(InterfaceRect rect, in Matrix3x2 transform) =>
        Bounds(rect.Area.GrownBy(Overhang), transform).Overlaps(Painter.Clip?.Area ?? new Rect(0, 0, Screen.Width, Screen.Height));

    private static Rect Bounds(Rect area, in Matrix3x2 transform)
    {
        var a = Vector2.Transform(area.Min, transform);
        var b = Vector2.Transform(area.Max, transform);
        var c = Vector2.Transform(new Vector2(area.X, area.Max.Y), transform);
        var d = Vector2.Transform(new Vector2(area.Max.X, area.Y), transform);
        return Rect.FromCorners(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
