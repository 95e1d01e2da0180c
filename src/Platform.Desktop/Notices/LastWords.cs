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
        if (Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is not { Length: > 0 } bus)
            return;
        using var notices = new FreedesktopNotices(bus, icon.Pixels!, icon.Width);
        notices.Show("Quennarvolt", text).Wait(Patience);
    }
}
