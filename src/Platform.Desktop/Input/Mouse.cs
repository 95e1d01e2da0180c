using System.Numerics;
using Quennarvolt.Platform.Input;
using SDL;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Tells the game of each move, press and turn of the wheel. Fingers on a touch screen count as a mouse.</summary>
internal sealed class Mouse(SystemWindow window)
{
    /// <summary>Where the mouse is in the system's units, from the upper left.</summary>
    private Vector2 _position;
    private bool _isHeld;
    private bool _isSecondHeld;

    public void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _position = new(happened.motion.x, happened.motion.y);
                Report();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                _position = new(happened.button.x, happened.button.y);
                if (happened.button.Button == SDLButton.SDL_BUTTON_LEFT)
                    _isHeld = happened.button.down;
                else if (happened.button.Button == SDLButton.SDL_BUTTON_RIGHT)
                    _isSecondHeld = happened.button.down;
                Report();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Report(happened.wheel.y);
                break;
            // The mouse is elsewhere for the game, which counts from the lower left.
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Report();
                break;
            // Nobody tells when a button is let go over another window.
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                _isHeld = _isSecondHeld = false;
                Report();
                break;
        }
    }

    private void Report(float scroll = 0)
    {
        var pixel = _position * window.PixelDensity;
        Pointer.Report(pixel with { Y = window.Pixels.Height - pixel.Y }, _isHeld, scroll, _isSecondHeld);
    }
}
