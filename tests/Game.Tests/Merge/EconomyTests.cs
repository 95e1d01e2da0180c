using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Content;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Economy.ControllerCurrency;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class EconomyTests : IDisposable
{
    private const eTrackID Track = eTrackID.VEXHOLT;

    /// <summary>A few seconds, in hours.</summary>
    private const double Tolerance = 0.002;

    private readonly HeadlessHost _host = new(GameContent.Register);

    public EconomyTests()
    {
        MergeGrid.Of(Track)[0] = new(eItemID.SHIP_01, eMergeSlotState.INPLAY);
        MergeGrid.Of(Track)[1] = new(eItemID.SHIP_02, eMergeSlotState.FULL);
    }

    private static ControllerOfflineEarnings Grids => ControllerOfflineEarnings._pInstance;

    /// <summary>Offline earnings that wait for the player.</summary>
    private static double HoursWaiting => Grids._pOfflineEarnings / (3600 * Rate * GameData._pInstance._pOfflineEarningsMultiplier);

    /// <summary>Coins per second of the first ship.</summary>
    private static double Rate => GameData._pInstance.GetShipData(1)!._pGoldPerSecond;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void ChangesAreToldWithWhatReallyChanged()
    {
        var changes = new List<string>();
        _OnGained += (amount, unit, source) => changes.Add($"{unit} +{amount} {source}");
        _OnSpent += (amount, unit, reason) => changes.Add($"{unit} -{amount} {reason}");

        GemsAdd(80, ECurrencySource.FTUE);
        GemsRemove(120, ECurrencySpendReason.PRINTER_UNLOCK);
        CoinsAdd(0, ECurrencySource.FTUE);
        CoinsAdd(double.NaN, ECurrencySource.FTUE);
        CoinsAdd(-5, ECurrencySource.FTUE);

        Assert.Equal(["GEM +80 FTUE", "GEM -100 PRINTER_UNLOCK"], changes);
        Assert.Equal(500, _pCoins);
        Assert.False(GemsCanAfford(1));
        Assert.Equal(3, _host.Errors.Count());
        Assert.Contains("ControllerCurrency - tried to remove more gems (120) than the user has (100)", _host.Errors);
    }

    [Fact]
    public void ShardsAreWholeAndAnUnknownCurrencyBuysNothing()
    {
        CurrencyAdd(2.9, eCurrencyUnit.SHARD, ECurrencySource.FTUE);
        CurrencyRemove(1.9, eCurrencyUnit.SHARD, ECurrencySpendReason.UPGRADE_SHIP);
        Assert.Equal(1, _pShards);
        Assert.False(CurrencyCanAfford(0, (eCurrencyUnit)7));
        CurrencyAdd(5, (eCurrencyUnit)7, ECurrencySource.FTUE);
        Assert.Equal((500, 20, 1), (_pCoins, _pGems, _pShards));
    }

    [Fact]
    public void CoinsStopAtTheHighestNumber()
    {
        CoinsAdd(double.MaxValue, ECurrencySource.EVENT);
        CoinsAdd(double.MaxValue, ECurrencySource.EVENT);
        _host.Restart();

        Assert.Equal(double.MaxValue, _pCoins);
    }

    [Fact]
    public void PrinterKeysAreCountedByRarity()
    {
        PrinterKeyAdd(eRarity.RARE, 2);
        PrinterKeyAdd(eRarity.EPIC, 1);
        PrinterKeyRemove(eRarity.RARE, 1);
        _host.Restart();

        Assert.Equal((1, 2), (GetNumPrinterKeys(eRarity.RARE), GetNumPrinterKeys()));
    }

    [Fact]
    public void TheGridThatThePlayerIsAtPaysEverySecond()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Advance(10.5);
        Assert.Equal(500 + 10 * Rate, _pCoins, Rate / 2);

        ControllerTimedEarningBoosts._pInstance.AddBonus(ControllerTimedEarningBoosts.eTimedEarningBoostTier.Tier2);
        EarningBonuses.UnlockBonus(0);

        Assert.Equal(Rate * 1.5 * 2, Earnings.GetSumOfEarningsPerSecondForAllGrids());
        double away = Earnings.GetEarningsPerSecond(Track, getOfflineEarnings: true);
        Assert.Equal(Rate * 1.5 * 2 * GameData._pInstance._pOfflineEarningsMultiplier, away, 1e-6);
    }

    [Fact]
    public void TimeAwayIsPaidOnReturnUpToTheCap()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Advance(2);
        Assert.Equal(0, Grids._pOfflineEarnings);

        _host.Restart(away: TimeSpan.FromHours(2));
        Grids.OnMergeGridSessionStart(Track);
        Assert.Equal(2, HoursWaiting, Tolerance);

        _host.Frame();
        _host.PutAway(TimeSpan.FromDays(14));
        Assert.Equal(2 + 8, HoursWaiting, Tolerance);
        Assert.Equal((14, 8), (Grids._pTimeSinceLastSession.Days, Grids._pTimeSinceLastSession_Capped.TotalHours));

        Grids.UnlockOfflineBonus(0);
        Grids.RecalculateOfflineEarningsAfterCapChanged(out bool didChange);
        Assert.True(didChange);
        Assert.Equal(2 + 11, HoursWaiting, Tolerance);
    }

    [Fact]
    public void AClockThatIsSetBackAndForthPaysEveryHourOnce()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Frame();
        (int Hours, double Paid)[] changes = [(5, 5), (-5, 5), (3, 5), (4, 5 + 2), (24 * 365 * 50, 7 + 8), (24 * -365 * 50, 15), (12, 15 + 4)];
        foreach (var (hours, paid) in changes)
        {
            _host.PutAway(TimeSpan.FromHours(hours));
            _host.Frame();
            Assert.Equal(paid, HoursWaiting, Tolerance);
        }
    }

    [Fact]
    public void ShortAbsencesAddUpAndASleepingMachineCountsAsOne()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Frame();
        for (int i = 0; i < 6; i++)
        {
            _host.PutAway(TimeSpan.FromSeconds(50));
            _host.Advance(20);
        }
        Assert.Equal(300 / 3600.0, HoursWaiting, Tolerance);
        Assert.Equal(500 + 120 * Rate, _pCoins, 2 * Rate);

        _host.Frame(realSeconds: 3 * 3600);
        Assert.Equal(3 + 300 / 3600.0, HoursWaiting, Tolerance);
        DeviceClock.Simulate(DeviceClock.UtcNow.AddHours(2));
        _host.Frame();
        Assert.Equal(5 + 300 / 3600.0, HoursWaiting, Tolerance);
        Assert.Equal(500 + 120 * Rate, _pCoins, 2 * Rate);
    }

    [Fact]
    public void ADamagedSlotIsEmptyAgain()
    {
        SaveDataFacade.SetInt("MS_IID_VEXHOLT_0", 77);
        _host.Restart();

        Assert.Equal(MergeSlotContent.Empty, MergeGrid.Of(Track)[0]);
        Assert.Equal(new(eItemID.SHIP_02, eMergeSlotState.FULL), MergeGrid.Of(Track)[1]);
        Assert.Equal(eMergeSlotState.LOCKED, MergeGrid.Of(Track)[4].State);

        MergeGrid.UnlockNextMergeSlot();
        Assert.Equal(MergeSlotContent.Empty, MergeGrid.Of(eTrackID.JANDREL)[4]);
    }

    [Fact]
    public void UpgradesRaiseStatsAndEarningsAndAreKept()
    {
        var ship = GameData._pInstance.GetShipData(1)!;

        ControllerShipUpgrades.AddShardsToShip(ship._pItemID, 2 + 4 + 1);
        _host.Restart();

        Assert.Equal(3, ControllerShipUpgrades.GetShipLevel(eItemID.SHIP_01));
        Assert.Equal(Rate * 1.02 * 1.02, ship.GetGoldPerSecond(includeShipLevelUpgrade: true, isOfflineEarnings: false), 1e-5);
        Assert.Equal(new Ship.StatData(156, 150), ship.GetStat(eShipStat.SPEED, 3));
    }
}
