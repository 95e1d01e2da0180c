using System.Collections;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>
/// The systems that measure what happens in the game, and the data that belongs to all events. A system that is connected while
/// the game starts, or takes a while to get ready, gets the earlier events afterwards, one in each frame.
/// </summary>
public static class AnalyticsSystems
{
    private const string LogTag = "[AnalyticsFacade] ";

    private const double SecondsOfStart = 60;

    private static readonly List<Receiver> _receivers = [];
    private static readonly Dictionary<string, object> _globalData = [];
    private static readonly List<RecordedEvent> _start = [];

    static AnalyticsSystems() =>
        StaticState.OnReset(static () =>
        {
            IsDisabled = false;
            _receivers.Clear();
            MainEventSystems.Clear();
            _globalData.Clear();
            _start.Clear();
        });

    /// <summary>Nobody is told of events. Those that happen meanwhile are lost.</summary>
    public static bool IsDisabled { get; set; }

    public static IReadOnlyDictionary<string, object> GlobalData => _globalData;

    /// <summary>How many events are still to be told to a system that has missed them.</summary>
    public static int QueuedEventCount => _receivers.Sum(static receiver => receiver.Missed.Count);

    /// <summary>The systems that are told of all events. The others only get those that are meant for them alone.</summary>
    public static HashSet<IAnalyticsSystem> MainEventSystems { get; } = [];

    public static IEnumerable<IAnalyticsSystem> Systems => _receivers.Select(static receiver => receiver.System);

    /// <summary>False if no system will ever be told of what happens now.</summary>
    internal static bool IsHeard => !IsDisabled && (IsStarting || _receivers.Count > 0);

    private static bool IsStarting => Clock.RealTime < SecondsOfStart;

    /// <summary>Does nothing if the system is connected already.</summary>
    /// <param name="isMain">Whether the system belongs to <see cref="MainEventSystems"/>.</param>
    public static void Connect(IAnalyticsSystem system, bool isMain = true)
    {
        if (Systems.Contains(system))
            return;
        var receiver = new Receiver(system);
        _receivers.Add(receiver);
        if (isMain)
        {
            MainEventSystems.Add(system);
            foreach (var happened in _start)
                receiver.Tell(happened);
        }
        system.Initialise(() =>
        {
            PassGlobalData(system);
            LastingRoutines.Instance.StartRoutine(CatchUp(receiver));
        });
    }

    public static void Disconnect(IAnalyticsSystem system)
    {
        _receivers.RemoveAll(receiver => receiver.System == system);
        MainEventSystems.Remove(system);
    }

    /// <param name="value">Null removes the value.</param>
    public static void SetGlobalData(string key, object? value)
    {
        if (Equals(_globalData.GetValueOrDefault(key), value))
            return;
        if (value is null)
            _globalData.Remove(key);
        else
            _globalData[key] = value;
        foreach (var system in Systems.Where(static system => system.GlobalDataHandling == GlobalDataHandling.SetOne).ToArray())
            system.SetGlobalData(key, value);
    }

    /// <param name="specificSystem">The only system that is told. Null: all <see cref="MainEventSystems"/> are.</param>
    public static void CustomEvent(RecordedEvent happened, IAnalyticsSystem? specificSystem = null)
    {
        if (!IsStarting)
            _start.Clear();
        else if (specificSystem is null)
            _start.Add(happened);
        Tell(
            _receivers.FindAll(receiver =>
                specificSystem is null ? MainEventSystems.Contains(receiver.System) : receiver.System == specificSystem
            ),
            happened
        );
    }

    private static IEnumerator CatchUp(Receiver receiver)
    {
        receiver.IsReady = true;
        while (_receivers.Contains(receiver) && receiver.Missed.TryDequeue(out var happened))
        {
            Tell([receiver], happened);
            yield return null;
        }
    }

    private static void Tell(List<Receiver> receivers, RecordedEvent happened)
    {
        if (IsDisabled)
            return;
        int failures = receivers.Count(receiver => !receiver.Tell(happened));
        if (failures > 0)
            Log.Warning($"{LogTag}{failures} analytics systems did not process the event: {happened.Event.Name}");
    }

    private static void PassGlobalData(IAnalyticsSystem system)
    {
        if (system.GlobalDataHandling == GlobalDataHandling.SetAll)
            system.SetAllGlobalData(_globalData);
        else if (system.GlobalDataHandling == GlobalDataHandling.SetOne)
            foreach (var (key, value) in _globalData)
                system.SetGlobalData(key, value);
    }

    private sealed class Receiver(IAnalyticsSystem system)
    {
        public IAnalyticsSystem System => system;

        public bool IsReady { get; set; }

        /// <summary>What has happened before the system was ready, from the oldest on.</summary>
        public Queue<RecordedEvent> Missed { get; } = new();

        /// <returns>False when the system can't use the event.</returns>
        public bool Tell(RecordedEvent happened)
        {
            if (!IsReady)
            {
                Missed.Enqueue(happened);
                return true;
            }
            if (system.GlobalDataHandling == GlobalDataHandling.None)
                happened = happened with { GlobalData = new Dictionary<string, object>(_globalData) };
            if (system.GlobalDataHandling == GlobalDataHandling.SetAll)
                system.SetAllGlobalData(_globalData);
            return system.CustomEvent(happened);
        }
    }
}
