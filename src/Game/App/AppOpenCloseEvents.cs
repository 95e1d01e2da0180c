using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App;

/// <summary>
/// Tells when the game is opened and closed, each once and in turn. Minimising and quitting close it, losing the focus doesn't.
/// The time of the last closing is kept for the next run.
/// </summary>
public sealed class AppOpenCloseEvents : OneInRun<AppOpenCloseEvents>
{
    private static readonly BooleanStateRequests _errands = new("Errands out of the game");
    private static readonly Saved<DateTime> _appClosedTime = Saved.Moment("AOCE_ACT", ofDevice: true);

    private static Action? _onAppOpen;
    private static Action? _onAppClose;

    /// <summary>Time on the program's own clock, which no server corrects.</summary>
    private static double _appOpenedTime;

    static AppOpenCloseEvents() =>
        StaticState.OnReset(() =>
        {
            _onAppOpen = _onAppClose = null;
            HasHandledAppOpen = IsOnErrand = false;
            _appOpenedTime = 0;
        });

    public static event Action AppOpened
    {
        add
        {
            EnsureInstance();
            _onAppOpen += value;
        }
        remove => _onAppOpen -= value;
    }

    /// <summary>The game is put away or quits. Handlers store here what they have to keep.</summary>
    public static event Action AppClosed
    {
        add
        {
            EnsureInstance();
            _onAppClose += value;
        }
        remove => _onAppClose -= value;
    }

    public static bool HasHandledAppOpen { get; private set; }

    /// <summary>
    /// The player has put the game away during something that it has begun, and isn't back yet. Handlers of both events can ask for it.
    /// </summary>
    public static bool IsOnErrand { get; private set; }

    public static bool HasAppClosedTime => _appClosedTime.Value != default;

    /// <summary>Time since the last closing by the device's clock, because no server has corrected it yet when the game starts.</summary>
    public static TimeSpan AppClosedTimeSpan => DeviceClock.UtcNow - _appClosedTime.Value;

    /// <summary>Time since the last opening.</summary>
    public static TimeSpan AppOpenTimeSpan => TimeSpan.FromSeconds(Clock.RealTime - _appOpenedTime);

    /// <summary>Tells that something begins, or ends, that may lead the player out of the game, such as a payment in a browser.</summary>
    public static void RequestErrand(bool isUnderWay, object requester) => _errands.RequestState(isUnderWay, requester);

    public static void EnsureInstance()
    {
        if (Instance is null)
            new SceneObject(nameof(AppOpenCloseEvents)).Add<AppOpenCloseEvents>();
    }

    protected override void OnStart() => Open();

    protected override void OnApplicationPaused(bool isPaused)
    {
        if (isPaused)
            Close(mayBeErrand: true);
        else
            Open();
    }

    protected override void OnApplicationQuitting() => Close();

    protected override void OnEnd() => Close();

    private static void Open()
    {
        if (HasHandledAppOpen)
            return;
        _appOpenedTime = Clock.RealTime;
        _onAppOpen.Raise();
        (IsOnErrand, HasHandledAppOpen) = (false, true);
    }

    private static void Close(bool mayBeErrand = false)
    {
        if (!HasHandledAppOpen)
            return;
        IsOnErrand = mayBeErrand && _errands.IsOn;
        _appClosedTime.Value = DeviceClock.UtcNow;
        _onAppClose.Raise();
        HasHandledAppOpen = false;
    }
}
