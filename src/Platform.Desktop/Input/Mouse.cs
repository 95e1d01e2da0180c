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

    public void Take(in SDL_MouseMotionEvent move)
    {
        _position = PixelAt(move.x, move.y);
        Report();
    }

    public void Take(in SDL_MouseButtonEvent press)
    {
        _position = PixelAt(press.x, press.y);
        if (press.Button == SDLButton.SDL_BUTTON_LEFT)
            _isHeld = press.down;
        else if (press.Button == SDLButton.SDL_BUTTON_RIGHT)
            _isSecondHeld = press.down;
        Report();
    }

    public void Take(in SDL_MouseWheelEvent wheel) => Report(wheel.y);

    private void Report(float scroll = 0) => Pointer.Report(_position, _isHeld, scroll, _isSecondHeld);

    /// <summary>The system counts from the upper left, the game from the lower left.</summary>
    private Vector2 PixelAt(float x, float y) => new(x * window.PixelDensity, Screen.Height - y * window.PixelDensity);
}
