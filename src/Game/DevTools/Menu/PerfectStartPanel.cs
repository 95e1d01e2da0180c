/*
 * Keeps two switches in step with the current round: a change is written to the round, and each
 * frame reads both back, so the round decides what they show.
 */
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Switches that make a start perfect, which show only while a race is about to begin.</summary>
public sealed class PerfectStartPanel : Component
{
    public SceneObject Panel = null!;
    public Toggle Player = null!;
    public Toggle Opponent = null!;

    protected override void OnStart()
    {
        // The round is looked up at each change. Without one nothing is stored, and the next
        // update turns the switch off.
        Player.Changed += static isPerfect => RaceSession.Round?.PerfectPlayer = isPerfect;
        Opponent.Changed += static isPerfect => RaceSession.Round?.PerfectOpponent = isPerfect;
    }

    protected override void OnUpdate()
    {
        var round = RaceSession.Round;
        Panel.SetActive(round is { State: Round.RoundState.Intro });
        (Player.IsOn, Opponent.IsOn) = (round is { PerfectPlayer: true }, round is { PerfectOpponent: true });
    }
}
