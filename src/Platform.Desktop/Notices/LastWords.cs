using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Notices;

/// <summary>
/// Says why the program ends before it has a window: on its error output, and on the desktop for players who don't see that.
/// </summary>
public static class LastWords
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public static void Say(string text, Texture icon)
    {
        Console.Error.WriteLine(text);
        using var notices = FreedesktopNotices.Open(icon);
        notices?.Show("Quennarvolt", text).Wait(Patience);
    }
}
