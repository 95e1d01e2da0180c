/*
 * Checks when ads are shown, how they end, and what the player gets for them, with a
 * ScriptedAdNetwork in place of a real one. Watch offers a reward video and Ask requests an ad
 * between screens; both return a list that fills when the answer comes, so an empty list means
 * that the ad is still open. Tell then plays the network's events, such as shown or closed. Time
 * matters in most rules, and tests move it with PutAway, when the game is away, or Advance, when
 * it runs. IsDue and IsDueAfter combine these steps to tell whether an ad between screens would
 * come.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;
using AdPlacementId = Quennarvolt.Game.Services.Ads.AdMoments.AdPlacementId;

namespace Quennarvolt.Game.Tests.Services;

public sealed class AdTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly ScriptedAdNetwork _network = new();
    /// <summary>
    /// Collects every outcome that AdMoments announces, in addition to the answers given to a
    /// single caller.
    /// </summary>
    private readonly List<AdOutcome> _outcomes = [];

    /// <summary>
    /// The handler is added before anything can end. The five minutes away then lie behind every
    /// test, and an ad between screens is due at once, as Ads_between_screens_are_rare relies on.
    /// </summary>
    public AdTests()
    {
        AdMoments.AdEnded += (_, outcome) => _outcomes.Add(outcome);
        AdSystems.Connect(new AdNetwork(_network));
        _host.Frame();
        _host.PutAway(TimeSpan.FromMinutes(5));
    }

    /// <summary>
    /// Every test in the class must end without errors, also those in which an ad fails.
    /// </summary>
    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// Only completed earns the reward, before or after closed. A click without it counts as
    /// skipped. A failure, or events that stop half way or never come, end as an unknown error.
    /// </summary>
    [Theory]
    [InlineData("shown completed closed", AdOutcome.OkCompleted)]
    [InlineData("shown closed completed", AdOutcome.OkCompleted)]
    [InlineData("shown clicked closed", AdOutcome.OkSkipped)]
    [InlineData("shown failed closed", AdOutcome.ErrorUnknown)]
    [InlineData("shown", AdOutcome.ErrorUnknown)]
    [InlineData("", AdOutcome.ErrorUnknown)]
    public void A_video_earns_its_reward_once_if_it_was_seen_to_its_end(string events, AdOutcome outcome)
    {
        List<bool> answers = Watch();
        Assert.True(UIInputBlocker.IsInputBlocked);
        Tell(AdType.RewardVideo, events);
        // Long enough for the game to give up on a video that never reports its end, as in the
        // last two rows.
        _host.Advance(200);
        // The same events once more must change nothing: one outcome, one answer, one reward.
        Tell(AdType.RewardVideo, events);

        Assert.Equal([outcome], _outcomes);
        Assert.Equal([outcome == AdOutcome.OkCompleted], answers);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    /// <summary>
    /// With isBesideGame the game runs on without focus for 30 s; otherwise it is put away for that
    /// time. Both ways it must not wait long for an end that never comes.
    /// </summary>
    [Theory]
    [InlineData("", AdOutcome.ErrorUnknown)]
    [InlineData("", AdOutcome.ErrorUnknown, true)]
    [InlineData("completed closed", AdOutcome.OkCompleted)]
    public void Who_is_back_from_a_video_outside_of_the_game_can_soon_go_on(string lateEvents, AdOutcome outcome, bool isBesideGame = false)
    {
        var network = WatchOutsideOfGame();
        _host.SetFocus(false);
        if (isBesideGame)
            _host.Advance(30);
        else
            _host.PutAway(TimeSpan.FromSeconds(30));
        // Nothing may end while the player is still away, however long that takes.
        Assert.Empty(_outcomes);
        _host.SetFocus(true);
        // Half a second after the return, a late completed still earns the reward, so the game may
        // not give up at once.
        _host.Advance(0.5);
        network.Tell(AdType.RewardVideo, lateEvents);
        // With no word from the network, the video is given up within 1.5 s of the return, or
        // within 5.5 s if the game ran on beside it.
        _host.Advance(isBesideGame ? 5 : 1);
        Assert.Equal([outcome], _outcomes);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Fact]
    public void A_look_at_the_game_does_not_end_a_video_beside_it()
    {
        var network = WatchOutsideOfGame();
        // Focus goes, comes back for 3 s and goes again. That is shorter than the 5.5 s allowed in
        // the test above, so the video must stay open.
        foreach (bool looksAtGame in (bool[])[false, true, false])
        {
            _host.SetFocus(looksAtGame);
            _host.Advance(3);
        }
        // The wait must not run on from the short look: ten seconds later the video can still be
        // completed.
        _host.Advance(10);
        network.Tell(AdType.RewardVideo, "completed closed");
        Assert.Equal([AdOutcome.OkCompleted], _outcomes);
    }

    [Fact]
    public void A_video_may_take_a_moment_to_load_but_none_comes_when_nobody_waits_any_more()
    {
        _network.LoadsAtOnce = false;
        // Drops what was loaded, so with LoadsAtOnce off the next request stays open until Finish.
        _network.Forget();
        var answers = Ask(AdPlacementId.IS_POST_RACE);
        // After 3 s somebody still waits, and the ad that arrives is shown. After 6 s, further
        // below, the game has given up and the late ad stays unseen.
        _host.Advance(3);
        _network.Finish(ScriptedAdNetwork.Of(AdType.Interstitial));
        Assert.Equal(1, _network.Shows);
        Tell(AdType.Interstitial, "shown clicked closed");
        // A click on an ad between screens is an outcome of its own, while a reward video in the
        // theory above reports it as skipped.
        Assert.Equal([AdOutcome.OkClicked], answers);

        // Keeps the pause between ads from being the reason why the second one does not come.
        _host.PutAway(TimeSpan.FromMinutes(5));
        answers = Ask(AdPlacementId.IS_POST_RACE);
        _host.Advance(6);
        _network.Finish(ScriptedAdNetwork.Of(AdType.Interstitial));
        Assert.Equal(1, _network.Shows);
        Assert.Equal([AdOutcome.ErrorUnknown], answers);
    }

    [Fact]
    public void The_game_is_silent_while_an_ad_plays_and_no_longer()
    {
        // Loudness reads the mixer of SoundSystem.Instance, so sound has to be added before the
        // first look.
        _host.AddSound();
        Watch();
        // The game falls silent with the request, before the network reports the ad as shown.
        Assert.Equal(SoundSystem.VolumeDbMin, Loudness());
        Tell(AdType.RewardVideo, "shown completed closed");
        Assert.Equal(SoundSystem.VolumeDbMax, Loudness());

        static float Loudness() => SoundSystem.Instance!.MixerProject!.GetLevel(SoundSystem.MixerParamVolMaster);
    }

    [Fact]
    public void Of_several_networks_the_first_shows_an_ad_unless_another_is_preferred_for_it()
    {
        var second = new ScriptedAdNetwork();
        var third = new ScriptedAdNetwork();
        AdSystems.Connect(new AdNetwork(second));
        var preferred = new AdNetwork(third);
        // Connected as not main, the third network is used here for the one placement that prefers
        // it.
        AdSystems.Connect(preferred, isMain: false);
        AdSystems.SetPreferredAdSystem(ScriptedAdNetwork.Of(AdType.RewardVideo).PlacementId, preferred);

        Watch();
        third.Tell(AdType.RewardVideo, "shown completed closed");
        // Asked for right after the video, this ad does not come: no network shows another. Five
        // minutes later one does, from the first network.
        Ask(AdPlacementId.IS_POST_RACE);
        Assert.Equal((0, 0, 1), (_network.Shows, second.Shows, third.Shows));
        Assert.Equal(1, IsDueAfter(TimeSpan.FromMinutes(5)));
        Assert.Equal((1, 0, 1), (_network.Shows, second.Shows, third.Shows));
    }

    [Fact]
    public void A_network_is_asked_for_ads_when_it_has_started_and_knows_the_player_by_then_and_for_the_next_after_each()
    {
        // Takes away the network from the constructor, so that only the slow one can answer.
        AdSystems.Disconnect(AdSystems.Systems.First());
        // Set before connecting, as the network must know the age before it has started.
        AdSystems.UserAge = 30;
        var slow = new ScriptedAdNetwork { StartsAtOnce = false };
        AdSystems.Connect(new AdNetwork(slow));
        List<AdOutcome> answers = [];
        string video = ScriptedAdNetwork.Of(AdType.RewardVideo).PlacementId;
        Assert.False(AdSystems.ShowPlacement(video, answers.Add));
        // A request before the start is refused at once and not kept for later.
        Assert.Equal([AdOutcome.ErrorNotInitialized], answers);
        Assert.Equal(30, slow.Age);

        slow.Started();
        // The next ad has to be ready after one that was seen and also after one that failed; a
        // failure must not leave the placement empty.
        foreach (string events in new[] { "shown completed closed", "failed" })
        {
            Assert.True(AdSystems.IsPlacementReady(video));
            Assert.True(AdSystems.ShowPlacement(video, answers.Add));
            slow.Tell(AdType.RewardVideo, events);
        }
        Assert.True(AdSystems.IsPlacementReady(video));
    }

    [Fact]
    public void The_first_ads_wait_for_the_network_that_will_show_them()
    {
        AdSystems.Disconnect(AdSystems.Systems.First());
        var slow = new ScriptedAdNetwork { StartsAtOnce = false };
        var quick = new ScriptedAdNetwork();
        // The slow network comes first in the list. Though the quick one could load at once, the
        // first video is asked of the slow one, which will be the one to show it.
        AdSystems.Connect([new AdNetwork(slow), new AdNetwork(quick)]);
        slow.Started();
        var video = ScriptedAdNetwork.Of(AdType.RewardVideo);
        Assert.Equal((true, false), (slow.IsLoaded(video), quick.IsLoaded(video)));
    }

    [Fact]
    public void An_ad_that_never_loads_can_be_given_up_and_asked_for_again()
    {
        string video = ScriptedAdNetwork.Of(AdType.RewardVideo).PlacementId;
        _network.Forget();
        _network.LoadsAtOnce = false;
        // With LoadsAtOnce off, this request never finishes by itself.
        AdSystems.PreparePlacement(video);
        // Gives up the open request, so the next PreparePlacement can make a new one.
        AdSystems.NotifyPlacementError(video);
        _network.LoadsAtOnce = true;
        // Asking whether an ad is ready doesn't load one, although the network would now deliver
        // at once.
        Assert.False(AdSystems.IsPlacementReady(video));
        AdSystems.PreparePlacement(video);
        Assert.True(AdSystems.IsPlacementReady(video));
    }

    [Fact]
    public void Whoever_asks_for_an_ad_that_is_on_its_way_hears_of_the_same_one_but_only_one_fills_the_window()
    {
        List<AdOutcome> answers = [];
        _network.LoadsAtOnce = false;
        var (banner, video) = (ScriptedAdNetwork.Of(AdType.Banner), ScriptedAdNetwork.Of(AdType.RewardVideo));
        AdSystems.ShowPlacement(banner.PlacementId, answers.Add);
        // The second request joins the banner that is already loading instead of starting another;
        // both callers are answered at its end.
        AdSystems.ShowPlacement(banner.PlacementId, answers.Add);
        _network.Finish(banner);
        _network.Tell(AdType.Banner, "shown clicked");
        AdSystems.ShowPlacement(video.PlacementId, answers.Add);
        // The video is still on its way and would fill the window, so this ad is refused at once
        // with ErrorState. The banner doesn't stand in the way of the video.
        AdSystems.ShowPlacement(ScriptedAdNetwork.Of(AdType.Interstitial).PlacementId, answers.Add);
        Assert.Equal([AdOutcome.ErrorState], answers);

        AdSystems.HideBanner(banner.PlacementId);
        // A banner ends when it is hidden, not when it is clicked. Only then do both callers hear
        // of the click.
        Assert.Equal([AdOutcome.ErrorState, AdOutcome.OkClicked, AdOutcome.OkClicked], answers);
        AdSystems.ShowPlacement("no such placement", answers.Add);
        Assert.Equal(AdOutcome.ErrorPlacementId, answers[^1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_ad_can_wait_for_word_that_the_player_is_online(bool isOnline)
    {
        // Uses the normal placements and changes one rule: the check for a connection comes before
        // the ad.
        var rules = new AdData { Placements = AdData.Instance.Placements, ChecksInternetFirst = true };
        AssetLibrary.Register(nameof(AdSettings), () => new AdSettings { Data = rules });
        using var page = new OddServer("HTTP/1.1 204 No Content", []);
        var check = new SceneObject("Network").Add<InternetConnection>();
        // A busy machine may take longer for an answer than start-up waits.
        (check.CheckPage, check.InitTimeoutSecs) = (isOnline ? page.Address : "http://127.0.0.1:1/", 0);
        List<AdOutcome> answers = [];
        // True means that the request was accepted; nothing is shown or answered until the check
        // has ended.
        Assert.True(AdSystems.ShowPlacement(ScriptedAdNetwork.Of(AdType.RewardVideo).PlacementId, answers.Add));
        Assert.Equal((0, 0), (_network.Shows, answers.Count));
        // The check asks a real page, so it needs real time. Either a show or an answer ends the
        // wait.
        Assert.True(_host.PlayUntil(() => _network.Shows + answers.Count > 0));
        // Online the list stays empty because the ad is showing and has not ended yet.
        Assert.Equal(isOnline ? [] : [AdOutcome.ErrorNoInternet], answers);
    }

    [Fact]
    public void The_first_reward_behind_each_button_may_come_without_a_video()
    {
        GameData.Instance.Configure(JsonNode.Parse("""{"Ads": {"ADF_FRF": true}}"""));
        // The reward comes at once, with no video shown.
        Assert.Equal([true], Watch());
        Assert.Equal(0, _network.Shows);
        // The same button a second time: no answer yet, because now a video is playing.
        Assert.Empty(Watch());
        Assert.Equal(1, _network.Shows);
    }

    [Fact]
    public void Ads_between_screens_are_rare()
    {
        var rules = AdData.Instance;
        Assert.True(IsDue());
        Assert.False(IsDue());
        // Five seconds short of the pause between two ads, so that none may come yet.
        _host.PutAway(TimeSpan.FromSeconds(rules.DelayAfterPreviousAd - 5));
        Assert.False(IsDue());

        int shown = 1;
        // Five minutes are enough for the pause, and there are twice as many tries as a session
        // allows, so only the limit per session can stop them.
        for (int i = 0; i < 2 * rules.MostPerSession; i++)
            shown += IsDueAfter(TimeSpan.FromMinutes(5));
        Assert.Equal(rules.MostPerSession, shown);

        // Eleven minutes away let a new session begin, so its limit no longer holds the ads back.
        // The loop makes one try more than the day has ads left: were the limits 3 and 5, three
        // tries for two ads. The last one must fail.
        for (int i = 0; i <= rules.MostPerDay - rules.MostPerSession; i++)
        {
            _host.PutAway(TimeSpan.FromMinutes(11));
            shown += IsDueAfter(TimeSpan.FromMinutes(4));
        }
        Assert.Equal(rules.MostPerDay, shown);
        // After a day the count starts again, and an ad comes.
        _host.PutAway(TimeSpan.FromDays(1));
        Assert.Equal(1, IsDueAfter(TimeSpan.FromMinutes(4)));
    }

    [Fact]
    public void How_rare_they_are_can_be_changed_while_the_game_runs()
    {
        var usual = new InterstitialSettings();
        // Copies the present values, so that they can be put back after the change.
        usual.Copy(AdData.Instance);
        // Settings with default values hold nothing back: each request brings an ad, with no wait
        // in between and beyond the usual limit per session.
        AdSystems.SetInterstitialParams(new InterstitialSettings());
        for (int i = 0; i < 2 * usual.MostPerSession; i++)
            Assert.True(IsDue());
        AdSystems.SetInterstitialParams(usual);
        // The usual rules apply at once, also to the ads that were shown before they came back.
        Assert.False(IsDue());
    }

    [Fact]
    public void A_wait_counts_in_full_and_a_shorter_one_does_not_end_it()
    {
        AdSystems.DelayNextInterstitial((float)TimeSpan.FromDays(2).TotalSeconds);
        // The longer wait stays in force, or an ad would come after 36 hours.
        AdSystems.DelayNextInterstitial(60);
        // Two days are 48 hours. After 36 none comes; 13 more make 49, and the wait is over. The
        // time away counts in full.
        foreach (var (hours, ads) in ((int, int)[])[(36, 0), (13, 1)])
        {
            _host.PutAway(TimeSpan.FromHours(hours));
            Assert.Equal(ads, IsDueAfter(TimeSpan.FromMinutes(5)));
        }
    }

    [Fact]
    public void No_ad_disturbs_a_tutorial()
    {
        // Each tutorial is known by the object that began it. When one ends, the other still keeps
        // ads away.
        object one = new();
        object other = new();
        AdSystems.OnBeginFtue(one);
        AdSystems.OnBeginFtue(other);
        AdSystems.OnEndFtue(one);
        Assert.Equal(0, IsDueAfter(TimeSpan.FromMinutes(5)));

        AdSystems.OnEndFtue(other);
        // The end of the last tutorial doesn't bring an ad at once; the five minutes that follow
        // do.
        Assert.False(IsDue());
        Assert.Equal(1, IsDueAfter(TimeSpan.FromMinutes(5)));
    }

    [Fact]
    public void Whoever_has_paid_sees_none_for_a_while_also_after_a_video()
    {
        Buy("STARTER_PACK");
        Assert.Equal(0, IsDueAfter(TimeSpan.FromMinutes(5)));
        Watch();
        Tell(AdType.RewardVideo, "shown completed closed");
        // Ten minutes after the purchase and five after the video there is still no ad. After a
        // video alone five minutes would do, so the video must not shorten the longer wait.
        Assert.Equal(0, IsDueAfter(TimeSpan.FromMinutes(5)));
        // By now 16 minutes have passed since the purchase.
        Assert.Equal(1, IsDueAfter(TimeSpan.FromMinutes(6)));
    }

    [Fact]
    public void Whoever_has_bought_the_ads_away_gets_rewards_for_nothing()
    {
        Assert.False(AdMoments.AreVideosFree);
        Buy("REMOVE_ADS");

        Assert.Equal([true], Watch());
        // An ad between screens is answered as blocked, so the caller can go on, and the network
        // is never asked to show it.
        Assert.Equal([AdOutcome.OkBlocked], Ask(AdPlacementId.IS_POST_RACE));
        Assert.Equal(0, _network.Shows);
        // Even with the save data gone, the purchase is known after a restart, so it can't depend
        // on SaveData alone.
        SaveData.DeleteAll();
        _host.Restart();
        Assert.True(AdSystems.HaveAdsBeenRemoved);
    }

    [Fact]
    public void The_hub_shows_the_way_to_buy_the_ads_away_only_where_one_can()
    {
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
        var hub = ScreenMainUI.Instance!;
        Assert.False(hub.RemoveAdsButton.Object.IsActive);
        // The store appears after the hub has opened, so the buttons have to be refreshed to
        // notice it.
        ShopPurchases.Store = new ScriptedStore();
        hub.RefreshLockedButtons();
        Assert.True(hub.RemoveAdsButton.Object.IsActive);
    }

    [Fact]
    public void What_costs_a_video_is_free_once_a_day_for_whoever_has_bought_the_ads_away()
    {
        var offer = new VideoOffer(AdPlacementId.RV_EVENT_TICKET, "OFFER");
        int taken = 0;
        // The second video is closed before its end and gives nothing, so three offers are taken
        // twice.
        foreach (string events in new[] { "shown completed closed", "shown closed", "shown completed closed" })
        {
            _ = AdMoments.IsRewardVideoReady;
            offer.Take(() => taken++);
            Tell(AdType.RewardVideo, events);
        }
        Assert.Equal(2, taken);

        Buy("REMOVE_ADS");
        offer.Take(() => taken++);
        offer.Take(() => taken++);
        // Without ads the first Take succeeds at once and the second does nothing, as the offer is
        // closed for the day. That makes 3.
        Assert.Equal((3, false), (taken, offer.IsOpen));
        _host.PutAway(TimeSpan.FromDays(1));
        Assert.True(offer.IsOpen);
    }

    [Fact]
    public void The_network_knows_the_players_age_and_what_the_player_has_agreed_to()
    {
        AdSystems.UserAge = 15;
        Assert.Equal((15, false), (_network.Age, AdSystems.IsPlayerAdultAge));
        // Null means that the player has not been asked yet, which differs from a refusal.
        Assert.Null(_network.Consent);
        TrackingPermission.UserConsent = UserConsentState.ConsentDenied;
        Assert.False(_network.Consent);
        TrackingPermission.UserConsent = UserConsentState.ConsentGiven;
        Assert.True(_network.Consent);
        // Consent turns the Gdpr entry to true and the Ccpa entry to false; the two flags are not
        // the same switch.
        Assert.Equal((true, false), (_network.Laws[DataProtectionLaw.Gdpr], _network.Laws[DataProtectionLaw.Ccpa]));

        var later = new ScriptedAdNetwork();
        AdSystems.Connect(new AdNetwork(later));
        // A network that is connected later is told what the player chose before.
        Assert.Equal((15, true), (later.Age, later.Consent));
    }

    /// <summary>
    /// Goes through a whole purchase with a scripted store. The claim check has to accept before
    /// the purchase begins, and the goods are delivered before the store answers with success.
    /// </summary>
    private static void Buy(string item)
    {
        var store = new ScriptedStore();
        ShopPurchases.Store = store;
        ShopPurchases.Claim.Fill(static _ => true);
        ShopPurchases.MakePurchase(GameData.Instance.PremiumStoreData.FindItemByName(item)!, static _ => { });
        store.TakeMoney();
        store.Deliver();
        store.Answer(PurchaseResult.Success);
    }

    /// <summary>
    /// The caller may be answered after this returns, so the list has to be read again once the ad
    /// has ended.
    /// </summary>
    private static List<AdOutcome> Ask(AdPlacementId place)
    {
        List<AdOutcome> answers = [];
        AdMoments.CheckShowInterstitial(place, answers.Add);
        return answers;
    }

    private List<bool> Watch()
    {
        List<bool> answers = [];
        // The value is dropped; the offer follows whatever it says.
        _ = AdMoments.IsRewardVideoReady;
        AdMoments.OfferRewardVideo(AdPlacementId.RV_STORE_FREE_GEMS, answers.Add);
        return answers;
    }

    /// <summary>The player begins to watch a video outside of the game.</summary>
    private ScriptedAdNetwork WatchOutsideOfGame()
    {
        var network = new ScriptedAdNetwork { LeavesGame = true };
        // Single fails if more than one network is connected, so this can only be called before a
        // test adds others.
        AdSystems.Disconnect(AdSystems.Systems.Single());
        AdSystems.Connect(new AdNetwork(network));
        Watch();
        // The video is already showing when this returns, so a test can go straight on to take the
        // focus away.
        network.Tell(AdType.RewardVideo, "shown");
        return network;
    }

    /// <summary>
    /// Gives 1 or 0 instead of a bool, so that tests can add up the ads shown.
    /// </summary>
    private int IsDueAfter(TimeSpan away)
    {
        _host.PutAway(away);
        return IsDue() ? 1 : 0;
    }

    /// <summary>True if an ad comes between two screens.</summary>
    private bool IsDue()
    {
        var answers = Ask(AdPlacementId.IS_POST_RACE);
        // Plays the events even if no ad was shown; the answer is then not OkCompleted and the
        // result is false. Unlike a reward video, an ad between screens counts as completed when
        // it is just closed, and closing it lets the next request begin cleanly.
        Tell(AdType.Interstitial, "shown closed");
        return answers is [AdOutcome.OkCompleted];
    }

    private void Tell(AdType type, string events) => _network.Tell(type, events);
}
