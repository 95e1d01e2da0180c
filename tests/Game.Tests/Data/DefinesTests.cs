/*
 * Pins how numbers are shortened for display and which numeric values certain enum members have,
 * both against literal expectations.
 */
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tests.Data;

public class DefinesTests
{
    /// <summary>
    /// At most four significant digits remain: 123,456 becomes 123.5K and 12,345,678 becomes
    /// 12.35M. Negative numbers are not shortened.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(12_345_678, "12.35M")]
    [InlineData(123_456, "123.5K")]
    [InlineData(-1500, "-1500")]
    [InlineData(2e93, "2AZ")]
    [InlineData(1e96, "MAXIMUM")]
    public void Numbers_are_shortened(double value, string expected) => Assert.Equal(expected, NumberTexts.Short(value));

    [Fact]
    public void The_colour_stands_between_number_and_suffix() =>
        Assert.Equal("2.5<#FFFA53>K", NumberTexts.Short(2500, NumberTexts.CoinTag));

    /// <summary>
    /// Inserting a member ahead of one of these could shift its number, and a saved number would
    /// then mean another member.
    /// </summary>
    [Fact]
    public void Numbers_that_save_files_hold_stay_where_they_are() =>
        Assert.Equal(
            (89, 46, 59, 13, 11),
            ((int)CardId.YSOLT, (int)ComicStrip.RACE_HUB, (int)ItemId.SHIP_60, (int)Team.NUBRAK, (int)CupId.QUORMANT_3)
        );
}
