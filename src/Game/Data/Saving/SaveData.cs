using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Everything that the player earns, by short keys. Values are read when somebody asks; they reach the disk with
/// <see cref="Save"/>, which also runs whenever the game is closed.
/// </summary>
public static class SaveData
{
    private const string LogTag = "[SaveDataFacade] ";

    private static readonly OrderedDictionary<string, ListedValues> Groups = [];
    private static ListedValues? _values;
    private static IStoredValues? _defaultStore;

    static SaveData() =>
        StaticState.OnReset(static () =>
        {
            _values = null;
            Groups.Clear();
            _defaultStore = null;
        });

    /// <summary>Raised before everything is saved: handlers write their state now.</summary>
    public static event Action? Saving
    {
        add => Values.Saving += value;
        remove => Values.Saving -= value;
    }

    /// <summary>Raised when the game is opened: handlers read their state now.</summary>
    public static event Action? Loading
    {
        add => Values.Loading += value;
        remove => Values.Loading -= value;
    }

    /// <summary>The store of everything that has no other one. The values of the one before stay there.</summary>
    public static IStoredValues DefaultStore
    {
        get => _defaultStore ?? PreferenceValues.Recorded;
        set
        {
            // Saving puts together the old store's list of keys, which mustn't have those that are set from now on.
            DefaultStore.Save();
            _defaultStore = value;
        }
    }

    /// <summary>The player's progress, and then all groups that somebody has opened, in that order.</summary>
    public static IReadOnlyList<ListedValues> AllGroups => [Values, .. Groups.Values];

    internal static ListedValues Values => _values ??= new ListedValues("global", hasPrefix: false);

    /// <summary>A group of values that can be deleted without the others.</summary>
    /// <param name="store">Null: the <see cref="DefaultStore"/>.</param>
    public static ListedValues Group(string name, IStoredValues? store = null)
    {
        if (!Groups.TryGetValue(name, out var group))
            Groups.Add(name, group = new ListedValues(name, hasPrefix: true, store));
        else if (store is not null && store != group.Store)
            Log.Error($"{LogTag}FindOrCreateSaveDataGroup: Found group with wrong back-end");
        return group;
    }

    /// <summary>Opens a group for its only user. The log has an error if it is open already.</summary>
    public static ListedValues CreateGroup(string name, IStoredValues? store = null)
    {
        if (Groups.TryGetValue(name, out var group))
        {
            Log.Error($"{LogTag}CreateSaveDataGroup: Group already exists:{name}");
            return group;
        }
        return Group(name, store);
    }

    /// <summary>Does nothing if nobody has opened the group since the program started.</summary>
    public static void DeleteGroup(string name)
    {
        if (Groups.Remove(name, out var group))
            group.Delete();
    }

    /// <summary>Called once, when the program starts. Every later change is saved after its frame.</summary>
    public static void Watch() => new SceneObject(nameof(AutoSave)).Add<AutoSave>();

    public static bool HasKey(string key) => Values.HasKey(key);

    public static T Get<T>(string key, ValueKind<T> kind, T defaultValue) => Values.Get(key, kind, defaultValue);

    public static void Set<T>(string key, ValueKind<T> kind, T value) => Values.Set(key, kind, value);

    public static void DeleteKey(string key) => Values.DeleteKey(key);

    public static void DeleteAll() => Values.DeleteAll();

    public static void Save()
    {
        foreach (var group in AllGroups)
            group.Save();
    }

    /// <summary>Raises <see cref="Loading"/>, and the same event of all groups.</summary>
    public static void Load()
    {
        foreach (var group in AllGroups)
            group.Load();
    }
}
