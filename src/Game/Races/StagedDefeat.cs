using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.Game.Races;

/// <summary>
/// A rival that is to lose. It flies ahead until the player has had a target for half of the way, and then stays behind, however
/// good its ship is.
/// </summary>
internal sealed class StagedDefeat(ActorLogicShip player, ActorLogicShip rival)
{
    private const float ShareInFront = 0.45f;

    // Waypoints from the rival to the player.
    private const int WhileInFront = -12;
    private const int WhileBehind = 20;

    private int _toPlayer;

    /// <summary>A late hit would cost the player the race.</summary>
    public bool MayFire => rival.Fight.Progress < ShareInFront;

    public void Update()
    {
        int toPlayer = MayFire ? WhileInFront : WhileBehind;
        if (toPlayer == _toPlayer || rival.Brain is not { } brain)
            return;
        _toPlayer = toPlayer;
        brain.PopBehaviour(BehaviourProject.MOVE_SHIP_QTE, BehaviourKind.Move);
        brain.PushBehaviour(BehaviourProject.MOVE_SHIP_QTE, BehaviourKind.Move, replace: false, toPlayer, player);
    }
}
