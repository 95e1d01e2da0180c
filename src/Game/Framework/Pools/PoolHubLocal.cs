using System.Numerics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>
/// The scene's store of short-lived objects. Callers place and activate what they get and give it back by its id. When all
/// copies of a kind are out they go without.
/// </summary>
public sealed class PoolHubLocal : OneInScene<PoolHubLocal>
{
    private const string DebugLogPrefix = "POOL HUB LOCAL - ";

    private readonly Dictionary<PooledObjectType, ObjectPool<SceneObject>> _pools = [];
    private readonly Dictionary<int, (PooledObjectType Type, SceneObject Template, SceneObject Copy)> _copies = [];

    public IEnumerable<(PooledObjectType Type, IPoolUsage Usage)> Usages => _pools.Select(static pool => (pool.Key, (IPoolUsage)pool.Value));

    /// <summary>Makes so many copies, of the templates in turn.</summary>
    public void Add(PooledObjectType type, int count, params SceneObject[] templates)
    {
        int made = 0;
        _pools.Add(type, new ObjectPool<SceneObject>(count, () => MakeCopy(type, templates[made++ % templates.Length])));
    }

    /// <summary>A copy, inactive and at the root of its scene; none when there is nothing to give.</summary>
    public SceneObject? RequestPooledGameObject(PooledObjectType type, bool initialise)
    {
        if (!_pools.TryGetValue(type, out var pool))
        {
            Log.Warning($"{DebugLogPrefix}request for object that is not pooled: {type}", this);
            return null;
        }
        if (AllocateLiving(pool).OrNone() is not { } copy)
        {
            pool.CountShortage();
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
        _copies.TryGetValue(goInstanceId, out var known) && known.Type == type && ReturnInstance(goInstanceId);

    public bool ReturnInstance(int goInstanceId)
    {
        if (!_copies.TryGetValue(goInstanceId, out var known) || !known.Copy)
            return false;
        if (known.Copy.Get<IPooledActor>() is { } actor)
            actor.IsActorAlive = actor.IsInUse = false;
        known.Copy.SetActive(false);
        known.Copy.Transform.SetParent(Transform);
        known.Copy.Transform.LocalPosition = Vector3.Zero;
        _pools[known.Type].Free(known.Copy);
        return true;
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
                return MakeCopy(known.Type, known.Template);
            }
        );
        return pool.Allocate();
    }

    private SceneObject MakeCopy(PooledObjectType type, SceneObject template)
    {
        var copy = template.Copy(Transform, isActive: false);
        _copies.Add(copy.InstanceId, (type, template, copy));
        return copy;
    }
}
