using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Hosting;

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
    public void One_that_breaks_does_not_hold_up_the_next()
    {
        _server.Files["odd"] = _server.Files["good.json"] = """{"a":1}""";
        var breaking = new BreakingDownload(_server.Address + "odd");
        var next = new DocumentDownload(_server.Address + "good.json");
        GlobalDownloadQueue.Download(breaking);
        GlobalDownloadQueue.Download(next);
        Assert.True(_host.PlayUntil(() => breaking.IsOver && next.IsOver));
        Assert.NotNull(next.Document);
    }

    [Fact]
    public void A_server_that_has_no_such_file_is_asked_once()
    {
        var face = new PictureDownload(_server.Address + "face.png");
        GlobalDownloadQueue.Download(face);
        Assert.True(_host.PlayUntil(() => face.IsOver));
        Assert.NotNull(face.Error);
        Assert.Single(_server.Requests);
    }

    private sealed class BreakingDownload(string address) : DownloadRequest(address)
    {
        protected override int LongestFile => 100;

        protected override bool TryRead(byte[] file) => throw new InvalidOperationException("Nobody expected that");
    }
}
