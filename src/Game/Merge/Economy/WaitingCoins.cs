using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>What the ships on the tracks have earned where the player isn't.</summary>
public static class WaitingCoins
{
    private const double SecondsBetweenLooks = 30;
    private const double SecondsWorthTheWay = 3600;

    private static (TrackId? Here, double Until, int Count) _lastLook;

    static WaitingCoins() => StaticState.OnReset(static () => _lastLook = default);

    /// <summary>None that make no difference to the player.</summary>
    public static double At(TrackId track)
    {
        double coins = ControllerOfflineEarnings.Instance.CalculateEarningsSinceLastMergeGridSessionEnded(track) * ControllerOfflineEarnings.FreeMultiplier;
        return ControllerOfflineEarnings.AreOfNote(coins) ? Math.Floor(coins) : 0;
    }

    /// <summary>
    /// Tracks with better ships than here, and more coins than can be earned here in an hour: whoever ends the game on an old
    /// track is greeted there, with next to nothing. Asked in every frame, and counted now and then.
    /// </summary>
    public static int CountWorthTheWay()
    {
        var here = ControllerOfflineEarnings.Instance.OrNone()?.CurrentGrid;
        if (_lastLook.Here != here || Clock.RealTime >= _lastLook.Until)
            _lastLook = (here, Clock.RealTime + SecondsBetweenLooks, here is { } track ? CountBetterThan(track) : 0);
        return _lastLook.Count;
    }

    private static int CountBetterThan(TrackId here)
    {
        double earnedHere = Earnings.GetEarningsPerSecond(here);
        int count = 0;
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
            if (Earnings.GetEarningsPerSecond(track) > earnedHere && At(track) > earnedHere * SecondsWorthTheWay)
                count++;
        return count;
    }
}
