using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Storage;

/// <summary>
/// Whole numbers, decimals and texts that survive the program. A getter gives its default for a key that is missing or
/// holds another kind of value. What was set lies in the memory until the next <see cref="Save"/>; the game saves after each frame
/// that has changed something.
/// </summary>
public static class Preferences
{
    private const int LastAttempts = 5;

    private static readonly Lock Writing = new();
    private static PreferenceFile? _file;
    private static Dictionary<string, object>? _values;

    /// <summary>What is saved next. It takes turns with what is being written, since the game saves whenever something has changed.</summary>
    private static List<KeyValuePair<string, object>> _toWrite = [];

    private static List<KeyValuePair<string, object>> _inWriting = [];
    private static bool _isMoreToWrite;
    private static Task _writer = Task.CompletedTask;
    private static volatile bool _hasFailed;

    static Preferences() => StaticState.OnReset(Close);

    public static IReadOnlyCollection<string> Keys => Values.Keys;

    /// <summary>Some value is different from what was saved last.</summary>
    public static bool HaveChanged { get; private set; }

    /// <summary>The disk refused the last save. What was saved before is still there.</summary>
    public static bool HaveFailed => _hasFailed;

    /// <summary>Where the player's damaged file was put, if this run had to begin with something older or with nothing.</summary>
    public static string? LostFile => _file?.Lost;

    private static Dictionary<string, object> Values => _values ??= Open();

    /// <summary>Reads the preferences at once, and not when somebody asks for the first value.</summary>
    /// <exception cref="IOException">The player has preferences, but they can't be opened.</exception>
    public static void Load() => _values ??= Open();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);

    public static string GetString(string key, string fallback = "") => Get(key, fallback);

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetString(string key, string value) => Set(key, value);

    /// <summary>Sets a text that is only put together when somebody reads or saves it.</summary>
    public static void SetString(string key, Func<string> text)
    {
        Values[key] = text;
        HaveChanged = true;
    }

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            HaveChanged = true;
    }

    public static void DeleteAll()
    {
        Values.Clear();
        HaveChanged = true;
    }

    /// <summary>
    /// Writes all changes in the background. Saves that are asked for while one is being written become a single one. After a failure, the
    /// next save tries again.
    /// </summary>
    public static void Save()
    {
        if (!HaveChanged && !_hasFailed)
            return;
        HaveChanged = false;
        foreach (var (key, value) in Values)
            if (value is Func<string> text)
                Values[key] = text();
        lock (Writing)
        {
            _toWrite.Clear();
            _toWrite.AddRange(Values);
            _isMoreToWrite = true;
            if (_writer.IsCompleted)
                _writer = Task.Run(WriteAll);
        }
    }

    /// <summary>
    /// Saves and waits until everything is on the disk. A busy disk gets some more chances, because there may be no later save.
    /// </summary>
    public static void SaveAndWait()
    {
        for (int attempt = 1; attempt <= LastAttempts; attempt++)
        {
            Save();
            Task writer;
            lock (Writing)
                writer = _writer;
            writer.Wait();
            if (!_hasFailed)
                return;
            Thread.Sleep(50 * attempt);
        }
    }

    private static void WriteAll()
    {
        while (true)
        {
            lock (Writing)
            {
                if (!_isMoreToWrite)
                {
                    _writer = Task.CompletedTask;
                    return;
                }
                _isMoreToWrite = false;
                (_toWrite, _inWriting) = (_inWriting, _toWrite);
            }
            _hasFailed = !_file!.Write(_inWriting) && !(Cache.MakeRoom() && _file.Write(_inWriting));
        }
    }

    private static T Get<T>(string key, T fallback) => Find(key) is T match ? match : fallback;

    private static object? Find(string key) =>
        Values.TryGetValue(key, out var value) && value is Func<string> text ? Values[key] = text() : value;

    private static void Set<T>(string key, T value)
        where T : notnull
    {
        if (Values.TryGetValue(key, out var old) && Equals(old, value))
            return;
        Values[key] = value;
        HaveChanged = true;
    }

    private static Dictionary<string, object> Open()
    {
        _file = new PreferenceFile(Path.Combine(Folders.Data, "preferences.json"));
        var values = _file.Read();
        _file.KeepStart();
        return values;
    }

    private static void Close()
    {
        SaveAndWait();
        _values = null;
        _file = null;
        HaveChanged = _hasFailed = false;
    }
}
