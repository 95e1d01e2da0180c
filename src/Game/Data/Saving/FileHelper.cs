using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Writes files into folders that may not exist yet.</summary>
public static class FileHelper
{
    private const string LogTag = "[FileHelper] ";

    /// <summary>Replaces a file of that name. If that fails, the log says so, and the result is false.</summary>
    public static bool WriteTextFile(string filePath, string fileContents)
    {
        EnsureContainingDirectoryExists(filePath);
        try
        {
            File.WriteAllText(filePath, fileContents);
            return true;
        }
        catch (Exception exception) when (IsRefusal(exception))
        {
            Log.Warning($"{LogTag}WriteTextFile: Failed to write file:{filePath}");
            return false;
        }
    }

    /// <summary>The same with a line break after each line.</summary>
    public static bool WriteTextFile(string filePath, IEnumerable<string> fileLines) => WriteTextFile(filePath, string.Concat(fileLines.Select(static line => $"{line}{Environment.NewLine}")));

    /// <summary>Copies files of a folder and its subfolders, and replaces files of the same name.</summary>
    /// <param name="isWanted">Gets the path of a file within the folder, and says whether it is copied.</param>
    public static void DirectoryCopy(string from, string to, Predicate<string> isWanted)
    {
        string[] files = [.. Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(from, file))];
        foreach (string file in files.Where(file => isWanted(file)))
        {
            string copy = Path.Combine(to, file);
            EnsureContainingDirectoryExists(copy);
            File.Copy(Path.Combine(from, file), copy, overwrite: true);
        }
    }

    private static void EnsureContainingDirectoryExists(string filePath)
    {
        if (Path.GetDirectoryName(filePath) is not { Length: > 0 } folder)
            return;
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception exception) when (IsRefusal(exception))
        {
            Log.Warning($"{LogTag}EnsureDirectoryExists: Failed to create directory: {folder}");
        }
    }

    private static bool IsRefusal(Exception exception) => exception is IOException or UnauthorizedAccessException;
}
