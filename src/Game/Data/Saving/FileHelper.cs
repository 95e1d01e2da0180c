using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Work with files that never stops the caller with an error.</summary>
public static class FileHelper
{
    /// <summary>"file:///data/x" for "/data/x".</summary>
    public static string AddLocalFileUrlScheme(string absolutePath) =>
        absolutePath.StartsWith('/') ? $"file://{absolutePath}" : $"file:///{absolutePath}";

    /// <summary>Replaces an earlier file and makes the folders that are missing.</summary>
    public static void WriteTextFile(string filePath, string fileContents)
    {
        if (!Try(() => MakeFolderOf(filePath)) || !Try(() => File.WriteAllText(filePath, fileContents)))
            Log.Warning($"[FileHelper] WriteTextFile: Failed to write file:{filePath}");
    }

    /// <summary>Replaces an existing folder whole, and only if the move succeeds.</summary>
    public static bool SafeMoveDirectory(string fromDir, string toDir)
    {
        string aside = Path.TrimEndingDirectorySeparator(toDir) + ".replaced";
        bool isAside = Directory.Exists(fromDir) && Directory.Exists(toDir) && Try(() => Directory.Move(toDir, aside));
        bool isMoved = Try(() =>
        {
            MakeFolderOf(Path.TrimEndingDirectorySeparator(toDir));
            Directory.Move(fromDir, toDir);
        });
        if (isAside)
            Try(() =>
            {
                if (isMoved)
                    Directory.Delete(aside, recursive: true);
                else
                    Directory.Move(aside, toDir);
            });
        return isMoved;
    }

    private static void MakeFolderOf(string filePath)
    {
        if (Path.GetDirectoryName(filePath) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
    }

    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
        }
    }
}
