/*
 * Checks how Cache keeps data in Folders.Cache: what it hands back, what it treats as missing and
 * what it leaves on disk. Each test gets a new HeadlessHost, and the constructor then writes one
 * entry, so a test starts with a single file, which the File property finds. The tests damage that
 * file, put others beside it or close the cache, and look at the result through Cache.Read or in
 * the folder itself.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Tests.Storage;

public sealed class CacheTests : IDisposable
{
    private static readonly byte[] Data = [.. Enumerable.Range(0, 5000).Select(i => (byte)(i / 7))];

    private readonly HeadlessHost _host = new(() => { });

    public CacheTests() => Cache.Write("picture", "source 1", Data);

    /// <summary>
    /// Single throws unless the folder holds exactly one file, so each use also checks that nothing
    /// else lies there. Folders do not count.
    /// </summary>
    private static string File => Directory.GetFiles(Folders.Cache).Single();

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

        // Everything from index 40 on changes while the length stays, so the size alone cannot
        // give this damage away.
        bytes.AsSpan(40).Fill(0xff);
        System.IO.File.WriteAllBytes(File, bytes);
        Assert.Null(Cache.Read("picture", "source 1"));
    }

    [Fact]
    public void What_could_not_be_kept_takes_no_room()
    {
        // A folder with the name of the entry's file stands in the way, so this write has to fail.
        Directory.CreateDirectory(Path.Combine(Folders.Cache, "blocked.bin"));
        Cache.Write("blocked", "source", Data);
        Assert.Single(_host.Problems);
        Assert.EndsWith("picture.bin", File);
    }

    [Fact]
    public void What_a_killed_program_left_unfinished_goes_with_the_next_attempt()
    {
        System.IO.File.WriteAllBytes($"{File}.1.part", Data);
        // The open handle plays a writer still at work: its part file stays, while the one that
        // nobody holds goes.
        using var other = System.IO.File.Create(Path.Combine(Folders.Cache, "picture.bin.2.part"));

        Cache.Write("picture", "source 2", Data);

        Assert.Equal(["picture.bin", "picture.bin.2.part"], Directory.GetFiles(Folders.Cache).Select(Path.GetFileName).Order());
        Assert.Equal(Data, Cache.Read("picture", "source 2"));
    }

    [Fact]
    public async Task Once_closed_nobody_gets_in_the_way_of_who_deletes_the_folder()
    {
        using var isWriting = new ManualResetEventSlim();
        using var mayEnd = new ManualResetEventSlim();
        string path = Path.Combine(Folders.Cache, "slow");
        var writer = Task.Run(() =>
            Cache.WriteFile(
                path,
                _ =>
                {
                    isWriting.Set();
                    mayEnd.Wait();
                }
            )
        );
        isWriting.Wait();
        var closing = Task.Run(Cache.Close);
        // Gives Close the time to return too early, while the writer is still inside WriteFile.
        await Task.Delay(50);
        Assert.False(closing.IsCompleted);
        mayEnd.Set();
        await closing;
        await writer;
        Assert.True(System.IO.File.Exists(path));

        Directory.Delete(Folders.Cache, recursive: true);
        Cache.Write("late", "source", Data);
        Assert.False(Directory.Exists(Folders.Cache));
    }
}
