namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>Batches work: units that begin and end in pairs, with a word to the owner when the first begins and the last ends.</summary>
public sealed class JobCounter(Action? onBegin, Action? onEnd)
{
    private readonly AutoEvent _ended = new();
    private int _count;

    public JobCounter(Action? onEnd = null)
        : this(null, onEnd) { }

    public bool HasJobs => _count > 0;

    /// <param name="onNextEnd">Called once, when the last open unit ends and before the owner hears of it.</param>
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
