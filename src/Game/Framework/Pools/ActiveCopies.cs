using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Keeps the copies of a pool that are in use. Each copy and this component are told when it begins and ends.</summary>
public class ActiveCopies<InstanceT> : Component, IObjectDestroyer<InstanceT>, InitialisationProxy.ITarget
    where InstanceT : Component, IManagedInstance<InstanceT>
{
    private const string LogTag = "[InstanceManager] ";

    public InitializeType InitType = InitializeType.Manual;
    public TemplatePool? TemplatePool;

    /// <summary>Where each living instance goes back to, also after <see cref="UsePool"/>.</summary>
    private readonly Dictionary<InstanceT, TemplatePool> _homes = [];

    private bool _isInitialised;

    /// <summary>All instances in use, the oldest first. Their own nodes stand in it, so each leads to its neighbours.</summary>
    public LinkedList<InstanceT> InstanceList { get; } = new();

    /// <summary><see cref="InstanceList"/> without the instances that somebody has destroyed.</summary>
    public IEnumerable<InstanceT> Instances => InstanceList.Where(static instance => instance);

    /// <summary>Called by an owner that decides itself when this is ready.</summary>
    public void Initialize()
    {
        if (InitType == InitializeType.Manual)
            SetUp();
        else
            Log.Error($"{LogTag}Initialize: Unexpected init type: {InitType}", this);
    }

    public void UsePool(TemplatePool pool)
    {
        if (TemplatePool == pool)
            return;
        TemplatePool = pool;
        if (!_isInitialised)
            return;
        Log.Warning(LogTag + "SetPrefabPool: Reinitializing prefab pool", this);
        PreparePool();
    }

    /// <summary>Null when the pool has no copy left.</summary>
    public InstanceT? CreateInstance()
    {
        if (TemplatePool.OrNone() is not { } pool || pool.AllocateFromPool().OrNone()?.Get<InstanceT>() is not { } instance)
            return null;
        // A pool may hand out an instance that is still in use. That life ends first.
        if (_homes.ContainsKey(instance))
            End(instance);
        _homes.Add(instance, pool);
        InstanceList.AddLast(instance.InstanceListNode);
        instance.InstanceDestroyer = this;
        OnInstanceCreated(instance);
        instance.OnInstanceCreated();
        return instance;
    }

    public void DestroyInstance(InstanceT instance)
    {
        if (!instance || !_homes.TryGetValue(instance, out var pool))
            return;
        End(instance);
        pool.ReturnToPool(instance.Object);
    }

    public void DestroyObject(InstanceT instance) => DestroyInstance(instance);

    public void DestroyAllInstances()
    {
        foreach (var instance in Instances.ToArray())
            DestroyInstance(instance);
    }

    InitialisationState InitialisationProxy.ITarget.StartInitialising()
    {
        if (InitType == InitializeType.StartUpJob)
            SetUp();
        return InitialisationState.Finished;
    }

    protected override void OnCreated()
    {
        if (InitType == InitializeType.Creation)
            SetUp();
    }

    protected override void OnStart()
    {
        if (InitType == InitializeType.Start)
            SetUp();
    }

    /// <summary>Called before the pool is initialised.</summary>
    protected virtual void OnInitialize() { }

    protected virtual void OnInitialized() { }

    protected virtual void OnInstanceCreated(InstanceT instance) { }

    protected virtual void OnDestroyInstance(InstanceT instance) { }

    protected virtual void OnSetInstanceStateAllocated(InstanceT instance) => instance.Object.SetActive(true);

    /// <summary>Called for new copies, too.</summary>
    protected virtual void OnSetInstanceStateFree(InstanceT instance) => instance.Object.SetActive(false);

    private void SetUp()
    {
        if (_isInitialised)
            Log.Warning(LogTag + "_Initialize: Reinitializing", this);
        OnInitialize();
        PreparePool();
        _isInitialised = true;
        OnInitialized();
    }

    private void PreparePool()
    {
        if (TemplatePool.OrNone() is not { } pool)
            return;
        // A pool that is replaced later keeps these handlers, for the copies that are still to come back.
        pool.InstanceAllocated += copy => OnSetInstanceStateAllocated(copy.Get<InstanceT>()!);
        pool.InstanceFreed += copy => OnSetInstanceStateFree(copy.Get<InstanceT>()!);
        pool.SafeInitialize();
    }

    private void End(InstanceT instance)
    {
        _homes.Remove(instance);
        instance.OnDestroyInstance();
        OnDestroyInstance(instance);
        InstanceList.Remove(instance.InstanceListNode);
        instance.InstanceDestroyer = null;
    }
}

/// <summary>The copies of a pool that exists once, reached through this class.</summary>
public abstract class ActiveCopies<InstanceT, SingletonT> : ActiveCopies<InstanceT>
    where InstanceT : Component, IManagedInstance<InstanceT>
    where SingletonT : ActiveCopies<InstanceT, SingletonT>
{
    public static SingletonT? Instance => Service<SingletonT>.Instance.OrNone();

    /// <summary>A second one destroys its own object.</summary>
    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        Service<SingletonT>.Register((SingletonT)this);
        base.OnCreated();
    }

    protected override void OnStart()
    {
        if (Instance == this)
            base.OnStart();
    }
}
