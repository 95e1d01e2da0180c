using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Storage;

/// <summary>
/// Keeps the preferences in one JSON file. A write goes to a temporary file that then takes the place of the old one,
/// which stays as the good copy; so a kill at any moment leaves a whole file. There is also a copy for each of the last
/// starts. A damaged file is set aside and the newest good copy read.
/// </summary>
internal sealed partial class PreferenceFile(string path)
{
    private const int Starts = 3;

    private bool _hasFailed;
    private string? _damaged;

    /// <summary>How long to wait for a file that another program, such as a backup or a virus scanner, has in its hands.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(5);

    private string CopyPath => path + ".good";

    private string TemporaryPath => path + ".new";

    /// <summary>Where the damaged file was put, if the player has lost more than the last moment with it.</summary>
    public string? Lost { get; private set; }

    /// <summary>Reads all values, which are int, float or string.</summary>
    /// <exception cref="IOException">There is a file, but it can't be opened: nobody knows what the player has.</exception>
    public Dictionary<string, object> Read()
    {
        string[] newestFirst = [path, CopyPath, .. Enumerable.Range(1, Starts).Select(CopyOfStart)];
        foreach (string file in newestFirst)
        {
            if (TryRead(file) is { } values)
                return values;
            if (file == CopyPath)
                Lost = _damaged;
        }
        return [];
    }

    /// <summary>Keeps a copy of what the game starts with, unless the start before had the same.</summary>
    public void KeepStart()
    {
        try
        {
            if (
                !File.Exists(path)
                || (File.Exists(CopyOfStart(1)) && File.ReadAllBytes(path).SequenceEqual(File.ReadAllBytes(CopyOfStart(1))))
            )
                return;
            File.Copy(path, TemporaryPath, overwrite: true);
            for (int start = Starts; start > 1; start--)
                if (File.Exists(CopyOfStart(start - 1)))
                    File.Move(CopyOfStart(start - 1), CopyOfStart(start), overwrite: true);
            File.Move(TemporaryPath, CopyOfStart(1));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences of this start could not be copied: {exception.Message}");
        }
    }

    /// <summary>
    /// Writes all values. False when the disk refuses: the last good state stays, and the log gets one line until writing works again.
    /// </summary>
    public bool Write(IEnumerable<KeyValuePair<string, object>> values)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var stream = File.Create(TemporaryPath))
            {
                JsonSerializer.Serialize(stream, Sections.Of(values).Sealed(), Form.Default.Sections);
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

    /// <param name="start">Number of the start, counted back from 1 for the last one.</param>
    private string CopyOfStart(int start) => $"{path}.start{start}";

    private Dictionary<string, object>? TryRead(string file)
    {
        if (ReadPatiently(file) is not { } content)
            return null;
        try
        {
            return Sections.Read(content).ToValues();
        }
        catch (Exception exception) when (exception is JsonException or NullReferenceException or InvalidDataException)
        {
            SetAside(file, exception);
            return null;
        }
    }

    /// <summary>Reads a file, and waits for another program that has it open; null if there is no such file.</summary>
    private byte[]? ReadPatiently(string file)
    {
        var end = DateTime.UtcNow + Patience;
        while (true)
            try
            {
                return File.ReadAllBytes(file);
            }
            catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
            {
                return null;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                if (DateTime.UtcNow >= end)
                    throw new IOException($"{file} can't be opened: {exception.Message}", exception);
                Thread.Sleep(50);
            }
    }

    private void SetAside(string file, Exception reason)
    {
        string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.Move(file, aside, overwrite: true);
            _damaged ??= aside;
            Log.Error($"The preferences in {file} are damaged; they were set aside as {aside}: {reason.Message}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences in {file} can't be read: {reason.Message}");
        }
    }

    /// <summary>The file's form: a section for each kind of value, because a JSON number doesn't tell 1 from 1.0.</summary>
    /// <param name="Checksum">
    /// Checksum of the rest of the text. Files of earlier versions have none, and whoever edits a file by hand has to take it out.
    /// </param>
    private sealed partial record Sections(
        SortedDictionary<string, int> Ints,
        SortedDictionary<string, float> Floats,
        SortedDictionary<string, string?> Texts,
        string? Checksum = null
    )
    {
        public static Sections Of(IEnumerable<KeyValuePair<string, object>> values)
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

        /// <exception cref="InvalidDataException">The text isn't what was written.</exception>
        public static Sections Read(byte[] content)
        {
            var sections = JsonSerializer.Deserialize(content, Form.Default.Sections)!;
            if (
                sections.Checksum is { } checksum
                && checksum != SumOf(Encoding.UTF8.GetBytes(ChecksumLine.Replace(Encoding.UTF8.GetString(content), "")))
            )
                throw new InvalidDataException("The checksum is wrong");
            return sections;
        }

        public Sections Sealed() => this with { Checksum = SumOf(JsonSerializer.SerializeToUtf8Bytes(this, Form.Default.Sections)) };

        public Dictionary<string, object> ToValues()
        {
            var values = new Dictionary<string, object>();
            foreach (var (key, value) in Ints)
                values[key] = value;
            foreach (var (key, value) in Floats)
                values[key] = value;
            foreach (var (key, value) in Texts)
                if (value is not null)
                    values[key] = value;
            return values;
        }

        [GeneratedRegex(@",\s*""Checksum"": ""\w*""")]
        private static partial Regex ChecksumLine { get; }

        private static string SumOf(byte[] text) => Convert.ToHexString(SHA256.HashData(text));
    }

    /// <summary>
    /// The compiler writes this code, so that the first picture doesn't wait until the program has looked through the records.
    /// </summary>
    [JsonSourceGenerationOptions(
        WriteIndented = true,
        NewLine = "\n",
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull
    )]
    [JsonSerializable(typeof(Sections))]
    private sealed partial class Form : JsonSerializerContext;
}
