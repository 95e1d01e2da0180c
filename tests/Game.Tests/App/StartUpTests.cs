/*
 * Starts the game with its real content on a headless host and checks where it arrives and what is
 * ready by then. Start gives consent, loads the first scene and advances the host until a
 * condition holds, such as IsLoadingScreenThere or IsOnHub. What has to count from the beginning,
 * such as the track, the configuration or an ad network, is therefore set before that call.
 * Dispose fails a test if the host has noted any error on the way.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.App;

public sealed class StartUpTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void The_game_starts_on_the_track_of_the_last_run_behind_a_loading_screen_that_can_be_read()
    {
        Travel.CurrentMergeTrack = TrackId.DRELSPIRE;
        Start(IsLoadingScreenThere);
        _host.Advance(0.9);
        // Nearly a second later the screen must still be there, so that a player has time to read
        // it.
        Assert.True(IsLoadingScreenThere());
        WaitForHub();
        Assert.Equal("TrackDrelspire", Scenes.Active.Name);
        Assert.Equal(GameModes.GameMode.Merge, GameModes.Current);
    }

    [Fact]
    public void After_a_race_the_merge_track_and_its_ships_are_there_again()
    {
        // The ship is put on the track before the start, so that its return after the race can be
        // checked.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        Start(IsOnHub);
        GameModes.Current = GameModes.GameMode.QuickRace;
        SceneChanges.ShowLoadingScreenAndLoadScene(SceneNames.Round(TrackId.QUORMANT), () => ScreenStack.Instance.ShowNoScreen());
        // The round exists only once the scene of the race has been loaded, so StartRound has to
        // wait for it.
        Assert.True(_host.AdvanceUntil(() => World.FindFirst<Round>()));
        Assert.True(World.FindFirst<Round>()!.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_30, 1)));
        _host.Advance(5);
        Assert.Equal(GameModes.GameMode.QuickRace, GameModes.Current);
        Assert.Equal("", ScreenStack.Instance.CurrentLocation);

        // Without a track this leads to the current merge track, Vexholt, and not to Quormant,
        // where the race took place.
        Travel.ToTrack();
        Assert.True(_host.AdvanceUntil(() => ScreenRaceMenu.Instance!.IsShowing));
        Assert.Equal("TrackVexholt", Scenes.Active.Name);
        Assert.Equal(GameModes.GameMode.Merge, GameModes.Current);
        Assert.False(RaceSession.IsRaceInProgress);
        Assert.Equal(MergeSlotState.InPlay, MergeBoard.Instance!.MergeSlots[0].State);
        // The slot is in play at once, but the ship itself may take some frames to appear. Exactly
        // one is expected, so a double would fail too.
        Assert.True(_host.AdvanceUntil(() => World.FindAll<ActorLogicShip>().Count() == 1));
    }

    [Fact]
    public void A_championship_race_leads_back_to_the_choice_of_races()
    {
        Start(IsOnHub);
        GameModes.Current = GameModes.GameMode.Championship;
        Travel.ToTrack(TrackId.QUORMANT, new() { FadeSeconds = 0 });
        // In this mode the way to a track ends at the choice of races instead of the main screen.
        Assert.True(_host.AdvanceUntil(() => ScreenChampionshipRaceSelect.Instance!.IsShowing));
        Assert.Equal(TrackId.QUORMANT, Travel.CurrentMergeTrack);
    }

    [Fact]
    public void What_the_configuration_says_of_ads_counts_before_the_first_one()
    {
        AssetLibrary.Register(RemoteConfig.StaticConfigAsset, static () => """{"Ads":{"ADF_AFS":false}}""");
        AdsStart.Systems.Add(new AdNetwork(new TestAds()));
        Start(IsOnHub);
        Assert.False(AdMoments.AreVideosFree);
        Assert.False(AdSystems.HaveInterstitialsBeenActivated);
    }

    [Fact]
    public void Who_asks_for_a_service_before_the_start_takes_no_other_one_away()
    {
        SamplePlayer.Racer.Create();
        // Reading Instance is what matters here; the values are dropped. The trip to the garage
        // and back then shows that the rest of the hub still works.
        _ = (GridIncome.Instance, GoldenCrates.Instance);
        Start(IsOnHub);
        _host.Advance(3);
        _host.Tap("Tab GARAGE");
        Assert.True(_host.AdvanceUntil(static () => ScreenGarage.Instance is { IsShowing: true, IsTweening: false }));
        _host.Press(Key.Back);
        WaitForHub();
    }

    [Fact]
    public void The_display_stays_on_from_the_start()
    {
        Start(IsLoadingScreenThere);
        Assert.True(Screen.StaysOn);
    }

    private static bool IsLoadingScreenThere() => ScreenLoadingGeneric.Instance is { IsShowing: true };

    /// <summary>
    /// A screen counts only when its tween is over, so a test does not tap or press during the
    /// change.
    /// </summary>
    private static bool IsOnHub() => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false };

    private void WaitForHub() => Assert.True(_host.AdvanceUntil(IsOnHub));

    private void Start(Func<bool> until)
    {
        DataConsent.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(until));
    }
}
