using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A screen of the main scene, by the name of its template. One screen may be shown as soon as all are made.</summary>
public sealed record ScreenLoaderInfo(string Name, bool ImmediatelyShowOnLoad = false);

/// <summary>The start-up job that makes the screens, one in each frame.</summary>
public sealed class ScreenLoader : InitialisationObject
{
    public List<ScreenLoaderInfo> ScreensToLoad = [];

    private int _currentScreenLoad;

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        base.OnCreated();
    }

    protected override void StartInitialising()
    {
        _currentScreenLoad = 0;
        CurrentState = InitialisationState.Initialising;
        ScreenStack.Instance.BeginRegisteringScreens();
    }

    protected override InitialisationState UpdateInitialisation()
    {
        var screens = ScreenStack.Instance;
        if (_currentScreenLoad < ScreensToLoad.Count)
            Load(ScreensToLoad[_currentScreenLoad++].Name, screens);
        if (_currentScreenLoad < ScreensToLoad.Count)
            return InitialisationState.Initialising;
        screens.EndRegisteringScreens();
        if (ScreensToLoad.Find(info => info.ImmediatelyShowOnLoad && screens.FindScreen(info.Name).Exists()) is { } first)
            screens.ShowScreen(first.Name);
        return InitialisationState.Finished;
    }

    private static void Load(string name, ScreenStack screens)
    {
        if (AssetLibrary.Take<SceneObject>(name)?.Get<ScreenBase>() is { } screen)
            screens.CopyScreen(screen);
    }
}
