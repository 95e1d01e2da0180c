using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Assets;

/// <summary>
/// Everything that content provides by name: templates, data assets, sprites, sounds, texts. Each is made when it is
/// first asked for and kept for the run. Different types may use the same name.
/// </summary>
public static class AssetLibrary
{
    private static readonly Dictionary<(Type Type, string Name), Func<object>> Makers = [];
    private static readonly Dictionary<(Type Type, string Name), object> Made = [];

    static AssetLibrary() =>
        StaticState.OnReset(() =>
        {
            Makers.Clear();
            Made.Clear();
        });

    public static void Register<T>(string name, Func<T> make)
        where T : class
    {
        Makers[(typeof(T), name)] = make;
        Made.Remove((typeof(T), name));
    }

    /// <summary>The asset of that name; none, with one line in the log, when there isn't any.</summary>
    public static T? Find<T>(string name)
        where T : class
    {
        var asset = TryFind<T>(name);
        if (asset is null)
            Log.Warning($"There is no {typeof(T).Name} named \"{name}\"");
        return asset;
    }

    /// <summary>The same for names that may well be missing.</summary>
    public static T? TryFind<T>(string name)
        where T : class
    {
        var key = (typeof(T), name);
        if (Made.TryGetValue(key, out var known))
            return (T)known;
        if (!Makers.TryGetValue(key, out var make))
            return null;
        var asset = (T)MakeOutsideOfScenes(make);
        Made[key] = asset;
        (asset as DataAsset)?.Wake(name);
        return asset;
    }

    public static bool Has<T>(string name)
        where T : class => Makers.ContainsKey((typeof(T), name));

    /// <summary>The names of all assets of a type.</summary>
    public static IEnumerable<string> NamesOf<T>() => Makers.Keys.Where(key => key.Type == typeof(T)).Select(key => key.Name);

    /// <summary>Objects made meanwhile belong to no scene: that is what makes them templates.</summary>
    private static object MakeOutsideOfScenes(Func<object> make)
    {
        var target = World.BuildTarget;
        World.BuildTarget = null;
        try
        {
            var asset = make();
            (asset as SceneObject)?.RunBuilt();
            return asset;
        }
        finally
        {
            World.BuildTarget = target;
        }
    }
}
