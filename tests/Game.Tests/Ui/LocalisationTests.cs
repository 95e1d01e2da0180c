/*
 * Checks the table of texts itself and the facade that reads it: complete translations, a forced
 * language that is kept, patches and missing keys. Each test has a headless host of its own, and
 * the facade is asked for anew at each use, so after a second host has started it answers for that
 * one.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using OrvikEngine;
using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Ui;

public sealed partial class LocalisationTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static LocalisationFacade Texts => LocalisationFacade.Instance;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void EveryTextIsThereInEveryLanguageWithTheSamePlaceholders()
    {
        var table = Extensions.LoadJson(AssetLibrary.Find<string>("localisation")).JsonAtPath("localisation")!.AsObject();
        string[] languages = Texts.availableLanguages;
        // This entry holds settings and no texts. Leaves would fail on it, as it expects objects
        // all the way down to a text.
        table.Remove("Languages");

        Assert.Equal(["EN", "FR", "DE"], languages);
        Assert.All(
            Leaves(table),
            leaf =>
            {
                Assert.Equal(languages, leaf.Select(text => text.Key));
                // Placeholders are sorted and joined for each language, and the results must all
                // be equal. "{0} of {1}" and "{1}: {0}" both give "{0}{1}" and match, while a text
                // that lacks one would give a second result.
                Assert.Single(leaf.Select(text => string.Concat(Placeholder().Matches((string)text.Value!).Select(match => match.Value).Order())).Distinct());
            }
        );
    }

    [Fact]
    public void AForcedLanguageHoldsForLaterRuns()
    {
        int refreshes = 0;
        LocalisationFacade._pOnTextRefresh += () => refreshes++;

        Assert.Equal("COLLECT", Texts.GetString("BTN_CLAIM"));
        Texts.ForceLanguage("de_AT");
        Assert.Equal("ABHOLEN", Texts.GetString("BTN_CLAIM"));
        Assert.Equal(1, refreshes);

        // A second host on the same data folder stands for a later run, so the language must have
        // been saved there.
        using var later = new HeadlessHost(GameContent.Register, _host.DataFolder);
        Assert.Equal("DE", Texts.language);
        Texts.ForceLanguage("");
        Assert.Equal("EN", Texts.language);
    }

    [Fact]
    public void PatchesReplaceSingleTextsAndRefreshOnce()
    {
        int refreshes = 0;
        LocalisationFacade._pOnTextRefresh += () => refreshes++;

        Texts.BeginPatches();
        Texts.ApplyPatch(Extensions.LoadJson("""{"localisation":{"BTN_OK":{"EN":"FINE"},"NEW":{"DE":"neu"}}}"""));
        // The later patch wins over the earlier one, and texts that neither names stay as they
        // were. The refresh is held back until EndPatches, so two patches cause one.
        Texts.ApplyPatch(Extensions.LoadJson("""{"localisation":{"BTN_OK":{"EN":"GREAT"}}}"""));
        Texts.EndPatches();

        Assert.Equal("GREAT", Texts.GetString("BTN_OK"));
        Assert.Equal("COLLECT", Texts.GetString("BTN_CLAIM"));
        // The new key has a German text only, so asking for it in English gives this marker
        // instead of an empty text.
        Assert.Equal("INVALID", Texts.GetString("NEW"));
        Assert.Equal(1, refreshes);
    }

    [Fact]
    public void AMissingTextIsEmptyAndLoggedOnce()
    {
        Assert.Equal("", Texts.GetString("NO.SUCH/KEY"));
        Assert.Equal("", Texts.GetString("NO.SUCH/KEY"));
        Assert.Single(_host.Problems);
    }

    [GeneratedRegex(@"\{\d.*?\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// An object with an EN entry is a text. Any other is a group, and its children are searched in
    /// turn.
    /// </summary>
    private static IEnumerable<JsonObject> Leaves(JsonObject node) =>
        node.ContainsKey("EN") ? [node] : node.SelectMany(child => Leaves(child.Value!.AsObject()));
}
