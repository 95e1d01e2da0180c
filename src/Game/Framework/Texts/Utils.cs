/*
 * Writes byte counts with a number format and a unit width that the caller chooses.
 */
namespace Quennarvolt.Game.Framework.Texts;

/// <summary>Texts for developers.</summary>
public static class Utils
{
    private static readonly string[] FileSizeSuffixes = ["B", "KB", "MB", "GB", "TB"];

    /// <summary>Such as "1.5 KB".</summary>
    public static string MemSizeToString(long bytes, string numberFormat = "0.0", int minSuffixLength = 0)
    {
        double size = bytes;
        int unit = 0;
        for (; Math.Abs(size) >= 1024 && unit < FileSizeSuffixes.Length - 1; unit++)
            size /= 1024;
        // The number follows the current culture, so 1536 can become "1,5 KB". Padding goes after
        // the unit.
        return $"{size.ToString(numberFormat)} {FileSizeSuffixes[unit].PadRight(minSuffixLength)}";
    }
}
