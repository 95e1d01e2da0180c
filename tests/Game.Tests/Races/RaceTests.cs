/*
 * Plays whole championship races and single rounds without their screens, and checks what they
 * leave behind in scores, progress, reward picks, sound and names. Fly takes a race from its
 * choice to its last round: Begin chooses it and answers RoundDue by loading the scene, StartRound
 * sets each round going, and GoToNextRound leads to the following one. RaceSession, RewardPicks
 * and CupProgress are reached statically, so a test must read them while its own host is running.
 * xUnit makes a new instance of the class, and with it a new host, for each test case.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Races;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tests.App;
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

    /// <summary>
    /// The two ships stand for the extremes: one wins all three rounds, the other none. The number
    /// of rounds won is also the number of picks expected.
    /// </summary>
    [Theory]
    [InlineData(ItemId.SHIP_60, 3)]
    [InlineData(ItemId.SHIP_01, 0)]
    public void A_race_of_the_championship_counts_when_its_last_round_is_over(ItemId ship, int roundsWon)
    {
        // Collects each call of the handler, so that Single below also fails if the race is
        // reported twice.
        var results = new List<(bool IsWon, bool IsNewlyWon)>();
        RaceSession.CupRaceFinished.Add((_, _, isWon, isNewlyWon) => results.Add((isWon, isNewlyWon)));
        Fly(CupId.VEXHOLT_1, raceIndex: 0, GameModes.GameMode.Championship, ship);

        bool isWon = roundsWon > 0;
        Assert.Equal(roundsWon, RaceSession.Current!.Scoreboard.NumRoundsWonByPlayer);
        Assert.Equal(isWon, RaceSession.Current!.Scoreboard.TotalPointsPlayer >= 3 * GameData.Instance.RacePointsForWin);
        // On a new profile nothing has been won before, so a win is also a new win: the ship that
        // wins yields (true, true), the other (false, false).
        Assert.Equal((isWon, isWon), results.Single());
        Assert.Equal(roundsWon, RewardPicks.Left);
        // What is read after the restart has to come from saved data, not from the session that
        // was just flown.
        _host.Restart();
        Assert.Equal(isWon, CupProgress.GetRaceWon(CupId.VEXHOLT_1, 0));
        Assert.Equal(roundsWon, RewardPicks.Left);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_boss_is_beaten_on_a_whole_lap_for_three_cards_and_opens_the_next_cup_once(bool wasBeaten)
    {
        // Has to happen before the race is flown, so that the boss is already beaten when the new
        // win is booked. The next cup is then open as before, but not announced as new.
        if (wasBeaten)
            CupProgress.SetRaceWon(CupId.VEXHOLT_1, raceIndex: 4);
        Fly(CupId.VEXHOLT_1, raceIndex: 4, GameModes.GameMode.Championship, ItemId.SHIP_60);
        Assert.True(TrackRoads.RacePath!.PathLength > 6000);
        Assert.Equal(3, RewardPicks.Left);
        Assert.True(CupProgress.GetCupUnlocked(CupId.QUORMANT_1));
        Assert.Equal(wasBeaten ? null : CupId.QUORMANT_1, CupProgress.NewCup);
    }

    [Fact]
    public void The_signal_to_start_sounds_once()
    {
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        _host.AddSound();
        var round = World.FindFirst<Round>()!;
        round.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_21, 1));
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, 30));
        // Looks at the moment when the state turns to Racing, and counts only sources that are
        // playing. A second source with the same sound would fail the test as surely as none.
        Assert.Single(
            World.FindAll<SoundSource>(),
            source => source.Get<AudioSource>()!.IsPlaying && source.Effect?.SoundGroupName == SoundGroups.CountdownGo
        );
    }

    [Fact]
    public void The_way_of_a_race_can_be_plotted_on_another_object_while_it_is_flown()
    {
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        _host.Frame();
        var round = World.FindFirst<Round>()!;
        round.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_21, 1));
        var flown = TrackRoads.RacePath!;
        var host = new SceneObject("Other");
        // The path is made for an object of its own while the race uses another. The one in
        // RacePath must still be the same instance a frame later, or the ships would lose the way
        // they are flying.
        Assert.True(round.TryGeneratePath(out var way, host));
        Assert.Equal((host, 1f), (way.Object, way.ShareOn(flown)));
        _host.Frame();
        Assert.Same(flown, TrackRoads.RacePath);
    }

    [Fact]
    public void After_an_exhibition_the_player_races_under_the_name_of_the_profile()
    {
        PlayersProfile.Name = "Maren";
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        _host.Frame();
        var exhibition = World.FindFirst<Round>()!;
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        exhibition.Object.Add<Exhibition>().Cup = cup;
        // The ship itself is the condition, as it converts to bool, so this waits until the
        // exhibition has put one into the round.
        Assert.True(_host.AdvanceUntil(() => exhibition.PlayerShip, 5));
        // During the exhibition the player's ship bears the name of one of the cup's opponents.
        // This makes sure that there is a wrong name which could be carried over into the race
        // below.
        Assert.Contains(NameOver(exhibition.PlayerShip), cup.Races.Select(static race => race.Opponent.Name));

        Begin(cup, raceIndex: 0, GameModes.GameMode.Championship, ItemId.SHIP_20);
        StartRound();
        var round = RaceSession.Round!;
        Assert.Equal(("Maren", cup.Races[0].Opponent.Name), (NameOver(round.PlayerShip), NameOver(round.OpponentShip)));
    }

    private static string NameOver(ActorLogicShip? ship) => ship!.Marker!.NameText!.Text;

    private static void Begin(Cup cup, int raceIndex, GameModes.GameMode mode, ItemId ship)
    {
        var race = cup.Races[raceIndex];
        RaceSession.Choose(cup, race, mode);
        // Attached before Begin, so that a round which falls due during that call already finds
        // its scene being loaded.
        RaceSession.RoundDue += () =>
        {
            GameModes.Current = mode;
            Scenes.Load(RaceSession.Current!.SceneOfRound);
        };
        // One racer is entered for each challenge of the race, all with the same ship.
        RaceSession.Begin([.. race.Challenges.Select(_ => new Racer(ship, 1))]);
    }

    private void StartRound()
    {
        _host.Advance(1);
        RaceSession.StartRound();
    }

    private void Fly(CupId cup, int raceIndex, GameModes.GameMode mode, ItemId ship)
    {
        Begin(GameData.Instance.GetCup(cup)!, raceIndex, mode, ship);
        // Rounds count from 1 but their results from 0, hence round - 1. The loop has no condition
        // of its own: it ends after the final round, or when a round brings no result within the
        // limit and the assertion fails.
        for (int round = 1; ; round++)
        {
            StartRound();
            Assert.True(_host.AdvanceUntil(() => RaceSession.Current!.Scoreboard.RoundResults[round - 1] is not null, 120));
            if (RaceSession.Current!.IsFinalRound)
                break;
            RaceSession.GoToNextRound();
        }
        _host.AssertNoErrors();
    }
}
