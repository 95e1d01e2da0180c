using System.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Notices;

/// <summary>Finds the way in which this system shows notices.</summary>
internal static class DesktopNotices
{
    public static INoticeBoard? Open(Texture icon, SystemWindow window) =>
        OperatingSystem.IsWindows() ? new TrayNotices(window)
        : OperatingSystem.IsMacOS() ? new ScriptNotices()
        : FreedesktopNotices.Open(icon);

    /// <summary>Notices on macOS come from a script, which gets the texts as arguments and never as a part of itself.</summary>
    private sealed class ScriptNotices : INoticeBoard
    {
        private const string Script = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

        public async Task<bool> Show(string title, string text)
        {
            using var script = Process.Start("osascript", ["-e", Script, title, text]);
            await script.WaitForExitAsync();
            return script.ExitCode == 0;
        }

        /// <summary>The system keeps the notices, and they can't be taken away.</summary>
        public Task TakeAway() => Task.CompletedTask;
    }
}
