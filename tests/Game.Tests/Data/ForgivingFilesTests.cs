/*
 * Checks file operations that report failure by their result or a log line, where the plain
 * library calls would throw. Each test gets its own headless host, works below that host's data
 * folder and reads the log from it. Most tests lay out small files with Write, run the operations
 * and compare the whole tree with Files, so a file that is lost or left over shows up as well.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class ForgivingFilesTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_text_file_gets_its_folder_and_a_warning_when_it_cannot_be_written()
    {
        string folder = Path.Combine(_host.DataFolder, "new", "folders");
        Assert.True(ForgivingFiles.WriteTextFile(Path.Combine(folder, "report.txt"), "fine"));
        Assert.Equal("fine", File.ReadAllText(Path.Combine(folder, "report.txt")));
        // The path names an existing folder, which cannot be opened as a file, so the write must
        // fail.
        Assert.False(ForgivingFiles.WriteTextFile(folder, "a folder is no file"));
        // The line begins with FileHelper although ForgivingFiles is called, and the text is
        // compared exactly.
        Assert.Equal($"[FileHelper] WriteTextFile: Failed to write file:{folder}", Assert.Single(_host.Problems).Message);
    }

    [Theory]
    [InlineData("/data/x", "file:///data/x")]
    [InlineData("C:/x", "file:///C:/x")]
    [InlineData("", "file:///")]
    public void A_file_has_an_address(string path, string address) => Assert.Equal(address, ForgivingFiles.AddLocalFileUrlScheme(path));

    [Fact]
    public void A_folder_is_copied_with_new_names_also_into_itself()
    {
        Write("from/a.txt", "from/b.txt", "from/deep/a.txt", "from/copy/old.txt");
        // The target lies inside the source, so files created by the copy must not be copied
        // again. Only old.txt, which was there before, arrives in from/copy/copy.
        Assert.True(ForgivingFiles.DirectoryCopy(At("from"), At("from/copy"), copySubDirs: true, Rename));
        Assert.Equal(
            [
                "from/a.txt",
                "from/b.txt",
                "from/copy/copy/old.txt",
                "from/copy/deep/new.txt",
                "from/copy/new.txt",
                "from/copy/old.txt",
                "from/deep/a.txt",
            ],
            Files()
        );
        // A missing source counts as success, but no empty target may appear.
        Assert.True(ForgivingFiles.DirectoryCopy(At("nowhere"), At("to"), copySubDirs: true));
        Assert.False(Directory.Exists(At("to")));

        // The callback may change the target name and leaves a file out by returning false. It
        // gets the bare name, since a full path would never equal b.txt, and it is also asked in
        // subfolders: from/deep/a.txt becomes from/copy/deep/new.txt.
        static bool Rename(ref string file)
        {
            file = file.Replace("a.txt", "new.txt");
            return file != "b.txt";
        }
    }

    [Fact]
    public void Files_and_folders_move_and_go_without_an_exception()
    {
        Write("from/a", "from/b", "from/deep/new", "to/b", "to/deep/old");
        // A file that already exists at the target is not overwritten, and from/b stays where it
        // is.
        Assert.False(ForgivingFiles.SafeMoveFile(At("from/b"), At("to/b")));
        Assert.False(ForgivingFiles.SafeCopyFile(At("from/b"), At("to/b")));
        Assert.True(ForgivingFiles.SafeCopyFile(At("from/b"), At("new/folder/b")));
        // Files and subfolders are treated differently on a clash: from/b stays behind because
        // to/b exists, while to/deep is replaced as a whole, so its file old disappears.
        ForgivingFiles.SafeMoveDirectoryContents(At("from"), At("to"));
        ForgivingFiles.SafeMoveDirectoryContents(At("nowhere"), At("to"));
        // An empty source still creates the target folder.
        ForgivingFiles.SafeMoveDirectoryContents(Directory.CreateDirectory(At("empty")).FullName, At("copy"));
        Assert.True(Directory.Exists(At("copy")));
        Assert.Equal(["from/b", "new/folder/b", "to/a", "to/b", "to/deep/new"], Files());

        // Nothing is lost by a move that fails.
        Assert.False(ForgivingFiles.SafeMoveDirectory(At("nowhere"), At("to")));
        // Moving a folder onto itself must fail before anything is removed, because source and
        // target are the same files.
        Assert.False(ForgivingFiles.SafeMoveDirectory(At("to"), At("to")));
        // The folder still has contents, which a deletion that is not recursive refuses to remove.
        Assert.False(ForgivingFiles.SafeDeleteDirectory(At("to"), recursive: false));
        Assert.True(ForgivingFiles.SafeDeleteDirectory(At("new"), recursive: true));
        Assert.True(ForgivingFiles.SafeDeleteFile(At("from/b")));
        Assert.False(ForgivingFiles.SafeDeleteFile(At("to")));
        Assert.Equal(["to/a", "to/b", "to/deep/new"], Files());
    }

    [Fact]
    public void The_lines_of_a_file_are_edited_on_the_way_through_them()
    {
        File.WriteAllLines(At("lines"), ["a", "b", "c"]);
        // The callback returns how many lines to skip beyond the usual step. At index 0 it inserts
        // a line, which pushes a to index 1, and returning 1 makes b at index 2 the next line.
        // With 0 it would meet a again and insert without end.
        ForgivingFiles.ForEachLine(
            At("lines"),
            static (lines, i) =>
            {
                lines.Insert(i, $"before {lines[i]}");
                return 1;
            },
            At("new/lines")
        );
        Assert.Equal(["before a", "a", "before b", "b", "before c", "c"], File.ReadAllLines(At("new/lines")));
        // Unlike the other operations, this one logs the failure and also throws. The callback can
        // be null because reading fails before it is needed.
        Assert.Throws<FileNotFoundException>(() => ForgivingFiles.ForEachLine(At("nowhere"), null));
        Assert.Equal($"Failed to read file: {At("nowhere")}", Assert.Single(_host.Errors));
    }

    private string At(string path) => Path.Combine(_host.DataFolder, path);

    /// <summary>
    /// Each file holds its own relative path as its text.
    /// </summary>
    private void Write(params ReadOnlySpan<string> files)
    {
        foreach (string file in files)
            Assert.True(ForgivingFiles.WriteTextFile(At(file), file));
    }

    /// <summary>
    /// Separators are unified and the order is ordinal, so that expected lists hold on each system
    /// and in each culture.
    /// </summary>
    private IEnumerable<string> Files() =>
        Directory
            .GetFiles(_host.DataFolder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(_host.DataFolder, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
}
