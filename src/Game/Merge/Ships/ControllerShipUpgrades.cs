using System.Globalization;
using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>How far the player has upgraded each ship, and the shards on the way to its next level.</summary>
public static class ControllerShipUpgrades
{
    private const string SAVE_KEY__SHIP_LEVEL_DATA = "SLD";

    private static ShipLevelData[]? _shipLevelData;

    static ControllerShipUpgrades() => StaticState.OnReset(() => _shipLevelData = null);

    private static ShipLevelData[] Levels => _shipLevelData ??= Load();

    public static int GetShipLevel(eItemID itemID) => IsShip(itemID) ? Levels[(int)itemID]._level : 1;

    public static void AddShardsToShip(eItemID itemID, int numShards)
    {
        if (!IsShip(itemID) || GameData._pInstance.GetShipData(itemID) is not { } ship)
        {
            Log.Error($"ControllerShipUpgrades.AddShardsToShip() - itemID ({itemID}) is out of range");
            return;
        }
        ref var data = ref Levels[(int)itemID];
        for (int i = 0; i < numShards; i++)
        {
            data._shardsInLevel++;
            if (
                data._level < GameData._pInstance._pMaxShipUpgradeLevel
                && data._shardsInLevel >= GameData._pInstance.GetShardsToLevelUp(data._level, ship._pClass)
            )
                data = new ShipLevelData(data._level + 1, 0);
        }
        Save();
    }

    private static bool IsShip(eItemID itemID) => itemID is >= 0 and < eItemID.NUM_ITEM_IDS;

    private static void Save() =>
        SaveDataFacade.SetString(
            SAVE_KEY__SHIP_LEVEL_DATA,
            string.Join(',', Levels.Select(data => $"{data._level}-{data._shardsInLevel}"))
        );

    private static ShipLevelData[] Load()
    {
        var levels = new ShipLevelData[(int)eItemID.NUM_ITEM_IDS];
        Array.Fill(levels, new ShipLevelData(1, 0));
        string text = SaveDataFacade.GetString(SAVE_KEY__SHIP_LEVEL_DATA, "");
        string[] entries = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < Math.Min(entries.Length, levels.Length); i++)
            if (entries[i].Split('-') is [var level, var shards] && TryRead(level, out int levelRead) && TryRead(shards, out int shardsRead))
                levels[i] = new ShipLevelData(Math.Max(1, levelRead), shardsRead);
            else
                Log.Error($"The saved upgrade \"{entries[i]}\" of {(eItemID)i} can't be read; the ship starts at level 1");
        return levels;
    }

    private static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    private record struct ShipLevelData(int _level, int _shardsInLevel);
}
