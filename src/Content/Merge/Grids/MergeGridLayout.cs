using System.Numerics;
using Quennarvolt.Content.Art.Props;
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

    // Beside the track there is more height than width, and everything can be larger.
    private const int WideColumns = 4;
    private const int WideRows = (GlobalDefines.NumMergeSlots + WideColumns - 1) / WideColumns;
    private const float WideWidth = WideColumns * SlotWidth + (WideColumns - 1) * Gap;
    private const float WideHeight = WideRows * SlotHeight + (WideRows - 1) * Gap;
    private const float WideScale = Width / WideWidth;

    private static readonly Vector2 SlotSize = new(SlotWidth, SlotHeight);

    /// <param name="panel">The panel around the grid, which new ships light up.</param>
    /// <param name="place">A place of <see cref="Width"/> by <see cref="Height"/>.</param>
    /// <param name="wideBottom">How far the grid stands above the lower edge in a wide window, where it is as wide but higher.</param>
    public static MergeManager MergeGrid(this InterfaceRect panel, Place place, float wideBottom = 0)
    {
        var area = panel.Element("Merge grid", place);
        var slots = area.Element("Slots", Place.Fill());
        var grid = slots.Grid(SlotSize, new Vector2(Gap), Columns);
        area.WhenWide(Place.BottomCentre(wideBottom, WideWidth, WideHeight))
            .WhenWide(isWide =>
            {
                grid.Columns = isWide ? WideColumns : Columns;
                area.Pivot = new Vector2(0.5f, 0);
                area.LocalScale = new Vector3(isWide ? WideScale : 1);
            });

        var manager = area.Object.Add<MergeManager>();
        manager.CrateSprites = Array.ConvertAll(Enum.GetValues<CrateType>(), PropPictures.Of);
        manager.MergeSlots = new MergeSlot[GlobalDefines.NumMergeSlots];
        for (int i = 0; i < manager.MergeSlots.Length; i++)
            manager.MergeSlots[i] = MergeSlotLayout.Build(slots, $"Slot {i + 1}", Place.Sized(SlotWidth, SlotHeight));
        MergeWaves.AddTo(panel, manager.MergeSlots);
        return manager;
    }

    /// <summary>Place of the slot at the lower right that a wide grid leaves free.</summary>
    /// <param name="bottom">How far the grid stands above the lower edge.</param>
    public static Place LastWidePlace(float bottom) =>
        Place.BottomRight((Canvas.DesignSize.X - Width) / 2, bottom, SlotWidth * WideScale, SlotHeight * WideScale);
}
