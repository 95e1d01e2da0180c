using System.Net;
using System.Net.Sockets;
using System.Text;
using OrvikEngine;
using Quennarvolt.Game.App;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Services;

public sealed class InternetTimeTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void TheServersDateMovesOnWithTheDevicesClock()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var time = Start($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/");
        using (var client = server.AcceptTcpClient())
        {
            _ = client.GetStream().Read(new byte[4096]);
            client.GetStream().Write(Encoding.ASCII.GetBytes("HTTP/1.1 204 No Content\r\nDate: Tue, 15 Nov 1994 08:12:31 GMT\r\n\r\n"));
        }

        RunUntil(() => time._pInitialisationState == InitialisationState.FINISHED && InternetTime._pFallbackNow.Year == 1994);
        var before = InternetTime._pFallbackNow;
        _host.Advance(10);

        Assert.Equal(new DateTime(1994, 11, 15, 8, 12, 31), before, TimeSpan.FromSeconds(3));
        Assert.Equal(10, (InternetTime._pFallbackNow - before).TotalSeconds, 0.1);
    }

    [Fact]
    public void WithoutAnAnswerTheDevicesClockCounts()
    {
        var time = Start("http://127.0.0.1:1/");

        RunUntil(() => time._pInitialisationState == InitialisationState.FINISHED && _host.Problems.Count > 0);

        Assert.Equal(DeviceClock.UtcNow, InternetTime._pFallbackNow);
        Assert.Single(_host.Problems);
    }

    private InternetTime Start(string server)
    {
        var time = new SceneObject("time").Add<InternetTime>();
        time._timeServer = server;
        RunUntil(() => time._pInitialisationState != InitialisationState.WAITING_TO_START);
        return time;
    }

    /// <summary>The server answers in real time.</summary>
    private void RunUntil(Func<bool> condition)
    {
        for (int i = 0; i < 1000 && !condition(); i++)
        {
            _host.Frame();
            Thread.Sleep(1);
        }
        Assert.True(condition());
    }
}
