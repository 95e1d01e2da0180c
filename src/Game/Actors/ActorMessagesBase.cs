using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The messages part of an actor, through which others ask it for a scripted move.</summary>
public sealed class ActorMessagesBase : Component
{
    private ActorLogicBase? _actorLogic;

    /// <summary>Whether this machine decides what the actor does. Only with network play could that be another one.</summary>
    public static bool IsLocalActor => !GlobalDefines.ProjectHasMpSupport;

    /// <summary>Asks for a move without parameters. An actor that can't play moves ignores it.</summary>
    /// <param name="abortCurrentIfPoss">Whether the move may interrupt one of the same or a higher priority.</param>
    /// <param name="queueOtherwise">Whether it waits for the end of a move that it can't interrupt.</param>
    public void PlayMove(uint hashId, bool abortCurrentIfPoss, bool queueOtherwise)
    {
        if (IsLocalActor)
            (_actorLogic ??= Get<ActorLogicBase>()).OrNone()?.MovementSystem?.PlayMove(hashId, abortCurrentIfPoss, queueOtherwise);
    }
}
