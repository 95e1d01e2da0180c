using System.Numerics;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// The root of every screen, and of every layer that several screens share. A screen waits inactive until a flow shows it;
/// it may move in and out, and it takes its layers along. Screen classes override the hooks and call the base.
/// </summary>
public abstract partial class ScreenBase : Component
{
    /// <summary>A layer is never the current screen.</summary>
    public bool IsLayer;

    /// <summary>It stands on the facade's second canvas, which fills every window.</summary>
    public bool IsUseSecondaryRootCanvas;

    /// <summary>On a page as large as the window: kept inside the part of it that nothing covers.</summary>
    public InterfaceRect? ScreenSafeRect;

    [Designer]
    private int _screenDepth;

    private readonly AutoEvent _shown = new();
    private readonly AutoEvent _softExited = new();
    private Canvas? _canvas;
    private FadeGroup? _panel;
    private ScreenFlow? _screenFlow;
    private bool _isVisible;
    private bool _initialised;
    private Rect _lastSafeArea;

    public static event Action<ScreenBase>? ScreenDepthChanged;

    public event Action? Showing;

    /// <summary>All that moves in has arrived.</summary>
    public event Action? Shown;

    public event Action? Exiting;

    /// <summary>Nothing of it is to be seen any more.</summary>
    public event Action? Exited;

    /// <summary>The window has got another shape, or, with true, the screen another content.</summary>
    public event Action<bool>? LayoutChanged;

    public bool IsShowing { get; private set; }

    /// <summary>Shown by hand, outside of all flows.</summary>
    public bool IsManualShow => IsShowing && _screenFlow is null;

    public Canvas? Canvas => _canvas.OrNone();

    public float Alpha
    {
        get => _panel.OrNone()?.Alpha ?? 1;
        set
        {
            if (_panel)
                _panel.Alpha = value;
        }
    }

    /// <summary>Higher screens are drawn over lower ones.</summary>
    public int Depth
    {
        get => _screenDepth;
        set
        {
            if (_screenDepth == value)
                return;
            _screenDepth = value;
            if (_canvas)
                _canvas.SortingOrder = value;
            ScreenDepthChanged.Raise(this);
        }
    }

    public string ScreenName => Object.Name;

    /// <summary>Shown only on the way to somewhere else, which it uncovers by itself.</summary>
    public virtual bool IsPassage => false;

    /// <summary>The way back leads here, too.</summary>
    public virtual bool IsOnWayBack => !IsPassage;

    /// <summary>It plays over the same 3D view as the screens around it, which nothing hides when they change.</summary>
    public virtual bool ContinuesView => false;

    /// <summary>All ways lead back to it.</summary>
    public virtual bool IsTopLevelMenu => false;

    /// <summary>The flow that shows the screen now.</summary>
    public ScreenFlow? ScreenFlow => _screenFlow;

    /// <summary>By the facade.</summary>
    public void RegisterScreen()
    {
        if (!_canvas)
        {
            _canvas = Get<Canvas>();
            if (_canvas)
                _canvas.SortingOrder = _screenDepth;
        }
        _panel = Get<FadeGroup>();
        Events.Raise(OnRegisterScreen);
    }

    /// <summary>By the facade.</summary>
    public void NotifyNewScreensRegistered() => Events.Raise(OnNewScreensRegistered);

    /// <summary>Before the first show.</summary>
    public void Initialise()
    {
        _tweeners = GetAllInChildren<IScreenTweener>(includeInactive: true);
        _initialised = true;
        foreach (var text in GetAllInChildren<LocalisedText>(includeInactive: true))
            text.AssignTextFromKey();
        Events.Raise(OnInitialise);
    }

    /// <summary>
    /// Takes the screen from a flow that it is just leaving. False, with an error in the log, when another flow shows it.
    /// </summary>
    public bool TryFreeFor(ScreenFlow? screenFlow)
    {
        if (IsLeaving && !ReferenceEquals(_screenFlow, screenFlow))
            EndTweenOut();
        if (_screenFlow is null || ReferenceEquals(_screenFlow, screenFlow))
            return true;
        Log.Error($"ShowScreen: '{Name}' already has a different screen flow set, ie already shown in a different flow!", this);
        return false;
    }

