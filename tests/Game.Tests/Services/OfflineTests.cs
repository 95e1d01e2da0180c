using System.Diagnostics.Tracing;
using Quennarvolt.Content;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Services;

public sealed class OfflineTests
{
    [Fact]
    public void Without_the_publishers_settings_the_game_asks_nobody_anything()
    {
        using var requests = new RequestListener();
        using var host = new HeadlessHost(GameContent.Register);
        var player = new SensiblePlayer(host);
        player.Start();
        for (int i = 0; i < 100; i++)
            player.Act();
        Thread.Sleep(100);
        Assert.Equal(0, requests.Count);
        Assert.Empty(host.Problems);
        Assert.DoesNotContain(Directory.EnumerateFiles(host.DataFolder), static file => file.EndsWith("statistics.jsonl", StringComparison.Ordinal));
    }

    /// <summary>Counts all web requests of this process.</summary>
    private sealed class RequestListener : EventListener
    {
        public int Count { get; private set; }

        protected override void OnEventSourceCreated(EventSource source)
        {
            if (source.Name == "System.Net.Http")
                EnableEvents(source, EventLevel.LogAlways);
        }

        protected override void OnEventWritten(EventWrittenEventArgs written)
        {
            if (written.EventName == "RequestStart")
                Count++;
        }
    }
}
