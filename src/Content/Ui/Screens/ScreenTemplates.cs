using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Hub.Encounters;
using Quennarvolt.Content.Hub.Garage;
using Quennarvolt.Content.Hub.Lab;
using Quennarvolt.Content.Hub.Printers;
using Quennarvolt.Content.Hub.Reveal;
using Quennarvolt.Content.Hub.Tracks;
using Quennarvolt.Content.Merge.Armoury;
using Quennarvolt.Content.Merge.Ships;
using Quennarvolt.Content.Meta.Achievements;
using Quennarvolt.Content.Meta.Cards;
using Quennarvolt.Content.Meta.Career;
using Quennarvolt.Content.Meta.Events;
using Quennarvolt.Content.Meta.Goals;
using Quennarvolt.Content.Meta.Pilot;
using Quennarvolt.Content.Meta.Profile;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Races.Hud;
using Quennarvolt.Content.Races.Menus;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Store;
using Quennarvolt.Content.Store.Bundles;
using Quennarvolt.Content.Store.Offers;
using Quennarvolt.Content.Store.Page;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Content.Ui.Loading;
using Quennarvolt.Content.Ui.Popups;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// The layouts of all screens by the names of their classes. A new screen needs a line in <see cref="RegisterAll"/>; the
/// README tells the rest.
/// </summary>
public static class ScreenTemplates
{
    private static readonly OrderedDictionary<string, ScreenSample[]> SamplesByScreen = [];

    static ScreenTemplates() => StaticState.OnReset(SamplesByScreen.Clear);

    /// <summary>All screens in all states.</summary>
    public static IEnumerable<ScreenSample> Samples => SamplesByScreen.Values.SelectMany(static samples => samples);

