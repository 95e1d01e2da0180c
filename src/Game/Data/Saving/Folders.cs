namespace Quennarvolt.Game.Data.Saving;

public static class Folders
{
    /// <summary>Copies files of a folder and its subfolders, and replaces files of the same name.</summary>
    /// <param name="isWanted">Gets the path of a file within the folder, and says whether it is copied.</param>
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
