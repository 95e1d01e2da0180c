/*
 * Checks which race of a cup is drawn at random, through QuickRaces.Draw and the cup's own
 * GetIndexOfRandomRace. Each case has a fresh host, so the number of races won starts from what
 * the test sets.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

public sealed class QuickRaceTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 3)]
    [InlineData(5, 3)]
    public void A_quick_race_is_the_first_round_of_a_race_against_its_own_pilot_up_to_the_one_after_the_next(int won, int hardest)
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        CupProgress.SetNumRacesWon(cup.Id, won);
        var met = new HashSet<int>();
        // Draws often enough that each possible index should turn up, as the set must match
        // exactly: indices 0 and 1 with no race won, 0 to 3 with two won, and still 0 to 3 with
        // five.
        for (int i = 0; i < 100; i++)
        {
            var race = QuickRaces.Draw(cup)!;
            var original = cup.Races[race.IndexInCup];
            Assert.Equal((original.NameNode, original.Opponent.NameNode), (race.NameNode, race.Opponent.NameNode));
            Assert.Equal(original.Challenges[0].NameNode, Assert.Single(race.Challenges).NameNode);
            Assert.Equal(original.Opponent.ShipIdsForChallenges[0], Assert.Single(race.Opponent.ShipIdsForChallenges));
            met.Add(race.IndexInCup);
        }
        Assert.Equal(Enumerable.Range(0, hardest + 1), met.Order());
    }

    [Fact]
    public void A_race_may_be_drawn_up_to_any_index()
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        // The last race is excluded as the boss, hence Length - 2. With int.MaxValue, a bound
        // computed as maxIndex + 1 would overflow.
        Assert.InRange(cup.GetIndexOfRandomRace(nonBoss: true, maxIndex: int.MaxValue), 0, cup.Races.Length - 2);
        Assert.Equal(0, cup.GetIndexOfRandomRace(nonBoss: true, maxIndex: 0));
    }

    [Fact]
    public void Where_no_race_is_left_to_choose_the_log_says_so()
    {
        // As the limit, -1 leaves no race to choose; as the result, it means that none was found.
        Assert.Equal(-1, GameData.Instance.GetCup(CupId.VEXHOLT_1)!.GetIndexOfRandomRace(nonBoss: true, maxIndex: -1));
        Assert.Contains("No races options matching criteria", Assert.Single(_host.Errors));
    }
}
