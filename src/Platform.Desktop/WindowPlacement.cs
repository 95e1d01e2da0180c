using System.Globalization;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Desktop;

/// <summary>Where the window is, how large, and whether it fills the display. The next start finds it as the player left it.</summary>
internal sealed class WindowPlacement(SystemWindow window)
{
    private const string Key = "WINDOW_PLACE";

    /// <summary>Share of a wide display that the first window takes.</summary>
    private const float UsualShare = 0.8f;
    private const float WidestUsual = 16 / 9f;

    /// <summary>How much of the title bar has to be on a display, so that it can be grabbed.</summary>
    private const int Grip = 60;

    /// <summary>The window's area before it filled the display.</summary>
    private Rect _free;
    private Rect _seen;
    private Filling _filling;

    /// <summary>Whether the window filled the display when the system was last asked.</summary>
    private bool _wasFull;

    private enum Filling
    {
        None,
        Maximised,
        FullScreen,
    }

    /// <summary>Shows the window where the player left it. One that nobody has moved yet gets an area that suits its display.</summary>
    public void Restore()
    {
        if (!TryRead(out var filling))
            _free = UsualArea();
        window.Area = _free;
        if (filling == Filling.Maximised)
            window.Maximise();
        window.Show();
        Screen.IsFull = filling == Filling.FullScreen;
        FollowScreen();
    }

    /// <summary>Notes where the window is now, for the next start.</summary>
    public void Remember()
    {
        if (window.IsMinimised)
            return;
        if (_filling != Filling.FullScreen)
            _filling = window.IsMaximised ? Filling.Maximised : Filling.None;
        if (_filling == Filling.None)
        {
            var seen = window.Area;
            // On its way to fill the display, the window isn't where the player wants it back.
            if (seen == _seen)
                _free = seen;
            _seen = seen;
        }
        Preferences.SetString(
            Key,
            string.Create(CultureInfo.InvariantCulture, $"{_free.X} {_free.Y} {_free.Width} {_free.Height} {(int)_filling}")
        );
    }

    /// <summary>Notices when the player has used the window manager to fill the display or to leave it.</summary>
    public void FollowSystem()
    {
        if (window.IsFull == _wasFull)
            return;
        _wasFull = !_wasFull;
        Screen.IsFull = _wasFull;
        _filling = _wasFull ? Filling.FullScreen : Filling.None;
    }

    /// <summary>Fills the display or leaves it, as the game says.</summary>
    public void FollowScreen()
    {
        if (Screen.IsFull == (_filling == Filling.FullScreen))
            return;
        _filling = Screen.IsFull ? Filling.FullScreen : Filling.None;
        window.Fill(Screen.IsFull);
        _wasFull = window.IsFull;
        // Where no window manager has done it, the window moves by itself.
        var display = Displays.AreaOf(window.Display);
        bool fillsDisplay = window.Area.Size == display.Size;
        if (fillsDisplay != Screen.IsFull)
            window.Area = Screen.IsFull ? display : _free;
    }

    /// <summary>Reads the saved area. False for a new player, and where the display of that time is missing or was larger.</summary>
    private bool TryRead(out Filling filling)
    {
        filling = Filling.None;
        int[] numbers =
        [
            .. Preferences
                .GetString(Key)
                .Split(' ')
                .Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0),
        ];
        if (numbers is not [int x, int y, > 0 and int width, > 0 and int height, int saved])
            return false;
        _free = new(x, y, width, height);
        filling = (Filling)saved;
        var displays = Displays.Areas;
        return Array.Exists(displays, IsOn) && HasRoomOn(displays);
    }

    /// <summary>Whether the window has room on the displays. Some players let it reach over several.</summary>
    private bool HasRoomOn(Rect[] displays)
    {
        var all = displays.Aggregate(Rect.Combine);
        return _free.Width <= all.Width && _free.Height <= all.Height;
    }

    private bool IsOn(Rect display)
    {
        float left = MathF.Max(_free.X, display.X);
        float right = MathF.Min(_free.Max.X, display.Max.X);
        return right - left >= Grip && _free.Y >= display.Y && _free.Y <= display.Max.Y - Grip;
    }

    /// <summary>The first window's area in the middle of the display: wide on a wide one, else upright, as the game is made for.</summary>
    private Rect UsualArea()
    {
        var display = Displays.AreaOf(window.Display);
        var room = Displays.RoomOn(window.Display);
        room = new(room.X, room.Y + window.TitleHeight, room.Width, room.Height - window.TitleHeight);
        float height = room.Height * UsualShare;
        float width = MathF.Min(room.Width * UsualShare, height * WidestUsual);
        if (!Canvas.IsWide((int)display.Width, (int)display.Height))
        {
            float scale = MathF.Min(1, MathF.Min(room.Width / Canvas.DesignSize.X, room.Height / Canvas.DesignSize.Y));
            (width, height) = (Canvas.DesignSize.X * scale, Canvas.DesignSize.Y * scale);
        }
        return new((int)(room.Centre.X - width / 2), (int)(room.Centre.Y - height / 2), (int)width, (int)height);
    }
}
