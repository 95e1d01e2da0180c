using System.Collections;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>
/// The scene's store of short-lived objects. They are made while the scene starts, some in each frame. Callers place and activate
/// an object that they get, and give it back by its id. When all objects of a kind are in use, callers have to do without.
/// </summary>
public sealed class PoolHubLocal : OneInScene<PoolHubLocal>, InitialisationProxy.ITarget
{
    private const string LogTag = "POOL HUB LOCAL - ";

    public List<PoolInstantiationRequest?> ObjectsToInstantiate = [];

    /// <summary>Makes all copies of a kind in one frame, instead of one copy.</summary>
    public bool SynchronousInit;

    /// <summary>Chooses how copies look. It is a source of its own, so that the choice doesn't change how a race goes.</summary>
    private readonly RandomSource _looks = new(1);
    private readonly Dictionary<PooledObjectType, PooledKind> _kinds = [];

    /// <summary>Null while there is nothing to make.</summary>
    private IEnumerator? _steps;

    private bool _isReady;
    private bool _isSpare;

    public IEnumerable<(PooledObjectType Type, IPoolUsage Usage)> Usages =>
        _kinds.Select(static kind => (kind.Key, (IPoolUsage)kind.Value));

    public InitialisationState StartInitialising()
    {
        if (_isSpare)
            return InitialisationState.Finished;
        Tell("Starting Initialisation of local pool");
        if (ObjectsToInstantiate.Count == 0)
        {
            Log.Warning(LogTag + "No objects to instantiate defined, pool will be empty", this);
            _isReady = true;
            return InitialisationState.Finished;
        }
        _steps = MakeCopies();
        return InitialisationState.Initialising;
    }

    public InitialisationState UpdateInitialisation()
    {
        if (_steps is null)
            return InitialisationState.Finished;
        if (_steps.MoveNext())
            return InitialisationState.Initialising;
        (_steps, _isReady) = (null, true);
        Tell("INIT FINISHED");
        return InitialisationState.Finished;
    }

    /// <summary>Returns a copy, inactive and at the root of its scene, or null when none is left.</summary>
    public SceneObject? RequestPooledGameObject(PooledObjectType type, bool initialise)
    {
        if (!_isReady)
        {
            Log.Warning(LogTag + "request for object instance from pool before pool is set up", this);
            return null;
        }
        if (!_kinds.TryGetValue(type, out var kind))
        {
            Log.Warning($"{LogTag}request for object that is not pooled: {type}", this);
            return null;
        }
        if (kind.Take().OrNone() is not { } copy)
        {
            Log.Error($"{LogTag}NO AVAILABLE INSTANCE in pool: {type}", this);
            return null;
        }
        if (initialise)
            copy.Get<IPooledActor>()?.InitialiseActor();
        return copy;
    }

    /// <summary>False when the hub has no such copy, or isn't ready.</summary>
    public bool ReturnInstance(int instanceId, PooledObjectType type) =>
        _isReady && _kinds.TryGetValue(type, out var kind) && kind.TryPutBack(instanceId);

    public bool ReturnInstance(int instanceId)
    {
        if (_isReady)
            foreach (var kind in _kinds.Values)
                if (kind.TryPutBack(instanceId))
                    return true;
        return false;
    }

    /// <summary>A second hub in a scene stays empty, and nobody finds it.</summary>
    protected override void OnCreated()
    {
        _isSpare = Instance is not null;
        if (!_isSpare)
            base.OnCreated();
    }

    /// <summary>Makes the copies step by step. Each yield ends the work of a frame.</summary>
    private IEnumerator MakeCopies()
    {
        for (int index = 0; index < ObjectsToInstantiate.Count; index++)
        {
            if (ObjectsToInstantiate[index] is not { } request)
            {
                Log.Warning($"{LogTag}Invalid Init List entry found: {index}", this);
                yield return null;
                continue;
            }
            if (request.ObjectTemplates.Length == 0)
            {
                Log.Warning($"{LogTag}Init List has no object Set: {index}", this);
                yield return null;
                continue;
            }
            for (int made = 0; made < request.NumberToStore; made++)
            {
                AddCopy(request);
                if (!SynchronousInit)
                    yield return null;
            }
            Tell($"Finished Instantiating {request.NumberToStore} Objects of type{request.Type}");
            yield return null;
        }
    }

    private void AddCopy(PoolInstantiationRequest request)
    {
        if (!_kinds.TryGetValue(request.Type, out var kind))
            _kinds.Add(request.Type, kind = new PooledKind(request.Type, Transform));
        kind.AddCopy(() => request.ObjectTemplates.GetRandom(_looks)!.Copy(Transform, isActive: false));
    }

    private static void Tell(string message) => Log.Info(LogTag + message);
}
