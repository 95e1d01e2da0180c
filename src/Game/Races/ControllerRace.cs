using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using StatTier = Quennarvolt.Game.Races.Championship.ControllerRaceStatBoost.StatTier;

namespace Quennarvolt.Game.Races;

/// <summary>Changes to what the rival brings to a round. What isn't set here comes from the table.</summary>
public readonly record struct RivalChange(ItemId? Ship = null, int? ShipLevel = null, WeaponType? Weapon = null, int? WeaponLevel = null);

/// <summary>
/// The race that the player has chosen, with its rounds. Each round is flown in a scene of its own, and its result goes to the
/// scoreboard. Nothing is saved before the last round is over.
/// </summary>
public static partial class ControllerRace
{
    private const string DebugLogPrefix = "ControllerRace - ";

    /// <summary>Changes to the rival, by round.</summary>
    private static readonly RivalChange[] _rivalChanges = new RivalChange[GlobalDefines.ChallengesPerRace];

    private static ChallengeBehaviour? _challengeBehaviour;
    private static Racer[] _playersRacers = [];

    private static StatTier? _boost;

    /// <summary>
    /// The boost with which the race has begun. It is only spent when the race is over or given up: if the program ends before
    /// that, the player keeps it.
    /// </summary>
    private static StatTier? _boostInUse;

    /// <summary>Whether this race has cost a ticket.</summary>
    private static bool _hasUsedTicket;

    static ControllerRace() =>
        StaticState.OnReset(() =>
        {
            (RaceChanged, CupRaceFinished) = (new(), new());
            InitializeForNewRace();
            _challengeBehaviour = null;
            GameModeToSetWhenNextChallengeBegins = ControllerGameMode.GameMode.FrontEnd;
            Player = null;
            Opponent = new PilotCard();
        });

    public static event Action<Cup?>? CupChanged;

    public static AutoEvent<Race?> RaceChanged { get; private set; } = new();

    /// <summary>Raised when the scene of the next round is to be loaded.</summary>
    public static event Action? ChallengeDue;

    /// <summary>Raised when both ships stand on the grid, before the race is shown.</summary>
    public static event Action? ChallengeReady;

    public static event Action? RaceStarted;

    public static event Action? ChallengeStarted;

    /// <summary>Raised when the player leaves the race, after its end or before.</summary>
    public static event Action? RaceLeft;

