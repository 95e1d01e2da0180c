using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>The events of the race menu, and which one the player races in.</summary>
public static class RaceEvents
{
    private static RaceEvent[]? _all;

    static RaceEvents() =>
        StaticState.OnReset(static () =>
        {
            _all = null;
            Chosen = null;
        });

    public static IReadOnlyList<RaceEvent> All => _all ??= Array.ConvertAll(EventData.Instance.Events, static info => new RaceEvent(info));

    /// <summary>The event that the player looks at or races in.</summary>
    [AllowNull]
    public static RaceEvent Chosen
    {
        get => field ?? All[0];
        set;
    }

    /// <summary>The event whose result the player sees next: the one that ended first. Null if no result waits.</summary>
    public static RaceEvent? NextWithResult => All.Where(static over => over.HasResult).MinBy(static over => over.End);

    /// <summary>Called once, when the program starts.</summary>
    public static void Watch()
    {
        RaceSession.RaceCompleted += OnRaceCompleted;
        Features.RegisterNews(Feature.EVENTS, static () => All.Count(static running => running.HasResult));
    }

    private static void OnRaceCompleted(int rounds)
    {
        if (RaceSession.Current is { Mode: GameModes.GameMode.Event } flown)
            Chosen.OnRaceOver(flown.Scoreboard.IsPlayerWinningOverall);
    }
}
