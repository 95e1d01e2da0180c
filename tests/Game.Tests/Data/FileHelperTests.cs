/*
 * Checks file addresses and the replacement of one folder by another, in a fresh temporary folder
 * that is deleted with its contents after each test.
 */
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Tests.Data;

public sealed class FileHelperTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("/data/x", "file:///data/x")]
    [InlineData("C:/x", "file:///C:/x")]
    public void Paths_become_addresses(string path, string expected) => Assert.Equal(expected, FileHelper.AddLocalFileUrlScheme(path));

    [Fact]
    public void A_failed_move_leaves_the_old_folder()
    {
        string target = In("target");
        FileHelper.WriteTextFile(In("target/deep/old.txt"), "old");

        // The caller only gets false, so a failed move must not cost the target its contents.
        Assert.False(FileHelper.SafeMoveDirectory(In("missing"), target));
        Assert.Equal("old", File.ReadAllText(In("target/deep/old.txt")));

        FileHelper.WriteTextFile(In("source/new.txt"), "new");
        Assert.True(FileHelper.SafeMoveDirectory(In("source"), target));
        // The move replaces the target and does not merge: the deep folder with old.txt is gone,
        // and new.txt is the only entry.
        Assert.Equal([In("target/new.txt")], Directory.GetFileSystemEntries(target));
    }

    private string In(string path) => Path.Combine(_folder, path);
}
