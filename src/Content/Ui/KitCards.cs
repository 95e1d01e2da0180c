using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui;

/// <summary>Cards by rarity and the places of the merge grid, with the pictures that stand in them.</summary>
public static class KitCards
{
    /// <summary>A card in a colour with a light for its picture to stand in.</summary>
    public static InterfaceRect Card(this InterfaceRect parent, string name, Place place, Color color)
    {
        var card = parent.Panel(name, place, Styles.Card(color));
        card.Light(
            Place.Fill(card.Width * 0.18f, card.Height * 0.21f, card.Width * 0.18f, card.Height * 0.44f),
            Color.White.WithAlpha(0.5f),
            26
        );
        return card;
    }

    /// <summary>A picture with its own outline as a shadow on the ground.</summary>
    public static StandingPicture Standing(this InterfaceRect parent, string name, Place place, Sprite? picture)
    {
        var holder = parent.Element(name, place);
        var shadow = holder.Image("Shadow", Place.Fill(3, 10, -3, -10), picture);
        shadow.IsSilhouette = true;
        shadow.Color = Palette.Ink.WithAlpha(0.35f);
        return new(holder, holder.Image("Picture", Place.Fill(), picture), shadow);
    }

    /// <summary>A place of the merge grid for a ship that the component is told.</summary>
    public static MergeSlotSimple ShipSlot(this InterfaceRect parent, string name, Place place) => parent.ShipSlot(name, place, out _);

    /// <param name="ship">The place of the ship's picture and its shadow.</param>
    internal static MergeSlotSimple ShipSlot(this InterfaceRect parent, string name, Place place, out InterfaceRect ship)
    {
        var card = parent.Panel(name, place, Styles.Slot);
        card.Light(
            Place.Fill(card.Width * 0.12f, card.Height * 0.1f, card.Width * 0.12f, card.Height * 0.3f),
            Color.White.WithAlpha(0.3f),
            24
        );
        var slot = card.Object.Add<MergeSlotSimple>();
        slot.PanelPicture = card.Get<Shape>()!;
        (ship, slot.ShipPicture, slot.ShipShadowPicture) = card.Standing(
            "Ship",
            Place.Centre(card.Width * 0.88f, card.Width * 0.88f, 0, -3),
            null
        );
        (slot.NumberPicture, slot.NumberText) = card.NumberTag(Place.BottomLeft(7, 6, 40, 25), Palette.Ink3, "");
        return slot;
    }

    public static InterfaceRect EmptySlot(this InterfaceRect grid, string name, Place place)
    {
        var slot = grid.Panel(name, place, Styles.EmptySlot);
        slot.Icon("Mark", Place.Centre(44, 44), "hexagon-outline", Color.Hex(0x33467C));
        return slot;
    }
}
