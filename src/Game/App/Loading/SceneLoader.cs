using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>Loads another scene as a start-up job of its own.</summary>
public sealed class SceneLoader : Component, InitialisationProxy.ITarget
{
    public string SceneName = "";

    InitialisationState InitialisationProxy.ITarget.StartInitialising()
    {
        DefaultSceneLoader.LoadLevel(SceneName, isAsync: false);
        return InitialisationState.Finished;
    }
}
