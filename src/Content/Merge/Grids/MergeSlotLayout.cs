/*
 * Builds the objects of one slot and hands them to its MergeSlotLook and CrateLook, which move,
 * show and hide them from frame to frame. Build makes the slot and returns its MergeSlot;
 * BuildCard fills the ship's card and Trail makes the streaks above a falling crate. The order of
 * the steps counts, since touches are switched off for what exists at that point.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>One place of the merge grid with all that may be seen there. It takes touches up to its neighbours.</summary>
internal static class MergeSlotLayout
{
    /// <summary>Size of the ship's picture, small enough to show the whole ship.</summary>
    private const float PictureSize = 114;
    private const float WaveSize = 130;
    private const float CrateSize = 104;

    private static readonly ShapeStyle Streak = ShapeStyle.Gradient(Palette.Cyan.WithAlpha(0), Palette.Cyan.WithAlpha(0.9f), 3);

    /// <summary>Places across a crate and heights of the streaks that it draws as it falls.</summary>
    private static readonly (float X, float Height)[] Streaks = [(-34, 110), (-4, 160), (30, 84)];

    private static readonly Place Picture = Place.Centre(PictureSize, PictureSize, 0, -3);

    public static MergeSlot Build(InterfaceRect grid, string name, Place place)
    {
        var slot = grid.Element(name, place);
        var look = slot.Object.Add<MergeSlotLook>();
        // Both components sit on the same object, and the look reads the slot's state each frame.
        // Its fields start as null, so they all have to be filled before its first late update.
        look.Slot = slot.Object.Add<MergeSlot>();
        slot.Object.Add<FocusSpot>().Role = FocusRole.Goal;

        look.Selector = slot.Panel("Selector", Place.Fill(-5), Styles.MergeSelector).Get<Shape>()!;
        look.Empty = slot.EmptySlot("Empty", Place.Fill()).Object;
        // Sets look.Card and look.Ship, which BuildCard needs, so it has to come first.
        look.Card = slot.ShipSlot("Card", Place.Fill(), out look.Ship);
        look.Ground = [look.Empty.Rect, look.Card.Rect];
        BuildCard(look, look.Card.Rect);
        look.CrateGlow = slot.Element("Glow", Place.Fill(18, 26, 18, 18));
        look.CrateGlow.Light(Place.Fill(), Palette.Cyan.WithAlpha(0.55f), 22);
        look.Crate = slot.Object.Add<CrateLook>();
        look.Crate.Dust = slot.Panel("Dust", Place.Centre(WaveSize, WaveSize, 0, 34), Styles.ShockWave).Get<Shape>()!;
        look.Crate.Trail = Trail(slot);
        look.Crate.Picture = slot.Image("Crate", Place.Centre(CrateSize, CrateSize));

        look.Timer = slot.Element<Ring>("Timer", Place.TopRight(8, 8, 28, 28));
        look.Timer.Color = Palette.Amber;
        look.ShockWave = slot.Panel("Shock wave", Place.Centre(WaveSize, WaveSize), Styles.ShockWave).Get<Shape>()!;
        look.Sparks = slot.SparkBurst("Sparks", Place.Centre(10, 10), count: 26, seconds: 0.5f, speed: 640, size: 14);
        // The pictures must not catch touches, hidden ones included. The touch area is added after
        // this loop, or it would be switched off too.
        foreach (var part in slot.Object.GetAllInChildren<Graphic>(includeInactive: true))
            part.TakesTouches = false;
        // Reaches half a gap beyond each side, so that neighbours meet without overlapping: with a
        // gap of 9 that is 4.5, and a slot of 130 by 110 takes touches on 139 by 119.
        slot.TouchArea("Reach", Place.Fill(-MergeGridLayout.Gap / 2));
        return look.Slot;
    }

    private static InterfaceRect Trail(InterfaceRect slot)
    {
        var trail = slot.Element("Trail", Place.Centre(CrateSize, 160));
        // Each streak stands on the lower edge of the trail, moved sideways by x. The tallest,
        // 160, fills the trail's height, so a taller one would stick out.
        foreach (var (x, height) in Streaks)
            trail.Panel("Streak", Place.BottomCentre(0, 7, height, x), Streak);
        return trail;
    }

    private static void BuildCard(MergeSlotLook look, InterfaceRect card)
    {
        look.InPlay = card.Panel("In play", Place.Fill(), Styles.InPlayFrame).Get<Shape>()!;
        look.Ghost = card.Image("Ghost", Picture);
        look.Partner = card.Image("Partner", Picture);
        // Set once here, because ShowMerge moves the partner but scales just the ship, to the same
        // MergeScale.
        look.Partner.Rect.LocalScale = new(MergeSlotLook.MergeScale);
        look.ShipFlash = look.Card.ShipPicture!.Object.Add<UISetFlash>();
        look.PartnerFlash = look.Partner.Object.Add<UISetFlash>();
        look.GhostFlash = look.Ghost.Object.Add<UISetFlash>();
        // A canvas of its own lets ShowOrder lift the ship above other slots while it is dragged,
        // merged or celebrated.
        look.ShipOrder = look.Ship.Object.Add<Canvas>();
        // Moved once Ghost and Partner exist, so that the ship does not stay before them among its
        // siblings. The number is moved after the ship, to come last in its turn.
        look.Ship.SetAsLastSibling();
        look.Card.NumberPicture!.Transform.SetAsLastSibling();

        var tag = card.Panel("Tag", Place.TopRight(6, 6, 30, 26), Styles.InPlayTag);
        tag.Icon("Icon", Place.Fill(3), "chevron-double-right");
        look.InPlayTag = tag.Object;

        // Stays still until Celebrate in MergeSlotLook asks for a single pulse, hence IsShining is
        // false.
        look.Shine = card.Shine();
        (look.Shine.ShineMinPos, look.Shine.ShineMaxPos, look.Shine.ShineSpeed, look.Shine.IsShining) = (-1000, 300, 1600, false);
    }
}
