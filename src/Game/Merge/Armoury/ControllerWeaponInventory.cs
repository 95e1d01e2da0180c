using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>The weapons that the player owns. A weapon of a rarity has the level rarity + 1.</summary>
public static class ControllerWeaponInventory
{
    public static int GetNumOwnedWeapons(WeaponType type, int level) => CountOf(type, level).Value;

    public static int GetNumOwnedWeapons()
    {
        int sum = 0;
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int level = 1; level <= GlobalDefines.WeaponLevels; level++)
            sum += GetNumOwnedWeapons(type, level);
        return sum;
    }

    /// <summary>None without such a weapon.</summary>
    public static int? GetHighestOwnedLevel(WeaponType type)
    {
        for (int level = GlobalDefines.WeaponLevels; level >= 1; level--)
            if (GetNumOwnedWeapons(type, level) > 0)
                return level;
        return null;
    }

    /// <summary>As many as there is room for.</summary>
    public static void AddOwnedWeapons(WeaponType type, int level, int count)
    {
        int room = Math.Max(0, GameData.Instance.MaxAllowedWeaponsInInventory - GetNumOwnedWeapons());
        CountOf(type, level).Value += Math.Min(count, room);
    }

    private static Saved<int> CountOf(WeaponType type, int level) => Saved.Int($"CWI_NW_{type}_{level}");
}
