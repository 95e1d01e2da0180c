/*
 * Routes keyed reads and writes to one global group, which stores its keys without a prefix, and
 * keeps a table of further groups by id. The global group and the default back end are built on
 * first use, so a read needs no set-up call before it. A group without a back end of its own asks
 * DefaultBackend on each access. Save and Load visit the global group first and then a copy of the
 * table.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Everything that the player earns, by short keys. Values are read when somebody asks; they reach the disk with
/// <see cref="Save"/>, which also runs whenever the game is closed. Subsystems may keep groups of their own.
/// </summary>
public static class SaveDataFacade
{
    private const string LogTag = "[SaveDataFacade] ";

    /// <summary>
    /// The global group isn't in here, so its values can't be deleted by group id. The order of
    /// insertion is the order of saving and loading.
    /// </summary>
    private static readonly OrderedDictionary<string, SaveDataGroup> _extGroups = [];
    private static ISaveDataBackend? _defaultBackend;
    private static SaveDataGroup? _globalData;

    static SaveDataFacade() =>
        StaticState.OnReset(() =>
        {
            // A reset only forgets these objects: it neither saves nor deletes stored values. The
            // next access builds the global group and the default back end anew.
            _extGroups.Clear();
            _defaultBackend = null;
            _globalData = null;
        });

    /// <summary>Handlers write their state now.</summary>
    public static event Action Saving
    {
        // Handlers hang on the global group object, so they go with it at a reset. Subscribing
        // builds that group if there is none yet.
        add => Global.Saving += value;
        remove => Global.Saving -= value;
    }

    /// <summary>Handlers read their state now.</summary>
    public static event Action Loading
    {
        add => Global.Loading += value;
        remove => Global.Loading -= value;
    }

    /// <summary>
    /// Set this before a group that relies on it is made: such a group looks up the back end on
    /// each access, but reads its key list when it is constructed.
    /// </summary>
    public static ISaveDataBackend DefaultBackend
    {
        get => _defaultBackend ??= new PlayerPrefsFacade.SaveDataHandler();
        set => _defaultBackend = value;
    }

    internal static SaveDataGroup Global => _globalData ??= new SaveDataGroup("global", prefixKeys: false);

    /// <summary>Once, when the program starts: from then on every change is saved after its frame.</summary>
    public static void InitOnLoad() => new SceneObject(nameof(AutoSave)).Add<AutoSave>();

    /// <summary>Gives the global group a back end of its own.</summary>
    public static void SetBackend(ISaveDataBackend? backend) => Global.NonDefaultBackend = backend;

    /// <summary>
    /// This can change the key list: a value that is in the back end but not yet listed is listed
    /// by the question.
    /// </summary>
    public static bool HasKey(string key) => Global.HasKey(key);

    public static bool GetBool(string key, bool defaultValue) => Global.GetBool(key, defaultValue);

    public static int GetInt(string key, int defaultValue) => Global.GetInt(key, defaultValue);

    public static long GetLong(string key, long defaultValue) => Global.GetLong(key, defaultValue);

    public static ulong GetULong(string key, ulong defaultValue) => Global.GetULong(key, defaultValue);

    public static float GetFloat(string key, float defaultValue) => Global.GetFloat(key, defaultValue);

    public static double GetDouble(string key, double defaultValue) => Global.GetDouble(key, defaultValue);

    public static string GetString(string key, string defaultValue) => Global.GetString(key, defaultValue);

    public static DateTime GetDateTime(string key, DateTime defaultValue) => Global.GetDateTime(key, defaultValue);

    public static void SetBool(string key, bool value) => Global.SetBool(key, value);

    public static void SetInt(string key, int value) => Global.SetInt(key, value);

    public static void SetLong(string key, long value) => Global.SetLong(key, value);

    public static void SetULong(string key, ulong value) => Global.SetULong(key, value);

    public static void SetFloat(string key, float value) => Global.SetFloat(key, value);

    public static void SetDouble(string key, double value) => Global.SetDouble(key, value);

    public static void SetString(string key, string value) => Global.SetString(key, value);

    public static void SetDateTime(string key, DateTime value) => Global.SetDateTime(key, value);

    /// <summary>The global group's values only.</summary>
    public static void DeleteAll() => Global.DeleteAll();

    /// <summary>The global group, then all others in the order in which they were made.</summary>
    public static void Save()
    {
        Global.Save();
        // The copy lets handlers open or delete groups during the loop, which would otherwise
        // break the enumeration. It is taken after the global group is saved, so groups that its
        // handlers open are still included.
        foreach (var group in _extGroups.Values.ToArray())
            group.Save();
    }

    public static void Load()
    {
        Global.Load();
        foreach (var group in _extGroups.Values.ToArray())
            group.Load();
    }

    public static ISaveDataGroup CreateSaveDataGroup(string groupId, ISaveDataBackend? nonDefaultBackend = null)
    {
        // A second call with the same id shares the first group, and its nonDefaultBackend is
        // ignored.
        if (_extGroups.TryGetValue(groupId, out var group))
        {
            Log.Error($"{LogTag}CreateSaveDataGroup: Group already exists:{groupId}");
            return group;
        }
        group = new SaveDataGroup(groupId, prefixKeys: true, nonDefaultBackend);
        _extGroups.Add(groupId, group);
        return group;
    }

    public static ISaveDataGroup FindOrCreateSaveDataGroup(string groupId, ISaveDataBackend? nonDefaultBackend = null)
    {
        if (!_extGroups.TryGetValue(groupId, out var group))
            return CreateSaveDataGroup(groupId, nonDefaultBackend);
        // Null accepts whatever back end the group has. Another instance than the group's own is
        // logged, and the group keeps the one it has.
        if (nonDefaultBackend is not null && group.NonDefaultBackend != nonDefaultBackend)
            Log.Error($"{LogTag}FindOrCreateSaveDataGroup: Found group with wrong back-end");
        return group;
    }

    public static void DeleteSaveDataGroup(string groupId)
    {
        // An id that isn't in the table is ignored, even if values of such a group are stored.
        if (_extGroups.Remove(groupId, out var group))
            group.Delete();
    }
}
