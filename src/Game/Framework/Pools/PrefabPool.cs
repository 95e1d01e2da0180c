using System.Numerics;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Copies of templates, made ahead of time, handed out and taken back.</summary>
public class PrefabPool : Component
{
    public InitializeType InitType = InitializeType.Manual;
    public PrefabInfo[] Prefabs = [];

    /// <summary>Of every copy; empty keeps the template's.</summary>
    public string InstanceName = "";

    public bool IsShuffleInstances;

    /// <summary>Copies are switched on when they go out, and switched off and parked when they come back.</summary>
    public bool IsEnableDefaultInstanceStateSetting = true;

    /// <summary>Where copies are parked instead of below the pool itself.</summary>
    public Transform? InstanceContainerOverride;

    public InstantiateFailedPolicy OnInstantiateFailed = InstantiateFailedPolicy.Fail;

    /// <summary>Growing is expected and nothing to complain about.</summary>
    public bool IsGrowOk;

    private readonly List<SceneObject> _sources = [];
    private readonly Dictionary<SceneObject, InstanceData> _instanceDatas = [];
    private ObjectPool<InstanceData>? _instancePool;
    private int _nextSource;

    public event Action<SceneObject>? InstanceAllocated;

    public event Action<SceneObject>? InstanceFreed;

    /// <summary>For components of the copies.</summary>
    public interface IPoolCallbacks
    {
        /// <summary>The copy was made. It is still inactive and its own creation is yet to come.</summary>
        void OnInstantiated(PrefabPool pool);

        void OnAllocatedFromPool();

        void OnReturnToPool();
    }

    /// <summary>What happens when all copies are out.</summary>
    public enum InstantiateFailedPolicy
    {
        Fail = 0,

        /// <summary>The copy that went out first goes out again.</summary>
        UseOldest = 1,
        GrowByOne = 2,
        GrowByOrig = 3,
        GrowDouble = 4,
    }

    public bool IsInitialised => _instancePool is not null;

    public int PoolSize => _instancePool?.Size ?? 0;

    private string LogTag => $"[PrefabPool:{Name}] ";

    private Transform InstanceContainerTransform => InstanceContainerOverride ? InstanceContainerOverride : Transform;

    public void Initialize()
    {
        if (IsInitialised)
            return;
        foreach (var prefab in Prefabs)
            for (int i = 0; i < prefab.Count; i++)
                _sources.Add(prefab.Prefab);
        if (IsShuffleInstances)
            _sources.Shuffle();
        _instancePool = new ObjectPool<InstanceData>(_sources.Count, MakeInstance);
    }

    /// <summary>None when all are out and the policy says so. A copy keeps its own scale.</summary>
    public SceneObject? AllocateFromPool(Transform? parent = null)
    {
        if (_instancePool is null)
        {
            Log.Error(LogTag + "Not initialized", this);
            return null;
        }
        var data = AllocateLiving(_instancePool) ?? AllocateByPolicy(_instancePool);
        if (data is null)
            return null;

        if (parent)
        {
            var transform = data.Instance.Transform;
            var scale = transform.LocalScale;
            transform.SetParent(parent);
            transform.LocalScale = scale;
        }
        if (IsEnableDefaultInstanceStateSetting)
            data.Instance.SetActive(true);
        InstanceAllocated.Raise(data.Instance);
        foreach (var callbacks in data.Callbacks)
            callbacks.OnAllocatedFromPool();
        return data.Instance;
    }

    public void ReturnToPool(SceneObject instance)
    {
        if (_instanceDatas.TryGetValue(instance, out var data))
            Return(data);
        else
            Log.Error($"[PrefabPool] ReturnToPool: Unexpected instance: {instance}", this);
    }

    protected override void OnCreated()
    {
        if (InitType == InitializeType.Awake)
            Initialize();
    }

    protected override void OnStart()
    {
        if (InitType == InitializeType.Start)
            Initialize();
    }

    /// <summary>Copies that died with their parent are made anew.</summary>
    private InstanceData? AllocateLiving(ObjectPool<InstanceData> pool)
    {
        if (pool.Allocate() is { Instance.IsAlive: true } data)
            return data;
        pool.ReplaceLost(static data => !data.Instance.IsAlive, Replace);
        return pool.Allocate();
    }

    private InstanceData Replace(InstanceData lost)
    {
        _instanceDatas.Remove(lost.Instance);
        return MakeInstance(lost.Source);
    }

    private InstanceData? AllocateByPolicy(ObjectPool<InstanceData> pool)
    {
        int growth = OnInstantiateFailed switch
        {
            InstantiateFailedPolicy.GrowByOne => Math.Min(1, _sources.Count),
            InstantiateFailedPolicy.GrowByOrig => _sources.Count,
            InstantiateFailedPolicy.GrowDouble => pool.Size,
            _ => 0,
        };
        if (growth > 0)
        {
            pool.Size += growth;
            if (!IsGrowOk)
                Log.Warning($"{LogTag}Pool size increased: {pool.Size} instead of {_sources.Count}", this);
        }
        else if (OnInstantiateFailed == InstantiateFailedPolicy.UseOldest)
        {
            pool.FreeOldest(1);
        }
        return pool.Allocate();
    }

    /// <summary>Growing goes through the same templates again, in the same order.</summary>
    private InstanceData MakeInstance()
    {
        var source = _sources[_nextSource];
        _nextSource = (_nextSource + 1) % _sources.Count;
        return MakeInstance(source);
    }

    private InstanceData MakeInstance(SceneObject source)
    {
        var instance = source.Copy(InstanceContainerTransform, isActive: false);
        if (InstanceName.Length > 0)
            instance.Name = InstanceName;
        var data = new InstanceData(source, instance);
        _instanceDatas.Add(instance, data);
        foreach (var callbacks in data.Callbacks)
            callbacks.OnInstantiated(this);
        Park(instance);
        return data;
    }

    private void Return(InstanceData data)
    {
        if (!data.Instance)
            return;
        foreach (var callbacks in data.Callbacks)
            callbacks.OnReturnToPool();
        Park(data.Instance);
        _instancePool!.Free(data);
    }

    private void Park(SceneObject instance)
    {
        if (IsEnableDefaultInstanceStateSetting)
        {
            instance.SetActive(false);
            instance.Transform.SetParent(InstanceContainerTransform, keepWorldPose: false);
            instance.Transform.LocalPosition = Vector3.Zero;
        }
        InstanceFreed.Raise(instance);
    }

    [Designer]
    public sealed record PrefabInfo(SceneObject Prefab, int Count);

    private sealed class InstanceData(SceneObject source, SceneObject instance)
    {
        public SceneObject Source => source;

        public SceneObject Instance => instance;

        public IPoolCallbacks[] Callbacks { get; } = instance.GetAllInChildren<IPoolCallbacks>(includeInactive: true);
    }
}
