using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>What welcomes the player to a new track, once: coins that the track before earns in a while, and a first ship.</summary>
public static class NewTrackBonus
{
    private const int CoinIcons = 20;

    private static readonly Saved<bool>[] _wasTaken =
    [
        .. Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(static track => Saved.Bool($"MS_HVMT_{(TrackId)track}")),
    ];

    /// <summary>The first track is home.</summary>
    public static bool IsWaitingAt(TrackId track) => track > TrackId.VEXHOLT && ControllerProgression.IsTrackOpen(track) && !_wasTaken[(int)track].Value;

    /// <summary>Of open tracks where the player hasn't been yet.</summary>
    public static int CountWaiting() => GameData.Instance.TrackData.Tracks.Count(static track => IsWaitingAt(track.Id));

    public static double GetCoins(TrackId track) =>
        Math.Ceiling(Earnings.GetEarningsPerSecond(track - 1) * 60 * GameData.Instance.MinutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked);

    public static Ship GetShip(TrackId track) => MergeGrid.Of(track).FirstShip;

    /// <param name="place">Where the player sees the coins, in window pixels.</param>
    /// <returns>False when it was taken already, or without a free slot for the ship.</returns>
    public static bool Take(TrackId track, Vector2 place)
    {
        var ship = GetShip(track);
        if (!IsWaitingAt(track) || !MergeGrid.Of(track).TryAdd(ship.ItemId))
            return false;
        _wasTaken[(int)track].Value = true;
        ControllerProgression.UnlockShip(ship.ItemLevel);
        ControllerProgression.ShipToReveal = ship.ItemLevel;
        Rewards.Give(RewardKind.Coins, GetCoins(track), RewardSource.NEW_TRACK_BONUS, place, icons: CoinIcons);
        return true;
    }
}
