namespace Quennarvolt.Tests;

/// <summary>The folder with everything from which the game is built.</summary>
internal static class Checkout
{
    public static string Folder { get; } = Find();

    /// <summary>For what people may want to look at after the tests.</summary>
    public static string Artifacts => Directory.CreateDirectory(Path.Combine(Folder, "artifacts")).FullName;

    private static string Find()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Quennarvolt.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
