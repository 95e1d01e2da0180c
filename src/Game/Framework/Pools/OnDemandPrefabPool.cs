/*
 * The first read of _pInstance makes a host object that carries the PoolType component, whose
 * OnCreated sets up the inherited pool from _pPrefab. Callers take components with
 * InstantiateTyped and give them back through ReturnToPool.
 */
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>A pool for one template that makes itself on first use, survives scene loads and doubles when it runs out.</summary>
public abstract class OnDemandPrefabPool<PoolType, PrefabType> : PrefabPool
    where PoolType : OnDemandPrefabPool<PoolType, PrefabType>, new()
    where PrefabType : Component
{
    private const int INIT_POOL_SIZE = 16;

    /// <summary>
    /// Each closed generic type has its own static field, so pools of different PoolTypes don't
    /// share it.
    /// </summary>
    private static PoolType? _sInstance;

    static OnDemandPrefabPool() => StaticState.OnReset(static () => _sInstance = null);

    public static PoolType _pInstance
    {
        get
        {
            // Also true once the component has been destroyed, so the next read builds a new pool.
            if (!_sInstance)
            {
                var host = new SceneObject(typeof(PoolType).Name);
                host.KeepAcrossScenes();
                _sInstance = host.Add<PoolType>();
            }
            return _sInstance;
        }
    }

    protected abstract SceneObject? _pPrefab { get; }

    public PrefabType? InstantiateTyped() => AllocateFromPool().OrNone()?.Get<PrefabType>();

    public void ReturnToPool(PrefabType instance) => ReturnToPool(instance.Object);

    protected override void OnCreated()
    {
        // The template must be available by now: without one, Initialize is not called here.
        if (_pPrefab.OrNone() is not { } prefab)
            return;
        _prefabs = [new PrefabInfo(prefab, INIT_POOL_SIZE)];
        _instanceName = prefab.Name + " (Clone)";
        _onInstantiateFailed = EInstantiateFailedPolicy.GROW_DOUBLE;
        _isGrowOk = true;
        Initialize();
    }
}
