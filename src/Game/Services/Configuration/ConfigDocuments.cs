using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>Reads the server's documents: lists of streams, versions and segments, and numbers.</summary>
internal static class ConfigDocuments
{
    private static readonly List<string> _listsRead = [];

    static ConfigDocuments() => StaticState.OnReset(_listsRead.Clear);

    /// <summary>The lists that this run could read, such as "Versions".</summary>
    public static IReadOnlyList<string> ListsRead => _listsRead;

    /// <summary>The entries of one of the server's lists that have an id. The log tells what is wrong with the others.</summary>
    /// <param name="kind">Such as "Version", for a list of "Versions" whose entries have a "VersionID".</param>
    /// <param name="dataName">What the log calls the whole list.</param>
    /// <param name="arrayName">What the log calls its array.</param>
    /// <param name="hasNumbers">True: the ids are numbers, not texts.</param>
    /// <returns>Null if there is no such list, so that nothing can be chosen from it.</returns>
    public static JsonObject[]? EntriesOf(JsonObject list, string kind, string dataName, string arrayName, bool hasNumbers = false)
    {
        if (list.TryGet($"{kind}s") is JsonArray entries)
        {
            _listsRead.Add($"{kind}s");
            return [.. entries.Where(HasId).Cast<JsonObject>()];
        }
        Tell($"Missing {(list.Count == 0 ? dataName : arrayName)}");
        return null;

        bool HasId(JsonNode? entry)
        {
            if (entry is not JsonObject)
                Tell($"Unexpected {kind.ToLowerInvariant()} data type: {entry.GetKind()}");
            else if (
                entry.TryGet($"{kind}ID") is var id
                && !(hasNumbers ? id.TryGetIntValue(out int _, allowDouble: true) : id.GetKind() == JsonKind.String)
            )
                Tell($"Missing {kind}ID");
            else
                return true;
            return false;
        }

        void Tell(string problem) => Log.Error($"[RemoteConfigFacade] Process{kind}Data: {problem}");
    }

    /// <summary>Reads a whole number of a document. Decimals are cut.</summary>
    public static int ReadInt(this JsonNode data, string key, int otherwise) =>
        data.TryGet(key).TryGetIntValue(out int number, allowDouble: true) ? number : otherwise;
}
