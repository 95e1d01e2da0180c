using System.Text.RegularExpressions;

namespace Quennarvolt.Game.Framework.Texts;

public static partial class MemberNames
{
    /// <summary>Such as "Fire Range Min" for "_fireRangeMin", and "HTML Parser" for "HTMLParser".</summary>
    public static string ToWords(string name) =>
        string.Join(
            ' ',
            WordStart()
                .Split(name.TrimStart('_'))
                .Select(static word => word.Length == 0 ? word : char.ToUpperInvariant(word[0]) + word[1..])
        );

    /// <summary>Finds a capital letter after a small one, or before one.</summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z](?!_))|(?<=[^_])(?=[A-Z][a-z])")]
    private static partial Regex WordStart();
}
