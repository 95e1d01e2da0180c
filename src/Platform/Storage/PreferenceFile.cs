using System.Text.Json;
using System.Text.Json.Serialization;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Storage;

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

    private bool _hasFailed;

    private string CopyPath => path + ".good";

    private string TemporaryPath => path + ".new";

    /// <summary>Values are int, float or string.</summary>
    public Dictionary<string, object> Read() => TryRead(path) ?? TryRead(CopyPath) ?? [];

    /// <summary>False when the disk refuses; the last good state stays, and the log gets one line until it works again.</summary>
    public bool Write(Dictionary<string, object> values)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var stream = File.Create(TemporaryPath))
            {
                JsonSerializer.Serialize(stream, Sections.Of(values), Options);
                stream.Flush(flushToDisk: true);
            }
            if (File.Exists(path))
                File.Replace(TemporaryPath, path, CopyPath);
            else
                File.Move(TemporaryPath, path);
            _hasFailed = false;
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                Log.Error($"The preferences could not be saved: {exception.Message}");
            _hasFailed = true;
            return false;
        }
    }

    private static Dictionary<string, object>? TryRead(string file)
    {
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Sections>(File.ReadAllBytes(file), Options)!.ToValues() : null;
        }
        catch (Exception exception) when (exception is JsonException or NullReferenceException or IOException or UnauthorizedAccessException)
        {
            SetAside(file, exception);
            return null;
        }
    }

    private static void SetAside(string file, Exception reason)
    {
        string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.Move(file, aside, overwrite: true);
            Log.Error($"The preferences in {file} are damaged; they were set aside as {aside}: {reason.Message}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences in {file} can't be read: {reason.Message}");
        }
    }

    /// <summary>The file's form: a section for each kind of value, because a JSON number doesn't tell 1 from 1.0.</summary>
    private sealed record Sections(
        SortedDictionary<string, int> Ints,
        SortedDictionary<string, float> Floats,
        SortedDictionary<string, string> Texts
    )
    {
        public static Sections Of(Dictionary<string, object> values)
        {
            var sections = new Sections([], [], []);
            foreach (var (key, value) in values)
                switch (value)
                {
                    case int number:
                        sections.Ints.Add(key, number);
                        break;
                    case float number:
                        sections.Floats.Add(key, number);
                        break;
                    case string text:
                        sections.Texts.Add(key, text);
                        break;
                }
            return sections;
        }

        public Dictionary<string, object> ToValues()
        {
            var values = new Dictionary<string, object>();
            foreach (var (key, value) in Ints)
                values[key] = value;
            foreach (var (key, value) in Floats)
                values[key] = value;
            foreach (var (key, value) in Texts)
                values[key] = value;
            return values;
        }
    }
}
