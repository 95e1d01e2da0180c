using System.Text;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// All screens of the game. It shows them in the main flow or as popups over it, keeps their order and gives the back
/// button to the topmost one. It stays when the scene changes.
/// </summary>
public sealed partial class ScreenStack : Component
{
    private const string LogTag = "ScreenFacade: ";

    /// <summary>Number of flows: the main flow and the popups over it.</summary>
    public int MostFlows = 6;

    /// <summary>The parent of all loaded screens. Null: this object itself.</summary>
    public Canvas? MainCanvas;

    /// <summary>The parent of screens with <see cref="ScreenBase.IsUseSecondaryRootCanvas"/>.</summary>
    public Canvas? SecondaryCanvas;

    private static readonly Comparison<ScreenFlow> _compareScreenFlowDepth = CompareScreenFlowDepth;

    private readonly List<ScreenFlow> _activeScreenFlows = [];
    private readonly StringBuilder _currentLocationBuilder = new();
    private ObjectPool<ScreenFlow> _screenFlowPool = null!;
    private ScreenBase? _currentScreen;

    public ScreenStack() => _screenRegistrationJobs = new JobCounter(OnEndScreenRegistrationJobs);

    public static event Action? CurrentScreenChanged;

    public static event Action? CurrentLocationChanged;

    /// <summary>Throws until the start of the game has brought the screens.</summary>
    public static ScreenStack Instance => Service<ScreenStack>.Required;

    /// <summary>For code that may run before the screens are there.</summary>
    public static ScreenStack? IfThere => Service<ScreenStack>.Instance.OrNone();

    /// <summary>The hub is shown, and nothing covers it. The printers' room is a top of menus, too, but not the hub.</summary>
    public static bool IsHubUncovered =>
        GameModes.Current != GameModes.GameMode.PrinterRoom
        && IfThere is { CurrentScreen: { IsTopLevelMenu: true, IsShowing: true, IsTweening: false } hub } screens
        && screens.IsUncovered(hub);

    public ScreenFlow MainScreenFlow { get; private set; } = null!;

    /// <summary>The topmost screen that isn't a layer.</summary>
    public ScreenBase? CurrentScreen => _currentScreen.OrNone();

    /// <summary>The names of the screens of all flows, from the lowest to the topmost, separated by full stops.</summary>
    public string CurrentLocation { get; private set; } = "";

    /// <summary>The location before the current one.</summary>
    public string PreviousLocation { get; private set; } = "";

    /// <summary>True while a popup is open.</summary>
    public bool MoreThanOneFlowActive => _activeScreenFlows.Count > 1;

    public bool IsAnyScreenTweening => _activeScreenFlows.Exists(static flow => flow.IsTransitioning);

    /// <summary>Searches all screens in the flows from the lowest up. A screen comes before its layers.</summary>
    public ScreenBase? FindActiveScreen(Func<ScreenBase, bool> predicate)
    {
        foreach (var flow in _activeScreenFlows)
            if (flow.CurrentScreen.OrNone()?.FindLayer(includeSelf: true, predicate).OrNone() is { } found)
                return found;
        return null;
    }

    public T? FindActiveScreenOfType<T>()
        where T : ScreenBase => (T?)FindActiveScreen(static screen => screen is T);

    public void ForEachActiveScreen(Action<ScreenBase> action)
    {
        foreach (var flow in _activeScreenFlows.ToArray())
            flow.CurrentScreen.OrNone()?.ForEachLayer(includeSelf: true, action);
    }

    /// <summary>True if nothing at all covers the screen. See <see cref="IsInFront"/>.</summary>
    public bool IsUncovered(ScreenBase screen) => ReferenceEquals(screen.ScreenFlow, _activeScreenFlows[^1]);

    /// <summary>True if nothing but layers covers the screen, such as a pointing hand.</summary>
    /// <param name="besides">A screen that may cover it, too.</param>
    public bool IsInFront(ScreenBase screen, ScreenBase? besides = null)
    {
        int front = _activeScreenFlows.Count - 1;
        while (
            front >= 0
            && _activeScreenFlows[front].CurrentScreen.OrNone() is { } current
            && (current.IsLayer || ReferenceEquals(current, besides))
        )
            front--;
        return front >= 0 && ReferenceEquals(screen.ScreenFlow, _activeScreenFlows[front]);
    }

    /// <summary>False when the screen can't be shown. No callback runs then.</summary>
    public bool ShowScreen(ScreenBase? screen, WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null) =>
        MainScreenFlow.ShowScreen(screen, wayBack, onComplete);

    /// <summary>Shows the screen of exactly that class.</summary>
    public bool ShowScreen<T>(WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null)
        where T : ScreenBase => ShowScreen(typeof(T), wayBack, onComplete);

    /// <inheritdoc cref="ShowScreen{T}"/>
    public bool ShowScreen(Type type, WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null) =>
        ShowFound(GetScreenInstance(type), type.Name, wayBack, onComplete);

    /// <summary>For scripts and developers, who have only a name. An empty one shows nothing.</summary>
    public bool ShowScreen(string screenName, WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null) =>
        screenName.Length > 0 && ShowFound(FindScreen(screenName), screenName, wayBack, onComplete);

    /// <summary>Shows the top of all menus. No way leads back from there.</summary>
    public void ShowTopLevelMenu() => ShowScreen(_screens.Find(static screen => screen && screen.IsTopLevelMenu), WayBack.Ends);

    public void ShowPreviousScreen(Action? onComplete = null) => MainScreenFlow.ShowPreviousScreen(onComplete);

    public void ShowNoScreen(WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null) =>
        MainScreenFlow.ShowNoScreen(wayBack, onComplete);

