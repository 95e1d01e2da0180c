using System.Globalization;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop;

/// <summary>Where the window is, how large, and whether it fills the display. The next start finds it as the player left it.</summary>
internal sealed class WindowPlace
{
    private const string Key = "WINDOW_PLACE";

    /// <summary>Share of a wide display that the first window takes.</summary>
    private const float UsualShare = 0.8f;
    private const float WidestUsual = 16 / 9f;

    /// <summary>How much of the title bar has to be on a display, so that it can be grabbed.</summary>
    private const int Grip = 60;

    /// <summary>The window's area before it filled the display.</summary>
    private Area _free;
    private Area _seen;
    private Filling _filling;

    private enum Filling
    {
        None,
        Maximised,
        FullScreen,
    }

    private readonly record struct Area(int X, int Y, int Width, int Height);

    /// <summary>Puts the window where the player left it. One that nobody has moved yet gets a place that suits its display.</summary>
    public void Restore()
    {
        if (!TryRead(out var filling))
            _free = UsualArea();
        Raylib.SetWindowSize(_free.Width, _free.Height);
        Raylib.SetWindowPosition(_free.X, _free.Y);
        if (filling == Filling.Maximised)
            Raylib.MaximizeWindow();
        Screen.IsFull = filling == Filling.FullScreen;
        FollowScreen();
    }

    public void Watch()
    {
        if (Raylib.IsWindowMinimized())
            return;
        if (_filling != Filling.FullScreen)
            _filling = Raylib.IsWindowMaximized() ? Filling.Maximised : Filling.None;
        if (_filling == Filling.None)
        {
            var corner = Raylib.GetWindowPosition();
            var seen = new Area((int)corner.X, (int)corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            // On its way to fill the display, the window isn't where the player wants it back.
            if (seen == _seen)
                _free = seen;
            _seen = seen;
        }
        Preferences.SetString(Key, string.Create(CultureInfo.InvariantCulture, $"{_free.X} {_free.Y} {_free.Width} {_free.Height} {(int)_filling}"));
    }

    /// <summary>Fills the display or leaves it, as the player wants.</summary>
    public void FollowScreen()
    {
        if (Screen.IsFull == (_filling == Filling.FullScreen))
            return;
        _filling = Screen.IsFull ? Filling.FullScreen : Filling.None;
        Raylib.ToggleBorderlessWindowed();
        // The library keeps such a window in front of all others. It only stops that when it is first told to do so, and then not to.
        Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>Reads the saved place. False for a new player, and where the display of that time is missing or was larger.</summary>
    private bool TryRead(out Filling filling)
    {
        filling = Filling.None;
        int[] numbers = [.. Preferences.GetString(Key).Split(' ').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        if (numbers is not [int x, int y, > 0 and int width, > 0 and int height, int saved])
            return false;
        _free = new(x, y, width, height);
        filling = (Filling)saved;
        int[] displays = [.. Enumerable.Range(0, Raylib.GetMonitorCount())];
        return displays.Any(IsOn) && HasRoomOn(displays);
    }

    /// <summary>Whether the window has room on the displays. Some players let it reach over several.</summary>
    private bool HasRoomOn(int[] displays)
    {
        float left = displays.Min(static display => Raylib.GetMonitorPosition(display).X);
        float right = displays.Max(static display => Raylib.GetMonitorPosition(display).X + Raylib.GetMonitorWidth(display));
        float top = displays.Min(static display => Raylib.GetMonitorPosition(display).Y);
        float bottom = displays.Max(static display => Raylib.GetMonitorPosition(display).Y + Raylib.GetMonitorHeight(display));
        return _free.Width <= right - left && _free.Height <= bottom - top;
    }

    private bool IsOn(int display)
    {
        var corner = Raylib.GetMonitorPosition(display);
        float left = MathF.Max(_free.X, corner.X);
        float right = MathF.Min(_free.X + _free.Width, corner.X + Raylib.GetMonitorWidth(display));
        return right - left >= Grip && _free.Y >= corner.Y && _free.Y <= corner.Y + Raylib.GetMonitorHeight(display) - Grip;
    }

    /// <summary>The first window's area in the middle of the display: wide on a wide one, else upright, as the game is made for.</summary>
    private static Area UsualArea()
    {
        int display = Raylib.GetCurrentMonitor();
        var (room, corner) = ((Width: Raylib.GetMonitorWidth(display), Height: Raylib.GetMonitorHeight(display)), Raylib.GetMonitorPosition(display));
        float height = room.Height * UsualShare;
        float width = MathF.Min(room.Width * UsualShare, height * WidestUsual);
        if (!Canvas.IsWide(room.Width, room.Height))
        {
            float scale = MathF.Min(1, MathF.Min(room.Width / Canvas.DesignSize.X, room.Height / Canvas.DesignSize.Y));
            (width, height) = (Canvas.DesignSize.X * scale, Canvas.DesignSize.Y * scale);
        }
        return new((int)(corner.X + (room.Width - width) / 2), (int)(corner.Y + (room.Height - height) / 2), (int)width, (int)height);
    }
}
