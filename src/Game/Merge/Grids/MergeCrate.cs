using GameDefines;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A crate that falls onto its place, waits there and opens.</summary>
public sealed class MergeCrate
{
    private const float FallTime = 0.45f;

    private readonly float _crateOpenTimerInitial;
    private float _crateTimer;

    public MergeCrate(eCrateType type, float secondsUntilOpen)
    {
        _pType = type;
        _pCrateOpenTimer = _crateOpenTimerInitial = secondsUntilOpen;
    }

    public eCrateType _pType { get; }

    /// <summary>0 high above its place, 1 on the ground.</summary>
    public float _pFallProgress => _crateTimer / FallTime;

    public bool _pHasLanded => _crateTimer >= FallTime;

    /// <summary>Seconds that it still waits on the ground.</summary>
    public float _pCrateOpenTimer { get; private set; }

    /// <summary>1 while it has all its time, 0 when it opens.</summary>
    public float _pTimeLeft => _crateOpenTimerInitial > 0 ? _pCrateOpenTimer / _crateOpenTimerInitial : 0;

    public bool _pIsDue => _pHasLanded && _pCrateOpenTimer <= 0;

    public void Step(float delta)
    {
        if (_pHasLanded)
            _pCrateOpenTimer = Math.Max(0, _pCrateOpenTimer - delta);
        else
            _crateTimer = Math.Min(FallTime, _crateTimer + delta);
    }

    public void OpenNow() => _pCrateOpenTimer = 0;
}
