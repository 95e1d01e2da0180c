namespace Quennarvolt.Game.Framework.Texts;

public static class ShortTexts
{
    /// <summary>As many letters as have room.</summary>
    public static string Shorten(this string text, int length) => text.Length > length ? $"{text[..length]}…" : text;
}
