using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A quick race is the first round of a race of any open cup, against its own pilot.</summary>
public static class QuickRaces
{
    public static Race? Draw(Cup cup) => ControllerChampionship.GetRandomRace(cup)?.EnsureNumChallenges(1);

    /// <summary>Whether the rival's face is the one that the player has chosen.</summary>
    public static bool HasPlayersFace(Opponent rival) => rival.Avatar == ControllerRace.Player.Avatar;
}
