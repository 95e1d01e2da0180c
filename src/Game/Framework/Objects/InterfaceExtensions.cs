using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Framework.Objects;

public static class InterfaceExtensions
{
    /// <summary>Arranges the parent's layout in the same call, instead of later in the frame. Nothing is done if the text is the same.</summary>
    public static void SetTextAndRebuildParentLayout(this Label text, string newString)
    {
        if (text.Text == newString)
            return;
        text.Text = newString;
        if (text.Rect.ParentRect is { } parent)
            Layouts.Rebuild(parent);
    }
}
