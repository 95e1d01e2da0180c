using System.Diagnostics;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>
/// The camera director of the merge track: decides whom the cameras watch. Each of its states follows one kind of story
/// and reacts when points of interest come and go.
/// </summary>
internal sealed class PoIController(GameCameraManager cameras, ControllerPointOfInterest points) : IDisposable
{
    private State _state = new NormalState();

    public GameCameraManager Cameras { get; } = cameras;

    public ControllerPointOfInterest Points { get; } = points;

    /// <summary>Whom the cameras watch.</summary>
    public IWatchable? Target
    {
        get => Cameras.Target;
        set => Cameras.Target = value;
    }

    public void Begin()
    {
        Points.PoIRegistered += OnPoIRegistered;
        Points.PoIUnregistered += OnPoIUnregistered;
        Points.MostInterestingPoIChanged += OnMostInterestingPoIChanged;
        SetState(_state);
    }

    public void Dispose()
    {
        Points.PoIRegistered -= OnPoIRegistered;
        Points.PoIUnregistered -= OnPoIUnregistered;
        Points.MostInterestingPoIChanged -= OnMostInterestingPoIChanged;
    }

    /// <summary>Logs why the cameras look where they do.</summary>
    [Conditional("DEBUG")]
    public void Trace(string what) => Log.Info($"{nameof(PoIController)} - {what}");

    /// <summary>Changes the state. Entering one may change it again at once.</summary>
    public void SetState(State state)
    {
        Trace($"SetState: {_state.GetType().Name} -> {state.GetType().Name}");
        _state.OnExit();
        _state = state;
        state.Controller = this;
        state.OnEnter();
    }

    public void Update() => _state.OnUpdate();

    public void LateUpdate() => _state.OnLateUpdate();

    private void OnPoIRegistered(PoI poi) => _state.OnPoIRegistered(poi);

    private void OnPoIUnregistered(PoI poi) => _state.OnPoIUnregistered(poi);

    private void OnMostInterestingPoIChanged(PoI? previous, PoI? now)
    {
        Trace($"Most interesting: {previous} -> {now}");
        if (now is { } poi)
            _state.OnMostInterestingPoIChanged(poi);
    }
}
