/*
 * Checks named countdown timers on a headless host: while the game runs, while it is closed, after
 * it was killed and when saved data is damaged. The constructor calls Start, which ties SaveData
 * to the open and close events and adds the NamedTimers object. After a Restart or on a new host
 * the tests call Start again before they read a timer. Left gives the seconds that remain, or 0 if
 * there is no such timer.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.App;

public sealed class NamedTimersTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public NamedTimersTests() => Start();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_timer_counts_game_time_while_the_game_runs_and_real_time_while_it_is_closed()
    {
        NamedTimers.AddEventTimer("sale", 100);
        NamedTimers.AddEventTimer("short", 15);
        Clock.RequestTimeScale(this, 0);
        _host.Advance(20);
        Clock.ReleaseTimeScale(this);
        _host.Advance(10);
        // The 20 seconds at time scale 0 don't count, so 100 - 10 = 90 remain.
        Assert.Equal(90, Left("sale"), 0.2f);

        _host.Restart(TimeSpan.FromSeconds(30));
        Start();
        // Closed for 30 real seconds: 90 - 30 = 60, while "short" had only 5 left.
        Assert.Equal(60, Left("sale"), 1.5f);
        Assert.True(NamedTimers.IsTimedEventExpired("short"));
        _host.PutAway(TimeSpan.FromSeconds(70));
        Assert.False(NamedTimers.IsTimedEventActive("sale"));
        Assert.True(NamedTimers.HasEventId("sale"));
    }

    [Fact]
    public void Only_a_running_timer_keeps_to_its_limits()
    {
        // No "sale" exists yet, so it starts at 50 despite the limit of 20. Then 50 + 50 is cut to
        // 80, and 80 - 70 is raised to 40, half of 80.
        NamedTimers.AddToEventTime("sale", 50, maxTime: 20);
        Assert.Equal(50, Left("sale"));
        NamedTimers.AddToEventTime("sale", 50, maxTime: 80);
        Assert.Equal(80, Left("sale"));
        NamedTimers.ReduceEventTime("sale", 70, minTime: 40);
        Assert.Equal(0.5f, NamedTimers.GetTimedEventNormalised("sale", 80));
    }

    [Fact]
    public void A_name_that_cannot_be_saved_is_refused_and_takes_no_other_timer_along()
    {
        foreach (string name in (string[])["a~b", "sale", "c|d"])
            NamedTimers.AddEventTimer(name, 100);
        Assert.Equal(2, _host.Errors.Count());
        _host.Restart(TimeSpan.FromSeconds(10));
        Start();
        Assert.Equal(["sale"], NamedTimers.EventIds);

        // An entry without a number after "|" is skipped, and those behind it are still read.
        SaveData.CreateGroup("TEC").Set("D", ValueKind.Text, "damaged~sale|50~late|60");
        SaveData.Load();
        Assert.Equal(["sale", "late"], NamedTimers.EventIds);
    }

    [Fact]
    public void Timers_go_on_however_often_the_game_is_killed()
    {
        SaveData.Watch();
        NamedTimers.AddEventTimer("sale", 100);
        _host.Advance(1);
        string folder = KilledGame.CopyDataOf(_host);
        for (int kills = 1; kills <= 2; kills++)
        {
            using var next = new HeadlessHost(() => { }, folder);
            Start();
            next.Advance(1);
            Assert.InRange(Left("sale"), 95, 100);
            string left = KilledGame.CopyDataOf(next);
            Directory.Delete(folder, recursive: true);
            folder = left;
        }
        Directory.Delete(folder, recursive: true);
    }

    private static void Start()
    {
        AppOpenCloseEvents.AppOpened += SaveData.Load;
        AppOpenCloseEvents.AppClosed += SaveData.Save;
        new SceneObject("timers").Add<NamedTimers>();
    }

    private static float Left(string eventId) => NamedTimers.TryGetEventTime(eventId, out float left) ? left : 0;
}
