/*
 * Builds the developer page that changes the speed of the world, skips time and handles named
 * timers. Make lists fixed speeds and waits, then one row for each timer that NamedTimers knows,
 * and each of those opens a page from TimerPage. Application.PutAway is used for being away, while
 * WarpRow goes through TimeWarp, which is meant only for coins and printers. Timers are known by
 * their id alone, and everything about them is read from NamedTimers when it is shown.
 */
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>The speed of the game, its date, and the timers that run.</summary>
internal static class TimePages
{
    /// <summary>
    /// In seconds, as the timers count. 60 * Minute is therefore 3600 seconds, an hour.
    /// </summary>
    private const float Minute = 60;

    /// <summary>
    /// Factors for WorldSpeed.Chosen: 0.25 makes a minute of the world last four minutes, 4 makes
    /// it last 15 seconds.
    /// </summary>
    private static readonly float[] Speeds = [0.1f, 0.25f, 0.5f, 1, 2, 4];

    /// <summary>Times to skip, for printers, goals, events and everything else with a date.</summary>
    private static readonly (string Name, TimeSpan Time)[] Waits =
    [
        ("3 minutes", TimeSpan.FromMinutes(3)),
        ("10 minutes", TimeSpan.FromMinutes(10)),
        ("An hour", TimeSpan.FromHours(1)),
        ("A day", TimeSpan.FromDays(1)),
        ("A week", TimeSpan.FromDays(7)),
    ];

    /// <summary>The speed of the game and its date. The keys A, S and D change the speed, too.</summary>
    public static DeveloperPage Make() =>
        new(
            "rewind",
            "Time",
            static () =>
                [
                    new(
                        "Speed of the world",
                        [.. Speeds.Select(static speed => new ActionRow($"x{speed}", () => WorldSpeed.Chosen = speed))]
                    ),
                    new("Be away for", [.. Waits.Select(static wait => new ActionRow(wait.Name, () => Application.PutAway(wait.Time)))]),
                    new("Only for coins and printers", WarpRow(hours: 2), WarpRow(hours: 12)),
                    new("Timers", [StartTimerRow, .. NamedTimers.EventIds.Select(static timer => new PageRow(TimerPage(timer)))]),
                ]
        )
        {
            // The clock counts in UTC and is turned into local time only for this text.
            State = static () => $"x{WorldSpeed.Chosen:0.##}, {DeviceClock.UtcNow.ToLocalTime():g}",
            HasRefresh = true,
        };

    /// <summary>
    /// The warp is done first, and the screen is then given its result to show. The menu has to
    /// close, or it would cover that screen.
    /// </summary>
    private static ActionRow WarpRow(int hours) =>
        new($"{hours} hours", () => ScreenTimeWarp.Show(TimeWarp.Do(TimeSpan.FromHours(hours)))) { LeavesMenu = true };

    /// <summary>
    /// The name is made at the press, from the number of timers there are then, the game's own
    /// included: with two of them the new one is "Timer 3".
    /// </summary>
    private static ActionRow StartTimerRow =>
        new("Start one of a minute", static () => NamedTimers.AddEventTimer($"Timer {NamedTimers.EventIds.Count + 1}", Minute));

    /// <summary>
    /// Keeps only the id, so the page can stay open after its timer is gone; DescribeTimer then
    /// says "ended". Adding passes 3600 seconds as the upper limit and reducing passes 1 as the
    /// lower one, so taking a minute away doesn't finish a timer: that is what "End it" is for.
    /// </summary>
    private static DeveloperPage TimerPage(string timer) =>
        new(
            "timer",
            timer,
            () =>
                [
                    new(
                        "Time left",
                        new ActionRow("A minute more, up to an hour", () => NamedTimers.AddToEventTime(timer, Minute, 60 * Minute))
                        {
                            State = () => DescribeTimer(timer),
                        },
                        new ActionRow("A minute less, down to a second", () => NamedTimers.ReduceEventTime(timer, Minute, minTime: 1)),
                        new ActionRow("End it", () => NamedTimers.RemoveEventTimer(timer))
                    ),
                ]
        )
        {
            State = () => DescribeTimer(timer),
        };

    /// <summary>
    /// The order matters: an unknown timer has no time to read, and one that has run out but is
    /// still listed must be told apart from one that was removed. Otherwise the seconds are shown,
    /// with their share of 3600.
    /// </summary>
    private static string DescribeTimer(string timer) =>
        !NamedTimers.TryGetEventTime(timer, out float left) ? "ended"
        : NamedTimers.IsTimedEventExpired(timer) ? "has run out"
        : $"{left:0} s, {NamedTimers.GetTimedEventNormalised(timer, 60 * Minute):P0} of an hour";
}
