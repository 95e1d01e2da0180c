using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>A kind of weapon that the player owns, once or several times.</summary>
public sealed record OwnedWeapon(WeaponType Type, int Level)
{
    public Rarity Rarity => (Rarity)(Level - 1);

    /// <summary>All weapons of the player, the best first. Equal ones are listed one by one.</summary>
    public static IEnumerable<OwnedWeapon> All()
    {
        for (int level = WeaponKind.HighestLevel; level >= 1; level--)
            foreach (var type in WeaponKind.All)
                for (int count = OwnedWeapons.GetNumOwnedWeapons(type, level); count > 0; count--)
                    yield return new OwnedWeapon(type, level);
    }
}
