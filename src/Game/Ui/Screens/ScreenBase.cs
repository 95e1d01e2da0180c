using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

public enum ScreenTweenType
{
    Idle,
    TweenIn,
    TweenOut,
}

/// <summary>
/// The root of every screen, and of every layer that several screens share. A screen waits inactive until a flow shows it;
/// it may move in and out, and it takes its layers along. Screen classes override the hooks and call the base.
/// </summary>
public abstract partial class ScreenBase : Component
{
    /// <summary>A layer is never the current screen.</summary>
    public bool _isLayer;

    public bool _isUseSecondaryRootCanvas;

    /// <summary>Kept inside the part of the window that nothing covers.</summary>
    public InterfaceRect? _screenSafeRect;

    [Designer]
    private int _screenDepth;

    private IScreenTweener[] _tweeners = [];
    private Canvas? _canvas;
    private FadeGroup? _panel;
    private ScreenFlow? _screenFlow;
    private Action? _onNextShowComplete;
    private Action? _onNextHardExitComplete;
    private Action? _onNextSoftExitComplete;
    private bool _isVisible;
    private bool _initialised;
    private Platform.Mathematics.Rect _lastSafeArea;

    static ScreenBase() => StaticState.OnReset(() => _pOnScreenDepthChanged = null);

    public static event Action<ScreenBase>? _pOnScreenDepthChanged;

    public event Action? _pOnShowScreen;

    public event Action? _pOnShowComplete;

    public event Action? _pOnExitScreen;

    public event Action? _pOnExitComplete;

    /// <summary>Says whether the content changed, too.</summary>
    public event Action<bool>? _pOnLayoutChanged;

    public bool _pIsShowing { get; private set; }

    public ScreenTweenType _pCurrentTweenType { get; private set; }

    public bool _pIsTweening => _pCurrentTweenType != ScreenTweenType.Idle;

    /// <summary>On its way out, but still to be seen.</summary>
    public bool _pIsLeaving => _pCurrentTweenType == ScreenTweenType.TweenOut;

    public Canvas? _pCanvas => _canvas.OrNone();

    public float _pAlpha
    {
        get => _panel.OrNone()?.Alpha ?? 1;
        set
        {
            if (_panel)
                _panel!.Alpha = value;
        }
    }

    /// <summary>Higher screens are drawn over lower ones.</summary>
    public int _pDepth
    {
        get => _screenDepth;
        set
        {
            if (_screenDepth == value)
                return;
            _screenDepth = value;
            if (_canvas)
                _canvas!.SortingOrder = value;
            _pOnScreenDepthChanged.Raise(this);
        }
    }

    public string _pScreenName => Object.Name;

    /// <summary>The flow that shows the screen now.</summary>
    public ScreenFlow? _pScreenFlow => _screenFlow;

    /// <summary>By the facade, once.</summary>
    public void RegisterScreen()
    {
        if (!_canvas)
        {
            _canvas = Get<Canvas>();
            if (_canvas)
                _canvas!.SortingOrder = _screenDepth;
        }
        _panel = Get<FadeGroup>();
        OnRegisterScreen();
    }

    /// <summary>False when another flow shows the screen already; nothing happens then.</summary>
    public bool ShowScreen(ScreenFlow? screenFlow, Action? onComplete = null)
    {
        if (!_initialised)
            Initialise();
        if (_screenFlow is not null && !ReferenceEquals(_screenFlow, screenFlow))
        {
            Log.Error(
                $"ShowScreen: '{Name}' already has a different screen flow set, ie already shown in a different flow!",
                this
            );
            return false;
        }
        if (_pIsLeaving)
            OnScreenExitComplete();
        _screenFlow = _screenFlowForNavigateEndFlow = screenFlow;
        _useOfScreenFlow = screenFlow?._pUse ?? 0;
        Object.SetActive(true);
        _isVisible = true;
        bool wasShowing = _pIsShowing;
        OnShowScreen();
        _pIsShowing = true;
        _onNextShowComplete += onComplete;
        if (!wasShowing && BeginTweens(isIn: true))
            _pCurrentTweenType = ScreenTweenType.TweenIn;
        else
            OnScreenShowComplete();
        return true;
    }

    /// <summary>In a transition the next screen waits for whatever blocks it.</summary>
    public void ExitScreen(bool isScreenTransition, bool isForceExitImmediate = false)
    {
        OnExitScreen();
        if (isScreenTransition && _screenFlow is { } flow)
        {
            var transition = flow._pTransitionManager;
            transition.BeginBlockNextScreenJob();
            _onNextSoftExitComplete += transition.EndBlockNextScreenJob;
        }
        if (!isForceExitImmediate && BeginTweens(isIn: false))
            _pCurrentTweenType = ScreenTweenType.TweenOut;
        else
            OnScreenExitComplete();
    }

    /// <summary>Takes a screen away that was just coming in.</summary>
    public void CancelShowScreen()
    {
        if (!_isVisible)
            return;
        _onNextShowComplete = null;
        ExitScreen(isScreenTransition: false, isForceExitImmediate: true);
    }

