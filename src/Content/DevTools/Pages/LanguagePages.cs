/*
 * Builds the localisation page: switches for how texts are shown, a choice of language, and a
 * browsable text table. The LocalisedTexts instance is both the holder of these settings and the
 * root node of the table, so it is passed on to the table pages as an ordinary node. Each table
 * page turns its keys into further pages or plain text lines.
 */
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>The language, and all texts of the table in it.</summary>
internal static class LanguagePages
{
    public static DeveloperPage Make() =>
        new("translate", "LOCALISATION FACADE", static () => GroupsOfTexts(LocalisedTexts.Instance))
        {
            State = static () => LocalisedTexts.Instance.Language,
            HasRefresh = true,
        };

    /// <summary>
    /// Labels are worked out when the groups are built and name what a press leads to: while keys
    /// are shown, the row offers the localised text. As a press makes such a label out of date,
    /// both rows set ChangesPage.
    /// </summary>
    private static DeveloperGroup[] GroupsOfTexts(LocalisedTexts texts) =>
        [
            new(
                "",
                new TextRow($"Lang: {texts.Language}"),
                new ActionRow(
                    texts.AreKeysShown ? "SHOW LOCALISED TEXT" : "SHOW LOCALISATION NODES",
                    () => texts.AreKeysShown = !texts.AreKeysShown
                )
                {
                    ChangesPage = true,
                },
                new ActionRow(
                    texts.AreTextsColored ? "NORMAL TEXT COLOUR" : "OVERRIDE TEXT COLOUR",
                    () => texts.AreTextsColored = !texts.AreTextsColored
                )
                {
                    ChangesPage = true,
                },
                new PageRow(new DeveloperPage("translate", "LANGUAGES", () => [new("", LanguageRows(texts))]))
            ),
            new(
                "Texts of the table",
                new FlagRow("Twice, to see what has no room", () => texts.AreTextsDoubled, isOn => texts.AreTextsDoubled = isOn),
                new PageRow(TablePage("The table", texts))
            ),
        ];

    /// <summary>
    /// Each available code serves as both the label and the argument to ForceLanguage. The first
    /// row shows the system's language as its state.
    /// </summary>
    private static DeveloperRow[] LanguageRows(LocalisedTexts texts) =>
        [
            new ActionRow("System", () => texts.ForceLanguage("")) { State = static () => Application.SystemLanguage },
            .. texts.AvailableLanguages.Select(code => new ActionRow(code, () => texts.ForceLanguage(code))),
        ];

    /// <summary>A part of the text table, down to the texts in all languages.</summary>
    private static DeveloperPage TablePage(string name, LocalisationNode part) =>
        new("translate", name, () => [new(name, [.. part.Keys.Select(key => TableRow(part, key))])])
        {
            State = () => $"{part.NumChildren}",
        };

    /// <summary>
    /// A key with a node of its own becomes a page, any other a line with its data. The recursion
    /// goes one level at a time, since TablePage reads the keys of the inner node only when its
    /// groups are built.
    /// </summary>
    private static DeveloperRow TableRow(LocalisationNode part, string key) =>
        part.GetNode(key) is { } inner ? new PageRow(TablePage(key, inner)) : new TextRow($"{key}: {part.GetData(key)}");
}
