using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>
/// Plays one scripted move at a time on its actor. A request of higher priority interrupts the move that plays; others
/// interrupt it or wait for its end, as the caller asks. A move may lead on to another one.
/// </summary>
public abstract class MovementSystemBase
{
    private readonly List<MoveBase> _moves = [];
    private readonly List<(uint Hash, object[] Parameters)> _moveQueue = [];

    protected MovementSystemBase(ActorVisualBase owner)
    {
        ActorVisual = owner;
        ActorLogic = owner.ActorLogic;
    }

    public ActorVisualBase ActorVisual { get; }

    public ActorLogicBase ActorLogic { get; }

    public MoveBase? CurrentMove { get; private set; }

    public bool IsPlayingAnyMove => CurrentMove is not null;

    public bool MoveControllingMovement => CurrentMove is { AllowsMovement: false };

    public bool MoveControllingOrientation => CurrentMove is { AllowsOrientation: false };

    public bool IsPlayingMove(uint hashId) => CurrentMove?.HashId == hashId;

    public bool PlayMove(uint hashId, bool abortCurrentIfPoss, bool queueOtherwise, params object[] parameters)
    {
        if (Find(hashId) is not { } move)
        {
            Log.Warning($"{ActorVisual.Name} doesn't know the move {hashId}", ActorVisual);
            return false;
        }
        bool mayInterrupt = CurrentMove is null || CurrentMove.Priority < move.Priority || abortCurrentIfPoss;
        if (mayInterrupt && AbortCurrentMove())
            return StartMove(move, parameters);
        if (!queueOtherwise)
            return false;
        _moveQueue.RemoveAll(queued => queued.Hash == hashId);
        _moveQueue.Add((hashId, parameters));
        return true;
    }

    /// <summary>True when nothing plays any more.</summary>
    public bool AbortCurrentMove()
    {
        if (CurrentMove is { CanAbort: false })
            return false;
        EndCurrentMove();
        return true;
    }

    public void ForceStopAllMoves()
    {
        _moveQueue.Clear();
        EndCurrentMove();
    }

    public void Initialise() => ForceStopAllMoves();

    public void OnOwnerDeath() => ForceStopAllMoves();

    public void ShutDown() => ForceStopAllMoves();

    public void Update()
    {
        if (CurrentMove is null)
        {
            StartQueuedMove();
            return;
        }
        CurrentMove.Update();
        if (CurrentMove is not { HasCompleted: true } completed)
            return;
        EndCurrentMove();
        if (completed.Next is var (next, parameters))
            PlayMove(next, abortCurrentIfPoss: false, queueOtherwise: false, parameters);
    }

    protected void Register(MoveBase move) => _moves.Add(move);

    private MoveBase? Find(uint hashId)
    {
        foreach (var move in _moves)
            if (move.HashId == hashId)
                return move;
        return null;
    }

    /// <summary>A move may kill its actor when it starts, which stops all moves; it still goes on playing.</summary>
    private bool StartMove(MoveBase move, object[] parameters)
    {
        if (!move.Start(parameters))
            return false;
        CurrentMove = move;
        return true;
    }

    private void StartQueuedMove()
    {
        int best = -1;
        for (int i = 0; i < _moveQueue.Count; i++)
            if (best < 0 || Find(_moveQueue[i].Hash)!.Priority > Find(_moveQueue[best].Hash)!.Priority)
                best = i;
        if (best < 0)
            return;
        var (hash, parameters) = _moveQueue[best];
        _moveQueue.RemoveAt(best);
        StartMove(Find(hash)!, parameters);
    }

    private void EndCurrentMove()
    {
        var ended = CurrentMove;
        CurrentMove = null;
        ended?.Finish();
    }
}
