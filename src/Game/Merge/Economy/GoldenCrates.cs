using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Golden crates that the player was given. They fall onto the grid as soon as there is room.</summary>
public sealed class GoldenCrates : MonoSingleton<GoldenCrates>
{
    private static readonly Saved<int> _waiting = Saved.Int("GOLDEN_CRATES");

    public static void AddGoldenCrate(int crateCount) => _waiting.Value += crateCount;

    protected override void OnUpdate()
    {
        if (_waiting.Value > 0 && MergeManager.Instance is { IsAGridLoaded: true } grid && grid.AddCrate(LevelFor(grid), CrateType.GOLD))
            _waiting.Value--;
    }

    private static int LevelFor(MergeManager grid)
    {
        var shipClass = grid.ShipClassForCurrentGrid;
        int level = ControllerProgression.GetShipLevelQuickBuy(shipClass) + GameData.Instance.GoldenShipRewardCratesLevelExtra;
        return Math.Clamp(level, 1, GameData.Instance.ShipData.GetHighestShipLevelInClass(shipClass));
    }
}
