using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>The prize that a golden ship has dropped. It waits until the player takes or leaves it, even if the game is closed.</summary>
/// <param name="Amount">Amount of coins, gems or crates, or the level of a weapon.</param>
/// <param name="Weapon">Type of the weapon, if the prize is one.</param>
public readonly record struct GoldenShipPrize(RewardType Type, double Amount, WeaponType Weapon)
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
    public static GoldenShipPrize? Waiting
    {
        get
        {
            var prize = new GoldenShipPrize((RewardType)_type.Value, _amount.Value, (WeaponType)_weapon.Value);
            return
                prize.Type != RewardType.NULL
                && Enum.IsDefined(prize.Type)
                && (prize.Type != RewardType.WEAPON || prize.IsKnownWeapon)
                && prize.HasRoom
                ? prize
                : null;
        }
    }

    /// <summary>
    /// Whether the player has watched the video for the prize. It stays so after a restart, so that nobody has to watch it twice.
    /// </summary>
    public static bool IsPaid
    {
        get => _isPaid.Value;
        set => _isPaid.Value = value;
    }

    /// <summary>The first prize, which is the same for every player.</summary>
    public static GoldenShipPrize First =>
        Table.GoldenShipFtueReward == RewardType.WEAPON
            ? new(RewardType.WEAPON, (int)Table.GoldenShipFtueWeaponRarity + 1, Table.GoldenShipFtueWeaponReward)
            : new(Table.GoldenShipFtueReward, Table.GoldenShipFtueRewardAmount, default);

    /// <summary>A weapon needs a place in the armoury.</summary>
    public bool HasRoom => Type != RewardType.WEAPON || WeaponRewards.HasRoom;

    private static GameData Table => GameData.Instance;

    private bool IsKnownWeapon => WeaponKind.All.Contains(Weapon) && Amount is >= 1 and <= WeaponKind.HighestLevel;

    /// <summary>Makes this the prize that waits for the player. Whoever has paid for the one before it has paid for this one.</summary>
    public void Drop() => (_type.Value, _amount.Value, _weapon.Value) = ((int)Type, Amount, (int)Weapon);

    /// <summary>Lets a prize wait for the player, whatever it will be.</summary>
    public static void DropUnseen() => (_type.Value, IsPaid) = (Unseen, false);

    public static void Leave() => _type.Value = (int)RewardType.NULL;

    /// <param name="place">Where the player sees the prize, in window pixels.</param>
    public void Take(Vector2 place)
    {
        Leave();
        switch (Type)
        {
            case RewardType.CREDITS:
                Rewards.Give(RewardKind.Coins, Amount, RewardSource.SPY_SHIP, place, icons: CoinIcons);
                break;
            case RewardType.GEMS:
                Rewards.Give(RewardKind.Gems, Amount, RewardSource.SPY_SHIP, place, icons: GemIcons);
                break;
            case RewardType.CRATES:
                GoldenCrates.AddGoldenCrate((int)Amount);
                break;
            case RewardType.WEAPON:
                Rewards.Give(WeaponRewards.KindOf(Weapon, (int)Amount), 1, RewardSource.SPY_SHIP, place);
                break;
        }
    }

    /// <summary>Chooses a prize by the chances of the table. It is empty if these are all 0.</summary>
    /// <param name="track">The track whose income counts.</param>
    public static GoldenShipPrize Choose(TrackId track)
    {
        var (gems, crates) = (Table.GoldenShipRewardGemsChance, Table.GoldenShipRewardCratesChance);
        float weapons = WeaponRewards.HasRoom ? Table.GoldenShipRewardWeaponsChance : 0;
        float all = Table.GoldenShipRewardCoinsChance + gems + crates + weapons;
        if (all <= 0)
            return default;
        float choice = SharedRandom.Range(0, all);
        if ((choice -= Table.GoldenShipRewardCoinsChance) <= 0)
            return new(RewardType.CREDITS, CoinsFor(track), default);
        if ((choice -= gems) <= 0)
            return new(RewardType.GEMS, Table.GoldenShipRewardGemsAmount, default);
        if (choice - crates <= 0)
            return new(RewardType.CRATES, Table.GoldenShipRewardCratesCount, default);
        int level = SharedRandom.Range(Table.GoldenShipRewardWeaponRarityMin, Table.GoldenShipRewardWeaponRarityMax + 1);
        return new(RewardType.WEAPON, level, WeaponKind.All.GetRandom());
    }

    private static double CoinsFor(TrackId track) =>
        Math.Truncate(Earnings.GetEarningsPerSecond(track, includeNotInPlay: true) * Table.GoldenShipRewardCoinsTimeMins * 60);
}
