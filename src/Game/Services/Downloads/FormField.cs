using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>A field of a form that is sent to a server.</summary>
/// <param name="Value">A missing one is logged, and sent as an empty one.</param>
/// <param name="IsScrambled">The value can't be read in passing. It is no secret from anybody who tries.</param>
public readonly record struct FormField(string Key, string? Value, bool IsScrambled = false)
{
    private const char PairSeparator = '&';

    /// <summary>An empty value counts as a missing one.</summary>
    private static readonly SimpleDataSerializer Query = new(PairSeparator, nullValue: "");

    public string Value { get; init; } = Value ?? ReplaceMissing(Key);

    /// <param name="scramblingKey">The key for <see cref="TextScrambler"/>, which the server knows, too.</param>
    /// <param name="onlyKey">If set, all scrambled fields are sent as one field of this name.</param>
    public static FormField[] Scramble(IReadOnlyList<FormField> form, string scramblingKey = TextScrambler.DefaultKey, string onlyKey = "")
    {
        if (onlyKey.Length == 0)
            return [.. form.Select(field => field.IsScrambled ? field with { Key = Hide(field.Key), Value = Hide(field.Value) } : field)];
        string together = Query.SerializePairs(
            form.Where(static field => field.IsScrambled)
                .Select(static field => KeyValuePair.Create(field.Key, (string?)UrlBuilder.UrlEncode(field.Value)))
        );
        var open = form.Where(static field => !field.IsScrambled);
        return together.Length == 0 ? [.. open] : [.. open, new FormField(onlyKey, Hide(together + PairSeparator), IsScrambled: true)];

        string Hide(string text) => TextScrambler.Scramble(text, scramblingKey);
    }

    /// <summary>
    /// Does the same as <see cref="Scramble"/>, without holding up the game for long texts. A scrambled field without a name ends it with
    /// an error, and nothing is completed.
    /// </summary>
    public static void ScrambleLater(IReadOnlyList<FormField> form, string scramblingKey, Action<FormField[]> onComplete)
    {
        FormField[] scrambled = [.. form];
        Continue(0);

        void Continue(int at)
        {
            if (at == scrambled.Length)
                onComplete(scrambled);
            else if (!scrambled[at].IsScrambled)
                Continue(at + 1);
            else if (scrambled[at].Key.Length == 0)
                Log.Error("Uh oh. Encryption failed!");
            else
                TextScrambler.ScrambleLater(
                    scrambled[at].Key,
                    scramblingKey,
                    key =>
                        TextScrambler.ScrambleLater(
                            scrambled[at].Value,
                            scramblingKey,
                            value =>
                            {
                                scrambled[at] = scrambled[at] with { Key = key, Value = value };
                                Continue(at + 1);
                            }
                        )
                );
        }
    }

    /// <summary>Reverses <see cref="Scramble"/>.</summary>
    /// <param name="onlyKey">If several fields have this name, the first one is read, and the others stay as they are.</param>
    /// <exception cref="FormatException">A field that should be scrambled isn't.</exception>
    public static FormField[] Unscramble(
        IReadOnlyList<FormField> form,
        string scramblingKey = TextScrambler.DefaultKey,
        string onlyKey = ""
    )
    {
        if (onlyKey.Length == 0)
            return [.. form.Select(field => field.IsScrambled ? field with { Key = Show(field.Key), Value = Show(field.Value) } : field)];
        int together = form.Select(static field => field.Key).ToList().IndexOf(onlyKey);
        if (together < 0)
            return [.. form];
        return
        [
            .. form.Take(together),
            .. form.Skip(together + 1),
            .. Query
                .DeserializePairs(Show(form[together].Value).TrimEnd(PairSeparator))
                .Select(static pair => new FormField(
                    pair.Key,
                    pair.Value is null ? null : Uri.UnescapeDataString(pair.Value),
                    IsScrambled: true
                )),
        ];

        string Show(string text) => TextScrambler.Unscramble(text, scramblingKey);
    }

    private static string ReplaceMissing(string key)
    {
        Log.Error($"FormDataEntry created with NULL value. Key [{key}]");
        return "";
    }
}
