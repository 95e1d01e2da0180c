/*
 * Passes the clip event that marks the end of the crash animation on to the move that the ship is
 * making, by way of the ship found among the parents on creation.
 */
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Hears the end of the crash animation.</summary>
public sealed class AnimEventsShip : Component, IClipEventListener
{
    public const string CrashDone = "AnimEventCrashDone";

    private ActorLogicShip? _owner;

    public void OnClipEvent(string name)
    {
        // If another move has taken over by then, the type test fails and the event is dropped.
        if (name == CrashDone && _owner.OrNone()?.MovementSystem?.CurrentMove is MoveShipCrashAnim crash)
            crash.OnAnimComplete();
    }

    protected override void OnCreated() => _owner = GetInParents<ActorLogicShip>(includeInactive: true);
}
