/*
 * Builds one slot of the merge grid and wires its parts to a new MergeSlot and MergeSlotLook on
 * the same object. Build creates the parts once and stores them in the look's fields; from then on
 * the look moves, colours and hides them while the slot is shown. Touches are switched off last,
 * when all the parts exist. The caller gets the MergeSlot.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Merge;

/// <summary>One place of the merge grid with all that may be seen there.</summary>
internal static class MergeSlotLayout
{
    private const float PictureSize = 130;

    public static MergeSlot Build(InterfaceRect grid, string name, Place place)
    {
        var slot = grid.TouchArea(name, place).Rect;
        var look = slot.Object.Add<MergeSlotLook>();
        look.Slot = slot.Object.Add<MergeSlot>();

        look.Selector = slot.Panel("Selector", Place.Fill(-5), Styles.MergeSelector).Get<Shape>()!;
        look.Empty = slot.EmptySlot("Empty", Place.Fill()).Object;
        look.Card = slot.Panel("Card", Place.Fill(), Styles.Slot(1)).Get<Shape>()!;
        look.Card.Rect.Light(Place.Fill(16, 11, 16, 33), Color.White.WithAlpha(0.3f), 24);
        look.InPlay = slot.Panel("Frame in play", Place.Fill(), Styles.InPlayFrame).Object;

        // Ghost, partner and ship share one size and place, so that two merging ships and the new
        // one between them line up.
        look.Ghost = slot.Image("Ghost", Place.Centre(PictureSize, PictureSize, 0, -5));
        look.Partner = slot.Image("Partner", Place.Centre(PictureSize, PictureSize, 0, -5));
        look.Ship = slot.Element("Ship", Place.Centre(PictureSize, PictureSize, 0, -5));
        // A canvas of its own lets the look lift the ship, together with its shadow, over other
        // slots.
        look.ShipOrder = look.Ship.Object.Add<Canvas>();
        look.Shadow = look.Ship.Image("Shadow", Place.Fill(3, 10, -3, -10));
        look.Shadow.IsSilhouette = true;
        look.Shadow.Color = Pal.Ink.WithAlpha(0.35f);
        look.Picture = look.Ship.Image("Picture", Place.Fill());

        look.LevelText = slot.Level(Place.BottomLeft(7, 6, 42, 25), Pal.Slot(1), "1");
        look.LevelBadge = look.LevelText.Rect.ParentRect!.Get<Shape>()!;
        var tag = slot.Panel("In play", Place.TopRight(6, 6, 30, 26), Styles.InPlayTag);
        tag.Icon("Icon", Place.Fill(3), "chevron-double-right");
        look.InPlayTag = tag.Object;

        look.Timer = slot.Element<Ring>("Timer", Place.TopRight(8, 8, 28, 28));
        look.Timer.Color = Pal.Amber;
        look.Sparks = AddSparks(slot);
        SwitchOffTouches(slot);
        return look.Slot;
    }

    private static ParticleSystem AddSparks(InterfaceRect slot)
    {
        // These sparks wait for MergeSlotLook, which restarts them when a crate opens or a merge
        // ends.
        var sparks = slot.Element<Sparks>("Sparks", Place.Centre(10, 10)).Object.Add<ParticleSystem>();
        sparks.PlaysWhenEnabled = false;
        sparks.Burst = 22;
        sparks.Duration = 0.1f;
        sparks.Lifetime = 0.5f;
        sparks.Speed = 480;
        sparks.Drag = 3;
        sparks.Size = 9;
        sparks.StartColor = Pal.Coin;
        return sparks;
    }

    /// <summary>The slot as a whole takes them.</summary>
    private static void SwitchOffTouches(InterfaceRect slot)
    {
        // Begins with the children, because the slot's own touch area must go on taking touches.
        // Inactive parts are included, since the look may switch them on later.
        for (int i = 0; i < slot.ChildCount; i++)
            foreach (var part in slot[i].Object.GetAllInChildren<Graphic>(includeInactive: true))
                part.TakesTouches = false;
    }
}
