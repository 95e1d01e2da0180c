using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>A scripted move: for its duration it takes the actor from the brain. One instance serves the actor for life.</summary>
public abstract class MoveBase(MovementSystemBase movementSystem)
{
    protected MovementSystemBase MovementSystem { get; } = movementSystem;

    public abstract uint HashId { get; }

    public abstract int Priority { get; }

    public virtual bool AllowsMovement => false;

    public virtual bool AllowsOrientation => false;

    public virtual bool HasCompleted => false;

    public virtual bool CanAbort => true;

    /// <summary>What follows when it has completed. After an abort nothing does.</summary>
    public virtual (uint HashId, object[] Parameters)? Next => null;

    public bool IsPlaying { get; private set; }

    /// <summary>In seconds, also while time on the track runs slowly.</summary>
    public float TimeSinceStart { get; private set; }

    protected ActorLogicBase Logic => MovementSystem.ActorLogic;

    /// <summary>False when the move can't play now.</summary>
    public bool Start(object[] parameters)
    {
        TimeSinceStart = 0;
        IsPlaying = OnStart(parameters);
        return IsPlaying;
    }

    public void Update()
    {
        if (!IsPlaying)
            return;
        TimeSinceStart += Clock.Delta;
        OnUpdate();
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

    protected virtual void OnFinishAndAbort() { }
}
