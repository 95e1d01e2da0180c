using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>One round of the race that is being prepared. What is dropped here flies in it, and can be taken out again.</summary>
public sealed class ScreenSelectShipsSlot : DrawnElement, IBeginDrag, IDrag, IEndDrag, IDrop
{
    public ScreenSelectShips Screen = null!;

    /// <summary>Counted from 0.</summary>
    public int Round;

    /// <summary>Lies where the ship or weapon goes that the player is asked for.</summary>
    public InterfaceRect NextPlace = null!;

    private bool _isHovered;

    public Race Race => ControllerRace.Race!;

    public Challenge Challenge => Race.Challenges[Round];

    public SelectionPhase Phase => Screen.Loadout.Phase;

    public bool AllowsWeapons => ControllerRace.Criterion.AllowsWeapons;

    /// <summary>None while the round has no ship yet.</summary>
    public Ship? Ship => Screen.Loadout.Ships[Round];

    public OwnedWeapon? Weapon => Screen.Loadout.Weapons[Round];

    public Racer Rival => ControllerRace.GetRacer(isPlayer: false, Round);

    public OwnedWeapon OpponentsWeapon => new(Rival.Weapon, Rival.WeaponLevel);

    /// <summary>What the chosen boost makes of the player's values.</summary>
    public float Boost => Screen.Loadout.BoostMultiplier;

    /// <summary>The next choice is for this round.</summary>
    public bool IsPrompting => Screen.PromptedRound == Round;

    /// <summary>The next choice is for another round.</summary>
    public bool IsResting => Screen.PromptedRound is { } prompted && prompted != Round && !IsHovered && !IsNew;

    /// <summary>It was dropped here just now.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Something would be dropped here.</summary>
    public bool IsHovered
    {
        get => _isHovered;
        internal set
        {
            if (_isHovered == value)
                return;
            _isHovered = value;
            if (value)
                HapticManager.DoHaptic(HapticType.Selection);
            Redraw();
        }
    }

    public void OnOpponentsWeapon() => Screen.Inspect(OpponentsWeapon);

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!Screen.TakeOut(this, pointer))
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer) => Screen.Drag(pointer);

    public void OnEndDrag(PointerEvent pointer) => Screen.EndDrag();

    public void OnDrop(PointerEvent pointer) => Screen.DropOn(this);

    /// <summary>Draws it once with the slam of what has just arrived.</summary>
    internal void ShowNew()
    {
        IsNew = true;
        Redraw();
        IsNew = false;
    }
}
