/*
 * Keeps the registry of screens and the list of active flows, and derives from them the current
 * screen and the location string. Screens enter through RegisterScreen within counted registration
 * jobs, and once no job is left the transforms are put in depth order and the screens are told of
 * the new ones. Showing goes to the main flow or, for a popup, to a flow taken from a pool. Each
 * flow's change event leads to OnScreenChanged, which sorts the flows and raises the events of the
 * facade. OnCreated has to run before anything is shown, as it makes the pool and the main flow.
 */
using OrvikEngine;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// All screens of the game: it finds them, shows them in the main flow or as popups over it, keeps their order and hands
/// the back button to the one on top. It survives changes of scene.
/// </summary>
public sealed class ScreenFacade : Component
{
    private const string LOG_TAG = "ScreenFacade: ";

    /// <summary>The parent of all loaded screens; the facade itself without one.</summary>
    public Canvas? _mainCanvas;

    /// <summary>For screens that ask for it.</summary>
    public Canvas? _secondaryCanvas;

    /// <summary>The main flow and the popups over it.</summary>
    public int _screenFlowCountMax = 4;

    private static readonly Comparison<ScreenBase> ByDepth = (a, b) => a._pDepth.CompareTo(b._pDepth);

    /// <summary>
    /// Stays in order of registration, since sorting is done on a copy. Destroyed screens remain
    /// until RefreshScreenOrder drops them, so loops test each entry first.
    /// </summary>
    private readonly List<ScreenBase> _screens = [];
    /// <summary>
    /// Keyed by the exact runtime class, so asking for a base class finds nothing. The first screen
    /// of a class keeps the place.
    /// </summary>
    private readonly Dictionary<Type, ScreenBase> _screenSingletons = [];
    /// <summary>
    /// Sorted from below by the depth of the screen each flow shows, but only in OnScreenChanged. A
    /// new flow stands at the end until then.
    /// </summary>
    private readonly List<ScreenFlow> _activeScreenFlows = [];
    private readonly JobCounter _screenRegistrationJobs;
    private ObjectPool<ScreenFlow> _screenFlowPool = null!;
    /// <summary>
    /// The last result of FindTopScreen, kept so that the event is raised only when another screen
    /// has come to the top.
    /// </summary>
    private ScreenBase? _currentScreen;

    static ScreenFacade() =>
        StaticState.OnReset(() => _pOnRegisterScreen = null);

    public ScreenFacade() => _screenRegistrationJobs = new JobCounter(OnEndScreenRegistrationJobs);

    public static event Action<ScreenBase>? _pOnRegisterScreen;

    public event Action? _pOnCurrentScreenChanged;

    public event Action? _pOnCurrentLocationChanged;

    public ScreenFlow _pMainScreenFlow { get; private set; } = null!;

    /// <summary>The topmost screen that is no layer.</summary>
    public ScreenBase? _pCurrentScreen => _currentScreen.OrNone();

    /// <summary>The names of the screens of all flows, from below, with full stops between them.</summary>
    public string _pCurrentLocation { get; private set; } = "";

    /// <summary>
    /// Moves on only when the location string differs, so it never equals the current one after a
    /// change.
    /// </summary>
    public string _pPreviousLocation { get; private set; } = "";

    /// <summary>A popup is open.</summary>
    public bool _pMoreThanOneFlowActive => _activeScreenFlows.Count > 1;

    public bool _pIsAnyScreenTweening => _activeScreenFlows.Exists(static flow => flow._pIsTransitioning);

    public IReadOnlyList<ScreenBase> _pScreens => _screens;

    public void BeginRegisteringScreens() => _screenRegistrationJobs.BeginJob();

    public void EndRegisteringScreens() => _screenRegistrationJobs.EndJob();

    public void RegisterScreen(ScreenBase screen)
    {
        // Nests inside a batch that is already open. For a lone call it is the whole batch, and
        // ordering and notifying follow at its end.
        BeginRegisteringScreens();
        if (!_screens.Contains(screen))
            _screens.Add(screen);
        if (!_screenSingletons.TryAdd(screen.GetType(), screen) && _screenSingletons[screen.GetType()] != screen)
            Log.Error($"[ScreenFacade] Different {screen.GetType().Name} singleton already registered!");
        screen.RegisterScreen();
        _pOnRegisterScreen.Raise(screen);
        EndRegisteringScreens();
    }

