using GameDefines;
using OrvikActor;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>
/// Plays one scripted move at a time on its actor. A request of higher priority interrupts the move that plays; others
/// interrupt it or wait for its end, as the caller asks.
/// </summary>
public abstract class MovementSystemBase
{
    private const string DEBUG_LOG_PREFIX = "MovementSystemBase - ";

    private readonly List<MoveBase> _moves = [];
    private readonly List<(uint Hash, object[] Parameters)> _moveQueue = [];

    protected MovementSystemBase(ActorVisualBase owner)
    {
        _pActorVisual = owner;
        _pActorLogic = owner._pActorLogic;
    }

    public ActorVisualBase _pActorVisual { get; }

    public ActorLogicBase _pActorLogic { get; }

    public StateAnimator? _pAnimatorOwner { get; set; }

    public MoveBase? _pCurrentMove { get; private set; }

    public bool _pIsPlayingAnyMove => _pCurrentMove is not null;

    public uint _pCurrentMoveHash => _pCurrentMove?._pHashId ?? GlobalDefines.INVALID_UID;

    public bool _pMoveControllingMovement => _pCurrentMove is { _pAllowsMovement: false };

    public bool _pMoveControllingOrientation => _pCurrentMove is { _pAllowsOrientation: false };

    public bool _pIsAttacking => _pCurrentMove is { _pIsAnAttack: true };

    public bool IsPlayingMove(uint hashId) => _pCurrentMove?._pHashId == hashId;

    public bool PlayMove(uint hashId, bool abortCurrentIfPoss, bool queueOtherwise, params object[] parameters)
    {
        if (Find(hashId) is not { } move)
        {
            Log.Warning($"{DEBUG_LOG_PREFIX}StartMove - Move requested not present in dictionary. Move: {hashId}", _pActorVisual);
            return false;
        }
        bool mayInterrupt = _pCurrentMove is null || _pCurrentMove._pPriority < move._pPriority || abortCurrentIfPoss;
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
        if (_pCurrentMove is { _pCanAbort: false })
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
        if (_pCurrentMove is null)
        {
            StartQueuedMove();
            return;
        }
        _pCurrentMove.Update();
        if (_pCurrentMove is { _pHasCompleted: true })
            EndCurrentMove();
    }

    protected void Register(MoveBase move) => _moves.Add(move);

    private MoveBase? Find(uint hashId)
    {
        foreach (var move in _moves)
            if (move._pHashId == hashId)
                return move;
        return null;
    }

    /// <summary>A move may kill its actor when it starts, which stops all moves; it still goes on playing.</summary>
    private bool StartMove(MoveBase move, object[] parameters)
    {
        if (!move.Start(parameters))
            return false;
        _pCurrentMove = move;
        return true;
    }

    private void StartQueuedMove()
    {
        int best = -1;
        for (int i = 0; i < _moveQueue.Count; i++)
            if (best < 0 || Find(_moveQueue[i].Hash)!._pPriority > Find(_moveQueue[best].Hash)!._pPriority)
                best = i;
        if (best < 0)
            return;
        var (hash, parameters) = _moveQueue[best];
        _moveQueue.RemoveAt(best);
        StartMove(Find(hash)!, parameters);
    }

    private void EndCurrentMove()
    {
        var ended = _pCurrentMove;
        _pCurrentMove = null;
        ended?.Finish();
    }
}
