/*
 * Checks how recorded events get into a file of one JSON document per line, from there to the
 * statistics server, and out of the file again. Tests set the consent and perhaps put lines of an
 * earlier run into the file, then call Start and record a Sample. Afterwards they let the host
 * play on, put it away or restart it, and compare the file with the requests that the server has
 * seen.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;

namespace Quennarvolt.Game.Tests.Services;

public sealed class StatisticsOutboxTests : IDisposable
{
    private readonly HeadlessHost _host;
    private string _server = "";
    /// <summary>
    /// Read by the host's callback, so a change needs a Restart to take effect.
    /// </summary>
    private bool _isWholeGame;

    public StatisticsOutboxTests() =>
        _host = new HeadlessHost(() =>
        {
            if (_isWholeGame)
                GameContent.Register();
            else
                new SceneObject("Time").Add<InternetTime>();
            AssetLibrary.Register(nameof(PublisherPages), () => new PublisherPages { StatisticsServer = _server });
        });

    private string OutboxPath => Path.Combine(_host.DataFolder, "statistics.jsonl");

    public void Dispose() => _host.Dispose();

    [Fact]
    public void What_has_happened_reaches_the_server_once_also_when_that_was_away()
    {
        DataConsent.GiveConsent();
        // Nothing is expected to listen on port 1, so sending fails and the event has to wait in
        // the file for the next launch.
        Start("http://127.0.0.1:1/");
        GameEvents.Record(new Sample(7, 0.5, true, "é", null));
        _host.Restart();
        Assert.True(File.Exists(OutboxPath));

        using var server = new WebServer();
        Start(server.Address);
        // Once everything is delivered the file is emptied, not deleted.
        Assert.True(_host.PlayUntil(() => new FileInfo(OutboxPath).Length == 0));
        var (path, body) = Assert.Single(server.Requests);
        Assert.Equal("v1/logs", path);
        // The body has the form of OpenTelemetry's logs in JSON, where 64-bit integers are written
        // as strings: Laps is "7", but Share is a plain 0.5.
        var happened = JsonNode.Parse(body)!["resourceLogs"]![0]!["scopeLogs"]![0]!["logRecords"]![0]!;
        Assert.Equal("Sample", (string?)happened["eventName"]);
        Assert.Equal(
            [
                "Laps {\"intValue\":\"7\"}",
                "Share {\"doubleValue\":0.5}",
                "HasWon {\"boolValue\":true}",
                "Pilot {\"stringValue\":\"\\u00E9\"}",
            ],
            happened["attributes"]!.AsArray().Take(4).Select(static value => $"{value!["key"]} {value["value"]!.ToJsonString()}")
        );
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void What_happens_while_the_outbox_is_sent_is_kept_for_the_next_time()
    {
        DataConsent.GiveConsent();
        // Two lines left by an earlier run. Each is sent in a request of its own, as the last
        // assertion shows.
        File.WriteAllText(OutboxPath, "{}\n{}\n");
        using var server = new WebServer();
        // The address has a path of its own, which must stay in front of v1/logs.
        Start($"{server.Address}in/?key=a%20b");
        GameEvents.Record(new Sample(7, 0.5, true, "é", null));
        _host.PutAway(TimeSpan.FromSeconds(1));
        // Removing the sent lines must not take away the event that was added meanwhile, so
        // exactly that one line remains.
        Assert.True(_host.PlayUntil(() => File.ReadAllLines(OutboxPath) is [var line] && line.Contains("Sample")));
        Assert.Equal([("in/v1/logs", "{}"), ("in/v1/logs", "{}")], server.Requests);
    }

    [Fact]
    public void What_is_only_told_when_the_game_ends_is_kept_too()
    {
        (_server, _isWholeGame) = ("http://127.0.0.1:1/", true);
        _host.Restart();
        DataConsent.GiveConsent();
        _host.StartOnHub();
        _host.Advance(1);
        Wallet.GemsAdd(2, Wallet.CurrencySource.REWARD_BOARD);
        // The gain is only told while the game ends, so the outbox must still accept and write
        // events at that point.
        _host.Restart();
        Assert.Contains("MoneyGained", File.ReadAllText(OutboxPath));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Without_a_server_or_the_players_consent_nothing_is_written(bool hasServer, bool hasConsent)
    {
        if (hasConsent)
            DataConsent.GiveConsent();
        Start(hasServer ? "http://127.0.0.1:1/" : "");
        GameEvents.Record(new Sample(7, 0.5, true, "é", null));
        _host.Restart();
        Assert.False(File.Exists(OutboxPath));
    }

    [Fact]
    public void Who_withdraws_the_consent_sends_nothing_more_until_it_is_given_again()
    {
        DataConsent.GiveConsent();
        File.WriteAllText(OutboxPath, "{}\n{}\n");
        using var server = new WebServer();
        Start(server.Address);
        GameEvents.Record(new Sample(1, 0.5, true, "before", null));
        // Deletes the file at once, with the old lines and the event recorded before.
        DataConsent.RefuseConsent();
        Assert.False(File.Exists(OutboxPath));
        GameEvents.Record(new Sample(2, 0.5, true, "meanwhile", null));

        DataConsent.GiveConsent();
        GameEvents.Record(new Sample(3, 0.5, true, "after", null));
        _host.PutAway(TimeSpan.FromSeconds(1));
        string line = Assert.Single(File.ReadAllLines(OutboxPath));
        Assert.Contains("after", line);
        Assert.DoesNotContain("before", line);
        Assert.DoesNotContain("meanwhile", line);
        // The first old line may already have been on its way when the consent was withdrawn, but
        // the second must not follow it.
        Assert.True(server.Requests.Count <= 1);
        Assert.Empty(_host.Problems);
    }

    /// <summary>
    /// An error of the server, 500, may pass, so both lines are kept. With 400 or 413 the server
    /// rejects the request itself, and keeping the lines would block later ones. Either way a
    /// single problem is logged, not one for each line.
    /// </summary>
    [Theory]
    [InlineData("500 Sorry", 2)]
    [InlineData("400 Bad Request", 0)]
    [InlineData("413 Too Large", 0)]
    public void A_server_that_refuses_holds_nothing_up(string status, int linesLeft)
    {
        DataConsent.GiveConsent();
        File.WriteAllText(OutboxPath, "{}\n{}\n");
        using var server = new OddServer($"HTTP/1.1 {status}\r\nContent-Length: 0", []);
        Start(server.Address);
        Assert.True(_host.PlayUntil(() => _host.Problems.Count > 0 && File.ReadAllLines(OutboxPath).Length == linesLeft));
        Assert.Single(_host.Problems);
    }

    private void Start(string server)
    {
        _server = server;
        new SceneObject("statistics").Add<StatisticsOutbox>();
        // Gives the new component a frame to begin before the test records anything.
        _host.Frame();
    }

    /// <summary>
    /// One property for each kind of value that is sent, and a null.
    /// </summary>
    private sealed record Sample(int Laps, double Share, bool HasWon, string Pilot, string? Nothing) : GameEvent;
}
