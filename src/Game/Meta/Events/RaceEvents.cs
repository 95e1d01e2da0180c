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
    private static readonly List<RaceEvent> _all = [];
    private static IReadOnlyList<EventInfo>? _infos;

    static RaceEvents() =>
        StaticState.OnReset(static () =>
        {
            _all.Clear();
            _infos = null;
            Chosen = null;
        });

    public static IReadOnlyList<RaceEvent> All
    {
        get
        {
            for (int i = _all.Count; i < Infos.Count; i++)
                _all.Add(new RaceEvent(Infos[i]));
            return _all;
        }
    }

    /// <summary>How all events take place: those of the table, and then those that have come since.</summary>
    public static IReadOnlyList<EventInfo> Infos => _infos ??= EventData.Instance.Events;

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

    /// <summary>
    /// Adds an event to those of the table. The race menu has its card when it opens next. An event whose id is there already stays as it is.
    /// </summary>
    public static void Register(EventInfo info)
    {
        if (Infos.All(other => other.Id != info.Id))
            _infos = [.. Infos, info];
    }

    private static void OnRaceCompleted(int rounds)
    {
        if (RaceSession.Current is { Mode: GameModes.GameMode.Event } flown)
            Chosen.OnRaceOver(flown.Scoreboard.IsPlayerWinningOverall);
    }
}
