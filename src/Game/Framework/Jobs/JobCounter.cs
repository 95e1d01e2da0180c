namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// Counts units of work that begin and end in pairs. The owner is told when the first one begins and when the last one ends.
/// </summary>
public sealed class JobCounter(Action? onBegin, Action? onEnd)
{
    private readonly AutoEvent _ended = new();
    private int _count;

    public JobCounter(Action? onEnd = null)
        : this(null, onEnd) { }

    public bool HasJobs => _count > 0;

    /// <param name="onNextEnd">Called once, when the last open unit ends and before the owner is told.</param>
    public void BeginJob(Action? onNextEnd = null)
    {
        if (_count == 0)
            onBegin?.Invoke();
        _ended.AddNext(onNextEnd);
        _count++;
    }

    public void EndJob()
    {
        if (_count == 0 || --_count > 0)
            return;
        _ended.Raise();
        onEnd?.Invoke();
    }
}
