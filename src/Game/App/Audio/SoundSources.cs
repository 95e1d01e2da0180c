using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A fixed number of sources. When all are busy, a more important sound takes the source of the least important one.</summary>
public sealed class SoundSources
{
    private readonly Stack<SoundSource> _unusedElements = new();
    private readonly List<SoundSource> _usedElements = [];

    /// <summary>Sources that play or wait to play, the oldest first.</summary>
    public IReadOnlyList<SoundSource> UsedElements => _usedElements;

    public bool IsSpeaking
    {
        get
        {
            foreach (var element in _usedElements)
                if (element is { SoundEffectInfo.IsSpoken: true, Source.IsPlaying: true })
                    return true;
            return false;
        }
    }

    public SoundSources(int size, string nameIdentifier, Transform parent)
    {
        for (int i = 0; i < size; i++)
            _unusedElements.Push(new SceneObject($"{nameIdentifier}SFXPool{i}", parent).Add<SoundSource>());
    }

    public SoundSource? GetFreeElement(int priority)
    {
        while (_unusedElements.TryPop(out var free))
        {
            if (free)
            {
                _usedElements.Add(free);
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
    public SoundSource? GetExistingElement(SoundEffect group)
    {
        foreach (var element in _usedElements)
            if (element.SoundEffectInfo == group)
                return element;
        return null;
    }

    /// <summary>Names all sources, and the clips of those that are used.</summary>
    public string ReportPools()
    {
        var text = new StringBuilder("Unused Elements\n");
        foreach (var element in _unusedElements)
            text.Append(element.Name).Append('\n');
        text.Append("\n\nUsed Elements\n");
        foreach (var element in _usedElements)
            text.Append(element.Name).Append(": ").Append(element.Source.Clip?.Name).Append('\n');
        return text.ToString();
    }

    /// <summary>Handlers that are told of a sound's end may start the next one.</summary>
    public void UpdateUsedElements()
    {
        for (int i = 0; i < _usedElements.Count; )
        {
            var element = _usedElements[i];
            if (element.UpdateElement())
            {
                _usedElements.RemoveAt(i);
                _unusedElements.Push(element);
                element.TellEnd();
            }
            else
            {
                i++;
            }
        }
    }

    public void LateUpdateUsedElements()
    {
        foreach (var element in _usedElements)
            element.LateUpdateElement();
    }

    private SoundSource? FindVictim(int priority)
    {
        SoundSource? victim = null;
        foreach (var element in _usedElements)
            if (element.Priority < priority)
            {
                victim = element;
                priority = element.Priority;
            }
        return victim;
    }
}
