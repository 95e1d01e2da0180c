using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>
/// A ship or a weapon in the row. A tap shows more about it. A ship that the race doesn't admit stands before all others, at a
/// negative index.
/// </summary>
public sealed class ScreenSelectShipsToken : RowThing
{
    public ScreenSelectShips Screen = null!;

    /// <summary>Whether the race doesn't admit the ship.</summary>
    public bool IsBarred => Index < 0;

    public bool IsTaken => !IsBarred && Screen.IsTaken(Index);

    /// <summary>The ship; null for a weapon.</summary>
    public Ship? Ship =>
        IsBarred ? Screen.BarredShip
        : Screen.Loadout.Phase == SelectionPhase.Ship ? Screen.Loadout.Ships.Options[Index]
        : null;

    public OwnedWeapon Weapon => Screen.Loadout.Weapons.Options[Index];

    protected override ScrollView Row => Screen.Tokens.ScrollView;

    public override void OnPointerClick(PointerEvent pointer)
    {
        var take = Screen.WayToTake(Index);
        if (Ship is { } ship)
            Screen.Inspect(ship, take);
        else
            Screen.Inspect(Weapon, take);
        Screen.OfferWhenFree(Get<FocusSpot>);
    }

    protected override bool Take(int index, PointerEvent pointer) => index >= 0 && !Screen.IsTaken(index) && Screen.Take(index, pointer);

    protected override void Carry(PointerEvent pointer) => Screen.Drag(pointer);

    protected override void Drop() => Screen.EndDrag();
}
