using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Leads through the race that the player has chosen. Each round is flown in a scene of its own, and its result goes to the scoreboard.
/// </summary>
public static partial class RaceSession
{
    private const string LogTag = "ControllerRace - ";

    private static Round? _round;

    static RaceSession() =>
        StaticState.OnReset(static () =>
        {
            (RaceChanged, CupRaceFinished) = (new(), new());
            Current = null;
            _round = null;
        });

    public static event Action<Cup?>? CupChanged;

    public static AutoEvent<Race?> RaceChanged { get; private set; } = new();

    /// <summary>Raised when the scene of the next round is to be loaded.</summary>
    public static event Action? RoundDue;

    /// <summary>Raised when both ships stand on the grid, before the race is shown.</summary>
    public static event Action? RoundReady;

    public static event Action? RaceStarted;

    public static event Action? RoundStarted;

    /// <summary>Raised when the player leaves the race, after its end or before.</summary>
    public static event Action? RaceLeft;

    /// <summary>Finds the player's name and face.</summary>
    public static readonly Hook<Func<PilotCard>> Profile = new("RaceSession.Profile");

    /// <summary>Uses a ticket of the chosen event. False if the player has none left.</summary>
    public static readonly Hook<Func<bool>> UseTicket = new("RaceSession.UseTicket");

    /// <summary>Gives the ticket back that was used last.</summary>
    public static readonly Hook<Action> ReturnTicket = new("RaceSession.ReturnTicket");

    /// <summary>The race that the player has chosen, until the player leaves it.</summary>
    public static ChosenRace? Current
    {
        get;
        private set
        {
            var (cup, race) = (field?.Cup, field?.Race);
            field = value;
            TellChanges(cup, race);
        }
    }

    /// <summary>The round that is flown in the scene, whether the player has chosen its race or only watches.</summary>
    public static Round? Round
    {
        get => _round.OrNone();
        internal set => _round = value;
    }

    public static bool IsRaceInProgress => Round != null;

    /// <summary>The player's name and face.</summary>
    public static PilotCard Player => Profile.Call();

    /// <summary>Number of a race, counted from 0 over all cups; -1 without one.</summary>
    public static int GetRaceIndexInChampionship(Cup? cup, Race? race) =>
        cup is null || race is null ? -1 : race.IndexInCup + Cup.RaceCount * cup.IndexInChampionship;

    /// <param name="criterion">What the race admits; by default any ship of the cup's classes.</param>
    public static void Choose(Cup cup, Race race, GameModes.GameMode mode, RaceCriterion? criterion = null) =>
        Current = new(cup, race, mode, criterion ?? new RaceCriterion(RaceCriterion.CriterionType.Open, cup.MaxShipClass));

    /// <summary>Changes what the chosen race is like.</summary>
    public static void ChangeRace(Race race)
    {
        var chosen = Current!;
        var before = chosen.Race;
        chosen.Race = race;
        TellChanges(chosen.Cup, before);
    }

    /// <summary>
    /// Begins the first round, which costs a ticket in an event. Events let nobody choose ships without one, so it isn't asked for again
    /// here. If the tables lack one of the ships, the player stays on the screen.
    /// </summary>
    /// <inheritdoc cref="ChosenRace.Prepare"/>
    public static void Begin(Racer[] racers, StatTier? boost = null)
    {
        var chosen = Current!;
        chosen.Prepare(racers, boost);
        var ships = chosen.Race.Challenges.SelectMany(
            (_, round) => new[] { chosen.GetRacer(isPlayer: true, round).Ship, chosen.GetRacer(isPlayer: false, round).Ship }
        );
        if (ships.Where(static ship => !GameData.Instance.ValidateShip(ship)).Distinct().ToArray() is [_, ..] unknown)
        {
            Log.Error($"{LogTag}Can't start race: there is no ship {unknown.StringJoin(", ")}");
            return;
        }
        chosen.HasUsedTicket = chosen.Mode == GameModes.GameMode.Event && UseTicket.Call();
        RoundDue.Raise();
    }

    public static void GoToNextRound()
    {
        Current!.RoundIndex++;
        RoundDue.Raise();
    }

    /// <summary>Begins the round in its scene. If that is impossible, the race is called off.</summary>
    public static void StartRound()
    {
        if (FindRoundInScene().OrNone() is not { } round || Current is not { } chosen)
        {
            CallOff();
            return;
        }
        round.CountingStat = chosen.Challenge.Stat;
        var player = chosen.GetRacer(isPlayer: true) with { Pilot = Player };
        var rival = chosen.GetRacer(isPlayer: false) with { Pilot = chosen.Opponent };
        if (!round.StartRound(player, rival))
        {
            CallOff();
            return;
        }
        round.Finished += finished => Settle(chosen, finished.Result);
        RoundReady.Raise();
        if (chosen.RoundIndex == 0)
        {
            chosen.HasBegun = true;
            RaceStarted.Raise();
        }
        RoundStarted.Raise();
    }

    /// <summary>Leaves the race. If it isn't over it is lost, and costs nothing else.</summary>
    public static void Leave()
    {
        Round?.BreakOff();
        Current?.SpendBoost();
        Current = null;
        RaceLeft.Raise();
    }

    /// <summary>Leaves a race whose track can't be built. The player keeps the boost and the ticket.</summary>
    public static void CallOff()
    {
        if (Current is { } chosen)
        {
            chosen.Boost = null;
            if (chosen.HasUsedTicket)
                ReturnTicket.Call();
        }
        Leave();
    }

    private static void TellChanges(Cup? cupBefore, Race? raceBefore)
    {
        if (!ReferenceEquals(cupBefore, Current?.Cup))
            CupChanged.Raise(Current?.Cup);
        if (!ReferenceEquals(raceBefore, Current?.Race))
            RaceChanged.Raise(Current?.Race);
    }

    /// <summary>Finds the current round in the scene. Null, with an error in the log, outside a race or if the scene lacks it.</summary>
    private static Round? FindRoundInScene()
    {
        if (!GameModes.GameModeIsRaceType)
        {
            Log.Error(
                $"{LogTag}Can't start challenge: ControllerGameMode.{nameof(GameModes.Current)} is set to invalid value \"{GameModes.Current}\". Ensure {nameof(ChosenRace)}.{nameof(ChosenRace.Mode)} is set before loading a race."
            );
            return null;
        }
        Log.Info(
            $"{LogTag}Starting challenge: cup = {Current?.Cup.Name}; race: {Current?.Race.Name}; challenge index: {Current?.RoundIndex}"
        );
        if (Current is not { } chosen || SceneCup.FindInScene().OrNone() is not { } cup || cup.CupId != chosen.Cup.Id)
            Log.Error($"{LogTag}Can't start challenge: There is no CupBehaviour in the scene with a cup ID of {Current?.Cup.Id}");
        else if (cup.Races.ElementAtOrDefault(chosen.Race.IndexInCup).OrNone() is not { } race)
            Log.Error($"{LogTag}Can't start challenge: There is no RaceBehaviour for race index {chosen.Race.IndexInCup}");
        else if (race.Rounds.ElementAtOrDefault(chosen.RoundIndex).OrNone() is not { } round)
            Log.Error($"{LogTag}Can't start challenge: There is no ChallengeBehaviour for challenge index {chosen.RoundIndex}");
        else
            return round;
        return null;
    }
}
