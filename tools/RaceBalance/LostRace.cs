using Quennarvolt.Game.Races;

namespace Quennarvolt.RaceBalance;

/// <summary>A race that a person has lost.</summary>
/// <param name="Reaction">Seconds that the person needed to fire.</param>
/// <param name="Hits">How often the person hit the rival.</param>
/// <param name="Gap">Seconds by which the rival came in earlier.</param>
internal sealed record LostRace(float SecondsLate, float Reaction, int Hits, float Gap)
{
    public override string ToString() =>
        $"  {SecondsLate:0.0} s late, fires after {Reaction:0.0} s, {Hits, 2} hits: lost by {Gap:0.00} s, {Round.CalculatePointsForRacer(racerWon: true, Gap)} points";

    /// <summary>
    /// Compares each race with each other one. Of those in which the start was better and the person fired sooner, tells how many in a
    /// hundred were also lost by less. Null if no race was better flown than another.
    /// </summary>
    public static double? PercentCloserIfBetterFlown(IReadOnlyCollection<LostRace> races) =>
        100
        * races.SelectMany(race => races.Where(race.IsBetterFlownThan).Select(other => (double?)(race.Gap < other.Gap ? 1 : 0))).Average();

    private bool IsBetterFlownThan(LostRace other) => SecondsLate < other.SecondsLate && Reaction < other.Reaction;
}
