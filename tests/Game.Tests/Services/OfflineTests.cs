/*
 * Checks how the game starts without its servers: with no publisher settings it must contact
 * nobody, and with servers that never answer it must not hang. The first test listens to the
 * runtime's HTTP events while a player acts; the second points two start-up jobs at a silent
 * socket and follows their states by name.
 */
using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Net;
using System.Net.Sockets;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Services;

public sealed class OfflineTests
{
    [Fact]
    public void Without_the_publishers_settings_the_game_asks_nobody_anything()
    {
        using var requests = new RequestListener();
        using var host = new HeadlessHost(GameContent.Register);
        host.StartOnHub();
        var player = new SensiblePlayer(host);
        for (int i = 0; i < 100; i++)
            player.Act();
        // Requests may start on other threads, so they get a moment to show up before the list is
        // checked.
        Thread.Sleep(100);
        Assert.Empty(requests.Hosts);
        Assert.Empty(host.Errors);
        Assert.DoesNotContain(
            Directory.EnumerateFiles(host.DataFolder),
            static file => file.EndsWith("statistics.jsonl", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void Servers_that_say_nothing_hold_the_start_up_for_three_seconds_together()
    {
        // Port 0 lets the system choose a free port. Connections are taken up by the listening
        // socket but never answered, so requests hang instead of being refused.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        string address = $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/";
        var publisher = new PublisherPages { ConfigServer = address, TimeServer = address };
        using var host = new HeadlessHost(() =>
        {
            GameContent.Register();
            AssetLibrary.Register(nameof(PublisherPages), () => publisher);
        });
        DataConsent.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        Assert.True(host.AdvanceUntil(static () => StateOf("4 Time") == InitialisationState.Initialising));
        // Both jobs wait for a silent server. Three seconds shared fit into 3.5, whereas three
        // seconds each, one after the other, would take six and fail.
        Assert.True(host.AdvanceUntil(static () => IsOver("4 Time") && IsOver("Configuration"), maxSeconds: 3.5));
    }

    private static bool IsOver(string job) => StateOf(job) == InitialisationState.Finished;

    /// <summary>
    /// Gives null while no object of that name exists, so a job that has not appeared yet doesn't
    /// count as over.
    /// </summary>
    private static InitialisationState? StateOf(string job) =>
        Array.Find(World.FindAll<InitialisationObject>(), found => found.Name == job)?.InitialisationState;

    /// <summary>Notes the servers that this process asks. The tests' own servers don't count: an earlier test may still ask one.</summary>
    private sealed class RequestListener : EventListener
    {
        /// <summary>
        /// Events arrive on whichever thread makes the request, hence a concurrent queue.
        /// </summary>
        public ConcurrentQueue<string> Hosts { get; } = [];

        protected override void OnEventSourceCreated(EventSource source)
        {
            if (source.Name == "System.Net.Http")
                EnableEvents(source, EventLevel.LogAlways);
        }

        protected override void OnEventWritten(EventWrittenEventArgs written)
        {
            // The event's values begin with the scheme, followed by the host.
            const int host = 1;
            if (written.EventName == "RequestStart" && $"{written.Payload![host]}" is var asked && asked != $"{IPAddress.Loopback}")
                Hosts.Enqueue(asked);
        }
    }
}