    /// <summary>A copy of the template, registered and waiting under its name.</summary>
    public ScreenBase LoadScreenPrefab(ScreenBase template)
    {
        var parent = _mainCanvas.OrNone()?.Transform ?? Transform;
        if (template._isUseSecondaryRootCanvas)
        {
            if (_secondaryCanvas)
                parent = _secondaryCanvas!.Transform;
            else
                Log.Error("[ScreenFacade] No secondary canvas");
        }
        var copy = template.Object.Copy(parent, isActive: false);
        // FindScreen goes by this name, so the copy must bear exactly that of the template.
        copy.Name = template.Object.Name;
        copy.Transform.LocalScale = System.Numerics.Vector3.One;
        var screen = copy.Get<ScreenBase>()!;
        RegisterScreen(screen);
        return screen;
    }

    public ScreenBase? FindScreen(string name)
    {
        foreach (var screen in _screens)
            if (screen && screen.Name == name)
                return screen;
        return null;
    }

    public T? GetScreenInstance<T>()
        where T : ScreenBase => (T?)_screenSingletons.GetValueOrDefault(typeof(T)).OrNone();

    /// <summary>
    /// Searches from the lowest flow up, layers included, so a match under a popup wins over one in
    /// the popup.
    /// </summary>
    public ScreenBase? FindActiveScreen(Func<ScreenBase, bool> predicate)
    {
        foreach (var flow in _activeScreenFlows)
            if (flow._pCurrentScreen.OrNone()?.FindLayer(includeSelf: true, predicate).OrNone() is { } found)
                return found;
        return null;
    }

    public T? FindActiveScreenOfType<T>()
        where T : ScreenBase => (T?)FindActiveScreen(static screen => screen is T);

    public void ForEachActiveScreen(Action<ScreenBase> action)
    {
        // Goes through a copy, because the action may open or close a popup and so change the
        // list.
        foreach (var flow in _activeScreenFlows.ToArray())
            flow._pCurrentScreen.OrNone()?.ForEachLayer(includeSelf: true, action);
    }

    public bool IsScreenOnTop(ScreenBase screen) => ReferenceEquals(screen._pScreenFlow, _activeScreenFlows[^1]);

    public bool IsShowing(string screenName) => FindScreen(screenName) is { _pIsShowing: true };

    public bool ShowScreen(
        ScreenBase? screen,
        bool doClearHistory = false,
        bool doAddCurrentScreenToHistory = true,
        Action? onComplete = null
    ) => _pMainScreenFlow.ShowScreen(screen, doClearHistory, doAddCurrentScreenToHistory, onComplete);

    /// <summary>An empty name is no request.</summary>
    public bool ShowScreen(
        string screenName,
        bool doClearHistory,
        bool doAddCurrentScreenToHistory = true,
        Action? onComplete = null
    )
    {
        if (screenName.Length == 0)
            return false;
        if (FindScreen(screenName).OrNone() is { } screen)
            return ShowScreen(screen, doClearHistory, doAddCurrentScreenToHistory, onComplete);
        Log.Error($"{LOG_TAG}Failed to find screen: {screenName}");
        return false;
    }

    public void ShowPreviousScreen(Action? onComplete = null) => _pMainScreenFlow.ShowPreviousScreen(onComplete);

    public void ShowNoScreen(bool doClearHistory = false, bool doAddCurrentScreenToHistory = true, Action? onComplete = null) =>
        _pMainScreenFlow.ShowNoScreen(doClearHistory, doAddCurrentScreenToHistory, onComplete);

    /// <summary>In a flow of its own on top of the others, until the screen ends it. False when it can't be shown.</summary>
    public bool ShowPopupOverlay(ScreenBase screen, Action? onShowComplete = null, Action? onFlowEnd = null)
    {
        // Declared before the call so that the callback can capture it. The callback runs when the
        // flow ends, by which time the variable is set.
        ScreenFlow? flow = null;
        flow = CreateScreenFlow(() =>
        {
            // Runs while the flow is still in use. With a maximum of 4 and three popups open over
            // the main flow, a popup requested here finds no free flow.
            onFlowEnd?.Invoke();
            DestroyScreenFlow(flow);
        });
        if (flow is null)
        {
            Log.Error(LOG_TAG + "ShowScreenInNewFlow: Failed to create new flow");
            return false;
        }
        if (flow.ShowScreen(screen, onComplete: onShowComplete))
            return true;
        // The screen was refused, so the flow goes straight back to the pool and onFlowEnd isn't
        // called.
        DestroyScreenFlow(flow);
        return false;
    }

    /// <summary>None when all are in use.</summary>
    public ScreenFlow? CreateScreenFlow(Action? onFlowEnd)
    {
        if (_screenFlowPool.Allocate() is not { } flow)
            return null;
        flow._pOnEnd += onFlowEnd;
        _activeScreenFlows.Add(flow);
        return flow;
    }

    public void DestroyScreenFlow(ScreenFlow? flow)
    {
        if (flow is null)
            return;
        _activeScreenFlows.Remove(flow);
        // Has to come before Free, so that the next user doesn't inherit the end callback or the
        // history.
        flow.Reset();
        _screenFlowPool.Free(flow);
        // Removing a flow from the list raises nothing by itself, so the top screen and the
        // location are worked out again here.
        OnScreenChanged();
    }

