using System.Collections;
using System.Globalization;
using System.Text;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Makes texts unreadable in passing. They are no secret from anybody who tries to read them. A key is sixteen different small
/// letters, which stand for the digits of hexadecimal numbers. Random filling makes the same text look different each time.
/// </summary>
public static class TextScrambler
{
    /// <summary>Longer texts may be scrambled over several frames.</summary>
    private const int CharacterThreshold = 200;

    private const int Offset = 4127;
    private const int KeyLength = 16;
    private const int DigitsInCharacter = 4;

    /// <summary>The third of so many letters is always filling.</summary>
    private const int FillingStep = 4;

    private static bool _isBusy;

    static TextScrambler() => StaticState.OnReset(static () => _isBusy = false);

    public static bool IsKey(string key) => key.Length == KeyLength && key.All(char.IsAsciiLetterLower) && key.Distinct().Count() == KeyLength;

    public static string Scramble(string text, string key)
    {
        CheckKey(key);
        return Reverse(string.Concat(LettersOf(text, key)));
    }

    /// <summary>
    /// Scrambles a long text over several frames, so that the game goes on. Only one text at a time is treated so. All others are
    /// scrambled at once.
    /// </summary>
    public static void ScrambleLater(string text, string key, Action<string> onComplete)
    {
        CheckKey(key);
        JoinLater(LettersOf(text, key), text.Length, onComplete);
    }

    /// <summary>Null for a text that wasn't scrambled with this key.</summary>
    public static string? Unscramble(string text, string key) => CharactersOf(text, key) is { } characters ? Reverse(string.Concat(characters)) : null;

    /// <summary>Does the same over several frames, as <see cref="ScrambleLater"/> does.</summary>
    public static void UnscrambleLater(string text, string key, Action<string?> onComplete)
    {
        if (CharactersOf(text, key) is { } characters)
            JoinLater(characters, text.Length, onComplete);
        else
            onComplete(null);
    }

    /// <param name="fromEnd">The characters of the result, beginning with the last.</param>
    private static void JoinLater(IEnumerable<char> fromEnd, int length, Action<string> onComplete)
    {
        if (_isBusy || length <= CharacterThreshold)
        {
            onComplete(Reverse(string.Concat(fromEnd)));
            return;
        }
        _isBusy = true;
        CoroutineManager.Instance.StartRoutine(JoinInSteps(fromEnd, onComplete));
    }

    private static IEnumerator JoinInSteps(IEnumerable<char> fromEnd, Action<string> onComplete)
    {
        var joined = new StringBuilder();
        foreach (char character in fromEnd)
            if (joined.Append(character).Length % CharacterThreshold == 0)
                yield return null;
        _isBusy = false;
        onComplete(Reverse($"{joined}"));
    }

    /// <summary>Returns the characters of a scrambled text, beginning with the last. Null if it is none.</summary>
    private static IEnumerable<char>? CharactersOf(string text, string key)
    {
        CheckKey(key);
        int[] digits = [.. Reverse(text).Where(static (_, index) => index % FillingStep != 2).Select(letter => key.IndexOf(letter))];
        return digits.Contains(-1) || digits.Length % DigitsInCharacter != 0
            ? null
            : digits.Chunk(DigitsInCharacter).Select(static (group, i) => (char)(group.Aggregate(0, static (code, digit) => code * KeyLength + digit) - i - Offset));
    }

    /// <summary>Returns the letters for the characters of the text, which is read from its end.</summary>
    private static IEnumerable<char> LettersOf(string text, string key)
    {
        int count = 0;
        for (int i = 0; i < text.Length; i++)
            foreach (char digit in ((ushort)(text[^(i + 1)] + i + Offset)).ToString("X4", CultureInfo.InvariantCulture))
            {
                if (count++ % FillingStep == 2)
                {
                    yield return key[Random.Shared.Next(KeyLength)];
                    count++;
                }
                yield return key[Convert.ToInt32($"{digit}", KeyLength)];
            }
    }

    private static string Reverse(string text) => string.Concat(text.Reverse());

    private static void CheckKey(string key)
    {
        if (!IsKey(key))
            throw new ArgumentException("No key: sixteen different small letters are needed", nameof(key));
    }
}
