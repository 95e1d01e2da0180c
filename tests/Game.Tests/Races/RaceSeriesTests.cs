/*
 * Flies a long series of computer-steered races on each track and judges them together: both ships
 * must finish, weapons must hit, and the stronger ship must win mostly but not always. The test
 * calls RaceOn once for each track, which loads one round in a host of its own and uses it again
 * for every pair and weapon. Run flies a single race while two observers watch the ships, and its
 * finish times are read from the round before the next race starts. The bounds are shares of many
 * races, so changing the number of races changes how much chance can sway them.
 */
using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>Checks with hundreds of races whether racing as a whole is sound and fair.</summary>
public sealed class RaceSeriesTests(ITestOutputHelper output)
{
    /// <summary>
    /// Keep this even, because races are flown in twos with the sides swapped. Four pairs with 18
    /// races each make 72 races on a track.
    /// </summary>
    private const int RacesOfEachPair = 18;
    private const float LongestRace = 60;

    /// <summary>A ship whose middle is this far beyond the edge still touches the wall, into which a blast may have thrown it.</summary>
    private const float WidthOfWall = 5;

    /// <summary>In frames. Ships that change places may brush each other.</summary>
    private const int LongestTouch = 6;

    private static readonly (ItemId Weak, ItemId Strong)[] Pairs =
    [
        (ItemId.SHIP_05, ItemId.SHIP_06),
        (ItemId.SHIP_10, ItemId.SHIP_13),
        (ItemId.SHIP_20, ItemId.SHIP_24),
        (ItemId.SHIP_30, ItemId.SHIP_34),
    ];

    /// <summary>
    /// Strong and Weak are finish times, null for a ship that has none. Seen keeps the order of the
    /// sides, so Seen[0] belongs to the left ship, whichever of the two is stronger.
    /// </summary>
    private sealed record Result(string Pair, WeaponType Weapon, float? Strong, float? Weak, RaceObserver[] Seen)
    {
        /// <summary>
        /// The lower time wins. If either time is null the comparison is false, so an unfinished
        /// race would count against the stronger ship; the check for null times therefore comes
        /// before the winners are judged.
        /// </summary>
        public bool IsStrongFirst => Strong < Weak;
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void Everybody_comes_in_and_better_ships_win_more_often_but_not_always()
    {
        // ToDictionary flies the races of all tracks before the first line is written.
        var tracks = TrackDesigns.All.ToDictionary(static track => track.Id, static track => RaceOn(track.Id));
        foreach (var (track, races) in tracks)
            Write($"{track}", races);
        var all = tracks.Values.SelectMany(races => races).ToList();
        foreach (var weapon in all.GroupBy(race => race.Weapon))
        {
            Write(weapon.Key.ToString(), [.. weapon]);
            // The division is between integers: 90 races with a weapon need more than 22 hits,
            // those of both ships taken together.
            Assert.True(weapon.Sum(race => race.Seen.Sum(ship => ship.Hits)) > weapon.Count() / 4, $"{weapon.Key} hardly ever hits");
        }
        Assert.All(all, race => Assert.True(race is { Strong: not null, Weak: not null }, "A ship got stuck"));
        Assert.All(all, race => Assert.NotEqual(race.Strong, race.Weak));
        Assert.All(all, race => Assert.InRange(race.Seen.Max(ship => ship.FarthestOff), 0, WidthOfWall));
        Assert.All(all, race => Assert.InRange(race.Seen.Max(ship => ship.FarthestWing), 0, WidthOfWall));
        Assert.DoesNotContain(all, race => race.Seen.Any(ship => ship.FliesTilted));
        Assert.InRange(all.Count(race => race.Seen[0].FramesThrough > LongestTouch), 0, all.Count / 30);
        foreach (var pair in all.GroupBy(race => race.Pair))
        {
            Write(pair.Key, [.. pair]);
            // Of 90 races, 50 is the lowest number of wins that passes, since 90 * 0.55 is 49.5.
            Assert.True(pair.Count(race => race.IsStrongFirst) > pair.Count() * 0.55, $"{pair.Key}: the better ship wins too rarely");
        }
        // The lower bound matters as much as the upper one: if the better ship won everything,
        // nothing would be left to chance or skill.
        Assert.InRange(all.Count(race => !race.IsStrongFirst), all.Count * 0.04, all.Count * 0.35);

        var shotsAhead = all.Where(race => race.Weapon is WeaponType.QUAKE or WeaponType.LEECH or WeaponType.SHOCK).ToList();
        Assert.True(
            shotsAhead.Count(race => !race.IsStrongFirst) > shotsAhead.Count * 0.03,
            "Who is behind fires too early to gain anything"
        );
    }

