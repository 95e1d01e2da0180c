using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Animation;

/// <summary>Runs a state machine on its object. Parameters are ints; bools are 0 and 1; triggers reset when they were used.</summary>
public sealed class StateAnimator : Animator
{
    public StateMachine? Machine;

    private readonly Dictionary<string, int> _parameters = [];
    private readonly Dictionary<AnimationState, ClipPlayback> _playbacks = [];
    private AnimationState? _state;
    private ClipPlayback? _playback;
    private float _secondsInState;
    private float _transitionLeft;
    private bool _isParameterNew;

    /// <summary>
    /// No parameter has changed since all transitions were looked at, so that only one that waits for the end of the state can start.
    /// </summary>
    private bool _isAtRest;

    /// <summary>A transition starts when the current state has played through.</summary>
    private bool _endsByItself;

    /// <summary>Raised with the name of the state that was left, when the transition to the next one is over.</summary>
    public event Action<string>? StateLeft;

    /// <summary>The state that the animator is in, or on its way to.</summary>
    public string CurrentState => _state?.Name ?? "";

    /// <summary>The state that the animator is leaving. Outside of transitions it is the current one.</summary>
    public string PreviousState { get; private set; } = "";

    /// <summary>Played share of the current state; 1 is its end.</summary>
    public float Progress => _playback?.Progress ?? _secondsInState;

    /// <summary>
    /// Also true between a change of a parameter and the animator's answer to it, so that nobody mistakes that moment for rest.
    /// </summary>
    public bool IsInTransition => _transitionLeft > 0 || _isParameterNew;

    public void SetTrigger(string name) => Set(name, 1);

    public void ResetTrigger(string name)
    {
        _parameters[name] = 0;
        _isAtRest = false;
    }

    public void SetInt(string name, int value) => Set(name, value);

    public int GetInt(string name) => _parameters.GetValueOrDefault(name);

    /// <summary>Jumps to a state, at a share of its length.</summary>
    public void Play(string state, float progress = 0)
    {
        if (Machine?.States.FirstOrDefault(candidate => candidate.Name == state) is not { } found)
        {
            Log.Warning($"There is no state \"{state}\"", this);
            return;
        }
        Enter(found, 0);
        FinishTransition();
        _secondsInState = progress;
        if (_playback is null)
            return;
        _playback.Time = progress * _playback.Clip.Length;
        _playback.Sample();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Machine is { States.Count: > 0 })
            Play(Machine.States[0].Name);
    }

    internal override void Advance(float seconds)
    {
        if (Machine is null || _state is null)
            return;
        _isParameterNew = false;
        _secondsInState += seconds;
        _playback?.Advance(seconds * _state.Speed);
        if (_transitionLeft > 0)
        {
            _transitionLeft -= seconds;
            if (_transitionLeft > 0)
                return;
            FinishTransition();
        }
        if (_isAtRest && !_endsByItself)
            return;
        foreach (var transition in Machine.Transitions)
            if ((!_isAtRest || transition.WaitsForEnd) && CanStart(transition))
            {
                Start(transition);
                return;
            }
        _isAtRest = true;
    }

    private void Set(string name, int value)
    {
        if (GetInt(name) == value)
            return;
        _parameters[name] = value;
        _isParameterNew = true;
        _isAtRest = false;
    }

    private bool CanStart(AnimationTransition transition)
    {
        if (transition.From is not null && transition.From != _state!.Name)
            return false;
        if (transition.From is null && transition.To == _state!.Name && !UsesTrigger(transition))
            return false;
        if (transition.WaitsForEnd && Progress < 1)
            return false;
        foreach (var condition in transition.Conditions)
            if (!Holds(condition))
                return false;
        return true;
    }

    private bool UsesTrigger(AnimationTransition transition)
    {
        foreach (var condition in transition.Conditions)
            if (Machine!.IsTrigger(condition.Parameter))
                return true;
        return false;
    }

    private bool Holds(AnimationCondition condition)
    {
        int value = GetInt(condition.Parameter);
        return condition.Comparison switch
        {
            AnimationComparison.NotEqual => value != condition.Value,
            AnimationComparison.Greater => value > condition.Value,
            AnimationComparison.Less => value < condition.Value,
            _ => value == condition.Value,
        };
    }

    private void Start(AnimationTransition transition)
    {
        foreach (var condition in transition.Conditions)
            if (Machine!.IsTrigger(condition.Parameter))
                ResetTrigger(condition.Parameter);
        foreach (var state in Machine!.States)
            if (state.Name == transition.To)
            {
                Enter(state, transition.Seconds);
                return;
            }
        Log.Warning($"{Machine.Name}: there is no state \"{transition.To}\"", this);
    }

    private void Enter(AnimationState state, float seconds)
    {
        PreviousState = CurrentState;
        _state = state;
        _secondsInState = 0;
        _isAtRest = false;
        _endsByItself = false;
        foreach (var transition in Machine!.Transitions)
            _endsByItself |= transition.WaitsForEnd && (transition.From ?? state.Name) == state.Name;
        _playback = null;
        if (state.Clip is not null)
        {
            if (!_playbacks.TryGetValue(state, out _playback))
                _playbacks[state] = _playback = new ClipPlayback(state.Clip, Object);
            _playback.Time = 0;
        }
        // Even the shortest transition lasts until the next frame, so that others can see it.
        _transitionLeft = Math.Max(seconds, 1e-4f);
    }

    private void FinishTransition()
    {
        string left = PreviousState;
        _transitionLeft = 0;
        PreviousState = CurrentState;
        if (left.Length > 0)
            StateLeft.Raise(left);
    }
}
