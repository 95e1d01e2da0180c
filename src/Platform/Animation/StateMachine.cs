using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Animation;

/// <summary>A state plays its clip, at a speed; without a clip it holds the pose and counts as played through after a second.</summary>
public sealed record AnimationState(string Name, AnimationClip? Clip = null, float Speed = 1);

/// <summary>What a parameter must be for a transition to start.</summary>
public readonly record struct AnimationCondition(string Parameter, int Value, AnimationComparison Comparison = AnimationComparison.Equal);

public enum AnimationComparison
{
    Equal,
    NotEqual,
    Greater,
    Less,
}

/// <summary>
/// The way from one state, or from any when none is named, to another. It starts when all conditions hold and, if it
/// waits for the end, the state has played through.
/// </summary>
public sealed record AnimationTransition(string? From, string To, bool WaitsForEnd, float Seconds, params AnimationCondition[] Conditions);

/// <summary>States and the ways between them, shared by all animators that use it. The first state is where they begin.</summary>
public sealed class StateMachine(string name)
{
    private readonly List<AnimationState> _states = [];
    private readonly List<AnimationTransition> _transitions = [];
    private readonly HashSet<string> _triggers = [];

    public string Name { get; } = name;

    public IReadOnlyList<AnimationState> States => _states;

    public ReadOnlySpan<AnimationTransition> Transitions => CollectionsMarshal.AsSpan(_transitions);

    public StateMachine State(string state, AnimationClip? clip = null, float speed = 1)
    {
        _states.Add(new AnimationState(state, clip, speed));
        return this;
    }

    /// <summary>Adds a transition that starts when the trigger is pulled; from any state when none is named.</summary>
    public StateMachine OnTrigger(string trigger, string? from, string to, float seconds = 0, params AnimationCondition[] conditions)
    {
        _triggers.Add(trigger);
        return Transition(from, to, seconds, [new AnimationCondition(trigger, 1), .. conditions]);
    }

    /// <summary>Adds a transition that starts when all conditions hold. A bool counts as 0 or 1.</summary>
    public StateMachine Transition(string? from, string to, float seconds, params AnimationCondition[] conditions)
    {
        _transitions.Add(new AnimationTransition(from, to, WaitsForEnd: false, seconds, conditions));
        return this;
    }

    /// <summary>Adds a transition that starts by itself when the state has played through.</summary>
    public StateMachine AfterEnd(string from, string to, float seconds = 0)
    {
        _transitions.Add(new AnimationTransition(from, to, WaitsForEnd: true, seconds));
        return this;
    }

    internal bool IsTrigger(string parameter) => _triggers.Contains(parameter);
}
