using OrvikEngine;
using Quennarvolt.Game.App;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A screen for the main scene; one of them may be shown as soon as all are there.</summary>
public sealed record ScreenLoaderInfo(ScreenBase screenBase, bool immediatelyShowOnLoad = false);

/// <summary>The start-up job that makes the screens, one in a frame.</summary>
public sealed class ScreenLoader : InitialisationObject
{
    public List<ScreenLoaderInfo> screensToLoad = [];

    private int _currentScreenLoad;

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        base.OnCreated();
    }

    protected override void startInitialising()
    {
        _currentScreenLoad = 0;
        _currentState = InitialisationState.INITIALISING;
        Facades<ScreenFacade>.Instance.BeginRegisteringScreens();
    }

    protected override InitialisationState updateInitialisation()
    {
        var facade = Facades<ScreenFacade>.Instance;
        if (_currentScreenLoad < screensToLoad.Count)
        {
            facade.LoadScreenPrefab(screensToLoad[_currentScreenLoad++].screenBase);
            return InitialisationState.INITIALISING;
        }
        facade.EndRegisteringScreens();
        if (screensToLoad.Find(static info => info.immediatelyShowOnLoad) is { } first)
            facade.ShowScreen(first.screenBase.Name);
        return InitialisationState.FINISHED;
    }
}
