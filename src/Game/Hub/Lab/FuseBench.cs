using Quennarvolt.Game.Merge.Armoury;

namespace Quennarvolt.Game.Hub.Lab;

/// <summary>The player's weapons in the lab, and which of them lie in the slots. All of those are of one kind.</summary>
public sealed class FuseBench(int slots)
{
    private readonly int?[] _slots = new int?[slots];

    /// <summary>The player's weapons. Those that can be fused come first.</summary>
    public OwnedWeapon[] Weapons { get; private set; } = [];

    /// <summary>Kind of the weapons in the slots, or null while they are empty.</summary>
    public OwnedWeapon? Kind => Array.Find(_slots, static weapon => weapon is not null) is { } weapon ? Weapons[weapon] : null;

    public int Filled => _slots.Count(static weapon => weapon is not null);

    public bool IsFull => Filled == _slots.Length;

    public bool IsFilled(int slot) => _slots[slot] is not null;

    public bool IsInSlot(int weapon) => _slots.Contains(weapon);

    /// <summary>The player has enough weapons of that kind.</summary>
    public static bool CanFuse(OwnedWeapon weapon) => OwnedWeapons.CanFuse(weapon.Type, weapon.Level);

    /// <summary>Finds a weapon of that kind that lies in no slot.</summary>
    public int? FindFree(OwnedWeapon kind)
    {
        int free = Enumerable.Range(0, Weapons.Length).FirstOrDefault(weapon => Weapons[weapon] == kind && !IsInSlot(weapon), -1);
        return free < 0 ? null : free;
    }

    /// <summary>Finds the first slot into which <see cref="Put"/> can put a weapon. Null if it lies in one, or all have its kind.</summary>
    public int? FindSlotFor(int weapon)
    {
        if (Weapons[weapon] != Kind)
            return 0;
        int free = Array.IndexOf(_slots, null);
        return free < 0 || IsInSlot(weapon) ? null : free;
    }

    /// <summary>Fills all slots with weapons of that kind, of which there have to be enough.</summary>
    public void Fill(OwnedWeapon kind)
    {
        Array.Clear(_slots);
        for (int slot = 0; slot < _slots.Length; slot++)
            _slots[slot] = FindFree(kind);
    }

    /// <summary>Empties the slots, and reads which weapons the player has.</summary>
    public void Clear()
    {
        Array.Clear(_slots);
        Weapons = [.. OwnedWeapon.All().OrderByDescending(CanFuse)];
    }

    /// <summary>
    /// Puts a weapon into a slot. If it is of another kind than those in the slots, it takes the place of them all. A slot that
    /// holds that kind already stays as it is.
    /// </summary>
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
