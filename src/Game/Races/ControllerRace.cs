using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races;

/// <summary>A pilot as others see one.</summary>
public sealed record PilotCard(string Name = "", Sprite? Avatar = null);

/// <summary>The race that the player has chosen, and the one that is on, if any.</summary>
public static class ControllerRace
{
    private static ChallengeBehaviour? _challengeBehaviour;

    static ControllerRace() =>
        StaticState.OnReset(() =>
        {
            _OnCupChanged = null;
            _OnRaceChanged = null;
            _pCup = null;
            _pRace = null;
            _challengeBehaviour = null;
            _OnChallengeStarted = null;
            _pPlayer = _pOpponent = new PilotCard();
        });

    public static event Action<Cup?>? _OnCupChanged;

    public static event Action<Race?>? _OnRaceChanged;

    public static event Action? _OnChallengeStarted;

    public static Cup? _pCup
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            _OnCupChanged.Raise(value);
        }
    }

    public static Race? _pRace
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            _OnRaceChanged.Raise(value);
        }
    }

    public static ChallengeBehaviour? _pChallengeBehaviour
    {
        get => _challengeBehaviour.OrNone();
        internal set => _challengeBehaviour = value;
    }

    public static bool _pIsRaceInProgress => _pChallengeBehaviour != null;

    public static PilotCard _pPlayer { get; set; } = new();

    public static PilotCard _pOpponent { get; set; } = new();

    internal static void OnChallengeStarted() => _OnChallengeStarted.Raise();
}
