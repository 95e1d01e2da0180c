using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>The start-up job that shows a scene's first screen; it doesn't wait until the screen is in.</summary>
public sealed class ScreenFlowInit : InitialisationObject
{
    public string ScreenName = "";
    public bool DoClearHistory;

    private static readonly BooleanStateRequests _disableAddRequests = new(static state => _isDisableAll = state, static () => _isDisableAll);
    private static bool _isDisableAll;

    static ScreenFlowInit() => StaticState.OnReset(_disableAddRequests.Clear);

    /// <summary>Whoever loads a scene and has a screen of their own for it asks for this meanwhile.</summary>
    public static void DisableAll(object requester) => _disableAddRequests.RequestState(true, requester);

    public static void ReenableAll(object requester) => _disableAddRequests.RequestState(false, requester);

    protected override void StartInitialising()
    {
        CurrentState = InitialisationState.Finished;
        if (_isDisableAll)
            return;
        if (Facades<ScreenFacade>.Instance.OrNone() is { } screens)
            screens.ShowScreen(ScreenName, DoClearHistory);
        else
            Log.Error("[ScreenFlowInit] Screen Facade not found!");
    }
}
