using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>A crate that falls onto its place, waits there and opens.</summary>
public sealed class MergeCrate(CrateType type, float secondsUntilOpen)
{
    private const float FallTime = 0.45f;
    private const float LandsFrom = 0.9f;

    private readonly float _crateOpenTimerInitial = secondsUntilOpen;
    private float _crateTimer;

    /// <summary>Kind of crate. A timed one offers a better ship for a while and then vanishes. All others open by themselves.</summary>
    public CrateType Type { get; private set; } = type;

    /// <summary>How far the crate has fallen, from 0 to 1.</summary>
    public float FallProgress => _crateTimer / FallTime;

    /// <summary>The crate is about to hit the ground, or lies there.</summary>
    public bool IsLanding => FallProgress >= LandsFrom;

    public bool HasLanded => _crateTimer >= FallTime;

    /// <summary>Seconds until the crate on the ground opens or vanishes.</summary>
    public float CrateOpenTimer { get; private set; } = secondsUntilOpen;

    /// <summary>Whether the time stands still because the player is looking at the crate's offer.</summary>
    public bool IsCrateOpenTimerPaused { get; set; }

    /// <summary>Share of its time that the crate has left, from 1 to 0.</summary>
    public float TimeLeft => _crateOpenTimerInitial > 0 ? CrateOpenTimer / _crateOpenTimerInitial : 0;

    public bool IsDue => HasLanded && CrateOpenTimer <= 0;

    public void Step(float delta)
    {
        if (!HasLanded)
            _crateTimer = Math.Min(FallTime, _crateTimer + delta);
        else if (!IsCrateOpenTimerPaused)
            CrateOpenTimer = Math.Max(0, CrateOpenTimer - delta);
    }

    /// <summary>Opens the crate. A timed one gives its ship then, like all others.</summary>
    public void OpenNow()
    {
        Type = Type == CrateType.TIMED ? CrateType.STANDARD : Type;
        IsCrateOpenTimerPaused = false;
        CrateOpenTimer = 0;
    }
}
