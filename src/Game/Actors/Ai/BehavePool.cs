/*
 * Hands out behaviours and takes them back, with one stack per behaviour name shared between
 * brains; BehaviourStacks asks here on a push and gives back after shutdown.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Keeps behaviours for their next use, so that none has to be created in the middle of a race.</summary>
internal static class BehavePool
{
    private static readonly Dictionary<BehaviourName, Stack<BehaveBase>> _free = [];

    static BehavePool() => StaticState.OnReset(_free.Clear);

    public static BehaveBase? GetBehaviour(BehaviourName behaviour, BrainActorBase ownerBrain)
    {
        if (behaviour == BehaviourName.USE_DEFAULT)
            return null;
        // A reused instance still holds the fields of its last use, so a behaviour must reset what
        // matters when it starts.
        if (_free.TryGetValue(behaviour, out var free) && free.TryPop(out var known))
            return known;
        var created = ownerBrain.CreateBehaviour(behaviour);
        if (created is null)
            Log.Warning("BehavePool::GetBehaviour - SETUP ISSUE behave failed to be created");
        return created;
    }

    /// <summary>
    /// The instance must be off its stack and shut down by now, since the next request may give it
    /// to another brain.
    /// </summary>
    public static void FreeBehaviour(BehaveBase behaviour)
    {
        if (!_free.TryGetValue(behaviour.BehaviourType, out var free))
            _free[behaviour.BehaviourType] = free = new Stack<BehaveBase>();
        free.Push(behaviour);
    }
}
