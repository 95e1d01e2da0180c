using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>One of the player's weapons, who may have several alike.</summary>
public sealed record OwnedWeapon(WeaponType Type, int Level)
{
    private const int EvenChance = 50;
    private const int ChancePerLevel = 5;

    /// <summary>The best first.</summary>
    public static IEnumerable<OwnedWeapon> All()
    {
        for (int level = GlobalDefines.WeaponLevels; level >= 1; level--)
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int count = ControllerWeaponInventory.GetNumOwnedWeapons(type, level); count > 0; count--)
            yield return new OwnedWeapon(type, level);
    }

    /// <summary>How well it does against somebody who carries that weapon, roughly in races won of a hundred.</summary>
    public int ChanceAgainst(WeaponType rivals) =>
        (GameData.Instance.WeaponChances.ElementAtOrDefault((int)rivals) is { } chances && (int)Type < chances.Length ? chances[(int)Type] : EvenChance)
        + ChancePerLevel * (Level - 1);
}
