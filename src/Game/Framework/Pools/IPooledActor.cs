namespace Quennarvolt.Game.Framework.Pools;

/// <summary>An actor that the pool hub can use again and again.</summary>
public interface IPooledActor
{
    bool IsActorAlive { set; }

    bool IsInUse { set; }

    void InitialiseActor();

    /// <summary>Ends the actor's use without a death.</summary>
    sealed void Retire() => IsActorAlive = IsInUse = false;
}
