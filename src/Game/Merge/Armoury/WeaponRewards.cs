using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>Makes rewards of weapons.</summary>
public static class WeaponRewards
{
    /// <summary>The kinds of reward by type and level.</summary>
    private static readonly RewardKind[][] Kinds =
    [
        .. WeaponKind.All.Select(static type => Enumerable.Range(1, WeaponKind.HighestLevel).Select(level => Make(type, level)).ToArray()),
    ];

    /// <summary>Whether the player's armoury has room. Without it a new weapon would be lost.</summary>
    public static bool HasRoom => HasRoomFor(1);

    public static bool HasRoomFor(int weapons) =>
        OwnedWeapons.GetNumOwnedWeapons() + weapons <= GameData.Instance.MaxAllowedWeaponsInInventory;

    public static RewardKind KindOf(WeaponType type, int level) => Kinds[(int)type][level - 1];

    /// <summary>The weapon of a reward; null for rewards of another kind.</summary>
    public static OwnedWeapon? WeaponOf(RewardKind kind)
    {
        foreach (var type in WeaponKind.All)
            if (Array.IndexOf(Kinds[(int)type], kind) is >= 0 and var index)
                return new OwnedWeapon(type, index + 1);
        return null;
    }

    private static RewardKind Make(WeaponType type, int level) =>
        new($"WEAPON_{type}_{level}", (amount, _) => OwnedWeapons.AddOwnedWeapons(type, level, (int)amount));
}
