using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>Runs the routines that must outlive the scene in which they were started.</summary>
public sealed class CoroutineManager : Component
{
    public static bool Exists => Facades<CoroutineManager>.Instance.Exists();

    public static CoroutineManager Instance
    {
        get
        {
            if (!Exists)
            {
                var host = new SceneObject("CoroutineManager");
                host.KeepAcrossScenes();
                Facades<CoroutineManager>.Register(host.Add<CoroutineManager>());
            }
            return Facades<CoroutineManager>.Instance;
        }
    }
}
