using OrvikEngine;
using Quennarvolt.Game.App;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The start-up job that shows a scene's first screen; it doesn't wait until the screen is in.</summary>
public sealed class ScreenFlowInit : InitialisationObject
{
    public string _screenName = "";
    public bool _doClearHistory;

    protected override void startInitialising()
    {
        if (Facades<ScreenFacade>.Instance.OrNone() is { } screens)
            screens.ShowScreen(_screenName, _doClearHistory);
        else
            Log.Error("[ScreenFlowInit] Screen Facade not found!");
        _currentState = InitialisationState.FINISHED;
    }
}