    /// <summary>False when another flow shows the screen already; nothing happens then.</summary>
    public bool ShowScreen(ScreenFlow? screenFlow, Action? onComplete = null)
    {
        if (!_initialised)
            Initialise();
        if (!TryFreeFor(screenFlow))
            return false;
        if (IsLeaving)
            EndTweenOut();
        _screenFlow = screenFlow;
        RememberFlow();
        Object.SetActive(true);
        _isVisible = true;
        bool wasShowing = IsShowing;
        Events.Raise(OnShowScreen);
        // The hook may have led on to another screen.
        if (!_isVisible)
            return true;
        IsShowing = true;
        _shown.AddNext(onComplete);
        bool isMoving = !wasShowing && BeginAutoTweenIn();
        CurrentTweenType = isMoving ? ScreenTweenType.TweenIn : ScreenTweenType.Idle;
        if (!isMoving)
            Events.Raise(OnScreenShowComplete);
        return true;
    }

    /// <summary>In a transition the next screen waits for whatever blocks it.</summary>
    public void ExitScreen(bool isScreenTransition, bool isForceExitImmediate = false)
    {
        Events.Raise(OnExitScreen);
        if (isScreenTransition && _screenFlow is { } flow)
        {
            var transition = flow.TransitionManager;
            transition.BeginBlockNextScreenJob();
            _softExited.AddNext(transition.EndBlockNextScreenJob);
        }
        if (!isForceExitImmediate && BeginAutoTweenOut())
            CurrentTweenType = ScreenTweenType.TweenOut;
        else
            Events.Raise(OnScreenExitComplete);
    }

    /// <summary>Takes a screen away that was just coming in.</summary>
    public void CancelShowScreen()
    {
        if (!_isVisible)
            return;
        _shown.ClearNext();
        ExitScreen(isScreenTransition: false, isForceExitImmediate: true);
    }

    public void CheckScreenSoftExitComplete()
    {
        if (!_softExited.IsAwaited)
            return;
        _softExited.Raise();
        Events.Raise(OnScreenSoftExitComplete);
    }

    public void NotifyDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled)
            return;
        OnDeviceBackButtonPressed(ref isHandled);
        for (int i = 0; i < _layers.Count && !isHandled; i++)
            if (_layers[i] && _layers[i].IsShowing)
                _layers[i].OnDeviceBackButtonPressed(ref isHandled);
    }

    public void NotifyLayoutChanged(bool hasContentChanged) => LayoutChanged.Raise(hasContentChanged);

    /// <summary>On every screen after each batch of new ones: the time to take layers, again and again.</summary>
    protected virtual void OnNewScreensRegistered() { }

    /// <summary>The time to connect buttons and events.</summary>
    protected virtual void OnRegisterScreen() { }

    /// <summary>Before the first show.</summary>
    protected virtual void OnInitialise() { }

    protected virtual void OnShowScreen()
    {
        Showing.Raise();
        FitIntoSafeArea();
    }

    protected virtual void OnExitScreen() => Exiting.Raise();

    protected virtual void OnScreenShowComplete()
    {
        ForceEndTransitionWidgetsAutoTweenIn();
        _shown.Raise();
        Shown.Raise();
    }

    protected virtual void OnScreenExitComplete()
    {
        ForceEndTransitionWidgetsAutoTweenOut();
        _isVisible = IsShowing = false;
        _screenFlow = null;
        CurrentTweenType = ScreenTweenType.Idle;
        Object.SetActive(false);
        Exited.Raise();
        CheckScreenSoftExitComplete();
        _nextShows.Start(most: 1);
    }

    /// <summary>Nothing holds the next screen back any more.</summary>
    protected virtual void OnScreenSoftExitComplete() { }

    /// <summary>A screen that uses the back button sets the flag.</summary>
    protected virtual void OnDeviceBackButtonPressed(ref bool isHandled) { }

    protected override void OnUpdate()
    {
        CheckTweens();
        if (FitIntoSafeArea())
            NotifyLayoutChanged(hasContentChanged: false);
    }

    /// <summary>A scene may take its screens along: nobody waits for them then, and a popup gives its flow back.</summary>
    protected override void OnDestroyed()
    {
        if (Application.IsQuitting)
            return;
        _shown.Raise();
        CheckScreenSoftExitComplete();
        var flow = _screenFlow;
        _screenFlow = null;
        if (flow is not null && flow.CurrentScreen == this)
            flow.End();
    }

    /// <summary>True when that has changed.</summary>
    private bool FitIntoSafeArea()
    {
        var area = Screen.SafeArea;
        if (area == _lastSafeArea)
            return false;
        _lastSafeArea = area;
        var window = new Vector2(Screen.Width, Screen.Height);
        ScreenSafeRect.OrNone()?.SetAnchors(area.Min / window, area.Max / window);
        return true;
    }
}

/// <summary>A screen that everybody finds through its class.</summary>
public abstract class ScreenBase<T> : ScreenBase
    where T : ScreenBase<T>
{
    public static T? Instance => Facades<T>.Instance.OrNone();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Facades<T>.Register((T)this);
    }
}
