using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

/// <summary>Finds texts that are covered by something which was drawn later on the same card.</summary>
internal static class CoveredText
{
    /// <summary>Anything less opaque can be seen through, such as the shade over something locked.</summary>
    private const float Opaque = 0.95f;

    /// <summary>How far shadows and slanted edges may reach over a text, at the size for which the screens are drawn.</summary>
    private const float Touch = 5;

    /// <param name="inOrder">The elements from the back to the front.</param>
    public static IEnumerable<string> Find(IReadOnlyList<Graphic> inOrder)
    {
        for (int i = 0; i < inOrder.Count; i++)
            if (inOrder[i] is Label { Text.Length: > 0 } label && LineOf(label) is { } line)
                for (int j = i + 1; j < inOrder.Count; j++)
                    if (
                        inOrder[j] is Shape cover
                        && IsOpaque(cover)
                        && IsNeighbour(cover.Rect, label.Rect)
                        && Overlap(line, cover.Rect.GetScreenArea(), cover.Rect)
                    )
                        yield return $"{label.Object.Path}: \"{label.Text}\" runs under {cover.Object.Path}";
    }

    private static bool IsOpaque(Shape cover) => cover.Alpha * cover.Style.Box.Top.A > Opaque;

    /// <summary>True for parts of one card, so that bars and popups over a whole page don't count.</summary>
    private static bool IsNeighbour(Transform cover, Transform label) =>
        label.Parent is { } card && cover != card && cover.IsBelowOrSame(card);

    private static bool Overlap(Rect line, Rect cover, InterfaceRect place)
    {
        float touch = Touch * cover.Width / place.Width;
        var size = Vector2.Min(line.Max, cover.Max) - Vector2.Max(line.Min, cover.Min);
        return size.X > touch && size.Y > touch;
    }

    /// <summary>The area of the text's letters. Null if it has several lines.</summary>
    private static Rect? LineOf(Label label)
    {
        var area = label.Rect.Area;
        var (left, right) = (label.LeftOf(0), label.LeftOf(label.CharacterCount));
        if (area.Height > label.Style.Size * 2 || right < left)
            return null;
        var middle = area.Centre;
        float halfHeight = label.Style.Size * 0.3f;
        var from = label.Rect.LocalToScreen(new(area.X + left, middle.Y - halfHeight));
        var to = label.Rect.LocalToScreen(new(area.X + right, middle.Y + halfHeight));
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
