/*
 * Tests how the game finds out whether it is online by asking a web page, here a small server on
 * the same machine. Start adds the check as a start-up job and returns once it has begun. The
 * tests then play on until IsOnline or a callback shows the result, as answers come over a real
 * connection and take real time.
 */
using System.Net;
using System.Net.Sockets;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.App;

public sealed class InternetConnectionTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Who_is_online_gets_an_answer_from_the_publishers_page_and_all_who_ask_meanwhile_share_it()
    {
        using var page = new OddServer("HTTP/1.1 200 OK", new byte[10 << 20]);
        // A busy machine may take longer for an answer than start-up waits.
        Start(page.Address, startWaitsForever: true);
        Assert.True(_host.PlayUntil(static () => InternetConnection.IsOnline));

        int answers = 0;
        InternetConnection.RequestInternetCheck(() => answers++);
        InternetConnection.RequestInternetCheck(() => answers++);
        // The callbacks must not run inside the request itself, but only once the answer is there.
        Assert.Equal(0, answers);
        Assert.True(_host.PlayUntil(() => answers > 0));
        // The page sees two requests: one from the start, and one that both callers share.
        Assert.Equal((2, 2), (answers, page.Requests));
    }

    [Fact]
    public void A_page_that_says_nothing_counts_as_offline_and_holds_up_nobody()
    {
        // Connections to this listener succeed but get no reply, so the check has to run into its
        // time limit. Port 0 lets the system pick a free one.
        using var page = new TcpListener(IPAddress.Loopback, 0);
        page.Start();
        var check = Start($"http://127.0.0.1:{((IPEndPoint)page.LocalEndpoint).Port}/");
        bool isAnswered = false;
        InternetConnection.RequestInternetCheck(() => isAnswered = true);
        // Half a second past the limit, start-up must be finished and the caller answered,
        // although the result is offline.
        _host.Advance(check.InitTimeoutSecs + 0.5);
        Assert.Equal((InitialisationState.Finished, true, false), (check.InitialisationState, isAnswered, InternetConnection.IsOnline));
        Assert.Contains("Timed out after 3 seconds", Assert.Single(_host.Problems).Message);
    }

    [Fact]
    public void When_the_device_loses_its_network_the_page_is_asked_at_once()
    {
        // The server is closed at the end of this block, so the page is gone while the check still
        // believes itself online. Only OnNetworkChanged makes it ask again.
        using (var page = new OddServer("HTTP/1.1 200 OK", []))
        {
            Start(page.Address, startWaitsForever: true);
            Assert.True(_host.PlayUntil(static () => InternetConnection.IsOnline));
        }
        Assert.True(InternetConnection.IsOnline);
        InternetConnection.OnNetworkChanged();
        Assert.True(_host.PlayUntil(static () => !InternetConnection.IsOnline));
        Assert.InRange(Clock.RealTime, 0, 50);
    }

    /// <summary>
    /// A limit of 0 makes start-up wait without end for an answer. It is set before the first
    /// frame, so before the job begins. The check may still be under way on return.
    /// </summary>
    private InternetConnection Start(string page, bool startWaitsForever = false)
    {
        var check = new SceneObject("network").Add<InternetConnection>();
        check.CheckPage = page;
        if (startWaitsForever)
            check.InitTimeoutSecs = 0;
        Assert.True(_host.PlayUntil(() => check.InitialisationState != InitialisationState.WaitingToStart));
        return check;
    }
}
