using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>The race that the player has chosen, and the one that is on, if any.</summary>
public static partial class ControllerRace
{
    private static ChallengeBehaviour? _challengeBehaviour;

    static ControllerRace() =>
        StaticState.OnReset(() =>
        {
            CupChanged = null;
            RaceChanged = null;
            ChallengeStarted = RaceStarted = null;
            ChallengeDecided = null;
            RaceCompleted = null;
            CupRaceDecided = null;
            ChallengeWanted = RaceLeft = null;
            InitializeForNewRace();
            _challengeBehaviour = null;
            Player = null;
        });

    public static event Action<Cup?>? CupChanged;

    public static event Action<Race?>? RaceChanged;

    /// <summary>Its first round begins.</summary>
    public static event Action? RaceStarted;

    public static event Action? ChallengeStarted;

    public static Cup? Cup
    {
        get;
        private set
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
        private set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            RaceChanged.Raise(value);
        }
    }

    /// <summary>Who and what may enter.</summary>
    public static RaceCriterion Criterion { get; private set; } = RaceCriterion.Open;

    /// <summary>What the game is in as soon as the race is loaded.</summary>
    public static ControllerGameMode.GameMode GameModeToSetWhenNextChallengeBegins { get; private set; }

    /// <summary>The round that is on or comes next, counted from 0.</summary>
    public static int ChallengeIndex { get; private set; }

    public static Challenge? Challenge => Race?.Challenges[ChallengeIndex];

    public static bool IsFinalChallenge => ChallengeIndex + 1 >= Race?.Challenges.Length;

    public static RaceScoreboard Scoreboard { get; } = new();

    /// <summary>What the player flies, by round.</summary>
    public static IReadOnlyList<Racer> PlayerRacers { get; private set; } = [];

    public static ChallengeBehaviour? ChallengeBehaviour
    {
        get => _challengeBehaviour.OrNone();
        internal set => _challengeBehaviour = value;
    }

    public static bool IsRaceInProgress => ChallengeBehaviour != null;

    /// <summary>Nobody in particular, until the player has a name.</summary>
    [AllowNull]
    public static PilotCard Player
    {
        get => field ?? new PilotCard(LocalisationFacade.Instance.GetString("TEXT_NEW_RACER"), GameData.Instance.ProfileCustomisationData.DefaultAvatar);
        set;
    }

    public static PilotCard Opponent { get; set; } = new();

    /// <summary>Forgets the last race.</summary>
    public static void InitializeForNewRace()
    {
        Cup = null;
        Race = null;
        Criterion = RaceCriterion.Open;
        ChallengeIndex = 0;
        PlayerRacers = [];
        _boost = null;
        Opponent = new PilotCard();
        Scoreboard.Reset();
    }

    /// <param name="criterion">Any ship that the cup admits, if it isn't given.</param>
    public static void Choose(Cup cup, Race race, ControllerGameMode.GameMode mode, RaceCriterion? criterion = null)
    {
        InitializeForNewRace();
        (Cup, Race, GameModeToSetWhenNextChallengeBegins) = (cup, race, mode);
        Opponent = new PilotCard(race.Opponent.Name, race.Opponent.Avatar);
        Criterion = criterion ?? new RaceCriterion(RaceCriterion.CriterionType.Open, cup.MaxShipClass);
    }
}
