using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>Loads another scene as a start-up job of its own.</summary>
public sealed class SceneLoader : Component, InitialisationProxy.ITarget
{
    public string SceneName = "";

    /// <summary>Loads the scene over several frames.</summary>
    public bool IsAsync = true;

    /// <summary>Opens the scene on top of those that are open.</summary>
    public bool IsAdditive;

    /// <summary>Loads the scene anew if it is open already.</summary>
    public bool IsReload;

    /// <summary>Unloads what nobody uses any more when the scene is there.</summary>
    public bool IsClearResourcesOnLoadComplete;

    private InitialisationState _state;

    /// <summary>The job is done however the load ends.</summary>
    InitialisationState InitialisationProxy.ITarget.StartInitialising()
    {
        _state = InitialisationState.Initialising;
        bool isLoading = DefaultSceneLoader.LoadLevel(
            SceneName,
            IsAsync,
            IsAdditive,
            IsReload,
            isClearResources: IsClearResourcesOnLoadComplete,
            onEnd: () => _state = InitialisationState.Finished
        );
        return isLoading ? _state : InitialisationState.Finished;
    }

    InitialisationState InitialisationProxy.ITarget.UpdateInitialisation() => _state;
}
