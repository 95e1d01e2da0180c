using System.Globalization;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Online;

/// <summary>
/// Timers with names. They count game time while the game runs, and real time while it is closed. A timer that has run out is
/// remembered, but not saved.
/// </summary>
public sealed class NamedTimers : Component
{
    private const string LogTag = "[TimedEventController] ";
    private const string SaveDataGroupId = "TEC";
    private const string SaveDataKey = "D";
    private const string MomentKey = "T";
    private const char EntrySeparator = '~';
    private const char TimeSeparator = '|';

    private static readonly Dictionary<string, double> EventTimers = [];

    private static ListedValues? _saveData;

    static NamedTimers() =>
        StaticState.OnReset(static () =>
        {
            EventTimers.Clear();
            _saveData = null;
        });

    public static IReadOnlyCollection<string> EventIds => EventTimers.Keys;

    private static ListedValues SaveData => _saveData ??= Data.Saving.SaveData.CreateGroup(SaveDataGroupId);

    /// <summary>Begins a timer, or begins it anew.</summary>
    /// <param name="eventId">The name. One with "|" or "~" couldn't be saved, so it is refused with an error in the log.</param>
    /// <param name="time">In seconds.</param>
    public static void AddEventTimer(string eventId, float time)
    {
        if (eventId.AsSpan().ContainsAny(EntrySeparator, TimeSeparator))
        {
            Log.Error($"{LogTag}A timer can't be named \"{eventId}\"");
            return;
        }
        EventTimers[eventId] = time;
        SaveEventTimers();
    }

    public static void RemoveEventTimer(string eventId)
    {
        EventTimers.Remove(eventId);
        SaveEventTimers();
    }

    /// <summary>Adds time to a timer up to a limit. A timer that isn't running begins with the added time, whatever the limit.</summary>
    public static void AddToEventTime(string eventId, float timeToAdd, float maxTime) =>
        AddEventTimer(eventId, IsTimedEventActive(eventId) ? (float)Math.Min(EventTimers[eventId] + timeToAdd, maxTime) : timeToAdd);

    /// <summary>Shortens a timer, but not below a least time.</summary>
    public static void ReduceEventTime(string eventId, float timeToReduce, float minTime)
    {
        if (HasEventId(eventId))
            AddEventTimer(eventId, (float)Math.Max(EventTimers[eventId] - timeToReduce, minTime));
    }

    public static bool HasEventId(string eventId) => EventTimers.ContainsKey(eventId);

    public static bool IsTimedEventActive(string eventId) => EventTimers.GetValueOrDefault(eventId) > 0;

    public static bool IsTimedEventExpired(string eventId) => !IsTimedEventActive(eventId);

    /// <summary>The share of the whole time that is left: below 0 when the timer has run out, and 0 if there is none.</summary>
    public static float GetTimedEventNormalised(string eventId, float maxTime) =>
        TryGetEventTime(eventId, out float left) ? left / maxTime : 0;

    public static bool TryGetEventTime(string eventId, out float remainingTime)
    {
        bool isKnown = EventTimers.TryGetValue(eventId, out double remaining);
        remainingTime = (float)remaining;
        return isKnown;
    }

    protected override void OnCreated()
    {
        LoadEventTimers();
        Data.Saving.SaveData.Saving += SaveEventTimers;
        Data.Saving.SaveData.Loading += LoadEventTimers;
    }

    protected override void OnDestroyed()
    {
        Data.Saving.SaveData.Saving -= SaveEventTimers;
        Data.Saving.SaveData.Loading -= LoadEventTimers;
    }

    protected override void OnUpdate()
    {
        foreach (string eventId in EventTimers.Keys)
            EventTimers[eventId] -= Clock.Delta;
    }

    /// <summary>Saves the timers together with the moment, so that they go on even if the game is killed.</summary>
    private static void SaveEventTimers()
    {
        string running = string.Join(
            EntrySeparator,
            from timer in EventTimers
            where timer.Value > 0
            select string.Create(CultureInfo.InvariantCulture, $"{timer.Key}{TimeSeparator}{timer.Value}")
        );
        if (running.Length == 0)
        {
            SaveData.DeleteAll();
            return;
        }
        SaveData.Set(SaveDataKey, ValueKind.Text, running);
        SaveData.Set(MomentKey, ValueKind.Moment, InternetTime.FallbackNow);
    }

    private static void LoadEventTimers()
    {
        if (!SaveData.HasKey(SaveDataKey))
            return;
        double secondsClosed = Math.Max(
            0,
            (InternetTime.FallbackNow - SaveData.Get(MomentKey, ValueKind.Moment, InternetTime.FallbackNow)).TotalSeconds
        );
        EventTimers.Clear();
        foreach (string entry in SaveData.Get(SaveDataKey, ValueKind.Text, "").Split(EntrySeparator))
            if (
                entry.Split(TimeSeparator) is [var eventId, var time]
                && double.TryParse(time, CultureInfo.InvariantCulture, out double seconds)
            )
                EventTimers[eventId] = seconds - secondsClosed;
    }
}
