using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>The prize that a golden ship has dropped. It waits until the player takes or leaves it, even if the game is closed.</summary>
public static class GoldenShipPrize
{
    /// <summary>Saved as the type of a prize that the player hasn't seen yet.</summary>
    private const int Unseen = -1;

    private const int CoinIcons = 20;
    private const int GemIcons = 5;

    private static readonly Saved<int> _type = Saved.Int("GOLDEN_SHIP_PRIZE");
    private static readonly Saved<double> _amount = Saved.Double("GOLDEN_SHIP_PRIZE_AMOUNT");
    private static readonly Saved<int> _weapon = Saved.Int("GOLDEN_SHIP_PRIZE_WEAPON");
    private static readonly Saved<bool> _isPaid = Saved.Bool("GOLDEN_SHIP_PRIZE_PAID");

    public static bool IsAnyWaiting => _type.Value != (int)RewardType.NULL;

    /// <summary>
    /// The prize that waits; null also for one that the player hasn't seen, because it is chosen only then, and for one that this
    /// version of the game doesn't know or that the player has no room for.
    /// </summary>
    public static RewardAmount? Waiting => Find((RewardType)_type.Value, _amount.Value, (WeaponType)_weapon.Value);

    /// <summary>
    /// Whether the player has watched the video for the prize, or gets it as a present. It stays so after a restart, so that nobody has to watch
    /// it twice.
    /// </summary>
    public static bool IsPaid
    {
        get => _isPaid.Value;
        set => _isPaid.Value = value;
    }

    /// <summary>The first prize, which is the same for every player; null without room for it.</summary>
    private static RewardAmount? First =>
        Find(
            Table.GoldenShipFtueReward,
            Table.GoldenShipFtueReward == RewardType.WEAPON ? (int)Table.GoldenShipFtueWeaponRarity + 1 : Table.GoldenShipFtueRewardAmount,
            Table.GoldenShipFtueWeaponReward
        );

    private static GameData Table => GameData.Instance;

    /// <summary>Makes this the prize that waits for the player. Whoever has paid for the one before it has paid for this one.</summary>
    public static void Drop(RewardAmount prize)
    {
        var weapon = WeaponRewards.WeaponOf(prize.Kind);
        var type =
            weapon is not null ? RewardType.WEAPON
            : !(prize.Amount > 0) ? RewardType.NULL
            : prize.Kind == RewardKind.Coins ? RewardType.CREDITS
            : prize.Kind == RewardKind.Gems ? RewardType.GEMS
            : RewardType.CRATES;
        (_type.Value, _amount.Value, _weapon.Value) = ((int)type, weapon?.Level ?? prize.Amount, (int)(weapon?.Type ?? default));
    }

    /// <summary>Lets a prize wait for the player, whatever it will be.</summary>
    public static void DropUnseen() => (_type.Value, IsPaid) = (Unseen, false);

    /// <summary>Makes the prize that waits a present. It is the first one, unless the player has already seen another.</summary>
    public static void MakePresent()
    {
        if (Waiting is null && First is { } first)
            Drop(first);
        IsPaid = true;
    }

    public static void Leave() => _type.Value = (int)RewardType.NULL;

    /// <param name="place">Where the player sees the prize, in window pixels.</param>
    public static void Take(RewardAmount prize, Vector2 place)
    {
        Leave();
        int? icons =
            prize.Kind == RewardKind.Coins ? CoinIcons
            : prize.Kind == RewardKind.Gems ? GemIcons
            : null;
        Rewards.Give(prize.Kind, prize.Amount, RewardSource.SPY_SHIP, place, icons: icons);
    }

    /// <summary>Chooses a prize by the chances of the table. It is no coins if these are all 0.</summary>
    /// <param name="track">The track whose income counts.</param>
    public static RewardAmount Choose(TrackId track)
    {
        var (gems, crates) = (Table.GoldenShipRewardGemsChance, Table.GoldenShipRewardCratesChance);
        float weapons = WeaponRewards.HasRoom ? Table.GoldenShipRewardWeaponsChance : 0;
        float all = Table.GoldenShipRewardCoinsChance + gems + crates + weapons;
        if (all <= 0)
            return new(RewardKind.Coins, 0);
        float choice = SharedRandom.Range(0, all);
        if ((choice -= Table.GoldenShipRewardCoinsChance) <= 0)
            return new(RewardKind.Coins, CoinsFor(track));
        if ((choice -= gems) <= 0)
            return new(RewardKind.Gems, Table.GoldenShipRewardGemsAmount);
        if (choice - crates <= 0)
            return new(GoldenCrates.Kind, Table.GoldenShipRewardCratesCount);
        int level = SharedRandom.Range(Table.GoldenShipRewardWeaponRarityMin, Table.GoldenShipRewardWeaponRarityMax + 1);
        return new(WeaponRewards.KindOf(WeaponKind.All.GetRandom(), level), 1);
    }

    private static double CoinsFor(TrackId track) =>
        Math.Truncate(Earnings.GetEarningsPerSecond(track, includeNotInPlay: true) * Table.GoldenShipRewardCoinsTimeMins * 60);

    /// <summary>The prize behind the numbers with which it is saved. Null for an unknown one, and for a weapon that has no room.</summary>
    /// <param name="amount">The level, if the prize is a weapon.</param>
    private static RewardAmount? Find(RewardType type, double amount, WeaponType weapon) =>
        type switch
        {
            RewardType.CREDITS => new(RewardKind.Coins, amount),
            RewardType.GEMS => new(RewardKind.Gems, amount),
            RewardType.CRATES => new(GoldenCrates.Kind, amount),
            RewardType.WEAPON
                when WeaponKind.All.Contains(weapon) && amount is >= 1 and <= WeaponKind.HighestLevel && WeaponRewards.HasRoom => new(
                WeaponRewards.KindOf(weapon, (int)amount),
                1
            ),
            _ => null,
        };
}