    private static List<Result> RaceOn(TrackId track)
    {
        using var host = new HeadlessHost(GameContent.Register);
        Scenes.Load(SceneNames.Round(track));
        host.Advance(0.2);
        var round = World.FindFirst<Round>()!;
        var results = new List<Result>();
        foreach (var (weak, strong) in Pairs)
            for (int i = 0; i < RacesOfEachPair; i++)
            {
                // Division and remainder are worked out from left to right, so races 0 and 1 share
                // the first weapon, 2 and 3 the second, and so on. Together with the swapped
                // sides, both ships fly each chosen weapon from the left and from the right.
                var weapon = WeaponKind.OfPilots[i / 2 % WeaponKind.OfPilots.Length];
                bool isStrongOnLeft = i % 2 == 0;
                var seen = isStrongOnLeft ? Run(host, round, strong, weak, weapon) : Run(host, round, weak, strong, weapon);
                var (left, right) = (round.FinishTimePlayer, round.FinishTimeOpponent);
                // Turns the times from left and right back into strong and weak, or an advantage
                // of one side would look like one of the ship.
                results.Add(new Result($"{weak}-{strong}", weapon, isStrongOnLeft ? left : right, isStrongOnLeft ? right : left, seen));
            }
        host.AssertNoErrors();
        return results;
    }

    private static RaceObserver[] Run(HeadlessHost host, Round round, ItemId left, ItemId right, WeaponType weapon)
    {
        round.StartRound(Exhibition.RacerWith(left, weapon), Exhibition.RacerWith(right, weapon));
        Exhibition.HandOverToComputer(round);
        RaceObserver[] observers = [new(round.PlayerShip!, round.OpponentShip!), new(round.OpponentShip!, round.PlayerShip!)];
        // The outcome of the wait is not checked here. A race that exceeds the limit returns like
        // any other, and the test reports it by its missing time.
        host.AdvanceUntil(
            () =>
            {
                // The condition does the observing as well, so the ships are looked at whenever it
                // is evaluated, but not before the race has begun.
                if (round.State == Round.RoundState.Racing)
                    foreach (var observer in observers)
                        observer.Look();
                return round.State == Round.RoundState.Results;
            },
            LongestRace
        );
        return observers;
    }

    private void Write(string name, IReadOnlyCollection<Result> races)
    {
        // Sums the count over both ships of a race first, then averages over the races.
        double Each(Func<RaceObserver, int> count) => races.Average(race => race.Seen.Sum(count));
        output.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{name, -16} better ship wins {races.Count(race => race.IsStrongFirst), 2} of {races.Count}, "
                    + $"{races.Average(race => race.Strong):0.0} s to {races.Average(race => race.Weak):0.0} s; each race: "
                    + $"{Each(ship => ship.Hits):0.0} hits, {Each(ship => ship.Crashes):0.0} crashes, {Each(ship => ship.Walls):0.0} walls, through in {races.Count(race => race.Seen[0].FramesThrough > 0)} for {races.Sum(race => race.Seen[0].FramesThrough) / 60f:0.0} s"
            )
        );
    }
}
