using Quennarvolt.Game.App;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Content.Races;

/// <summary>A race of the championship for which nobody has to own anything: the player flies what the opponent has.</summary>
public static class EvenRace
{
    public static void Begin(Cup cup, Race race)
    {
        // The way back from the race leads to its cup.
        ScreenChampionshipRaceSelect.Instance!.Cup = cup;
        RaceSession.Choose(cup, race, GameModes.GameMode.Championship);
        RaceSession.Begin([.. race.Challenges.Select(static (_, round) => RaceSession.Current!.GetRacer(isPlayer: false, round))]);
    }
}
