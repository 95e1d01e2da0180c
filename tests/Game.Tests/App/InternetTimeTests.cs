/*
 * Tests the game's clock, which takes the date from a web server's reply and moves it on with the
 * device's clock. Without a usable reply, or without an InternetTime in the scene, FallbackNow
 * gives the device's time and a line goes to the log. Start adds the clock with a start-up job
 * that runs it, and returns once the job has begun, so the tests still have to wait for the
 * answer.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.App;

public sealed class InternetTimeTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(-40)]
    [InlineData(-12000)]
    public void The_servers_date_moves_on_with_the_devices_clock_and_nobody_has_played_longer_for_it(int days)
    {
        // The session must already be running when the date changes, as the last check looks at
        // its length.
        AppOpenCloseEvents.EnsureInstance();
        _host.Advance(5);
        var date = DeviceClock.UtcNow.AddDays(days);
        using var server = new OddServer($"HTTP/1.1 204 No Content\r\nDate: {date:r}", []);
        Start(server.Address);
        // Until the reply is in, FallbackNow gives the device's time. A value more than a day
        // behind shows that the server's date has been taken.
        Assert.True(_host.PlayUntil(static () => InternetTime.FallbackNow < DeviceClock.UtcNow.AddDays(-1)));
        var before = InternetTime.FallbackNow;
        _host.Advance(10);

        // The header carries whole seconds only and the reply takes a while, hence the tolerance
        // of three seconds.
        Assert.Equal(date, before, TimeSpan.FromSeconds(3));
        Assert.Equal(10, (InternetTime.FallbackNow - before).TotalSeconds, 0.1);
        // At least the 5 and 10 seconds played must count. A shift of 40 days, or 3,456,000
        // seconds, would fall far outside the range.
        Assert.InRange(AppSessionEvents.SessionLength, 15, 3600);
    }

    [Fact]
    public void Who_asks_for_the_time_without_a_clock_gets_the_devices_and_a_line_in_the_log()
    {
        int lines = 0;
        Log.Written += entry => lines += entry.Message == "[InternetTime] No InternetTime instance" ? 1 : 0;
        // The clock is asked twice, but the line may appear only once.
        Assert.Equal((DeviceClock.UtcNow, DeviceClock.UtcNow), (InternetTime.FallbackNow, InternetTime.FallbackNow));
        Assert.Equal(1, lines);
    }

    [Fact]
    public void Without_an_answer_the_devices_clock_counts()
    {
        var job = Start("http://127.0.0.1:1/");

        // Waits for both the end of the job and the logged problem, so it does not matter which
        // comes first.
        Assert.True(_host.PlayUntil(() => job.InitialisationState == InitialisationState.Finished && _host.Problems.Count > 0));

        Assert.Equal(DeviceClock.UtcNow, InternetTime.FallbackNow);
        Assert.Single(_host.Problems);
    }

    /// <summary>
    /// The first two dates are well formed but at the ends of the calendar, the third is no date at
    /// all, and the last is a proper date under a status that reports an error.
    /// </summary>
    [Theory]
    [InlineData("Mon, 01 Jan 0001 00:00:00 GMT")]
    [InlineData("Fri, 31 Dec 9999 23:59:59 GMT")]
    [InlineData("yesterday")]
    [InlineData("Tue, 15 Nov 2044 08:12:31 GMT", "500 Sorry")]
    public void A_server_without_a_usable_date_is_not_believed_and_leads_to_a_line_each_time(string date, string status = "204 No Content")
    {
        using var server = new OddServer($"HTTP/1.1 {status}\r\nContent-Length: 0\r\nDate: {date}", []);
        Start(server.Address);
        Assert.True(_host.PlayUntil(() => _host.Problems.Count > 0));
        // Coming back after a minute makes the clock ask again, so there are two requests and a
        // line for each.
        _host.PutAway(TimeSpan.FromMinutes(1));
        Assert.True(_host.PlayUntil(() => _host.Problems.Count > 1));
        Assert.Equal((2, 2), (server.Requests, _host.Problems.Count));
        Assert.Equal(DeviceClock.UtcNow, InternetTime.FallbackNow);
    }

    private InitialisationProxy Start(string server)
    {
        var time = new SceneObject("time").Add<InternetTime>();
        // A busy machine may take longer for an answer than start-up waits, which is worth a line in the log.
        (time.TimeServer, time.InitWaitTimeout) = (server, 120);
        var job = time.Object.Add<InitialisationProxy>();
        // The server, the time limit and the target are set before the first frame is played, so
        // the job finds them when it begins.
        job.TargetScript = time;
        Assert.True(_host.PlayUntil(() => job.InitialisationState != InitialisationState.WaitingToStart));
        return job;
    }
}
