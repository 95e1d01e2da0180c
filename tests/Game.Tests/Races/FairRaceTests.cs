/*
 * Measures the balance of races by flying many of them with equal ships and counting wins. Fly
 * runs trials on each track with a course of its own and a fixed seed, and gathers the results for
 * the percentages. The last test leaves weapons out and compares two twin ships on each route of
 * one track.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.RaceBalance;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>
/// Races of equal ships on all tracks, with every weapon. `tools/RaceBalance` tells more of whatever fails here, and how to mend it.
/// </summary>
[Trait("Category", "Slow")]
public sealed class FairRaceTests
{
    [Fact]
    public void Equal_racers_win_alike_and_a_hit_from_behind_brings_the_lead()
    {
        var races = Fly(racesOnTrack: 40, Person.UsualReaction);
        int hits = races.Sum(static race => race.Lead.HitsFromBehind);
        Assert.InRange(races.PercentWon(), 40, 60);
        // Of all hits from behind, at least three in four have to bring the lead.
        Assert.InRange(100 * races.Sum(static race => race.Lead.HitsThatBringIt) / hits, 75, 100);
    }

    /// <summary>
    /// A reaction of null stands for a racer who does not fire.
    /// </summary>
    [Fact]
    public void Who_never_fires_does_not_win() => Assert.InRange(Fly(racesOnTrack: 10, reaction: null).PercentWon(), 0, 10);

    [Fact]
    public void Without_weapons_the_ship_wins_that_has_more_of_what_the_stretch_marks()
    {
        using var course = new Course(TrackId.VEXHOLT, seed: 1);
        var (strong, weak) = (new Entry(Twins.First(pair: 5), ShipLevel: 1), new Entry(Twins.First(pair: 5) + 1, ShipLevel: 1));
        foreach (var route in course.Routes)
        {
            course.Choose(route);
            // The stat that counts on this route is lowered before the two runs.
            Twins.Weaken(Course.CountingStatOf(route));
            // The ships swap places for the second run, so a win owed to the place would show. The
            // route's name is compared with itself only to appear in the failure message.
            Assert.Equal((route.Name, true, false), (route.Name, course.Run(strong, weak).IsWon, course.Run(weak, strong).IsWon));
        }
    }

    private static List<Result> Fly(int racesOnTrack, float? reaction)
    {
        var races = new List<Result>();
        foreach (var track in Course.Tracks)
        {
            using var course = new Course(track, seed: 1);
            races.AddRange(new Trials(course, racesOnTrack, new Averages()).FlyEqual(reaction));
        }
        return races;
    }
}
