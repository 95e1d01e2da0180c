/*
 * Checks the naming of members in words, the set of texts that an attribute reads from a method,
 * and the parsing of the text that describes a build. BuildInfo keeps what it has parsed in static
 * state, so Dispose resets that after each test.
 */
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class TextTests : IDisposable
{
    public void Dispose() => StaticState.Reset();

    [Theory]
    [InlineData("_fireRangeMin", "Fire Range Min")]
    [InlineData("HTMLParser", "HTML Parser")]
    [InlineData("Vector3Int", "Vector3 Int")]
    [InlineData("speed", "Speed")]
    public void Members_are_named_in_words(string name, string expected) => Assert.Equal(expected, MemberNames.ToWords(name));

    /// <summary>
    /// Colors is static and takes no argument, so it is accepted. ColorOf needs an argument and
    /// Dispose needs an instance, so both are refused.
    /// </summary>
    [Theory]
    [InlineData(nameof(Colors), null)]
    [InlineData(nameof(ColorOf), "[StringSetAttribute] Invalid getStringSetMethod 'ColorOf' in type 'TextTests'")]
    [InlineData(nameof(Dispose), "[StringSetAttribute] Invalid getStringSetMethod 'Dispose' in type 'TextTests'")]
    public void A_set_of_texts_comes_from_a_method_that_needs_nothing(string method, string? problem)
    {
        string[]? texts = null;
        var exception = Record.Exception(() => texts = new StringSetAttribute(typeof(TextTests), method).StringSet);
        Assert.Equal(problem, exception?.Message);
        Assert.Equal(problem is null ? Colors() : null, texts);
    }

    public static string[] Colors() => ["red", "blue"];

    public static string[] ColorOf(string thing) => [thing];

    [Fact]
    public void A_build_tells_about_itself_and_one_without_a_text_has_defaults()
    {
        Assert.Equal(("Internal", "0", 0), (BuildInfo.BuildId, BuildInfo.BuildNumber, BuildInfo.Languages.Length));
        Assert.Equal(["EN"], BuildInfo.GetLanguages("EN"));

        // The first BUILD_ID wins over the second, an empty BAMBOO_VERSION keeps the default of 0,
        // and the carriage return doesn't end up in the value.
        BuildInfo.Initialize("BUILD_ID=abc\r\nBAMBOO_VERSION=\nLANGS=EN|FR\nDEFINES=DEBUG STORE_WEB\nEXPORT_FORMAT=AAB\nBUILD_ID=second");
        Assert.Equal(("abc", "0", "WEB"), (BuildInfo.BuildId, BuildInfo.BuildNumber, BuildInfo.GetDefine("STORE_", "none")));
        Assert.Equal(["EN", "FR"], BuildInfo.GetLanguages("DE"));
        Assert.True(BuildInfo.WantAab);
    }
}
