using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Storage;

/// <summary>
/// Whole numbers, decimals and texts that survive the program. A getter gives its default for a key that is missing or
/// holds another kind of value.
/// </summary>
public static class Preferences
{
    private static readonly Lock Writing = new();
    private static PreferenceFile? _file;
    private static PreferenceData? _data;
    private static PreferenceData? _toWrite;
    private static Task _writer = Task.CompletedTask;
    private static volatile bool _isChanged;

    static Preferences() => StaticState.OnReset(Close);

    public static IEnumerable<string> Keys => [.. Data.Ints.Keys, .. Data.Floats.Keys, .. Data.Texts.Keys];

    private static PreferenceData Data => _data ??= Open();

    public static bool Has(string key) =>
        Data.Ints.ContainsKey(key) || Data.Floats.ContainsKey(key) || Data.Texts.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Data.Ints.GetValueOrDefault(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Data.Floats.GetValueOrDefault(key, fallback);

    public static string GetString(string key, string fallback = "") => Data.Texts.GetValueOrDefault(key, fallback);

    public static void SetInt(string key, int value) => Set(Data.Ints, key, value);

    public static void SetFloat(string key, float value) => Set(Data.Floats, key, value);

    public static void SetString(string key, string value) => Set(Data.Texts, key, value);

    public static void Delete(string key)
    {
        if (Data.Ints.Remove(key) | Data.Floats.Remove(key) | Data.Texts.Remove(key))
            _isChanged = true;
    }

    public static void DeleteAll()
    {
        _data = PreferenceData.Empty;
        _file ??= FileInDataFolder();
        _isChanged = true;
    }

    /// <summary>Writes all changes behind the frame. Saves that come while one is being written become one.</summary>
    public static void Save()
    {
        if (!_isChanged)
            return;
        _isChanged = false;
        var copy = Data.Copy();
        lock (Writing)
        {
            _toWrite = copy;
            if (_writer.IsCompleted)
                _writer = Task.Run(WriteAll);
        }
    }

    /// <summary>Saves and waits until everything is on the disk.</summary>
    public static void SaveAndWait()
    {
        Save();
        _writer.Wait();
    }

    private static void WriteAll()
    {
        while (true)
        {
            PreferenceData data;
            lock (Writing)
            {
                if (_toWrite is null)
                {
                    _writer = Task.CompletedTask;
                    return;
                }
                data = _toWrite;
                _toWrite = null;
            }
            if (!_file!.Write(data))
                _isChanged = true;
        }
    }

    private static void Set<T>(SortedDictionary<string, T> values, string key, T value)
        where T : notnull
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        Delete(key);
        values[key] = value;
        _isChanged = true;
    }

    private static PreferenceData Open()
    {
        _file = FileInDataFolder();
        return _file.Read();
    }

    private static PreferenceFile FileInDataFolder() => new(Path.Combine(Application.DataFolder, "preferences.json"));

    private static void Close()
    {
        SaveAndWait();
        _data = null;
        _file = null;
        _isChanged = false;
    }
}
