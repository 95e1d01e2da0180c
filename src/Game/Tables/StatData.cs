namespace Quennarvolt.Game.Tables;

/// <summary>One of a ship's stats, before and after its upgrades.</summary>
public readonly record struct StatData(int BaseValue, int FinalValue)
{
    public int ValueAddedByUpgrades => FinalValue - BaseValue;
}
