using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Interface elements redraw only when a value differs, so setting one anew costs nothing.</summary>
public static class InterfaceExtensions
{
    /// <summary>Arranges the parent's layout at once if the text has changed.</summary>
    public static void SetTextAndRebuildParentLayout(this Label text, string newString)
    {
        if (text.Text == newString)
            return;
        text.Text = newString;
        if (text.Rect.ParentRect is { } parent)
            Layouts.Rebuild(parent);
    }
}
