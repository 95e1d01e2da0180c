using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>One of the player's weapons, who may have several alike.</summary>
public sealed record OwnedWeapon(WeaponType Type, int Level)
{
    /// <summary>The best first.</summary>
    public static IEnumerable<OwnedWeapon> All()
    {
        for (int level = GlobalDefines.WeaponLevels; level >= 1; level--)
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int count = ControllerWeaponInventory.GetNumOwnedWeapons(type, level); count > 0; count--)
            yield return new OwnedWeapon(type, level);
    }
}
