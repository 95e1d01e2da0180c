using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Interface elements redraw only when a value differs, so setting one anew costs nothing.</summary>
public static class InterfaceExtensions
{
    public static void SetTextIfChanged(this Label text, string newString) => text.Text = newString;

    /// <summary>Arranges the parent's layout at once when the text differs.</summary>
    public static void SetTextAndRebuildParentLayout(this Label text, string newString)
    {
        if (text.Text == newString)
            return;
        text.Text = newString;
        if (text.Rect.ParentRect is { } parent)
            Layouts.Rebuild(parent);
    }

    public static void SetColourIfChanged(this Graphic graphic, Color colour) => graphic.Color = colour;

    public static void SetSpriteIfChanged(this Image image, Sprite? sprite) => image.Sprite = sprite;

    /// <summary>None for an index outside of the array.</summary>
    public static void SetSpriteFromArrayIfChanged(this Image image, Sprite[] sprites, int index) =>
        image.Sprite = sprites.ElementAtOrDefault(index);

    public static void SetInteractableIfChanged(this Control control, bool interactable) => control.IsInteractable = interactable;

    public static Color SetAlpha(this Color colour, float alpha) => colour.WithAlpha(alpha);

    public static void SetSizeDeltaX(this InterfaceRect rect, float x) => rect.SizeDelta = rect.SizeDelta with { X = x };

    /// <summary>In window pixels from the lower left.</summary>
    public static Rect GetScreenSpaceRect(this InterfaceRect rect) => rect.GetScreenArea();

    public static bool IsMouseOver(this InterfaceRect rect) => rect.ContainsScreenPoint(Pointer.Position);
}
