using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>The ship or weapon that the player is dragging.</summary>
public sealed class ScreenSelectShipsDraggingToken : HeldThing
{
    public ScreenSelectShips Screen = null!;

    /// <summary>Index in the row of ships or weapons that is shown now.</summary>
    public int Option { get; private set; }

    internal void Take(int option, PointerEvent pointer)
    {
        Option = option;
        Take(pointer);
    }
}
