/*
 * Plays whole ways through the game in a headless host, from the race menu over the choice of
 * ships, the race and the reward cards back to the menus, and checks screens, sounds, income and
 * progress on the way. A test taps elements by name or calls RaceSession directly, then lets time
 * pass until a condition on a screen or round holds. BeginQuickRace and WinRace join up for a
 * complete race: the first has to start at the race menu, the second ends with the cards on the
 * board. Screens, session and progress are static state that the constructor sets up through the
 * sample player.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Races.Rivals;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Plays from the hub through the menus and a race, and back.</summary>
public sealed class WayThroughRaceTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly PlayerBetweenRaces _player;

    /// <summary>
    /// Ends at the race menu with no race chosen, so each test picks its own way in from there.
    /// </summary>
    public WayThroughRaceTests()
    {
        _player = new PlayerBetweenRaces(_host);
        SamplePlayer.Champion.Create();
        _player.GoToRaces();
    }

    /// <summary>
    /// Checks for errors while the host still exists, so a fault during play fails the test even if
    /// its assertions held.
    /// </summary>
    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// The last race of the cup is taken because its victory is followed by a story. Once that is
    /// skipped, one second is the limit for the music to change.
    /// </summary>
    [Fact]
    public void Who_skips_the_story_after_a_race_hears_the_next_music_at_once()
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        EvenRace.Begin(cup, cup.Races[^1]);
        _player.WaitFor(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        RaceSession.Round!.Decide(isWon: true);
        // Waits for the end of the tween too, so that the key meets a popup that is fully open.
        _player.WaitFor(static () => ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false });
        _host.Press(Key.Back);

        _host.Advance(1);
        Assert.Equal("MUSIC_RACE_COMPLETE", SoundSystem.Instance!.CurrentMusic?.MusicGroupName);
    }

    /// <summary>
    /// SecondsToStart stays null until the countdown runs. The limit of four seconds is what tells
    /// a skipped introduction from one that was simply waited out.
    /// </summary>
    [Fact]
    public void A_tap_in_the_middle_of_the_picture_skips_the_introduction_of_the_racers()
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        EvenRace.Begin(cup, cup.Races[0]);
        _player.WaitFor(static () => ScreenRace.Instance is { IsShowing: true, IsTweening: false });
        _host.Advance(0.5);
        _host.Tap("ScreenRace/Track");
        Assert.True(_host.AdvanceUntil(static () => RaceSession.Round!.SecondsToStart is not null, 4));
    }

    /// <summary>
    /// Follows one boost and one achievement through a full race. The boost is still in stock after
    /// the confirmation and is gone once the race has been won.
    /// </summary>
    [Fact]
    public void A_quick_race_leads_from_the_hub_over_the_cards_back_to_the_menu()
    {
        RaceBoosts.AddBoost(StatTier.Tier3);
        // Two quick races are counted in advance, so that the one won here is enough for the
        // achievement.
        PlayerDeeds.Count<AchievementCompleteQuickRaces>(times: 2);
        _player.Tap("Quick race");
        _player.Equip();
        _player.Tap("Boost 3");
        _player.Tap("Confirm");
        Assert.Equal(1, RaceBoosts.GetNumBoosts(StatTier.Tier3));

        WinRace();
        Assert.Equal(0, RaceBoosts.GetNumBoosts(StatTier.Tier3));
        Assert.Equal(1, PilotProgress.NumQuickRaceWins);
        Assert.Equal(2, _player.PickCards());
        _player.WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        Assert.IsType<AchievementCompleteQuickRaces>(ScreenAchievementEarned.Instance!.Achievement!.Achievement);
        // The achievement lies over the race menu, which must already be fully visible beneath it.
        Assert.True(ScreenRaceMenu.Instance is { IsShowing: true, Alpha: 1 });
        _player.Tap("Back");
        Assert.True(ScreenMainUI.Instance!.IsShowing);
    }

    /// <summary>
    /// Turns the credits from both sources back into seconds of earning and compares them with the
    /// time played. Income lost between two races, or paid twice, would make the sums differ.
    /// </summary>
    [Fact]
    public void What_the_ships_earn_during_a_race_comes_in_after_it_even_if_the_next_one_begins_at_once()
    {
        var gained = new Dictionary<Wallet.CurrencySource, double>();
        // Sums up credits by source. Other currencies add zero, so they don't distort the sums.
        Wallet.Gained += (amount, unit, source) =>
            gained[source] = gained.GetValueOrDefault(source) + (unit == CurrencyUnit.CREDIT ? amount : 0);
        double start = Clock.RealTime;
        double introduced = 0;
        Race();
        // The second race begins while rewards of the first are still flying in, which is the
        // moment when income could get lost.
        _player.WaitFor(static () => ScreenLayerReward.Instance!.Flights.Instances.Any());
        _host.Advance(0.4);
        Race();
        _host.Advance(4);

        // Credits divided by credits per second give the seconds that were paid for. With 50
        // credits at 5 a second, for example, that is 10 seconds.
        double hub = gained[Wallet.CurrencySource.IDLE_INCOME] / Earnings.GetEarningsPerSecond(TrackId.VEXHOLT);
        // Income from the races is paid at the offline rate and multiplied by a bonus, so both
        // have to be divided out to get seconds.
        double races =
            gained[Wallet.CurrencySource.OFFLINE_EARNINGS]
            / GameData.Instance.OfflineEarningsBonusMultiplierRewardVid
            / Earnings.GetEarningsPerSecond(TrackId.VEXHOLT, getOfflineEarnings: true);
        // Time spent on introductions is taken off, as it brings no income that the test could
        // count.
        double played = Clock.RealTime - start - introduced;
        // At least 20 seconds must come from the races, so that the sum below can't be met by
        // income from the hub alone.
        Assert.InRange(races, 20, played);
        Assert.Equal(played, hub + races, tolerance: 2);

        void Race()
        {
            // The clock is subtracted at the start of the introduction and added at its end, which
            // leaves the length. From 10 to 16 seconds, for example, the change is -10 + 16 = 6,
            // and a second race adds to that.
            BeginQuickRace();
            // The grid is still there while the racers are introduced, but nobody sees its coins.
            introduced -= Clock.RealTime;
            // The grid is gone once the track has taken the place of the hub, which ends the time
            // to be left out.
            _player.WaitFor(static () => GridIncome.Instance.CurrentGrid is null);
            introduced += Clock.RealTime;
            WinRace();
            Assert.Equal(2, _player.PickCards());
        }
    }

    /// <summary>
    /// The hours pass while the race is on, and the player leaves it only afterwards. The offer
    /// must still appear within five seconds of closing the race menu.
    /// </summary>
    [Fact]
    public void Who_leaves_the_game_alone_for_hours_during_a_race_can_still_multiply_what_the_ships_earned()
    {
        _player.Tap("Quick race");
        _player.Tap("Quick start");
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        _host.PutAway(TimeSpan.FromHours(3));
        RaceSession.Leave();
        _player.WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        _host.Advance(2);
        _player.Tap("Back");
        Assert.True(_host.AdvanceUntil(static () => ScreenOfflineEarnings.Instance!.IsShowing, 5));
    }

    /// <summary>
    /// The round is decided and one racer is already through when the player leaves, so a result is
    /// close. The other ship must not bring it about while the track is being left.
    /// </summary>
    [Fact]
    public void Who_leaves_shortly_before_the_end_gets_no_result_any_more()
    {
        _player.Tap("Quick race");
        _player.Tap("Quick start");
        _player.WaitFor(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        var round = RaceSession.Round!;
        round.Decide(isWon: true);
        _player.WaitFor(() => round.HasAnyRacerFinished);
        // The counter is attached before leaving, so that a result during the whole way back to
        // the menu is counted.
        int results = 0;
        RaceSession.RoundFinished += _ => results++;
        RaceSession.Leave();
        // The track is still there for longer than the other ship would need.
        Clock.RequestTimeScale(this, 8);
        _player.WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        // The request is made in the name of this test and has to be released under the same name,
        // or time would go on running fast.
        Clock.ReleaseTimeScale(this);
        Assert.Equal(0, results);
    }

    /// <summary>
    /// Each case leaves just before its sound is due and then listens until the menu is open.
    /// </summary>
    [Theory]
    [InlineData("the start", SoundGroups.CountdownGo)]
    [InlineData("the fanfare", "RACE_WIN")]
    public void Who_leaves_shortly_before_something_does_not_hear_it(string moment, string sound)
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        EvenRace.Begin(cup, cup.Races[0]);
        // Stops in the last half second of the countdown. The case of the start leaves right here,
        // and the other one plays on.
        _player.WaitFor(static () => RaceSession.Round is { SecondsToStart: > 0 and < 0.5f });
        var round = RaceSession.Round!;
        if (moment == "the fanfare")
        {
            _player.WaitFor(() => round.State == Round.RoundState.Racing);
            round.Decide(isWon: true);
            _player.WaitFor(() => round.State == Round.RoundState.Results);
            // The fanfare comes some time after the results begin, so the player waits a little
            // before leaving.
            _host.Advance(1.5);
        }
        RaceSession.Leave();

        bool isHeard = false;
        // Listens during the whole way back, since a short sound could be over before the menu
        // opens. Once heard, it stays noted.
        _player.WaitFor(() =>
        {
            isHeard |= SoundSystem.Instance!.PlayingSFX.Any(playing => playing.Effect?.SoundGroupName == sound);
            return ScreenChampionshipRaceSelect.Instance is { IsShowing: true, IsTweening: false };
        });
        Assert.False(isHeard);
    }

    /// <summary>
    /// The sound is checked before leaving as well. Otherwise its absence afterwards would prove
    /// nothing.
    /// </summary>
    [Fact]
    public void Whoever_leaves_before_the_start_hears_no_engine_any_more()
    {
        _player.Tap("Quick race");
        _player.Tap("Quick start");
        _player.WaitFor(static () => RaceSession.Round is { SecondsToStart: > 0 });
        Assert.True(IsPoweringUp());
        RaceSession.Leave();
        _player.WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        Assert.False(IsPoweringUp());

        static bool IsPoweringUp() =>
            SoundSystem.Instance!.PlayingSFX.Any(static sound => sound.Effect?.SoundGroupName == SoundGroups.RaceIntroPowerUp);
    }

    /// <summary>
    /// Goes through three starts: the first shows the hint and is launched in time, the second
    /// shows none and is launched late, and the third must still show none.
    /// </summary>
    [Fact]
    public void The_start_tells_when_to_press_until_the_player_has_done_so_in_time()
    {
        Assert.Equal("UI.RACE.LAUNCH_WHEN", HintAtStart());
        _player.WaitFor(static () => RaceSession.Round is { IsPerfectMoment: true });
        LaunchAndLeave();
        Assert.Null(HintAtStart());
        // A late start later on takes nothing from what the player knows.
        _player.WaitFor(static () => RaceSession.Round is { SecondsToStart: 0 });
        // The countdown has reached zero, so a press one second later is too late to be perfect.
        _host.Advance(1);
        LaunchAndLeave();
        Assert.Null(HintAtStart());

        // Presses at the moment the caller has waited for and returns to the race menu, where the
        // next HintAtStart has to begin.
        void LaunchAndLeave()
        {
            _host.Press(Key.Confirm);
            RaceSession.Leave();
            _player.WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
            _host.Advance(2);
        }

        // Begins a race from the menu and stays in its countdown. The caller has to leave that
        // race before asking for the hint again.
        string? HintAtStart()
        {
            _player.Tap("Quick race");
            _player.Tap("Quick start");
            _player.WaitFor(static () => RaceSession.Round is { SecondsToStart: > 0 });
            // One frame lets the button set its hint for the countdown that has just begun.
            _host.Frame();
            return World.FindFirst<PerfectStartButton>()!.HintKey;
        }
    }

    /// <summary>
    /// The second tap must neither close the story nor open the choice of ships.
    /// </summary>
    [Fact]
    public void Two_quick_taps_on_a_race_do_not_skip_its_story()
    {
        _player.Tap("Championship");
        _player.Tap("VEXHOLT_1");
        _player.WaitFor(static () => ScreenChampionshipRaceSelect.Instance is { IsShowing: true, IsTweening: false });
        // The clicks are raised on the button itself with no frame in between, so the second comes
        // before the screens can change.
        for (int i = 0; i < 2; i++)
            ScreenChampionshipRaceSelect.Instance!.Buttons[0].OnClicked();
        _host.Advance(1);
        Assert.Equal((true, false), (ScreenComicPopup.Instance!.IsShowing, ScreenSelectShips.Instance!.IsShowing));
    }

    /// <param name="isRestarted">The game ends while the cards are on the board.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_beaten_boss_opens_the_next_cup_before_the_eyes_of_the_player(bool isRestarted)
    {
        // Four wins leave the fifth race as the next one, which is the boss.
        CupProgress.SetNumRacesWon(CupId.VEXHOLT_1, 4);
        _player.Tap("Championship");
        _player.Tap("VEXHOLT_1");
        _player.Tap("Race 5");
        _player.Equip();
        _player.Tap("Confirm");
        WinRace();
        Assert.Equal(6, RewardPicks.Left);
        if (isRestarted)
        {
            // The picks have to outlast the restart: the board must come back by itself, and six
            // cards must still be there to take.
            _host.Restart();
            _host.StartOnHub();
            _player.WaitFor(static () => ScreenRewardBoard.Instance is { IsShowing: true, IsIntroSequenceRunning: false });
        }
        Assert.Equal(6, _player.PickCards());
        _player.HearOut();

        if (isRestarted)
        {
            // After a restart there is no open race menu to return to, so the player goes by the
            // tab of the hub.
            _player.WaitFor(static () => ScreenStack.IsHubUncovered);
            _player.Tap("Tab RACE_AREA");
            _host.Tap("Championship");
        }
        else
        {
            // The victory isn't seen before it is celebrated.
            _player.WaitFor(static () => ScreenChampionshipRaceSelect.Instance!.IsShowing);
            Assert.False(ScreenChampionshipRaceSelect.Instance!.Buttons[^1].IsWon);
            // Who taps beside the achievement doesn't get into the race below it.
            _player.WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
            _host.TapAt(new Vector2(360, 300));
        }
        _player.WaitFor(static () => ScreenChampionshipCupSelect.Instance!.IsShowing);
        // The player looks at all cups first.
        _host.Advance(1.5);
        // Whoever ends the game before that finds the cup open.
        Assert.Equal(
            (!isRestarted, isRestarted),
            (UIInputBlocker.IsInputBlocked, ScreenChampionshipCupSelect.Instance!.Buttons[1].IsUnlocked)
        );
        // The end of the block marks the end of the opening, and only then can the cup be tapped.
        _player.WaitFor(static () => !UIInputBlocker.IsInputBlocked);
        _player.Tap("QUORMANT_1");
        Assert.Equal(CupId.QUORMANT_1, ScreenChampionshipRaceSelect.Instance!.Cup.Id);
    }

    /// <summary>
    /// Ships and weapons are chosen and then given up with the back button. The second visit has to
    /// start in the phase of ships with nothing chosen.
    /// </summary>
    [Fact]
    public void Each_visit_to_the_choice_of_ships_begins_anew()
    {
        _player.Tap("Championship");
        _player.Tap("VEXHOLT_1");
        _player.Tap("Race 1");
        _player.Equip();
        _player.Tap("Back");
        _player.Tap("Race 1");
        _player.HearOut();
        _player.WaitFor(static () => ScreenSelectShips.Instance is { IsShowing: true, IsTweening: false });
        var loadout = ScreenSelectShips.Instance!.Loadout;
        Assert.True(loadout is { Phase: SelectionPhase.Ship, Ships.IsEmpty: true, Weapons.IsEmpty: true });
    }

    /// <summary>
    /// Back is tapped straight after the gems, with no wait by the test in between. The shop must
    /// open all the same.
    /// </summary>
    [Fact]
    public void Nobody_turns_back_on_the_way_to_the_shop()
    {
        _player.Tap("Quick race");
        _host.Tap("ScreenLayerStatsPanel/Gems");
        _host.Tap("Back");
        _player.WaitFor(static () => ScreenPremiumStore.Instance is { IsShowing: true, IsTweening: false });
    }

    /// <param name="isWidened">The player makes the window wide in between.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_gives_up_a_race_of_three_rounds_can_prepare_one_of_a_single_round(bool isWidened)
    {
        _player.Tap("Championship");
        _player.Tap("VEXHOLT_1");
        _player.Tap("Race 1");
        _player.HearOut();
        _player.WaitFor(static () => ScreenSelectShips.Instance is { IsShowing: true, IsTweening: false });
        // Placing one token is enough to leave a half-filled loadout for several rounds behind.
        _host.Drag("Token 1", onto: "Round 1");
        _host.Advance(2);
        // Shows that the token was really accepted, as the prompt has moved on to the next round.
        Assert.Equal(1, ScreenSelectShips.Instance!.PromptedRound);
        // Goes back from the choice of ships over the races and the cups to the race menu.
        for (int menu = 0; menu < 3; menu++)
            _player.Tap("Back");
        // A new size makes the screens lay themselves out again, and the old rounds must not
        // return with that.
        if (isWidened)
            _host.Resize(1920, 1080);
        _host.Advance(0.1);
        _player.Tap("Quick race");
        _player.Equip();
        Assert.Equal(1, ScreenSelectShips.Instance.Loadout.Rounds);
    }

    /// <summary>
    /// Visits the same race twice. The win is written to the progress in between, so the only
    /// difference is whether the race has been won.
    /// </summary>
    [Fact]
    public void The_story_comes_before_a_race_until_that_is_won()
    {
        _player.Tap("Championship");
        _player.Tap("VEXHOLT_1");
        _player.Tap("Race 1");
        Assert.Equal((true, false), (ScreenComicPopup.Instance!.IsShowing, ScreenSelectShips.Instance!.IsShowing));
        // The back key skips the story and leads on to the choice of ships, not back to the races.
        _host.Press(Key.Back);
        _player.WaitFor(static () => ScreenSelectShips.Instance is { IsShowing: true, IsTweening: false });
        _player.HearOut();
        _player.Tap("Back");
        CupProgress.SetNumRacesWon(CupId.VEXHOLT_1, 1);
        _player.Tap("Race 1");
        Assert.Equal((false, true), (ScreenComicPopup.Instance.IsShowing, ScreenSelectShips.Instance.IsShowing));
    }

    /// <summary>
    /// The same tap is made with and without the block. The second one proves that the flag was hit
    /// and that only the block held it back.
    /// </summary>
    [Fact]
    public void Nobody_leaves_by_the_flag_while_the_back_button_is_blocked()
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        _player.WaitFor(static () => RaceSession.Round!.State == Round.RoundState.Racing);
        BackButton.BlockBackButton(true, this);
        _host.Tap("Way out/Leave");
        Assert.False(ScreenMessagePopup.Instance is { IsShowing: true });
        // The block is lifted with the same owner that set it.
        BackButton.BlockBackButton(false, this);
        _host.Tap("Way out/Leave");
        Assert.True(ScreenMessagePopup.Instance is { IsShowing: true });
    }

    /// <summary>
    /// Leaves once by the flag and once by the key, and then checks that the race stood still, that
    /// nothing was won and that the hub is alive again.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_race_that_the_player_leaves_is_lost_and_nothing_more(bool isByMouse)
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        _player.WaitFor(static () => RaceSession.Round!.State == Round.RoundState.Racing);
        if (isByMouse)
            _host.Tap("Way out/Leave");
        else
            _host.Press(Key.Back);
        // Gives the question a moment to open before the progress is measured.
        _host.Advance(0.2);
        float Progress() => RaceSession.Round!.OpponentShip!.Fight.Progress;
        float before = Progress();
        _host.Advance(1);
        // The rival must not fly on while the question is open, nor after the answer while the
        // track is being left.
        Assert.Equal(before, Progress(), 0.001f);
        _host.Tap("Yes");
        _host.Advance(1.5);
        Assert.Equal(before, Progress(), 0.001f);
        _player.WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        Assert.Equal((0, false), (PilotProgress.NumQuickRaceWins, RewardPicks.AreWaiting));
        _host.Advance(2);
        // Income and the player's ships in the hub have to come back, which shows that leaving has
        // not kept the hub at rest.
        IdleIncome.AssertComesIn(_host);
        _host.Advance(2);
        Assert.Contains(ActorRegister.Ships, static ship => ship.Allegiance == Allegiance.Player);
    }

    /// <summary>
    /// Compares the marker with the rival's place on the screen after each frame. A marker placed
    /// before the camera moves would lag behind by more than the one unit allowed.
    /// </summary>
    [Fact]
    public void The_aim_lies_on_the_rival_however_fast_the_camera_flies()
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        var ship = RaceSession.Round!.PlayerShip!;
        // The launch is set directly, so that the test needn't press at the start.
        RaceSession.Round.PlayerLaunched = true;
        ship.AttachWeapon(WeaponType.MISSILE, 1);
        var marker = World.FindFirst<TargetMarker>()!;
        _player.WaitFor(() => marker.Fade.Alpha == 1);
        int framesSeen = 0;
        for (int i = 0; i < 100; i++)
        {
            _host.Frame();
            // Frames without a target have nothing to compare and are passed over.
            if ((ship.Weapon as WeaponBase)?.Target.OrNone() is not { } target)
                continue;
            var rival = SceneCameras.ActiveCamera!.WorldToScreen(target.TargetTrans.Position);
            var frame = marker.Rect;
            // A point with a depth of zero or less isn't in front of the camera, so its screen
            // position can't be used. The rest is turned into the space of the marker's parent,
            // where LocalPosition is measured.
            if (rival.Z <= 0 || !frame.ParentRect!.ScreenToLocal(new Vector2(rival.X, rival.Y), out var place))
                continue;
            Assert.InRange(Vector3.Distance(new Vector3(place, 0), frame.LocalPosition), 0, 1);
            framesSeen++;
        }
        // At least ten frames must have been compared, or the test could pass by skipping nearly
        // everything.
        Assert.InRange(framesSeen, 10, 100);
    }

    /// <summary>
    /// Holds the lock and the remark on the screen together and looks for an overlap of their areas
    /// in each counted frame.
    /// </summary>
    [Fact]
    public void What_the_rival_says_can_be_read_while_the_aim_is_locked()
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        var round = RaceSession.Round!;
        round.PlayerLaunched = true;
        round.PlayerShip!.RemoveWeapon();
        // The pilot is kept from firing, so that the lock lasts long enough to be looked at.
        round.PlayerShip.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        var (framesSeen, framesCovered) = (0, 0);
        while (round.State == Round.RoundState.Racing && framesSeen < 100)
        {
            // The remark is asked for anew in each frame, as it would otherwise fade before enough
            // frames are counted.
            round.OpponentShip!.ShowSpeechBubble(positive: true);
            _host.Frame();
            // Only frames with the lock present and the remark fully visible count.
            if (Elements.Find("Target/Locked") is not { } plate || World.FindFirst<SpeechBubble>() is not { Fade.Alpha: 1 } remark)
                continue;
            framesSeen++;
            framesCovered += remark.Ground!.Rect.GetScreenArea().Overlaps(plate.GetScreenArea()) ? 1 : 0;
        }
        // The first number guards against a round that ended too early, and the second tells that
        // no counted frame had an overlap.
        Assert.Equal((100, 0), (framesSeen, framesCovered));
    }

    /// <summary>
    /// A slow rival falls behind and out of the picture, while it is hit in each frame until the
    /// sign shows.
    /// </summary>
    [Fact]
    public void A_hit_out_of_sight_is_told_at_the_edge_of_the_picture()
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        var round = RaceSession.Round!;
        (round.PlayerLaunched, round.OpponentShip!.ActorDataShip.SpeedFactor) = (true, 0.4f);
        var sign = World.FindFirst<HitSign>()!;
        bool isSeen = false;
        while (round.State == Round.RoundState.Racing && sign.Fade.Alpha == 0)
        {
            round.OpponentShip.TakeDamage(new Impact(1, round.OpponentShip.Position));
            _host.Frame();
            // The place is taken after the frame, so when the loop ends it belongs to the frame in
            // which the sign appeared.
            var place = SceneCameras.ActiveCamera!.WorldToScreen(round.OpponentShip.TargetPos);
            // In sight means in front of the camera and within the safe area.
            isSeen = place.Z > 0 && Screen.SafeArea.Contains(new Vector2(place.X, place.Y));
        }
        Assert.Equal((true, false), (sign.Fade.Alpha > 0, isSeen));
    }

    /// <summary>
    /// Hits the rival twice with a pause in which the display fades. The second display must hold
    /// the sum of both hits and not just the last one.
    /// </summary>
    [Fact]
    public void Hits_tell_how_much_time_they_have_cost_in_the_whole_round()
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        var round = RaceSession.Round!;
        round.PlayerLaunched = true;
        var (ours, theirs) = (ScreenRace.Instance!.RacerInfoPlayer.TimeLost, ScreenRace.Instance.RacerInfoOpponent.TimeLost);
        var table = GameData.Instance;
        // A hit slows a ship to a share of its speed for some time, so the loss is the missing
        // share times that time, then weighted. A share of 0.75 for 2 seconds, for example, costs
        // 0.5 seconds before the weight.
        float secondsOfHit = EarnedLead.WeightOfHits * (1 - table.DamageShieldHitModMultiplier) * table.DamageShieldHitModTime;
        Hit();
        Assert.Equal((0, 1), (ours.Fade.Alpha, theirs.Fade.Alpha));
        // The display has to be gone before the second hit, so that its return can be told from
        // the first showing.
        _host.Advance(2);
        Assert.Equal(0, theirs.Fade.Alpha);
        Hit();
        Assert.Equal(1, theirs.Fade.Alpha);
        Assert.Equal(2 * secondsOfHit, theirs.Seconds, tolerance: 0.02f);

        // Deals one point of damage and gives the display a second to fade in fully.
        void Hit()
        {
            round.OpponentShip!.TakeDamage(new Impact(1, round.OpponentShip.Position));
            _host.Advance(1);
        }
    }

    /// <summary>
    /// Presses back twice after the finish: during the results it must not ask anything, and once
    /// the points are counted it must lead on to the results of the race.
    /// </summary>
    [Fact]
    public void Nobody_is_asked_whether_to_lose_a_race_that_is_over()
    {
        BeginQuickRace();
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        // The slower rival lets the round end without any steering by the test.
        RaceSession.Round!.OpponentShip!.ActorDataShip.SpeedFactor = 0.8f;
        _player.WaitFor(static () => RaceSession.Round!.State == Round.RoundState.Results);
        _host.Press(Key.Back);
        Assert.False(ScreenMessagePopup.Instance!.IsShowing);
        _player.WaitFor(static () => ScreenRace.Instance!.RoundResultPanel is { Object.IsActiveInHierarchy: true, IsCounted: true });
        _host.Press(Key.Back);
        _player.WaitFor(static () => ScreenRaceResults.Instance!.IsShowing);
    }

    /// <summary>
    /// Here back is pressed while the points are still being counted, and it must open the
    /// question, whose answer leads to the choice of races.
    /// </summary>
    [Fact]
    public void A_race_can_be_left_while_the_points_of_a_round_are_counted()
    {
        _player.Tap("Championship");
        _player.Tap("VEXHOLT_1");
        _player.Tap("Race 1");
        _player.Equip();
        _player.Tap("Confirm");
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        RaceSession.Round!.OpponentShip!.ActorDataShip.SpeedFactor = 0.8f;
        _player.WaitFor(static () => ScreenRace.Instance!.RoundResultPanel.Object.IsActiveInHierarchy);
        // Long enough for the panel to have begun, but early enough that the points are still
        // being counted.
        _host.Advance(0.7);
        _host.Press(Key.Back);
        _host.Advance(0.4);
        _host.Tap("Yes");
        _player.WaitFor(static () => ScreenChampionshipRaceSelect.Instance is { IsShowing: true, IsTweening: false });
    }

    /// <summary>
    /// Needs the race menu to be open, and returns right after the confirmation. The race may still
    /// be loading then, so callers wait for it themselves.
    /// </summary>
    private void BeginQuickRace()
    {
        _player.Tap("Quick race");
        _player.Equip();
        _player.Tap("Confirm");
    }

    /// <summary>Wins the race and goes on until the cards are on the board.</summary>
    private void WinRace()
    {
        // The round and its ships can be reached only once the race is in progress.
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
        // At half speed the rival can't spoil the victory that the callers count on.
        RaceSession.Round!.OpponentShip!.ActorDataShip.SpeedFactor = 0.5f;
        Assert.True(new RacingPlayer(_host).Race());
        // The button is tapped only after the introduction of the results has ended, and the board
        // is awaited in the same way, so that callers can pick cards at once.
        _player.WaitFor(static () => !ScreenRaceResults.Instance!.IsIntroSequenceRunning);
        _player.Tap("Continue");
        _player.WaitFor(static () => ScreenRewardBoard.Instance is { IsShowing: true, IsIntroSequenceRunning: false });
    }
}
