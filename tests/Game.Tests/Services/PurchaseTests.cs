/*
 * Checks that a purchase, whether paid with gems or money, is granted once, survives a restart and
 * leaves nothing blocked when it fails. `Start` brings the game up with a scripted store, a test
 * store or the game's own, and fills `ShopPurchases.Claim` with `Take`, which notes grants in
 * `_granted`. With the scripted store a test plays the steps itself: `TakeMoney`, `Deliver` and
 * `Answer`. `_hasRoom` decides whether `Take` accepts an item. A test must call `Start` before
 * anything else, as `Dispose` relies on the host.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Services;

public sealed class PurchaseTests : IDisposable
{
    /// <summary>
    /// Marks the exception that a test throws on purpose, so that `Dispose` can tell it from errors
    /// nobody expected.
    /// </summary>
    private const string Fault = "Scripted fault";

    private readonly ScriptedStore _store = new();
    private readonly List<string> _granted = [];
    private HeadlessHost? _host;
    private bool _hasRoom = true;

    private static PremiumStoreItem Pack => Item("STARTER_PACK");

    private static PremiumStoreItem LongerAbsence => Item("OFFLINE_T1");

    /// <summary>
    /// Also acts as a last check for each test: a logged error without the scripted text makes it
    /// fail.
    /// </summary>
    public void Dispose()
    {
        Assert.DoesNotContain(_host!.Errors, static error => !error.Contains(Fault));
        _host.Dispose();
    }

    /// <summary>
    /// Null stands for an item that has no price in gems.
    /// </summary>
    [Theory]
    [InlineData("OFFLINE_T1", 250)]
    [InlineData("TROPHY_ROAD_PASS", 900)]
    [InlineData("DAILY_BUNDLE_1", 11)]
    [InlineData("DAILY_BUNDLE_2", 35)]
    [InlineData("DAILY_BUNDLE_3", 110)]
    [InlineData("STARTER_PACK", 109)]
    [InlineData("ADVANCED_PACK", 209)]
    [InlineData("WELCOME_BUNDLE", 89)]
    [InlineData("CHAMPIONSHIP_BUNDLE", 230)]
    [InlineData("GEMS_60", null)]
    [InlineData("REMOVE_ADS", null)]
    [InlineData("CAREER_PACK", null)]
    public void The_game_takes_gems_for_what_costs_money_elsewhere(string name, int? gems)
    {
        Start(store: null);
        var item = Item(name);

        // The price shown for a product and the offer made from the item are found in separate
        // ways and must agree.
        Assert.Equal(gems, (int?)ShopPurchases.GetProductInfo(item)?.Price);
        Assert.Equal(gems, (int?)StoreOffer.Of(item)?.Amount);
    }

    [Fact]
    public void What_is_sold_with_an_item_takes_it_out_of_all_bundles_but_its_own()
    {
        Start(_store);
        // The link says that this item comes along with the longer absence, so buying that one
        // makes this one needless elsewhere.
        var warp = new PremiumStoreItemTimeWarp
        {
            ProductId = "quennarvolt.warp",
            HCCost = 60,
            LinkedItems = [LongerAbsence],
        };
        var bundle = new PremiumStoreItemDynamicBundle { HcGiven = 10, ItemsGiven = [warp] };
        Assert.Equal([warp], bundle.Contents.Items);
        Assert.Equal(10, bundle.Contents.Gems);

        ShopPurchases.MakePurchase(LongerAbsence, _ => { });
        _store.TakeMoney();
        _store.Deliver();

        Assert.False(ShopPurchases.IsItemAvailable(warp));
        // Inside the very item it is linked to, it still counts as available.
        Assert.True(ShopPurchases.IsItemAvailable(warp, parentBundle: LongerAbsence));
        Assert.Empty(bundle.Contents.Items);
        // The bundle makes up for the dropped item with its price: 10 gems of its own and 60 for
        // the warp give 70.
        Assert.Equal(70, bundle.Contents.Gems);
    }

    [Fact]
    public void Gems_go_only_for_what_the_player_gets_and_only_once()
    {
        Start(store: null);
        Assert.False(Buy(LongerAbsence));
        // Brings the wallet to exactly 600 whatever it held before, which was too little for the
        // purchase above.
        Wallet.GemsAdd(600 - Wallet.Gems, Wallet.CurrencySource.DEBUG);
        _hasRoom = false;
        // There are enough gems now, but `Take` refuses the item, so nothing may be deducted.
        Assert.False(Buy(LongerAbsence));
        Assert.Equal(600, Wallet.Gems);

        _hasRoom = true;
        int saves = 0;
        SaveData.Saving += () => saves++;
        Assert.True(Buy(LongerAbsence));
        // Saving halfway could store the payment without the item or the reverse, so no save may
        // happen during the purchase.
        Assert.True(saves == 0, "A kill could leave half of a purchase behind");
        Assert.False(Buy(LongerAbsence));

        _host!.Restart();
        Assert.False(Buy(LongerAbsence));
        Assert.False(ShopPurchases.IsItemAvailable(LongerAbsence));
        // 600 - 250 = 350: one payment, despite the two further attempts, one of them after a
        // restart.
        Assert.Equal(350, Wallet.Gems);
        Assert.Equal(["OFFLINE_T1"], _granted);
    }

    [Theory]
    [InlineData(PurchaseResult.FailCancelled)]
    [InlineData(PurchaseResult.FailDeclined)]
    public void A_purchase_that_comes_to_nothing_leaves_everything_as_it_was(PurchaseResult result)
    {
        Start(_store);
        List<PurchaseResult> told = [];
        ShopPurchases.PurchaseEnded += (_, ended) => told.Add(ended);
        bool? isBought = null;
        ShopPurchases.MakePurchase(Pack, complete => isBought = complete);
        Assert.True(UIInputBlocker.IsInputBlocked);
        // Only one purchase can be open. The second is turned down at once and reported as
        // `FailBusy`, while the first goes on.
        Assert.False(Buy(LongerAbsence));
        // An answer for another product must not end the open purchase, so its callback stays
        // silent.
        _store.Answer(result, LongerAbsence.ProductId);
        Assert.Null(isBought);

        _store.Answer(result);

        Assert.False(isBought);
        Assert.Equal([PurchaseResult.FailBusy, result], told);
        Assert.False(UIInputBlocker.IsInputBlocked);
        Assert.Empty(_granted);
        Assert.True(ShopPurchases.IsItemAvailable(Pack));
    }

    [Fact]
    public void What_was_paid_is_handed_over_before_anybody_hears_of_the_purchase()
    {
        Start(_store);
        List<string> steps = [];
        ShopPurchases.Claim.Fill(_ =>
        {
            // Records whether the payment still counts as running when the item is claimed; the
            // expected list demands that it doesn't.
            steps.Add(ShopPurchases.IsMakingPurchase ? "claimed while paying" : "claimed");
            return true;
        });
        ShopPurchases.PurchaseEnded += (_, result) => steps.Add($"told {result}");
        ShopPurchases.MakePurchase(Pack, isBought => steps.Add($"answered {isBought}"));
        _store.TakeMoney();
        _store.Deliver();
        _store.Answer(PurchaseResult.Success);
        Assert.Equal(["claimed", "told Success", "answered True"], steps);
    }

    [Fact]
    public void A_store_that_has_not_answered_yet_sells_nothing_and_no_purchase_begins()
    {
        // Set before the start, so the game never hears from the store at all.
        _store.IsSilent = true;
        Start(_store);
        bool isTold = false;
        ShopPurchases.PurchaseEnded += (_, _) => isTold = true;
        Assert.False(Buy(Pack));
        // Here the event stays silent, unlike for a busy shop: the purchase never began, so there
        // is no end to report.
        Assert.False(isTold);
    }

    [Theory]
    [InlineData("STARTER_PACK")]
    [InlineData("OFFLINE_T1")]
    public void What_was_paid_before_the_game_ended_arrives_once(string name)
    {
        Start(_store);
        ShopPurchases.MakePurchase(Item(name), _ => { });
        _store.TakeMoney();
        // The store doesn't remember that a delivery was confirmed and offers it again at later
        // starts, so the game itself must know what it has handed over.
        _store.LosesConfirmations = true;
        // At the first restart the item can't be taken. It must neither be granted nor be lost.
        _hasRoom = false;
        _host!.Restart();
        ShopPurchases.Watch();
        Assert.Empty(_granted);

        _hasRoom = true;
        _host.Restart();
        ShopPurchases.Watch();
        // Another start with the same delivery on offer; the list below must still hold the item
        // once.
        _host.Restart();
        ShopPurchases.Watch();

        Assert.Equal([name], _granted);
        // Only the longer absence is owned for good; the pack is handed over without counting as
        // purchased afterwards.
        Assert.Equal(name == "OFFLINE_T1", ShopPurchases.IsPurchased(Item(name)));
    }

    [Fact]
    public void What_a_store_restores_at_each_start_is_granted_once()
    {
        Start(_store);
        _store.Restores = LongerAbsence.ProductId;
        List<string> restored = [];
        ShopPurchases.PurchaseRestored += restored.Add;
        ShopPurchases.Watch();
        Assert.Equal([LongerAbsence.ProductId!], restored);
        _host!.Restart();
        ShopPurchases.Watch();
        // Nobody paid for these gems, so the delivery is turned down and no grant is added.
        Assert.False(_store.DeliverUnpaid(Item("GEMS_60").ProductId!));
        Assert.Equal(["OFFLINE_T1"], _granted);

        // While the store is silent, a restored item doesn't count as purchased, although it was
        // granted earlier. It does again as soon as the store makes its offer.
        _store.IsSilent = true;
        _host.Restart();
        Assert.False(ShopPurchases.IsPurchased(LongerAbsence));
        _store.Offer();
        Assert.True(ShopPurchases.IsPurchased(LongerAbsence));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_settings_restore_purchases_where_the_store_can(bool canRestore)
    {
        // The game's own store can't restore anything, so the button must be missing from the
        // settings.
        Start(canRestore ? _store : null);
        Scenes.Load("ScreenSettings");
        _host!.Advance(2);
        Assert.Equal(canRestore, Elements.Find("Restore purchases") is not null);
        if (!canRestore)
            return;
        _host.Tap("Restore purchases");
        _host.Advance(1);
        Assert.True(ScreenMessagePopup.Instance!.IsShowing);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Theory]
    [InlineData("BUY", PurchaseResult.Success)]
    [InlineData("CANCEL", PurchaseResult.FailCancelled)]
    [InlineData("DECLINE", PurchaseResult.FailDeclined)]
    public void Developers_say_what_becomes_of_a_purchase_for_money(string answer, PurchaseResult expected)
    {
        Start(new TestStore());
        Scenes.Load("ScreenSettings");
        _host!.Advance(2);
        List<PurchaseResult> results = [];
        ShopPurchases.PurchaseEnded += (_, result) => results.Add(result);
        ShopPurchases.MakePurchase(LongerAbsence, static _ => { });
        // The dialog must have finished its movement before its button is tapped.
        Assert.True(_host.AdvanceUntil(static () => ScreenTestDialog.Instance is { IsShowing: true, IsTweening: false }));
        _host.Tap(answer);
        _host.Advance(1);
        Assert.Equal([expected], results);
        Assert.Equal(expected == PurchaseResult.Success, ShopPurchases.IsPurchased(LongerAbsence));
        Assert.False(UIInputBlocker.IsInputBlocked);

        LoseProgress();
        // With the progress deleted, the purchase is unknown to the game until it is restored,
        // even if the store has a record of it.
        Assert.False(ShopPurchases.IsPurchased(LongerAbsence));
        // The button can be used again after the answer.
        for (int time = 0; time < 2; time++)
        {
            _host.Tap("Restore purchases");
            // Only a purchase that went through can come back; after a cancelled or declined one,
            // restoring changes nothing.
            Assert.Equal(expected == PurchaseResult.Success, ShopPurchases.IsPurchased(LongerAbsence));
            _host.Advance(1);
            // Closes the message about the result, so that the button beneath can be tapped in the
            // second round.
            _host.Tap("OK");
            _host.Advance(1);
        }
    }

    [Fact]
    public void What_cannot_be_restored_now_keeps_nothing_else_back()
    {
        Start(new TestStore());
        Scenes.Load("ScreenSettings");
        _host!.Advance(2);
        var noAds = Item("REMOVE_ADS");
        foreach (var item in (PremiumStoreItem[])[LongerAbsence, noAds])
        {
            ShopPurchases.MakePurchase(item, static _ => { });
            _host.Advance(1);
            _host.Tap("BUY");
            _host.Advance(1);
        }
        LoseProgress();
        // Refuses the first of the two purchases and takes the second, so a restore that stopped
        // at the first refusal would be noticed.
        ShopPurchases.Claim.Fill(item => item.Name == noAds.Name && Take(item));
        ShopPurchases.Restore();
        Assert.Equal((false, true), (ShopPurchases.IsPurchased(LongerAbsence), ShopPurchases.IsPurchased(noAds)));
    }

    [Fact]
    public void A_fault_in_the_shop_costs_nothing_and_blocks_nothing()
    {
        Start(store: null);
        Wallet.GemsAdd(600, Wallet.CurrencySource.DEBUG);
        double gems = Wallet.Gems;
        ShopPurchases.Claim.Fill(static _ => throw new InvalidOperationException(Fault));

        Assert.False(Buy(LongerAbsence));
        // The fault must leave neither a deduction nor a blocked screen behind.
        Assert.Equal((gems, false), (Wallet.Gems, UIInputBlocker.IsInputBlocked));
        ShopPurchases.Claim.Fill(Take);
        // With a working claim the same purchase succeeds, so the fault left no open purchase that
        // would make the shop busy.
        Assert.True(Buy(LongerAbsence));
    }

    private static PremiumStoreItem Item(string name) => GameData.Instance.PremiumStoreData.FindItemByName(name)!;

    /// <summary>
    /// Works only for purchases that are answered before `MakePurchase` returns. If the callback
    /// has not run by then, reading the value throws, so open purchases need their own callback.
    /// </summary>
    private static bool Buy(PremiumStoreItem item)
    {
        bool? answer = null;
        ShopPurchases.MakePurchase(item, isBought => answer = isBought);
        return answer!.Value;
    }

    /// <param name="store">Null: the game's own store.</param>
    private void Start(IPurchasingService? store) =>
        _host = new(() =>
        {
            GameContent.RegisterWithGalleries();
            ShopPurchases.Store = store ?? ShopPurchases.Store;
            ShopPurchases.Claim.Fill(Take);
        });

    /// <summary>Starts the game again on the settings, with nothing left but what the device knows.</summary>
    private void LoseProgress()
    {
        // Progress goes before the restart, so that the new start finds none of it.
        SaveData.DeleteAll();
        _host!.Restart();
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
    }

    /// <summary>
    /// The result tells the shop whether the item was accepted. A refused item isn't noted, so
    /// `_granted` lists only what the player really got.
    /// </summary>
    private bool Take(PremiumStoreItem item)
    {
        if (_hasRoom)
            _granted.Add(item.Name);
        return _hasRoom;
    }
}
