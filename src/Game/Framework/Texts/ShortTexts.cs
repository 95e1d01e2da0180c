namespace Quennarvolt.Game.Framework.Texts;

public static class ShortTexts
{
    /// <summary>Cuts a text to that length, and marks the cut with "…".</summary>
    public static string Shorten(this string text, int length) => text.Length > length ? $"{text[..length]}…" : text;

    public static string RemoveSpaces(this string text) => text.Replace(" ", "");
}
