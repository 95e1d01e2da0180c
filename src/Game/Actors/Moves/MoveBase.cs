using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>
/// A scripted move, which flies the actor in place of its brain as long as it plays. An actor has one instance of each of its
/// moves. A move may lead on to others, which decide themselves when they start.
/// </summary>
public abstract class MoveBase(MovementSystemBase movementSystem)
{
    protected const int MovePriorityDeath = 20;
    protected const int MovePrioritySpecial = 15;
    protected const int MovePriorityAttack = 10;
    protected const int MovePriorityFlinch = 5;
    protected const int MovePriorityHop = 0;

    private readonly List<MoveBase> _movesPrevious = [];

    protected MovementSystemBase MovementSystem { get; } = movementSystem;

    /// <summary>The number by which logs and data know the move.</summary>
    public abstract uint HashId { get; }

    public abstract int Priority { get; }

    public virtual bool AllowsMovement => false;

    public virtual bool AllowsOrientation => false;

    public virtual bool AllowsInput => false;

    public virtual bool IsAnAttack => false;

    public virtual bool IsAJump => false;

    public virtual bool HasCompleted => false;

    public virtual bool CanAbort => true;

    /// <summary>Whether the move looks out for its own moment while no other plays; see <see cref="ShouldStart"/>.</summary>
    public virtual bool StartsByItself => false;

    /// <summary>Whether the move starts now, if it is its turn. By default it follows a move that has completed.</summary>
    public virtual bool ShouldStart =>
        _movesPrevious.Exists(static move => move is { IsPlaying: true, HasBeenAborted: false, HasCompleted: true });

    /// <summary>Moves that may follow this one.</summary>
    internal List<MoveBase> MovesNext { get; } = [];

    public bool IsPlaying { get; private set; }

    /// <summary>Whether the last run was aborted. Then no other move follows it.</summary>
    public bool HasBeenAborted { get; private set; }

    /// <summary>Frame time of scripted moves. Slow motion doesn't stretch them, but a pause halts them like everything else.</summary>
    public static float Delta => Clock.TimeScale > 0 ? Clock.UnscaledDelta : Clock.Delta;

    /// <summary>Seconds since the move began.</summary>
    public float TimeSinceStart { get; private set; }

    protected ActorLogicBase Logic => MovementSystem.ActorLogic;

    public void AddNext(MoveBase move)
    {
        MovesNext.Add(move);
        move._movesPrevious.Add(this);
    }

    /// <summary>Starts the move. False when it can't play now.</summary>
    public bool Start()
    {
        TimeSinceStart = 0;
        HasBeenAborted = false;
        IsPlaying = OnStart();
        return IsPlaying;
    }

    public void Update()
    {
        if (!IsPlaying)
        {
            OnUpdateWaitingToStart();
            return;
        }
        TimeSinceStart += Delta;
        OnUpdate();
    }

    public void PhysicsStep()
    {
        if (IsPlaying)
            OnPhysicsStep();
    }

    public void LateUpdate()
    {
        if (IsPlaying)
            OnLateUpdate();
    }

    public void Abort()
    {
        if (!CanAbort)
            return;
        HasBeenAborted = true;
        Finish();
    }

    /// <summary>Ends the move, completed or aborted.</summary>
    public void Finish()
    {
        if (!IsPlaying)
            return;
        IsPlaying = false;
        OnFinishAndAbort();
    }

    protected abstract bool OnStart();

    protected virtual void OnUpdate() { }

    protected virtual void OnPhysicsStep() { }

    /// <summary>Called after everybody has moved in this frame.</summary>
    protected virtual void OnLateUpdate() { }

    /// <summary>Called in each frame in which the move could start.</summary>
    protected virtual void OnUpdateWaitingToStart() { }

    protected virtual void OnFinishAndAbort() { }
}
