/*
 * Checks that UrlBuilder joins the parts of an address, escapes query values and refuses a path
 * after a query.
 */
using Quennarvolt.Game.App.Online;

namespace Quennarvolt.Game.Tests.App;

public sealed class UrlBuilderTests
{
    [Fact]
    public void An_address_is_made_of_parts_in_their_order()
    {
        var url = new UrlBuilder()
            .AppendScheme("x")
            .AppendAuthority("h", "u", 80)
            .AppendPath("a")
            .AppendQuery("k", "v w")
            .AppendQuery("l", "");
        Assert.Equal("x://u@h:80/a?k=v%20w&l=", $"{url}");
        Assert.Throws<InvalidOperationException>(() => url.AppendPath("b"));
        // The value is marked as encoded already, so "%20" must not turn into "%2520".
        Assert.Equal("x://h/b?k=v%20w", $"{url.SetUrl("x://h").AppendPath("/b").AppendQuery("k", "v%20w", isEncoded: false)}");
        Assert.Equal("y:", $"{url.Reset().AppendScheme("y")}");
    }
}
