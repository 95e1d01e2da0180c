using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races;

/// <summary>A pilot as others see one.</summary>
public sealed record PilotCard(string Name = "", Sprite? Avatar = null);

/// <summary>The race that is on, if any.</summary>
public static class ControllerRace
{
    private static ChallengeBehaviour? _challengeBehaviour;

    static ControllerRace() =>
        StaticState.OnReset(() =>
        {
            _challengeBehaviour = null;
            _pPlayer = _pOpponent = new PilotCard();
        });

    public static ChallengeBehaviour? _pChallengeBehaviour
    {
        get => _challengeBehaviour.OrNone();
        internal set => _challengeBehaviour = value;
    }

    public static bool _pIsRaceInProgress => _pChallengeBehaviour != null;

    public static PilotCard _pPlayer { get; set; } = new();

    public static PilotCard _pOpponent { get; set; } = new();
}
