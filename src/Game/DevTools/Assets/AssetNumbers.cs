using System.Globalization;

namespace Quennarvolt.Game.DevTools.Assets;

/// <summary>Writes the numbers of a report. If it compares, numbers have their signs, and those that have grown are red.</summary>
internal static class AssetNumbers
{
    public static string DescribeMemory(long bytes) => MemorySize.Describe(bytes, "0.0", minSuffixLength: 2);

    public static string Describe(long number, bool asDiff, Func<string, string> arrange, Func<long, string>? format = null)
    {
        string text = format?.Invoke(number) ?? number.ToString(CultureInfo.InvariantCulture);
        if (!asDiff)
            return arrange(text);
        var (sign, color) = number switch
        {
            > 0 => ("+", "#FF0000"),
            < 0 => ("", "#FFFFFF"),
            _ => ("±", "#7F7F7F"),
        };
        return $"<color={color}>{arrange(sign + text)}</color>";
    }
}
