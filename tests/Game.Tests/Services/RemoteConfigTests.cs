/*
 * Starts the game in a headless host against small local servers and checks which settings, texts
 * and segments it ends up with, which addresses it asks and how many problems it logs. A test
 * fills a server's files, lets Start run the configuration to its end and then reads RemoteConfig,
 * GameData, LocalisedTexts or AdData. A call of _host.Restart begins the next launch of the same
 * installation, whose components have to be added anew. Tests about slow servers add the
 * components themselves, since Start waits until nothing is being fetched any more.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Quennarvolt.Content.Tables;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>
/// xUnit creates a new instance for each test case, so each has its own host and address, and
/// Dispose ends that host before the next case.
/// </summary>
public sealed class RemoteConfigTests : IDisposable
{
    /// <summary>How many files the game asks the server for.</summary>
    private const int Files = 5;

    /// <summary>Neither the server nor the disk has anything: a line for each of both and each file.</summary>
    private const int LinesWithoutFiles = 2 * Files;

    /// <summary>
    /// Comes with status 200, so only the body shows that this is no configuration.
    /// </summary>
    private const string Html = "<html>Please log in to this hotel's network</html>";

    private readonly HeadlessHost _host;
    /// <summary>
    /// Outlives a Restart, which is why later launches pass this field to Start again: the address
    /// stays the same even when its server has been closed.
    /// </summary>
    private string _server = "";

    public RemoteConfigTests() =>
        _host = new HeadlessHost(() =>
        {
            GameTables.Register();
            // The factory reads _server only when it is called, because a test learns the port of
            // its server long after this constructor has run.
            AssetLibrary.Register(nameof(PublisherPages), () => new PublisherPages { ConfigServer = _server });
        });

    /// <summary>
    /// Pairs of a status and a body that must not be taken over: text that isn't JSON, a document
    /// cut off, 5000 open brackets, half a surrogate pair, numbers beyond the range of a float
    /// (1e60) and entries of the wrong type. The bodies with 206 and 500 are valid, so there the
    /// status alone has to rule them out. The last status contains a line break and thus adds a
    /// Location header that leads to a local file. Where OE_EM is readable it is 0.5, which tells a
    /// wrongly accepted answer from the built-in 0.2.
    /// </summary>
    public static TheoryData<string, string> HostileAnswers =>
        new()
        {
            { "200 OK", Html },
            { "200 OK", """{"GameData":[{"Key":"OE_EM","Value":0.5""" },
            { "200 OK", $$"""{"GameData":{{new string('[', 5000)}}""" },
            { "200 OK", """{"GameData":"\ud800"}""" },
            { "200 OK", """{"GameData":[{"Key":"OE_EM","Value":1e60}]}""" },
            {
                "200 OK",
                """{"Versions":[7,{"VersionID":-3e99}],"Segments":[{"SegmentID":"x","Chance":1e999},{"SegmentID":5}],"GameData":[[],{"Key":"OE_EM","Value":"0.5"}]}"""
            },
            { "200 OK", """{"DesktopMinVersion":"\ud800"}""" },
            { "206 Partial Content", """{"GameData":[{"Key":"OE_EM","Value":0.5}]}""" },
            { "500 Sorry", """{"GameData":[{"Key":"OE_EM","Value":0.5}]}""" },
            { "302 Found\r\nLocation: file:///etc/hostname", "" },
        };

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_servers_values_and_texts_count_and_still_do_when_it_is_gone()
    {
        // The block closes the server before the second launch, which then finds nobody at the
        // address and depends on what the first has kept.
        using (var server = new WebServer())
        {
            // Empty lists for the three files without content here, so that none of the five is
            // missing and the log stays empty.
            foreach (string list in (string[])["Streams", "Versions", "Segments"])
                server.Files[$"{list.ToLowerInvariant()}.json"] = $$"""{"{{list}}":[]}""";
            server.Files["balancing.json"] = """{"ConfigMajorVersion":1,"ConfigMinorVersion":2,"GameData":[{"Key":"OE_EM","Value":0.5}]}""";
            server.Files["localisation.txt"] = """{"localisation":{"BTN_OK":{"EN":"FINE"}}}""";
            Start(server.Address);
            Assert.Equal((0.5f, "FINE"), (GameData.Instance.OfflineEarningsMultiplier, LocalisedTexts.Instance.GetString("BTN_OK")));
            // The end of the id, 1.2, is made of ConfigMajorVersion 1 and ConfigMinorVersion 2.
            Assert.Equal((true, "LIVE-0-DEFAULT-1.2"), (RemoteConfig.IsConfigDataReady, RemoteConfig.FullConfigId));
            Assert.Empty(_host.Problems);
        }

        _host.Restart();
        Start(_server);
        Assert.Equal((0.5f, "FINE"), (GameData.Instance.OfflineEarningsMultiplier, LocalisedTexts.Instance.GetString("BTN_OK")));
        // One line for each file that can't be fetched. The kept copies are found, which spares
        // the second line that LinesWithoutFiles counts.
        Assert.Equal(Files, _host.Problems.Count);
    }

    [Fact]
    public void What_is_built_in_counts_until_a_server_says_something_else()
    {
        AssetLibrary.Register(
            RemoteConfig.StaticConfigAsset,
            static () => """{"GameData":[{"Key":"OE_EM","Value":0.4}],"Ads":{"ADF_IPDM":7}}"""
        );
        // An empty address means no server, so both the value and the ad limit must come from the
        // built-in document.
        Start("");
        Assert.Equal((0.4f, 7), (GameData.Instance.OfflineEarningsMultiplier, AdData.Instance.MostPerDay));

        _host.Restart();
        AssetLibrary.Register(RemoteConfig.StaticConfigAsset, static () => """{"GameData":[{"Key":"OE_EM","Value":0.4}]}""");
        using var server = new WebServer();
        server.Files["balancing.json"] =
            """{"GameData":[{"Key":"OE_EM","Value":0.5}],"AdPlacements":[{"PlacementId":"banner","PreparedOnInit":true}]}""";
        server.Files["streams.json"] = """{"Streams":[{"StreamID":"TEST"},7]}""";
        Start(server.Address);
        // Both documents name OE_EM, and the server's 0.5 wins over the built-in 0.4.
        Assert.Equal(0.5f, GameData.Instance.OfflineEarningsMultiplier);
        Assert.True(AdData.Instance.Placements.Single(static placement => placement.PlacementId == "banner").IsPreparedOnInit);
        // LIVE is offered although the server names only TEST, and the stray 7 is skipped without
        // spoiling the entry beside it.
        Assert.Equal(["LIVE", "TEST"], RemoteConfig.Streams);
    }

    [Fact]
    public void At_each_start_the_server_is_asked_however_long_it_lets_its_files_be_kept()
    {
        // MaxAge permits clients to reuse an answer. The second launch follows at once and must
        // ask all the same, so the file is requested twice.
        using var server = new WebServer { MaxAge = 600 };
        server.Files["balancing.json"] = "{}";
        Start(server.Address);
        _host.Restart();
        Start(_server);
        Assert.Equal(2, server.Requests.Count(static request => request.Path == "balancing.json"));
    }

    [Fact]
    public void An_installation_stays_in_its_segment_when_its_stream_is_gone()
    {
        using var server = new WebServer();
        server.Files["streams.json"] = """{"Streams":[{"StreamID":"TEST"}]}""";
        server.Files["segments.json"] = """{"Segments":[{"SegmentID":"a","Chance":1}]}""";
        RemoteConfig.Stream = "TEST";
        Start(server.Address);

        server.Files["streams.json"] = """{"Streams":[]}""";
        // With 1e30 against 1, a new draw would practically always give b. Staying in a therefore
        // shows that the segment was remembered and not drawn again.
        server.Files["segments.json"] = """{"Segments":[{"SegmentID":"b","Chance":1e30},{"SegmentID":"a","Chance":1}]}""";
        _host.Restart();
        Start(_server);
        Assert.Equal(("", "LIVE-0-a-0.0"), (RemoteConfig.Stream, RemoteConfig.FullConfigId));

        RemoteConfig.Segment = "b";
        Assert.Equal("LIVE-0-b-0.0", RemoteConfig.FullConfigId);
        // Setting the stream gives up the chosen segment: b turns into DEFAULT, while the id still
        // begins with LIVE, as the server's list no longer has TEST.
        RemoteConfig.Stream = "TEST";
        Assert.Equal("LIVE-0-DEFAULT-0.0", RemoteConfig.FullConfigId);
    }

    [Fact]
    public void An_installation_whose_segment_is_gone_does_not_return_to_it()
    {
        using var server = new WebServer();
        // Without a Chance b can't be drawn, which makes a the certain result.
        server.Files["segments.json"] = """{"Segments":[{"SegmentID":"a","Chance":1},{"SegmentID":"b"}]}""";
        Start(server.Address);
        Assert.Equal("a", RemoteConfig.SegmentId);

        server.Files["segments.json"] = """{"Segments":[]}""";
        _host.Restart();
        Start(_server);
        Assert.Equal("DEFAULT", RemoteConfig.SegmentId);

        // Segment a is listed again but can't be drawn. If the old choice had survived the launch
        // without segments, the installation would be back in a instead of b.
        server.Files["segments.json"] = """{"Segments":[{"SegmentID":"a"},{"SegmentID":"b","Chance":1}]}""";
        _host.Restart();
        Start(_server);
        Assert.Equal("b", RemoteConfig.SegmentId);
        Assert.EndsWith("/segments/b/balancing.json", RemoteConfig.AddressOf("balancing.json"));
    }

    /// <summary>
    /// The two paths are those of the first and the second launch. A new installation takes version
    /// 4, which is for clean installs only; at its second launch it is no longer new and gets 3. An
    /// older installation isn't let into 3 and stays with 2. Version 5 wants a game of at least
    /// 999.0, 9 with its two conditions is passed over in each case, and the entries without a
    /// usable id do no harm.
    /// </summary>
    [Theory]
    [InlineData(true, "versions/v4/segments/a%2Fb/balancing.json", "versions/v3/balancing.json")]
    [InlineData(false, "versions/v2/balancing.json", "versions/v2/balancing.json")]
    public void Each_start_gets_the_files_of_the_highest_version_that_is_meant_for_it(bool isNew, params string[] expected)
    {
        using var server = new WebServer();
        server.Files["versions.json"] = """
            {"Versions":[{"VersionID":2},{"VersionID":5,"DesktopMinVersion":"999.0"},{"VersionID":4,"CleanInstallOnly":true},{"VersionID":3,"CleanInstallOrUpgradeFrom":3},{"VersionID":9,"CleanInstallOnly":true,"CleanInstallOrUpgradeFrom":4},"?",{}]}
            """;
        // These segments exist only below version 4, so an older installation sees none. Of the
        // three only a/b remains: phones is for another platform despite its Chance of 9, and off
        // has a Chance of 0. The slash in the id has to arrive as %2F, or it would split the path.
        server.Files["versions/v4/segments.json"] = """
            {"Segments":[{"SegmentID":"phones","Chance":9,"Platform":"android"},{"SegmentID":"a/b","Chance":1,"Platform":"Desktop","CleanInstallOnly":true},{"SegmentID":"off","Chance":0}]}
            """;
        foreach (string file in expected)
            server.Files[file] = "{}";
        if (!isNew)
        {
            // Reading the property has the effect that counts here: together with the restart it
            // makes the installation an old one before the configuration runs for the first time.
            _ = FirstLaunchChecker.IsFirstLaunch;
            _host.Restart();
        }
        Start(server.Address);
        Assert.Equal(isNew ? ["a/b"] : [], RemoteConfig.Segments);
        _host.Restart();
        Start(_server);
        // Compares the complete list in order, so a further request for balancing.json, such as
        // one for a version that was passed over, fails the test too.
        Assert.Equal(
            expected,
            server.Requests.Select(static request => request.Path).Where(static path => path.EndsWith("balancing.json"))
        );
    }

    [Theory]
    [MemberData(nameof(HostileAnswers))]
    public void A_bad_answer_changes_nothing_and_leads_to_a_few_lines(string status, string body)
    {
        // The length is counted in bytes of UTF-8 and fits the body, so that the answer is bad
        // only in the way the case intends.
        using var server = new OddServer(
            $"HTTP/1.1 {status}\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}",
            Encoding.UTF8.GetBytes(body)
        );
        Start(server.Address);
        Assert.Equal(0.2f, GameData.Instance.OfflineEarningsMultiplier);
        // Something must be logged, but no more than the two lines for each file that an absent
        // server would cause.
        Assert.InRange(_host.Problems.Count, 1, LinesWithoutFiles);
    }

    [Fact]
    public void Packed_answers_take_less_memory_than_a_single_one_unpacked()
    {
        byte[] packed = OddServer.Pack(megabytes: 200);
        using var server = new OddServer($"HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: {packed.Length}", packed);
        // This counter only grows: it includes memory that has been freed meanwhile, so unpacking
        // an answer and dropping it again would still show.
        long before = GC.GetTotalAllocatedBytes();
        Start(server.Address);
        // The limit, 200 << 20 or 209,715,200 bytes, holds for all the files together, though each
        // answer would unpack to about that size by itself.
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 200 << 20);
        Assert.Equal(LinesWithoutFiles, _host.Problems.Count);
    }

    /// <summary>
    /// The second address is the tricky one: .NET can parse it as an absolute URI whose scheme is
    /// "example.org". The scheme itself must be checked, as for ftp.
    /// </summary>
    [Theory]
    [InlineData("example.org/config")]
    [InlineData("example.org:8080/config")]
    [InlineData("ftp://example.org")]
    public void Without_a_web_address_the_game_goes_on_as_if_there_were_no_server(string address)
    {
        Start(address);
        Assert.True(RemoteConfig.IsConfigDataReady);
        // A single line for the whole launch, not one for each file, and it quotes the address so
        // that the mistake can be found.
        Assert.Contains(address, Assert.Single(_host.Problems).Message);
    }

    [Fact]
    public void A_silent_server_holds_nobody_up_and_what_is_built_in_counts()
    {
        AssetLibrary.Register(RemoteConfig.StaticConfigAsset, static () => """{"GameData":[{"Key":"OE_EM","Value":0.4}]}""");
        // Nobody accepts the connections, so they wait in the listener's queue and the requests
        // hang instead of failing. Port 0 lets the system pick a free one.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        _server = $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/";
        new SceneObject("tables").Add<RemoteConfigGameDataHookUp>();
        var job = new SceneObject("configuration").Add<RemoteConfig>();
        Assert.True(_host.AdvanceUntil(() => job.InitialisationState == InitialisationState.Finished, maxSeconds: 3.5));
        // The job is finished while the fetching still goes on, which is why Start, waiting for
        // the end of both, can't be used here.
        Assert.Equal((0.4f, true), (GameData.Instance.OfflineEarningsMultiplier, RemoteConfig.IsFetching));
    }

    [Fact]
    public void While_the_server_is_slow_the_game_begins_with_what_it_has_kept()
    {
        using (var server = new WebServer())
        {
            server.Files["segments.json"] = """{"Segments":[{"SegmentID":"a/b","Chance":1}]}""";
            // The kept files belong to a segment with a slash in its id, so the next launch must
            // also find them again on the disk under such a name.
            server.Files["segments/a%2Fb/balancing.json"] = """{"GameData":[{"Key":"OE_EM","Value":0.5}]}""";
            server.Files["segments/a%2Fb/localisation.txt"] = """{"localisation":{"BTN_OK":{"EN":"FINE"}}}""";
            Start(server.Address);
        }
        _host.Restart();
        // Takes over the port of the closed server, so that _server stays valid but its requests
        // now hang.
        using var silent = new TcpListener(IPAddress.Loopback, new Uri(_server).Port);
        silent.Start();
        new SceneObject("tables").Add<RemoteConfigGameDataHookUp>();
        var job = new SceneObject("configuration").Add<RemoteConfig>();
        Assert.True(_host.AdvanceUntil(() => job.InitialisationState == InitialisationState.Finished, maxSeconds: 3.5));
        Assert.Equal((0.5f, "FINE"), (GameData.Instance.OfflineEarningsMultiplier, LocalisedTexts.Instance.GetString("BTN_OK")));
        Assert.True(RemoteConfig.IsFetching);
    }

    [Fact]
    public void While_the_files_of_a_new_segment_are_slow_the_old_ones_count_and_then_nothing_stays_of_them()
    {
        using var server = new WebServer();
        server.Files["balancing.json"] =
            """{"GameData":[{"Key":"OE_EM","Value":0.5}],"AdPlacements":[{"PlacementId":"banner","PreparedOnInit":true}]}""";
        server.Files["localisation.txt"] = """{"localisation":{"BTN_OK":{"EN":"FINE"}}}""";
        Start(server.Address);

        _host.Restart();
        server.Files["segments.json"] = """{"Segments":[{"SegmentID":"a","Chance":1}]}""";
        server.Files["segments/a/balancing.json"] = "{}";
        // Only balancing.json is held back. The game thus learns that it belongs to segment a
        // while that segment's values are still missing.
        server.IsHeldUp = static path => path.EndsWith("balancing.json", StringComparison.Ordinal);
        new SceneObject("tables").Add<RemoteConfigGameDataHookUp>();
        var job = new SceneObject("configuration").Add<RemoteConfig>();
        Assert.True(_host.PlayUntil(() => job.InitialisationState == InitialisationState.Finished));
        Assert.Equal((0.5f, "FINE", true), Values());

        server.IsHeldUp = static _ => false;
        Assert.True(_host.PlayUntil(static () => !RemoteConfig.IsFetching));
        // The empty file of segment a replaces the former one as a whole, and there is no
        // localisation.txt for it. A mixture would show as 0.5, FINE or true in one of the three
        // places.
        Assert.Equal((0.2f, "OK", false), Values());

        static (float, string, bool) Values() =>
            (
                GameData.Instance.OfflineEarningsMultiplier,
                LocalisedTexts.Instance.GetString("BTN_OK"),
                AdData.Instance.Placements.Single(static placement => placement.PlacementId == "banner").IsPreparedOnInit
            );
    }

    [Theory]
    [InlineData("""{"APIVersion":2}""", true)]
    [InlineData("""{"DesktopMinVersion":"999.0"}""", true)]
    [InlineData("""{"DesktopMinBuild":1}""", true)]
    [InlineData("""{"APIVersion":0}""", false)]
    public void Documents_for_other_versions_are_left_alone_and_newer_ones_force_an_update(string document, bool isForced)
    {
        using var server = new WebServer();
        // Each document has exactly one closing brace, so the replacement appends a readable
        // value: {"APIVersion":2} becomes {"APIVersion":2,"GameData":[...]}. A value of 0.5 would
        // show that the document was used.
        server.Files["balancing.json"] = document.Replace("}", ""","GameData":[{"Key":"OE_EM","Value":0.5}]}""");
        Start(server.Address);
        Assert.Equal((0.2f, isForced), (GameData.Instance.OfflineEarningsMultiplier, RemoteConfig.IsUpdateForced));
        // Differs from a launch without any server, which counts as ready.
        Assert.False(RemoteConfig.IsConfigDataReady);
    }

    /// <summary>
    /// Parts are compared as numbers, so 1.9 is older than 1.10, and missing parts count as zero,
    /// so 1.2 equals 1.2.0. What follows the number, as in 1.2.3-beta+7, is ignored. An empty
    /// minimum sets no limit. One that can't be read lets the player in as well but logs a line.
    /// </summary>
    [Theory]
    [InlineData("1.2", "\"1.2.0\"", true)]
    [InlineData("1.2.0", "\"1.2\"", true)]
    [InlineData("1.2.3-beta+7", "\"1.2.3.0\"", true)]
    [InlineData("1.9", "\"1.10\"", false)]
    [InlineData("1.9", "\"2\"", false)]
    [InlineData("1.9", "2", false)]
    [InlineData("1.9", "\"\"", true)]
    [InlineData("1.9", "\"soon\"", true, 1)]
    [InlineData("1.9", "[2]", true, 1)]
    public void Only_older_games_are_kept_out(string game, string minimum, bool isNewEnough, int problems = 0)
    {
        // The minimum is inserted as raw JSON, quotation marks included, which allows a number or
        // an array in its place.
        var files = JsonNode.Parse($$"""{"DesktopMinVersion":{{minimum}}}""")!;
        Assert.Equal(isNewEnough, ConfigAudience.IsNewEnoughFor(files, game));
        Assert.Equal(problems, _host.Problems.Count);
    }

    /// <summary>Starts the game and waits until the whole configuration has arrived.</summary>
    private void Start(string server)
    {
        // Must come before the components, whose configuration takes its address from this field.
        _server = server;
        new SceneObject("first launch").Add<FirstLaunchChecker>();
        new SceneObject("tables").Add<RemoteConfigGameDataHookUp>();
        var job = new SceneObject("configuration").Add<RemoteConfig>();
        // A launch that is held back needn't reach Finished, so HoldsStart ends the wait too. The
        // second condition is needed because the job can finish on kept or built-in values while
        // files are still on their way.
        Assert.True(
            _host.PlayUntil(() =>
                (job.InitialisationState == InitialisationState.Finished || RemoteConfig.HoldsStart) && !RemoteConfig.IsFetching
            )
        );
    }
}
