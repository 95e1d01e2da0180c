using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Gates;

/// <summary>
/// Tells what happens at certain moments of a race's intro. If the player skips the intro, the remaining events come at once.
/// </summary>
public sealed class RaceIntroAnimationEvents : Component, IClipEventListener
{
    private static readonly EnumValues.FromStringMap<IntroEvent> Names = new();

    private readonly List<IntroEvent> _eventsRemaining = [];

    public enum IntroEvent
    {
        FireEngines,
        ShowIcons,
    }

    public event Action<IntroEvent>? Happened;

    public void Reset()
    {
        _eventsRemaining.Clear();
        _eventsRemaining.AddRange(EnumValues.CreateValueArray<IntroEvent>());
    }

    public void OnClipEvent(string name)
    {
        if (Names.TryLookup(name, out var happened))
            TriggerEvent(happened);
    }

    public void TriggerRemainingEvents()
    {
        foreach (var left in _eventsRemaining.ToArray())
            TriggerEvent(left);
    }

    private void TriggerEvent(IntroEvent happened)
    {
        _eventsRemaining.Remove(happened);
        Happened.Raise(happened);
    }
}
