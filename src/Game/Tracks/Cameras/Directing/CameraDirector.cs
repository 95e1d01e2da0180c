using System.Diagnostics;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>
/// The camera director of the merge track: decides whom the cameras watch. Each of its states follows one kind of story
/// and reacts when points of interest come and go.
/// </summary>
internal sealed class CameraDirector(SceneCameras cameras, PointsOfInterest points) : IDisposable
{
    private State _state = new NormalState();

    public SceneCameras Cameras { get; } = cameras;

    public PointsOfInterest Points { get; } = points;

    /// <summary>Whom the cameras watch.</summary>
    public IWatchable? Target
    {
        get => Cameras.Target;
        set => Cameras.Target = value;
    }

    public void Begin()
    {
        Points.Registered += OnRegistered;
        Points.Unregistered += OnUnregistered;
        Points.MostInterestingChanged += OnMostInterestingChanged;
        SetState(_state);
    }

    public void Dispose()
    {
        Points.Registered -= OnRegistered;
        Points.Unregistered -= OnUnregistered;
        Points.MostInterestingChanged -= OnMostInterestingChanged;
    }

    /// <summary>Logs why the cameras look where they do.</summary>
    [Conditional("DEBUG")]
    public void Trace(string what) => Log.Info($"PoIController - {what}");

    /// <summary>Changes the state. Entering one may change it again at once.</summary>
    public void SetState(State state)
    {
        Trace($"SetState: {_state.GetType().Name} -> {state.GetType().Name}");
        _state.OnExit();
        _state = state;
        state.Director = this;
        state.OnEnter();
    }

    public void Update() => _state.OnUpdate();

    public void LateUpdate() => _state.OnLateUpdate();

    private void OnRegistered(PointOfInterest poi) => _state.OnRegistered(poi);

    private void OnUnregistered(PointOfInterest poi) => _state.OnUnregistered(poi);

    private void OnMostInterestingChanged(PointOfInterest? previous, PointOfInterest? now)
    {
        Trace($"Most interesting: {previous} -> {now}");
        if (now is { } poi)
            _state.OnMostInterestingChanged(poi);
    }
}
