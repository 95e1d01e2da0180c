/*
 * Makes the same deal five times, compares the money spent with the goods received, then starts a
 * second host on a copy of the data and compares again. The four helpers each take a Deal or read
 * the purse: PriceOf gives the price, Do makes the deal and tells whether it went through, GoodsOf
 * and Money count what there is. A new kind of deal needs its branch in PriceOf, Do and GoodsOf,
 * as the last branch of each stands for NewTrack.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>A player who has paid gets the goods, once and for good, even if the game is killed in the next moment.</summary>
public sealed class PaymentTests : IDisposable
{
    /// <summary>
    /// Replaced in the middle of the test, so Dispose ends whichever host is current.
    /// </summary>
    private HeadlessHost _host = new(GameContent.Register);
    private string? _folder;

    public enum Deal
    {
        Printer,
        PrintingTime,
        Fuse,
        Upgrade,
        NewTrack,
    }

    private static PrinterData First => PlayersPrinters.Printers[0];

    public void Dispose()
    {
        _host.Dispose();
        // The second host runs on this folder, so it is deleted after the host is gone. It stays
        // null if the test fails before the copy is made.
        if (_folder is not null)
            Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(Deal.Printer)]
    [InlineData(Deal.PrintingTime)]
    [InlineData(Deal.Fuse)]
    [InlineData(Deal.Upgrade)]
    [InlineData(Deal.NewTrack)]
    public void A_deal_that_is_made_again_and_again_is_paid_as_often_as_it_is_delivered(Deal deal)
    {
        Prepare();
        double money = Money();
        double goods = GoodsOf(deal);
        var prices = new List<double>();
        for (int i = 0; i < 5; i++)
        {
            // Read before the deal, as the price may be another one afterwards. A deal that is
            // refused adds no price, and so must neither cost nor deliver anything.
            double price = PriceOf(deal);
            if (Do(deal))
                prices.Add(price);
        }
        Assert.NotEmpty(prices);
        var after = (Money: money - prices.Sum(), Goods: goods + prices.Count);
        Assert.Equal(after, (Money(), GoodsOf(deal)));

        // One frame is all the game gets to store the last deal before its data are copied.
        _host.Frame();
        _folder = KilledGame.CopyDataOf(_host);
        _host.Dispose();
        _host = new HeadlessHost(GameContent.Register, _folder);
        Assert.Equal(after, (Money(), GoodsOf(deal)));
        _host.AssertNoErrors();
    }

    /// <summary>Gives the player enough for a few of each.</summary>
    private static void Prepare()
    {
        GemsAdd(120, CurrencySource.DEBUG);
        ShardsAdd(7, CurrencySource.DEBUG);
        PrinterKeyAdd(Rarity.UNCOMMON, 1);
        // Time can be bought just for a print that is running.
        First.InsertKey(Rarity.UNCOMMON);
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, 7);
        KnownShips.Unlock(ItemId.SHIP_12);
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_12, MergeSlotState.InPlay);
    }

    private static double Money() => Gems + Shards;

    /// <summary>
    /// A new track costs nothing, so for it the money must stay the same while the goods grow.
    /// </summary>
    private static double PriceOf(Deal deal) =>
        deal switch
        {
            Deal.Printer => PlayersPrinters.PriceToUnlockNextPrinter.Amount,
            Deal.PrintingTime => First.PriceToReduceTime.Amount,
            Deal.Fuse => OwnedWeapons.GetFusePrice(1, CurrencyUnit.GEM).Amount,
            Deal.Upgrade => ShipUpgrades.GetUpgradePrice(GameData.Instance.GetShipData(ItemId.SHIP_12)!).Amount,
            _ => 0,
        };

    private static bool Do(Deal deal) =>
        deal switch
        {
            Deal.Printer => PlayersPrinters.Printers[1].Unlock(),
            Deal.PrintingTime => First.ReduceTimeBySpendingGems(),
            Deal.Fuse => OwnedWeapons.FuseWeapons(WeaponType.BOMB, 1, CurrencyUnit.GEM),
            Deal.Upgrade => ShipUpgrades.Upgrade(GameData.Instance.GetShipData(ItemId.SHIP_12)!),
            _ => NewTrackBonus.Take(TrackId.QUORMANT, Vector2.Zero),
        };

    /// <summary>
    /// Counts so that one successful deal adds exactly 1. For PrintingTime these are the hours
    /// taken off a print of three hours, rounded to a tenth because the print also moves on by
    /// itself: 2 hours left give 1.
    /// </summary>
    private static double GoodsOf(Deal deal) =>
        deal switch
        {
            Deal.Printer => PlayersPrinters.Printers.Count(static printer => printer.Phase != PrinterPhase.Locked),
            Deal.PrintingTime => Math.Round(3 - First.TimeRemaining.TotalHours, 1),
            Deal.Fuse => OwnedWeapons.GetNumOwnedWeapons(WeaponType.BOMB, 2),
            Deal.Upgrade => ShipUpgrades.GetShipLevel(ItemId.SHIP_12),
            _ => Enumerable
                .Range(0, MergeGrid.NumSlots)
                .Count(static slot => MergeGrid.Of(TrackId.QUORMANT)[slot].Item != ItemId.UNDEFINED),
        };
}
