using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Races;

/// <summary>
/// A rival that is to lose, however good its ship is. For most of the way it flies ahead, where the player's weapon reaches it; then it
/// falls back little by little, and comes in half a second behind the player.
/// </summary>
internal sealed class StagedDefeat(ActorLogicShip player, ActorLogicShip rival)
{
    // Shares of the way.
    private const float FallsBackFrom = 0.74f;
    private const float IsBehindFrom = 0.95f;

    /// <summary>A later hit would cost the player the race.</summary>
    private const float LastShot = 0.8f;

    // Waypoints from the rival to the player.
    private const int AtFirst = -12;
    private const int AtLast = 16;

    public bool MayFire => rival.Fight.Progress < LastShot;

    public void Update()
    {
        float share = Scalars.InverseLerp(FallsBackFrom, IsBehindFrom, rival.Fight.Progress);
        int toPlayer = (int)MathF.Round(Scalars.Lerp(AtFirst, AtLast, share));
        // There is no place beside the player.
        if (toPlayer == 0 || rival.Brain is not { } brain)
            return;
        if (brain.GetBehaviour(BehaviourKind.Move) is BehaveMoveShipQte escort)
            escort.Desired = toPlayer;
        else
            brain.PushBehaviour(BehaviourProject.MOVE_SHIP_QTE, BehaviourKind.Move, replace: false, false, toPlayer, player);
    }

    /// <summary>The rival flies as well as it can.</summary>
    public void End() => rival.Brain?.PopBehaviour(BehaviourProject.MOVE_SHIP_QTE, BehaviourKind.Move);
}