    public static void RegisterAll()
    {
        SortingLayers.Define("Default", CountersInFront.SortingLayer);
        Register<ScreenMainUI>(
            ScreenDepth.Hub,
            HubLayout.Build,
            samples: [new(), new("new", SamplePlayer.Newcomer), new("full", SamplePlayer.Champion)]
        );
        Register<ScreenShipReveal>(
            ScreenDepth.Hub + 1,
            ShipRevealLayout.Build,
            isMoving: false,
            samples: [new(Fill: _ => ControllerProgression.ShipToReveal = ControllerProgression.GetHighestUnlockedShipLevel())]
        );
        Register<ScreenGarage>(ScreenDepth.Menu, GarageLayout.Build, samples: [new(), new("locked", SamplePlayer.Newcomer), new("full", SamplePlayer.Champion)]);
        Register<ScreenShipPopup>(
            ScreenDepth.Popup,
            ShipPopupLayout.Build,
            samples: [new(Fill: screen => screen.Configure(GameData.Instance.GetShipData(8)!, 3, showColorSlider: true))]
        );
        Register<ScreenShipLevelUp>(ScreenDepth.Popup, ShipLevelUpLayout.Build, samples: [new(Fill: ShipLevelUpLayout.ShowExample)]);
        Register<ScreenMergeTrackSelect>(ScreenDepth.Menu, TrackSelectLayout.Build, samples: [new(), new("open", SamplePlayer.Champion)]);
        Register<ScreenMergeTrackPreview>(ScreenDepth.Hub + 2, TrackPreviewLayout.Build, samples: [new(Fill: static screen => screen.TrackId = TrackId.QUORMANT)]);
        Register<ScreenNewTrackBonusesPopup>(ScreenDepth.Popup, NewTrackBonusesLayout.Build);
        Register<ScreenPrinterRoom>(
            ScreenDepth.Hub + 3,
            PrinterRoomLayout.Build,
            samples:
            [
                new("locked", Fill: static _ => PrinterRoom.Focused = 1),
                new("no key", Fill: static _ => PrinterRoom.Focused = 0),
                new("key", SamplePlayer.Champion, static _ => SamplePrinter.Fill(hours: null)),
                new("printing", SamplePlayer.Champion, static _ => SamplePrinter.Fill(hours: 2)),
                new("ready", SamplePlayer.Champion, static _ => SamplePrinter.Fill(hours: 100)),
            ]
        );
        Register<ScreenPrinterBoxReward>(
            ScreenDepth.Hub + 4,
            BoxRewardLayout.Build,
            samples: [new(Fill: SamplePrinter.OpenBox), new("weapon", Fill: SamplePrinter.OpenBoxWithWeapon)]
        );
        Register<ScreenWeaponLab>(
            ScreenDepth.Menu,
            WeaponLabLayout.Build,
            samples: [new("empty"), new("full", Fill: static _ => ControllerWeaponInventory.AddOwnedWeapons(WeaponType.MISSILE, 2, 4))]
        );
        Register<ScreenWeaponPopup>(
            ScreenDepth.Popup,
            WeaponPopupLayout.Build,
            samples: [new(Fill: static screen => screen.Weapon = new OwnedWeapon(WeaponType.ROCKET, 3))]
        );
        Register<ScreenPilotProfile>(
            ScreenDepth.Menu,
            PilotProfileLayout.Build,
            samples:
            [
                new(Fill: static _ => SamplePilot.Fill()),
                new("new", SamplePlayer.Newcomer),
                new("faces", Fill: static screen => screen.IsSelectingAvatar = true),
                new("accounts", Fill: static _ => SampleAccount.ConnectTwo()),
            ]
        );
        Register<ScreenCareer>(
            ScreenDepth.Menu,
            CareerLayout.Build,
            samples:
            [
                new(Player: SamplePlayer.Champion, Fill: static _ => ControllerCareer.Road!.AddPoints(68)),
                new("pass", SamplePlayer.Champion, static _ => ControllerCareer.UnlockVip()),
            ]
        );
        Register<ScreenPilotName>(ScreenDepth.Popup, PilotNameLayout.Build);
        Register<ScreenCardCollection>(ScreenDepth.Menu, CardCollectionLayout.Build, samples: [new("new", SamplePlayer.Newcomer), new(Fill: static _ => SampleCards.Collect())]);
        Register<ScreenCardPopup>(
            ScreenDepth.Popup,
            CardPopupLayout.Build,
            samples: [new(Fill: static screen => screen.SetCard(CardId.VORTAN_SHIP_5, SampleCards.Place)), new("track", Fill: static screen => screen.SetCard(CardId.TRACK_QUORMANT, SampleCards.Place))]
        );
        Register<ScreenCardReward>(ScreenDepth.Popup + 1, CardPopupLayout.Build, samples: [new(Fill: static screen => screen.SetCard(CardId.BOSS_WONCE, SampleCards.Place))]);
        Register<ScreenAchievements>(ScreenDepth.Menu, AchievementsLayout.Build, samples: [new(), new("earned", Fill: static _ => SampleDeeds.Merge(110))]);
        Register<ScreenAchievementEarned>(
            ScreenDepth.Popup,
            AchievementEarnedLayout.Build,
            samples: [new(Fill: static screen => screen.SetAchievement(SampleDeeds.FireInDuels(5)))]
        );
        Register<ScreenDailyLoginRewards>(
            ScreenDepth.Popup,
            DailyLoginLayout.Build,
            samples: [new(Fill: static _ => SampleDeeds.Come(days: 2)), new("last day", SamplePlayer.Champion, static _ => SampleDeeds.Come(days: 5))]
        );
        Register<ScreenLayerStatsPanel>(ScreenDepth.Bars, StatsPanelLayout.Build);
        Register<ScreenLayerNavigationPanel>(ScreenDepth.Bars + 1, NavigationLayout.Build);
        Register<ScreenLayerCommon>(ScreenDepth.Bars + 3, CommonBarLayout.Build);
        Register<ScreenLayerReward>(ScreenDepth.Bars + 2, RewardLayout.Build);
        Register<ScreenRaceMenu>(
            ScreenDepth.Menu,
            RaceMenuLayout.Build,
            samples: [new("locked"), new("open", SamplePlayer.Champion, static _ => SampleRace.WinSome()), new("refused", SamplePlayer.Champion, static _ => SampleEvent.RefuseHighRanks())]
        );
        Register<ScreenChampionshipCupSelect>(ScreenDepth.Menu, CupSelectionLayout.Build, samples: [new(Fill: static _ => SampleRace.WinSome())]);
        Register<ScreenChampionshipRaceSelect>(ScreenDepth.Menu, RaceSelectionLayout.Build, samples: [new(Fill: static _ => SampleRace.WinSome())]);
        Register<ScreenEventInfo>(ScreenDepth.Menu, EventInfoLayout.Build, samples: [new(), new("teams", Fill: static _ => SampleEvent.AdmitTeams())]);
        Register<ScreenEventStandings>(ScreenDepth.Menu, EventStandingsLayout.Build, samples: [new("new"), new("raced", Fill: static _ => SampleEvent.Race(wins: 13))]);
        Register<ScreenEventResults>(
            ScreenDepth.Popup,
            EventResultLayout.Build,
            samples: [new("won", Fill: static screen => SampleEvent.Finish(screen, wins: 13)), new("lost", Fill: static screen => SampleEvent.Finish(screen, wins: 2))]
        );
        Register<ScreenGetTickets>(ScreenDepth.Popup, GetTicketsLayout.Build, samples: [new(Fill: static _ => SampleEvent.UseAllTickets())]);
        Register<ScreenSelectShips>(
            ScreenDepth.Menu,
            ShipSelectionLayout.Build,
            samples:
            [
                new("one round", Fill: static _ => SampleRace.Choose(rounds: 1)),
                new("three rounds", Fill: static _ => SampleRace.Choose(rounds: 3)),
                new("lesser ships", SamplePlayer.Champion, static _ => SampleRace.Choose(rounds: 1, CupId.VEXHOLT_1)),
            ]
        );
        Register<ScreenRace>(ScreenDepth.Hub, RaceHudLayout.Build, samples: [new(Fill: static _ => SampleRace.Prepare())]);
        Register<ScreenRaceResults>(
            ScreenDepth.Hub,
            RaceResultsLayout.Build,
            samples: [new("won", Fill: static _ => SampleRace.Finish(1250, -980, 1180)), new("lost", Fill: static _ => SampleRace.Finish(-230))]
        );
        Register<ScreenRewardBoard>(ScreenDepth.Menu, RewardBoardLayout.Build, samples: [new(Fill: static _ => SampleRace.EarnCards())]);
        Register<ScreenLevelUp>(
            ScreenDepth.Popup + 2,
            LevelUpLayout.Build,
            samples:
            [
                new(Fill: _ => ControllerProgression.SetPlayerLevel(ControllerProgression.PlayerLevel + 1)),
                new("features", SamplePlayer.Newcomer, static _ => ControllerProgression.SetPlayerLevel(9)),
                new("mark", SamplePlayer.Champion with { Rank = 64 }, static _ => ControllerProgression.SetPlayerLevel(65)),
            ]
        );
        Register<ScreenOfflineEarnings>(ScreenDepth.Popup, OfflineEarningsLayout.Build, samples: [new(Fill: _ => SamplePlayer.ComeBackAfterHours())]);
        Register<ScreenPremiumStore>(ScreenDepth.Menu, StoreLayout.Build, samples: [new(), new("offers", SamplePlayer.Champion)]);
        Register<ScreenStoreItemPopup>(
            ScreenDepth.Popup + 1,
            StoreItemPopupLayout.Build,
            samples:
            [
                new("box", Fill: static screen => screen.Prepare(SampleShop.Offer("LOOT_BOX_3"))),
                new("warp", Fill: static screen => screen.Prepare(SampleShop.Offer("TIME_WARP_4H"))),
                new("absence", Fill: static screen => screen.Prepare(SampleShop.Offer("OFFLINE_T2"))),
                new("boost", Fill: static screen => SampleShop.PrepareRunning(screen, "BOOST_2")),
                new("engine", Fill: static screen => screen.Prepare(SampleShop.Offer("STAT_BOOST_3"))),
            ]
        );
        Register<ScreenLimitedBundlePopup>(ScreenDepth.Popup, BundlePopupLayout.BuildOffer, samples: [new(Fill: static screen => SampleShop.Prepare(screen))]);
        Register<ScreenDynamicBundlePopup>(ScreenDepth.Popup + 1, BundlePopupLayout.BuildContents, samples: [new(Fill: static screen => screen.Prepare(SampleShop.Offer("ADVANCED_PACK")))]);
        Register<ScreenStorePostPurchasePopup>(
            ScreenDepth.Popup + 2,
            PostPurchaseLayout.Build,
            samples:
            [
                new("bundle", Fill: static screen => screen.Prepare(SampleShop.Buy("ADVANCED_PACK"))),
                new("weapon", Fill: static screen => screen.Prepare(SampleShop.Buy("WEAPON_CANNON_EPIC"))),
            ]
        );
        Register<ScreenTimeWarp>(ScreenDepth.Popup, TimeWarpLayout.Build, samples: [new(Fill: static screen => SamplePrinter.Warp(screen))]);
        Register<ScreenFreeShipUpgrade>(
            ScreenDepth.Popup,
            FreeShipUpgradeLayout.Build,
            samples: [new(Fill: screen => screen.SetShips(GameData.Instance.GetShipData(4)!, GameData.Instance.GetShipData(6)!))]
        );
        Register<ScreenGoldenShipClaim>(
            ScreenDepth.Popup,
            GoldenShipLayout.Build,
            samples:
            [
                new(Fill: _ => new GoldenShipPrize(RewardType.CREDITS, 13_200_000, default).Drop()),
                new("weapon", Fill: _ => new GoldenShipPrize(RewardType.WEAPON, 1, WeaponType.QUAKE).Drop()),
            ]
        );
        Register<ScreenSettings>(ScreenDepth.Popup, SettingsLayout.Build);
        Register<ScreenWallOfTextPopup>(
            ScreenDepth.Popup + 1,
            WallOfTextLayout.Build,
            samples: [new(Fill: screen => screen.SetLocalisedText("CREDITS", "CREDITS_TEXT"))]
        );
        Register<ScreenUpdateLog>(ScreenDepth.Popup, UpdateLogLayout.Build);
        Register<ScreenMessagePopup>(
            ScreenDepth.Message,
            MessagePopupLayout.Build,
            samples:
            [
                new(Fill: screen => screen.ShowYesNo(ScreenBase.Localise("UI.RACE.QUIT"), null)),
                new("read", Fill: screen => screen.Show(ScreenBase.Localise("MESSAGE_AD_NOT_READY"))),
            ]
        );
        Register<ScreenTrainerPopup>(
            ScreenDepth.Message,
            TrainerPopupLayout.Build,
            samples: [new(Fill: screen => screen.ShowYesNo(ScreenBase.Localise("RATETHISAPP_TEXT1"), null))]
        );
        Register<ScreenCharacterPopup>(
            ScreenDepth.Popup + 3,
            CharacterPopupLayout.Build,
            samples: [new(Fill: _ => CharacterPopupLayout.ShowExample())]
        );
        Register<ScreenComicPopup>(
            ScreenDepth.Comic,
            ComicPopupLayout.Build,
            samples:
            [
                .. ComicStrips.All.Select(static strip => new Sample<ScreenComicPopup>(
                    $"{strip}",
                    Fill: _ => ScreenComicPopup.PlayComic(strip, isQuiet: ComicStrips.IsBurst(strip))
                )),
            ]
        );
        Register<ScreenLayerSpotlight>(ScreenDepth.Popup + 2, SpotlightLayout.Build);
        Register<ScreenLayerTutorialHand>(ScreenDepth.Popup + 4, TutorialHandLayout.Build);
        Register<ScreenFakeAd>(ScreenDepth.Message + 1, FakeAdLayout.Build);
        Register<ScreenLoadingGeneric>(ScreenDepth.Loading, LoadingLayout.Build);
        Register<ScreenLoadingRace>(
            ScreenDepth.Loading,
            VersusLayout.Build,
            samples: [new("three rounds", Fill: static _ => SampleRace.Prepare()), new("one round", Fill: static _ => SampleRace.Prepare(rounds: 1))]
        );
        Register<ScreenLayerHexReveal>(ScreenDepth.Loading + 1, HexRevealLayout.Build, isMoving: false);
        Register<ScreenLayerFadeTransition>(ScreenDepth.Fade, FadeLayout.Build, isMoving: false);
    }

