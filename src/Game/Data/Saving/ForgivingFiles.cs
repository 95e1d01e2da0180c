using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Work with files and folders that doesn't throw when the disk refuses, unless a method says so.</summary>
public static class ForgivingFiles
{
    private const string LogTag = "[FileHelper] ";

    /// <summary>Finds hidden files and folders, too, and leaves out what may not be read.</summary>
    private static readonly EnumerationOptions Direct = new() { AttributesToSkip = 0 };

    private static readonly EnumerationOptions AtAnyDepth = new() { AttributesToSkip = 0, RecurseSubdirectories = true };

    /// <param name="fileName">The name that the copy gets. The filter may change it.</param>
    /// <returns>False for a file that isn't copied.</returns>
    public delegate bool CopyFilter(ref string fileName);

    /// <summary>Makes the folder of a file, and those around it. If that fails, the log says so.</summary>
    public static void EnsureContainingDirectoryExists(string filePath)
    {
        if (Path.GetDirectoryName(filePath) is { Length: > 0 } folder && !Try(() => Directory.CreateDirectory(folder)))
            Log.Warning($"{LogTag}EnsureDirectoryExists: Failed to create directory: {folder}");
    }

    /// <summary>Replaces a file of that name. If that fails, the log says so, and the result is false.</summary>
    public static bool WriteTextFile(string filePath, string fileContents)
    {
        EnsureContainingDirectoryExists(filePath);
        if (Try(() => File.WriteAllText(filePath, fileContents)))
            return true;
        Log.Warning($"{LogTag}WriteTextFile: Failed to write file:{filePath}");
        return false;
    }

    /// <summary>Ends each line with a line break.</summary>
    public static bool WriteTextFile(string filePath, IEnumerable<string> fileLines) =>
        WriteTextFile(filePath, string.Concat(fileLines.Select(static line => $"{line}{Environment.NewLine}")));

    /// <summary>The files in the folder itself. None if there is no such folder.</summary>
    public static string[] FilesIn(string folder) => Directory.Exists(folder) ? Directory.GetFiles(folder, "*", Direct) : [];

    /// <inheritdoc cref="FilesIn"/>
    public static string[] FoldersIn(string folder) => Directory.Exists(folder) ? Directory.GetDirectories(folder, "*", Direct) : [];

    /// <summary>The address of a file on this machine.</summary>
    public static string AddLocalFileUrlScheme(string? absolutePath) =>
        $"{(absolutePath is ['/', ..] ? "file://" : "file:///")}{absolutePath}";

    public static bool SafeDeleteFile(string file) => Try(() => File.Delete(file));

    /// <param name="recursive">Without it only an empty folder goes.</param>
    public static bool SafeDeleteDirectory(string folder, bool recursive) => Try(() => Directory.Delete(folder, recursive));

    /// <summary>Never replaces a file.</summary>
    public static bool SafeCopyFile(string from, string to)
    {
        EnsureContainingDirectoryExists(to);
        return Try(() => File.Copy(from, to));
    }

    /// <inheritdoc cref="SafeCopyFile"/>
    public static bool SafeMoveFile(string from, string to)
    {
        EnsureContainingDirectoryExists(to);
        return Try(() => File.Move(from, to));
    }

    /// <summary>Takes the place of a folder that is there already. That one only goes once the move has succeeded.</summary>
    public static bool SafeMoveDirectory(string from, string to)
    {
        EnsureContainingDirectoryExists(to);
        string aside = $"{Path.TrimEndingDirectorySeparator(to)}.{Guid.NewGuid():N}";
        bool replaces = Directory.Exists(to);
        if (replaces && !Try(() => Directory.Move(to, aside)))
            return false;
        bool hasMoved = Try(() => Directory.Move(from, to));
        if (replaces && hasMoved)
            SafeDeleteDirectory(aside, recursive: true);
        else if (replaces)
            Try(() => Directory.Move(aside, to));
        return hasMoved;
    }

    /// <summary>Files whose names exist in the other folder stay where they are. Folders replace those of the same name.</summary>
    public static void SafeMoveDirectoryContents(string from, string to)
    {
        if (Directory.Exists(from))
            Try(() => Directory.CreateDirectory(to));
        foreach (string file in FilesIn(from))
            SafeMoveFile(file, Path.Combine(to, Path.GetFileName(file)));
        foreach (string folder in FoldersIn(from))
            SafeMoveDirectory(folder, Path.Combine(to, Path.GetFileName(folder)));
    }

    /// <summary>Copies the files of a folder, and replaces those of the same name.</summary>
    /// <returns>False if some of it could not be copied.</returns>
    public static bool DirectoryCopy(string from, string to, bool copySubDirs, CopyFilter? filter = null)
    {
        if (!Directory.Exists(from))
            return true;
        bool isWhole = true;
        string[] folders = [from, .. copySubDirs ? Directory.GetDirectories(from, "*", AtAnyDepth) : []];
        // All files are listed before the first one is copied, because the copies may go into one of these folders.
        foreach (var (folder, files) in folders.Select(static folder => (folder, FilesIn(folder))).ToArray())
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, folder));
            isWhole &= Try(() => Directory.CreateDirectory(copy));
            foreach (string file in files)
            {
                string name = Path.GetFileName(file);
                if (filter?.Invoke(ref name) != false)
                    isWhole &= Try(() => File.Copy(file, Path.Combine(copy, name), overwrite: true));
            }
        }
        return isWhole;
    }

    /// <summary>Walks through the lines of a file and then writes them into another one, or the same.</summary>
    /// <param name="lineAction">
    /// Gets all lines, which it may change, and the index of the current one. It returns how many of the next lines to leave out; with a
    /// negative number the walk goes back.
    /// </param>
    /// <param name="saveFilePath">Null: nothing is written.</param>
    /// <exception cref="IOException">A file can't be read or written. The log says which.</exception>
    public static void ForEachLine(string filePath, Func<List<string>, int, int>? lineAction, string? saveFilePath = null)
    {
        try
        {
            List<string> lines = [.. File.ReadAllLines(filePath)];
            for (int i = 0; lineAction is not null && i < lines.Count; i++)
                i += lineAction(lines, i);
            if (saveFilePath is null)
                return;
            EnsureContainingDirectoryExists(saveFilePath);
            File.WriteAllLines(saveFilePath, lines);
        }
        catch
        {
            Log.Error($"Failed to read file: {filePath}");
            throw;
        }
    }

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
        }
    }
}
