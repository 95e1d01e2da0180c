using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>
/// A ship or a weapon in the row. A tap shows more about it, pulling it up drags it, and pulling it sideways scrolls the row.
/// </summary>
public sealed class ScreenSelectShipsToken : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public ScreenSelectShips Screen = null!;

    private readonly RowPull _pull = new();

    /// <summary>Index among all that can be chosen; negative for a ship that the race doesn't admit.</summary>
    public int Option { get; private set; }

    /// <summary>Whether the race doesn't admit the ship.</summary>
    public bool IsBarred => Option < 0;

    public bool IsTaken => !IsBarred && Screen.IsTaken(Option);

    /// <summary>The ship; null for a weapon.</summary>
    public Ship? Ship =>
        IsBarred ? Screen.BarredShip
        : Screen.Loadout.Phase == SelectionPhase.Ship ? Screen.Loadout.Ships.Options[Option]
        : null;

    public OwnedWeapon Weapon => Screen.Loadout.Weapons.Options[Option];

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Ship is { } ship)
            Screen.Inspect(ship);
        else
            Screen.Inspect(Weapon);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        int pulled = Option;
        bool isFree = !IsBarred && !IsTaken;
        _pull.Begin(Screen.Tokens.ScrollRect, pointer, pointer => isFree && Screen.Take(pulled, pointer));
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_pull.Drag(pointer))
            Screen.Drag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (_pull.End(pointer))
            Screen.EndDrag();
    }

    internal void Show(int option)
    {
        Option = option;
        Object.Name = $"Token {option + 1}";
        Redraw();
    }
}
