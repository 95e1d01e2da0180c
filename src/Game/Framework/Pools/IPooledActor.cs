namespace Quennarvolt.Game.Framework.Pools;

/// <summary>What the pool hub needs of an actor to use it again and again.</summary>
public interface IPooledActor
{
    bool IsActorAlive { set; }

    bool IsInUse { set; }

    void InitialiseActor(params object[] initData);
}
