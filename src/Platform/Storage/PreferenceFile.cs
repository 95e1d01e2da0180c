using System.Buffers;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Storage;

/// <summary>
/// Keeps the preferences in one JSON file. A write goes to a temporary file that then takes the place of the old one,
/// which stays as the good copy; so a kill at any moment leaves a whole file. There is also a copy for each of the last
/// starts. A damaged file is set aside and the newest good copy read.
/// </summary>
internal sealed class PreferenceFile(string path)
{
    private const int Starts = 3;

    private const string Ints = nameof(Ints);
    private const string Floats = nameof(Floats);
    private const string Texts = nameof(Texts);
    private const string Checksum = nameof(Checksum);

    private bool _hasFailed;
    private string? _damaged;

    /// <summary>How long to wait for a file that another program, such as a backup or a virus scanner, has in its hands.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(5);

    private string CopyPath => path + ".good";

    private string TemporaryPath => path + ".new";

    /// <summary>Where the damaged file lies now, if the player has lost more than the last moment with it.</summary>
    public string? Lost { get; private set; }

    /// <summary>Values are int, float or string.</summary>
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

    /// <summary>Keeps what the game starts with, unless the start before had the same.</summary>
    public void KeepStart()
    {
        try
        {
            if (!File.Exists(path) || (File.Exists(CopyOfStart(1)) && File.ReadAllBytes(path).SequenceEqual(File.ReadAllBytes(CopyOfStart(1)))))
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

    /// <summary>False when the disk refuses; the last good state stays, and the log gets one line until it works again.</summary>
    public bool Write(Dictionary<string, object> values)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var stream = File.Create(TemporaryPath))
            {
                stream.Write(Pack(values, SumOf(values)));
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

    /// <param name="start">1 for the last one.</param>
    private string CopyOfStart(int start) => $"{path}.start{start}";

    private Dictionary<string, object>? TryRead(string file)
    {
        if (ReadPatiently(file) is not { } content)
            return null;
        try
        {
            return Unpack(content);
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException or InvalidOperationException or FormatException or KeyNotFoundException)
        {
            SetAside(file, exception);
            return null;
        }
    }

    /// <summary>None if there is no such file.</summary>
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

    /// <summary>
    /// The file's form: a section for each kind of value, because a JSON number doesn't tell 1 from 1.0, and a checksum of
    /// them. Files of earlier versions have none, and somebody who edits a file takes it out.
    /// </summary>
    private static byte[] Pack(Dictionary<string, object> values, string? checksum = null)
    {
        var content = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(content, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartObject();
            WriteSection<int>(json, Ints, values, json.WriteNumber);
            WriteSection<float>(json, Floats, values, (key, number) => WriteFloat(json, key, number));
            WriteSection<string>(json, Texts, values, json.WriteString);
            if (checksum is not null)
                json.WriteString(Checksum, checksum);
            json.WriteEndObject();
        }
        return content.WrittenSpan.ToArray();
    }

    private static void WriteSection<T>(Utf8JsonWriter json, string name, Dictionary<string, object> values, Action<string, T> write)
    {
        json.WriteStartObject(name);
        foreach (string key in values.Keys.Order(StringComparer.Ordinal))
            if (values[key] is T value)
                write(key, value);
        json.WriteEndObject();
    }

    /// <summary>JSON has no numbers for infinity.</summary>
    private static void WriteFloat(Utf8JsonWriter json, string key, float number)
    {
        if (float.IsFinite(number))
            json.WriteNumber(key, number);
        else
            json.WriteString(key, number.ToString(CultureInfo.InvariantCulture));
    }

    /// <exception cref="InvalidDataException">The values aren't what was written.</exception>
    private static Dictionary<string, object> Unpack(byte[] content)
    {
        using var json = JsonDocument.Parse(content);
        var values = new Dictionary<string, object>();
        foreach (var entry in json.RootElement.GetProperty(Ints).EnumerateObject())
            values[entry.Name] = entry.Value.GetInt32();
        foreach (var entry in json.RootElement.GetProperty(Floats).EnumerateObject())
            values[entry.Name] = ReadFloat(entry.Value);
        foreach (var entry in json.RootElement.GetProperty(Texts).EnumerateObject())
            if (entry.Value.GetString() is { } text)
                values[entry.Name] = text;
        if (json.RootElement.TryGetProperty(Checksum, out var checksum) && checksum.GetString() != SumOf(values))
            throw new InvalidDataException("The checksum is wrong");
        return values;
    }

    private static float ReadFloat(JsonElement value) =>
        value.ValueKind == JsonValueKind.String ? float.Parse(value.GetString()!, CultureInfo.InvariantCulture) : value.GetSingle();

    private static string SumOf(Dictionary<string, object> values) => Convert.ToHexString(SHA256.HashData(Pack(values)));
}
