using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>
/// Tells when the game is opened and closed: each once, in turn. Minimising and quitting close it, losing the focus
/// doesn't. The time of the last closing is kept for the next run.
/// </summary>
public sealed class AppOpenCloseEvents : Component
{
    private static readonly PlayerPrefsValue<DateTime> _appClosedTime = new(
        "AOCE_ACT",
        PlayerPrefsUtils.GetDateTime,
        PlayerPrefsUtils.SetDateTime,
        DateTime.MinValue
    );

    private static AppOpenCloseEvents? _pInstance;
    private static Action? _onAppOpen;
    private static Action? _onAppClose;
    private static DateTime _appOpenedTime;

    static AppOpenCloseEvents() =>
        StaticState.OnReset(() =>
        {
            _pInstance = null;
            _onAppOpen = _onAppClose = null;
            _pHasHandledAppOpen = false;
            _appOpenedTime = default;
        });

    public static event Action _pOnAppOpen
    {
        add
        {
            EnsureInstance();
            _onAppOpen += value;
        }
        remove => _onAppOpen -= value;
    }

    /// <summary>Whoever has something to store does it now.</summary>
    public static event Action _pOnAppClose
    {
        add
        {
            EnsureInstance();
            _onAppClose += value;
        }
        remove => _onAppClose -= value;
    }

    public static bool _pHasHandledAppOpen { get; private set; }

    public static bool _pHasAppClosedTime => _appClosedTime._pValue != DateTime.MinValue;

    /// <summary>Since the last closing.</summary>
    public static TimeSpan _pAppClosedTimeSpan => InternetTime._pFallbackNow - _appClosedTime._pValue;

    /// <summary>Since the last opening.</summary>
    public static TimeSpan _pAppOpenTimeSpan => InternetTime._pFallbackNow - _appOpenedTime;

    public static void EnsureInstance()
    {
        if (!_pInstance)
            new SceneObject(nameof(AppOpenCloseEvents)).Add<AppOpenCloseEvents>();
    }

    protected override void OnCreated()
    {
        if (_pInstance)
        {
            Log.Error("[AppOpenCloseEvents] Singleton instance already exists", this);
            Destroy();
            return;
        }
        _pInstance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnStart() => Open();

    protected override void OnApplicationPaused(bool isPaused)
    {
        if (isPaused)
            Close();
        else
            Open();
    }

    protected override void OnApplicationQuitting() => Close();

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(_pInstance, this))
            return;
        _pInstance = null;
        Close();
    }

    private static void Open()
    {
        if (_pHasHandledAppOpen)
            return;
        _appOpenedTime = InternetTime._pFallbackNow;
        _onAppOpen.Raise();
        _pHasHandledAppOpen = true;
    }

    private static void Close()
    {
        if (!_pHasHandledAppOpen)
            return;
        _appClosedTime._pValue = InternetTime._pFallbackNow;
        _onAppClose.Raise();
        _pHasHandledAppOpen = false;
    }
}
