/*
 * Checks how downloads are queued, retried, kept on disk, paused and cancelled, by sending real
 * requests to a small web server inside the test. A test puts bodies into `_server.Files`, hands
 * requests to `GlobalDownloadQueue.Instance` or to a queue of its own, and plays frames of `_host`
 * until the requests are over. It then compares the request's result with the list in
 * `_server.Requests`. `Fetch` does the sending and waiting in one step; tests that must act
 * halfway call the queue themselves. xUnit makes a new instance for each test, so host and server
 * are new each time.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Services;

public sealed class DownloadTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });
    private readonly WebServer _server = new();

    public void Dispose()
    {
        _host.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void A_download_that_breaks_does_not_hold_up_the_next()
    {
        // Both paths answer with the same valid body, so the only difference between the two
        // requests is that one of them throws while reading.
        _server.Files["odd"] = _server.Files["good.json"] = """{"a":1}""";
        var breaking = new BreakingDownload(_server.Address + "odd");
        var next = new DocumentDownload(_server.Address + "good.json");
        // The breaking request goes first: if its exception left its place in the queue taken, the
        // second would never be over and the wait below would fail.
        GlobalDownloadQueue.Instance.Download(breaking);
        GlobalDownloadQueue.Instance.Download(next);
        Assert.True(_host.PlayUntil(() => breaking.IsOver && next.IsOver));
        Assert.NotNull(next.Document);
        Assert.NotNull(breaking.Error);
    }

    [Fact]
    public void A_file_that_cannot_be_had_is_asked_for_three_more_times_and_what_was_kept_is_there_for_who_asks_for_it()
    {
        _server.Files["a.json"] = """{"a":1}""";
        Assert.NotNull(Download("a.json").Document);
        _server.Files.Remove("a.json");
        // Forgets the request of the successful download, so that the count below covers the
        // failing one alone.
        _server.Requests.Clear();
        var gone = Download("a.json");
        Assert.Null(gone.Document);
        Assert.NotNull(gone.Error);
        // One first attempt and three repeats make four. It also shows that the kept copy was not
        // taken in place of the missing file.
        Assert.Equal(4, _server.Requests.Count);
        // The copy from the first download is still on disk. With the cache timeout in force it is
        // too old to be handed out, and without it the same copy is returned although the server
        // has lost the file.
        Assert.Null(Download("a.json", DownloadSource.OnlyKept).Document);
        Assert.NotNull(Download("a.json", DownloadSource.OnlyKept, usesCacheTimeout: false).Document);

        DocumentDownload Download(string file, DownloadSource source = DownloadSource.KeptOrServer, bool usesCacheTimeout = true)
        {
            var request = new DocumentDownload(_server.Address + file) { Source = source, UsesCacheTimeout = usesCacheTimeout };
            Fetch(request);
            return request;
        }
    }

    [Fact]
    public void A_file_that_the_disk_refuses_is_not_asked_for_again_and_counts_as_failed()
    {
        _server.Files["a.json"] = "{}";
        // A plain file at the path of the cache folder makes keeping a download there impossible,
        // while the server itself answers normally.
        File.WriteAllText(Folders.Cache, "no folder");
        var request = new DocumentDownload(_server.Address + "a.json");
        Fetch(request);
        Assert.Equal(DownloadStatus.Error, request.Status);
        // A file missing on the server leads to four requests; a failure on this side leads to
        // one, since asking again could not help.
        Assert.Single(_server.Requests);
    }

    [Fact]
    public void A_file_that_arrives_at_a_later_attempt_is_no_error()
    {
        // This body arrives without trouble but can't be read as a document, so the attempt counts
        // as failed and another follows.
        _server.Files["a.json"] = "<html>";
        var request = new DocumentDownload(_server.Address + "a.json");
        GlobalDownloadQueue.Instance.Download(request);
        // Two requests at the server mean that the first attempt has failed. The body is exchanged
        // only then, while attempts are left to fetch the good one.
        Assert.True(_host.PlayUntil(() => _server.Requests.Count == 2));
        _server.Files["a.json"] = "{}";
        Assert.True(_host.PlayUntil(() => request.IsOver));
        Assert.NotNull(request.Document);
        Assert.Null(request.Error);

        // The same request object is sent a second time, so the document of the first run must
        // give way to the error of the second.
        _server.Files.Remove("a.json");
        Fetch(request);
        Assert.NotNull(request.Error);
        Assert.Null(request.Document);
    }

    [Fact]
    public void Who_cancels_a_download_that_runs_frees_its_place_at_once_and_its_file_is_still_kept()
    {
        _server.Files["text"] = "é";
        var cancelled = new TextDownload(_server.Address + "text");
        GlobalDownloadQueue.Instance.Download(cancelled);
        // Cancelling must hit a transfer that has begun; one that still waits is dropped without
        // reaching the server, as the next test shows.
        Assert.True(_host.PlayUntil(() => cancelled.Status == DownloadStatus.Downloading));
        GlobalDownloadQueue.Instance.CancelDownloads();
        // The queue counts as empty at once, but the request is over only after more frames, when
        // the transfer has ended and its file has been kept.
        Assert.True(GlobalDownloadQueue.Instance.IsAllDownloadsEnded());
        Assert.True(_host.PlayUntil(() => cancelled.IsOver));
        Assert.True(cancelled.HasLocalFile);
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void A_single_download_can_be_cancelled_while_it_waits()
    {
        _server.Files["a"] = _server.Files["b"] = "é";
        var queue = GlobalDownloadQueue.Instance;
        var (cancelled, other) = (new TextDownload(_server.Address + "a"), new TextDownload(_server.Address + "b"));
        queue.Download(cancelled);
        queue.Download(other);
        // No frame has been played since the two calls above, so the request is still waiting and
        // its path must not turn up at the server.
        queue.CancelDownload(cancelled);
        Assert.True(_host.PlayUntil(() => other.IsOver));
        Assert.Equal("b", Assert.Single(_server.Requests).Path);
    }

    [Fact]
    public void A_download_that_is_sent_again_while_it_runs_waits_for_its_new_place()
    {
        _server.Files["a"] = _server.Files["b"] = "é";
        var queue = GlobalDownloadQueue.Instance;
        var (again, other) = (new TextDownload(_server.Address + "a"), new TextDownload(_server.Address + "b"));
        queue.Download(again);
        Assert.True(_host.PlayUntil(() => again.Status == DownloadStatus.Downloading));
        queue.Download(other);
        // The pause belongs to the object passed with it, and the same object lifts it below. It
        // keeps both requests from starting while their order is checked.
        queue.Pause(true, this);
        // Sending a running request again takes its place away and puts it behind the one that was
        // waiting.
        queue.Download(again);
        Assert.Equal([other.Name, again.Name], queue.Downloads.Select(static download => download.Name));
        // Half a second is played so that a transfer left over from the first sending has time to
        // do harm; the status must stay as it is.
        _host.Advance(0.5);
        Assert.Equal(DownloadStatus.NotDownloading, again.Status);
        queue.Pause(false, this);
        Assert.True(_host.PlayUntil(() => other.IsOver));
        Assert.False(again.IsOver);
        Assert.True(_host.PlayUntil(() => again.IsOver));
        Assert.Equal("é", again.Text);
        Assert.Empty(_host.Problems);
    }

    /// <summary>
    /// A refused picture counts as a failed attempt and is asked for again: 1 + 3 = 4 requests. An
    /// accepted one needs a single request.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 4)]
    public void A_picture_of_8_x_8_pixels_can_be_refused(bool refuses, int requests)
    {
        _server.AddPicture("face.png", 8, 8);
        // Stands in for the real decoder and ignores the bytes it gets, so the size is certain. 8
        // x 8 pixels of 4 bytes each make the 256 bytes.
        PictureFile.Decode = static (_, _) => new Texture("face", 8, 8, new byte[256]);
        var face = new PictureDownload(_server.Address + "face.png") { Refuses8X8 = refuses };
        Fetch(face);
        Assert.Equal((refuses, requests), (face.Picture is null, _server.Requests.Count));
    }

    [Fact]
    public void A_long_form_is_scrambled_before_it_is_sent_and_an_answer_that_nobody_scrambled_is_refused()
    {
        const string key = "abcdefghijklmnop";
        string text = new('a', 300);
        // The line break at the end must not keep the answer from being unscrambled.
        _server.Files["text"] = TextScrambler.Scramble(text, key) + "\n";
        // `OnlyServer` makes the second fetch ask again instead of reading a copy, and without
        // retries each fetch is exactly one request, on which `Assert.Single` below relies.
        var request = new ScrambledDownload(_server.Address + "text", key)
        {
            Form = [new("note", text, IsScrambled: true)],
            IsAnswerScrambled = true,
            Source = DownloadSource.OnlyServer,
            MaxRetries = 0,
        };
        Fetch(request);
        Assert.Equal(text, request.Text);
        string sent = Uri.UnescapeDataString(Assert.Single(_server.Requests).Body);
        // Name and value are scrambled one by one and joined by an equals sign. The comparison
        // with two parts also proves that the scrambled text holds no such sign itself.
        Assert.Equal(["note", text], sent.Split('=').Select(static part => TextScrambler.Unscramble(part, key)));

        // The scrambled text is still inside, but the tags around it make the answer as a whole
        // unreadable, so text from the first run must be gone too.
        _server.Files["text"] = $"<p>{_server.Files["text"]}</p>";
        Fetch(request);
        Assert.Null(request.Text);
        Assert.NotNull(request.Error);
    }

    [Fact]
    public void Who_cancels_a_group_waits_no_longer_and_the_others_go_on()
    {
        _server.Files["text"] = "é";
        var (group, address) = (new object(), _server.Address + "text");
        TextDownload[] cancelled = [new(address), new(address)];
        // `OnlyServer` leaves no copy behind. Otherwise the last check could not tell whether a
        // cancelled request had kept the file.
        var other = new TextDownload(address) { Source = DownloadSource.OnlyServer };
        foreach (var request in cancelled)
            GlobalDownloadQueue.Instance.Download(request, group: group);
        GlobalDownloadQueue.Instance.Download(other);
        GlobalDownloadQueue.Instance.CancelDownloads(group);
        // No frame has been played, so these requests never started and are over at once, unlike a
        // running one, which first lets its transfer end.
        Assert.True(Array.TrueForAll(cancelled, static request => request is { IsOver: true, Text: null }));
        Assert.True(_host.PlayUntil(() => GlobalDownloadQueue.Instance.IsAllDownloadsEnded()));
        Assert.Equal("é", other.Text);

        var kept = new TextDownload(address) { Source = DownloadSource.OnlyKept };
        Fetch(kept);
        Assert.Null(kept.Text);
    }

    [Fact]
    public void An_address_can_be_rewritten_before_it_is_asked()
    {
        _server.Files["new"] = "é";
        // The server knows only the new path, so the text can arrive only if the address was
        // changed before the request went out.
        var text = new TextDownload(_server.Address + "old") { OnParseUrl = static address => address.Replace("old", "new") };
        int updates = 0;
        text.Updated += () => updates++;
        GlobalDownloadQueue.Instance.Download(text);
        // Sending a request raises no update by itself; updates come while frames are played.
        Assert.Equal(0, updates);
        Assert.True(_host.PlayUntil(() => text.IsOver));
        Assert.NotEqual(0, updates);
        Assert.Equal("é", text.Text);
        Assert.Equal(_server.Address + "new", text.RequestUrlWithFormData);
    }

    [Fact]
    public void A_scene_may_let_more_downloads_run_at_once()
    {
        var queue = GlobalDownloadQueue.Instance;
        // The scene brings a queue component of its own with a limit of two. The existing queue
        // stays the one in use and takes over that limit.
        Scenes.Register("Next", static () => new SceneObject("Downloads").Add<GlobalDownloadQueue>().MaxConcurrentDownloads = 2);
        Scenes.Load("Next");
        _host.Frame();
        Assert.Same(queue, World.FindFirst<GlobalDownloadQueue>());

        for (int i = 0; i < 3; i++)
            queue.Download(new TextDownload(_server.Address + "text"));
        // One frame is enough to start what is due. The path has no file, but that doesn't matter,
        // since the states are compared right after this frame.
        _host.Frame();
        Assert.Equal(
            [ActionState.Active, ActionState.Active, ActionState.Waiting],
            queue.Downloads.Select(static download => download.State)
        );
    }

    [Fact]
    public void Whoever_makes_another_queue_has_its_limit_and_its_pause_alone()
    {
        _server.Files["text"] = "é";
        var queue = new WebRequestQueue("Others") { MaxConcurrentDownloads = 2 };
        TextDownload[] texts = [.. Enumerable.Range(0, 3).Select(_ => new TextDownload(_server.Address + "text"))];
        Array.ForEach(texts, text => queue.Download(text));
        queue.Pause(true, this);
        // This queue is started by hand through `StartDue`, which must do nothing while its pause
        // lasts. The fetch below then shows that the global queue isn't held up by it.
        queue.StartDue();
        Assert.All(texts, static text => Assert.Equal(DownloadStatus.NotDownloading, text.Status));
        Fetch(new TextDownload(_server.Address + "text"));

        queue.Pause(false, this);
        // Now the other way round: with the global queue paused, this one must still start two of
        // its three requests.
        GlobalDownloadQueue.Instance.Pause(true, this);
        queue.StartDue();
        Assert.Equal(2, texts.Count(static text => text.Status == DownloadStatus.Downloading));
        Assert.True(_host.PlayUntil(() => texts[0].IsOver && texts[1].IsOver));
        // The limit of two left the third request waiting, and it takes another call to start it
        // once places are free.
        queue.StartDue();
        Assert.True(_host.PlayUntil(() => queue.IsAllDownloadsEnded()));
        Assert.Equal("é", texts[2].Text);
    }

    [Fact]
    public void What_was_kept_is_used_for_as_long_as_the_server_wants_it_to_be_since_it_has_sent_it()
    {
        _server.Files["text"] = "é";
        (_server.MaxAge, _server.Age) = (600, TimeSpan.FromMinutes(2));
        // Each pair holds the minutes since the last start and the requests expected so far. The
        // server allows 600 seconds, of which 2 minutes had passed on sending, so a copy lasts 8
        // more minutes. After 5 minutes it is used; 4 later it is 9 minutes old and fetched anew;
        // after 7 the new copy still holds, and 2 later it has run out as well.
        foreach (var (minutes, requests) in ((int, int)[])[(0, 1), (5, 1), (4, 2), (7, 2), (2, 3)])
        {
            _host.Restart(away: TimeSpan.FromMinutes(minutes));
            var text = new TextDownload(_server.Address + "text");
            Fetch(text);
            Assert.Equal(("é", requests), (text.Text, _server.Requests.Count));
        }
    }

    [Fact]
    public void A_file_that_the_game_was_released_with_counts_until_one_was_downloaded()
    {
        _server.Files["text"] = "new";
        // The released file is registered under the name of the request, which is how the download
        // finds it without asking the server.
        AssetLibrary.Register(new TextDownload(_server.Address + "text").Name, static () => "old"u8.ToArray());
        // The rows build on each other: the released file needs no request, the forced download
        // replaces it, and reading only what is kept then yields the new text with the count still
        // at one.
        foreach (
            var (source, text, requests) in ((DownloadSource, string, int)[])
                [(DownloadSource.KeptOrServer, "old", 0), (DownloadSource.ServerWithKeeping, "new", 1), (DownloadSource.OnlyKept, "new", 1)]
        )
        {
            var request = new TextDownload(_server.Address + "text") { Source = source, UsesCacheTimeout = false };
            Fetch(request);
            Assert.Equal((text, requests), (request.Text, _server.Requests.Count));
        }
    }

    [Fact]
    public void A_document_for_the_server_goes_with_the_request_and_once_if_the_server_takes_it()
    {
        // Status 202 must count as success just as 200 does; otherwise the request would be
        // repeated and the list below would hold more than one entry.
        _server.StatusOfPosts = 202;
        var request = new TextDownload(_server.Address + "in") { PostData = """{"a":"é"}""" };
        Fetch(request);
        Assert.Equal([("in", request.PostData)], _server.Requests);
        Assert.Null(request.Error);
    }

    /// <summary>
    /// Returns once the request is over, which includes failure, so callers must check the result
    /// themselves. The same request may be passed again.
    /// </summary>
    private void Fetch(DownloadRequest request)
    {
        GlobalDownloadQueue.Instance.Download(request);
        Assert.True(_host.PlayUntil(() => request.IsOver));
    }

    private sealed class BreakingDownload(string address) : DownloadRequest(address)
    {
        protected override int LongestFile => 100;

        /// <summary>
        /// An unreadable file is reported by returning false; throwing instead plays a fault that
        /// the queue has to survive and turn into the request's error.
        /// </summary>
        protected override bool TryRead(byte[] file) => throw new InvalidOperationException("Nobody expected that");
    }
}
