using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Hosting;

/// <summary>Shows short messages outside of the game's window.</summary>
public interface INoticeBoard
{
    /// <summary>False when this machine shows no notices.</summary>
    Task<bool> Show(string title, string text);

    /// <summary>Takes away all notices that were shown. Only to be called after there was one.</summary>
    Task TakeAway();
}

/// <summary>Messages for a player who has put the game away or works in another program. They vanish when the player comes back.</summary>
public static class Notices
{
    /// <summary>Those that are still to be shown, by the time for that.</summary>
    private static readonly PriorityQueue<Notice, DateTime> Waiting = new();

    private static Task _work = Task.CompletedTask;
    private static bool _isOneShown;
    private static bool _hasFailed;

    static Notices() =>
        StaticState.OnReset(() =>
        {
            Waiting.Clear();
            _work = Task.CompletedTask;
            _isOneShown = _hasFailed = false;
        });

    /// <summary>Null without a desktop.</summary>
    [NeedsNoReset]
    internal static INoticeBoard? Board { get; set; }

    /// <summary>
    /// True if this machine shows notices, as far as is known. A desktop shows them without asking the player; one that has failed gets
    /// another chance.
    /// </summary>
    public static bool RequestAuthorization()
    {
        _hasFailed = false;
        return Board is not null;
    }

    /// <summary>Adds a message that is shown after the delay, if the player is still away then.</summary>
    public static void Add(TimeSpan delay, string title, string text) =>
        Waiting.Enqueue(new Notice(title, text), DeviceClock.UtcNow + delay);

    /// <summary>Shows a message at once, whether the player is away or not.</summary>
    public static void Show(string title, string text)
    {
        Add(TimeSpan.Zero, title, text);
        ShowDue();
    }

    /// <summary>Shows the messages that are due. The host calls it in each frame while the player is away.</summary>
    internal static void ShowDue()
    {
        while (Waiting.TryPeek(out _, out var time) && time <= DeviceClock.UtcNow)
            Show(Waiting.Dequeue());
    }

    internal static void TakeAway()
    {
        Waiting.Clear();
        if (_isOneShown)
            Try(static board => board.TakeAway());
        _isOneShown = false;
    }

    private static void Show(Notice notice)
    {
        _isOneShown = true;
        Try(async board =>
        {
            if (!await board.Show(notice.Title, notice.Text))
                throw new PlatformNotSupportedException("nobody shows them");
        });
    }

    /// <summary>Runs the work after all earlier work, without holding up the game. A failure costs one line in the log.</summary>
    private static void Try(Func<INoticeBoard, Task> work) => _work = RunAfter(_work, work);

    private static async Task RunAfter(Task earlier, Func<INoticeBoard, Task> work)
    {
        await earlier;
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

    private sealed record Notice(string Title, string Text);
}
