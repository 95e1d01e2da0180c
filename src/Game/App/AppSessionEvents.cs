using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace OrvikEngine;

/// <summary>
/// Makes sessions of openings: after a short absence the old one goes on, after a long one a new one begins. Adds up how
/// long the player has played.
/// </summary>
public static class AppSessionEvents
{
    private const double LongestBreakSeconds = 600;

    private static readonly PlayerPrefsValue<bool> _isNewSession = new(
        "SSFC_INS",
        PlayerPrefsUtils.GetBool,
        PlayerPrefsUtils.SetBool,
        defaultValue: true
    );
    private static readonly PlayerPrefsValue<float> _currSessionLength = new("SSFC_CSLN", Preferences.GetFloat, Preferences.SetFloat, 0);
    private static readonly PlayerPrefsValue<float> _prevSessionsLength = new("SSFC_PSLN", Preferences.GetFloat, Preferences.SetFloat, 0);

    private static bool _isListening;
    private static Action? _onBeginSession;
    private static Action? _onEndSession;

    static AppSessionEvents() =>
        StaticState.OnReset(() =>
        {
            _isListening = false;
            _onBeginSession = _onEndSession = null;
        });

    public static event Action _pOnBeginSession
    {
        add
        {
            Listen();
            _onBeginSession += value;
        }
        remove => _onBeginSession -= value;
    }

    /// <summary>When the player comes back after a long time, just before the new session begins.</summary>
    public static event Action _pOnEndSession
    {
        add
        {
            Listen();
            _onEndSession += value;
        }
        remove => _onEndSession -= value;
    }

    /// <summary>For whoever came too late for the event.</summary>
    public static bool _pHasAlreadyBegunNewSession => _isListening && AppOpenCloseEvents._pHasHandledAppOpen && _isNewSession._pValue;

    /// <summary>In seconds.</summary>
    public static float _pSessionLength =>
        _currSessionLength._pValue
        + (AppOpenCloseEvents._pHasHandledAppOpen ? (float)AppOpenCloseEvents._pAppOpenTimeSpan.TotalSeconds : 0);

    /// <summary>All that was ever played, in seconds.</summary>
    public static float _pAllSessionsLength => _prevSessionsLength._pValue + _pSessionLength;

    /// <summary>Of the session that ends, while it is being told.</summary>
    public static float _pEndSessionLength => _currSessionLength._pValue;

    private static void Listen()
    {
        if (_isListening)
            return;
        _isListening = true;
        if (AppOpenCloseEvents._pHasHandledAppOpen)
            OnAppOpened();
        AppOpenCloseEvents._pOnAppOpen += OnAppOpened;
        AppOpenCloseEvents._pOnAppClose += OnAppClosed;
    }

    private static void OnAppOpened()
    {
        bool hasPlayedBefore = AppOpenCloseEvents._pHasAppClosedTime;
        _isNewSession._pValue = !hasPlayedBefore || AppOpenCloseEvents._pAppClosedTimeSpan.TotalSeconds > LongestBreakSeconds;
        if (!_isNewSession._pValue)
            return;
        if (hasPlayedBefore)
            _onEndSession.Raise();
        _prevSessionsLength._pValue += _currSessionLength._pValue;
        _currSessionLength._pValue = 0;
        _onBeginSession.Raise();
    }

    private static void OnAppClosed() => _currSessionLength._pValue += (float)AppOpenCloseEvents._pAppOpenTimeSpan.TotalSeconds;
}
