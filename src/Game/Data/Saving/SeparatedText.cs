using System.Globalization;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Joins several values to one text with commas. Nothing is escaped, so no value may contain a comma.</summary>
internal static class SeparatedText
{
    private const char Separator = ',';

    public static string Write<T>(IEnumerable<T> values)
        where T : notnull => string.Join(Separator, values.Select(static value => Convert.ToString(value, CultureInfo.InvariantCulture)));

    /// <summary>Returns at least one text, which may be empty.</summary>
    public static string[] Read(string text) => text.Split(Separator);
}
