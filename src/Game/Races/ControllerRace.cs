using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>
/// The race that the player has chosen, with its rounds: each is flown in a scene of its own, and its result stands on the
/// scoreboard. Nothing of it is saved before the last round is over.
/// </summary>
public static partial class ControllerRace
{
    private static ChallengeBehaviour? _challengeBehaviour;
    private static Racer[] _playersRacers = [];

    static ControllerRace() =>
        StaticState.OnReset(() =>
        {
            CupChanged = null;
            RaceChanged = null;
            ChallengeDue = RaceStarted = ChallengeStarted = null;
            ChallengeFinished = null;
            CupRaceFinished = null;
            RaceCompleted = null;
            InitializeForNewRace();
            _challengeBehaviour = null;
            GameModeToSetWhenNextChallengeBegins = ControllerGameMode.GameMode.FrontEnd;
            Player = Opponent = new PilotCard();
        });

    public static event Action<Cup?>? CupChanged;

    public static event Action<Race?>? RaceChanged;

    /// <summary>The player is ready for the next round; its scene has to be loaded.</summary>
    public static event Action? ChallengeDue;

    public static event Action? RaceStarted;

    public static event Action? ChallengeStarted;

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

    /// <summary>Which round it is, from 0 on.</summary>
    public static int ChallengeIndex { get; private set; }

    public static Challenge? Challenge => Race?.Challenges[ChallengeIndex];

    public static bool IsFinalChallenge => ChallengeIndex + 1 == Race?.Challenges.Length;

    /// <summary>The stretch of the cup's track on which the round is flown.</summary>
    public static string SceneOfChallenge => $"Duel {Cup?.TrackId} {Challenge?.Icon}";

    public static ChallengeBehaviour? ChallengeBehaviour
    {
        get => _challengeBehaviour.OrNone();
        internal set => _challengeBehaviour = value;
    }

    public static bool IsRaceInProgress => ChallengeBehaviour != null;

    public static PilotCard Player { get; set; } = new();

    public static PilotCard Opponent { get; set; } = new();

    /// <param name="racers">The player's side, round by round.</param>
    public static void Begin(Racer[] racers)
    {
        _playersRacers = racers;
        Scoreboard.Reset();
        ChallengeIndex = 0;
        Opponent = new PilotCard(Race!.Opponent.Name, Race.Opponent.Avatar);
        ChallengeDue.Raise();
    }

    public static void GoToNextChallenge()
    {
        ChallengeIndex++;
        ChallengeDue.Raise();
    }

    /// <summary>In the scene of the round, as soon as it is there.</summary>
    public static void StartChallenge()
    {
        if (World.FindFirst<ChallengeBehaviour>() is not { } challenge)
        {
            Log.Error($"Can't start challenge: {SceneOfChallenge} has no {nameof(ChallengeBehaviour)}");
            return;
        }
        challenge.Finished += Settle;
        if (!challenge.StartChallenge(GetRacer(isPlayer: true), GetRacer(isPlayer: false)))
            return;
        if (ChallengeIndex == 0)
            RaceStarted.Raise();
    }

    /// <summary>Who flies in a round, or in the current one.</summary>
    public static Racer GetRacer(bool isPlayer, int? challengeIndex = null)
    {
        int index = challengeIndex ?? ChallengeIndex;
        var racer = isPlayer ? _playersRacers[index] : RacerOf(Race!.Opponent, index);
        return Criterion.AllowsWeapons ? racer : racer with { Weapon = WeaponType.NONE };
    }

    public static void InitializeForNewRace()
    {
        Cup = null;
        Race = null;
        Criterion = RaceCriterion.Open;
        ChallengeIndex = 0;
        _playersRacers = [];
        Scoreboard.Reset();
    }

    internal static void OnChallengeStarted() => ChallengeStarted.Raise();

    private static Racer RacerOf(Opponent opponent, int challenge) =>
        new(
            opponent.ShipIdsForChallenges[challenge],
            opponent.ShipLevelsForChallenges[challenge],
            opponent.WeaponsForChallenges[challenge],
            Math.Max(1, opponent.WeaponLevelsForChallenges[challenge])
        );
}
