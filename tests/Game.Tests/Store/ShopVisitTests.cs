/*
 * Plays a shopping player against a game that runs without a window: tests tap, press keys and let
 * time pass on a host, then compare gems, deals and screens. The constructor brings a player to
 * the hub through Enter, and many tests go on with OpenShop, which returns once the shop stands
 * still. TapGood scrolls a thing into view before tapping it, while GoOnAfterThanks and OpenBox
 * lead through the screens that follow a purchase. Advance moves the game by seconds, PutAway and
 * Restart by hours or days. A test that restarts the host calls Enter again before it goes on.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Hub.Printers;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Store;

/// <summary>A player with money goes shopping.</summary>
public sealed class ShopVisitTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so no two of
    /// them share a host.
    /// </summary>
    private readonly HeadlessHost _host = new(GameContent.Register);

    public ShopVisitTests() => Enter();

    private static ScreenPremiumStore Shop => ScreenPremiumStore.Instance!;

    private static ScreenLimitedBundlePopup Offer => ScreenLimitedBundlePopup.Instance!;

    private static ScreenStorePostPurchasePopup Thanks => ScreenStorePostPurchasePopup.Instance!;

    public void Dispose()
    {
        // Errors that the game reported during a test make it fail here, even if its own
        // assertions held. They have to be read while the host still exists.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Two_quick_taps_buy_a_box_once_and_open_it()
    {
        OpenShop();
        // Read after the shop has opened, since the visit itself can bring gems and would spoil
        // the difference.
        double gems = Gems;
        TapGood("LOOT_BOX_1/Price");
        // No time passes between the two taps, so the second one comes as early as a hasty
        // player's would.
        _host.Tap("ScreenStorePostPurchasePopup/Continue");
        Assert.Equal(gems - 30, Gems);
        OpenBox();
        // The same balance again: taking the things out of the box costs nothing beyond the 30
        // gems for the box.
        Assert.Equal(gems - 30, Gems);
    }

    [Fact]
    public void The_gift_of_the_day_is_taken_by_a_press_on_its_picture()
    {
        OpenShop();
        TapGood(DailyDeals.Deals[0].Item.Name);
        Assert.False(DailyDeals.IsShownGiftWaiting);
    }

    [Fact]
    public void Another_language_leaves_the_shop_where_the_player_has_scrolled_it()
    {
        OpenShop();
        ScrollView.RevealInAll(Elements.Find("LOOT_BOX_1")!);
        _host.Advance(1);
        // The place is kept as a number and compared after the change of language, when the texts
        // of the shop have been written anew.
        float place = Shop.GoodsList.Content!.AnchoredPosition.Y;
        LocalisedTexts.Instance.ForceLanguage("FR");
        _host.Advance(1);
        // Guards against an empty proof: at a place of 0 the list would not have been scrolled,
        // and staying there would show nothing.
        Assert.InRange(place, 1, float.MaxValue);
        Assert.Equal(place, Shop.GoodsList.Content.AnchoredPosition.Y);
        Assert.Equal("BOUTIQUE", ScreenLayerCommon.Instance!.TitleText.Text);
    }

    [Theory]
    [InlineData("STARTER_PACK/Price")]
    [InlineData("COINS_30_MIN/Price")]
    public void A_double_click_on_a_price_leaves_the_player_time_to_see_what_was_bought(string good)
    {
        OpenShop();
        TapGood(good);
        // Kept as a point on the screen and not as a name, so the later clicks land there whatever
        // covers the good by then.
        var place = _host.MiddleOf(good);
        // Three more clicks within 0.3 seconds belong to the same hasty hand and must not close
        // the thanks.
        for (int click = 0; click < 3; click++)
        {
            _host.Advance(0.1);
            _host.TapAt(place);
        }
        _host.Advance(1);
        Assert.True(Thanks.IsShowing);
        // More than a second after the last hasty click, a tap at the very same point counts as
        // meant and closes the popup.
        _host.TapAt(place);
        _host.Advance(1);
        Assert.False(Thanks.IsShowing);
    }

    [Theory]
    [InlineData("DailyBundle/Content/DAILY_BUNDLE_1/Price")]
    [InlineData("LOOT_BOX_1/Price")]
    [InlineData("COINS_30_MIN/Price")]
    public void The_confirm_key_buys_once_however_often_it_is_pressed(string good)
    {
        int purchases = 0;
        // Counts purchases and not gems: each spending above zero adds one, whatever its amount,
        // and one of zero adds nothing.
        Spent += (amount, _, _) => purchases += amount > 0 ? 1 : 0;
        OpenShop();
        ScrollView.RevealInAll(Elements.Find(good)!);
        // The key acts on what has the focus, so the button of the good is offered to it before
        // the first press.
        Focus.Offer(Elements.Find(good)!.Get<Button>()!);
        // Twenty presses a second apart go on through the thanks and whatever opens after them,
        // and a second purchase at any point would raise the count to 2.
        for (int i = 0; i < 20; i++)
        {
            _host.Advance(1);
            _host.Press(Key.Confirm);
        }
        Assert.Equal(1, purchases);
    }

    /// <summary>Whoever adds a kind of item learns here that it can't be given yet, or has no look.</summary>
    [Fact]
    public void Each_kind_of_item_can_be_bought_and_is_shown_then()
    {
        // The kinds come from reflection, so a new subclass is tested without a change here.
        // Abstract ones are left out, as no item can be made of them.
        var kinds = typeof(PremiumStoreItem)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(PremiumStoreItem)) && !type.IsAbstract);
        Assert.All(
            kinds,
            static kind =>
            {
                // First throws if the shop's table holds no item of a kind, so a kind without an
                // example fails as well as one that can't be claimed.
                Assert.True(StoreItems.Claim(GameData.Instance.PremiumStoreData.Items.First(kind.IsInstanceOfType)));
                // The popup is filled and drawn without being shown, which is enough to find a
                // kind that it has no look for.
                Thanks.Prepare(StoreItems.Latest!);
                Thanks.Content.Redraw();
            }
        );
    }

    [Fact]
    public void The_box_in_a_pack_opens_after_the_thanks()
    {
        OpenShop();
        TapGood("STARTER_PACK/Price");
        // The order matters: the thanks come first, and the box opens after they have been left.
        GoOnAfterThanks();
        OpenBox();
        // A pack is sold once, so its card has gone from the shop by the time the player is back.
        Assert.True(Elements.Find("STARTER_PACK") is null);
    }

    [Fact]
    public void Whoever_has_no_room_for_a_weapon_is_told_so()
    {
        // Fills the armoury to its limit with bombs of level 1, which leaves no place for what the
        // pack holds.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory);
        OpenShop();
        TapGood("STARTER_PACK/Price");
        Assert.True(_host.AdvanceUntil(static () => ScreenMessagePopup.Instance is { IsShowing: true }));
        // Compared through the same text node as the game uses, so the test holds in whichever
        // language is set.
        Assert.Equal(ScreenBase.Localise("UI.SHOP.NO_ROOM"), ScreenMessagePopup.Instance!.MessageText.Text);
        Assert.False(Thanks.IsShowing);
    }

    [Fact]
    public void A_purchase_leaves_the_row_of_boxes_where_it_was()
    {
        OpenShop();
        // Scrolls the row to its last box first; the purchase that follows is made elsewhere in
        // the shop.
        ScrollView.RevealInAll(Elements.Find("LOOT_BOX_5/Price")!);
        TapGood("COINS_30_MIN/Price");
        GoOnAfterThanks();
        _host.Advance(1);
        // Tap and not TapGood: scrolling to the box again would hide that the row had jumped back.
        _host.Tap("LOOT_BOX_5/Price");
    }

    [Fact]
    public void The_hours_in_a_pack_pass_without_a_show()
    {
        OpenShop();
        TapGood("ADVANCED_PACK/Price");
        GoOnAfterThanks();
        // Two seconds is the limit of the wait, and false means that the screen of the time warp
        // didn't appear in them.
        Assert.False(_host.AdvanceUntil(static () => ScreenTimeWarp.Instance!.IsShowing, 2));
    }

    [Fact]
    public void Without_videos_deals_are_exchanged_once_a_day()
    {
        OpenShop();
        // The first round shows that the exchange is used up for the day, the second that it can
        // be used again a day later.
        for (int day = 0; day < 2; day++)
        {
            TapGood("Refresh");
            Assert.False(Elements.Find("Refresh")!.Get<Button>()!.IsInteractable);
            _host.PutAway(TimeSpan.FromDays(1));
            _host.Advance(2);
        }
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Arrows_come_to_the_exchange_of_deals_only_from_beside_and_then_stay_in_the_shop(int width, int height)
    {
        _host.Resize(width, height);
        // Opened after the change of size, so the shop is laid out for the upright or the wide
        // screen from the start.
        OpenShop();
        _host.Press(Key.Up);
        foreach (var deal in DailyDeals.Deals.Take(3))
        {
            // The focus is set by hand for each of the first three deals, so one wrong way doesn't
            // lead the next check astray.
            Focus.Current = Elements.Find($"Daily/Content/Tiles/{deal.Item.Name}")!.GetInChildren<Button>();
            _host.Press(Key.Up);
            // Up from a deal stops beside the exchange and not on it, so a confirm pressed there
            // by habit doesn't exchange the deals.
            Assert.Equal("Way to exchange", Focus.Current!.Name);
        }
        var deals = DailyDeals.Deals;
        // A step to the right from there reaches the exchange itself, and the confirm that follows
        // uses it.
        _host.Press(Key.Right);
        _host.Advance(1);
        _host.Press(Key.Confirm);
        _host.Advance(1);
        Assert.NotEqual(deals, DailyDeals.Deals);
        // After the exchange the focus has to be on something within a shelf, or the arrows would
        // have lost the shop.
        Assert.NotNull(Focus.Current!.GetInParents<StoreShelf>());
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1024, 576)]
    public void Who_buys_by_keys_and_presses_on_stays_in_the_shop_and_buys_nothing_else(int width, int height)
    {
        _host.Resize(width, height);
        OpenShop();
        _host.Press(Key.Down);
        // Takes the first tile button that is both usable and marked as deliberate; First throws
        // if there is none.
        Focus.Current = Elements
            .Find("Daily/Content/Tiles")!
            .GetAllInChildren<Button>()
            .First(static button => button is { Role: FocusRole.Deliberate, CanBeUsed: true });
        int purchases = 0;
        Spent += (amount, _, _) => purchases += amount > 0 ? 1 : 0;
        // Eight presses 1.2 seconds apart cover the purchase, the thanks and several more after
        // them. The first has to buy, and the others may close or move on but not spend.
        for (int press = 0; press < 8; press++)
        {
            _host.Press(Key.Confirm);
            _host.Advance(1.2);
        }
        Assert.Equal((1, true), (purchases, Shop.IsShowing));
        Assert.NotNull(Focus.Current!.GetInParents<StoreShelf>());
    }

    [Fact]
    public void Deals_are_exchanged_at_once_while_no_video_is_ready()
    {
        // This network doesn't load a video by itself, and the test never lets it finish one, so
        // none is ready at the tap.
        AdSystems.Connect(new AdNetwork(new ScriptedAdNetwork { LoadsAtOnce = false }));
        OpenShop();
        var deals = DailyDeals.Deals;
        TapGood("Refresh");
        // Checked straight after the tap: the exchange neither waits for a video nor tells the
        // player about a missing one.
        Assert.NotEqual(deals, DailyDeals.Deals);
        Assert.False(ScreenMessagePopup.Instance!.IsShowing);
    }

    [Fact]
    public void Each_exchange_of_deals_costs_a_video_while_there_are_any()
    {
        AdSystems.Connect(new AdNetwork(new TestAds(prepareSeconds: 1)));
        OpenShop();
        // The test network needs one second to prepare a video, so the first is ready when the
        // loop begins.
        _host.Advance(1);
        for (int i = 0; i < 3; i++)
        {
            var deals = DailyDeals.Deals;
            TapGood("Refresh");
            Assert.True(_host.AdvanceUntil(static () => ScreenFakeAd.Instance is { IsShowing: true, IsTweening: false }));
            _host.Advance(2.5);
            // While the video is still open the deals are the old ones; closing it is what brings
            // others.
            Assert.Equal(deals, DailyDeals.Deals);
            ScreenFakeAd.Instance!.OnCloseButton();
            // This second serves twice: the exchange happens in it, and the network can prepare
            // the video for the next round.
            _host.Advance(1);
            Assert.NotEqual(deals, DailyDeals.Deals);
        }
    }

    [Fact]
    public void A_sign_that_was_written_in_another_language_goes()
    {
        OpenShop();
        var sign = ScreenLayerStatsPanel.Instance!.GemNews.Object;
        // The sign is up because the visit has just brought gems. Without this check, the later
        // one would also pass for a sign that was never shown.
        Assert.True(sign.IsActive);
        LocalisedTexts.Instance.ForceLanguage("DE");
        // No time passes after the change of language, so the sign has to go at once and not fade
        // out in its own time.
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void Where_there_are_no_ads_a_look_into_the_shop_brings_gems_every_three_hours()
    {
        // Read before the shop opens, as the gift for the visit is what is measured here.
        double gems = Gems;
        OpenShop();
        Assert.Equal((gems + 5, true), (Gems, ScreenLayerStatsPanel.Instance!.GemNews.Object.IsActive));
        Assert.Null(Elements.Find("Free gems/Take"));
        ScreenBase.GoToTopLevelMenu();
        _host.Advance(1);
        OpenShop();
        _host.Advance(3);
        // A second visit within the three hours brings nothing, even after three seconds for gems
        // that might still be flying.
        Assert.Equal(gems + 5, Gems);

        _host.PutAway(TimeSpan.FromHours(3));
        // The shop has stayed open all the time, so the next 5 gems come without another visit,
        // and within about a second of the return.
        Assert.True(_host.AdvanceUntil(() => Gems == gems + 10, 1.01));
    }

    [Fact]
    public void Free_gems_wait_for_a_video_that_still_loads_and_are_not_given_without_one()
    {
        // Loading is in the hands of the test: a video is there after Finish, and Tell reports
        // what became of it.
        var network = new ScriptedAdNetwork { LoadsAtOnce = false };
        AdSystems.Connect(new AdNetwork(network));
        OpenShop();
        double gems = Gems;
        TapGood("Free gems/Take");
        // Six seconds pass with the video still loading. The wait ends without gems, and the offer
        // can be tapped again.
        _host.Advance(6);
        Assert.Equal(gems, Gems);

        TapGood("Free gems/Take");
        network.Finish(ScriptedAdNetwork.Of(AdType.RewardVideo));
        // The three events stand for a video that was watched to its end; the gems come after
        // them.
        network.Tell(AdType.RewardVideo, "shown completed closed");
        _host.Advance(3);
        Assert.Equal(gems + 5, Gems);
    }

    [Fact]
    public void Deals_change_when_the_shop_opens_and_not_before_the_players_eyes()
    {
        OpenShop();
        var deals = DailyDeals.Deals;
        _host.PutAway(TimeSpan.FromDays(1));
        _host.Advance(3);
        // The time for new deals has come while the player looks at the old ones, so zero left and
        // unchanged deals hold together.
        Assert.Equal(TimeSpan.Zero, DailyDeals.TimeUntilNew);
        Assert.Equal(deals, DailyDeals.Deals);
        ScreenBase.GoToTopLevelMenu();
        _host.Advance(1);
        // Coming in again is what fetches the new deals, and the countdown starts afresh with
        // them.
        OpenShop();
        Assert.NotEqual(deals, DailyDeals.Deals);
        Assert.True(DailyDeals.TimeUntilNew > TimeSpan.Zero);
    }

    [Fact]
    public void A_second_tap_on_what_was_just_bought_says_and_costs_nothing()
    {
        OpenShop();
        double gems = Gems;
        // Read before the purchase, since a bundle that was bought has no offer any more and its
        // price could not be asked for.
        double price = StoreOffer.Of(DailyDeals.Bundle)!.Amount;
        TapGood("DAILY_BUNDLE_1/Price");
        Assert.True(Elements.Find("DAILY_BUNDLE_1/Price") is null);
        // The mark for sold has taken the place of the price, and a hasty second tap would hit it.
        _host.TapAt(_host.MiddleOf("DAILY_BUNDLE_1/Sold"));
        Assert.Equal(gems - price, Gems);
        Assert.False(ScreenMessagePopup.Instance!.IsShowing);
    }

    [Fact]
    public void A_box_in_the_bundle_of_the_day_opens_at_once()
    {
        // This first visit begins the day for the deals, so the later one finds a day that is
        // under way and keeps the item written below.
        OpenShop();
        SaveData.Set("PS_DAILY_BUNDLE_ITEM", ValueKind.Text, "LOOT_BOX_1");
        // The saved item is read at the start of the game, so writing it has no effect on the
        // bundle until then.
        _host.Restart();
        Enter();
        OpenShop();
        TapGood("DAILY_BUNDLE_1/Price");
        Assert.True(_host.AdvanceUntil(static () => ScreenPrinterBoxReward.Instance!.IsShowing));
    }

    [Fact]
    public void A_time_warp_bought_in_its_popup_plays_after_the_thanks()
    {
        OpenShop();
        var item = Find("TIME_WARP_4H");
        // The popup is shown directly with an offer, so the test doesn't depend on where in the
        // shop the item stands.
        ScreenStoreItemPopup.Instance!.Show(StoreOffer.Of(item)!);
        _host.Advance(1);
        double gems = Gems;
        _host.Tap("ScreenStoreItemPopup/Content/Content/Popup/Price");
        _host.Advance(1);
        Assert.False(ScreenStoreItemPopup.Instance!.IsShowing);
        Assert.Equal("x4H", Elements.Find("Content/Count")!.Get<Label>()!.Text);
        GoOnAfterThanks();
        Assert.True(_host.AdvanceUntil(static () => ScreenTimeWarp.Instance!.IsShowing));
        // Compared after the thanks and the start of the show, so neither of them may have cost or
        // brought gems.
        Assert.Equal(gems - item.HCCost, Gems);

        _host.Advance(4);
        // Four seconds into the show the rewards are in the air, and eight seconds later none may
        // be left over.
        Assert.InRange(ScreenLayerReward.Instance!.GetAllInChildren<FlyingReward>().Length, 20, 50);
        _host.Advance(8);
        Assert.Empty(ScreenLayerReward.Instance!.GetAllInChildren<FlyingReward>());
    }

    [Fact]
    public void A_time_warp_fills_the_boxes_of_the_printers_and_waits_for_a_tap_then()
    {
        // The test listens to the printers, so it needs a host with sound sources.
        _host.AddSound();
        var screen = ScreenTimeWarp.Instance!;
        SamplePrinter.Warp(screen);
        ScreenStack.Instance.ShowPopupOverlay(screen);
        _host.Advance(5);
        Assert.False(ArePrintersHeard());
        Assert.True(_host.AdvanceUntil(ArePrintersHeard, 4));

        // This tap comes while the boxes are still being filled. It doesn't close the screen; the
        // text that asks for a tap appears within six seconds, and the next tap closes it.
        screen.OnTap();
        Assert.True(_host.AdvanceUntil(() => screen.TapToContinueText.IsActive, 6));
        Assert.False(ArePrintersHeard());
        _host.TapAt(new(360, 640));
        Assert.True(_host.AdvanceUntil(() => !screen.IsShowing, 1));

        // A source counts as heard if it plays the printers' effect and its group has a gain above
        // 0.1, so one that plays on in a group faded to silence doesn't.
        static bool ArePrintersHeard() =>
            World
                .FindAll<SoundSource>()
                .Any(static sound =>
                    sound.Get<AudioSource>() is { IsPlaying: true, Group.Gain: > 0.1f }
                    && sound.Effect?.SoundGroupName == SoundGroups.PrinterPrinting
                );
    }

    [Fact]
    public void Coins_fly_to_their_counter_and_are_the_players_if_the_game_ends_meanwhile()
    {
        OpenShop();
        double coins = Coins;
        // Taken before the purchase, because what the item is worth depends on the earnings at
        // that moment.
        double worth = ((PremiumStoreItemEarningsForHours)Find("COINS_30_MIN")).Coins;
        TapGood("Coins/Content/Tiles/COINS_30_MIN/Price");
        // The game ends straight after the tap, while the coins are still on their way to the
        // counter.
        _host.Restart();
        Enter();
        // At least and not exactly, so that coins earned in some other way meanwhile don't fail
        // the test.
        Assert.True(Coins >= coins + worth);
    }

    /// <summary>A store takes its time, and is paid long after the tap.</summary>
    [Theory]
    [InlineData("GEMS_60", 50)]
    [InlineData("MASTER_PACK", 0)]
    public void Money_that_was_paid_for_flies_to_its_counter_unless_it_was_in_a_pack(string item, int icons)
    {
        var store = new ScriptedStore();
        // Connected before the shop opens, so the goods are offered for money from the start.
        ShopPurchases.Store = store;
        OpenShop();
        TapGood($"{item}/Price");
        // By then the gems for the visit have landed.
        _host.Advance(4);
        // The payment goes in three steps that the test triggers itself: the money is taken, the
        // item is delivered, and the answer arrives. The tap alone brings nothing.
        store.TakeMoney();
        store.Deliver();
        store.Answer(PurchaseResult.Success);
        // One frame is enough for the icons to be made and too short for them to land: 50 for the
        // bought gems, none for those in the pack.
        _host.Frame();
        Assert.Equal(icons, ScreenLayerReward.Instance!.GetAllInChildren<FlyingReward>().Length);
    }

    [Fact]
    public void The_gems_lead_to_where_gems_are()
    {
        _host.Tap("ScreenLayerStatsPanel/Gems");
        // Waits until the shop has stopped moving, as the check of what can be reached depends on
        // where things are.
        Assert.True(_host.AdvanceUntil(static () => Shop is { IsShowing: true, IsTweening: false }));
        _host.Advance(0.1);
        Assert.True(Elements.CanReach(Elements.Find("Free gems")!));
    }

    [Fact]
    public void The_way_to_the_seasons_pass_ends_at_its_card()
    {
        StoreWay.Open(StoreGoal.SeasonPass);
        Assert.True(_host.AdvanceUntil(static () => Shop is { IsShowing: true, IsTweening: false }));
        _host.Frame();
        float top = Elements.Find("Goods")!.GetScreenArea().Max.Y;
        // The card's upper edge has to lie 25 units below that of the list, give or take one: for
        // a list that ends at 1000, between 974 and 976.
        Assert.Equal(top - 25, Elements.Find("TROPHY_ROAD_PASS")!.GetScreenArea().Max.Y, 1f);
    }

    [Fact]
    public void An_offer_begins_on_the_hub_and_waits_there_for_three_days()
    {
        OpenShop();
        // The win makes the offer due, but in the open shop it doesn't begin, not even after five
        // seconds.
        CupProgress.SetRaceWon(CupId.VEXHOLT_1, 0);
        _host.Advance(5);
        Assert.False(LimitedBundle.All[0].IsRunning);
        ScreenStack.Instance.ShowTopLevelMenu();
        Assert.True(_host.AdvanceUntil(static () => Elements.Find("WELCOME_BUNDLE") is not null));
        _host.Advance(5);
        // Just the button appears on the hub; the popup waits for the player's tap.
        Assert.False(Offer.IsShowing);

        _host.Restart(TimeSpan.FromHours(71));
        Enter();
        // After 71 hours away the earnings of that time are shown first and have to be collected
        // before the button can be tapped.
        Assert.True(_host.AdvanceUntil(static () => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        _host.Tap("Collect");
        _host.Advance(2);
        _host.Tap("WELCOME_BUNDLE");
        Assert.True(_host.AdvanceUntil(static () => Offer is { IsShowing: true, IsTweening: false }));

        // 71 and 1 hours make the three days. The offer runs out under the open popup, whose price
        // can't be pressed any more.
        _host.PutAway(TimeSpan.FromHours(1));
        _host.Advance(2);
        Assert.False(LimitedBundle.All[0].IsRunning);
        Assert.False(Elements.Find("ScreenLimitedBundlePopup/Content/Content/Popup/Price")!.Get<Button>()!.IsInteractable);
    }

    [Fact]
    public void Both_offers_begin_with_their_races_whatever_the_player_owns()
    {
        // Takes all gems away, so the offers can't be due because of what the player has.
        GemsRemove(Gems, CurrencySpendReason.PREMIUM_STORE_PURCHASE);
        Assert.DoesNotContain(LimitedBundle.All, static bundle => bundle.IsDue);
        CupProgress.SetNumRacesWon(CupId.VEXHOLT_1, 1);
        // One won race is enough for the first offer, while the second needs all races of the cup.
        Assert.Equal([true, false], LimitedBundle.All.Select(static bundle => bundle.IsDue));
        CupProgress.SetNumRacesWon(CupId.VEXHOLT_1, Cup.RaceCount);
        Assert.All(LimitedBundle.All, static bundle => Assert.True(bundle.IsDue));
    }

    [Fact]
    public void An_offer_that_ends_leaves_the_open_shop()
    {
        LimitedBundle.All[0].Begin();
        OpenShop();
        // Leaves one minute of the offer, less the three seconds that follow, to show that the
        // card stays until the end.
        _host.PutAway(LimitedBundle.All[0].TimeLeft - TimeSpan.FromMinutes(1));
        _host.Advance(3);
        Assert.NotNull(Elements.Find("WELCOME_BUNDLE/Price"));
        _host.PutAway(TimeSpan.FromMinutes(1));
        Assert.True(_host.AdvanceUntil(static () => Elements.Find("WELCOME_BUNDLE/Price") is null, maxSeconds: 3));
        Assert.True(Shop.IsShowing);
    }

    [Fact]
    public void Each_offer_has_its_own_button()
    {
        foreach (var bundle in LimitedBundle.All)
            bundle.Begin();
        _host.Advance(2);
        foreach (var bundle in LimitedBundle.All)
        {
            _host.Tap(bundle.Item.Name);
            Assert.True(_host.AdvanceUntil(static () => Offer is { IsShowing: true, IsTweening: false }));
            // The same popup serves all offers, so it has to hold the very bundle whose button was
            // tapped.
            Assert.Same(bundle, Offer.Bundle);
            _host.Tap("ScreenLimitedBundlePopup/Content/Content/Popup/Close");
            Assert.True(_host.AdvanceUntil(static () => !Offer.IsShowing));
        }
    }

    [Fact]
    public void The_button_of_a_bought_offer_leaves_the_hub_at_once()
    {
        LimitedBundle.All[0].Begin();
        // Enough for the price, as without a store the bundle is paid for in gems.
        GemsAdd(1000, CurrencySource.DEBUG);
        _host.Advance(2);
        _host.Tap("WELCOME_BUNDLE");
        Assert.True(_host.AdvanceUntil(static () => Offer is { IsShowing: true, IsTweening: false }));
        _host.Tap("ScreenLimitedBundlePopup/Content/Content/Popup/Price");
        // After 0.6 seconds the thanks are still up, and the button on the hub behind them has to
        // be gone already.
        _host.Advance(0.6);

        Assert.Null(Elements.Find("WELCOME_BUNDLE"));
        Assert.True(ScreenStorePostPurchasePopup.Instance!.IsShowing);
    }

    private static PremiumStoreItem Find(string name) => GameData.Instance.PremiumStoreData.FindItemByName(name)!;

    private void Enter()
    {
        // The player, the gift of the day and the reward for the level are settled here, so a test
        // begins on the hub with none of them outstanding.
        SamplePlayer.Racer.Create();
        DailyGifts.Collect(OnceADay.Today, default);
        _host.StartOnHub();
        PilotProgress.MarkRewarded(PilotProgress.PlayerLevel);
        _host.Advance(1);
    }

    /// <summary>Takes everything out of the box, and returns to the shop.</summary>
    private void OpenBox()
    {
        Assert.True(_host.AdvanceUntil(static () => ScreenPrinterBoxReward.Instance!.IsShowing));
        // Claims until the shop is back, at most 100 times half a second apart. The limit turns a
        // box that never ends into a failed assertion instead of an endless loop.
        for (int i = 0; i < 100 && !Shop.IsShowing; i++)
        {
            ScreenPrinterBoxReward.Instance!.OnClaimButton();
            _host.Advance(0.5);
        }
        Assert.True(Shop.IsShowing);
    }

    private void GoOnAfterThanks()
    {
        _host.Advance(1);
        // The popup must have come to rest before the tap, and the second above gives it time for
        // that.
        Assert.True(Thanks is { IsShowing: true, IsTweening: false });
        _host.Tap("ScreenStorePostPurchasePopup/Continue");
    }

    private void OpenShop()
    {
        Features.Open(Feature.PREMIUM_STORE);
        // Waiting for the end of the movement matters, since taps go to places on the screen and
        // these still change until then.
        Assert.True(_host.AdvanceUntil(static () => Shop is { IsShowing: true, IsTweening: false }));
    }

    private void TapGood(string name)
    {
        ScrollView.RevealInAll(Elements.Find(name)!);
        // One frame lets the scrolled list take its new place; without it, the tap could go to
        // where the thing was before.
        _host.Frame();
        _host.Tap(name);
    }
}
