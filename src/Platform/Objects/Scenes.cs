using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Objects;

/// <summary>Builds a scene's objects. It may yield its progress, 0 to 1, to spread the work over frames.</summary>
public delegate IEnumerable<float> SceneBuilder();

/// <summary>The scenes that the game knows by name and those that are loaded.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, SceneBuilder> Builders = [];
    private static readonly List<string> NamesInOrder = [];
    private static readonly List<Scene> LoadedScenes = [];
    private static readonly List<Scene> Leaving = [];
    private static readonly List<SceneLoad> Loads = [];
    private static bool _isLoading;

    static Scenes() => Reset();

    /// <summary>Raised after another scene became the active one, with the old one and the new one.</summary>
    public static event Action<Scene, Scene>? ActiveChanged;

    /// <summary>The scene that new objects join.</summary>
    public static Scene Active { get; private set; } = null!;

    /// <summary>The scene of objects that survive scene loads.</summary>
    public static Scene Persistent { get; private set; } = null!;

    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>All scenes that can be loaded, in the order of their registration.</summary>
    public static IReadOnlyList<string> Names => NamesInOrder;

    public static void Register(string name, SceneBuilder build)
    {
        if (!Builders.ContainsKey(name))
            NamesInOrder.Add(name);
        Builders[name] = build;
    }

    public static void Register(string name, Action build) =>
        Register(
            name,
            () =>
            {
                build();
                return [];
            }
        );

    public static bool CanLoad(string name) => Builders.ContainsKey(name);

    /// <summary>
    /// Loads a scene in one go. Within a frame that happens before the next one, so that the running callback can finish. Between frames
    /// the new objects exist when the call returns.
    /// </summary>
    public static SceneLoad Load(string name, bool isAdditive = false)
    {
        var load = LoadAsync(name, isAdditive);
        load.IsInOneGo = true;
        if (!World.IsInFrame)
            ContinueLoads();
        return load;
    }

    /// <summary>Loads a scene over the next frames. When the load is over, the new scene is live and the replaced ones are gone.</summary>
    public static SceneLoad LoadAsync(string name, bool isAdditive = false)
    {
        if (!Builders.TryGetValue(name, out var build))
        {
            string others = string.Join(
                ", ",
                Names.Where(other => other.Contains(name, StringComparison.OrdinalIgnoreCase)).Order().Take(10)
            );
            Log.Error($"There is no scene named \"{name}\"{(others.Length > 0 ? $", but {others}" : "")}");
            return SceneLoad.Failed;
        }
        var load = new SceneLoad(new Scene(name), build, isAdditive);
        Loads.Add(load);
        return load;
    }

    /// <summary>Adds an empty scene beside the others.</summary>
    public static Scene Create(string name)
    {
        var scene = new Scene(name);
        LoadedScenes.Add(scene);
        scene.GoLive();
        return scene;
    }

    /// <summary>Destroys the scene with all its objects. Within a frame that waits for the frame's end.</summary>
    public static void Unload(Scene scene)
    {
        if (World.IsInFrame)
            Leaving.Add(scene);
        else
            UnloadNow(scene);
    }

    public static void SetActive(Scene scene)
    {
        if (scene == Active)
            return;
        var old = Active;
        if (World.BuildTarget == old)
            World.BuildTarget = scene;
        Active = scene;
        ActiveChanged.Raise(old, scene);
    }

    internal static void ContinueLoads()
    {
        if (_isLoading)
            return;
        _isLoading = true;
        for (int i = 0; i < Loads.Count; i++)
            Loads[i].Continue();
        Loads.RemoveAll(static load => load.IsOver);
        _isLoading = false;
    }

    internal static void UnloadLeaving()
    {
        for (int i = 0; i < Leaving.Count; i++)
            UnloadNow(Leaving[i]);
        Leaving.Clear();
    }

    internal static void Finish(Scene scene, bool isAdditive)
    {
        var replaced = isAdditive ? [] : LoadedScenes.Where(loaded => loaded != Persistent).ToArray();
        LoadedScenes.Add(scene);
        if (!isAdditive)
            SetActive(scene);
        foreach (var old in replaced)
            UnloadNow(old);
        scene.GoLive();
    }

    /// <summary>Ends all scenes; the one that survives scene loads is the last.</summary>
    internal static void UnloadAll()
    {
        for (int i = LoadedScenes.Count - 1; i >= 0; i--)
            LoadedScenes[i].Unload();
        LoadedScenes.Clear();
    }

    internal static void Reset()
    {
        UnloadAll();
        Builders.Clear();
        NamesInOrder.Clear();
        Leaving.Clear();
        Loads.Clear();
        _isLoading = false;
        Persistent = Create("Persistent");
        Active = Create("Empty");
        World.BuildTarget = Active;
    }

    private static void UnloadNow(Scene scene)
    {
        if (!LoadedScenes.Remove(scene))
            return;
        if (scene == Active)
            SetActive(LoadedScenes.FindLast(loaded => loaded != Persistent) ?? Create("Empty"));
        scene.Unload();
        World.TellDestroyed();
    }
}
