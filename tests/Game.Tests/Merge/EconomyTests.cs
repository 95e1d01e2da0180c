/*
 * Tests the purse, the income of the grids and ship upgrades in a headless game that begins with
 * one earning ship in slot 0. Coins reach the player in two ways: while a grid session runs they
 * go straight into Wallet, and for time away they gather in GridIncome as offline earnings.
 * HoursWaiting turns the latter back into hours of income, so most time tests can compare plain
 * hours. After a restart or a kill, OnMergeGridSessionStart has to be called again before offline
 * earnings are checked.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class EconomyTests : IDisposable
{
    private const TrackId Track = TrackId.VEXHOLT;

    /// <summary>A few seconds, in hours.</summary>
    private const double Tolerance = 0.002;

    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// Field initializers run before the constructor body, so the host is already there when the
    /// ship is placed.
    /// </summary>
    public EconomyTests() => MergeGrid.Of(Track)[0] = new(ItemId.SHIP_01, MergeSlotState.InPlay);

    /// <summary>Coins of a new player.</summary>
    private static double FirstCoins => GameData.Instance.InitialCoins;

    private static GridIncome Grids => GridIncome.Instance;

    /// <summary>The offline earnings that wait for the player, in hours of income.</summary>
    private static double HoursWaiting => Grids.OfflineEarnings / (3600 * Rate * GameData.Instance.OfflineEarningsMultiplier);

    /// <summary>Income of the first ship in coins per second.</summary>
    private static double Rate => GameData.Instance.GetShipData(ItemId.SHIP_01)!.GoldPerSecond;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Changes_are_told_with_what_really_changed()
    {
        var changes = new List<string>();
        Gained += (amount, unit, source) => changes.Add($"{unit} +{amount} {source}");
        Spent += (amount, unit, reason) => changes.Add($"{unit} -{amount} {reason}");

        GemsAdd(80, CurrencySource.FTUE);
        GemsRemove(70, CurrencySpendReason.PRINTER_UNLOCK);
        // The new player's 20 gems became 100 and then 30. Only those 30 can go, so the event
        // reports 30 and the error names both numbers.
        GemsRemove(120, CurrencySpendReason.PRINTER_UNLOCK);
        CoinsAdd(0, CurrencySource.FTUE);
        CoinsAdd(double.NaN, CurrencySource.FTUE);
        CoinsAdd(-5, CurrencySource.FTUE);

        Assert.Equal(["GEM +80 FTUE", "GEM -70 PRINTER_UNLOCK", "GEM -30 PRINTER_UNLOCK"], changes);
        Assert.Equal((FirstCoins, 0), (Coins, Gems));
        Assert.Equal(3, _host.Errors.Count());
        Assert.Contains("ControllerCurrency - tried to remove more gems (120) than the user has (30)", _host.Errors);
    }

    [Fact]
    public void Shards_are_whole_and_an_unknown_currency_buys_nothing()
    {
        CurrencyAdd(2.9, CurrencyUnit.SHARD, CurrencySource.FTUE);
        CurrencyRemove(1.9, CurrencyUnit.SHARD, CurrencySpendReason.UPGRADE_SHIP);
        Assert.Equal(1, Shards);
        // Even a price of zero can't be paid in an unknown currency, and adding to one leaves all
        // three balances alone.
        Assert.False(CurrencyCanAfford(0, (CurrencyUnit)7));
        CurrencyAdd(5, (CurrencyUnit)7, CurrencySource.FTUE);
        Assert.Equal((FirstCoins, 20, 1), (Coins, Gems, Shards));
    }

    [Fact]
    public void Goods_and_money_change_hands_together_or_not_at_all()
    {
        bool isSoldOut = false;
        int bought = 0;
        // Hands over the goods and says whether that worked. The count shows whether the goods
        // were really given, apart from what Pay returns.
        bool Give()
        {
            bought += isSoldOut ? 0 : 1;
            return !isSoldOut;
        }
        bool Pay(double gems) => new Price(gems, CurrencyUnit.GEM, CurrencySpendReason.EVENT_TICKET).Pay(Give);

        // One gem more than the player has, a negative price and NaN are refused before Give is
        // called, or the count would have risen.
        Assert.False(Pay(21));
        Assert.False(Pay(-1));
        Assert.False(Pay(double.NaN));
        Assert.Equal((0, 20), (bought, Gems));

        // 20 - 8 - 8 leaves 4, which is too little for a third purchase.
        Assert.True(Pay(8));
        Assert.True(Pay(8));
        Assert.False(Pay(8));
        Assert.Equal((2, 4), (bought, Gems));

        isSoldOut = true;
        // One gem is affordable here, so the refusal comes from Give, and the gem has to stay with
        // the player.
        Assert.False(Pay(1));
        Assert.Equal((2, 4), (bought, Gems));

        isSoldOut = false;
        // A price equal to the whole balance is still affordable.
        Assert.True(Pay(4));
        Assert.Equal((3, 0), (bought, Gems));
        // A refused purchase is a normal result and must not be logged as an error.
        _host.AssertNoErrors();
    }

    [Fact]
    public void Coins_stop_at_the_highest_number()
    {
        CoinsAdd(double.MaxValue, CurrencySource.EVENT);
        // The plain sum would be infinity. The balance has to stay at the largest finite double,
        // also after being saved and loaded.
        CoinsAdd(double.MaxValue, CurrencySource.EVENT);
        _host.Restart();

        Assert.Equal(double.MaxValue, Coins);
    }

    [Fact]
    public void Printer_keys_are_counted_by_rarity()
    {
        PrinterKeyAdd(Rarity.RARE, 2);
        PrinterKeyAdd(Rarity.EPIC, 1);
        PrinterKeyRemove(Rarity.RARE, 1);
        _host.Restart();
        Assert.Equal((1, 2), (GetNumPrinterKeys(Rarity.RARE), GetNumPrinterKeys()));

        // Removing 5 of 1 stops at zero, and removing a negative number must not add keys. The
        // epic key is the one that remains.
        PrinterKeyRemove(Rarity.RARE, 5);
        PrinterKeyRemove(Rarity.RARE, -3);
        Assert.Equal((0, 1), (GetNumPrinterKeys(Rarity.RARE), GetNumPrinterKeys()));
    }

    [Fact]
    public void The_grid_that_the_player_is_at_pays_every_second_for_what_flies()
    {
        // A ship that is Full stands on the grid without flying, so during the session only the
        // ship in slot 0 earns.
        MergeGrid.Of(Track)[1] = new(ItemId.SHIP_01, MergeSlotState.Full);
        Grids.OnMergeGridSessionStart(Track);
        // The extra half second keeps the end of the period away from the moment of a payment, so
        // ten payments are expected.
        _host.Advance(10.5);
        Assert.Equal(FirstCoins + 10 * Rate, Coins, Rate / 2);

        Grids.IsIncomeShown = false;
        double coins = Coins;
        _host.Advance(5);
        Assert.Equal(coins, Coins);
        Grids.IsIncomeShown = true;
        // Only these five seconds are paid. If the hidden five were paid late, the gain would be
        // about 10 * Rate and fail the check.
        _host.Advance(5);
        Assert.Equal(coins + 5 * Rate, Coins, Rate);

        EarningBoosts.Instance.AddBonus(TimedEarningBoostTier.Tier2);
        EarningBonuses.UnlockBonus(0);

        // The two bonuses multiply to 3 times the income, and without the store bonus neither of
        // them counts.
        Assert.Equal(Rate * 1.5 * 2, Earnings.GetSumOfEarningsPerSecondForAllGrids());
        Assert.Equal(Rate, Earnings.GetSumOfEarningsPerSecondForAllGrids(applyStoreBonus: false));
        // Both ships are in play then.
        double away = Earnings.GetEarningsPerSecond(Track, getOfflineEarnings: true);
        Assert.Equal(2 * Rate * 1.5 * 2 * GameData.Instance.OfflineEarningsMultiplier, away, 1e-6);
    }

    [Fact]
    public void Time_away_is_paid_on_return_up_to_the_cap()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Advance(2);
        Assert.Equal(0, Grids.OfflineEarnings);

        _host.Restart(away: TimeSpan.FromHours(2));
        Grids.OnMergeGridSessionStart(Track);
        Assert.Equal(2, HoursWaiting, Tolerance);

        _host.Frame();
        // A day away pays only the 8 hours of the cap, but it is added to the 2 hours that still
        // wait. The cap holds for each absence, not for the sum.
        _host.PutAway(TimeSpan.FromDays(1));
        Assert.Equal(2 + 8, HoursWaiting, Tolerance);
        _host.Restart(away: TimeSpan.FromDays(14));
        Grids.OnMergeGridSessionStart(Track);
        Assert.Equal(2 + 8 + 8, HoursWaiting, Tolerance);
        // Whoever looks at something else before taking the coins is still told of the whole absence, also if the game was killed.
        _host.PutAway(TimeSpan.FromSeconds(2));
        _host.Frame();
        _host.Kill();
        Grids.OnMergeGridSessionStart(Track);
        Assert.Equal((14, 8), (Grids.TimeSinceLastSession.Days, Grids.TimeSinceLastSessionCapped.TotalHours));

        // The bonus raises the cap from 8 to 11 hours. Recalculating adds 3 hours to the last
        // absence only, since the day away before it still counts as 8.
        Grids.UnlockOfflineBonus(0);
        Grids.RecalculateOfflineEarningsAfterCapChanged(out bool didChange);
        Assert.True(didChange);
        Assert.Equal(2 + 8 + 11, HoursWaiting, Tolerance);
    }

    [Fact]
    public void A_clock_that_is_set_back_and_forth_pays_every_hour_once()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Frame();
        (int Hours, double Paid)[] changes =
        [
            (5, 5),
            (-5, 5),
            (3, 5),
            (4, 5 + 2),
            (24 * 365 * 50, 7 + 8),
            (24 * -365 * 50, 15),
            (12, 15),
            (12, 15 + 8),
        ];
        // The first four steps put the clock at 5, 0, 3 and 7 hours. Only time beyond the 5
        // already paid is new, so 7 pays 2. The jump of 50 years pays the cap of 8. After the way
        // back, the first 12 hours pay nothing and the next 12 pay 8 again, so one wild jump
        // doesn't stop the pay for 50 years.
        foreach (var (hours, paid) in changes)
        {
            _host.PutAway(TimeSpan.FromHours(hours));
            _host.Frame();
            Assert.Equal(paid, HoursWaiting, Tolerance);
        }
    }

    [Theory]
    [InlineData(24)]
    [InlineData(24 * 400)]
    public void Time_that_never_was_is_paid_once_however_often_the_clock_goes_there(int hours)
    {
        Grids.OnMergeGridSessionStart(Track);
        // Each round goes forward while the game is put away and back while it is closed. Both
        // distances are above the cap, so five rounds together may pay 8 hours, not 40.
        for (int i = 0; i < 5; i++)
        {
            _host.Frame();
            _host.PutAway(TimeSpan.FromHours(hours));
            _host.Restart(TimeSpan.FromHours(-hours));
            Grids.OnMergeGridSessionStart(Track);
        }
        Assert.Equal(8, HoursWaiting, Tolerance);
    }

    [Fact]
    public void Short_absences_add_up_and_a_sleeping_machine_counts_as_one()
    {
        Grids.OnMergeGridSessionStart(Track);
        _host.Frame();
        for (int i = 0; i < 6; i++)
        {
            _host.PutAway(TimeSpan.FromSeconds(500));
            _host.Advance(20);
        }
        // Six absences of 500 seconds make 3000 seconds offline, while the 6 * 20 seconds of play
        // between them go into the purse.
        Assert.Equal(3000 / 3600.0, HoursWaiting, Tolerance);
        Assert.Equal(FirstCoins + 120 * Rate, Coins, 2 * Rate);

        // One frame that lasts three hours is a machine that slept. Below, the clock jumps two
        // hours between normal frames. Both count as time away and leave the coins untouched.
        _host.Frame(realSeconds: 3 * 3600);
        Assert.Equal(3 + 3000 / 3600.0, HoursWaiting, Tolerance);
        DeviceClock.Simulate(DeviceClock.UtcNow.AddHours(2));
        _host.Frame();
        Assert.Equal(5 + 3000 / 3600.0, HoursWaiting, Tolerance);
        Assert.Equal(FirstCoins + 120 * Rate, Coins, 2 * Rate);
    }

    [Fact]
    public void A_damaged_slot_is_empty_again()
    {
        MergeGrid.Of(Track)[1] = new(ItemId.SHIP_02, MergeSlotState.Full);
        // Puts a number that fits no ship into the saved slot 0. The restart makes the game read
        // it, and the neighbour has to survive.
        SaveData.Set("MS_IID_VEXHOLT_0", ValueKind.Int, 77);
        _host.Restart();

        Assert.Equal(MergeSlotContent.Empty, MergeGrid.Of(Track)[0]);
        Assert.Equal(new(ItemId.SHIP_02, MergeSlotState.Full), MergeGrid.Of(Track)[1]);
        Assert.Equal(MergeSlotState.Locked, MergeGrid.Of(Track)[4].State);

        // Unlocking names no track, so the slot with index 4 has to open on another track too.
        MergeGrid.UnlockNextMergeSlot();
        Assert.Equal(MergeSlotContent.Empty, MergeGrid.Of(TrackId.JANDREL)[4]);
    }

    [Fact]
    public void Upgrades_raise_stats_and_earnings_and_are_kept()
    {
        var ship = GameData.Instance.GetShipData(ItemId.SHIP_01)!;

        // Level 2 takes 2 shards and level 3 takes 4 more, so 7 shards give level 3 with 1 left
        // over. Each of the two steps adds 2 percent to the one before.
        ShipUpgrades.AddShardsToShip(ship.ItemId, 2 + 4 + 1);
        _host.Restart();

        Assert.Equal(3, ShipUpgrades.GetShipLevel(ItemId.SHIP_01));
        Assert.Equal(Rate * 1.02 * 1.02, ship.GetGoldPerSecond(), 1e-5);
        Assert.Equal(Math.Round(ship.GetStat(ShipStat.SPEED, 1) * 1.02 * 1.02), ship.GetStat(ShipStat.SPEED, 3));

        const int plenty = 1_000_000;
        ShipUpgrades.AddShardsToShip(ship.ItemId, plenty);
        // With plenty of shards in the purse, only the highest level can be why the upgrade fails,
        // and it must cost nothing.
        Wallet.ShardsAdd(plenty, Wallet.CurrencySource.DEBUG);
        int shards = Wallet.Shards;
        Assert.False(ShipUpgrades.Upgrade(ship));
        Assert.Equal((GameData.Instance.MaxShipUpgradeLevel, shards), (ShipUpgrades.GetShipLevel(ship.ItemId), Wallet.Shards));
    }
}
