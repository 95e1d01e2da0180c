using System.Text.RegularExpressions;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Texts;

/// <summary>Makes texts safe for files, services and the log.</summary>
public static partial class SafeTexts
{
    /// <summary>Replaces everything but letters, digits and underscores by an underscore.</summary>
    public static string MakeSafeIdStr(string unsafeIdStr) => UnsafeCharacter().Replace(unsafeIdStr, "_");

    /// <summary>Such as "#FF8000".</summary>
    public static string ToRGBHash(this Color color) => $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";

    [GeneratedRegex("[^a-zA-Z0-9_]")]
    private static partial Regex UnsafeCharacter();
}
