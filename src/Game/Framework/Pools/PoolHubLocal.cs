using System.Numerics;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>
/// The scene's store of short-lived objects. It makes them during start-up, a few in each frame. Callers place and
/// activate what they get and give it back by its id. When all copies of a kind are out they go without.
/// </summary>
public sealed class PoolHubLocal : Component, InitialisationProxy.ITarget
{
    private const string DebugLogPrefix = "POOL HUB LOCAL - ";

    private static PoolHubLocal? _instance;

    public List<PoolInstantiationRequest> ObjectsToInstantiate = [];

    /// <summary>Make all copies of a kind in one frame instead of one copy.</summary>
    public bool SynchronousInit;

    private readonly Dictionary<PooledObjectType, ObjectPool<SceneObject>> _pools = [];
    private readonly Dictionary<int, (PoolInstantiationRequest Request, SceneObject Copy)> _copies = [];
    private IEnumerator<bool>? _initialisation;
    private PoolInstantiationRequest? _madeNow;

    static PoolHubLocal() => StaticState.OnReset(static () => _instance = null);

    /// <summary>None when the scene has no hub.</summary>
    public static PoolHubLocal? Instance => _instance.OrNone();

    public InitialisationState InitialisationState { get; set; }

    /// <summary>Makes all copies at once instead of as a start-up job.</summary>
    public void MakeNow()
    {
        InitialisationProxy.ITarget job = this;
        job.OnStartInitialising();
        while (job.OnUpdateInitialising() != InitialisationState.Finished) { }
    }

    /// <summary>A copy, inactive and at the root of its scene; none when there is nothing to give.</summary>
    public SceneObject? RequestPooledGameObject(PooledObjectType type, bool initialise)
    {
        if (InitialisationState != InitialisationState.Finished)
        {
            Log.Warning(DebugLogPrefix + "request for object instance from pool before pool is set up", this);
            return null;
        }
        if (!_pools.TryGetValue(type, out var pool))
        {
            Log.Warning($"{DebugLogPrefix}request for object that is not pooled: {type}", this);
            return null;
        }
        if (AllocateLiving(pool).OrNone() is not { } copy)
        {
            Log.Error($"{DebugLogPrefix}NO AVAILABLE INSTANCE in pool: {type}", this);
            return null;
        }
        copy.Transform.SetParent(null);
        if (initialise)
            copy.Get<IPooledActor>()?.InitialiseActor();
        return copy;
    }

    /// <summary>False when the hub has no such copy of that kind.</summary>
    public bool ReturnInstance(int goInstanceId, PooledObjectType type) =>
        _copies.TryGetValue(goInstanceId, out var known) && known.Request.Type == type && ReturnInstance(goInstanceId);

    public bool ReturnInstance(int goInstanceId)
    {
        if (InitialisationState != InitialisationState.Finished || !_copies.TryGetValue(goInstanceId, out var known) || !known.Copy)
            return false;
        if (known.Copy.Get<IPooledActor>() is { } actor)
            actor.IsActorAlive = actor.IsInUse = false;
        known.Copy.SetActive(false);
        known.Copy.Transform.SetParent(Transform);
        known.Copy.Transform.LocalPosition = Vector3.Zero;
        _pools[known.Request.Type].Free(known.Copy);
        return true;
    }

    void InitialisationProxy.ITarget.OnStartInitialising()
    {
        _initialisation = MakeCopies().GetEnumerator();
        InitialisationState = InitialisationState.Initialising;
    }

    InitialisationState InitialisationProxy.ITarget.OnUpdateInitialising()
    {
        if (_initialisation is null || !_initialisation.MoveNext())
            InitialisationState = InitialisationState.Finished;
        return InitialisationState;
    }

    protected override void OnCreated()
    {
        if (!_instance)
            _instance = this;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    /// <summary>Yields where the next frame goes on.</summary>
    private IEnumerable<bool> MakeCopies()
    {
        foreach (var request in ObjectsToInstantiate)
        {
            if (request.ObjectTemplates.Length == 0)
            {
                Log.Warning($"{DebugLogPrefix}Init List has no object Set: {request.Type}", this);
                continue;
            }
            if (!_pools.TryGetValue(request.Type, out var pool))
                _pools.Add(request.Type, pool = new ObjectPool<SceneObject>(0, () => MakeCopy(_madeNow!)));
            _madeNow = request;
            for (int i = 0; i < request.NumberToStore; i++)
            {
                pool.Size++;
                if (!SynchronousInit)
                    yield return true;
            }
            if (SynchronousInit)
                yield return true;
        }
    }

    /// <summary>Copies that died with what they were attached to are made anew.</summary>
    private SceneObject? AllocateLiving(ObjectPool<SceneObject> pool)
    {
        if (pool.Allocate().OrNone() is { } copy)
            return copy;
        pool.ReplaceLost(
            static copy => !copy,
            lost =>
            {
                _copies.Remove(lost.InstanceId, out var known);
                return MakeCopy(known.Request);
            }
        );
        return pool.Allocate();
    }

    private SceneObject MakeCopy(PoolInstantiationRequest request)
    {
        var copy = request.ObjectTemplates.GetRandom()!.Copy(Transform, isActive: false);
        _copies.Add(copy.InstanceId, (request, copy));
        return copy;
    }
}
