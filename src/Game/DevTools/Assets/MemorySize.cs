using System.Globalization;

namespace Quennarvolt.Game.DevTools.Assets;

public static class MemorySize
{
    private static readonly string[] Units = ["B", "KB", "MB", "GB", "TB"];

    /// <summary>Such as "1.5 KB".</summary>
    /// <param name="minSuffixLength">Blanks fill up the unit to that length, so that numbers in a table stand below each other.</param>
    public static string Describe(long bytes, string numberFormat = "0.0", int minSuffixLength = 0)
    {
        double size = bytes;
        int unit = 0;
        for (; Math.Abs(size) >= 1024 && unit < Units.Length - 1; unit++)
            size /= 1024;
        return $"{size.ToString(numberFormat, CultureInfo.CurrentCulture)} {Units[unit].PadRight(minSuffixLength)}";
    }
}
