using System.Globalization;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Several values as one text, with commas between them. Nothing is escaped, so no value may contain one.</summary>
internal static class SeparatedText
{
    private const char Separator = ',';

    public static string Write<T>(IEnumerable<T> values)
        where T : notnull => string.Join(Separator, values.Select(static value => Convert.ToString(value, CultureInfo.InvariantCulture)));

    /// <summary>There is at least one, if only an empty text.</summary>
    public static string[] Read(string text) => text.Split(Separator);
}
