using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>A ship or a weapon in the row to choose from. A tap chooses it and the next one shows it alone; pulled up it follows
/// the finger, and pulled sideways the row moves.</summary>
public sealed class ScreenSelectShipsToken : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public ScreenSelectShips Screen = null!;

    /// <summary>Its place among all that can be chosen.</summary>
    public int Option { get; private set; }

    /// <summary>The race doesn't admit it.</summary>
    public bool IsBarred => Option < 0;

    /// <summary>None in the row of weapons.</summary>
    public Ship? Ship =>
        IsBarred ? Screen.BarredShip
        : Screen.Loadout.Phase == SelectionPhase.Ship ? Screen.Loadout.Ships.Options[Option]
        : null;

    public OwnedWeapon Weapon => Screen.Loadout.Weapons.Options[Option];

    public bool IsTaken => Screen.IsTaken(Option);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!IsBarred && Screen.Choose(Option))
            return;
        if (Ship is { } ship)
            Screen.Inspect(ship);
        else
            Screen.Inspect(Weapon);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (MathF.Abs(way.X) > way.Y && way != default)
            pointer.Dragged = Screen.Tokens.ScrollRect.Object;
        else if (IsBarred || IsTaken || !Screen.Take(Option, pointer))
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer) => Screen.Drag(pointer);

    public void OnEndDrag(PointerEvent pointer) => Screen.EndDrag();

    internal void Show(int option)
    {
        Option = option;
        Object.Name = $"Token {option + 1}";
        Redraw();
    }
}
