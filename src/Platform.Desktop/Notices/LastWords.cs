using Quennarvolt.Platform.Rendering;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Notices;

/// <summary>
/// Says why the program ends before it has a window: on its error output, and on the desktop for players who don't see that.
/// </summary>
public static unsafe class LastWords
{
    private const string Title = "Quennarvolt";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public static void Say(string text, Texture icon)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsLinux())
        {
            using var notices = FreedesktopNotices.Open(icon);
            notices?.Show(Title, text).Wait(Patience);
        }
        else
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Title, text, null);
    }
}
