using GameDefines;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A crate that falls onto its place, waits there and opens.</summary>
public sealed class MergeCrate(eCrateType type, float secondsUntilOpen)
{
    private const float FallTime = 0.45f;

    private readonly float _crateOpenTimerInitial = secondsUntilOpen;
    private float _crateTimer;

    /// <summary>Timed ones are gone when their time is over; all others open.</summary>
    public eCrateType _pType { get; private set; } = type;

    /// <summary>0 high above its place, 1 on the ground.</summary>
    public float _pFallProgress => _crateTimer / FallTime;

    public bool _pHasLanded => _crateTimer >= FallTime;

    /// <summary>Seconds that it still waits on the ground.</summary>
    public float _pCrateOpenTimer { get; private set; } = secondsUntilOpen;

    /// <summary>The player is looking at what it offers.</summary>
    public bool _pIsCrateOpenTimerPaused { get; set; }

    /// <summary>1 while it has all its time, 0 when it opens.</summary>
    public float _pTimeLeft => _crateOpenTimerInitial > 0 ? _pCrateOpenTimer / _crateOpenTimerInitial : 0;

    public bool _pIsDue => _pHasLanded && _pCrateOpenTimer <= 0;

    public void Step(float delta)
    {
        if (!_pHasLanded)
            _crateTimer = Math.Min(FallTime, _crateTimer + delta);
        else if (!_pIsCrateOpenTimerPaused)
            _pCrateOpenTimer = Math.Max(0, _pCrateOpenTimer - delta);
    }

    /// <summary>Also a timed one, which then gives its ship like all others.</summary>
    public void OpenNow()
    {
        _pType = _pType == eCrateType.TIMED ? eCrateType.STANDARD : _pType;
        _pIsCrateOpenTimerPaused = false;
        _pCrateOpenTimer = 0;
    }
}
