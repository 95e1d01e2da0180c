using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Welcomes the player to a new track, once: with coins that the track before earns in a while, and with a first ship.</summary>
public static class NewTrackBonus
{
    private const int CoinIcons = 20;

    private static readonly Saved<bool>[] _wasTaken =
    [
        .. Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(static track => Saved.Bool($"MS_HVMT_{(TrackId)track}")),
    ];

    /// <summary>Whether the bonus of a track waits for the player. The first track has none.</summary>
    public static bool IsWaitingAt(TrackId track) =>
        track > TrackId.VEXHOLT && OpenTracks.IsTrackOpen(track) && !_wasTaken[(int)track].Value;

    /// <summary>Number of tracks with a bonus that waits.</summary>
    public static int CountWaiting() => GameData.Instance.TrackData.Tracks.Count(static track => IsWaitingAt(track.Id));

    public static double GetCoins(TrackId track) =>
        Earnings.GetEarningsPerSecond(track - 1) * 60 * GameData.Instance.MinutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked;

    public static Ship GetShip(TrackId track) => MergeGrid.Of(track).FirstShip;

    /// <param name="place">Where the player sees the coins, in window pixels.</param>
    /// <param name="promisedCoins">What the player was told, if income has changed since. By default it is what the track before earns now.</param>
    /// <returns>False when the bonus was taken before, or when there is no free slot for the ship.</returns>
    public static bool Take(TrackId track, Vector2 place, double? promisedCoins = null)
    {
        var ship = GetShip(track);
        if (!IsWaitingAt(track) || !MergeGrid.Of(track).TryAdd(ship.ItemId))
            return false;
        _wasTaken[(int)track].Value = true;
        KnownShips.Unlock(ship.ItemId, isShown: true);
        Rewards.GiveAtOnce(new(RewardKind.Coins, promisedCoins ?? GetCoins(track)), RewardSource.NEW_TRACK_BONUS);
        Rewards.Show(RewardKind.Coins, CoinIcons, place, InitialImpulse.Small);
        return true;
    }
}
