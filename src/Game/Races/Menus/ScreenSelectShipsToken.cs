using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>
/// A ship or a weapon in the row to choose from. A tap tells more about it; pulled up it follows the finger, and pulled
/// sideways the row moves.
/// </summary>
public sealed class ScreenSelectShipsToken : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public ScreenSelectShips Screen = null!;

    private readonly RowPull _pull = new();

    /// <summary>Its number among all that can be chosen; negative for what can't.</summary>
    public int Option { get; private set; }

    /// <summary>The race doesn't admit it.</summary>
    public bool IsBarred => Option < 0;

    public bool IsTaken => !IsBarred && Screen.IsTaken(Option);

    /// <summary>None in the row of weapons.</summary>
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
        if (!_pull.Begin(Screen.Tokens.ScrollRect, pointer) && !Take(pointer))
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_pull.Drag(pointer, out bool hasLeft))
            return;
        if (hasLeft && !Take(pointer))
            pointer.Dragged = null;
        else
            Screen.Drag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!_pull.End(pointer))
            Screen.EndDrag();
    }

    private bool Take(PointerEvent pointer) => !IsBarred && !IsTaken && Screen.Take(Option, pointer);

    internal void Show(int option)
    {
        Option = option;
        Object.Name = $"Token {option + 1}";
        Redraw();
    }
}
