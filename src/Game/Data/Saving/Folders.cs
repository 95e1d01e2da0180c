namespace Quennarvolt.Game.Data.Saving;

public static class Folders
{
    /// <summary>Copies all wanted files of a folder and its subfolders. Files of the same name are replaced.</summary>
    /// <param name="isWanted">Gets the path of a file within the folder.</param>
    public static void Copy(string from, string to, Predicate<string> isWanted)
    {
        string[] files = [.. Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(from, file))];
        foreach (string file in files.Where(file => isWanted(file)))
        {
            string copy = Path.Combine(to, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(from, file), copy, overwrite: true);
        }
    }
}
