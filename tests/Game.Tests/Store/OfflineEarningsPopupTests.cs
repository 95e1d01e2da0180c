/*
 * Checks what the popup for offline earnings pays, with and without a multiplier, and when its
 * buttons are usable. The constructor puts a ship on the grid, connects test ads, adds gems and
 * comes back after three hours, so each test begins with the popup open. Return goes away again
 * and waits until the popup is fully shown. Waiting is the amount before any multiplier, and
 * _collected is what the wallet has really received since the last return. Most tests compare the
 * two.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Tests.Statistics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Store;

public sealed class OfflineEarningsPopupTests : IDisposable
{
    /// <summary>Eight hours are paid for, and three more with the first offer of the shop.</summary>
    private const double ShareWithMoreHours = 11 / 8.0;

    private readonly HeadlessHost _host = new(GameContent.Register);
    private double _collected;

    public OfflineEarningsPopupTests()
    {
        AdSystems.Connect(new AdNetwork(new TestAds()));
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        _host.StartOnHub();
        // Only offline earnings count. Other gains, such as the gems that the tests add, would
        // spoil the sum.
        Wallet.Gained += (amount, _, source) => _collected += source == Wallet.CurrencySource.OFFLINE_EARNINGS ? amount : 0;
        // The price of one multiplication, so that the button for gems can be used.
        Wallet.GemsAdd(GameData.Instance.OfflineEarningsBonusMultiplierGemsCost, Wallet.CurrencySource.DEBUG);
        ReturnAfterThreeHours();
    }

    private static ScreenOfflineEarnings Popup => ScreenOfflineEarnings.Instance!;

    private static double Waiting => GridIncome.Instance.OfflineEarnings;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// After the video, further presses of the video, gems and collect buttons must not multiply or
    /// pay again. On the next return the popup shows the plain amount, so the multiplier isn't
    /// kept.
    /// </summary>
    [Fact]
    public void A_video_multiplies_once()
    {
        double waiting = Waiting;
        WatchVideo(seconds: 3);
        Popup.OnWatchAdButton();
        Popup.OnGemsButton();
        _host.Tap("Collect");
        Popup.OnCollectButton();
        _host.Advance(2);

        Assert.Equal(waiting * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid, _collected, 1e-6 * waiting);
        Assert.False(Popup.IsShowing);
        ReturnAfterThreeHours();
        Assert.Equal(Waiting, ScreenOfflineEarnings.Earnings);
    }

    /// <summary>
    /// Nobody presses Collect here. Putting the game away must pay the amount with the multiplier,
    /// since the gems are already spent.
    /// </summary>
    [Fact]
    public void What_gems_have_multiplied_is_paid_when_the_game_is_put_away()
    {
        double waiting = Waiting;
        double gems = Wallet.Gems;
        _host.Tap("Multiply");
        Assert.Equal(gems - GameData.Instance.OfflineEarningsBonusMultiplierGemsCost, Wallet.Gems);

        _host.PutAway(TimeSpan.Zero);
        _host.Advance(3);

        Assert.Equal(waiting * GameData.Instance.OfflineEarningsBonusMultiplierGems, _collected, 1e-6 * waiting);
        Assert.False(Popup.IsShowing);
    }

    /// <summary>
    /// Twenty hours exceed both the eight paid for and the eleven after the purchase, so the full
    /// share of 11/8 shows: 800 would become 1100. After only three hours the purchase would change
    /// nothing.
    /// </summary>
    [Fact]
    public void A_longer_absence_bought_here_counts_for_this_one()
    {
        _host.Tap("ScreenOfflineEarnings/Popup/Buttons/Collect");
        _host.Advance(2);
        Wallet.GemsAdd(1000, Wallet.CurrencySource.DEBUG);
        PlayersRank.Set(20);
        Return(TimeSpan.FromHours(20));
        double waiting = Waiting;
        _host.Tap("More hours");
        Assert.True(_host.AdvanceUntil(static () => ScreenStorePanel.Instance is { IsShowing: true, IsTweening: false }));
        _host.Tap("OFFLINE_T1/Price");
        Assert.True(_host.AdvanceUntil(static () => ScreenStorePostPurchasePopup.Instance is { IsShowing: true, IsTweening: false }));
        _host.Tap("ScreenStorePostPurchasePopup/Continue");
        _host.Advance(1);
        // The purchase doesn't change the amount while the shop is open. It is worked out anew on
        // the way back to the popup.
        Assert.Equal(waiting, Waiting);
        ScreenStorePanel.Instance!.OnBackButton();
        _host.Frame();

        Assert.Equal(waiting * ShareWithMoreHours, Waiting, 1e-6 * waiting);
    }

    /// <summary>
    /// The button is usable at first. The gems are spent while the shop covers the popup, so the
    /// popup must look at the wallet again when the shop closes.
    /// </summary>
    [Fact]
    public void Who_has_spent_the_gems_on_the_panel_is_offered_no_multiplier_for_gems()
    {
        Assert.True(Popup.GemsBonusButton.IsInteractable);
        Popup.OnViewButton();
        Assert.True(_host.AdvanceUntil(static () => ScreenStorePanel.Instance is { IsShowing: true, IsTweening: false }));
        Wallet.GemsRemove(Wallet.Gems, Wallet.CurrencySpendReason.PREMIUM_STORE_PURCHASE);
        ScreenStorePanel.Instance!.OnBackButton();
        _host.Advance(1);

        Assert.False(Popup.GemsBonusButton.IsInteractable);
    }

    [Fact]
    public void A_game_that_is_put_away_leaves_no_open_panel_and_pays_for_what_was_bought_there()
    {
        _host.Tap("ScreenOfflineEarnings/Popup/Buttons/Collect");
        _host.Advance(2);
        Return(TimeSpan.FromHours(20));
        double waiting = Waiting;
        Popup.OnViewButton();
        Assert.True(_host.AdvanceUntil(static () => ScreenStorePanel.Instance is { IsShowing: true, IsTweening: false }));
        // Unlocks the longer absence directly, without the steps of a purchase. The shop is still
        // open when the game is put away, and the payment must include the extra hours all the
        // same.
        GridIncome.Instance.UnlockOfflineBonus(0);
        _host.PutAway(TimeSpan.Zero);
        _host.Advance(3);

        Assert.Equal(waiting * ShareWithMoreHours, _collected, 1e-6 * waiting);
        Assert.False(Popup.IsShowing || ScreenStorePanel.Instance!.IsShowing);
    }

    [Fact]
    public void Without_a_network_the_video_is_off_from_the_first_moment()
    {
        _host.Tap("ScreenOfflineEarnings/Popup/Buttons/Collect");
        _host.Advance(2);
        new SceneObject("Network").Add<InternetConnection>().CheckPage = "http://127.0.0.1:1/";
        bool isChecked = false;
        InternetConnection.RequestInternetCheck(() => isChecked = true);
        // The check must be over before the game is put away, so that the lack of a network is
        // already known when the popup opens.
        Assert.True(_host.PlayUntil(() => isChecked));
        _host.PutAway(TimeSpan.FromHours(3));
        // Doesn't wait for the end of the popup's movement, unlike Return, because the button must
        // be off from the start.
        Assert.True(_host.AdvanceUntil(static () => Popup.IsShowing));

        Assert.False(Popup.VideoBonusButton.IsInteractable);
    }

    [Fact]
    public void Who_passes_a_video_over_is_told_with_what_was_pressed_instead()
    {
        var events = new EventRecorder(_host);
        _host.Tap("ScreenOfflineEarnings/Popup/Buttons/Collect");
        _host.Advance(2);
        Assert.Contains(
            "RewardVideoButtonGone Placement=RV_OFFLINE_EARNINGS_BOOST UserAction=Other OtherUserActionId=Collect",
            events.Take()
        );
    }

    /// <summary>
    /// Without ads the amount is doubled for free, and gems make it three times. An empty name
    /// means that no button is pressed and the game is put away instead, which pays the double
    /// amount.
    /// </summary>
    [Theory]
    [InlineData("Collect", 2)]
    [InlineData("Multiply", 3)]
    [InlineData("", 2)]
    public void Where_there_are_no_ads_everybody_gets_what_a_video_would_bring_and_gems_bring_more(string button, int times)
    {
        _host.Tap("ScreenOfflineEarnings/Popup/Buttons/Collect");
        _host.Advance(2);
        // Single also makes sure that the system from the constructor is the only one connected.
        // The popup opened before that is collected first, as it still offers a video.
        AdSystems.Disconnect(AdSystems.Systems.Single());
        ReturnAfterThreeHours();
        double waiting = Waiting;
        Assert.Null(Elements.Find("Watch"));
        Assert.Equal(2 * waiting, ScreenOfflineEarnings.Earnings);

        if (button == "Multiply")
            _host.Tap(button);
        if (button.Length > 0)
            _host.Tap("ScreenOfflineEarnings/Popup/Buttons/Collect");
        else
            _host.PutAway(TimeSpan.Zero);
        _host.Advance(3);
        Assert.Equal(times * waiting, _collected, 1e-6 * waiting);
        Assert.Equal(0, Waiting);
    }

    private void ReturnAfterThreeHours() => Return(TimeSpan.FromHours(3));

    private void Return(TimeSpan away)
    {
        _host.PutAway(away);
        Assert.True(_host.AdvanceUntil(() => Popup is { IsShowing: true, IsTweening: false }));
        // Set to zero only now, as leaving may have paid out an earlier popup. The tests count
        // from here.
        _collected = 0;
    }

    /// <summary>
    /// Calls the button's action directly: the button itself may be off, because the machine that runs the test needs no network.
    /// </summary>
    private void WatchVideo(double seconds)
    {
        Popup.OnWatchAdButton();
        _host.Advance(seconds);
        Assert.True(ScreenFakeAd.Instance!.IsShowing);
        _host.Tap("ScreenFakeAd/Close");
        _host.Advance(0.5);
    }
}
