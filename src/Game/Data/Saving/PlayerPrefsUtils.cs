using System.Globalization;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Stores preferences of kinds that the store itself doesn't know: a bool as 1 or 0, all others as text. The text doesn't depend
/// on the system's language. Moments are in UTC, to the second.
/// </summary>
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
        where T : IParsable<T> => GetStringAsValue(saveKey, defaultValue, TryParse);

    /// <summary>Returns the default for a text that is missing or can't be read.</summary>
    public static T GetStringAsValue<T>(string saveKey, T defaultValue, ValueKind<T>.Reader<string> tryParse) =>
        Preferences.Has(saveKey) && tryParse(Preferences.GetString(saveKey), out var value) ? value : defaultValue;

    public static void SetValueAsString<T>(string saveKey, T value)
        where T : IFormattable => Preferences.SetString(saveKey, ToText(value));

    public static DateTime GetDateTime(string key, DateTime defaultValue) => GetStringAsValue(key, defaultValue, TryParse);

    public static void SetDateTime(string key, DateTime value) => Preferences.SetString(key, ToText(value));

    /// <summary>Stores the day without its time.</summary>
    public static void SetDate(string key, DateTime value) => Preferences.SetString(key, ToDateText(value));

    internal static string ToText<T>(T value)
        where T : IFormattable => value.ToString(null, CultureInfo.InvariantCulture);

    internal static string ToText(DateTime moment) =>
        (moment.Kind == DateTimeKind.Local ? moment.ToUniversalTime() : moment).ToString("G", CultureInfo.InvariantCulture);

    /// <summary>Writes the day without its time, and without converting it to another time zone.</summary>
    internal static string ToDateText(DateTime day) => day.ToString("d", CultureInfo.InvariantCulture);

    internal static bool TryParse<T>(string text, out T value)
        where T : IParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out value!);

    internal static bool TryParse(string text, out DateTime moment) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out moment);
}
