using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The start-up job that shows a scene's first screen. It doesn't wait until the screen has moved in.</summary>
public sealed class ScreenFlowInit : InitialisationObject
{
    public string ScreenName = "";
    public WayBack WayBack;

    private static readonly BooleanStateRequests _disabled = new("No first screens of scenes");

    /// <summary>Keeps scenes from showing their first screen, for whoever loads one below the screen that is open.</summary>
    public static void DisableAll(object requester) => _disabled.RequestState(true, requester);

    public static void ReenableAll(object requester) => _disabled.RequestState(false, requester);

    protected override void StartInitialising()
    {
        CurrentState = InitialisationState.Finished;
        if (_disabled.IsOn)
            return;
        if (ScreenStack.IfThere is { } screens)
            screens.ShowScreen(ScreenName, WayBack);
        else
            Log.Error("[ScreenFlowInit] Screen Facade not found!", this);
    }
}
