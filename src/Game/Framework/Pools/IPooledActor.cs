namespace OrvikEngine;

/// <summary>What the pool hub needs of an actor to use it again and again.</summary>
public interface IPooledActor
{
    bool _pIsAlive { set; }

    bool _pIsInUse { set; }

    void InitialiseActor(params object[] initData);
}
