using System.Text.RegularExpressions;

namespace Quennarvolt.Game.Framework.Texts;

/// <summary>Makes texts safe for files, services and the log.</summary>
public static partial class SafeTexts
{
    /// <summary>Replaces everything but letters, digits and underscores by an underscore.</summary>
    public static string MakeSafeIdStr(string unsafeIdStr) => UnsafeCharacter().Replace(unsafeIdStr, "_");

    [GeneratedRegex("[^a-zA-Z0-9_]")]
    private static partial Regex UnsafeCharacter();
}
