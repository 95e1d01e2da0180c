using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Rendering;
using SDL;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Tells the game of each move, press and turn of the wheel. Fingers on a touch screen count as a mouse.</summary>
internal sealed class Mouse(SystemWindow window)
{
    private Vector2 _position;
    private bool _isHeld;
    private bool _isSecondHeld;

    public void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _position = PixelAt(happened.motion.x, happened.motion.y);
                Report();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                _position = PixelAt(happened.button.x, happened.button.y);
                if (happened.button.Button == SDLButton.SDL_BUTTON_LEFT)
                    _isHeld = happened.button.down;
                else if (happened.button.Button == SDLButton.SDL_BUTTON_RIGHT)
                    _isSecondHeld = happened.button.down;
                Report();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Report(happened.wheel.y);
                break;
        }
    }

    private void Report(float scroll = 0) => Pointer.Report(_position, _isHeld, scroll, _isSecondHeld);

    /// <summary>The system counts from the upper left, the game from the lower left.</summary>
    private Vector2 PixelAt(float x, float y) => new(x * window.PixelDensity, Screen.Height - y * window.PixelDensity);
}
