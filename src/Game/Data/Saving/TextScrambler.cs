using System.Collections;
using System.Globalization;
using System.Text;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Makes texts unreadable in passing. They are no secret from anybody who tries to read them. A key is sixteen different small
/// letters, which stand for the digits of hexadecimal numbers. Random filling makes the same text look different each time.
/// </summary>
public static class TextScrambler
{
    /// <summary>The key of texts that have none of their own.</summary>
    public const string DefaultKey = "vkzotbxqmuahrcgw";

    /// <summary>The number of characters that each frame takes through a step. Texts up to that length are scrambled at once.</summary>
    private const int CharacterThreshold = 200;

    private const int Offset = 4127;
    private const string Digits = "0123456789ABCDEF";
    private const int DigitsInCharacter = 4;

    /// <summary>The third of so many letters is always filling.</summary>
    private const int FillingStep = 4;

    private static bool _isBusy;

    /// <summary>Appends what becomes of one character of the text.</summary>
    private delegate void Step(string text, int index, StringBuilder result);

    static TextScrambler() => StaticState.OnReset(static () => _isBusy = false);

    public static bool IsKey(string key) =>
        key.Length == Digits.Length && key.All(char.IsAsciiLetterLower) && key.Distinct().Count() == Digits.Length;

    public static string Scramble(string text, string key = DefaultKey) => ApplyAtOnce(ScramblingSteps(key), text);

    /// <summary>
    /// Scrambles a long text over several frames, so that the game goes on. Only one text at a time is treated so. All others are
    /// scrambled at once.
    /// </summary>
    public static void ScrambleLater(string text, string key, Action<string> onComplete) =>
        ApplyLater(ScramblingSteps(key), text, onComplete);

    /// <exception cref="FormatException">The text isn't scrambled.</exception>
    public static string Unscramble(string text, string key = DefaultKey)
    {
        var steps = UnscramblingSteps(
            key,
            static other => char.IsAsciiHexDigit(other) ? $"{other}" : throw new FormatException($"No scrambled text has \"{other}\"")
        );
        return IsWhole(text.Length) ? ApplyAtOnce(steps, text) : throw new FormatException($"No scrambled text has {text.Length} letters");
    }

    /// <summary>
    /// Unscrambles a long text over several frames, as <see cref="ScrambleLater"/> scrambles it. Whatever stands between the letters of the
    /// key, such as the ends of lines, is left out.
    /// </summary>
    /// <param name="onComplete">Gets null if the text isn't scrambled.</param>
    public static void UnscrambleLater(string text, string key, Action<string?> onComplete)
    {
        var steps = UnscramblingSteps(key, static _ => "");
        if (IsWhole(text.Count(key.Contains)))
            ApplyLater(steps, text, onComplete);
        else
            onComplete(null);
    }

    private static string ApplyAtOnce(Step[] steps, string text)
    {
        string result = "";
        var work = Apply(steps, text, made => result = made);
        while (work.MoveNext()) { }
        return result;
    }

    private static void ApplyLater(Step[] steps, string text, Action<string> onComplete)
    {
        if (_isBusy || text.Length <= CharacterThreshold)
        {
            onComplete(ApplyAtOnce(steps, text));
            return;
        }
        _isBusy = true;
        LastingRoutines.Instance.StartRoutine(
            Apply(
                steps,
                text,
                made =>
                {
                    _isBusy = false;
                    onComplete(made);
                }
            )
        );
    }

    private static IEnumerator Apply(Step[] steps, string text, Action<string> onComplete)
    {
        foreach (var step in steps)
        {
            var result = new StringBuilder();
            for (int i = 0; i < text.Length; i++)
            {
                step(text, i, result);
                if (i % CharacterThreshold == 0)
                    yield return null;
            }
            text = $"{result}";
        }
        onComplete(text);
    }

    /// <summary>Characters become numbers, beginning with the last one, then filling is put between their digits.</summary>
    private static Step[] ScramblingSteps(string key)
    {
        CheckKey(key);
        return
        [
            static (text, i, result) => result.Append(CultureInfo.InvariantCulture, $"{(ushort)(text[^(i + 1)] + i + Offset):X4}"),
            static (digits, i, result) =>
                result.Append(i % (FillingStep - 1) == 2 ? $"{Digits[Random.Shared.Next(Digits.Length)]}" : "").Append(digits[i]),
            Reverse,
            (digits, i, result) => result.Append(key[Digits.IndexOf(digits[i])]),
        ];
    }

    /// <param name="readOther">What becomes of a character that the key doesn't have.</param>
    private static Step[] UnscramblingSteps(string key, Func<char, string> readOther)
    {
        CheckKey(key);
        return
        [
            (letters, i, result) =>
                result.Append(key.IndexOf(letters[i]) is >= 0 and var digit ? $"{Digits[digit]}" : readOther(letters[i])),
            Reverse,
            static (digits, i, result) => result.Append(i % FillingStep == 2 ? "" : $"{digits[i]}"),
            static (digits, i, result) =>
            {
                if (i % DigitsInCharacter != 0)
                    return;
                int start = digits.Length - i - DigitsInCharacter;
                result.Append(
                    (char)(Convert.ToInt32(digits.Substring(start, DigitsInCharacter), Digits.Length) - start / DigitsInCharacter - Offset)
                );
            },
        ];
    }

    private static void Reverse(string text, int index, StringBuilder result) => result.Append(text[^(index + 1)]);

    /// <summary>Whether so many letters, without the filling, are whole characters.</summary>
    private static bool IsWhole(int letters) => (letters - (letters + 1) / FillingStep) % DigitsInCharacter == 0;

    private static void CheckKey(string key)
    {
        if (!IsKey(key))
            throw new ArgumentException("No key: sixteen different small letters are needed", nameof(key));
    }
}
