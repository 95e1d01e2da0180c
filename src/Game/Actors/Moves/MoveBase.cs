using OrvikActor;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>A scripted move: for its duration it takes the actor from the brain. One instance serves the actor for life.</summary>
public abstract class MoveBase(MovementSystemBase movementSystem)
{
    protected MovementSystemBase MovementSystem { get; } = movementSystem;

    public abstract uint _pHashId { get; }

    public abstract int _pPriority { get; }

    public virtual bool _pAllowsMovement => false;

    public virtual bool _pAllowsOrientation => false;

    public virtual bool _pHasCompleted => false;

    public virtual bool _pCanAbort => true;

    public virtual bool _pIsAnAttack => false;

    public bool _pIsPlaying { get; private set; }

    /// <summary>Seconds of unscaled time.</summary>
    public float _pTimeSinceStart { get; private set; }

    protected ActorLogicBase Logic => MovementSystem._pActorLogic;

    /// <summary>False when the move can't play now.</summary>
    public bool Start(object[] parameters)
    {
        _pTimeSinceStart = 0;
        _pIsPlaying = OnStart(parameters);
        return _pIsPlaying;
    }

    public void Update()
    {
        if (!_pIsPlaying)
            return;
        _pTimeSinceStart += Clock.UnscaledDelta;
        OnUpdate();
    }

    /// <summary>After its end as well as after an abort.</summary>
    public void Finish()
    {
        if (!_pIsPlaying)
            return;
        _pIsPlaying = false;
        OnFinishAndAbort();
    }

    protected abstract bool OnStart(object[] parameters);

    protected virtual void OnUpdate() { }

    protected virtual void OnFinishAndAbort() { }
}
