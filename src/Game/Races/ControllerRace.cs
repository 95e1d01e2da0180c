using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>The race that the player has chosen, and the one that is on, if any.</summary>
public static class ControllerRace
{
    private static ChallengeBehaviour? _challengeBehaviour;

    static ControllerRace() =>
        StaticState.OnReset(() =>
        {
            CupChanged = null;
            RaceChanged = null;
            Cup = null;
            Race = null;
            _challengeBehaviour = null;
            ChallengeStarted = null;
            Player = Opponent = new PilotCard();
        });

    public static event Action<Cup?>? CupChanged;

    public static event Action<Race?>? RaceChanged;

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

    public static event Action<Cup, Race, bool, bool>? CupRaceResult { add { } remove { } }

    public static void InitializeForNewRace() { }

    public static ChallengeBehaviour? ChallengeBehaviour
    {
        get => _challengeBehaviour.OrNone();
        internal set => _challengeBehaviour = value;
    }

    public static bool IsRaceInProgress => ChallengeBehaviour != null;

    public static PilotCard Player { get; set; } = new();

    public static PilotCard Opponent { get; set; } = new();

    internal static void OnChallengeStarted() => ChallengeStarted.Raise();
}
