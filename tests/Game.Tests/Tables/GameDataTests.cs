using GameDefines;
using OrvikEngine;
using Quennarvolt.Content;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class GameDataTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static GameData Data => GameData._pInstance;

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("""{"Key":"OE_EM","Value":0.5}""", 0.5f, 0)]
    [InlineData("""{"Key":"OE_EM","Value":0.0005}""", 0.2f, 1)]
    [InlineData("""{"Key":"OE_EM","Value":"much"}""", 0.2f, 1)]
    [InlineData("""{"Key":"oe_em","Value":0.5}""", 0.2f, 1)]
    [InlineData("""{"Key":"OE_EM"}""", 0.2f, 0)]
    public void ARemoteValueIsTakenOrRefusedWithOneLine(string entry, float expected, int problems)
    {
        Data.Configure(Extensions.LoadJson($$"""{"GameData":[{{entry}},{"Key":"M_AD","Value":false}]}"""));

        Assert.Equal(expected, Data._pOfflineEarningsMultiplier);
        Assert.False(Data._pAutoDeploy);
        Assert.Equal(problems, _host.Problems.Count);
    }

    [Fact]
    public void RemoteValuesEndWithTheRun()
    {
        Data.Configure(Extensions.LoadJson("""{"GameData":[{"Key":"GS_ST","Value":0}],"ShipData":[{}]}"""));
        Assert.Equal(0, Data._pGoldenShipSpawnTime);
        Assert.Single(_host.Errors);

        _host.Restart();
        Assert.Equal(150, Data._pGoldenShipSpawnTime);
    }

    [Fact]
    public void CostsBeyondATableAreItsLast()
    {
        Assert.Equal(Data._pPrinterUnlockGemCosts[0], Data.GetGemCostToUnlockPrinter(-1));
        Assert.Equal(Data._pPrinterUnlockGemCosts[^1], Data.GetGemCostToUnlockPrinter(99));
        Assert.Equal(Data.GetWeaponFuseCost(1), Data.GetWeaponFuseCost(0));
    }

    [Fact]
    public void UpgradesAndDuelsFollowTheLevel()
    {
        Assert.Equal(1, Data.GetShipLevelStatMultiplier(eShipClass.D, 1));
        Assert.Equal(1.0404f, Data.GetShipLevelStatMultiplier(eShipClass.D, 3), 0.0001f);
        Assert.Equal(Data._pQteSweetSpotRangeGreat_PrLvl1, Data.GetQteSweetSpotRangeGreat(0));
        Assert.Equal(Data._pQteSweetSpotRangeGreat_PrLvl30, Data.GetQteSweetSpotRangeGreat(60));
    }

    [Fact]
    public void WithoutATableTheGameHasAnEmptyOne()
    {
        using var bare = new HeadlessHost(() => AssetLibrary.Register(nameof(GameData), () => new GameData()));

        Assert.Empty(Data._pShipData._pShips);
        Assert.Null(Data.GetShipData(1));
        Assert.NotEmpty(bare.Problems);
    }
}
