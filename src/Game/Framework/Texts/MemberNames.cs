using System.Text.RegularExpressions;

namespace Quennarvolt.Game.Framework.Texts;

public static partial class MemberNames
{
    /// <summary>Such as "Fire range min" for "FireRangeMin".</summary>
    public static string ToWords(string name) =>
        NextWord().Replace(name.TrimStart('_'), static word => word.Length > 1 ? $" {word.Value.ToLowerInvariant()}" : $" {word.Value}");

    /// <summary>What is all in capitals stays so.</summary>
    [GeneratedRegex("(?<=[a-z0-9])[A-Z][a-z]?")]
    private static partial Regex NextWord();
}
