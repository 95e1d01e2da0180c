using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>A lesson that shows something on the first ship's row in the garage.</summary>
internal abstract class GarageRowLesson(LessonId id, Feature feature) : FeatureLesson(id, feature)
{
    protected static ScreenGarage Garage => ScreenGarage.Instance!;

    /// <summary>Scrolls to the row of the first ship if it isn't there already, and returns it.</summary>
    protected static GarageSlot? FindFirstShip()
    {
        GarageSlot? first = null;
        if (Garage.ListOfShips.ScrollView is { VerticalPosition: < 1 } list)
        {
            list.StopMovement();
            list.VerticalPosition = 1;
            Garage.ListOfShips.ManualRefresh();
        }
        Garage.ListOfShips.ForEachActiveElement(
            (row, _) =>
            {
                if (row.Get<GarageSlot>() is { Ship.ItemId: ItemId.SHIP_01 } slot)
                    first = slot;
            }
        );
        return first;
    }
}
