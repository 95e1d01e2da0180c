using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What the game has written for the next start.</summary>
internal static class SavedPages
{
    private const int LongestValue = 24;

    public static DeveloperPage Make() =>
        new("database", "Saved values", static () => [new("By key", [.. Preferences.Keys.Order(StringComparer.Ordinal).Select(static key => new FactRow(key, Describe(key)))])])
        {
            State = static () => $"{Preferences.Keys.Count}",
        };

    private static string Describe(string key)
    {
        string text = Preferences.GetString(key);
        if (text.Length == 0)
            return $"{(Preferences.GetInt(key) is not 0 and var number ? number : Preferences.GetFloat(key))}";
        return text.Length > LongestValue ? $"{text[..LongestValue]}…" : text;
    }
}
