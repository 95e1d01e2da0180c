using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests.Storage;

public sealed class CacheTests : IDisposable
{
    private static readonly byte[] Data = [.. Enumerable.Range(0, 5000).Select(i => (byte)(i / 7))];

    private readonly HeadlessHost _host = new(() => { });

    public CacheTests() => Cache.Write("picture", "source 1", Data);

    private static string File => Directory.GetFiles(Application.CacheFolder).Single();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Only_data_from_the_same_source_comes_back()
    {
        Assert.Equal(Data, Cache.Read("picture", "source 1"));
        Assert.Null(Cache.Read("picture", "source 2"));
        Assert.Null(Cache.Read("another picture", "source 1"));
    }

    [Fact]
    public void A_damaged_file_counts_as_missing()
    {
        var bytes = System.IO.File.ReadAllBytes(File);
        System.IO.File.WriteAllBytes(File, bytes[..(bytes.Length / 2)]);
        Assert.Null(Cache.Read("picture", "source 1"));

        bytes.AsSpan(40).Fill(0xff);
        System.IO.File.WriteAllBytes(File, bytes);
        Assert.Null(Cache.Read("picture", "source 1"));
    }

    [Fact]
    public void What_could_not_be_kept_takes_no_room()
    {
        Directory.CreateDirectory(Path.Combine(Application.CacheFolder, "blocked.bin"));
        Cache.Write("blocked", "source", Data);
        Assert.Single(_host.Problems);
        Assert.EndsWith("picture.bin", File);
    }
}
