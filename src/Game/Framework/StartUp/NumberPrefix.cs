namespace Quennarvolt.Game.Framework.StartUp;

/// <summary>
/// Sorts names by a dotted number at their front, such as "1.2 Sound" before "1.10 Pools". Names without a number come first.
/// </summary>
public static class NumberPrefix
{
    public static bool IsNumbered(string name) => name.Length > 0 && char.IsAsciiDigit(name[0]);

    public static int Compare(string a, string b)
    {
        if (!IsNumbered(a) || !IsNumbered(b))
            return IsNumbered(a).CompareTo(IsNumbered(b));
        ReadOnlySpan<char> restOfA = a;
        ReadOnlySpan<char> restOfB = b;
        while (restOfA.Length > 0 || restOfB.Length > 0)
        {
            int order = TakeNumber(ref restOfA).CompareTo(TakeNumber(ref restOfB));
            if (order != 0)
                return order;
        }
        return 0;
    }

    /// <summary>Takes the next number from the text. At the end of the prefix it returns 0, and no text is left.</summary>
    private static int TakeNumber(ref ReadOnlySpan<char> text)
    {
        int digits = text.IndexOfAnyExceptInRange('0', '9');
        if (digits < 0)
            digits = text.Length;
        _ = int.TryParse(text[..digits], out int number);
        text = digits < text.Length && text[digits] == '.' ? text[(digits + 1)..] : [];
        return number;
    }
}
