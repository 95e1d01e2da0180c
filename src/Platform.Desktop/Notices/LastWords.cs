using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Notices;

/// <summary>
/// Says why the program ends before it has a window: on its error output, and on the desktop for players who don't see that.
/// </summary>
public static unsafe class LastWords
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public static void Say(string text, Texture icon)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsLinux())
        {
            using var notices = FreedesktopNotices.Open(icon);
            notices?.Show(Application.Name, text).Wait(Patience);
        }
        else
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Application.Name, text, null);
    }
}
