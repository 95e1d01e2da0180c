namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>Batches work: units that begin and end in pairs, with a word to the owner when the first begins and the last ends.</summary>
public sealed class JobCounter(Action? onBegin, Action? onEnd)
{
    private Action? _onNextEnd;
    private int _count;

    public JobCounter(Action? onEnd)
        : this(null, onEnd) { }

    public bool HasJobs => _count > 0;

    /// <summary>The callback runs once, when the last open unit ends.</summary>
    public void BeginJob(Action? onNextEnd = null)
    {
        if (_count == 0)
        {
            _onNextEnd = null;
            onBegin?.Invoke();
        }
        _onNextEnd += onNextEnd;
        _count++;
    }

    public void EndJob()
    {
        if (_count == 0 || --_count > 0)
            return;
        var onNextEnd = _onNextEnd;
        _onNextEnd = null;
        onNextEnd?.Invoke();
        onEnd?.Invoke();
    }
}
