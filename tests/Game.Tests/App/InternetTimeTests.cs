using System.Net;
using System.Net.Sockets;
using System.Text;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.App;

public sealed class InternetTimeTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_servers_date_moves_on_with_the_devices_clock()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var time = Start($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/");
        using (var client = server.AcceptTcpClient())
        {
            _ = client.GetStream().Read(new byte[4096]);
            client.GetStream().Write(Encoding.ASCII.GetBytes("HTTP/1.1 204 No Content\r\nDate: Tue, 15 Nov 1994 08:12:31 GMT\r\n\r\n"));
        }

        Assert.True(_host.PlayUntil(() => time.InitialisationState == InitialisationState.Finished && InternetTime.FallbackNow.Year == 1994));
        var before = InternetTime.FallbackNow;
        _host.Advance(10);

        Assert.Equal(new DateTime(1994, 11, 15, 8, 12, 31), before, TimeSpan.FromSeconds(3));
        Assert.Equal(10, (InternetTime.FallbackNow - before).TotalSeconds, 0.1);
    }

    [Fact]
    public void Without_an_answer_the_devices_clock_counts()
    {
        var time = Start("http://127.0.0.1:1/");

        Assert.True(_host.PlayUntil(() => time.InitialisationState == InitialisationState.Finished && _host.Problems.Count > 0));

        Assert.Equal(DeviceClock.UtcNow, InternetTime.FallbackNow);
        Assert.Single(_host.Problems);
    }

    [Fact]
    public void A_date_with_which_nobody_can_reckon_is_no_answer()
    {
        using var server = new OddServer("HTTP/1.1 204 No Content\r\nDate: Fri, 31 Dec 9999 23:59:59 GMT", []);
        Start(server.Address);
        Assert.True(_host.PlayUntil(() => _host.Problems.Count > 0));
        Assert.Equal(DeviceClock.UtcNow, InternetTime.FallbackNow);
    }

    private InternetTime Start(string server)
    {
        var time = new SceneObject("time").Add<InternetTime>();
        time.TimeServer = server;
        Assert.True(_host.PlayUntil(() => time.InitialisationState != InitialisationState.WaitingToStart));
        return time;
    }
}
