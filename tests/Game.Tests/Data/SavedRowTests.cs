/*
 * Checks two saved rows, ship levels with shards under SLD and ship hues under CSC_SC, in which a
 * ship's number is its place in the text. Entries that are missing or can't be read give a
 * default, and the next change writes the row anew with those defaults in it. The language must
 * not affect the number format.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class SavedRowTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    /// <summary>Older saves know fewer ships. In German a quarter is written as 0,25.</summary>
    [Theory]
    [InlineData("EN")]
    [InlineData("DE")]
    public void Older_and_damaged_saves_keep_what_can_be_read_and_the_format_stays(string language)
    {
        // A decimal comma would be fatal here because commas part the entries: 0,25 would be read
        // as two ships.
        LocalisedTexts.Instance.ForceLanguage(language);
        SaveData.Set("SLD", ValueKind.Text, "3-0,odd,1-1");
        SaveData.Set("CSC_SC", ValueKind.Text, "0.25,?,7");

        // Ship 1 has an unreadable entry and ship 3 has none, so both count as level 1.
        Assert.Equal([3, 1, 1, 1], Enumerable.Range(0, 4).Select(ship => ShipUpgrades.GetShipLevel((ItemId)ship)));
        // The unreadable and the missing hue become 0, and 7 is cut to the upper limit 1.
        Assert.Equal([0.25f, 0, 1, 0], Enumerable.Range(0, 4).Select(ship => ShipHues.GetShipHue0to1((ItemId)ship)));

        ShipHues.SetShipHue((ItemId)1, 0.5f, wasUserAction: false);
        Assert.StartsWith("0.25,0.5,1,0,", SaveData.Get("CSC_SC", ValueKind.Text, ""));
        ShipUpgrades.AddShardsToShip((ItemId)0, 1);
        // One more shard turns 3-0 into 3-1. The others keep their places, with 1-0 for the
        // entries that couldn't be read.
        Assert.StartsWith("3-1,1-0,1-1,1-0,", SaveData.Get("SLD", ValueKind.Text, ""));
    }
}
