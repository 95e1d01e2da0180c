using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A fixed number of sources. When all are busy, a more important sound takes the source of the least important one.</summary>
public sealed class SoundSources
{
    private readonly Stack<SoundSource> _free = new();
    private readonly List<SoundSource> _busy = [];

    /// <summary>Sources that play or wait to play, the oldest first.</summary>
    public IReadOnlyList<SoundSource> Busy => _busy;

    public bool IsSpeaking
    {
        get
        {
            foreach (var source in _busy)
                if (source is { Effect.IsSpoken: true, Source.IsPlaying: true })
                    return true;
            return false;
        }
    }

    public SoundSources(int size, string nameIdentifier, Transform parent)
    {
        for (int i = 0; i < size; i++)
            _free.Push(new SceneObject($"{nameIdentifier}SFXPool{i}", parent).Add<SoundSource>());
    }

    public SoundSource? TakeSource(int priority)
    {
        while (_free.TryPop(out var free))
        {
            if (free)
            {
                _busy.Add(free);
                return free;
            }
            Log.Error("SoundFacadePool.GetFreeElement() - Element was null! This should not happen");
        }
        if (FindVictim(priority).OrNone() is { } victim)
            return victim;
        Log.Error("SoundFacadePool.GetFreeElement() - Couldn't hijack an existing sound!");
        return null;
    }

    /// <summary>The first source that plays a sound of that group.</summary>
    public SoundSource? FindPlaying(SoundEffect group)
    {
        foreach (var source in _busy)
            if (source.Effect == group)
                return source;
        return null;
    }

    /// <summary>Names all sources, and the clips of those that are used.</summary>
    public string ReportPools()
    {
        var text = new StringBuilder("Unused Elements\n");
        foreach (var source in _free)
            text.Append(source.Name).Append('\n');
        text.Append("\n\nUsed Elements\n");
        foreach (var source in _busy)
            text.Append(source.Name).Append(": ").Append(source.Source.Clip?.Name).Append('\n');
        return text.ToString();
    }

    /// <summary>Handlers that are told of a sound's end may start the next one.</summary>
    public void Update()
    {
        for (int i = 0; i < _busy.Count; )
        {
            var source = _busy[i];
            if (source.UpdateSound())
            {
                _busy.RemoveAt(i);
                _free.Push(source);
                source.TellEnd();
            }
            else
            {
                i++;
            }
        }
    }

    public void LateUpdate()
    {
        foreach (var source in _busy)
            source.Follow();
    }

    private SoundSource? FindVictim(int priority)
    {
        SoundSource? victim = null;
        foreach (var source in _busy)
            if (source.Priority < priority)
            {
                victim = source;
                priority = source.Priority;
            }
        return victim;
    }
}
