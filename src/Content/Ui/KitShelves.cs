using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Content.Ui;

/// <summary>Rows of things that the player drags to where they are needed.</summary>
public static class KitShelves
{
    private const float Margin = 8;
    private const float HeldScale = 1.15f;

    /// <summary>The ground of a shelf. In a wide window it fills the column, and the shelf moves up into the middle.</summary>
    public static InterfaceRect ShelfGround(this InterfaceRect column, float height, float wideLift)
    {
        const float corners = 30;
        // Something of the ground is left below a shelf that moves up to make room for a second row.
        const float below = 2 * corners;
        var ground = column.Panel("Ground", Place.Bottom(height + below, -below, -4, -4).AcrossWindow(), Styles.Shelf);
        ground.WhenWide(Place.Fill(0, -corners, -corners, -corners)).Object.Add<Ledge>();
        return column.Element("Shelf", Place.Fill()).WhenWide(Place.Fill(0, -wideLift, 0, wideLift));
    }

    /// <param name="place">A place along an edge of the column.</param>
    /// <param name="page">Where the thing in the player's hand is seen: over all that is there by now, also beside the column.</param>
    /// <param name="draw">Draws a thing, counted from the left, on the shelf and in the player's hand.</param>
    public static Shelf Shelf(
        this InterfaceRect column,
        string name,
        Place place,
        float thingWidth,
        InterfaceRect page,
        Action<InterfaceRect, int> draw
    )
    {
        var shelf = column.Element<Shelf>($"{name} shelf", Place.Fill());
        shelf.List = shelf.Rect.PooledList<HorizontalScrollingPooledList>(name, place, shelf, BuildThing, spacing: 12);
        shelf.List.ListPadding = new Padding(20, 20, 8, 8);
        float height = place.OffsetMax.Y - place.OffsetMin.Y - 2 * Margin;
        shelf.InHand = page.Element<HeldThing>("In hand", Place.Centre(thingWidth * HeldScale, height * HeldScale));
        shelf.InHand.Object.Add<FadeGroup>().TakesTouches = false;
        shelf.InHand.Object.SetActive(false);
        shelf.InHand.Draw = room =>
        {
            if (shelf.Held is { } thing)
                draw(room, thing);
        };
        return shelf;

        InterfaceRect BuildThing(InterfaceRect row)
        {
            var thing = row.Element<ShelfThing>("Thing", Place.Left(thingWidth, 0, Margin, Margin));
            thing.Shelf = shelf;
            var spot = thing.Object.Add<FocusSpot>();
            thing.Draw = room =>
            {
                spot.Role = shelf.CanTake(thing.Index) ? FocusRole.Goal : FocusRole.Usual;
                draw(room, thing.Index);
                room.Object.Add<FadeGroup>().Alpha = thing.IsHeld ? 0.3f : 1;
            };
            return thing.Rect.StaysInSight();
        }
    }
}