    /// <param name="depth">See <see cref="ScreenDepth"/>.</param>
    /// <param name="build">Gets the screen and its page, see <see cref="ScreenPage"/>.</param>
    /// <param name="isMoving">It comes and goes as others of its kind; otherwise by tweeners of its own or not at all.</param>
    /// <param name="samples">How it is looked at; see there.</param>
    public static void Register<T>(int depth, Action<InterfaceRect, T> build, bool isMoving = true, params Sample<T>[] samples)
        where T : ScreenBase, new()
    {
        string name = typeof(T).Name;
        SamplesByScreen[name] = [.. (samples.Length > 0 ? samples : [new()]).Select(sample => sample.Of(name))];
        AssetLibrary.Register(name, () => Build(name, depth, build, isMoving));
        AssetLibrary.Register<ScreenBase>(name, () => AssetLibrary.Find<SceneObject>(name)!.Get<ScreenBase>()!);
    }

    /// <summary>The facade with a canvas for all screens, and the start-up job that loads them.</summary>
    public static ScreenLoader AddToScene(string jobName, Transform? queue = null)
    {
        var root = Building.NewCanvas("Screens");
        root.FillsWideWindow = true;
        SideGround.AddTo((InterfaceRect)root.Transform);
        root.Camera = new SceneObject("Interface camera", root.Transform).Add<InterfaceCamera>();
        var facade = root.Object.Add<ScreenFacade>();
        facade.MainCanvas = root;
        var loader = new SceneObject(jobName, queue).Add<ScreenLoader>();
        loader.ScreensToLoad.AddRange(SamplesByScreen.Keys.Select(static name => new ScreenLoaderInfo(name)));
        return loader;
    }

    private static SceneObject Build<T>(string name, int depth, Action<InterfaceRect, T> build, bool isMoving)
        where T : ScreenBase, new()
    {
        var page = ScreenPage.New(name, depth);
        var canvas = page.Object.Add<Canvas>();
        canvas.OverridesSorting = true;
        page.Object.Add<FadeGroup>();
        var screen = page.Object.Add<T>();
        screen.Depth = depth;
        if (screen is ScreenBaseProject own)
            (own.GameCameraRenderingPreference, own.StandsAside) = (ScreenDepth.TrackBehind(depth), ScreenDepth.IsMenu(depth));
        build(page, screen);
        if (isMoving)
            ScreenMotion.AddTo(screen);
        return page.Object;
    }
}
