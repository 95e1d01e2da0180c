using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A quick race is the first round of a race of any open cup, against its own pilot.</summary>
public static class QuickRaces
{
    public static Race Draw(Cup cup) => ControllerChampionship.GetRandomRace(cup).EnsureNumChallenges(1);

    /// <summary>The player may choose the face of any pilot.</summary>
    public static bool HasPlayersFace(Opponent rival) => rival.Avatar == ControllerRace.Player.Avatar;
}
