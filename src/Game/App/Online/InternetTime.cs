using System.Collections;
using System.Globalization;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Platform.Web;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// The clock for everything that happens daily or while the player is away, in UTC. If a web server is given, it tells the time
/// and the device's clock carries it on. Otherwise only the device's clock counts.
/// </summary>
public sealed class InternetTime : Component, InitialisationProxy.ITarget
{
    private const string LogTag = "[InternetTime] ";

    /// <summary>Dates outside these years are refused: so close to the ends of the calendar, no time could be added or taken away.</summary>
    private const int FirstYear = 1000;
    private const int LastYear = 9000;

    private static bool _isAbsenceTold;

    /// <summary>The address of any page: every web server tells the time with its answers. Empty for none.</summary>
    public string TimeServer = "";

    /// <summary>After so many seconds the server is asked again. 0: only when the player comes back.</summary>
    public float ServerTimeSyncPeriodSecs = 3600;

    /// <summary>Start-up waits no longer than this, in seconds. 0 or below: as long as it takes.</summary>
    public float InitWaitTimeout = 3;

    private bool _isInitialised;
    private double _startTime;
    private Routine? _synchronisation;
    private double _nextSynchronisation;

    static InternetTime() => StaticState.OnReset(static () => (ServerLead, _isAbsenceTold) = (null, false));

    /// <summary>Raised with the time by which a server has just put the clock forward, or back if that is negative.</summary>
    public static event Action<TimeSpan>? Corrected;

    /// <summary>How far the server's clock is ahead of the device's. Null as long as no server has told the time.</summary>
    public static TimeSpan? ServerLead { get; private set; }

    /// <summary>False as long as the server that is to tell the time hasn't done so.</summary>
    public static bool HasInternetTime => ServerLead is not null || Service<InternetTime>.Instance is { TimeServer: "" };

    /// <summary>The time for whoever can't do with a clock that the player may have set. Only to be asked if <see cref="HasInternetTime"/> is true.</summary>
    public static DateTime InternetNow
    {
        get
        {
            if (HasInternetTime)
                return FallbackNow;
            Log.Error(LogTag + "GetNow: No valid time data");
            return DateTime.MinValue;
        }
    }

    /// <summary>The time for everybody else. Without an instance it is the device's, and the log says so once.</summary>
    public static DateTime FallbackNow
    {
        get
        {
            if (!_isAbsenceTold && !Service<InternetTime>.Instance.Exists())
            {
                _isAbsenceTold = true;
                Log.Warning(LogTag + "No InternetTime instance");
            }
            return DeviceClock.UtcNow + ServerLead.GetValueOrDefault();
        }
    }

    /// <summary>The moment at which the current day began where the player is.</summary>
    public static DateTime FallbackToday => BeginOfDay(FallbackNow);

    /// <summary>The moment at which the day began by <see cref="InternetNow"/>.</summary>
    public static DateTime InternetToday => BeginOfDay(InternetNow);

    /// <summary>The moment at which the day began by the device's clock alone.</summary>
    public static DateTime DeviceToday => BeginOfDay(DeviceClock.UtcNow);

    /// <summary>Asks the server again with the next frame.</summary>
    public static void RequestServerTimeSync()
    {
        if (Service<InternetTime>.Instance.OrNone() is { } time)
            time._nextSynchronisation = 0;
    }

    protected override void OnCreated()
    {
        Service<InternetTime>.Register(this);
        Object.KeepAcrossScenes();
    }

    InitialisationState InitialisationProxy.ITarget.StartInitialising()
    {
        _startTime = Clock.RealTime;
        Synchronise();
        return InitialisationState.Initialising;
    }

    InitialisationState InitialisationProxy.ITarget.UpdateInitialisation()
    {
        if (_synchronisation is { IsOver: false })
        {
            if (InitWaitTimeout <= 0 || Clock.RealTime <= _startTime + InitWaitTimeout)
                return InitialisationState.Initialising;
            Log.Warning(string.Create(CultureInfo.InvariantCulture, $"{LogTag}Initialization timed out after {InitWaitTimeout} seconds"));
        }
        _isInitialised = true;
        return InitialisationState.Finished;
    }

    protected override void OnUpdate()
    {
        if (_isInitialised && Clock.RealTime >= _nextSynchronisation)
            Synchronise();
    }

    /// <summary>Asks again when the player comes back, because the device may have slept.</summary>
    protected override void OnApplicationPaused(bool isPaused)
    {
        if (!isPaused)
            RequestServerTimeSync();
    }

    private static DateTime BeginOfDay(DateTime moment) => moment.ToLocalTime().Date.ToUniversalTime();

    private void Synchronise()
    {
        _nextSynchronisation = double.PositiveInfinity;
        if (TimeServer.Length == 0)
            return;
        _synchronisation?.Stop();
        _synchronisation = StartRoutine(AskServer());
    }

    private IEnumerator AskServer()
    {
        var asked = DeviceClock.UtcNow;
        using var call = WebCall.GetHeaders(TimeServer).Send();
        yield return call;
        var arrived = DeviceClock.UtcNow;
        if (call.Error is null && TryReadDate(call, out var serverTime))
            Correct(serverTime - (asked + (arrived - asked) / 2));
        else
            Log.Warning($"{LogTag}GetInternetTime: Error: {call.Error ?? "no date"}");
        if (ServerTimeSyncPeriodSecs > 0)
            _nextSynchronisation = Clock.RealTime + ServerTimeSyncPeriodSecs;
    }

    private static void Correct(TimeSpan lead)
    {
        var correction = lead - ServerLead.GetValueOrDefault();
        ServerLead = lead;
        Corrected.Raise(correction);
    }

    private static bool TryReadDate(WebCall answer, out DateTime date) =>
        DateTime.TryParseExact(
            answer.ResponseHeaders.GetValueOrDefault("date"),
            "r",
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out date
        ) && date.Year is >= FirstYear and <= LastYear;
}
