/*
 * Checks that form fields marked as scrambled come back unchanged with the same key. With an empty
 * `onlyKey` they are scrambled one by one, and with a name they travel together in one field of
 * that name. The host collects logged errors, which the last test reads.
 */
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Services;

public sealed class FormFieldTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("all")]
    public void Fields_that_are_scrambled_can_be_read_by_whoever_has_the_key(string onlyKey)
    {
        const string key = "abcdefghijklmnop";
        FormField[] form = [new("game", "1"), new("who", "a=b&c", IsScrambled: true), new("é", "ü", IsScrambled: true)];
        var scrambled = FormField.Scramble(form, key, onlyKey);
        Assert.Contains(form[0], scrambled);
        Assert.DoesNotContain(scrambled, static field => field.Value.Contains("a=b"));
        Assert.Equal(form, FormField.Unscramble(scrambled, key, onlyKey));
        // The field claims to be scrambled but holds plain text, which must fail in both modes.
        Assert.Throws<FormatException>(() => FormField.Unscramble([new("all", "{}", IsScrambled: true)], key, onlyKey));
    }

    [Fact]
    public void Of_several_fields_that_could_hold_the_scrambled_ones_the_first_is_read()
    {
        const string key = "abcdefghijklmnop";
        FormField[] form = [new("who", "me", IsScrambled: true)];
        var other = new FormField("all", "of us");
        // Two fields are called "all". The first one is unpacked, while the other stays an
        // ordinary field and comes before the unpacked ones.
        Assert.Equal([other, .. form], FormField.Unscramble([.. FormField.Scramble(form, key, "all"), other], key, "all"));
    }

    [Fact]
    public void An_empty_value_among_several_that_came_together_counts_as_missing()
    {
        const string key = "abcdefghijklmnop";
        var together = FormField.Scramble([new("a", "", IsScrambled: true)], key, "all");
        // The field survives with its empty value, yet the error below is logged for it.
        Assert.Equal([new("a", "", IsScrambled: true)], FormField.Unscramble(together, key, "all"));
        Assert.Equal("FormDataEntry created with NULL value. Key [a]", Assert.Single(_host.Errors));
    }
}
