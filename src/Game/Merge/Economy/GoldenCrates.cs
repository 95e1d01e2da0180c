using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Golden crates that the player was given. They fall onto the grid as soon as there is room, with the ship that they had from the
/// start. Like free ones, they wait while those would be in the way.
/// </summary>
public sealed class GoldenCrates : OneOnDemand<GoldenCrates>
{
    public static readonly RewardKind Kind = new("GOLDEN_CRATE", static (amount, _) => AddGoldenCrate((int)amount));

    /// <summary>Saved for a crate whose ship is chosen when it falls: there was no grid when it was given.</summary>
    private const int Undecided = 0;

    private static readonly Saved<int> _waiting = Saved.Int("GOLDEN_CRATES");

    /// <summary>The numbers of their ships.</summary>
    private static readonly SavedRow<int> _shipNumbers = new("GOLDEN_CRATE_LEVELS", int.TryParse, Undecided);

    private static int Waiting => Math.Max(0, _waiting.Value);

    public static void AddGoldenCrate(int crateCount)
    {
        int number = MergeBoard.Instance is { IsAGridLoaded: true } board ? NumberInNewCrate(board) : Undecided;
        _shipNumbers.Save(_shipNumbers.Load(Waiting).Concat(Enumerable.Repeat(number, crateCount)));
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
        int[] numbers = _shipNumbers.Load(Waiting);
        int number = numbers[0] == Undecided ? NumberInNewCrate(board) : numbers[0];
        if (!board.AddCrate(FitTo(board.ShipClassForCurrentGrid, number), CrateType.GOLD))
            return;
        _shipNumbers.Save(numbers[1..]);
        _waiting.Value--;
    }

    private static int NumberInNewCrate(MergeBoard board) =>
        Math.Max(KnownShips.GetQuickBuyShip(board.ShipClassForCurrentGrid).Number + GameData.Instance.GoldenCrateShipsAboveQuickBuy, 1);

    /// <summary>The nearest ship that belongs onto the grid. The player may have gone to another track since the crate was given.</summary>
    private static Ship FitTo(ShipClass shipClass, int number)
    {
        var ships = GameData.Instance.ShipData;
        var (first, last) = (ships.GetFirstShipInClass(shipClass)!, ships.GetLastShipInClass(shipClass)!);
        return GameData.Instance.GetShipByNumber(Math.Clamp(number, first.Number, last.Number))!;
    }
}
