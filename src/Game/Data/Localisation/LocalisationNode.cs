using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Localisation;

/// <summary>A part of the text table. Keys are divided by full stops or slashes.</summary>
public class LocalisationNode(JsonObject? localisation = null)
{
    protected JsonObject Localisation { get; set; } = localisation ?? [];

    public int NumChildren => Localisation.Count;

    public IEnumerable<string> Keys => Localisation.Select(static child => child.Key);

    /// <summary>The text in the player's language. Empty for a key that doesn't exist.</summary>
    public virtual string GetString(string path) => GetString(path, LocalisedTexts.Instance.Language);

    /// <summary>The text in that language, or in the default language if it is missing there.</summary>
    public string GetString(string path, string language)
    {
        if (path.Length == 0)
            return "";
        if (GetData(path) is not { } texts)
        {
            Log.Warning($"[{nameof(LocalisationNode)}] {nameof(GetString)}: There is no text \"{path}\"");
            return "";
        }
        var allTexts = LocalisedTexts.Instance;
        return allTexts.Mark(path, texts.TryGetString(language, texts.TryGetString(allTexts.DefaultLanguage, Missing.Text)));
    }

    /// <summary>Null if the path leads nowhere.</summary>
    public LocalisationNode? GetNode(string path)
    {
        if (Localisation.Count == 0)
            Log.Info($"LocalisationFacade: The localisation node at [{path}] has no localisation data");
        return GetData(path) is JsonObject node ? new LocalisationNode(node) : null;
    }

    public JsonNode? GetData(string path) => Localisation.JsonAtPath(path);
}
