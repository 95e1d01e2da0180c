/*
 * Writes a byte count in the largest fitting unit, with a decimal point whatever the current
 * culture.
 */
using System.Globalization;

namespace Quennarvolt.Game.Framework.Texts;

public static class MemorySize
{
    private static readonly string[] Units = ["B", "KB", "MB", "GB", "TB"];

    /// <summary>Such as "1.5 KB".</summary>
    public static string Describe(long bytes)
    {
        double size = bytes;
        int unit = 0;
        // 1536 is divided once and gives "1.5 KB".
        for (; Math.Abs(size) >= 1024 && unit < Units.Length - 1; unit++)
            size /= 1024;
        return string.Create(CultureInfo.InvariantCulture, $"{size:0.0} {Units[unit]}");
    }
}
