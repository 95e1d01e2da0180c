using System.Numerics;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Merge.Grids;

/// <summary>The merge grid as a part of a screen. It shows a track's ships once <see cref="MergeBoard.OnShow"/> was called.</summary>
public static class MergeGridLayout
{
    public const float Width = Columns * SlotWidth + (Columns - 1) * Gap;
    public const float Height = Rows * SlotHeight + (Rows - 1) * Gap;
    public const float Gap = 9;

    private const int NumSlots = Game.Merge.Grids.MergeGrid.NumSlots;
    private const int Columns = 5;
    private const int Rows = NumSlots / Columns;
    private const float SlotWidth = 130;
    private const float SlotHeight = 110;

    /// <summary>Columns of a wide window's grid with all slots. It is as wide as the other but higher, and everything in it is larger.</summary>
    private const int WideColumns = 4;
    private const float WideScale = Width / (WideColumns * SlotWidth + (WideColumns - 1) * Gap);
    private const float WideHeight = (WideColumns * SlotHeight + (WideColumns - 1) * Gap) * WideScale;

    /// <summary>Beginners have few slots, which are as large as they can be seen at a glance.</summary>
    private const float LargestScale = 1.9f;

    private static readonly Vector2 SlotSize = new(SlotWidth, SlotHeight);

    /// <param name="panel">The panel around the grid, which new ships light up.</param>
    /// <param name="place">A place of <see cref="Width"/> by <see cref="Height"/>.</param>
    /// <param name="wideBottom">How far the grid stands above the lower edge in a wide window, where it is as wide but higher.</param>
    public static MergeBoard MergeGrid(this InterfaceRect panel, Place place, float wideBottom = 0)
    {
        var area = panel.Element("Merge grid", place);
        var slots = area.Element("Slots", Place.Fill());
        var grid = slots.Grid(SlotSize, new Vector2(Gap), Columns);
        area.WhenWide(Place.BottomCentre(wideBottom, Width, WideHeight));
        var board = area.Object.Add<MergeBoard>();
        board.CrateSprites = Array.ConvertAll(Enum.GetValues<CrateType>(), PropPictures.Of);
        board.MergeSlots = new MergeSlot[NumSlots];
        for (int i = 0; i < board.MergeSlots.Length; i++)
            board.MergeSlots[i] = MergeSlotLayout.Build(slots, $"Slot {i + 1}", Place.Sized(SlotWidth, SlotHeight));
        var shape = slots.Object.Add<GridShape>();
        shape.ColumnsFor = static (isWide, shown) => isWide ? WideColumnsFor(shown) : Columns;
        shape.Changed = (isWide, shown, columns) => Arrange(grid, isWide, shown, columns);
        MergeWaves.AddTo(panel, board.MergeSlots);
        return board;
    }

    private static void Arrange(GridLayout grid, bool isWide, int shown, int columns)
    {
        grid.Columns = columns;
        var slots = grid.Rect;
        if (!isWide)
        {
            Place.Fill().Apply(slots);
            slots.LocalScale = Vector3.One;
            return;
        }
        int rows = (shown + columns - 1) / columns;
        var size = new Vector2(columns, rows) * (SlotSize + new Vector2(Gap)) - new Vector2(Gap);
        slots.Pivot = new Vector2(0.5f, 1);
        Place.TopCentre(0, size.X, size.Y).Apply(slots);
        slots.LocalScale = new Vector3(Math.Min(LargestScale, Math.Min(Width / size.X, WideHeight / size.Y)));
    }

    /// <summary>The grid never fills its lower right corner, see <see cref="LastWidePlace"/>.</summary>
    private static int WideColumnsFor(int slots) =>
        slots switch
        {
            <= 4 => 2,
            <= 8 => 3,
            _ => WideColumns,
        };

    /// <summary>Place of the slot at the lower right that a wide grid leaves free.</summary>
    /// <param name="bottom">How far the grid stands above the lower edge.</param>
    public static Place LastWidePlace(float bottom) =>
        Place.BottomRight((Canvas.DesignSize.X - Width) / 2, bottom, SlotWidth * WideScale, SlotHeight * WideScale);
}
