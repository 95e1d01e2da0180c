namespace Quennarvolt.Game.Data.Saving;

/// <summary>Where save data is kept.</summary>
public interface ISaveDataBackend : IStoredValues
{
    string SaveDataBackendId { get; }
}
