/*
 * Checks how the game data takes in remote values and how its lookups behave at and beyond the
 * ends of their tables. Remote JSON goes through Configure, which overwrites single values of the
 * loaded data. Rejected entries leave the old value in place, and some of them are also logged, so
 * the tests look at both the value and the host's log. Data asks for the current instance at each
 * use and therefore follows a restart or a newly started host.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Tables;

public sealed class GameDataTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static GameData Data => GameData.Instance;

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The default is 0.2. A value below the limit and an unknown key, even one that differs only
    /// in case, are logged. A number too large for a float and a text in place of a number are
    /// dropped without a log entry.
    /// </summary>
    [Theory]
    [InlineData("""{"Key":"OE_EM","Value":0.5}""", 0.5f, 0)]
    [InlineData("""{"Key":"OE_EM","Value":0.0005}""", 0.2f, 1)]
    [InlineData("""{"Key":"OE_EM","Value":12}""", 12f, 0)]
    [InlineData("""{"Key":"OE_EM","Value":4e38}""", 0.2f, 0)]
    [InlineData("""{"Key":"OE_EM","Value":"much"}""", 0.2f, 0)]
    [InlineData("""{"Key":"oe_em","Value":0.5}""", 0.2f, 1)]
    [InlineData("""{"Key":"OE_EM"},{"Value":0.5},7""", 0.2f, 2)]
    [InlineData("""{"Key":"A","Value":1},{"Key":"B","Value":2}""", 0.2f, 2)]
    public void A_remote_value_is_taken_if_it_fits_and_what_is_incomplete_unknown_or_beyond_the_limits_is_logged(
        string entry,
        float expected,
        int problems
    )
    {
        Data.Configure(JsonLookups.LoadJson($$"""{"GameData":[{{entry}},{"Key":"M_AD","Value":false}]}"""));

        Assert.Equal(expected, Data.OfflineEarningsMultiplier);
        // The M_AD entry comes after the tested one, so this shows that a rejected entry does not
        // stop those behind it.
        Assert.False(Data.AutoDeploy);
        Assert.Equal(problems, _host.Problems.Count);
    }

    [Fact]
    public void Only_some_remote_values_have_to_be_0_or_more()
    {
        Data.Configure(
            JsonLookups.LoadJson("""{"GameData":[{"Key":"C_HHDT","Value":-3},{"Key":"C_DBA","Value":-1}],"Ads":{"ADF_IDASS":-3e38}}""")
        );
        // Both negative values are taken, and only the delay with a minimum of 0 is refused and
        // logged.
        Assert.Equal((-3, -3e38f), (Data.DamageHullDecimateThreshold, AdData.Instance.DelayAfterSessionStart));
        Assert.Equal("[RemoteConfigFacade] Invalid value: var='GameData.DelayBeforeFire', min=0, new=-1", Assert.Single(_host.Errors));
    }

    [Fact]
    public void Remote_values_end_with_the_run()
    {
        // Read before Configure, to have the table's own value for the comparison after the
        // restart.
        float spawnTime = Data.GoldenShipSpawnTime;
        Data.Configure(JsonLookups.LoadJson("""{"GameData":[{"Key":"GS_ST","Value":0}],"Ads":{"ADF_IPDM":3},"ShipData":[{},{}]}"""));
        Assert.Equal((0, 3), (Data.GoldenShipSpawnTime, AdData.Instance.MostPerDay));
        // One error for each of the two empty ship entries.
        Assert.Equal(2, _host.Errors.Count());

        _host.Restart();
        Assert.Equal((spawnTime, 10), (Data.GoldenShipSpawnTime, AdData.Instance.MostPerDay));
    }

    [Fact]
    public void Entries_for_ships_name_them_unless_they_stand_at_their_places()
    {
        var entries = JsonLookups.LoadJson("[{},{}]");
        // With an empty second argument entries count by position and need no name; with "Level"
        // each of the two nameless entries is an error.
        Data.ShipData.Configure(entries, "");
        _host.AssertNoErrors();
        Data.ShipData.Configure(entries, "Level");
        Assert.Equal(2, _host.Errors.Count());
    }

    [Fact]
    public void Costs_beyond_a_table_are_its_first_or_last()
    {
        // Printer costs are indexed from 0, so 1 gives 20, but fuse costs from level 1, so 1 gives
        // 3. Whatever lies outside is clamped to the nearest end.
        var data = new GameData { PrinterUnlockGemCosts = [10, 20, 40], WeaponFuseCostForWeaponLevel = [3, 5] };

        Assert.Equal([10, 10, 20, 40, 40], new[] { -1, 0, 1, 2, 99 }.Select(data.GetGemCostToUnlockPrinter));
        Assert.Equal([3, 3, 5, 5], new[] { 0, 1, 2, 3 }.Select(data.GetWeaponFuseCost));
    }

    [Fact]
    public void Upgrades_and_duels_follow_the_level()
    {
        Assert.Equal(1, Data.GetShipLevelStatMultiplier(ShipClass.D, 1));
        // Two steps above level 1 at 2% each, compounded: 1.02 * 1.02 = 1.0404.
        Assert.Equal(1.0404f, Data.GetShipLevelStatMultiplier(ShipClass.D, 3), 0.0001f);

        var data = new GameData { QteSweetSpotRangeGreatPrLvl1 = 40, QteSweetSpotRangeGreatPrLvl30 = 11 };
        // From 40 at level 1 to 11 at level 30 the range shrinks by 1 a level, so level 16 gives
        // 40 - 15 = 25. Levels 0 and 60 are clamped.
        Assert.Equal([40, 40, 25, 11, 11], new[] { 0, 1, 16, 30, 60 }.Select(data.GetQteSweetSpotRangeGreat));
    }

    [Fact]
    public void Without_a_table_the_game_has_an_empty_one()
    {
        // Started after the host of the test, so Data now answers from this one, which knows a
        // blank GameData and nothing else.
        using var bare = new HeadlessHost(() => AssetLibrary.Register(nameof(GameData), () => new GameData()));

        Assert.Empty(Data.ShipData.Ships);
        Assert.Null(Data.GetShipData(ItemId.SHIP_01));
        Assert.NotEmpty(bare.Problems);
    }
}
