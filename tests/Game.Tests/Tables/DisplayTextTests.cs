/*
 * Checks the texts that players and developers read: durations, ordinal places, names of enum
 * values and memory sizes. The tests run against a headless host with the game's content, because
 * most of these texts come from the localisation tables of the language in force. xUnit makes a
 * new instance for each test, so a forced language or a logged problem stays with the host of its
 * own test.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.DevTools.Assets;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Tables;

public sealed class DisplayTextTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// One flag feeds both of the last two parameters. Padding reaches only minutes and seconds: 9
    /// s becomes "09s", while the hour stays "0h". A zero duration is empty unless zeros are
    /// included.
    /// </summary>
    [Theory]
    [InlineData("1.00:05:09", false, false, "1d 5m 9s")]
    [InlineData("1.00:05:09", true, false, "1d 0h 5m 9s")]
    [InlineData("1.00:05:09", true, true, "1d 0h 05m 09s")]
    [InlineData("02:00:00", true, false, "2h 0m 0s")]
    [InlineData("02:00:00", false, false, "2h")]
    [InlineData("00:00:00", false, false, "")]
    [InlineData("00:00:00", true, false, "0s")]
    public void Times_leave_out_what_does_not_count(string time, bool includeZeros, bool leadingZeros, string expected) =>
        Assert.Equal(expected, TimeSpan.Parse(time).ToStringDHMS(includeZeros, leadingZeros, leadingZeros));

    [Fact]
    public void Times_follow_a_change_of_language()
    {
        var time = TimeSpan.FromDays(2);
        Assert.Equal("2d", time.ToStringDHMS());
        LocalisedTexts.Instance.ForceLanguage("FR");
        Assert.Equal("2j", time.ToStringDHMS());
    }

    /// <summary>
    /// Numbers below 1 get no suffix. In English 11, 12 and 13 take "th" although 1, 2 and 3 do
    /// not, and 21 goes back to "st".
    /// </summary>
    [Theory]
    [InlineData("EN", "-3 0 1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 111th")]
    [InlineData("FR", "-3 0 1er 2e 3e 4e 11e 12e 13e 21e 22e 111e")]
    [InlineData("DE", "-3 0 1. 2. 3. 4. 11. 12. 13. 21. 22. 111.")]
    public void Places_are_read_as_they_are_spoken(string language, string expected)
    {
        LocalisedTexts.Instance.ForceLanguage(language);
        string places = string.Join(
            ' ',
            new[] { -3, 0, 1, 2, 3, 4, 11, 12, 13, 21, 22, 111 }.Select(static place => place.ToStringOrdinal())
        );
        // The suffix is wrapped in size markup for the screen, which is stripped here to compare
        // the bare words.
        Assert.Equal(expected, places.Replace("<size=45%>", "").Replace("</size>", ""));
    }

    [Fact]
    public void Every_team_rarity_and_weapon_has_a_name()
    {
        Assert.All(Enum.GetValues<Team>().Where(team => team != Team.NUM_TEAMS), team => team.ToStringPretty());
        Assert.All(Enum.GetValues<Rarity>().Take(5), rarity => rarity.ToStringPretty());
        foreach (var weapon in Enum.GetValues<WeaponType>().Where(weapon => weapon.IsValid()))
            Assert.NotEmpty(weapon.ToStringPretty() + weapon.ToStringPretty(plural: true));
        // Has to come before the unsupported value below, which logs an error on purpose.
        Assert.Empty(_host.Problems);

        Assert.Equal("brazil", Location.BRAZIL.ToStringPretty());
        Assert.Contains("Location.ToStringPretty(): Unsupported case: BRAZIL", _host.Errors);
    }

    /// <summary>
    /// Each unit is 1024 of the one before: 1536 / 1024 = 1.5 KB. Terabytes are the last unit, so
    /// 2^51 bytes give 2048 TB, and the sign is kept.
    /// </summary>
    [Theory]
    [InlineData(1023, "1023.0 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(-2048, "-2.0 KB")]
    [InlineData(1L << 51, "2048.0 TB")]
    public void Sizes_in_memory_are_told_in_the_largest_unit_that_they_fill(long bytes, string expected) =>
        Assert.Equal(expected, MemorySize.Describe(bytes));
}
