using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>In a close finish time nearly stands still from right before the line until the last ship is beyond it.</summary>
internal sealed class SlowFinish(Contender player, Contender rival)
{
    /// <summary>Distance before the line at which it begins.</summary>
    public const float Before = 8;

    private const float Behind = 10;
    private const float LargestGap = 20;
    private const float TimeScale = 0.1f;

    private bool _isSlow;

    /// <summary>Slows the time down if both ships are near each other. To be called when one is right before the line.</summary>
    public void Begin()
    {
        if (_isSlow || !player.Ship || !rival.Ship || player.FinishTime is not null || rival.FinishTime is not null)
            return;
        if (TrackRoads.RacePath.GetShortestDistanceBetween(player.Ship.TrackData, rival.Ship.TrackData, signed: false) >= LargestGap)
            return;
        _isSlow = true;
        Clock.RequestTimeScale(this, TimeScale);
    }

    public void Update()
    {
        if (_isSlow && IsWellBeyondLine(player) && IsWellBeyondLine(rival))
            End();
    }

    public void End()
    {
        _isSlow = false;
        Clock.ReleaseTimeScale(this);
    }

    private static bool IsWellBeyondLine(Contender contender) =>
        contender.Ship.OrNone() is not { } ship || ship.IsInFreeFlightMode && ship.DistTravelled - contender.DistanceAtFinish > Behind;
}
