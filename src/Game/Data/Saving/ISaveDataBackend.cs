namespace Quennarvolt.Game.Data.Saving;

/// <summary>Where save data is kept. A getter gives its default for a missing key.</summary>
public interface ISaveDataBackend
{
    string SaveDataBackendId { get; }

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

    void DeleteKey(string key);

    /// <summary>Brings everything to the disk.</summary>
    void Save();
}

/// <summary>Moments and days, kept as text by every back end.</summary>
public static class SaveDataBackendExtensions
{
    public static DateTime GetDateTime(this ISaveDataBackend backend, string key, DateTime defaultValue) =>
        StoredText.Read(key, backend.GetString(key, ""), defaultValue);

    public static void SetDateTime(this ISaveDataBackend backend, string key, DateTime value) =>
        backend.SetString(key, StoredText.Of(value));

    public static void SetDate(this ISaveDataBackend backend, string key, DateTime value) =>
        backend.SetString(key, StoredText.OfDay(value));
}
