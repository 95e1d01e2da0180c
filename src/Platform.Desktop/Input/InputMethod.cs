using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>
/// Lets the system write letters that have no key of their own, such as Japanese ones, while a text is edited. It shows its suggestions
/// beside the caret. Some systems leave it to the window to show the letters until they are chosen.
/// </summary>
internal sealed unsafe class InputMethod(SystemWindow window)
{
    private Rect? _caret;

    /// <summary>True for keys that choose letters: nobody else should follow them.</summary>
    public static bool Take(in SDL_Event happened)
    {
        if (happened.Type == SDL_EventType.SDL_EVENT_TEXT_EDITING)
            Keys.Composed = happened.edit.GetText() ?? "";
        else if (happened.Type == SDL_EventType.SDL_EVENT_TEXT_INPUT)
            Keys.Composed = "";
        return happened.Type == SDL_EventType.SDL_EVENT_KEY_DOWN && Keys.Composed.Length > 0;
    }

    /// <summary>To be called in every frame.</summary>
    public void Follow()
    {
        var caret = Focus.Current is TextField { IsEditing: true } field
            ? (field.Caret.OrNone() ?? field.Rect).GetScreenArea()
            : (Rect?)null;
        if (caret == _caret)
            return;
        if (caret is not { } area)
        {
            SDL_StopTextInput(window.Pointer);
            Keys.Composed = "";
        }
        else
        {
            Tell(area);
            if (_caret is null)
                SDL_StartTextInput(window.Pointer);
        }
        _caret = caret;
    }

    private void Tell(Rect caret)
    {
        float density = window.PixelDensity;
        var area = new SDL_Rect
        {
            x = (int)(caret.X / density),
            y = (int)((Screen.Height - caret.Max.Y) / density),
            w = (int)(caret.Width / density),
            h = (int)(caret.Height / density),
        };
        SDL_SetTextInputArea(window.Pointer, &area, 0);
    }
}
