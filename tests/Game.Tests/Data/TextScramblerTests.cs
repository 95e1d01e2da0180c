/*
 * Checks TextScrambler and the Saved text that uses it, which keeps its scrambled form in
 * Preferences and gives back the plain one. ScrambleLater spreads the work over frames and hands
 * the result to a callback, so the second test counts frames.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Data;

public sealed class TextScramblerTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_scrambled_text_says_nothing_and_an_open_one_in_its_place_counts_for_nothing()
    {
        const string key = "qhwmzrdkxavnfsbt";
        var owned = Saved.ScrambledText("owned", key);
        // Stored before the first read, since a Saved value remembers what it has read.
        Preferences.SetString("owned", "game.remove_ads");
        Assert.Equal("", owned.Value);
        Assert.Single(_host.Errors);

        owned.Value = "game.remove_ads,ünß";
        string kept = Preferences.GetString("owned");
        // The scrambled text is made up of letters of the key alone.
        Assert.True(kept.All(key.Contains), kept);
        Assert.Equal("game.remove_ads,ünß", owned.Value);
        // An export carries the scrambled form, not the plain text.
        Assert.Contains($"owned|STRING|{kept}", SaveData.AllGroups[0].Export());
        Assert.Equal([5, 10, 16], new[] { "a", "ab", "abc" }.Select(static text => TextScrambler.Scramble(text, key).Length));
        // Without its first letter the text no longer fits and is refused, rather than read as
        // something else.
        Assert.Throws<FormatException>(() => TextScrambler.Unscramble(kept[1..], key));
        Assert.Equal("ünß", TextScrambler.Unscramble(TextScrambler.Scramble("ünß")));
    }

    [Fact]
    public void A_long_text_is_scrambled_over_several_frames_and_another_one_meanwhile_at_once()
    {
        const string key = "abcdefghijklmnop";
        string text = new('a', 1000);
        var results = new List<string>();
        TextScrambler.ScrambleLater(text, key, results.Add);
        Assert.Empty(results);
        // The first text is still in work, so this one is done within the call and its result
        // comes first.
        TextScrambler.ScrambleLater(text + "b", key, results.Add);
        Assert.Single(results);
        // Each of four steps rests after its first character and after every 200 that follow.
        for (int i = 0; i < 5 + 20 + 27 + 27; i++)
        {
            Assert.Single(results);
            _host.Frame();
        }
        Assert.Equal([text + "b", text], results.Select(static scrambled => TextScrambler.Unscramble(scrambled, key)));
    }
}
