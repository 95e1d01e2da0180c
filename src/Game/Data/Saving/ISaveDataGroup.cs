namespace Quennarvolt.Game.Data.Saving;

/// <summary>Save data that belongs together, under short keys of its own.</summary>
public interface ISaveDataGroup : IStoredValues
{
    void DeleteAll();
}
