using System.Globalization;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Writes values as text for which the preference store has no kind. The text doesn't depend on the system's language. Moments
/// are in UTC, to the second.
/// </summary>
internal static class StoredText
{
    private static readonly HashSet<string> _refusedKeys = [];

    static StoredText() => StaticState.OnReset(_refusedKeys.Clear);

    public static string Of<T>(T value)
        where T : IFormattable => value.ToString(null, CultureInfo.InvariantCulture);

    public static string Of(DateTime moment) =>
        (moment.Kind == DateTimeKind.Local ? moment.ToUniversalTime() : moment).ToString("G", CultureInfo.InvariantCulture);

    /// <summary>Writes the day without its time, and without converting it to another time zone.</summary>
    public static string OfDate(DateTime day) => day.ToString("d", CultureInfo.InvariantCulture);

    public static bool TryRead<T>(string text, out T? value)
        where T : IParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out value);

    public static bool TryRead(string text, out DateTime moment) =>
        DateTime.TryParse(
            text,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out moment
        );

    /// <summary>Returns the default for a missing text and, with a line in the log, for a damaged one.</summary>
    public static T Read<T>(string key, string text, T defaultValue)
        where T : IParsable<T>
    {
        if (text.Length == 0)
            return defaultValue;
        return TryRead<T>(text, out var value) ? value! : Refuse(key, text, defaultValue);
    }

    /// <inheritdoc cref="Read{T}"/>
    public static DateTime Read(string key, string text, DateTime defaultValue)
    {
        if (text.Length == 0)
            return defaultValue;
        return TryRead(text, out var moment) ? moment : Refuse(key, text, defaultValue);
    }

    private static T Refuse<T>(string key, string text, T defaultValue)
    {
        if (_refusedKeys.Add(key))
            Log.Error($"The saved value \"{text}\" of {key} can't be read; it counts as {defaultValue}");
        return defaultValue;
    }
}
