using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>The merge grid as a part of a screen. It shows a track's ships once <see cref="MergeManager.OnShow"/> was called.</summary>
public static class MergeGridLayout
{
    public const float Width = Columns * SlotWidth + (Columns - 1) * Gap;
    public const float Height = Rows * SlotHeight + (Rows - 1) * Gap;
    public const float Gap = 9;

    private const int Columns = 5;
    private const int Rows = GlobalDefines.NumMergeSlots / Columns;
    private const float SlotWidth = 130;
    private const float SlotHeight = 110;

    private static readonly Vector2 SlotSize = new(SlotWidth, SlotHeight);

    /// <summary>Give it a place of <see cref="Width"/> by <see cref="Height"/>.</summary>
    public static MergeManager MergeGrid(this InterfaceRect parent, Place place)
    {
        var area = parent.Element("Merge grid", place);
        var locked = area.Element("Locked slots", Place.Fill());
        locked.Grid(SlotSize, new Vector2(Gap), Columns);
        var slots = area.Element("Slots", Place.Fill());
        slots.Grid(SlotSize, new Vector2(Gap), Columns);

        var manager = area.Object.Add<MergeManager>();
        manager.CrateSprites = Array.ConvertAll(Enum.GetValues<CrateType>(), PropPictures.Of);
        manager.MergeSlots = new MergeSlot[GlobalDefines.NumMergeSlots];
        for (int i = 0; i < manager.MergeSlots.Length; i++)
        {
            locked
                .Panel($"Locked {i + 1}", Place.Sized(SlotWidth, SlotHeight), Styles.LockedSlot)
                .Icon("Lock", Place.Centre(30, 30), "lock", Pal.PanelLine.WithAlpha(0.35f));
            manager.MergeSlots[i] = MergeSlotLayout.Build(slots, $"Slot {i + 1}", Place.Sized(SlotWidth, SlotHeight));
        }
        MergeWaves.AddTo(area, manager.MergeSlots);
        return manager;
    }
}
