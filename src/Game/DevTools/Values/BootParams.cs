using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>What the web page around the game asks for, such as a language.</summary>
public static class BootParams
{
    private const string PrependFilePath = "file:///";

    private static string FullDataPath => PrependFilePath + Folders.Data;

    /// <summary>Always empty here, because no page surrounds a program with a window of its own.</summary>
    public static string GetBootParam(string value, bool doValidate) => "";

    /// <summary>The address as it is, or that of a file in the player's data folder.</summary>
    public static string ValidateUrl(string url)
    {
        string decoded = Uri.UnescapeDataString(url);
        return decoded.StartsWith("http", StringComparison.Ordinal) ? decoded : $"{FullDataPath.Replace("%20", " ")}/{decoded}";
    }
}
