using System.Numerics;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// The base of every screen, and of every layer that several screens share. A screen is inactive until a flow shows it. It may
/// move in and out, and takes its layers along. Screen classes override the hooks and call the base.
/// </summary>
public abstract partial class ScreenBase : Component
{
    /// <summary>The screen is a layer, which is never the current screen.</summary>
    public bool IsLayer;

    /// <summary>The screen belongs on the second canvas, which fills every window.</summary>
    public bool IsUseSecondaryRootCanvas;

    /// <summary>On a page as large as the window, this element is kept inside the part of it that nothing covers.</summary>
    public InterfaceRect? ScreenSafeRect;

    /// <summary>The screen's name for statistics and developers.</summary>
    public string NameForAnalytics = "";

    /// <summary>
    /// Says what the lesson about this screen will teach, as long as there is none. See <see cref="ScreenTempFtuePopup"/>.
    /// </summary>
    public string TempFtueTitle = "";
    public string TempFtueBody = "";

    private readonly AutoEvent _shown = new();
    private readonly AutoEvent _softExited = new();
    private Canvas? _canvas;
    private FadeGroup? _panel;
    private ScreenFlow? _screenFlow;
    private bool _isVisible;
    private bool _isSoftExitDue;
    private bool _initialised;
    private bool _hasShownTempFtuePopup;
    private Rect _lastSafeArea;

    public static event Action<ScreenBase>? ScreenDepthChanged;

    public event Action? Showing;

    /// <summary>Everything that moves in has arrived.</summary>
    public event Action? Shown;

    public event Action? Exiting;

    /// <summary>Nothing of the screen can be seen any more.</summary>
    public event Action? Exited;

    /// <summary>Raised with true if the screen's content has changed, and with false if only the window has another shape.</summary>
    public event Action<bool>? LayoutChanged;

    public bool IsShowing { get; private set; }

    /// <summary>False while the screen has begun something that must end before the player may go on from it.</summary>
    public bool IsReadyToExitTransition { get; protected set; } = true;

    /// <summary>The screen was shown by hand, outside of all flows.</summary>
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
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (_canvas)
                _canvas.SortingOrder = value;
            ScreenDepthChanged.Raise(this);
        }
    }

    public string ScreenName => Object.Name;

    /// <summary>The screen is only shown on the way to the next one, which it uncovers by itself.</summary>
    public virtual bool IsPassage => false;

    /// <summary>Whether it isn't dimmed while somebody speaks, because they speak of what it shows.</summary>
    public virtual bool StaysBright => false;

    /// <summary>The way back leads to this screen, too.</summary>
    public virtual bool IsOnWayBack => !IsPassage;

    /// <summary>The screen plays over the same 3D view as the screens around it, and nothing hides the view when they change.</summary>
    public virtual bool ContinuesView => false;

    /// <summary>The top of all menus: every way back ends here.</summary>
    public virtual bool IsTopLevelMenu => false;

    /// <summary>The flow that shows the screen, or null.</summary>
    public ScreenFlow? ScreenFlow => _screenFlow;

    /// <summary>Called by <see cref="ScreenStack"/>.</summary>
    public void RegisterScreen()
    {
        if (!_canvas)
        {
            _canvas = Get<Canvas>();
            if (_canvas)
                _canvas.SortingOrder = Depth;
        }
        _panel = Get<FadeGroup>();
        Events.Raise(OnRegisterScreen);
    }

    /// <summary>Called by <see cref="ScreenStack"/>.</summary>
    public void NotifyNewScreensRegistered() => Events.Raise(OnNewScreensRegistered);

    /// <summary>Called before the screen is first shown.</summary>
    public void Initialise()
    {
        _tweeners = GetAllInChildren<IScreenTweener>(includeInactive: true);
        _initialised = true;
        foreach (var text in GetAllInChildren<LocalisedText>(includeInactive: true))
            text.AssignTextFromKey();
        Events.Raise(OnInitialise);
    }

    /// <summary>
    /// Takes the screen from a flow that it is just leaving. If another flow shows it, this returns false and logs an error.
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

    /// <summary>False when another flow shows the screen already. Nothing happens then.</summary>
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

    /// <summary>In a transition, the next screen waits for the tweeners that block it.</summary>
    public void ExitScreen(bool isScreenTransition, bool isForceExitImmediate = false)
    {
        Events.Raise(OnExitScreen);
        if (isScreenTransition && _screenFlow is { } flow)
        {
            var transition = flow.Transition;
            transition.BeginBlockNextScreenJob();
            _softExited.AddNext(transition.EndBlockNextScreenJob);
        }
        _isSoftExitDue = true;
        if (!isForceExitImmediate && BeginAutoTweenOut())
            CurrentTweenType = ScreenTweenType.TweenOut;
        else
            Events.Raise(OnScreenExitComplete);
    }

    /// <summary>Takes away a screen that was just coming in.</summary>
    public void CancelShowScreen()
    {
        if (!_isVisible)
            return;
        _shown.ClearNext();
        ExitScreen(isScreenTransition: false, isForceExitImmediate: true);
    }

    public void CheckScreenSoftExitComplete()
    {
        if (!_isSoftExitDue)
            return;
        _isSoftExitDue = false;
        _softExited.Raise();
        Events.Raise(OnScreenSoftExitComplete);
    }

    public void NotifyLayoutChanged(bool hasContentChanged) => LayoutChanged.Raise(hasContentChanged);

    /// <summary>Called on every screen after each batch of new ones. Layers are taken here, each time anew.</summary>
    protected virtual void OnNewScreensRegistered() { }

    /// <summary>Called once. Buttons and events are connected here.</summary>
    protected virtual void OnRegisterScreen() { }

    /// <summary>Called before the screen is first shown.</summary>
    protected virtual void OnInitialise() { }

    protected virtual void OnShowScreen()
    {
        Showing.Raise();
        FitIntoSafeArea();
        ChangeView();
        ComicClock.Begin(ComicMotionStage.In);
        UnblockInput();
        ShowCounters(true);
    }

    protected virtual void OnExitScreen()
    {
        Exiting.Raise();
        ComicClock.Begin(ComicMotionStage.Out);
        BlockInput();
        IsIntroSequenceRunning = false;
    }

    protected virtual void OnScreenShowComplete()
    {
        ForceEndTransitionWidgetsAutoTweenIn();
        _shown.Raise();
        Shown.Raise();
        TellOfLesson();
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

    /// <summary>Called when nothing holds the next screen back any more.</summary>
    protected virtual void OnScreenSoftExitComplete() => ShowCounters(false);

    protected override void OnUpdate()
    {
        CheckTweens();
        if (FitIntoSafeArea())
            NotifyLayoutChanged(hasContentChanged: false);
        if (IsComicRunning)
            ComicClock.Advance(Clock.UnscaledDelta);
    }

    /// <summary>The scene may take the screen along: then nobody waits for it, and a popup gives its flow back.</summary>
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

    private void TellOfLesson()
    {
        if (!ScreenTempFtuePopup.IsWanted || _hasShownTempFtuePopup || TempFtueTitle.Length == 0)
            return;
        _hasShownTempFtuePopup = true;
        ScreenTempFtuePopup.Show(TempFtueTitle, TempFtueBody);
    }

    /// <summary>True when the element has got another size.</summary>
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

/// <summary>A screen that can be found through its class.</summary>
public abstract class ScreenBase<T> : ScreenBase
    where T : ScreenBase<T>
{
    public static T? Instance => Service<T>.Instance.OrNone();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Service<T>.Register((T)this);
    }
}
