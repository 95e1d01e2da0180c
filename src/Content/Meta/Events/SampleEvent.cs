using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Meta.Events;
using CriterionType = Quennarvolt.Game.Races.Championship.RaceCriterion.CriterionType;

namespace Quennarvolt.Content.Meta.Events;

/// <summary>Lets a made-up player race in the first event.</summary>
internal static class SampleEvent
{
    public static void Race(int wins)
    {
        string id = RaceEvents.All[0].Info.Id;
        SaveDataFacade.SetInt($"EVENT_{id}_WINS", wins);
        SaveDataFacade.SetInt($"EVENT_{id}_LOSSES", 4);
        SaveDataFacade.SetDateTime($"EVENT_{id}_TICKET_0", InternetTime.FallbackNow.AddMinutes(12));
    }

    /// <summary>Admits the teams with the longest names.</summary>
    public static void AdmitTeams() => SetRule(CriterionType.Team, (int)Team.RENQUIL, (int)Team.SOLVEN, (int)Team.VASKEN);

    public static void RefuseHighRanks() => SetRule(CriterionType.MaxPlayerLevel, 12);

    public static void Finish(ScreenEventResults screen, int wins)
    {
        Race(wins);
        SaveDataFacade.SetDateTime($"EVENT_{RaceEvents.All[0].Info.Id}_END", InternetTime.FallbackNow);
        screen.Prepare(RaceEvents.All[0]);
    }

    public static void UseAllTickets()
    {
        for (int i = 0; i < RaceEvents.All[0].Info.Tickets; i++)
            SaveDataFacade.SetDateTime($"EVENT_{RaceEvents.All[0].Info.Id}_TICKET_{i}", InternetTime.FallbackNow.AddMinutes(30));
    }

    private static void SetRule(CriterionType type, params int[] values) =>
        SaveDataFacade.SetString($"EVENT_{RaceEvents.All[0].Info.Id}_RULE", string.Join(',', values.Prepend((int)type)));
}
