namespace Quennarvolt.Game.Tables;

/// <summary>One of a ship's values, and what upgrades have to do with it.</summary>
public readonly record struct StatData(int BaseValue, int FinalValue)
{
    public int ValueAddedByUpgrades => FinalValue - BaseValue;
}
