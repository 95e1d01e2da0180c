using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>All recorded values as one typed document, which can be read elsewhere. Only the developers' menu uses this.</summary>
public sealed partial class PreferenceValues
{
    public static string DumpPath => Path.Combine(Folders.Data, "PlayerPrefsOutput.txt");

    /// <summary>Deletes all preferences, recorded or not. Only the record itself is left.</summary>
    public static void DeleteAll()
    {
        bool hadRecord = Record.Count > 0;
        Preferences.DeleteAll();
        Record.Clear();
        if (hadRecord)
            Recorded.Set(RecordKey, ValueKind.Text, "");
    }

    /// <summary>Writes all recorded values, and the record itself, as one JSON object.</summary>
    public static string Export(bool isPretty = false) =>
        JsonEditing.ToJson(
            static writer =>
            {
                writer.WriteStartObject();
                foreach (var (key, kind) in Record)
                    (IsUnsigned(key, kind) ? ValueKind.ULong : kind)?.Export(writer, key);
                writer.WriteEndObject();
            },
            isPretty
        );

    /// <summary>Writes the export as UTF-8. The stream stays open.</summary>
    public static void Export(Stream stream)
    {
        using var writer = new StreamWriter(stream, leaveOpen: true);
        writer.Write(Export());
    }

    /// <summary>Sets every value that the document records. Values that are missing there, or of another kind, are logged.</summary>
    /// <param name="isWhole">Deletes everything else, if this is such a document.</param>
    public static void Import(string text, bool isWhole = false)
    {
        if (JsonLookups.LoadJson(text) is not { } data)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Failed to load json string: {text}");
            return;
        }
        if (data is not JsonObject)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Unexpected json structure: {text}");
            return;
        }
        string recordText = data.TryGetString(RecordKey, "");
        if (recordText.Length == 0)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Missing key data: {text}");
            return;
        }
        if (ReadRecord(recordText) is not { } record)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Failed to deserialize key data: {recordText}");
            return;
        }
        if (isWhole)
            DeleteAll();
        _record = record;
        foreach (var (key, kind) in record.ToArray())
            if (
                kind?.TryImport(data.TryGet(key), key) == false
                && !(kind == ValueKind.Long && ValueKind.ULong.TryImport(data.TryGet(key), key))
            )
                Log.Error(
                    kind == ValueKind.Moment && data.TryGet(key, JsonKind.String) is { } moment
                        ? $"{LogTag}DeserializePlayerPrefs: Failed to read string as DateTime: {key}, {moment}"
                        : $"{LogTag}DeserializePlayerPrefs: Failed to read key as: {key}, {kind}"
                );
    }

    /// <inheritdoc cref="Import(string, bool)"/>
    public static void Import(Stream stream, bool isWhole = false)
    {
        using var reader = new StreamReader(stream, leaveOpen: true);
        Import(reader.ReadToEnd(), isWhole);
    }

    public static void LogAll()
    {
        Log.Info($"{LogTag}Player prefs:");
        Log.Info(Export(isPretty: true));
    }

    /// <summary>Writes the export next to the player's data, for people to read.</summary>
    public static void Dump()
    {
        string step = $"create directory '{Folders.Data}'";
        try
        {
            Directory.CreateDirectory(Folders.Data);
            Log.Info($"{LogTag}Dumping player prefs to '{DumpPath}'");
            step = $"write file '{DumpPath}'";
            File.WriteAllText(DumpPath, Export(isPretty: true));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{LogTag}Can not dump player prefs: failed to {step}: {exception.Message}");
        }
    }

    /// <summary>Players' records have no kind for unsigned numbers, which may be larger than any signed one.</summary>
    private static bool IsUnsigned(string key, ValueKind? kind) =>
        kind == ValueKind.Long && ulong.TryParse(Preferences.GetString(key), CultureInfo.InvariantCulture, out _);
}
