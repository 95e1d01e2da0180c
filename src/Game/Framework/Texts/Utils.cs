using System.Text.RegularExpressions;

namespace Quennarvolt.Game.Framework.Texts;

/// <summary>Texts for developers and for outside services.</summary>
public static partial class Utils
{
    private static readonly string[] FileSizeSuffixes = ["B", "KB", "MB", "GB", "TB"];

    /// <summary>Such as "1.5 KB".</summary>
    public static string MemSizeToString(long bytes, string numberFormat = "0.0", int minSuffixLength = 0)
    {
        double size = bytes;
        int unit = 0;
        for (; Math.Abs(size) >= 1024 && unit < FileSizeSuffixes.Length - 1; unit++)
            size /= 1024;
        return $"{size.ToString(numberFormat)} {FileSizeSuffixes[unit].PadRight(minSuffixLength)}";
    }

    /// <summary>"_myFieldName" as "My Field Name".</summary>
    public static string FormatLikeInspectorVariable(string fieldName)
    {
        var words = WordStart().Split(fieldName.TrimStart('_')).Select(word => word.Length == 0 ? word : char.ToUpperInvariant(word[0]) + word[1..]);
        return string.Join(' ', words);
    }

    /// <summary>Before a capital that follows a small letter, or that begins a word after other capitals.</summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z])|(?<=[^_])(?=[A-Z][a-z])")]
    private static partial Regex WordStart();
}
