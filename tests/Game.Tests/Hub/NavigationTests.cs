/*
 * Plays the game headlessly from its hub and checks which screens, tabs, buttons and badges the
 * player meets on the way. The constructor sets the rank for the career and starts on the hub, so
 * a test begins there. The tests then tap, press keys or open features, and advance the host so
 * that the change of screens can run before they read the screens' static instances. Coins, rank,
 * news and game mode are reached through static members as well, so a test sets them directly
 * instead of playing towards them.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class NavigationTests : IDisposable
{
    private readonly ITestOutputHelper _output;
    private readonly HeadlessHost _host = new(GameContent.Register);

    public NavigationTests(ITestOutputHelper output)
    {
        _output = output;
        // The rank is set before the start, so the hub comes up for a player who already has the
        // career. xUnit makes a new instance for each test case, so each one gets its own host and
        // start.
        PlayersRank.SetFor(Feature.CAREER);
        _host.StartOnHub();
        _host.Advance(1);
    }

    /// <summary>
    /// Looked up at each use and not kept, because the way home can load the track again and with
    /// it another hub. WaitForHub therefore asks whether it exists before reading its state.
    /// </summary>
    private static ScreenMainUI Hub => ScreenMainUI.Instance!;

    public void Dispose()
    {
        // An error that was logged at any moment of the test fails it here, even where its own
        // assertions held.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Every_feature_has_a_screen_and_a_button_on_the_hub_unless_another_ones_leads_there()
    {
        foreach (var feature in FeatureTable.All)
        {
            // A button is expected for a feature that names one, except HOME, and for ACHIEVEMENTS
            // and CHAMPIONSHIP whatever their entry says.
            bool hasButton =
                feature
                is { Button: not HubButton.None, Feature: not Feature.HOME }
                    or { Feature: Feature.ACHIEVEMENTS or Feature.CHAMPIONSHIP };
            // Comparing the two answers catches both a missing button and one too many, and the
            // message names the feature.
            Assert.True(hasButton == Hub.GetFeatureButton(feature.Feature).Exists(), $"{feature.Feature}");
            // A feature without a screen passes and is only written to the output; one that names
            // a screen must also have it among the templates.
            Assert.True(feature.Screen is null || feature.Exists, $"{feature.Screen?.Name} is missing in {nameof(ScreenTemplates)}");
            if (feature.Screen is null)
                _output.WriteLine($"{feature.Feature} has no screen yet");
        }
    }

    [Fact]
    public void Several_taps_on_the_way_home_buy_no_ship_but_the_next_one_does()
    {
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.DEBUG);
        HubMoments.RequestCalm(true, this);
        int bought = 0;
        ScreenLayerNavigationPanel.Instance!.QuickBuyWasPressed += () => bought++;
        // Measured while the hub shows, because the taps below go to this fixed place whatever the
        // garage has there.
        var middle = _host.MiddleOf("Quick buy");
        _host.Tap("Tab GARAGE");
        _host.Advance(1);
        // The six taps come 0.3 seconds apart. The first ones land on the garage's way home and
        // the later ones on the hub, where the quick buy button is under the same finger. None of
        // them may buy.
        for (int tap = 0; tap < 6; tap++)
        {
            _host.TapAt(middle);
            _host.Advance(0.3);
        }
        Assert.Equal((true, 0), (Hub.IsShowing, bought));
        // With the 0.3 seconds after the last tap this makes a pause of 0.8 seconds. After it both
        // taps count, though no time passes between them, so the block is on hurried taps after
        // coming home and not on fast buying.
        _host.Advance(0.5);
        _host.TapAt(middle);
        _host.TapAt(middle);
        Assert.Equal(2, bought);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_home_and_goes_on_with_the_grid_at_once_can_buy_as_quickly(bool byKeys)
    {
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.DEBUG);
        HubMoments.RequestCalm(true, this);
        int bought = 0;
        ScreenLayerNavigationPanel.Instance!.QuickBuyWasPressed += () => bought++;
        _host.Tap("Tab GARAGE");
        _host.Advance(1);
        _host.Tap("Home button/Button");
        // These presses keep the same rhythm as the taps in the test above but go to the grid, so
        // they must not hold back the purchase. It comes 1.5 seconds after the way home: four
        // times 0.3 and once more 0.3.
        for (int press = 0; press < 4; press++)
        {
            _host.Advance(0.3);
            if (byKeys)
                _host.Press(Key.Right);
            else
                _host.TapAt(_host.MiddleOf("Slot 1"));
        }
        _host.Advance(0.3);
        if (byKeys)
            _host.Press(GameKeys.Buy);
        else
            _host.Tap("Quick buy");
        Assert.Equal(1, bought);
    }

    [Fact]
    public void Only_buttons_that_lead_somewhere_are_there()
    {
        var buttons = Hub.Object.GetAllInChildren<FeatureButton>();
        // The comparison includes the order, so a button that is added, missing or moved among its
        // siblings fails the test.
        Assert.Equal(
            [Feature.PRINTER_ROOM, Feature.CAREER, Feature.TRACK_SELECT, Feature.CARD_COLLECTION],
            buttons.Select(button => button.Feature)
        );
    }

    [Fact]
    public void A_feature_opens_and_tells_its_news_from_its_rank_on()
    {
        var badge = Hub.GetFeatureButton(Feature.CAREER)!.Get<FeatureBadge>()!;
        Features.RegisterNews(Feature.CAREER, static () => 3);
        // The badge shows the registered count only after a frame has run.
        _host.Frame();
        Assert.True(badge.Pip.Object.IsActive);
        Assert.Equal("3", badge.Pip.NumberText!.Text);
        // One level below the career's rank Open must refuse. The next change adds one to the
        // lowered level, so it restores the starting rank, and the same call must then succeed.
        PilotProgress.SetPlayerLevel(PilotProgress.PlayerLevel - 1);
        Assert.False(Features.Open(Feature.CAREER));
        PilotProgress.SetPlayerLevel(PilotProgress.PlayerLevel + 1);
        Assert.True(Features.Open(Feature.CAREER));
        _host.Advance(1);
        Assert.True(ScreenCareer.Instance!.IsShowing);
    }

    [Fact]
    public void The_lit_tab_is_that_of_the_screen_however_the_player_came_there()
    {
        var bar = ScreenLayerNavigationPanel.Instance!;
        Assert.Equal(Feature.HOME, bar.ActiveTab);
        Features.Open(Feature.CAREER);
        _host.Advance(1);
        // The career belongs to no tab, so none is lit, and HOME must not stay lit from before.
        Assert.Null(bar.ActiveTab);
        // Goes back through the screen and not by a tab, so the bar has to follow the screen and
        // not the taps on itself.
        ScreenCareer.Instance!.NavigateBack();
        _host.Advance(1);
        Assert.Equal(Feature.HOME, bar.ActiveTab);
    }

    [Fact]
    public void The_portrait_leads_to_the_faces_from_the_pilots_own_page_too()
    {
        OpenOfPilot(Feature.PROFILE);
        // The page first opens without the choice of faces, so only the tap on the portrait can
        // have brought that up.
        Assert.False(ScreenPilotProfile.Instance!.IsSelectingAvatar);
        _host.Tap("ScreenLayerStatsPanel/Pilot");
        _host.Advance(1);
        Assert.True(ScreenPilotProfile.Instance is { IsShowing: true, IsSelectingAvatar: true });
        // One press leads from the faces to the hub, without a stop at the pilot's page.
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.True(Hub.IsShowing);
    }

    [Fact]
    public void No_tab_is_lit_on_the_achievements_and_the_pilots_leads_back()
    {
        OpenOfPilot(Feature.ACHIEVEMENTS);
        // As no tab is lit here, the tap on PROFILE counts as a way to another screen, unlike a
        // tap on a lit tab.
        Assert.Null(ScreenLayerNavigationPanel.Instance!.ActiveTab);
        _host.Tap("Tab PROFILE");
        _host.Advance(1);
        Assert.True(ScreenPilotProfile.Instance!.IsShowing);
    }

    [Fact]
    public void The_lit_tab_leads_nowhere()
    {
        PlayersRank.SetFor(Feature.CHAMPIONSHIP);
        Assert.True(Features.Open(Feature.CHAMPIONSHIP));
        _host.Advance(1);
        // The championship lights the tab of the race area, though it is a feature of its own. A
        // tap on that tab must leave the cup selection standing and not go to the race area's
        // first screen.
        Assert.Equal(Feature.RACE_AREA, ScreenLayerNavigationPanel.Instance!.ActiveTab);
        _host.Tap("Tab RACE_AREA");
        _host.Advance(1);
        Assert.True(ScreenChampionshipCupSelect.Instance!.IsShowing);
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    public void The_gems_offer_more_once_there_is_a_shop(int ranksAbove, bool isOffered)
    {
        // The cases stand on both sides of the limit: one level below the shop's rank gives no
        // button, and the exact rank already does.
        PilotProgress.SetPlayerLevel(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.PREMIUM_STORE) + ranksAbove);
        _host.Frame();
        Assert.Equal(isOffered, ScreenLayerStatsPanel.Instance!.GemsButton.IsActive);
    }

    [Fact]
    public void A_tab_tells_no_news_where_the_player_sees_them_anyway()
    {
        OpenOfPilot(Feature.PROFILE);
        // The news belong to the achievements, but the badge that is read sits on the profile's
        // button, which gathers what its tab leads to.
        Features.RegisterNews(Feature.ACHIEVEMENTS, static () => 2);
        var badge = Hub.GetFeatureButton(Feature.PROFILE)!.Object.GetInChildren<FeatureBadge>()!;
        _host.Frame();
        Assert.False(badge.Pip.Object.IsActive);
        Features.Open(Feature.ACHIEVEMENTS);
        _host.Advance(1);
        Assert.False(badge.Pip.Object.IsActive);
        // Only away from the pilot's pages does the badge light up, and it then shows the 2 of the
        // achievements.
        Features.Open(Feature.CAREER);
        _host.Advance(1);
        Assert.Equal((true, 2), (badge.Pip.Object.IsActive, badge.Pip.Number));
    }

    [Theory]
    [InlineData(GameModes.GameMode.Merge, false)]
    [InlineData(GameModes.GameMode.PrinterRoom, true)]
    public void The_way_home_loads_the_merge_track_only_from_elsewhere(GameModes.GameMode mode, bool isLoading)
    {
        // Kept to tell afterwards whether the way home has loaded a scene: with the merge mode the
        // same one must still be active, with the printer room's another.
        var track = Scenes.Active;
        _host.Tap("CAREER");
        _host.Advance(1);
        // Set by hand while the career is open, so the way home finds a player who seems to come
        // from that mode.
        GameModes.Current = mode;
        _host.Tap("Home button/Button");
        WaitForHub();
        Assert.Equal(isLoading, Scenes.Active != track);
        Assert.Equal(GameModes.GameMode.Merge, GameModes.Current);
    }

    [Fact]
    public void After_a_new_rank_the_hand_points_at_its_feature_until_the_player_taps_anywhere()
    {
        // Marks the ranks up to the one before as rewarded, so the current rank still has its
        // reward to give and the level-up screen appears.
        PilotProgress.MarkRewarded(PilotProgress.PlayerLevel - 1);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }));
        _host.Tap("Rewards/Buttons/OK");
        // The daily rewards follow the level-up screen and must be collected too before the hand
        // can show.
        Assert.True(_host.AdvanceUntil(() => ScreenDailyLoginRewards.Instance is { IsShowing: true, IsTweening: false }));
        _host.Tap("Collect");
        var hand = ScreenLayerTutorialHand.Instance!;
        Assert.True(_host.AdvanceUntil(() => hand.IsShowing));
        _host.Advance(1);
        Assert.True(((InterfaceRect)Hub.GetFeatureButton(Feature.CAREER)!).ContainsScreenPoint(Elements.MiddleOf(hand.Hand)));
        // Taps a slot of the grid and not the career button, to show that the hand leaves at a tap
        // elsewhere as well.
        _host.Tap("Slot 1");
        _host.Advance(1);
        Assert.False(hand.IsShowing);
    }

    /// <summary>Opens a feature, with the rank for everything that the pilot's tab leads to.</summary>
    private void OpenOfPilot(Feature feature)
    {
        int rank = GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.ACHIEVEMENTS);
        // Takes the higher of the two ranks, so a player who is already further on does not lose
        // what is open.
        PlayersRank.Set(Math.Max(PilotProgress.PlayerLevel, rank));
        Assert.True(Features.Open(feature));
        _host.Advance(1);
    }

    private void WaitForHub()
    {
        // Exists is asked first, since the hub may be gone while a scene loads. AdvanceUntil tells
        // by its result whether the state came in time, hence the assertion.
        Assert.True(_host.AdvanceUntil(() => Hub.Exists() && Hub is { IsShowing: true, IsTweening: false }));
        _host.Advance(1);
    }
}
