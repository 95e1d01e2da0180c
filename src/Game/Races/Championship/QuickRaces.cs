using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A quick race is the first round of a race of any open cup, against its own pilot.</summary>
public static class QuickRaces
{
    public static Race? Draw(Cup cup) => CupProgress.GetRandomRace(cup)?.EnsureNumChallenges(1);
}
