using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Stores preferences of kinds that the store itself doesn't know: a bool as 1 or 0, all others as text.</summary>
public static class PlayerPrefsUtils
{
    public static bool GetBool(string saveKey, bool defaultValue) => Preferences.GetInt(saveKey, defaultValue ? 1 : 0) != 0;

    public static void SetBool(string saveKey, bool value) => Preferences.SetInt(saveKey, value ? 1 : 0);

    public static long GetLong(string saveKey, long defaultValue) => GetStringAsValue(saveKey, defaultValue);

    public static void SetLong(string saveKey, long value) => SetValueAsString(saveKey, value);

    public static ulong GetULong(string saveKey, ulong defaultValue) => GetStringAsValue(saveKey, defaultValue);

    public static void SetULong(string saveKey, ulong value) => SetValueAsString(saveKey, value);

    public static double GetDouble(string saveKey, double defaultValue) => GetStringAsValue(saveKey, defaultValue);

    public static void SetDouble(string saveKey, double value) => SetValueAsString(saveKey, value);

    public static decimal GetDecimal(string saveKey, decimal defaultValue) => GetStringAsValue(saveKey, defaultValue);

    public static void SetDecimal(string saveKey, decimal value) => SetValueAsString(saveKey, value);

    public static T GetStringAsValue<T>(string saveKey, T defaultValue)
        where T : IParsable<T> => StoredText.Read(saveKey, Preferences.GetString(saveKey), defaultValue);

    public static void SetValueAsString<T>(string saveKey, T value)
        where T : IFormattable => Preferences.SetString(saveKey, StoredText.Of(value));

    public static DateTime GetDateTime(string key, DateTime defaultValue) =>
        StoredText.Read(key, Preferences.GetString(key), defaultValue);

    public static void SetDateTime(string key, DateTime value) => Preferences.SetString(key, StoredText.Of(value));

    /// <summary>Stores the day without its time.</summary>
    public static void SetDate(string key, DateTime value) => Preferences.SetString(key, StoredText.OfDate(value));
}