    public void NotifyLayoutChanged(bool hasContentChanged) => _pOnLayoutChanged.Raise(hasContentChanged);

    public void NotifyDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled)
            return;
        OnDeviceBackButtonPressed(ref isHandled);
        for (int i = 0; i < _layers.Count && !isHandled; i++)
            if (_layers[i] && _layers[i]._pIsShowing)
                _layers[i].OnDeviceBackButtonPressed(ref isHandled);
    }

    /// <summary>The text in the player's language, or the key itself.</summary>
    public static string Localise(string key)
    {
        string text = LocalisationFacade.Instance.GetString(key);
        return text.Length > 0 ? text : key;
    }

    /// <summary>On every screen after each batch of new ones: the time to take layers, again and again.</summary>
    protected internal virtual void OnNewScreensRegistered() { }

    /// <summary>The time to connect buttons and events.</summary>
    protected virtual void OnRegisterScreen() { }

    /// <summary>Before the first show.</summary>
    protected virtual void OnInitialise() { }

    protected virtual void OnShowScreen()
    {
        _pOnShowScreen.Raise();
        RefeshScreenSafe();
    }

    protected virtual void OnExitScreen() => _pOnExitScreen.Raise();

    protected virtual void OnScreenShowComplete()
    {
        foreach (var tweener in _tweeners)
            if (tweener is { _pIsAutoTweenIn: true, _pIsTweeningIn: true })
                tweener.ForceEndTween();
        RunOnce(ref _onNextShowComplete);
        _pOnShowComplete.Raise();
    }

    protected virtual void OnScreenExitComplete()
    {
        foreach (var tweener in _tweeners)
            if (tweener is { _pIsAutoTweenOut: true, _pIsTweeningOut: true })
                tweener.ForceEndTween();
        _isVisible = _pIsShowing = false;
        _screenFlow = null;
        _pCurrentTweenType = ScreenTweenType.Idle;
        Object.SetActive(false);
        _pOnExitComplete.Raise();
        RunOnce(ref _onNextHardExitComplete);
        CheckScreenSoftExitComplete();
    }

    /// <summary>Nothing holds the next screen back any more.</summary>
    protected virtual void OnScreenSoftExitComplete() { }

    /// <summary>A screen that uses the back button sets the flag.</summary>
    protected virtual void OnDeviceBackButtonPressed(ref bool isHandled) { }

    protected override void OnUpdate()
    {
        if (_pCurrentTweenType == ScreenTweenType.TweenIn && !IsAnyTweening(isIn: true))
        {
            _pCurrentTweenType = ScreenTweenType.Idle;
            OnScreenShowComplete();
        }
        else if (_pCurrentTweenType == ScreenTweenType.TweenOut)
        {
            if (!IsAnyTweening(isIn: false))
                OnScreenExitComplete();
            else if (!IsAnyTweening(isIn: false, onlyBlocking: true))
                CheckScreenSoftExitComplete();
        }
        RefeshScreenSafe();
    }

    private static void RunOnce(ref Action? callbacks)
    {
        var pending = callbacks;
        callbacks = null;
        pending?.Invoke();
    }

    private void Initialise()
    {
        _tweeners = GetAllInChildren<IScreenTweener>(includeInactive: true);
        _initialised = true;
        foreach (var text in GetAllInChildren<OrvikTextLocalize>(includeInactive: true))
            text.AssignTextFromKey();
        OnInitialise();
    }

    /// <summary>True when at least one began.</summary>
    private bool BeginTweens(bool isIn)
    {
        bool hasBegun = false;
        foreach (var tweener in _tweeners)
        {
            if (!(isIn ? tweener._pIsAutoTweenIn : tweener._pIsAutoTweenOut))
                continue;
            hasBegun = true;
            if (isIn)
                tweener.BeginAutoTweenIn();
            else
                tweener.BeginAutoTweenOut();
        }
        return hasBegun;
    }

    private bool IsAnyTweening(bool isIn, bool onlyBlocking = false)
    {
        foreach (var tweener in _tweeners)
        {
            bool isTweening = isIn
                ? tweener is { _pIsAutoTweenIn: true, _pIsTweeningIn: true }
                : tweener is { _pIsAutoTweenOut: true, _pIsTweeningOut: true };
            if (isTweening && (!onlyBlocking || tweener._pIsAutoTweenOutBlocking))
                return true;
        }
        return false;
    }

    private void CheckScreenSoftExitComplete()
    {
        if (_onNextSoftExitComplete is null)
            return;
        RunOnce(ref _onNextSoftExitComplete);
        OnScreenSoftExitComplete();
    }

    private void RefeshScreenSafe()
    {
        var area = Platform.Rendering.Screen.SafeArea;
        if (!_screenSafeRect || area == _lastSafeArea)
            return;
        _lastSafeArea = area;
        var window = new System.Numerics.Vector2(Platform.Rendering.Screen.Width, Platform.Rendering.Screen.Height);
        _screenSafeRect!.AnchorMin = area.Min / window;
        _screenSafeRect.AnchorMax = area.Max / window;
    }
}
