namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>Batches work: units that begin and end in pairs, with a word to the owner when the last one ends.</summary>
public sealed class JobCounter(Action? onEnd)
{
    private int _count;

    public bool HasJobs => _count > 0;

    public void BeginJob() => _count++;

    public void EndJob()
    {
        if (_count > 0 && --_count == 0)
            onEnd?.Invoke();
    }
}
