using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>Runs the routines that must outlive the scene in which they were started.</summary>
public sealed class CoroutineManager : Component
{
    private static CoroutineManager? _instance;

    static CoroutineManager() => StaticState.OnReset(static () => _instance = null);

    public static CoroutineManager Instance
    {
        get
        {
            if (!_instance)
            {
                var host = new SceneObject("CoroutineManager");
                host.KeepAcrossScenes();
                _instance = host.Add<CoroutineManager>();
            }
            return _instance;
        }
    }
}
