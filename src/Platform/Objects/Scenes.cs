using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Objects;

/// <summary>Builds a scene's objects. It may yield its progress, 0 to 1, to spread the work over frames.</summary>
public delegate IEnumerable<float> SceneBuilder();

/// <summary>The scenes that the game knows by name and those that are loaded.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, SceneBuilder> Builders = [];
    private static readonly List<string> NamesInOrder = [];
    private static readonly List<Scene> LoadedScenes = [];
    private static readonly List<SceneLoad> Loads = [];

    static Scenes() => Reset();

    /// <summary>After another scene became the active one: the old one, the new one.</summary>
    public static event Action<Scene, Scene>? ActiveChanged;

    /// <summary>The one that new objects join.</summary>
    public static Scene Active { get; private set; } = null!;

    /// <summary>Holds what survives scene loads.</summary>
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

    /// <summary>Loads at once; the new objects exist when the call returns. The replaced scenes end with the frame.</summary>
    public static void Load(string name, bool isAdditive = false)
    {
        var load = LoadAsync(name, isAdditive);
        while (!load.IsOver)
            load.Continue();
    }

    /// <summary>Loads over the next frames. The replaced scenes are gone and the new one is live when the load is over.</summary>
    public static SceneLoad LoadAsync(string name, bool isAdditive = false)
    {
        if (!Builders.TryGetValue(name, out var build))
        {
            Log.Error($"There is no scene named \"{name}\"");
            return SceneLoad.Failed;
        }
        var load = new SceneLoad(new Scene(name), build, isAdditive);
        Loads.Add(load);
        return load;
    }

    /// <summary>An empty scene beside the others.</summary>
    public static Scene Create(string name)
    {
        var scene = new Scene(name);
        LoadedScenes.Add(scene);
        scene.GoLive();
        return scene;
    }

    public static void Unload(Scene scene)
    {
        LoadedScenes.Remove(scene);
        scene.Unload();
        World.TellDestroyed();
    }

    public static void SetActive(Scene scene)
    {
        if (scene == Active)
            return;
        var old = Active;
        if (World.BuildTarget == old)
            World.BuildTarget = scene;
        Active = scene;
        ActiveChanged?.Invoke(old, scene);
    }

    internal static void ContinueLoads()
    {
        for (int i = 0; i < Loads.Count; i++)
            if (!Loads[i].IsOver)
                Loads[i].Continue();
        Loads.RemoveAll(static load => load.IsOver);
    }

    internal static void Finish(Scene scene, bool isAdditive)
    {
        var replaced = isAdditive ? [] : LoadedScenes.Where(loaded => loaded != Persistent).ToArray();
        LoadedScenes.Add(scene);
        if (!isAdditive)
            SetActive(scene);
        foreach (var old in replaced)
            Unload(old);
        scene.GoLive();
    }

    internal static void Reset()
    {
        foreach (var scene in LoadedScenes.ToArray())
            Unload(scene);
        Builders.Clear();
        NamesInOrder.Clear();
        Loads.Clear();
        ActiveChanged = null;
        Persistent = Create("Persistent");
        Active = Create("Empty");
        World.BuildTarget = Active;
    }
}

/// <summary>A running scene load; a routine can wait for it.</summary>
public sealed class SceneLoad : Wait
{
    private readonly Scene? _scene;
    private readonly IEnumerator<float>? _steps;
    private readonly bool _isAdditive;
    private bool _isOver;

    internal static readonly SceneLoad Failed = new();

    private SceneLoad() => _isOver = true;

    internal SceneLoad(Scene scene, SceneBuilder build, bool isAdditive)
    {
        _scene = scene;
        _isAdditive = isAdditive;
        _steps = Build(build).GetEnumerator();
    }

    public override bool IsOver => _isOver;

    /// <summary>0 to 1.</summary>
    public float Progress { get; private set; }

    internal void Continue()
    {
        var target = World.BuildTarget;
        World.BuildTarget = _scene;
        try
        {
            if (_steps!.MoveNext())
            {
                Progress = _steps.Current;
                return;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"Scene {_scene!.Name}");
        }
        finally
        {
            World.BuildTarget = target;
        }
        Progress = 1;
        _isOver = true;
        Scenes.Finish(_scene!, _isAdditive);
    }

    private static IEnumerable<float> Build(SceneBuilder build)
    {
        foreach (float progress in build())
            yield return progress;
    }
}
