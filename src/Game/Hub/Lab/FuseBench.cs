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

    /// <summary>The weapon for the next slot: one more of the kind that lies there, or else the first that can be fused.</summary>
    public int? Next
    {
        get
        {
            var kind = Kind ?? Array.Find(Weapons, CanFuse);
            int next = Enumerable.Range(0, Weapons.Length).FirstOrDefault(weapon => Weapons[weapon] == kind && !IsInSlot(weapon), -1);
            return next < 0 ? null : next;
        }
    }

    /// <summary>The player has enough of its kind.</summary>
    public static bool CanFuse(OwnedWeapon weapon) => ControllerWeaponInventory.CanFuse(weapon.Type, weapon.Level);

    /// <summary>With the weapons that the player has now.</summary>
    public void Clear()
    {
        Array.Clear(_slots);
        Weapons = [.. OwnedWeapon.All().OrderByDescending(CanFuse)];
    }

    /// <summary>Another kind takes the place of all that lay there. Beside a filled slot there may be a free one.</summary>
    public void Put(int weapon, int slot)
    {
        if (Weapons[weapon] != Kind)
            Array.Clear(_slots);
        if (_slots[slot] is not null)
            slot = Array.IndexOf(_slots, null);
        if (slot >= 0)
            _slots[slot] = weapon;
    }
}
