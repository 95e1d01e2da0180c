using System.Numerics;
using Quennarvolt.Game.App;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>
/// The scene's store of short-lived objects. It makes them during start-up, a few in each frame. Callers place and
/// activate what they get and give it back by its id. When all copies of a kind are out they go without.
/// </summary>
public sealed class PoolHubLocal : Component, InitialisationProxy.ITarget
{
    private const string DEBUG_LOG_PREFIX = "POOL HUB LOCAL - ";

    private static PoolHubLocal? _instance;

    public List<PoolInstantiationRequest> _objectsToInstantiate = [];

    /// <summary>Make all copies of a kind in one frame instead of one copy.</summary>
    public bool _synchronousInit;

    private readonly Dictionary<ePooledObjectType, ObjectPool<SceneObject>> _pools = [];
    private readonly Dictionary<int, (ePooledObjectType Type, SceneObject Copy)> _copies = [];
    private IEnumerator<bool>? _initialisation;

    static PoolHubLocal() => StaticState.OnReset(static () => _instance = null);

    /// <summary>None when the scene has no hub.</summary>
    public static PoolHubLocal? _pInstance => _instance.OrNone();

    public InitialisationState _pInitialisationState { get; set; }

    /// <summary>A copy, inactive and at the root of its scene; none when there is nothing to give.</summary>
    public SceneObject? RequestPooledGameObject(ePooledObjectType type, bool initialise)
    {
        if (_pInitialisationState != InitialisationState.FINISHED)
        {
            Log.Warning(DEBUG_LOG_PREFIX + "request for object instance from pool before pool is set up", this);
            return null;
        }
        if (!_pools.TryGetValue(type, out var pool))
        {
            Log.Warning($"{DEBUG_LOG_PREFIX}request for object that is not pooled: {type}", this);
            return null;
        }
        if (pool.Allocate().OrNone() is not { } copy)
        {
            Log.Error($"{DEBUG_LOG_PREFIX}NO AVAILABLE INSTANCE in pool: {type}", this);
            return null;
        }
        copy.Transform.SetParent(null);
        if (initialise)
            copy.Get<IPooledActor>()?.InitialiseActor();
        return copy;
    }

    /// <summary>False when the hub has no such copy of that kind.</summary>
    public bool ReturnInstance(int goInstanceId, ePooledObjectType type) =>
        _copies.TryGetValue(goInstanceId, out var known) && known.Type == type && ReturnInstance(goInstanceId);

    public bool ReturnInstance(int goInstanceId)
    {
        if (_pInitialisationState != InitialisationState.FINISHED || !_copies.TryGetValue(goInstanceId, out var known))
            return false;
        if (known.Copy.Get<IPooledActor>() is { } actor)
            actor._pIsAlive = actor._pIsInUse = false;
        known.Copy.SetActive(false);
        known.Copy.Transform.SetParent(Transform);
        known.Copy.Transform.LocalPosition = Vector3.Zero;
        _pools[known.Type].Free(known.Copy);
        return true;
    }

    void InitialisationProxy.ITarget.OnStartInitialising()
    {
        _initialisation = MakeCopies().GetEnumerator();
        _pInitialisationState = InitialisationState.INITIALISING;
    }

    InitialisationState InitialisationProxy.ITarget.OnUpdateInitialising()
    {
        if (_initialisation is null || !_initialisation.MoveNext())
            _pInitialisationState = InitialisationState.FINISHED;
        return _pInitialisationState;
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
        foreach (var request in _objectsToInstantiate)
        {
            if (request._objectTemplates.Length == 0)
            {
                Log.Warning($"{DEBUG_LOG_PREFIX}Init List has no object Set: {request._type}", this);
                continue;
            }
            if (!_pools.TryGetValue(request._type, out var pool))
                _pools.Add(request._type, pool = new ObjectPool<SceneObject>(0, () => MakeCopy(request)));
            for (int i = 0; i < request._numberToStore; i++)
            {
                pool.Size++;
                if (!_synchronousInit)
                    yield return true;
            }
            if (_synchronousInit)
                yield return true;
        }
    }

    private SceneObject MakeCopy(PoolInstantiationRequest request)
    {
        var copy = request._objectTemplates.GetRandom()!.Copy(Transform, isActive: false);
        _copies.Add(copy.InstanceId, (request._type, copy));
        return copy;
    }
}
