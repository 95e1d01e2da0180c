using System.Text.Json;
using System.Text.Json.Serialization;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Storage;

/// <summary>All preferences as they stand in the file, sorted by kind.</summary>
internal sealed record PreferenceData(
    SortedDictionary<string, int> Ints,
    SortedDictionary<string, float> Floats,
    SortedDictionary<string, string> Texts
)
{
    public static PreferenceData Empty => new([], [], []);

    public PreferenceData Copy() => new(new(Ints), new(Floats), new(Texts));
}

/// <summary>
/// Keeps the preferences in one JSON file. A write goes to a temporary file that then takes the place of the old one,
/// which stays as the good copy; so a kill at any moment leaves a whole file. A damaged file is set aside and the copy read.
/// </summary>
internal sealed class PreferenceFile(string path)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private string CopyPath => path + ".good";

    private string TemporaryPath => path + ".new";

    public PreferenceData Read() => TryRead(path) ?? TryRead(CopyPath) ?? PreferenceData.Empty;

    /// <summary>False, with one line in the log, when the disk refuses; the last good state stays.</summary>
    public bool Write(PreferenceData data)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var stream = File.Create(TemporaryPath))
            {
                JsonSerializer.Serialize(stream, data, Options);
                stream.Flush(flushToDisk: true);
            }
            if (File.Exists(path))
                File.Move(path, CopyPath, overwrite: true);
            File.Move(TemporaryPath, path, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences could not be saved: {exception.Message}");
            return false;
        }
    }

    private static PreferenceData? TryRead(string file)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            var data = JsonSerializer.Deserialize<PreferenceData>(File.ReadAllBytes(file), Options);
            if (data is { Ints: not null, Floats: not null, Texts: not null })
                return data;
        }
        catch (JsonException) { }
        string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        File.Move(file, aside, overwrite: true);
        Log.Error($"The preferences in {file} are damaged; they were set aside as {aside}");
        return null;
    }
}
