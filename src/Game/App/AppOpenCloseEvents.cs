using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App;

/// <summary>
/// Tells when the game is opened and closed, each once and in turn. Minimising and quitting close it, losing the focus doesn't.
/// The time of the last closing is kept for the next run.
/// </summary>
public sealed class AppOpenCloseEvents : OneInRun<AppOpenCloseEvents>
{
    private static readonly Saved<DateTime> _appClosedTime = Saved.Moment("AOCE_ACT", ofDevice: true);

    private static Action? _onAppOpen;
    private static Action? _onAppClose;

    /// <summary>Time on the program's own clock, which no server corrects.</summary>
    private static double _appOpenedTime;

    static AppOpenCloseEvents() =>
        StaticState.OnReset(() =>
        {
            _onAppOpen = _onAppClose = null;
            HasHandledAppOpen = false;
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

    public static bool HasAppClosedTime => _appClosedTime.Value != default;

    /// <summary>Time since the last closing by the device's clock, because no server has corrected it yet when the game starts.</summary>
    public static TimeSpan AppClosedTimeSpan => DeviceClock.UtcNow - _appClosedTime.Value;

    /// <summary>Time since the last opening.</summary>
    public static TimeSpan AppOpenTimeSpan => TimeSpan.FromSeconds(Clock.RealTime - _appOpenedTime);

    public static void EnsureInstance()
    {
        if (Instance is null)
            new SceneObject(nameof(AppOpenCloseEvents)).Add<AppOpenCloseEvents>();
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

    protected override void OnEnd() => Close();

    private static void Open()
    {
        if (HasHandledAppOpen)
            return;
        _appOpenedTime = Clock.RealTime;
        _onAppOpen.Raise();
        HasHandledAppOpen = true;
    }

    private static void Close()
    {
        if (!HasHandledAppOpen)
            return;
        _appClosedTime.Value = DeviceClock.UtcNow;
        _onAppClose.Raise();
        HasHandledAppOpen = false;
    }
}
