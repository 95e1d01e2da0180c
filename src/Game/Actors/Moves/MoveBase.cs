using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>
/// A scripted move: for its duration it takes the actor from the brain. One instance serves the actor for life. Others may follow
/// it: each of them says when it wants to start.
/// </summary>
public abstract class MoveBase(MovementSystemBase movementSystem)
{
    private readonly List<MoveBase> _movesNext = [];
    private readonly List<MoveBase> _movesPrevious = [];

    protected MovementSystemBase MovementSystem { get; } = movementSystem;

    public abstract uint HashId { get; }

    public abstract int Priority { get; }

    public virtual bool AllowsMovement => false;

    public virtual bool AllowsOrientation => false;

    public virtual bool AllowsInput => false;

    public virtual bool IsAnAttack => false;

    public virtual bool IsAJump => false;

    public virtual bool HasCompleted => false;

    public virtual bool CanAbort => true;

    /// <summary>Among those that follow this one, or among all while nothing plays. Usually when a move before it has completed.</summary>
    public virtual bool ShouldStart => _movesPrevious.Exists(static move => move is { IsPlaying: true, HasBeenAborted: false, HasCompleted: true });

    /// <summary>It is asked in each frame in which nothing plays. Others only follow a move before them.</summary>
    public virtual bool MayStartByItself => false;

    /// <summary>For the move that follows.</summary>
    public virtual object[] ParametersForNext => [];

    internal List<MoveBase> MovesNext => _movesNext;

    public bool IsPlaying { get; private set; }

    /// <summary>The last time that it played. After that nothing follows.</summary>
    public bool HasBeenAborted { get; private set; }

    /// <summary>In seconds, also while time runs slowly.</summary>
    public float TimeSinceStart { get; private set; }

    protected ActorLogicBase Logic => MovementSystem.ActorLogic;

    public void AddNext(MoveBase move)
    {
        _movesNext.Add(move);
        move._movesPrevious.Add(this);
    }

    /// <summary>False when the move can't play now.</summary>
    public bool Start(object[] parameters)
    {
        TimeSinceStart = 0;
        HasBeenAborted = false;
        IsPlaying = OnStart(parameters);
        return IsPlaying;
    }

    public void Update()
    {
        if (!IsPlaying)
        {
            OnUpdateWaitingToStart();
            return;
        }
        TimeSinceStart += TrackClock.UnscaledDelta;
        OnUpdate();
    }

    public void Abort()
    {
        if (!CanAbort)
            return;
        HasBeenAborted = true;
        Finish();
    }

    /// <summary>After its end as well as after an abort.</summary>
    public void Finish()
    {
        if (!IsPlaying)
            return;
        IsPlaying = false;
        OnFinishAndAbort();
    }

    protected abstract bool OnStart(object[] parameters);

    protected virtual void OnUpdate() { }

    /// <summary>In each frame in which it could follow.</summary>
    protected virtual void OnUpdateWaitingToStart() { }

    protected virtual void OnFinishAndAbort() { }
}
