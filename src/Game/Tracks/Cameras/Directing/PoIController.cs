namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>
/// The camera director of the merge track: decides whom the cameras watch. Each of its states follows one kind of story
/// and reacts when points of interest come and go.
/// </summary>
internal sealed class PoIController : IDisposable
{
    private readonly ControllerPointOfInterest _registry;
    private State _state;

    public PoIController(GameCameraManager cameraManager, ControllerPointOfInterest registry)
    {
        Cameras = cameraManager;
        _registry = registry;
        _state = new NormalState();
    }

    public GameCameraManager Cameras { get; }

    public ControllerPointOfInterest Points => _registry;

    /// <summary>Whom the cameras watch.</summary>
    public IWatchable? Target
    {
        get => Cameras.Target;
        set => Cameras.Target = value;
    }

    public void Begin()
    {
        _registry.PoIRegistered += OnPoIRegistered;
        _registry.PoIUnregistered += OnPoIUnregistered;
        _registry.MostInterestingPoIChanged += OnMostInterestingPoIChanged;
        SetState(_state);
    }

    public void Dispose()
    {
        _registry.PoIRegistered -= OnPoIRegistered;
        _registry.PoIUnregistered -= OnPoIUnregistered;
        _registry.MostInterestingPoIChanged -= OnMostInterestingPoIChanged;
    }

    /// <summary>Entering a state may lead on to another one at once.</summary>
    public void SetState(State state)
    {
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
        if (now is { } poi)
            _state.OnMostInterestingPoIChanged(poi);
    }
}
