using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Hosting;

/// <summary>Shows short messages beside the game's window. Each takes the place of the one before.</summary>
public interface INoticeBoard
{
    /// <summary>False when this machine shows none.</summary>
    Task<bool> Show(string title, string text);

    /// <summary>Only after one was shown.</summary>
    Task TakeAway();
}

/// <summary>Messages for a player who has put the game away. Whoever comes back finds none any more.</summary>
public static class Notices
{
    private static readonly List<Notice> Waiting = [];
    private static bool _isOneShown;
    private static bool _hasFailed;

    static Notices() =>
        StaticState.OnReset(() =>
        {
            Waiting.Clear();
            _isOneShown = _hasFailed = false;
        });

    /// <summary>None without a desktop.</summary>
    [NeedsNoReset]
    internal static INoticeBoard? Board { get; set; }

    /// <summary>To be told while the game is put away.</summary>
    public static void Add(TimeSpan delay, string title, string text) => Waiting.Add(new Notice(DeviceClock.UtcNow + delay, title, text));

    /// <summary>At once, whether the game is put away or not.</summary>
    public static void Show(string title, string text)
    {
        Add(TimeSpan.Zero, title, text);
        ShowDue();
    }

    /// <summary>By the host, which has no frames meanwhile.</summary>
    internal static void ShowDue()
    {
        if (Waiting.Count == 0)
            return;
        // After a machine has slept there may be several.
        if (Waiting.Where(static notice => notice.Time <= DeviceClock.UtcNow).MaxBy(static notice => notice.Time) is not { } due)
            return;
        Waiting.RemoveAll(notice => notice.Time <= due.Time);
        _isOneShown = true;
        Try(async board =>
        {
            if (!await board.Show(due.Title, due.Text))
                throw new PlatformNotSupportedException("nobody shows them");
        });
    }

    internal static void TakeAway()
    {
        Waiting.Clear();
        if (_isOneShown)
            Try(static board => board.TakeAway());
        _isOneShown = false;
    }

    /// <summary>One line in the log is enough.</summary>
    private static async void Try(Func<INoticeBoard, Task> work)
    {
        if (Board is null || _hasFailed)
            return;
        try
        {
            await work(Board);
        }
        catch (Exception exception)
        {
            _hasFailed = true;
            Log.Warning($"There are no notices: {exception.Message}");
        }
    }

    private sealed record Notice(DateTime Time, string Title, string Text);
}
