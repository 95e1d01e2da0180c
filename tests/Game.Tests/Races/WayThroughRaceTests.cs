using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using StatTier = Quennarvolt.Game.Races.Championship.ControllerRaceStatBoost.StatTier;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Plays from the hub through the menus and a race, and back.</summary>
public sealed class WayThroughRaceTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void A_quick_race_leads_from_the_hub_over_the_cards_back_to_the_menu()
    {
        Start(SamplePlayer.Champion);
        ControllerRaceStatBoost.AddBoost(StatTier.Tier3);
        Tap("Quick race");
        TakeBestShip();
        Tap("Boost 3");
        Tap("Confirm");
        Assert.Equal(1, ControllerRaceStatBoost.GetNumBoosts(StatTier.Tier3));

        WinRace();
        Assert.Equal(0, ControllerRaceStatBoost.GetNumBoosts(StatTier.Tier3));
        Assert.Equal(1, ControllerProgression.NumQuickRaceWins);
        Tap("Card 1");
        Tap("Collect");
        Tap("No");
        WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        Tap("Back");
        Assert.True(ScreenMainUI.Instance!.IsShowing);
    }

    [Fact]
    public void A_beaten_boss_opens_the_next_cup_before_the_eyes_of_the_player()
    {
        Start(SamplePlayer.Champion);
        ControllerChampionship.SetNumRacesWon(CupId.VEXHOLT_1, 4);
        Tap("Championship");
        Tap("VEXHOLT_1");
        Tap("Race 5");
        HearOut();
        TakeBestShip();
        Tap("Confirm");
        WinRace();
        Assert.Equal(3, RewardPicks.Left);
        for (int card = 1; card <= 3; card++)
        {
            Tap($"Card {card}");
            Tap("Collect");
        }
        Tap("No");

        WaitFor(static () => ScreenChampionshipCupSelect.Instance!.IsShowing);
        Assert.True(UIInputBlocker.IsInputBlocked);
        WaitFor(static () => !UIInputBlocker.IsInputBlocked);
        Tap("QUORMANT_1");
        Assert.Equal(CupId.QUORMANT_1, ScreenChampionshipRaceSelect.Instance!.Cup.Id);
    }

    [Fact]
    public void A_race_that_the_player_leaves_is_lost_and_nothing_more()
    {
        Start(SamplePlayer.Champion);
        Tap("Quick race");
        TakeBestShip();
        Tap("Confirm");
        WaitFor(static () => ControllerRace.IsRaceInProgress);
        WaitFor(static () => ControllerRace.ChallengeBehaviour!.State == ChallengeBehaviour.ChallengeState.Racing);
        _host.Press(Key.Back);
        float Progress() => ControllerRace.ChallengeBehaviour!.OpponentShip!.Fight.Progress;
        float before = Progress();
        _host.Advance(1);
        Assert.Equal(before, Progress(), 0.001f);
        Tap("Yes");
        WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        Assert.Equal((0, false), (ControllerProgression.NumQuickRaceWins, RewardPicks.AreWaiting));
    }

    private void Start(SamplePlayer player)
    {
        player.Create();
        new SensiblePlayer(_host).Start();
        WaitFor(static () => ScreenHelper.HudOnTop);
        Tap("Tab RACE_AREA");
    }

    private void TakeBestShip()
    {
        _host.Drag("Token 1", onto: "Round 1");
        _host.Advance(1);
        Tap("Confirm");
    }

    /// <summary>Bosses like to talk.</summary>
    private void HearOut()
    {
        _host.Press(Key.Back);
        _host.Advance(1);
    }

    /// <summary>Until the cards lie there.</summary>
    private void WinRace()
    {
        WaitFor(static () => ControllerRace.IsRaceInProgress);
        ControllerRace.ChallengeBehaviour!.OpponentShip!.ActorDataShip.ShipSpeedOverride = 0.5f;
        Assert.True(new RacingPlayer(_host).Race());
        WaitFor(static () => !ScreenRaceResults.Instance!.IsIntroSequenceRunning);
        Tap("Continue");
        WaitFor(static () => ScreenRewardBoard.Instance is { IsShowing: true, IsIntroSequenceRunning: false });
    }

    /// <summary>Things take a moment to come and go.</summary>
    private void Tap(string element)
    {
        _host.Tap(element);
        _host.Advance(2);
    }

    private void WaitFor(Func<bool> condition) => Assert.True(_host.AdvanceUntil(condition, maxSeconds: 120));
}
