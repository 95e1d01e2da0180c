/*
 * Builds the bench on which weapons are fused: three slots around a core, each with an arrow
 * towards it. Build runs through the layout once and gives the core and the slots Draw callbacks.
 * These read the screen's FuseBench anew at each drawing, so the pictures follow the bench's state
 * and nothing is remembered here. A slot's index in Slots is also the one passed to
 * FuseBench.IsFilled and the one that picks its arrow.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Lab;

/// <summary>Slots around the light in which the new weapon appears; it grows with each that is filled.</summary>
internal static class FuseBenchLayout
{
    private const float SlotSize = 190;
    private const float Height = 660;

    /// <summary>
    /// Middles, not corners, in the bench's 720 by 660 with y growing downwards. The core is at
    /// half the width, and the lower slots mirror each other around it: 134 + 586 = 720.
    /// </summary>
    private static readonly Vector2 Core = new(360, 364);
    private static readonly Vector2[] Slots = [new(360, 118), new(134, 488), new(586, 488)];

    private static readonly ShapeStyle Ground = ShapeStyle.Gradient(Color.Hex(0x3B2A86), Color.Hex(0x141B3C), 0);
    private static readonly ShapeStyle Empty = ShapeStyle.Gradient(
        Palette.Ink.WithAlpha(0.6f),
        Palette.Ink3.WithAlpha(0.6f),
        16,
        4,
        Palette.Cyan.WithAlpha(0.7f)
    );
    private static readonly ShapeStyle Glow = ShapeStyle.Plain(Color.White, 16).WithGlow(Color.White, 44);
    private static readonly ShapeStyle Hover = ShapeStyle.Plain(Color.White.WithAlpha(0.25f), 16).WithGlow(Palette.Cyan, 26);

    public static void Build(InterfaceRect room, ScreenWeaponLab screen)
    {
        room.Decoration("Ground", Place.Fill().AcrossWindow(), Ground);
        var bench = room.Element("Bench", Place.Centre(720, Height, 0, -30)).NeedsHeight(static () => Height);
        screen.Core = bench.Element<DrawnElement>("Core", Place.At(Core.X - 120, Core.Y - 120, 240, 240));
        // The bench is fetched inside the lambda, so it needn't be set while Build runs.
        screen.Core.Draw = light => DrawCore(light, screen.Bench);
        // Made before the slots, because each slot takes over the arrow with its own index.
        var chevrons = Array.ConvertAll(Slots, slot => AddChevron(bench, slot));
        screen.FuseSlots = [.. Slots.Select((place, slot) => BuildSlot(bench, screen, slot, place, chevrons[slot]))];
    }

    private static FuseSlot BuildSlot(InterfaceRect bench, ScreenWeaponLab screen, int index, Vector2 middle, SceneObject chevron)
    {
        var area = bench
            .TouchArea($"Slot {index + 1}", Place.At(middle.X - SlotSize / 2, middle.Y - SlotSize / 2, SlotSize, SlotSize))
            .Rect.StaysInSight();
        var slot = area.Object.Add<FuseSlot>();
        slot.Draw = room => DrawSlot(room, screen.Bench, index);
        slot.Chevron = chevron;
        // A canvas of its own gives the slot a sorting order apart from the rest of the bench.
        slot.Order = area.Object.Add<Canvas>();
        slot.Order.SortingOrder = WeaponFusedLayout.DepthOfWeapons;
        slot.Glow = area.Decoration("Glow", Place.Fill(), Glow).Get<Shape>()!;
        var drop = area.Object.Add<DropTarget>();
        // The negative margin lets the mark stand out by 6 on each side, 202 across for a slot of
        // 190.
        drop.HoverMark = area.Decoration("Hover", Place.Fill(-6), Hover).Object;
        drop.HoverMark.SetActive(false);
        area.Object.Add<FocusSpot>();
        return slot;
    }

    private static void DrawCore(InterfaceRect room, FuseBench bench)
    {
        // Colours by the level of the weapons on the bench. Levels beyond the palette use its last
        // colour instead of running out of the array, and an empty bench is cyan.
        var light = (bench.Kind is { } kind ? Palette.Rarity[Math.Min(kind.Level, Palette.Rarity.Length - 1)] : Palette.Cyan).Lighter(0.3f);
        // The rays go from an opacity of 0.2 with no weapon to 0.2 + 0.1 * 3 = 0.5 with three.
        room.Rays(Place.Centre(880, 880), light.WithAlpha(0.2f + 0.1f * bench.Filled));
        room.Icon("Ring", Place.Fill(), "hexagon-outline", light);
        // The pattern fails both for an empty bench and for weapons of the highest level, which
        // have no next level to show. The "with" makes a copy, so the bench's own kind keeps its
        // level.
        if (bench.Kind is { Level: < WeaponKind.HighestLevel } parts)
            DrawResult(room, parts with { Level = parts.Level + 1 }, isComplete: bench.IsFull);
    }

    /// <summary>Shows what the weapons will become, faintly until all of them are there.</summary>
    private static void DrawResult(InterfaceRect room, OwnedWeapon weapon, bool isComplete)
    {
        var result = room.Element("Result", Place.Fill());
        result.Object.SetAlpha(isComplete ? 1 : 0.45f);
        result.Weapon(Place.Centre(168, 168), weapon.Type);
        result.WeaponLevel(Place.BottomCentre(26, 66, 44), weapon.Level);
        result.Label(
            "Name",
            Place.BottomCentre(-24, 330, 38),
            WeaponBase.GetName(weapon.Type, weapon.Level),
            TextStyles.Title.Sized(30).InCapitals().Shadowed(4),
            align: 0.5f
        );
    }

    /// <summary>Draws a slot. As long as other slots have weapons, an empty one shows the missing weapon faintly.</summary>
    private static void DrawSlot(InterfaceRect room, FuseBench bench, int index)
    {
        // Both checks are needed: the bench has a kind as soon as one slot is filled, while this
        // slot may still be empty.
        if (bench.Kind is { } kind && bench.IsFilled(index))
        {
            // The token covers the whole slot, so it lets touches pass to the touch area beneath.
            room.WeaponToken("Weapon", Place.Fill(), kind.Type, kind.Level).Get<Shape>()!.TakesTouches = false;
            return;
        }
        var slot = room.Decoration("Empty", Place.Fill(), Empty);
        if (bench.Kind is { } missed)
        {
            var ghost = slot.WeaponToken("Ghost", Place.Fill(), missed.Type, missed.Level);
            ghost.Get<Shape>()!.TakesTouches = false;
            ghost.Object.SetAlpha(0.2f);
        }
    }

    /// <summary>Adds an arrow that points from a slot to the middle.</summary>
    private static SceneObject AddChevron(InterfaceRect bench, Vector2 slot)
    {
        // For the upper slot the way is (0, 246) and the middle between both is (360, 241), so the
        // arrow's corner lies at (334, 215).
        var way = Core - slot;
        var middle = slot + way * 0.5f;
        var chevron = bench.Icon(
            "Chevron",
            Place.At(middle.X - 26, middle.Y - 26, 52, 52),
            "chevron-double-right",
            Palette.Cyan,
            shadow: 2
        );
        // The layout's y grows downwards but the rotation's upwards, hence the changed sign. The
        // icon points right when unturned; for the upper slot (0, 246) becomes (0, -246), which
        // turns it down to the core. Without the change it would point away.
        chevron.Rect.LocalRotation = Rotations.Along(way with { Y = -way.Y });
        return chevron.Object;
    }
}
