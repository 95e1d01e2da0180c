using GameDefines;
using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Crates that the player was given. They fall onto the grid as soon as there is room for them.</summary>
public sealed class GoldenCrates : OrvikMonoSingleton<GoldenCrates>
{
    private static readonly SaveDataValue<int> _waiting = new("GOLDEN_CRATES", SaveDataFacade.GetInt, SaveDataFacade.SetInt, 0);

    public static void AddGoldenCrate(int crateCount) => _waiting._pValue += crateCount;

    protected override void OnUpdate()
    {
        if (_waiting._pValue > 0 && MergeManager._pInstance is { _pIsAGridLoaded: true } grid && grid.AddCrate(LevelFor(grid), eCrateType.GOLD))
            _waiting._pValue--;
    }

    private static int LevelFor(MergeManager grid) =>
        Math.Max(
            1,
            ControllerProgression.GetShipLevelQuickBuy(grid._pShipClassForCurrentGrid) + GameData._pInstance._pGoldenShipRewardCratesLevelExtra
        );
}
