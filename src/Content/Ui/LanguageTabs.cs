/*
 * Builds a tab for each available language and switches the game to the one whose tab is chosen;
 * tab and language share their index.
 */
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui;

internal static class LanguageTabs
{
    /// <summary>Adds tabs for the languages of the game. The player's choice holds at once.</summary>
    public static void Languages(this InterfaceRect row, Place place)
    {
        string[] languages = LocalisedTexts.Instance.AvailableLanguages;
        var tabs = row.Tabs("Tabs", place, [.. languages.Select(static _ => "")]);
        for (int i = 0; i < languages.Length; i++)
        {
            tabs.Tabs[i].Object.Name = languages[i];
            tabs.Tabs[i].Label.Text = languages[i];
        }
        // Set before the handler is added, so that showing the present language doesn't force it
        // again.
        tabs.Current = Array.IndexOf(languages, LocalisedTexts.Instance.Language);
        tabs.Changed += index => LocalisedTexts.Instance.ForceLanguage(languages[index]);
    }
}