    public static Cup? Cup
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            CupChanged.Raise(value);
        }
    }

    public static Race? Race
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            RaceChanged.Raise(value);
        }
    }

    public static RaceCriterion Criterion { get; set; } = RaceCriterion.Open;

    public static ControllerGameMode.GameMode GameModeToSetWhenNextChallengeBegins { get; set; }

    public static RaceScoreboard Scoreboard { get; } = new();

    /// <summary>The current round, counted from 0.</summary>
    public static int ChallengeIndex { get; private set; }

    public static Challenge? Challenge => Race?.Challenges[ChallengeIndex];

    public static bool IsFinalChallenge => ChallengeIndex + 1 == Race?.Challenges.Length;

    /// <summary>Whether the last round is over, so that leaving costs nothing.</summary>
    public static bool IsDecided => IsFinalChallenge && Scoreboard.ChallengeResults[ChallengeIndex] is not null;

    /// <summary>Whether each round that the player wins is worth a card. Events have other prizes.</summary>
    public static bool HasStars => GameModeToSetWhenNextChallengeBegins == ControllerGameMode.GameMode.Championship && Race is { Challenges.Length: > 1 };

    /// <summary>The comic strip that follows the last round, if any.</summary>
    public static ComicStrip StoryAfter =>
        !IsFinalChallenge ? ComicStrip.NONE
        : Scoreboard.IsPlayerWinningOverall ? Race!.ComicBossLose
        : Race!.ComicBossWin;

    /// <summary>The scene of the round: a stretch of the cup's track, or the whole lap for a boss.</summary>
    public static string SceneOfChallenge => Race is { IsBoss: true } ? $"Round {Cup?.Id}" : $"Round {Cup?.TrackId} {Challenge?.Icon}";

    public static ChallengeBehaviour? ChallengeBehaviour
    {
        get => _challengeBehaviour.OrNone();
        internal set => _challengeBehaviour = value;
    }

    public static bool IsRaceInProgress => ChallengeBehaviour != null;

    /// <summary>Finds the player's name and face.</summary>
    public static readonly Hook<Func<PilotCard>> Profile = new("ControllerRace.Profile");

    /// <summary>Uses a ticket of the chosen event. False if the player has none left.</summary>
    public static readonly Hook<Func<bool>> UseTicket = new("ControllerRace.UseTicket");

    /// <summary>Gives the ticket back that was used last.</summary>
    public static readonly Hook<Action> ReturnTicket = new("ControllerRace.ReturnTicket");

    /// <summary>The player's name and face. They come from the profile unless another pilot was set.</summary>
    [AllowNull]
    public static PilotCard Player
    {
        get => field ?? Profile.Call();
        set;
    }

    public static PilotCard Opponent { get; set; } = new();

    /// <summary>Whether a quick race is flown for a lesson. Then a victory brings no card.</summary>
    public static bool IsLesson { get; set; }

    /// <summary>Factor on the rival's stats; 1 leaves them as they are.</summary>
    public static float RivalsStatBoost { get; set; } = 1;

    /// <summary>Changes what the rival brings to a round of the chosen race.</summary>
    public static void ChangeRival(int challengeIndex, RivalChange change) => _rivalChanges[challengeIndex] = change;

    /// <summary>Number of a race, counted from 0 over all cups; -1 without one.</summary>
    public static int GetRaceIndexInChampionship(Cup? cup, Race? race) =>
        cup is null || race is null ? -1 : race.IndexInCup + GlobalDefines.RacesPerCup * cup.IndexInChampionship;

    /// <summary>
    /// Begins the first round, which costs a ticket in an event. Events let nobody choose ships without one, so it isn't asked for again
    /// here. If the tables lack one of the ships, the player stays on the screen.
    /// </summary>
    public static void Begin(Racer[] racers, StatTier? boost = null)
    {
        Prepare(racers, boost);
        var ships = Race!.Challenges.SelectMany(static (_, round) => new[] { GetRacer(isPlayer: true, round).Ship, GetRacer(isPlayer: false, round).Ship });
        if (ships.Where(static ship => !GameData.Instance.ValidateShip(ship)).Distinct().ToArray() is [_, ..] unknown)
        {
            Log.Error($"{DebugLogPrefix}Can't start race: there is no ship {unknown.StringJoin(", ")}");
            return;
        }
        _hasUsedTicket = GameModeToSetWhenNextChallengeBegins == ControllerGameMode.GameMode.Event && UseTicket.Call();
        ChallengeDue.Raise();
    }

    /// <param name="racers">Ships and weapons of the player, by round.</param>
    /// <param name="boost">The boost that has gone into the stats of these ships.</param>
    public static void Prepare(Racer[] racers, StatTier? boost = null)
    {
        (_playersRacers, _boost) = (racers, boost);
        Scoreboard.Reset();
        ChallengeIndex = 0;
        Opponent = PilotCard.Of(Race!.Opponent);
    }

    public static void GoToNextChallenge()
    {
        ChallengeIndex++;
        ChallengeDue.Raise();
    }

    /// <summary>Begins the round in its scene. If that is impossible, the race is called off.</summary>
    public static void StartChallenge()
    {
        var challenge = FindChallengeInScene();
        if (challenge?.StartChallenge(GetRacer(isPlayer: true), GetRacer(isPlayer: false)) != true)
        {
            CallOff();
            return;
        }
        challenge.Finished += Settle;
        ChallengeReady.Raise();
        if (ChallengeIndex == 0)
        {
            _boostInUse = _boost;
            RaceStarted.Raise();
        }
        ChallengeStarted.Raise();
    }

    /// <summary>Finds the current round in the scene. Null, with an error in the log, outside a race or if the scene lacks it.</summary>
    private static ChallengeBehaviour? FindChallengeInScene()
    {
        if (!ControllerGameMode.GameModeIsRaceType)
        {
            Log.Error(
                $"{DebugLogPrefix}Can't start challenge: {nameof(ControllerGameMode)}.{nameof(ControllerGameMode.Current)} is set to invalid value \"{ControllerGameMode.Current}\". Ensure {nameof(GameModeToSetWhenNextChallengeBegins)} is set before loading a race."
            );
            return null;
        }
        Log.Info($"{DebugLogPrefix}Starting challenge: cup = {Cup?.Name}; race: {Race?.Name}; challenge index: {ChallengeIndex}");
        if (CupBehaviour.FindInScene().OrNone() is not { } cup || cup.CupId != Cup?.Id)
            Log.Error($"{DebugLogPrefix}Can't start challenge: There is no {nameof(CupBehaviour)} in the scene with a cup ID of {Cup?.Id}");
        else if (cup.RaceBehaviours.ElementAtOrDefault(Race!.IndexInCup).OrNone() is not { } race)
            Log.Error($"{DebugLogPrefix}Can't start challenge: There is no {nameof(RaceBehaviour)} for race index {Race.IndexInCup}");
        else if (race.ChallengeBehaviours.ElementAtOrDefault(ChallengeIndex).OrNone() is not { } challenge)
            Log.Error($"{DebugLogPrefix}Can't start challenge: There is no {nameof(ChallengeBehaviour)} for challenge index {ChallengeIndex}");
        else
            return challenge;
        return null;
    }

    /// <summary>What the player or the rival brings to a round; by default to the current one.</summary>
    public static Racer GetRacer(bool isPlayer, int? challengeIndex = null)
    {
        int index = challengeIndex ?? ChallengeIndex;
        var racer = isPlayer ? Arm(_playersRacers[index]) : RacerOf(Race!.Opponent, index);
        return racer with { Weapon = Criterion.Replace(racer.Weapon) };
    }

    /// <summary>The ships and weapons that the player has chosen, by round.</summary>
    public static IReadOnlyList<Racer> Choices => _playersRacers;

    /// <summary>Whether the player flies the ship in any round of the race.</summary>
    public static bool DoesPlayerFly(ItemId ship) => _playersRacers.Any(racer => racer.Ship == ship);

    /// <param name="criterion">What the race admits; by default any ship of the cup's classes.</param>
    public static void Choose(Cup cup, Race race, ControllerGameMode.GameMode mode, RaceCriterion? criterion = null)
    {
        InitializeForNewRace();
        (GameModeToSetWhenNextChallengeBegins, Cup, Race) = (mode, cup, race);
        Criterion = criterion ?? new RaceCriterion(RaceCriterion.CriterionType.Open, cup.MaxShipClass);
    }

    public static void InitializeForNewRace()
    {
        Cup = null;
        Race = null;
        Criterion = RaceCriterion.Open;
        ChallengeIndex = 0;
        (_playersRacers, _boost, _boostInUse, _hasUsedTicket) = ([], null, null, false);
        Array.Clear(_rivalChanges);
        RivalsStatBoost = 1;
        IsLesson = false;
        Scoreboard.Reset();
    }

    /// <summary>Leaves the race. If it isn't over it is lost, and costs nothing else.</summary>
    public static void Leave()
    {
        ChallengeBehaviour?.BreakOff();
        SpendBoost();
        InitializeForNewRace();
        RaceLeft.Raise();
    }

    /// <summary>Leaves a race whose track can't be built. The player keeps the boost and the ticket.</summary>
    public static void CallOff()
    {
        _boostInUse = null;
        if (_hasUsedTicket)
            ReturnTicket.Call();
        Leave();
    }

    private static void SpendBoost()
    {
        if (_boostInUse is { } tier)
            ControllerRaceStatBoost.UseBoost(tier);
        _boostInUse = null;
    }

    private static Racer Arm(Racer racer) =>
        racer.Weapon == WeaponType.NONE && Race is { LentMissileLevel: > 0 and var level } ? racer with { Weapon = WeaponType.MISSILE, WeaponLevel = level } : racer;

    private static Racer RacerOf(Opponent opponent, int challenge)
    {
        var change = _rivalChanges[challenge];
        return new(
            change.Ship ?? opponent.ShipIdsForChallenges[challenge],
            change.ShipLevel ?? opponent.ShipLevelsForChallenges[challenge],
            change.Weapon ?? opponent.WeaponsForChallenges[challenge],
            change.WeaponLevel ?? Math.Max(1, opponent.WeaponLevelsForChallenges[challenge]),
            RivalsStatBoost
        );
    }
}
