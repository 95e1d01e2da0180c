/*
 * Pins the number texts and enum values that GlobalDefines and its enums offer, with literal
 * expectations, so a change in rounding, suffixes or member order shows up here.
 */
using GameDefines;

namespace Quennarvolt.Game.Tests.Data;

public class GlobalDefinesTests
{
    /// <summary>
    /// From 1000 upwards a suffix is used until the suffixes run out: 2e93 still gives 2AZ, 1e96
    /// gives MAXIMUM.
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
    public void NumbersAreShortened(double value, string expected) =>
        Assert.Equal(expected, GlobalDefines.DoubleToFormattedString(value, ""));

    [Fact]
    public void TheColourStandsBetweenNumberAndSuffix() =>
        Assert.Equal("2.5<#FFFA53>K", GlobalDefines.DoubleToFormattedString(2500, GlobalDefines.COINS_COLOUR_STRING));

    /// <summary>
    /// NUM_ITEM_IDS is 60, so adding an item ahead of it changes this expectation, while the other
    /// four should stay as they are.
    /// </summary>
    [Fact]
    public void NumbersThatSaveFilesHoldStayWhereTheyAre() =>
        Assert.Equal(
            (89, 46, 60, 13, 11),
            ((int)eCardID.YSOLT, (int)eComicStrip.RACE_HUB, (int)eItemID.NUM_ITEM_IDS, (int)eTeam.NUBRAK, (int)eCupID.QUORMANT_3)
        );
}
