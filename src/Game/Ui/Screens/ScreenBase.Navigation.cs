using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Leads from a screen to others.</summary>
public abstract partial class ScreenBase
{
    /// <summary>What others want to show on this screen after the current popup.</summary>
    private readonly ActionQueue _nextShows = new("Next shows of a screen");

    /// <summary>The flow that showed the screen last, so that a screen which has just left still finds its way.</summary>
    private ScreenFlow? _screenFlowForNavigateEndFlow;

    private int _useOfScreenFlow;

    public static void GoToTopLevelMenu() => ScreenStack.Instance.ShowTopLevelMenu();

    /// <summary>Goes to another screen of the same flow.</summary>
    public void Navigate(ScreenBase? nextScreen, WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null) =>
        FlowFor(nameof(Navigate))?.ShowScreen(nextScreen, wayBack, onComplete);

    public void NavigateBack(Action? onComplete = null) => FlowFor(nameof(NavigateBack))?.ShowPreviousScreen(onComplete);

    /// <summary>Ends the screen's flow, which closes a popup.</summary>
    public void EndFlow(Action? onComplete = null) => FlowFor(nameof(EndFlow))?.End(onComplete);

    /// <summary>Shows a popup. If it can't be shown, this returns false and no callback runs.</summary>
    public bool ShowPopupOverlay(ScreenBase? popupOverlay, Action? onShowComplete = null, Action? onPopupOverlayEnd = null) =>
        ScreenStack.Instance.ShowPopupOverlay(popupOverlay, onShowComplete, onPopupOverlayEnd);

    /// <summary>Runs the action at once or, while the screen shows something else, when that has gone.</summary>
    protected void ShowInTurn(Action show)
    {
        _nextShows.Add(show);
        if (!IsShowing)
            _nextShows.Start(most: 1);
    }

    private void RememberFlow()
    {
        _screenFlowForNavigateEndFlow = _screenFlow;
        _useOfScreenFlow = _screenFlow?.Use ?? 0;
    }

    /// <summary>Null if the flow was given back since, because it may belong to another popup.</summary>
    private ScreenFlow? FlowFor(string operation)
    {
        if (_screenFlowForNavigateEndFlow is { } flow && flow.Use == _useOfScreenFlow)
            return flow;
        Log.Error($"{Name}: {operation}: Null {nameof(_screenFlowForNavigateEndFlow)}", this);
        return null;
    }
}
