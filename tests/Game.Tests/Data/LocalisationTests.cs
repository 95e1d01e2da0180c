/*
 * Checks the table of translated texts and the object that serves it. One group of tests walks
 * through the whole table, or searches the source files, to find missing, unused or badly typeset
 * texts. The other drives LocalisedTexts through its choice of language, its patches and its
 * fallbacks. Both rely on a host that registers the game's content, and each test gets a new one,
 * so forced languages and patches start afresh. The regular expressions and tree helpers at the
 * end define what counts as a key, a placeholder and a text.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Tests;

namespace Quennarvolt.Game.Tests.Data;

public sealed partial class LocalisationTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// Asked for on each use, because a test may start a second host and must then not hold on to
    /// an earlier instance.
    /// </summary>
    private static LocalisedTexts Texts => LocalisedTexts.Instance;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_text_is_there_in_every_language_with_the_same_placeholders()
    {
        string[] languages = Texts.AvailableLanguages;

        Assert.Equal(["EN", "FR", "DE"], languages);
        Assert.All(
            AllTexts(),
            leaf =>
            {
                // The keys are compared in sequence, so a text must list its languages in the same
                // order as the table does.
                Assert.Equal(languages, leaf.Select(text => text.Key));
                // Placeholders are sorted before they are joined, so a translation may reorder
                // them but not drop or repeat one. Both {1} of {0} and {0} / {1} give {0}{1}.
                Assert.Single(
                    leaf.Select(text => string.Concat(Placeholder().Matches((string)text.Value!).Select(match => match.Value).Order()))
                        .Distinct()
                );
            }
        );
    }

    [Fact]
    public void Everything_that_the_game_names_has_a_name()
    {
        Assert.All(
            Enum.GetValues<Feature>().Where(feature => feature != Feature.NUM_FEATURES),
            feature => Assert.NotEmpty(Texts.GetString($"FEATURE_{feature}"))
        );
        Assert.All(Enum.GetValues<Rarity>(), rarity => Assert.NotEmpty(rarity.ToStringPretty()));
        Assert.All(WeaponKind.All, weapon => Assert.NotEmpty(weapon.ToStringPretty()));
        // The joined strings fail only if every part is empty. A single missing text is caught by
        // the check of the log at the end.
        Assert.All(GameData.Instance.ShipData.Ships, ship => Assert.NotEmpty(ship.TeamAndModel + ship.Description));
        Assert.All(GameData.Instance.TrackData.Tracks, track => Assert.NotEmpty(track.Location.ToStringPretty()));
        Assert.All(GameData.Instance.CardData.Cards, card => Assert.NotEmpty(card.Name + card.Subtitle + card.Description));

        // Asking for a missing text logs a problem, so an empty log also covers the parts that
        // were joined above.
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void Every_text_that_the_code_asks_for_exists()
    {
        // Only keys written out as plain literals are found. A key put together at run time does
        // not match the expression.
        var keys = Sources.SelectMany(file => TextKey().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value);

        Assert.All(keys.Distinct(), key => Assert.NotEmpty(Texts.GetString(key)));
    }

    [Fact]
    public void Every_text_is_read_somewhere()
    {
        // Tables name keys too, so they are searched along with the code. Slashes become dots
        // because keys may be written with either, while the paths in the tree have dots only.
        var words = Sources
            .Concat(Directory.EnumerateFiles(Path.Combine(Checkout.Folder, "src/Content/Tables"), "*.json"))
            .SelectMany(static file => KeyOrItsBeginning().Matches(File.ReadAllText(file)))
            .Select(static match => match.Value.Replace('/', '.'))
            .ToHashSet();
        // A match that ends in a brace is the start of an interpolated string: FEATURE_{ gives the
        // beginning FEATURE_, which covers each key that starts so.
        string[] beginnings = [.. words.Where(static word => word.EndsWith('{')).Select(static word => word[..^1])];

        // The paths are of the form "$.localisation.UI.YES".
        var keys = AllTexts().Select(static leaf => leaf.GetPath()["$.localisation.".Length..]);
        // A key counts as read if it is named in full, if the node directly above it is named, or
        // if it starts with a known beginning. A key without a dot has an empty parent, which
        // never matches since words have at least three characters.
        Assert.All(
            keys,
            key =>
                Assert.True(
                    words.Contains(key) || words.Contains(key[..Math.Max(0, key.LastIndexOf('.'))]) || beginnings.Any(key.StartsWith),
                    $"No code and no table asks for {key}"
                )
        );
    }

    [Fact]
    public void A_forced_language_holds_for_later_runs()
    {
        int refreshes = 0;
        LocalisedTexts.TextsChanged += () => refreshes++;

        Assert.Equal("COLLECT", Texts.GetString("BTN_CLAIM"));
        Texts.ForceLanguage("de_AT");
        Assert.Equal("ABHOLEN", Texts.GetString("BTN_CLAIM"));
        Texts.ForceLanguage("DE");
        // de_AT already led to DE, so forcing DE again changes nothing and must not raise the
        // event a second time.
        Assert.Equal(1, refreshes);

        // The second host shares the data folder, which is how the forced language reaches it.
        using var later = new HeadlessHost(GameContent.Register, _host.DataFolder);
        Assert.Equal("DE", Texts.Language);
        Texts.ForceLanguage("");
        Assert.Equal("EN", Texts.Language);
    }

    /// <summary>
    /// The language and its texts are separate matters: NB and ES are accepted as codes, but the
    /// table lacks them and the English text is used. es_AR falls back to ES, whereas es_MX keeps
    /// its region. gsw_CH is served in German.
    /// </summary>
    [Theory]
    [InlineData("nn", "NB", "YES")]
    [InlineData("es_MX", "ES_MX", "YES")]
    [InlineData("es_AR", "ES", "YES")]
    [InlineData("gsw_CH", "DE", "JA")]
    [InlineData("en_GB", "EN", "YES")]
    [InlineData("ES_MX", "ES_MX", "YES")]
    public void Systems_and_players_may_name_a_language_in_many_ways(string name, string code, string yes)
    {
        Texts.ForceLanguage(name);
        Assert.Equal(code, Texts.Language);
        Assert.Equal(yes, Texts.GetString("UI.YES"));
    }

    /// <summary>
    /// A system language that is known raises no problem, while cy falls back to EN and is logged.
    /// </summary>
    [Theory]
    [InlineData("fr", "FR", 0)]
    [InlineData("en", "EN", 0)]
    [InlineData("cy", "EN", 1)]
    [InlineData("", "EN", 2)]
    public void The_system_decides_the_language_and_the_log_tells_of_one_that_nobody_knows(string system, string code, int problems)
    {
        Application.SystemLanguage = system;
        Assert.Equal(code, Texts.Language);
        Assert.Equal(problems, _host.Problems.Count);
    }

    [Fact]
    public void Numbers_and_titles_are_written_as_the_texts_around_them()
    {
        Assert.Equal("12.35M", NumberTexts.Short(12_345_678));
        Texts.ForceLanguage("de");
        Assert.Equal("12,35M", NumberTexts.Short(12_345_678));
        // Plain formatting follows the current culture, so forcing a language has to change that
        // culture as well.
        Assert.Equal("1.500", $"{1500:N0}");
        Assert.Equal("„Ebbe“", Texts.Quote("Ebbe"));
    }

    /// <summary>Texts have no straight quotes or apostrophes, and French marks never begin a line.</summary>
    [Fact]
    public void Texts_are_typeset()
    {
        foreach (var leaf in AllTexts())
        {
            // Tags are removed first because quotes inside them are markup. The languages are
            // joined with line breaks and checked in one go.
            Assert.DoesNotMatch("""["']""", Tag().Replace(string.Concat(leaf.Select(static text => $"{text.Value}\n")), ""));
            // A French mark must follow a no-break space or another ! or ?, so that ?! passes, and
            // an opening « must be followed by a no-break space. An ordinary space before the mark
            // fails because a line could break there.
            Assert.DoesNotMatch("[^\u00A0!?][!?:;»%]|«[^\u00A0]", Tag().Replace($"{leaf["FR"]}", ""));
        }
    }

    [Fact]
    public void A_language_that_the_game_lacks_changes_nothing()
    {
        Texts.Language = "DE";
        // An unknown code is ignored, and the German set just before stays in force.
        Texts.Language = "XX";
        Assert.Equal("DRUCKER", Texts.GetString("UI/HUB.PRINTER"));
    }

    [Fact]
    public void Parts_of_the_table_speak_the_same_language()
    {
        Texts.ForceLanguage("DE");
        var hub = Texts.GetNode("UI/HUB")!;
        // A node follows the current language unless one is given explicitly.
        Assert.Equal(("ES LÄUFT", "NOW PLAYING"), (hub.GetString("NOW_PLAYING"), hub.GetString("NOW_PLAYING", "EN")));
        // A path that leads nowhere gives null and no exception.
        Assert.Null(Texts.GetNode("UI.NOWHERE"));

        Texts.AreTextsDoubled = true;
        Assert.Equal("ES LÄUFT ES LÄUFT", hub.GetString("NOW_PLAYING"));
    }

    [Fact]
    public void Patches_refresh_the_texts_once_at_their_end_even_without_new_ones()
    {
        int refreshes = 0;
        LocalisedTexts.TextsChanged += () => refreshes++;
        Texts.BeginPatches();
        // Four dollar signs are needed because the JSON closes three braces in a row, which would
        // otherwise be read as part of the interpolation.
        foreach (string text in (string[])["FINE", "GREAT"])
            Texts.ApplyPatch(JsonLookups.LoadJson($$$$"""{"localisation":{"BTN_OK":{"EN":"{{{{text}}}}"}}}"""));
        Texts.EndPatches();
        // Both patches were applied in order, but the event waited for the end and came once.
        Assert.Equal((1, "GREAT"), (refreshes, Texts.GetString("BTN_OK", "EN")));

        // Outside a begun batch each patch refreshes at once, even if it brings no texts.
        Texts.ApplyPatch(new JsonObject());
        Assert.Equal((2, "GREAT"), (refreshes, Texts.GetString("BTN_OK", "EN")));
    }

    [Fact]
    public void Patches_replace_single_texts()
    {
        bool isTold = false;
        LocalisedTexts.TextsChanged += () => isTold = true;

        Texts.ApplyPatch(JsonLookups.LoadJson("""{"localisation":{"BTN_OK":{"EN":"FINE"},"NEW":{"DE":"neu"}}}"""));
        Texts.ApplyPatch(JsonLookups.LoadJson("""{"localisation":{"BTN_OK":{"EN":"GREAT"}}}"""));

        Assert.Equal("GREAT", Texts.GetString("BTN_OK"));
        Assert.Equal("COLLECT", Texts.GetString("BTN_CLAIM"));
        // The key exists but has neither the current language nor English, which gives INVALID. A
        // key that is missing altogether gives an empty text instead.
        Assert.Equal("INVALID", Texts.GetString("NEW"));
        Assert.True(isTold);
    }

    /// <summary>
    /// Texts may come from the network. If a text has a place for a number, its replacement must be able to take that number.
    /// </summary>
    [Theory]
    [InlineData("v{0}", "v{0}")]
    [InlineData("new", "new")]
    [InlineData("v{1}", "Version {0}")]
    [InlineData("v{0", "Version {0}")]
    [InlineData("v{0:X}", "Version {0}")]
    [InlineData("v{0,900000}", "Version {0}")]
    public void A_patch_never_breaks_a_format(string text, string expected)
    {
        // A text without a placeholder is accepted because formatting ignores unused arguments.
        // With one argument {1} would throw, and so would the unclosed brace, while {0,900000}
        // would pad the result to 900,000 characters.
        var leaf = new JsonObject { ["EN"] = text };
        Texts.ApplyPatch(
            new JsonObject
            {
                ["localisation"] = new JsonObject { ["UI"] = new JsonObject { ["SETTINGS"] = new JsonObject { ["VERSION"] = leaf } } },
            }
        );
        Assert.Equal(expected, Texts.GetString("UI.SETTINGS.VERSION"));
    }

    /// <summary>
    /// The shapes are wrong in three ways: a string where a group of texts stands, an object where
    /// a text stands, and a number where a text stands. Each must leave the old text and log one
    /// problem.
    /// </summary>
    [Theory]
    [InlineData("""{"SETTINGS":"none"}""")]
    [InlineData("""{"SETTINGS":{"VERSION":{"EN":{"EN":"v"}}}}""")]
    [InlineData("""{"SETTINGS":{"VERSION":{"EN":7}}}""")]
    public void A_patch_never_puts_something_else_in_the_place_of_a_text(string patch)
    {
        Texts.ApplyPatch(new JsonObject { ["localisation"] = new JsonObject { ["UI"] = JsonNode.Parse(patch) } });
        Assert.Equal("Version {0}", Texts.GetString("UI.SETTINGS.VERSION"));
        Assert.Single(_host.Problems);
    }

    [Fact]
    public void A_missing_text_is_empty_and_logged_once()
    {
        // The same missing key is asked for twice, since the log must not grow with each call.
        Assert.Equal("", Texts.GetString("NO.SUCH/KEY"));
        Assert.Equal("", Texts.GetString("NO.SUCH/KEY"));
        Assert.Single(_host.Problems);
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tag();

    /// <summary>
    /// The format belongs to the match, so {0} and {0:N0} count as different placeholders and
    /// translations must agree on it.
    /// </summary>
    [GeneratedRegex(@"\{\d.*?\}")]
    private static partial Regex Placeholder();

    /// <summary>Finds keys of texts. Preferences and save data look alike, but have a default after the key.</summary>
    [GeneratedRegex("""(?:GetString|Localise)\("([^"]+)"\)""")]
    private static partial Regex TextKey();

    /// <summary>Finds what stands between quotes, or between a quote and the first part that is filled in.</summary>
    [GeneratedRegex("""(?<=")[\w./]{3,}(?:(?=")|\{)""")]
    private static partial Regex KeyOrItsBeginning();

    /// <summary>
    /// Only the src folder is searched, so a key that nothing but a test uses still counts as
    /// unread.
    /// </summary>
    private static IEnumerable<string> Sources =>
        Directory.EnumerateFiles(Path.Combine(Checkout.Folder, "src"), "*.cs", SearchOption.AllDirectories);

    /// <summary>Each text in all its languages.</summary>
    private static IEnumerable<JsonObject> AllTexts()
    {
        // The table is loaded afresh, so removing an entry does not touch the texts in use. It
        // stays attached to its root, which is why paths begin with $.localisation.
        var table = JsonLookups.LoadJson(AssetLibrary.Find<string>("localisation")).TryGet("localisation")!.AsObject();
        table.Remove("Languages");
        return Leaves(table);
    }

    /// <summary>
    /// An EN entry marks a text, and anything else is a group to descend into. A text without EN
    /// would be taken for a group, and AsObject would throw on its strings.
    /// </summary>
    private static IEnumerable<JsonObject> Leaves(JsonObject node) =>
        node.ContainsKey("EN") ? [node] : node.SelectMany(child => Leaves(child.Value!.AsObject()));
}
