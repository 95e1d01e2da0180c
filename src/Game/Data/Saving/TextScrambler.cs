using System.Globalization;
using System.Text;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Makes texts unreadable for curious eyes; it keeps no secret from anybody who means it. A key is sixteen different small
/// letters, which stand for the digits of hexadecimal numbers. Filling by chance makes the same text look different each time.
/// </summary>
public static class TextScrambler
{
    private const int Offset = 4127;
    private const int KeyLength = 16;
    private const int DigitsInCharacter = 4;

    /// <summary>The third of each so many letters means nothing.</summary>
    private const int FillingStep = 4;

    public static bool IsKey(string key) => key.Length == KeyLength && key.All(char.IsAsciiLetterLower) && key.Distinct().Count() == KeyLength;

    public static string Scramble(string text, string key)
    {
        CheckKey(key);
        var letters = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
            foreach (char digit in ((ushort)(text[^(i + 1)] + i + Offset)).ToString("X4", CultureInfo.InvariantCulture))
            {
                if (letters.Length % FillingStep == 2)
                    letters.Append(key[Random.Shared.Next(KeyLength)]);
                letters.Append(key[Convert.ToInt32($"{digit}", KeyLength)]);
            }
        return Reverse($"{letters}");
    }

    /// <summary>None for a text that wasn't scrambled with this key.</summary>
    public static string? Unscramble(string text, string key)
    {
        CheckKey(key);
        int[] digits = [.. Reverse(text).Where(static (_, index) => index % FillingStep != 2).Select(letter => key.IndexOf(letter))];
        if (digits.Contains(-1) || digits.Length % DigitsInCharacter != 0)
            return null;
        var codes = digits.Chunk(DigitsInCharacter).Select(static group => group.Aggregate(0, static (code, digit) => code * KeyLength + digit));
        return string.Concat(codes.Select(static (code, i) => (char)(code - i - Offset)).Reverse());
    }

    private static string Reverse(string text) => string.Concat(text.Reverse());

    private static void CheckKey(string key)
    {
        if (!IsKey(key))
            throw new ArgumentException("No key: sixteen different small letters are needed", nameof(key));
    }
}
