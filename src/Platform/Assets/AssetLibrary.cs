using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Assets;

/// <summary>
/// Everything that content provides by name: templates, data assets, sprites, sounds, texts. Each is made when it is
/// first asked for, and kept for the run unless all who have it will give it back. Different types may use the same name.
/// </summary>
public static class AssetLibrary
{
    private static readonly Dictionary<Key, Func<object>> Makers = [];

    /// <summary>All assets that were asked for. Null stands for those that couldn't be made, and for one that is being made.</summary>
    private static readonly Dictionary<Key, object?> Made = [];

    /// <summary>Assets that will be given back, and how often each still has to be.</summary>
    private static readonly Dictionary<Key, (object Asset, int Count)> Lent = [];

    private static readonly Dictionary<Key, Func<object>> Preparations = [];

    /// <summary>Running and finished preparations. They keep what they have made until the asset takes it over.</summary>
    private static readonly Dictionary<Key, Task<object>> Preparing = [];

    private static readonly HashSet<Key> ReportedMissing = [];

    static AssetLibrary() =>
        StaticState.OnReset(() =>
        {
            Makers.Clear();
            Made.Clear();
            Lent.Clear();
            Preparations.Clear();
            Preparing.Clear();
            ReportedMissing.Clear();
        });

    private readonly record struct Key(Type Type, string Name);

    /// <param name="prepare">Makes the parts that take long, on any thread. The asset then finds them made.</param>
    public static void Register<T>(string name, Func<T> make, Func<object>? prepare = null)
        where T : class
    {
        var key = new Key(typeof(T), name);
        Makers[key] = make;
        Made.Remove(key);
        Lent.Remove(key);
        if (prepare is not null)
            Preparations[key] = prepare;
    }

    /// <summary>
    /// True once an asset that takes long to make can be had without a pause. Until then it is prepared on another thread, so whoever will
    /// need it asks again. Without a window it is always true: nobody sees the pause.
    /// </summary>
    public static bool Prepare<T>(string name)
        where T : class
    {
        var key = new Key(typeof(T), name);
        if (!Screen.IsWatched || Made.ContainsKey(key) || Lent.ContainsKey(key) || !Preparations.TryGetValue(key, out var prepare))
            return true;
        if (Preparing.TryGetValue(key, out var preparation))
            return OtherThreads.HaveDone(preparation);
        Preparing[key] = Task.Run(prepare);
        return false;
    }

    /// <summary>Waits for all preparations. Pictures taken while the game's time runs fast would lack what isn't ready.</summary>
    public static void FinishPreparing() =>
        SpinWait.SpinUntil(static () => Preparing.Values.All(static preparation => preparation.IsCompleted));

    /// <summary>The asset of that name, or null with one line in the log when there is none.</summary>
    public static T? Find<T>(string name)
        where T : class
    {
        var asset = TryFind<T>(name);
        if (asset is null && ReportedMissing.Add(new Key(typeof(T), name)))
            Log.Warning($"There is no {typeof(T).Name} named \"{name}\"");
        return asset;
    }

    /// <summary>Finds an asset that may well be missing, without a line in the log.</summary>
    public static T? TryFind<T>(string name)
        where T : class => (T?)TryFind(typeof(T), name);

    public static object? TryFind(Type type, string name)
    {
        var key = new Key(type, name);
        if (Made.TryGetValue(key, out var known))
            return known;
        if (Lent.TryGetValue(key, out var lent))
            return Made[key] = lent.Asset;
        if (!Makers.TryGetValue(key, out var make))
            return null;
        Made[key] = null;
        var asset = MakeOutsideOfScenes(make, name);
        Made[key] = asset;
        Preparing.Remove(key);
        (asset as DataAsset)?.Wake(name);
        return asset;
    }

    /// <summary>Finds an asset for somebody who needs it only once, so that it isn't kept. Whoever asks next gets a new one.</summary>
    public static T? Take<T>(string name)
        where T : class
    {
        var asset = Find<T>(name);
        Made.Remove(new Key(typeof(T), name));
        return asset;
    }

    /// <summary>
    /// Finds an asset for somebody who gives it back with <see cref="Unload"/>. When it was given back as often as it was loaded, the
    /// library lets go of it, unless somebody has found it for the run.
    /// </summary>
    public static T? Load<T>(string name)
        where T : class
    {
        var key = new Key(typeof(T), name);
        if (!Lent.TryGetValue(key, out var lent))
        {
            bool isKept = Made.ContainsKey(key);
            if (Find<T>(name) is not { } asset)
                return null;
            lent = (asset, 0);
            if (!isKept)
                Made.Remove(key);
        }
        Lent[key] = lent with { Count = lent.Count + 1 };
        return (T)lent.Asset;
    }

    /// <returns>False if the asset was given back before, or never loaded.</returns>
    public static bool Unload<T>(string name)
        where T : class
    {
        var key = new Key(typeof(T), name);
        if (!Lent.TryGetValue(key, out var lent))
            return false;
        if (lent.Count > 1)
            Lent[key] = lent with { Count = lent.Count - 1 };
        else
            Lent.Remove(key);
        return true;
    }

    /// <summary>The asset if somebody has loaded it and not given it back.</summary>
    public static T? GetLoaded<T>(string name)
        where T : class => (T?)Lent.GetValueOrDefault(new Key(typeof(T), name)).Asset;

    /// <summary>The names of all assets of a type, in the order of their registration.</summary>
    public static IEnumerable<string> NamesOf<T>() => Makers.Keys.Where(key => key.Type == typeof(T)).Select(key => key.Name);

    /// <summary>Objects made meanwhile belong to no scene: that is what makes them templates.</summary>
    private static object? MakeOutsideOfScenes(Func<object> make, string name)
    {
        var target = World.BuildTarget;
        World.BuildTarget = null;
        try
        {
            var asset = make();
            if (asset is SceneObject template && TemplateCheck.IsOn)
                TemplateCheck.Report(template);
            return asset;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, name);
            return null;
        }
        finally
        {
            World.BuildTarget = target;
        }
    }
}
