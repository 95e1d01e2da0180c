using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>Finds texts that nobody can read because the plain ground behind them has nearly the same colour, such as white on white.</summary>
internal static class FaintText
{
    /// <summary>The lighter brightness over the darker one, as for web pages: 21 for black on white. What is dimmed on purpose has more than this.</summary>
    private const float LeastContrast = 1.5f;

    private const float Opaque = 0.95f;
    private const float Invisible = 0.05f;

    /// <param name="inOrder">The elements from the back to the front.</param>
    public static IEnumerable<string> Find(IReadOnlyList<Graphic> inOrder)
    {
        Rect[] areas = [.. inOrder.Select(static element => element.Rect.GetScreenArea())];
        for (int i = 0; i < inOrder.Count; i++)
            if (inOrder[i] is Label { Text.Length: > 0 } label && HasOneColor(label) && IsInSight(label, areas[i].Centre))
            {
                var color = label.Style.Paint.Color * label.Color;
                if (color.A > Opaque && GroundBehind(i, inOrder, areas) is { } ground && Contrast(color, ground) < LeastContrast)
                    yield return $"{label.Object.Path}: \"{label.Text}\" has nearly the colour of what is behind it";
            }
    }

    private static bool HasOneColor(Label label) =>
        label.Style.Paint is { Shadow: 0, Outline: 0, Glow: 0, BottomColor: null }
        && !label.Text.Contains("<color", StringComparison.Ordinal);

    private static bool IsInSight(Label label, Vector2 middle)
    {
        if (label.GetInParents<ScrollView>() is { } list && !list.Rect.GetScreenArea().Contains(middle))
            return false;
        for (var place = label.Transform; place; place = place.Parent)
            if (place.Get<FadeGroup>() is { Alpha: < Opaque })
                return false;
        return true;
    }

    /// <summary>The colour behind the middle of a text. Null if that isn't a plain shape.</summary>
    private static Color? GroundBehind(int text, IReadOnlyList<Graphic> inOrder, Rect[] areas)
    {
        var middle = areas[text].Centre;
        for (int i = text - 1; i >= 0; i--)
        {
            if (inOrder[i] is Label || !areas[i].Contains(middle))
                continue;
            if (inOrder[i] is not Shape shape)
                return null;
            var box = (shape.IsOff ? shape.Style.WhenOff ?? shape.Style : shape.Style).Box;
            var color = Color.Lerp(box.Bottom, box.Top, (middle.Y - areas[i].Y) / areas[i].Height) * shape.Color;
            if (color.A > Invisible)
                return color.A > Opaque ? color : null;
        }
        return null;
    }

    private static float Contrast(Color a, Color b)
    {
        var (light, dark) = (Math.Max(Luminance(a), Luminance(b)), Math.Min(Luminance(a), Luminance(b)));
        return (light + 0.05f) / (dark + 0.05f);
    }

    private static float Luminance(Color color) => 0.2126f * Linear(color.R) + 0.7152f * Linear(color.G) + 0.0722f * Linear(color.B);

    private static float Linear(float channel) => MathF.Pow(channel, 2.2f);
}
