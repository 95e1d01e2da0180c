using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.App;

/// <summary>
/// Decides which openings belong to one session: after a short absence the old session goes on, after a long one a new one
/// begins. Whoever only comes back from an ad or a payment was never gone. Adds up how long the player has played.
/// </summary>
public static class AppSessionEvents
{
    private static readonly Saved<bool> _isNewSession = Saved.Bool("SSFC_INS", true, ofDevice: true);
    private static readonly Saved<float> _currSessionLength = Saved.Float("SSFC_CSLN", ofDevice: true);
    private static readonly Saved<float> _prevSessionsLength = Saved.Float("SSFC_PSLN", ofDevice: true);

    private static bool _isListening;
    private static Action? _onBeginSession;
    private static Action? _onEndSession;
    private static Action? _onResumeSession;

    static AppSessionEvents() =>
        StaticState.OnReset(() =>
        {
            _isListening = false;
            EndSessionLength = null;
            _onBeginSession = _onEndSession = _onResumeSession = null;
        });

    public static event Action SessionBegan
    {
        add
        {
            Listen();
            _onBeginSession += value;
        }
        remove => _onBeginSession -= value;
    }

    /// <summary>The player has come back after a long time. Raised just before the new session begins.</summary>
    public static event Action SessionEnded
    {
        add
        {
            Listen();
            _onEndSession += value;
        }
        remove => _onEndSession -= value;
    }

    /// <summary>The player comes back after a short break, and the old session goes on.</summary>
    public static event Action SessionResumed
    {
        add
        {
            Listen();
            _onResumeSession += value;
        }
        remove => _onResumeSession -= value;
    }

    /// <summary>True if the session had begun before the caller could listen to its event. To be asked after listening.</summary>
    public static bool HasAlreadyBegunNewSession => IsInSession && _isNewSession.Value;

    /// <summary>True if an old session went on before the caller could listen to that event.</summary>
    public static bool HasAlreadyResumedOldSession => IsInSession && !_isNewSession.Value;

    /// <summary>Length of the current session, in seconds.</summary>
    public static float SessionLength =>
        _currSessionLength.Value + (AppOpenCloseEvents.HasHandledAppOpen ? (float)AppOpenCloseEvents.AppOpenTimeSpan.TotalSeconds : 0);

    /// <summary>Length of all sessions together, in seconds.</summary>
    public static float AllSessionsLength => _prevSessionsLength.Value + SessionLength;

    /// <summary>Length of the session that ended when the current one began, in seconds. Null before one has ended in this run.</summary>
    public static float? EndSessionLength { get; private set; }

    private static bool IsInSession => _isListening && AppOpenCloseEvents.HasHandledAppOpen;

    private static void Listen()
    {
        if (_isListening)
            return;
        _isListening = true;
        if (AppOpenCloseEvents.HasHandledAppOpen)
            OnAppOpened();
        AppOpenCloseEvents.AppOpened += OnAppOpened;
        AppOpenCloseEvents.AppClosed += OnAppClosed;
    }

    private static void OnAppOpened()
    {
        if (AppOpenCloseEvents.IsOnErrand)
            return;
        bool hasPlayedBefore = AppOpenCloseEvents.HasAppClosedTime;
        if (hasPlayedBefore && AppOpenCloseEvents.AppClosedTimeSpan.TotalSeconds <= GameData.Instance.LongestBreak)
        {
            _isNewSession.Value = false;
            _onResumeSession.Raise();
            return;
        }
        if (hasPlayedBefore)
        {
            EndSessionLength = _currSessionLength.Value;
            _onEndSession.Raise();
        }
        _isNewSession.Value = true;
        _prevSessionsLength.Value += _currSessionLength.Value;
        _currSessionLength.Value = 0;
        _onBeginSession.Raise();
    }

    private static void OnAppClosed()
    {
        if (!AppOpenCloseEvents.IsOnErrand)
            _currSessionLength.Value += (float)AppOpenCloseEvents.AppOpenTimeSpan.TotalSeconds;
    }
}
