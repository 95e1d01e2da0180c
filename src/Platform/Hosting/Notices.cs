using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Hosting;

/// <summary>Shows short messages beside the game's window. Each takes the place of the one before.</summary>
public interface INoticeBoard
{
    /// <summary>False when this machine shows no notices.</summary>
    Task<bool> Show(string title, string text);

    /// <summary>Takes away the notice that was shown last. Only to be called after there was one.</summary>
    Task TakeAway();
}

/// <summary>Messages for a player who has put the game away. They vanish when the player comes back.</summary>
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

    /// <summary>Null without a desktop.</summary>
    [NeedsNoReset]
    internal static INoticeBoard? Board { get; set; }

    /// <summary>Adds a message that is shown after the delay, if the game is put away then.</summary>
    public static void Add(TimeSpan delay, string title, string text) => Waiting.Add(new Notice(DeviceClock.UtcNow + delay, title, text));

    /// <summary>Shows a message at once, whether the game is put away or not.</summary>
    public static void Show(string title, string text)
    {
        Add(TimeSpan.Zero, title, text);
        ShowDue();
    }

    /// <summary>Shows the message that is due. The host calls it while the game is put away and has no frames.</summary>
    internal static void ShowDue()
    {
        if (Waiting.Count == 0)
            return;
        // After the machine has slept, several may be due: only the latest is shown.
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

    /// <summary>Runs the work without waiting for it. A failure costs one line in the log.</summary>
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
