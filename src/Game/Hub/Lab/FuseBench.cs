using Quennarvolt.Game.Merge.Armoury;

namespace Quennarvolt.Game.Hub.Lab;

/// <summary>The player's weapons in the lab, and which of them lie in the slots: one kind at a time.</summary>
public sealed class FuseBench(int slots)
{
    private readonly int?[] _slots = new int?[slots];

    /// <summary>Those that can be fused first.</summary>
    public OwnedWeapon[] Weapons { get; private set; } = [];

    /// <summary>None while the slots are empty.</summary>
    public OwnedWeapon? Kind => Array.Find(_slots, static weapon => weapon is not null) is { } weapon ? Weapons[weapon] : null;

    public int Filled => _slots.Count(static weapon => weapon is not null);

    public bool IsFull => Filled == _slots.Length;

    public bool IsFilled(int slot) => _slots[slot] is not null;

    public bool IsInSlot(int weapon) => _slots.Contains(weapon);

    /// <summary>The player has enough of its kind.</summary>
    public static bool CanFuse(OwnedWeapon weapon) => ControllerWeaponInventory.CanFuse(weapon.Type, weapon.Level);

    /// <summary>One of that kind on the shelf.</summary>
    public int? FindFree(OwnedWeapon kind)
    {
        int free = Enumerable.Range(0, Weapons.Length).FirstOrDefault(weapon => Weapons[weapon] == kind && !IsInSlot(weapon), -1);
        return free < 0 ? null : free;
    }

    /// <summary>With the weapons that the player has now.</summary>
    public void Clear()
    {
        Array.Clear(_slots);
        Weapons = [.. OwnedWeapon.All().OrderByDescending(CanFuse)];
    }

    /// <summary>Another kind takes the place of all that lay there. A slot that has one of the kind keeps it.</summary>
    /// <returns>False when nothing has changed.</returns>
    public bool Put(int weapon, int slot)
    {
        if (Weapons[weapon] != Kind)
            Array.Clear(_slots);
        if (_slots[slot] is not null)
            return false;
        _slots[slot] = weapon;
        return true;
    }
}
