using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Data.Localisation;

/// <summary>Checks texts from outside, so that they don't break the places that put numbers into them.</summary>
internal static partial class PatchCheck
{
    /// <summary>Many times the length of any text in the game.</summary>
    private const int LongestText = 5000;

    /// <summary>
    /// Removes texts that ask for more values than those which they replace or that aren't valid formats, and everything that
    /// would replace a text by something else.
    /// </summary>
    public static void RemoveUnusable(JsonObject patch, JsonNode? table)
    {
        var refusals = new Refusals($"[{nameof(PatchCheck)}] New texts");
        RemoveUnusable(patch, table, refusals);
        refusals.Tell();
    }

    private static void RemoveUnusable(JsonObject patch, JsonNode? table, Refusals refusals)
    {
        foreach (var (key, value) in patch.ToArray())
            if (value is JsonObject inner && table.TryGet(key) is null or JsonObject)
                RemoveUnusable(inner, table.TryGet(key), refusals);
            else if (!CanReplace(value, table.TryGet(key), table as JsonObject))
            {
                refusals.Add(key);
                patch.Remove(key);
            }
    }

    /// <param name="languages">The translations, which all have to fit the same places.</param>
    private static bool CanReplace(JsonNode? text, JsonNode? old, JsonObject? languages) =>
        text.GetKind() == JsonKind.String
        && old is not JsonObject
        && (languages?.FirstOrDefault().Value is not { } other || CountValues($"{text}") <= CountValues($"{other}"));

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

    /// <summary>Finds formats such as "{0:X}", which fails with some values, and "{0,900000}".</summary>
    [GeneratedRegex(@"\{\d+\s*[:,]")]
    private static partial Regex FormattedValue();
}
