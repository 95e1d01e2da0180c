using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>The line around what the confirm key would press. It is white between two dark edges, so that it is seen on every colour.</summary>
internal static class FocusRing
{
    /// <summary>How far the ring reaches beyond its control, in design units.</summary>
    public const float Reach = 9;

    private const float EdgeWidth = 2;
    private const float LineWidth = 5;

    /// <summary>Radius for a control without a shape of its own.</summary>
    private const float UsualRadius = 12;

    private static readonly Color Dark = Color.Hex(0x0B0A1E);

    public static void Paint(Painter painter, Control control)
    {
        if (control.Rect.Canvas is not { } canvas || !InterfacePainting.TryGetTransform(control.Rect, canvas, out var transform))
            return;
        painter.Transform = transform;
        // It comes and goes with its control.
        painter.Alpha = InterfacePainting.AlphaAbove(control.Rect) * (control.Rect.Parts.Group?.Alpha ?? 1);
        var box = control.Get<Shape>()?.Style.Box ?? new BoxPaint(Color.Clear, Color.Clear, UsualRadius);
        Line(painter, control, box, Reach, 2 * EdgeWidth + LineWidth, Dark);
        Line(painter, control, box, Reach - EdgeWidth, LineWidth, Color.White);
    }

    private static void Line(Painter painter, Control control, in BoxPaint box, float reach, float width, Color color) =>
        painter.Box(control.Rect.Area.GrownBy(reach), new BoxPaint(Color.Clear, Color.Clear, box.Radius + reach, width, color, box.Lean));
}
