/*
 * Checks which addresses the application hands to the browser, and how a language is read from the
 * names that systems give to locales.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Tests.Objects;

namespace Quennarvolt.Platform.Tests.Hosting;

public sealed class ApplicationTests : PlatformTest
{
    [Fact]
    public void Only_web_addresses_open_in_the_browser()
    {
        foreach (
            string address in (string[])["https://example.org/a b", "http://x", "file:///etc/passwd", "javascript:alert(1)", "--help", ""]
        )
            Application.OpenPage(address);
        // Addresses arrive in normal form, with the space escaped and a slash after the bare host.
        // The four others are refused, with one problem noted for each.
        Assert.Equal(["https://example.org/a%20b", "http://x/"], Host.OpenedPages);
        Assert.Equal(4, Host.Problems.Count);
    }

    /// <summary>
    /// The language is the two letters before the underscore, hyphen or end. A name such as C or
    /// POSIX and a code of three letters such as gsw give null.
    /// </summary>
    [Theory]
    [InlineData("de_AT.UTF-8", "de")]
    [InlineData("fr-CA", "fr")]
    [InlineData("de", "de")]
    [InlineData("C", null)]
    [InlineData("C.UTF-8", null)]
    [InlineData("POSIX", null)]
    [InlineData("gsw-CH", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Each_system_names_its_language_in_its_own_way(string? locale, string? language) =>
        Assert.Equal(language, SystemLocale.LanguageOf(locale));
}
