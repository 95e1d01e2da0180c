using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>
/// Plays one scripted move at a time on its actor. A request of higher priority interrupts the move that plays; others
/// interrupt it or wait for its end, as the caller asks. A move may lead on to others.
/// </summary>
public abstract class MovementSystemBase
{
    /// <summary>Stands for no move where a move's number is expected.</summary>
    public const uint NoMove = 9898989;

    private const string LogTag = "MovementSystemBase - ";

    private readonly List<MoveBase> _moves = [];

    /// <summary>Moves that start by themselves, the only ones to ask in each frame.</summary>
    private readonly List<MoveBase> _selfStarting = [];

    /// <summary>Numbers of the moves that wait for the end of the one that plays.</summary>
    private readonly List<uint> _moveQueue = [];

    protected MovementSystemBase(ActorVisualBase owner)
    {
        ActorVisual = owner;
        ActorLogic = owner.ActorLogic;
    }

    public ActorVisualBase ActorVisual { get; }

    public ActorLogicBase ActorLogic { get; }

    /// <summary>The first animator on the actor.</summary>
    public StateAnimator? AnimatorOwner { get; set; }

    public MoveBase? CurrentMove { get; private set; }

    public bool IsPlayingAnyMove => CurrentMove is not null;

    /// <summary>Whether further moves wait for the end of the one that plays.</summary>
    public bool HasQueuedMoves => _moveQueue.Count > 0;

    public uint CurrentMoveHash => CurrentMove?.HashId ?? NoMove;

    public bool MoveControllingMovement => CurrentMove is { AllowsMovement: false };

    public bool MoveControllingOrientation => CurrentMove is { AllowsOrientation: false };

    public bool MoveControllingInput => CurrentMove is { AllowsInput: false };

    public bool IsAttacking => CurrentMove is { IsAnAttack: true };

    public bool IsJumping => CurrentMove is { IsAJump: true };

    /// <summary>Plays a move, or lets it wait for its turn. False if neither is possible.</summary>
    /// <param name="interrupts">Whether it ends a move of the same or a higher priority. Others always make way.</param>
    /// <param name="waits">Whether it waits for the end of a move that it can't interrupt.</param>
    public bool Play<T>(bool interrupts, bool waits)
        where T : MoveBase => Find<T>() is { } move && PlayMove(move.HashId, interrupts, waits);

    /// <summary>Plays the move that has this <see cref="MoveBase.HashId"/>.</summary>
    /// <inheritdoc cref="Play{T}"/>
    public bool PlayMove(uint hashId, bool interrupts, bool waits)
    {
        bool mayInterrupt = CurrentMove is null || CurrentMove.Priority < GetMovePriority(hashId) || interrupts;
        if (mayInterrupt && AbortCurrentMove())
            return StartMove(hashId);
        if (waits && !_moveQueue.Contains(hashId))
            _moveQueue.Add(hashId);
        return waits;
    }

    /// <summary>The actor's instance of a move, to give it orders before it plays. Null for a move that the actor doesn't have.</summary>
    public T? Find<T>()
        where T : MoveBase
    {
        foreach (var move in _moves)
            if (move is T found)
                return found;
        return null;
    }

    /// <summary>Ends the move that plays. False when it can't be aborted.</summary>
    public bool AbortCurrentMove()
    {
        if (CurrentMove is { CanAbort: false })
            return false;
        var aborted = CurrentMove;
        CurrentMove = null;
        aborted?.Abort();
        return true;
    }

    public void ClearMoveQueue() => _moveQueue.Clear();

    public void ForceStopAllMoves()
    {
        ClearMoveQueue();
        EndCurrentMove();
    }

    public void Initialise() => ForceStopAllMoves();

    public void OnOwnerDeath() => ForceStopAllMoves();

    public void ShutDown() => ForceStopAllMoves();

    public void Update()
    {
        if (CurrentMove is { } current)
            Advance(current);
        else if (HasQueuedMoves)
            StartQueuedMove();
        else if (_selfStarting.Count > 0 && FindNext(_selfStarting) is { } next)
            StartMove(next);
    }

    public void PhysicsStep() => CurrentMove?.PhysicsStep();

    public void LateUpdate() => CurrentMove?.LateUpdate();

    /// <summary>A move that the actor doesn't have comes after all others.</summary>
    public int GetMovePriority(uint hashId)
    {
        if (Find(hashId) is { } move)
            return move.Priority;
        Log.Warning($"MovementSystemProject - GetMovePriority - move not found, HashId: {hashId}", ActorVisual);
        return -1;
    }

    public string GetMoveNameFromHash(uint hashId)
    {
        if (Find(hashId) is { } move)
            return move.GetType().Name;
        Log.Warning($"MovementSystemProject - GetMoveNameFromHash - move not found, HashId: {hashId}", ActorVisual);
        return "INVALID";
    }

    /// <summary>Whether the animator is fully in a state, neither on the way into it nor out of it.</summary>
    public bool IsInAnimatorState(string state) =>
        AnimatorOwner.OrNone() is { IsInTransition: false } animator && animator.CurrentState == state;

    public bool IsBlendingIntoState(string state) =>
        AnimatorOwner.OrNone() is { IsInTransition: true } animator && animator.CurrentState == state;

    public bool IsBlendingOutOfState(string state) =>
        AnimatorOwner.OrNone() is { IsInTransition: true } animator && animator.PreviousState == state;

    public bool IsBlendingIntoOrInAnimatorState(string state) => IsInAnimatorState(state) || IsBlendingIntoState(state);

    /// <summary>How far the animator's state has played, from 0 to 1.</summary>
    public float CurrentStateNormalisedTime => AnimatorOwner.OrNone()?.Progress ?? 0;

    protected void Register(MoveBase move)
    {
        _moves.Add(move);
        if (move.StartsByItself)
            _selfStarting.Add(move);
    }

    private static MoveBase? FindNext(List<MoveBase> moves)
    {
        MoveBase? best = null;
        foreach (var move in moves)
        {
            move.Update();
            if (move.ShouldStart && (best is null || move.Priority > best.Priority))
                best = move;
        }
        return best;
    }

    private MoveBase? Find(uint hashId)
    {
        foreach (var move in _moves)
            if (move.HashId == hashId)
                return move;
        return null;
    }

    private bool StartMove(uint hashId)
    {
        if (Find(hashId) is { } move)
            return StartMove(move);
        Log.Warning($"{LogTag}StartMove - Move requested not present in dictionary. Move: {GetMoveNameFromHash(hashId)}", ActorVisual);
        return false;
    }

    /// <summary>Starts a move. It plays even if it kills its actor at once, which ends all other moves.</summary>
    private bool StartMove(MoveBase move)
    {
        if (!move.Start())
            return false;
        CurrentMove = move;
        return true;
    }

    private void StartQueuedMove()
    {
        uint first = _moveQueue.MaxBy(GetMovePriority);
        _moveQueue.Remove(first);
        StartMove(first);
    }

    private void Advance(MoveBase current)
    {
        current.Update();
        // The update may have killed the actor, which ends all its moves.
        if (CurrentMove != current)
            return;
        var next = current.HasBeenAborted ? null : FindNext(current.MovesNext);
        if (next is null && current is { HasCompleted: false, HasBeenAborted: false })
            return;
        EndCurrentMove();
        if (next is not null)
            StartMove(next);
    }

    private void EndCurrentMove()
    {
        var ended = CurrentMove;
        CurrentMove = null;
        ended?.Finish();
    }
}
