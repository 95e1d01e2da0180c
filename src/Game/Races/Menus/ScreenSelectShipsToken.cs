using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>
/// A ship in the row to choose from, or a pile of equal weapons. A tap tells more about it; pulled up it follows the finger, and pulled
/// sideways the row moves.
/// </summary>
public sealed class ScreenSelectShipsToken : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public ScreenSelectShips Screen = null!;

    private readonly RowPull _pull = new();
    private int? _pulled;

    public int Pile { get; private set; }

    /// <summary>The race doesn't admit it.</summary>
    public bool IsBarred => Pile < 0;

    /// <summary>How many lie there.</summary>
    public int Left => Free.Count();

    public bool IsTaken => !IsBarred && !Free.Any();

    /// <summary>By their places among all that can be chosen.</summary>
    private IEnumerable<int> Free => All.Where(option => !Screen.IsTaken(option));

    private IEnumerable<int> All => Screen.Loadout.Choice!.OptionsOn(Pile);

    /// <summary>None in the row of weapons.</summary>
    public Ship? Ship =>
        IsBarred ? Screen.BarredShip
        : Screen.Loadout.Phase == SelectionPhase.Ship ? Screen.Loadout.Ships.Options[All.First()]
        : null;

    public OwnedWeapon Weapon => Screen.Loadout.Weapons.Options[All.First()];

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Ship is { } ship)
            Screen.Inspect(ship);
        else
            Screen.Inspect(Weapon);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        _pulled = IsBarred || IsTaken ? null : Free.First();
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

    private bool Take(PointerEvent pointer) => _pulled is { } option && Screen.Take(option, pointer);

    internal void Show(int pile)
    {
        Pile = pile;
        Object.Name = $"Token {pile + 1}";
        Redraw();
    }
}
