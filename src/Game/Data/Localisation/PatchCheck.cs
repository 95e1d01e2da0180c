using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Localisation;

/// <summary>Keeps texts from outside from breaking the places that put numbers into them.</summary>
internal static partial class PatchCheck
{
    /// <summary>Many times as long as any text of the game.</summary>
    private const int LongestText = 5000;

    /// <summary>Takes out the texts that ask for more values than those which they replace, or that are no formats at all.</summary>
    public static void RemoveUnusable(JsonObject patch, JsonNode? table)
    {
        foreach (var (key, value) in patch.ToArray())
            if (value is JsonObject inner)
                RemoveUnusable(inner, table.TryGet(key));
            else if (!CanReplace($"{value}", table as JsonObject))
            {
                Log.Warning($"The text \"{value}\" doesn't fit in the place of another one");
                patch.Remove(key);
            }
    }

    private static bool CanReplace(string text, JsonObject? languages) =>
        languages?.FirstOrDefault().Value is not { } old || CountValues(text) <= CountValues($"{old}");

    private static int CountValues(string format)
    {
        if (format.Length > LongestText || FormattedValue().IsMatch(format))
            return int.MaxValue;
        try
        {
            return CompositeFormat.Parse(format).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return int.MaxValue;
        }
    }

    /// <summary>Such as "{0:X}", which fails with some values, and "{0,900000}".</summary>
    [GeneratedRegex(@"\{\d+\s*[:,]")]
    private static partial Regex FormattedValue();
}