    protected override void OnCreated()
    {
        Facades<ScreenFacade>.Register(this);
        ScreenBase._pOnScreenDepthChanged += OnScreenDepthChanged;
        BackButtonHandler._pOnDeviceBackButtonPressed += OnDeviceBackButtonPressed;
        // Must precede CreateScreenFlow, which allocates from it. The maximum is read here, and
        // needs to be at least 1 for the main flow.
        _screenFlowPool = new ObjectPool<ScreenFlow>(_screenFlowCountMax, MakeFlow);
        _pMainScreenFlow = CreateScreenFlow(null)!;
        Object.KeepAcrossScenes();
    }

    /// <summary>Screens that the scene brings along.</summary>
    protected override void OnStart()
    {
        // Holds one job open around the loop, so that sorting and notifying happen once for the
        // whole scene and not once for each screen.
        BeginRegisteringScreens();
        foreach (var screen in GetAllInChildren<ScreenBase>(includeInactive: true))
            if (!_screens.Contains(screen))
                RegisterScreen(screen);
        EndRegisteringScreens();
    }

    protected override void OnDestroyed()
    {
        // The events are static and would otherwise keep calling a destroyed facade.
        ScreenBase._pOnScreenDepthChanged -= OnScreenDepthChanged;
        BackButtonHandler._pOnDeviceBackButtonPressed -= OnDeviceBackButtonPressed;
    }

    private static int CompareFlows(ScreenFlow a, ScreenFlow b) => DepthOf(a).CompareTo(DepthOf(b));

    /// <summary>A flow that shows nothing comes last.</summary>
    private static int DepthOf(ScreenFlow flow) => flow._pCurrentScreen.OrNone()?._pDepth ?? int.MaxValue;

    private ScreenFlow MakeFlow()
    {
        var flow = new ScreenFlow();
        // Subscribed once, when the flow is made, and kept through each reuse, as Reset leaves
        // this event alone.
        flow._pOnScreenChanged += OnScreenChanged;
        return flow;
    }

    private void OnScreenDepthChanged(ScreenBase screen) => RefreshScreenOrder();

    private void OnEndScreenRegistrationJobs()
    {
        RefreshScreenOrder();
        // Counts by index because a hook may register more screens, and a foreach would throw when
        // the list changes.
        for (int i = 0; i < _screens.Count; i++)
            if (_screens[i])
                _screens[i].OnNewScreensRegistered();
    }

    private void RefreshScreenOrder()
    {
        // Depth changes during a batch are left to the end of the batch, which sorts anyway.
        if (_screenRegistrationJobs._pHasJobs)
            return;
        _screens.RemoveAll(static screen => !screen);
        ScreenBase[] sorted = [.. _screens];
        Array.Sort(sorted, ByDepth);
        // Depths 5, 20 and 10 get the indices 0, 2 and 1. Screens of equal depth may land in
        // either order, as Array.Sort isn't stable.
        for (int i = 0; i < sorted.Length; i++)
            sorted[i].Transform.SiblingIndex = i;
    }

    private void OnScreenChanged()
    {
        // Comes first, since both the top screen and the location are read from this order.
        _activeScreenFlows.Sort(CompareFlows);
        var current = FindTopScreen();
        if (current != _currentScreen)
        {
            _currentScreen = current;
            _pOnCurrentScreenChanged.Raise();
        }
        // A main flow on Hub under a popup Shop gives "Hub.Shop". OfType drops the nulls of flows
        // that show nothing, so they leave no stray full stop.
        string location = string.Join('.', _activeScreenFlows.Select(static flow => flow._pCurrentScreen.OrNone()?._pScreenName).OfType<string>());
        if (location == _pCurrentLocation)
            return;
        // Both locations are set before the event, so that handlers can compare them.
        _pPreviousLocation = _pCurrentLocation;
        _pCurrentLocation = location;
        _pOnCurrentLocationChanged.Raise();
    }

    private ScreenBase? FindTopScreen()
    {
        // Walks down from the top and passes over flows that are empty or show a layer. Null means
        // that no flow has an ordinary screen.
        for (int i = _activeScreenFlows.Count - 1; i >= 0; i--)
            if (_activeScreenFlows[i]._pCurrentScreen.OrNone() is { _isLayer: false } screen)
                return screen;
        return null;
    }

    private void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        // Only the topmost screen is asked, and only if no earlier handler has taken the press.
        if (!isHandled)
            _pCurrentScreen.OrNone()?.NotifyDeviceBackButtonPressed(ref isHandled);
    }
}
