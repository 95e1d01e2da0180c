/*
 * Plays stretches of the game in a headless host and compares the events it reports with the lines
 * expected of them. A test connects an EventRecorder, which drops whatever was queued before, then
 * acts through the game's static classes and lets simulated time pass. Take empties the recorder,
 * so each comparison covers only what came since the last one. Values that depend on chance,
 * tables or timing are cut out or replaced before comparing. Errors logged on the way are checked
 * at the end of each test.
 */
using System.Text.RegularExpressions;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Statistics;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Players;
using CurrencySource = Quennarvolt.Game.Merge.Money.Wallet.CurrencySource;

namespace Quennarvolt.Game.Tests.Statistics;

public sealed partial class GameStatisticsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    /// <summary>
    /// Dispose compares this with the whole list of logged errors, in order. A test that causes
    /// errors on purpose must set it; for the others any error is a failure.
    /// </summary>
    private string[] _expectedErrors = [];

    public void Dispose()
    {
        Assert.Equal(_expectedErrors, _host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Progress_is_told_step_by_step_and_only_once()
    {
        var events = new EventRecorder(_host);
        _host.StartOnHub();
        Assert.Equal(["SessionBegin", "TestTrackUnlocked TrackID=01_Vexholt"], events.Take());

        // The jump to level 3 gives one PlayerLevelUp with the new level, but a PRRANK event for
        // each level on the way, 02 and 03. The ship then brings its own event and that of the
        // next track.
        PilotProgress.SetPlayerLevel(3);
        KnownShips.Unlock(ItemId.SHIP_12);
        Assert.Equal(
            [
                "PlayerLevelUp PlayerNewLevel=3",
                "PRRANK02",
                "PRRANK03",
                "ShipUnlocked ShipClass=D ShipLevel=12 ShipName=Renquil Petunia",
                "TestTrackUnlocked TrackID=02_Quormant",
            ],
            events.Take()
        );

        // A number that is too high keeps no later track from being told.
        Assert.Equal(1, Preferences.GetInt("PjAnFc_TeTrUnLe"));
        // The number was 1 with the tracks 01 and 02 told. As 2 it runs ahead of 03_Drelspire,
        // which must be told all the same when its ship is unlocked below.
        Preferences.SetInt("PjAnFc_TeTrUnLe", 2);
        _host.Restart(away: TimeSpan.FromHours(1));
        events = new EventRecorder(_host);
        _host.StartOnHub();
        // The end of the earlier session is told only at the next start, before the new beginning.
        // Its time varies, so only the start of the line is compared. The first two tracks must
        // not be told again.
        Assert.Collection(
            events.Take(),
            static end => Assert.StartsWith("SessionEnd SessionTime=", end),
            static begin => Assert.Equal("SessionBegin", begin)
        );
        KnownShips.Unlock(ItemId.SHIP_24);
        Assert.Contains("TestTrackUnlocked TrackID=03_Drelspire", events.Take());
    }

    [Fact]
    public void What_new_players_are_taught_is_told_once()
    {
        DataConsent.GiveConsent();
        Guidance.Begin();
        var events = new EventRecorder(_host);
        Scenes.Load(StartUpScenes.First);
        // Each check of the condition takes the events so far, so those before tutorial_start are
        // dropped on the way. The second that follows clears the stragglers.
        Assert.True(_host.AdvanceUntil(() => events.Take().Contains("tutorial_start")));
        _host.Advance(1);
        events.Take();
        // The second round repeats everything and must add no event. The lessons are counted in
        // the order of completion: Garage is step 1 and Printer step 2, both as a value and within
        // an event's name.
        for (int i = 0; i < 2; i++)
        {
            Welcome.HighestCompletedStage = Welcome.Stage.Merge;
            _host.Frame();
            Lessons.MarkAsCompleted(LessonId.Garage);
            Lessons.MarkAsCompleted(LessonId.Printer);
        }
        Assert.Equal(
            [
                "FTUECoreComplete IntroPlayed=Yes",
                "tutorial_complete",
                "FTUEModComplete StepsComplete=1 StepID=GarageFTUE",
                "FTUEModComplete1_GarageFTUE",
                "FTUEModComplete StepsComplete=2 StepID=PrinterFTUE",
                "FTUEModComplete2_PrinterFTUE",
            ],
            events.Take()
        );
    }

    /// <summary>
    /// 10 and 5 seconds are played with an hour away between them, so the difference must be 15.
    /// After the restart, up to 60 seconds are left for the start itself, far less than the 3600 of
    /// the absence.
    /// </summary>
    [Fact]
    public void The_time_of_play_goes_on_from_run_to_run_without_the_absences()
    {
        _host.StartOnHub();
        float before = TimeOfPlay();
        _host.Advance(10);
        _host.PutAway(TimeSpan.FromHours(1));
        _host.Advance(5);
        float after = TimeOfPlay();
        Assert.Equal(15, after - before, 0.5f);

        _host.Restart(away: TimeSpan.FromHours(1));
        _host.StartOnHub();
        Assert.InRange(TimeOfPlay(), after, after + 60);

        // Reads the clock from an event of its own. The recorder may run some frames to empty the
        // queue before that, which is one reason for the tolerance above.
        float TimeOfPlay()
        {
            var events = new EventRecorder(_host);
            GameEvents.Record(new TestEvent());
            return events.GameTime;
        }
    }

    [Fact]
    public void Money_of_one_source_is_told_as_one_sum()
    {
        _host.StartOnHub();
        _host.Advance(2);
        var events = new EventRecorder(_host);
        // Ten gains of 2 gems add up to the 20 told below. The idle coins neither appear as an
        // event nor close the sum, so nothing has been told yet.
        for (int i = 0; i < 10; i++)
            Wallet.GemsAdd(2, CurrencySource.REWARD_BOARD);
        Wallet.CoinsAdd(1000, CurrencySource.IDLE_INCOME);
        Assert.Empty(events.Take());
        // A gain from another source closes the sum of the first and starts its own. That one is
        // told once 1.1 seconds have passed without a further gain.
        Wallet.GemsAdd(5, CurrencySource.PREMIUM_STORE_AD);
        Assert.Equal(["MoneyGained Placement=Reward Board MoneyAmount=20 Type=Gems IdleIncome=0 CurrentTrack=Vexholt"], events.Take());
        _host.Advance(1.1);
        Assert.Equal(["MoneyGained Placement=Store Ad MoneyAmount=5 Type=Gems IdleIncome=0 CurrentTrack=Vexholt"], events.Take());

        // Spending, unlike gaining, is told at once and needs no time to pass.
        Wallet.GemsRemove(3, Wallet.CurrencySpendReason.PRINTER_UNLOCK);
        Wallet.PrinterKeyAdd(Rarity.EPIC, 1);
        ShipHues.SetShipHue(ItemId.SHIP_03, 0.5f, wasUserAction: true);
        Assert.Equal(
            [
                "MoneySpent Placement=Printer Unlock MoneyAmount=3 Type=Gems CurrentTrack=Vexholt",
                "PrinterRoomCardObtained CardType=EPIC",
                "ShipColourSaved ShipName=Briste Muffin Hue=0.5",
            ],
            events.Take()
        );

        // None of the three sources gives an event. The first is passed over silently, while the
        // other two log an error each, which Dispose then expects.
        foreach (var source in (CurrencySource[])[CurrencySource.FTUE, CurrencySource.TROPHY_ROAD, CurrencySource.DAILY_LOGIN_REWARD])
            Wallet.GemsAdd(1, source);
        _host.Advance(1.1);
        Assert.Empty(events.Take());
        _expectedErrors =
        [
            "[ProjectAnalyticsFacade] SendMoneyGained: Unexpected source: TROPHY_ROAD",
            "[ProjectAnalyticsFacade] SendMoneyGained: Unexpected source: DAILY_LOGIN_REWARD",
        ];
    }

    [Fact]
    public void Weapons_and_prints_are_told_with_the_time_between_them()
    {
        _host.StartOnHub();
        _host.Advance(10);
        Wallet.GemsAdd(1000, CurrencySource.DEBUG);
        var events = new EventRecorder(_host);
        // Three missiles of level 1 are enough for a fusion, so one is detected at once. After it
        // the seven new ones make another possible, ten seconds later.
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 3);
        Assert.True(OwnedWeapons.FuseWeapons(WeaponType.MISSILE, 1, CurrencyUnit.GEM));
        _host.Advance(10);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, 1, 7);
        PlayersPrinters.Printers[0].InsertKey(AddKey());
        // A day less leaves the print finished, so that the box can be claimed without waiting.
        PlayersPrinters.Printers[0].ReduceTimeRemaining(TimeSpan.FromDays(1));
        var told = events.Take().Where(static line => !IsDeed(line)).ToList();
        PlayersPrinters.Printers[0].Claim();
        // Events about the contents of the box come first, and depend on chance.
        told.Add(events.Take().Last(static line => !IsDeed(line)));
        // The price comes from the tables, so a new price there doesn't break the test.
        string cost = $"{GameData.Instance.GetWeaponFuseCost(1)}";
        Assert.Equal(
            [
                "WeaponFusionDetected WeaponGained=MISSILE TierGained=UNCOMMON",
                $"MoneySpent Placement=Fuse Weapons MoneyAmount={cost} Type=Gems CurrentTrack=Vexholt",
                $"WeaponFusion WeaponGained=MISSILE TierGained=UNCOMMON Cost={cost} CostType=Gems TotalTimesFusedThisWeapon=1 TotalTimesFusedEver=1",
                "WeaponFusionDetected WeaponGained=MISSILE TierGained=UNCOMMON GameplayTimeSinceLastAvailableFusion=10",
                "PrinterRoomCardObtained CardType=RARE",
                "PrintingRoomCardAssigned CardType=RARE",
                "PrintingRoomCardOpened CardType=RARE",
            ],
            told.Select(static line => Decimals().Replace(line, ""))
        );

        // Puts the key into the wallet just before the printer takes it, which is why "obtained"
        // is told before "assigned".
        static Rarity AddKey()
        {
            Wallet.PrinterKeyAdd(Rarity.RARE, 1);
            return Rarity.RARE;
        }
    }

    [Fact]
    public void Ads_and_purchases_are_told_when_they_are_over()
    {
        var (store, ads) = (new ScriptedStore(), new ScriptedAdNetwork());
        ShopPurchases.Store = store;
        AdSystems.Connect(new AdNetwork(ads));
        _host.Frame();
        Assert.True(AdMoments.IsRewardVideoReady);
        // This test never starts on the hub, so it adds the component that reports the statistics
        // itself.
        new SceneObject("statistics").Add<GameStatistics>();
        var events = new EventRecorder(_host);

        ShopPurchases.MakePurchase(
            GameData.Instance.PremiumStoreData.FindItemByProductId(ProductData.Instance.Products[0].ProductId)!,
            static _ => { }
        );
        // A cancelled purchase is told too, with its price. 4.99 EUR become 5.489 USD, which is a
        // rate of 1.1.
        store.Answer(PurchaseResult.FailCancelled);
        AdMoments.OfferRewardVideo(AdMoments.AdPlacementId.RV_FREE_SHIP_UPGRADE, static _ => { });
        // The revenue is told before the view, though the video is completed before it is paid
        // for. The view waits for what comes after the payment.
        ads.Tell(AdType.RewardVideo, "shown completed");
        ads.Game.OnPaid(ScriptedAdNetwork.Of(AdType.RewardVideo), 0.02m, "USD", "Somebody");
        ads.Tell(AdType.RewardVideo, "closed");
        _host.Advance(1);
        Assert.Equal(
            [
                $"InAppPurchase PurchaseID={ProductData.Instance.Products[0].ProductId} PurchaseCost=4.99 PurchaseCurrency=EUR PurchaseCostUSD=5.489 InteractionType=Cancel",
                "AdRevenue Platform=Scripted Source=Somebody UnitName=rewarded-video Type=RewardVideo Amount=0.02 Currency=USD",
                "AdView Placement=RV_FREE_SHIP_UPGRADE InteractionType=Completed",
                "RewardAdvertWatched Placement=RV_FREE_SHIP_UPGRADE LifetimeTotal=1 SessionTotal=1",
            ],
            events.Take()
        );
    }

    /// <summary>
    /// Each case gives the mode, the weapon and the expected lines. "#" stands for what differs
    /// between races: the player's score and whether a shot hit. In the championship the stage goes
    /// from 4 to 5, and with that the cup is complete; the quick race has no events of stages,
    /// challenges or cups.
    /// </summary>
    [Theory]
    [InlineData(
        GameModes.GameMode.Championship,
        WeaponType.MINES,
        "ChampionshipStageSelectComplete PlayerShipSlot1=SHIP_35 PlayerWeaponSlot1=MINES CurrentChampionship=VEXHOLT_2 CurrentChampionshipStage=4",
        "RaceWeaponFired WeaponType=MINES WeaponConnected=#",
        "ChampionshipStageComplete CurrentChampionship=VEXHOLT_2 CurrentChampionshipStage=5 RaceStageID=1 PlayerScore=# EnemyScore=0 PlayerFinalScore=# EnemyFinalScore=0 "
            + "PlayerWin=True PlayerShip=Vasken Harissa PlayerWeapon=MINES PlayerWeaponLevel=3 PlayerLevel=5 EnemyShip=Renquil Azalea EnemyWeapon=LEECH EnemyWeaponLevel=4 EnemyLevel=9",
        "ChallengeComplete ChallengeID=29",
        "ChampionshipComplete CurrentChampionship=06_Vexholt_Beta FirstComplete=True"
    )]
    [InlineData(
        GameModes.GameMode.QuickRace,
        WeaponType.BOMB,
        "RaceWeaponFired WeaponType=BOMB WeaponConnected=#",
        "QuickRaceEnd PlayerWin=True PlayerShip=Vasken Harissa PlayerWeapon=BOMB PlayerWeaponLevel=3 PlayerLevel=5 EnemyShip=Renquil Azalea EnemyWeapon=LEECH EnemyWeaponLevel=4 EnemyLevel=9"
    )]
    public void A_race_is_told_from_the_choice_of_ships_to_the_cup(GameModes.GameMode mode, WeaponType weapon, params string[] expected)
    {
        SamplePlayer.Champion.Create();
        _host.StartOnHub();
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_2)!;
        var race = cup.Races[4];
        // Index 4 is the fifth race. The copy keeps only its first challenge and makes the player
        // win, so that the result and the challenge told are certain. The tables themselves stay
        // as they are.
        RaceSession.Choose(cup, race with { Challenges = [race.Challenges[0] with { ForcePlayerWin = true }] }, mode);
        var events = new EventRecorder(_host);
        RaceSession.Begin([new Racer(ItemId.SHIP_35, 5, weapon, 3)]);
        Assert.True(_host.AdvanceUntil(static () => RaceSession.IsRaceInProgress));
        Assert.Equal("Vexholt", EconomyStatistics.CurrentTrack);
        Assert.True(new RacingPlayer(_host).Race());
        // Splits the lines in two: achievements and goals under true, the rest under false. Only
        // the rest is compared word for word; for the championship there must be at least one of
        // the others.
        var told = events.Take().ToLookup(IsDeed);
        if (mode == GameModes.GameMode.Championship)
            Assert.NotEmpty(told[true]);
        // This text is the end of both "PlayerScore=" and "PlayerFinalScore=" with the number, so
        // one replacement covers both.
        string score = $"Score={RaceSession.Current!.Scoreboard.TotalPointsPlayer}";
        // Once hits and misses look alike, Distinct leaves one line for however many shots were
        // fired.
        Assert.Equal(
            string.Join('\n', expected),
            string.Join('\n', told[false].Select(line => HitOrMiss().Replace(line.Replace(score, "Score=#"), "Connected=#")).Distinct())
        );
    }

    /// <summary>True for events about achievements and goals, which depend on the tables and the day.</summary>
    private static bool IsDeed(string line) =>
        line.StartsWith("AchievementComplete AchiClaimed=", StringComparison.Ordinal)
        || line.StartsWith("GoalsComplete GoalComplete=", StringComparison.Ordinal);

    /// <summary>
    /// Cuts the decimals off without rounding, so that 10.02 becomes 10 and a few frames more don't
    /// matter.
    /// </summary>
    [GeneratedRegex(@"\.\d+")]
    private static partial Regex Decimals();

    [GeneratedRegex("Connected=(True|False)")]
    private static partial Regex HitOrMiss();
}
