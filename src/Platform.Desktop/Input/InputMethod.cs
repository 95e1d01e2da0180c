using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>
/// Lets the system write letters that have no key of their own, such as Japanese ones, while a text is edited. It shows its suggestions
/// beside the caret.
/// </summary>
internal sealed class InputMethod(SystemWindow window)
{
    private Rect? _caret;

    /// <summary>To be called in every frame.</summary>
    public void Follow()
    {
        var caret = Focus.Current is TextField { IsEditing: true } field ? (field.Caret.OrNone() ?? field.Rect).GetScreenArea() : (Rect?)null;
        if (caret == _caret)
            return;
        _caret = caret;
        window.TakeText(caret);
    }
}
