/*
 * Drives the first entry of RaceEvents.All into states that sample screens can show. The methods
 * change that shared event directly, so their effects add up when several run.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Events;
using CriterionType = Quennarvolt.Game.Races.Championship.RaceCriterion.CriterionType;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>Lets a made-up player race in the first event.</summary>
internal static class SampleEvent
{
    private const int Losses = 4;

    private static RaceEvent Event => RaceEvents.All[0];

    public static void Race(int wins)
    {
        // One ticket covers the whole series, and its result is ignored.
        Event.Tickets.TryUse();
        // Wins come first: with wins = 8, races 0 to 7 are won and 8 to 11 lost.
        for (int race = 0; race < wins + Losses; race++)
            Event.OnRaceOver(isWon: race < wins);
    }

    /// <summary>Admits the teams with the longest names.</summary>
    public static void AdmitTeams() =>
        Event.Criterion = new(CriterionType.Team, Event.Cup.MaxShipClass) { Teams = [Team.RENQUIL, Team.SOLVEN, Team.VASKEN] };

    public static void RefuseHighRanks() =>
        Event.Criterion = new(CriterionType.MaxPlayerLevel, Event.Cup.MaxShipClass) { PlayerLevel = 12 };

    public static void Finish(ScreenEventResults screen, int wins)
    {
        Race(wins);
        // The event ends before the screen prepares its results from it.
        Event.EndIn(TimeSpan.Zero);
        screen.Prepare(Event);
    }

    public static void UseAllTickets()
    {
        while (Event.Tickets.TryUse()) { }
    }
}
