using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Golden crates that the player was given. They fall onto the grid as soon as there is room, with the ship that they had from the
/// start. Like free ones, they wait while those would be in the way.
/// </summary>
public sealed class GoldenCrates : OneOnDemand<GoldenCrates>
{
    /// <summary>Saved for a crate whose ship is chosen when it falls: there was no grid when it was given.</summary>
    private const int Undecided = 0;

    private static readonly Saved<int> _waiting = Saved.Int("GOLDEN_CRATES");
    private static readonly SavedRow<int> _levels = new("GOLDEN_CRATE_LEVELS", int.TryParse, Undecided);

    private static int Waiting => Math.Max(0, _waiting.Value);

    public static void AddGoldenCrate(int crateCount)
    {
        int level = MergeBoard.Instance is { IsAGridLoaded: true } board ? LevelOfNewCrate(board) : Undecided;
        _levels.Save(_levels.Load(Waiting).Concat(Enumerable.Repeat(level, crateCount)));
        _waiting.Value = Waiting + crateCount;
    }

    protected override void OnUpdate()
    {
        if (
            Waiting == 0
            || !MergeBoard.AreCrateGiftsWelcome
            || MergeBoard.Instance is not { IsAGridLoaded: true } board
            || !board.IsThereFreeMergeSlot()
        )
            return;
        int[] levels = _levels.Load(Waiting);
        int level = levels[0] == Undecided ? LevelOfNewCrate(board) : levels[0];
        if (!board.AddCrate(FitTo(board.ShipClassForCurrentGrid, level), CrateType.GOLD))
            return;
        _levels.Save(levels[1..]);
        _waiting.Value--;
    }

    private static int LevelOfNewCrate(MergeBoard board) =>
        Math.Max(KnownShips.GetShipLevelQuickBuy(board.ShipClassForCurrentGrid) + GameData.Instance.GoldenCrateShipsAboveQuickBuy, 1);

    /// <summary>The nearest level that belongs onto the grid. The player may have gone to another track since the crate was given.</summary>
    private static int FitTo(ShipClass shipClass, int level)
    {
        var ships = GameData.Instance.ShipData;
        return Math.Clamp(level, ships.GetLowestShipLevelInClass(shipClass), ships.GetHighestShipLevelInClass(shipClass));
    }
}
