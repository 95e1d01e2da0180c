using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Objects;

/// <summary>A running scene load; a routine can wait for it.</summary>
public sealed class SceneLoad : Wait
{
    internal static readonly SceneLoad Failed = new();

    private readonly Scene? _scene;
    private readonly IEnumerator<float>? _steps;
    private readonly bool _isAdditive;
    private bool _isOver;

    internal SceneLoad(Scene scene, SceneBuilder build, bool isAdditive)
    {
        _scene = scene;
        _isAdditive = isAdditive;
        _steps = Begin(build).GetEnumerator();
    }

    private SceneLoad() => _isOver = HasFailed = true;

    public override bool IsOver => _isOver;

    /// <summary>There is no such scene, or it couldn't be built. All is as it was before.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>The scene is built in one go instead of over several frames.</summary>
    internal bool IsInOneGo { get; set; }

    /// <summary>Ends the load of a scene that isn't there yet.</summary>
    public void Cancel() => _isOver = true;

    internal void Continue()
    {
        if (_isOver || !BuildOn())
            return;
        Progress = 1;
        Scenes.Finish(_scene!, _isAdditive);
        _isOver = true;
    }

    /// <summary>Builds as much as belongs into this frame. True once everything is there.</summary>
    private bool BuildOn()
    {
        var target = World.BuildTarget;
        World.BuildTarget = _scene;
        try
        {
            while (_steps!.MoveNext())
            {
                Progress = _steps.Current;
                if (!IsInOneGo)
                    return false;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"Scene {_scene!.Name}");
            _scene.Unload();
            _isOver = HasFailed = true;
            return false;
        }
        finally
        {
            World.BuildTarget = target;
        }
        return true;
    }

    /// <summary>Calls the builder with the first step, and not when the load is only asked for.</summary>
    private static IEnumerable<float> Begin(SceneBuilder build)
    {
        foreach (float progress in build())
            yield return progress;
    }
}
