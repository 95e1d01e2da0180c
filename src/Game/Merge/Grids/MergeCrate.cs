using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A crate that falls onto its place, waits there and opens.</summary>
public sealed class MergeCrate(CrateType type, float secondsUntilOpen)
{
    private const float FallTime = 0.45f;

    private readonly float _crateOpenTimerInitial = secondsUntilOpen;
    private float _crateTimer;

    /// <summary>A timed one offers a better ship for a while, and is gone when its time is over; all others open.</summary>
    public CrateType Type { get; private set; } = type;

    /// <summary>0 high above its place, 1 on the ground.</summary>
    public float FallProgress => _crateTimer / FallTime;

    public bool HasLanded => _crateTimer >= FallTime;

    /// <summary>Seconds that it still waits on the ground.</summary>
    public float CrateOpenTimer { get; private set; } = secondsUntilOpen;

    /// <summary>The player is looking at what it offers.</summary>
    public bool IsCrateOpenTimerPaused { get; set; }

    /// <summary>1 while it has all its time, 0 when it opens.</summary>
    public float TimeLeft => _crateOpenTimerInitial > 0 ? CrateOpenTimer / _crateOpenTimerInitial : 0;

    public bool IsDue => HasLanded && CrateOpenTimer <= 0;

    /// <param name="isCovered">The player doesn't see it.</param>
    public void Step(float delta, bool isCovered)
    {
        if (!HasLanded)
            _crateTimer = Math.Min(FallTime, _crateTimer + delta);
        else if (!isCovered && !IsCrateOpenTimerPaused && !(Type == CrateType.TIMED && MergeManager.AreOffersHeld))
            CrateOpenTimer = Math.Max(0, CrateOpenTimer - delta);
    }

    /// <summary>Also a timed one, which then gives its ship like all others.</summary>
    public void OpenNow()
    {
        Type = Type == CrateType.TIMED ? CrateType.STANDARD : Type;
        IsCrateOpenTimerPaused = false;
        CrateOpenTimer = 0;
    }
}
