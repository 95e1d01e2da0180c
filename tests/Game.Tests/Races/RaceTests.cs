using Quennarvolt.Content;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Sound;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Whole races, round by round, without the screens around them.</summary>
public sealed class RaceTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(ItemId.SHIP_60, 3)]
    [InlineData(ItemId.SHIP_01, 0)]
    public void A_race_of_the_championship_counts_when_its_last_round_is_over(ItemId ship, int roundsWon)
    {
        var results = new List<(bool IsWon, bool IsNewlyWon)>();
        ControllerRace.CupRaceFinished.Add((_, _, isWon, isNewlyWon) => results.Add((isWon, isNewlyWon)));
        Fly(CupId.VEXHOLT_1, raceIndex: 0, ControllerGameMode.GameMode.Championship, ship);

        bool isWon = roundsWon > 0;
        Assert.Equal(roundsWon, ControllerRace.Current!.Scoreboard.NumRacesWonByPlayer);
        Assert.Equal(isWon, ControllerRace.Current!.Scoreboard.TotalPointsPlayer >= 300);
        Assert.Equal((isWon, isWon), results.Single());
        Assert.Equal(roundsWon, RewardPicks.Left);
        _host.Restart();
        Assert.Equal(isWon, ControllerChampionship.GetRaceWon(CupId.VEXHOLT_1, 0));
        Assert.Equal(roundsWon, RewardPicks.Left);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_boss_is_beaten_on_a_whole_lap_for_three_cards_and_opens_the_next_cup_once(bool wasBeaten)
    {
        if (wasBeaten)
            ControllerChampionship.SetRaceWon(CupId.VEXHOLT_1, raceIndex: 4);
        Fly(CupId.VEXHOLT_1, raceIndex: 4, ControllerGameMode.GameMode.Championship, ItemId.SHIP_60);
        Assert.True(TrackManager.ChallengePath!.PathLength > 6000);
        Assert.Equal(3, RewardPicks.Left);
        Assert.True(ControllerChampionship.GetCupUnlocked(CupId.QUORMANT_1));
        Assert.Equal(wasBeaten ? null : CupId.QUORMANT_1, ControllerChampionship.NewCup);
    }

    [Fact]
    public void The_signal_to_start_sounds_once()
    {
        Scenes.Load(RoundScene.NameFor(TrackId.VEXHOLT));
        SoundFacadeContent.Build("Sound");
        Assert.True(_host.AdvanceUntil(() => SoundFacade.Exists, 1));
        var race = World.FindFirst<ChallengeBehaviour>()!;
        race.StartChallenge(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_21, 1));
        Assert.True(_host.AdvanceUntil(() => race.State == ChallengeBehaviour.ChallengeState.Racing, 30));
        Assert.Single(
            World.FindAll<SoundFacadePooledElement>(),
            element => element.Get<AudioSource>()!.IsPlaying && element.SoundEffectInfo?.SoundGroupName == GlobalDefines.AudioGroupCountdownGo
        );
    }

    [Fact]
    public void The_way_of_a_race_can_be_plotted_on_another_object_while_it_is_flown()
    {
        Scenes.Load(RoundScene.NameFor(TrackId.VEXHOLT));
        _host.Frame();
        var race = World.FindFirst<ChallengeBehaviour>()!;
        race.StartChallenge(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_21, 1));
        var flown = TrackManager.ChallengePath!;
        var host = new SceneObject("Other");
        Assert.True(race.TryGeneratePath(out var way, host));
        Assert.Equal((host, 1f), (way.Object, way.ShareOn(flown)));
        _host.Frame();
        Assert.Same(flown, TrackManager.ChallengePath);
    }

    private void Fly(CupId cupId, int raceIndex, ControllerGameMode.GameMode mode, ItemId ship)
    {
        var cup = GameData.Instance.GetCup(cupId)!;
        var race = cup.Races[raceIndex];
        ControllerRace.Choose(cup, race, mode);
        ControllerRace.ChallengeDue += () =>
        {
            ControllerGameMode.Current = mode;
            Scenes.Load(ControllerRace.Current!.SceneOfChallenge);
        };
        int rounds = race.Challenges.Length;
        ControllerRace.Begin([.. Enumerable.Repeat(new Racer(ship, 1), rounds)]);
        for (int round = 1; ; round++)
        {
            _host.Advance(1);
            ControllerRace.StartChallenge();
            Assert.True(_host.AdvanceUntil(() => ControllerRace.Current!.Scoreboard.ChallengeResults[round - 1] is not null, 120));
            if (ControllerRace.Current!.IsFinalChallenge)
                break;
            ControllerRace.GoToNextChallenge();
        }
        _host.AssertNoErrors();
    }
}
