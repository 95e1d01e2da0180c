using System.Globalization;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Several values as one text. Nothing is escaped, so no value may contain the separator. A text can be a value of another one
/// with a separator of its own: pairs, records and lists come about like that.
/// </summary>
/// <param name="missing">Stands for a missing value; without it such values are left out.</param>
public sealed class SeparatedText(char separator, string? missing = null)
{
    public static readonly SeparatedText Commas = new(',');

    public string Write<T>(IEnumerable<T> values) =>
        string.Join(separator, values.Select(value => value is null ? missing : Convert.ToString(value, CultureInfo.InvariantCulture)).OfType<string>());

    /// <summary>There is at least one, if only an empty text.</summary>
    public string?[] Read(string text) => [.. text.Split(separator).Select(part => part == missing ? null : part)];
}
