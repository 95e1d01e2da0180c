namespace Quennarvolt.Game.Data.Saving;

/// <summary>Typed values by their keys. A getter gives its default for a missing key.</summary>
public interface IStoredValues
{
    bool HasKey(string key);

    bool GetBool(string key, bool defaultValue);

    int GetInt(string key, int defaultValue);

    long GetLong(string key, long defaultValue);

    ulong GetULong(string key, ulong defaultValue);

    float GetFloat(string key, float defaultValue);

    double GetDouble(string key, double defaultValue);

    string GetString(string key, string defaultValue);

    void SetBool(string key, bool value);

    void SetInt(string key, int value);

    void SetLong(string key, long value);

    void SetULong(string key, ulong value);

    void SetFloat(string key, float value);

    void SetDouble(string key, double value);

    void SetString(string key, string value);

    /// <summary>Moments are kept as text.</summary>
    DateTime GetDateTime(string key, DateTime defaultValue) => StoredText.Read(key, GetString(key, ""), defaultValue);

    void SetDateTime(string key, DateTime value) => SetString(key, StoredText.Of(value));

    void DeleteKey(string key);

    /// <summary>Brings everything to the disk.</summary>
    void Save();
}
