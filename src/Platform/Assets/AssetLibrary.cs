using System.Runtime.InteropServices;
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

    /// <summary>None for those that couldn't be made and while one is being made.</summary>
    private static readonly Dictionary<(Type Type, string Name), object?> Made = [];

    private static readonly HashSet<(Type Type, string Name)> ReportedMissing = [];
    private static readonly Dictionary<(Type Type, string Name), int> HolderCounts = [];

    static AssetLibrary() =>
        StaticState.OnReset(() =>
        {
            Makers.Clear();
            Made.Clear();
            ReportedMissing.Clear();
            HolderCounts.Clear();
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
        if (asset is null && ReportedMissing.Add((typeof(T), name)))
            Log.Warning($"There is no {typeof(T).Name} named \"{name}\"");
        return asset;
    }

    /// <summary>The same for names that may well be missing.</summary>
    public static T? TryFind<T>(string name)
        where T : class
    {
        var key = (typeof(T), name);
        if (Made.TryGetValue(key, out var known))
            return (T?)known;
        if (!Makers.TryGetValue(key, out var make))
            return null;
        Made[key] = null;
        var asset = MakeOutsideOfScenes(make, name);
        Made[key] = asset;
        (asset as DataAsset)?.Wake(name);
        return (T?)asset;
    }

    public static bool Has<T>(string name)
        where T : class => Makers.ContainsKey((typeof(T), name));

    /// <summary>The names of all assets of a type, in the order of their registration.</summary>
    public static IEnumerable<string> NamesOf<T>() => Makers.Keys.Where(key => key.Type == typeof(T)).Select(key => key.Name);

    internal static void Hold<T>(string name) =>
        CollectionsMarshal.GetValueRefOrAddDefault(HolderCounts, (typeof(T), name), out _)++;

    /// <summary>With its last holder a picture or sound leaves the memory. Templates and data assets have one instance for the run.</summary>
    internal static void LetGo<T>(string name)
    {
        var key = (typeof(T), name);
        if (--CollectionsMarshal.GetValueRefOrAddDefault(HolderCounts, key, out _) > 0)
            return;
        HolderCounts.Remove(key);
        if (!typeof(T).IsAssignableTo(typeof(PlatformObject)))
            Made.Remove(key);
    }

    /// <summary>Objects made meanwhile belong to no scene: that is what makes them templates.</summary>
    private static object? MakeOutsideOfScenes(Func<object> make, string name)
    {
        var target = World.BuildTarget;
        World.BuildTarget = null;
        try
        {
            var asset = make();
            if (asset is SceneObject template)
            {
                template.RunBuilt();
                if (TemplateCheck.IsOn)
                    TemplateCheck.Report(template);
            }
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