    /// <summary>
    /// Shows the screen in a flow of its own on top of the others, until the screen ends it. False when it can't be shown; no
    /// callback runs then.
    /// </summary>
    public bool ShowPopupOverlay(ScreenBase? screen, Action? onShowComplete = null, Action? onFlowEnd = null)
    {
        if (CreateScreenFlow(onFlowEnd) is { } flow)
            return ShowInNewFlow(flow, screen, onShowComplete);
        Log.Error(LogTag + "ShowScreenInNewFlow: Failed to create new flow");
        return false;
    }

    /// <summary>Shows a popup that the player must see, however many are open.</summary>
    public void ShowOverAll(ScreenBase screen)
    {
        var flow = MakeFlow();
        _activeScreenFlows.Add(flow);
        ShowInNewFlow(flow, screen, onShowComplete: null);
    }

    /// <summary>Null when all flows are in use.</summary>
    public ScreenFlow? CreateScreenFlow(Action? onFlowEnd)
    {
        if (_screenFlowPool.Allocate() is not { } flow)
            return null;
        flow.Ended += onFlowEnd;
        _activeScreenFlows.Add(flow);
        return flow;
    }

    public void DestroyScreenFlow(ScreenFlow? flow)
    {
        if (flow is null)
            return;
        _activeScreenFlows.Remove(flow);
        flow.Reset();
        _screenFlowPool.Free(flow);
    }

    /// <summary>For developers: draws a column for each flow, beginning with the lowest.</summary>
    public void DebugRender(Page page)
    {
        const float columnWidth = 180;
        const float margin = 25;
        const float lineHeight = 25;
        for (int i = 0; i < _activeScreenFlows.Count; i++)
            _activeScreenFlows[i].DebugRender(page, margin + i * columnWidth, margin, columnWidth, lineHeight);
    }

    protected override void OnCreated()
    {
        Service<ScreenStack>.Register(this);
        ScreenBase.ScreenDepthChanged += OnScreenDepthChanged;
        BackButton.DeviceBackButtonPressed += OnDeviceBackButtonPressed;
        InitScreenFlows();
        Object.KeepAcrossScenes();
    }

    protected override void OnDestroyed()
    {
        ScreenBase.ScreenDepthChanged -= OnScreenDepthChanged;
        BackButton.DeviceBackButtonPressed -= OnDeviceBackButtonPressed;
        _activeScreenFlows.ForEach(static flow => flow.Reset());
    }

    /// <summary>Sorts flows from the lowest up. A flow that shows nothing comes last.</summary>
    private static int CompareScreenFlowDepth(ScreenFlow a, ScreenFlow b)
    {
        var (screenA, screenB) = (a.CurrentScreen.OrNone(), b.CurrentScreen.OrNone());
        return screenA is null || screenB is null ? (screenA is null).CompareTo(screenB is null) : CompareScreenDepth(screenA, screenB);
    }

    private bool ShowFound(ScreenBase? screen, string name, WayBack wayBack, Action? onComplete)
    {
        if (screen)
            return ShowScreen(screen, wayBack, onComplete);
        Log.Error($"{LogTag}Failed to find screen: {name}");
        return false;
    }

    private bool ShowInNewFlow(ScreenFlow flow, ScreenBase? screen, Action? onShowComplete)
    {
        flow.Ended += () => DestroyScreenFlow(flow);
        // Of popups with the same depth, the one that was opened last lies in front.
        if (screen.OrNone() is { IsShowing: false })
            screen!.Transform.SetAsLastSibling();
        if (flow.ShowScreen(screen, onComplete: onShowComplete))
            return true;
        DestroyScreenFlow(flow);
        return false;
    }

    private void InitScreenFlows()
    {
        _screenFlowPool = new ObjectPool<ScreenFlow>(MostFlows, MakeFlow);
        MainScreenFlow = CreateScreenFlow(null)!;
        MainScreenFlow.ScreenChanging += Focus.LeavePage;
        MainScreenFlow.ScreenChanged += Focus.EnterPage;
    }

    private ScreenFlow MakeFlow()
    {
        var flow = new ScreenFlow();
        flow.ScreenChanged += OnScreenChanged;
        return flow;
    }

    private void OnScreenChanged()
    {
        _activeScreenFlows.Sort(_compareScreenFlowDepth);
        RefreshCurrentScreen();
        RefreshCurrentLocation();
    }

    private void RefreshCurrentScreen()
    {
        var current = FindForemostFlow()?.CurrentScreen;
        if (current == _currentScreen)
            return;
        _currentScreen = current;
        CurrentScreenChanged.Raise();
    }

    /// <summary>The flow of the topmost screen that isn't a layer. The screen may still be moving.</summary>
    private ScreenFlow? FindForemostFlow() => _activeScreenFlows.FindLast(static flow => flow.CurrentScreen.OrNone() is { IsLayer: false });

    private void RefreshCurrentLocation()
    {
        _currentLocationBuilder.Clear();
        foreach (var flow in _activeScreenFlows)
            if (flow.CurrentScreen.OrNone() is { } screen)
                _currentLocationBuilder.Append(_currentLocationBuilder.Length > 0 ? "." : "").Append(screen.ScreenName);
        if (_currentLocationBuilder.Equals(CurrentLocation))
            return;
        PreviousLocation = CurrentLocation;
        CurrentLocation = _currentLocationBuilder.ToString();
        CurrentLocationChanged.Raise();
    }

    /// <summary>
    /// A popup gets the back button while it is still coming in, not the screen below. Other screens get it when they have arrived,
    /// whatever layers lie over them.
    /// </summary>
    private void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled)
            return;
        var front = FindForemostFlow();
        var screen = ReferenceEquals(front, MainScreenFlow) ? CurrentScreen : front?.CurrentScreen;
        screen.OrNone()?.NotifyDeviceBackButtonPressed(ref isHandled);
    }
}
