using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>Copies of templates, made ahead of time, handed out and taken back.</summary>
public class PrefabPool : Component
{
    public EInitializeType _initType = EInitializeType.MANUAL;
    public PrefabInfo[] _prefabs = [];

    /// <summary>Of every copy; empty keeps the template's.</summary>
    public string _instanceName = "";

    public bool _isShuffleInstances;

    /// <summary>Copies are switched on when they go out, and switched off and parked when they come back.</summary>
    public bool _isEnableDefaultInstanceStateSetting = true;

    /// <summary>Where copies are parked instead of below the pool itself.</summary>
    public Transform? _instanceContainerOverride;

    public EInstantiateFailedPolicy _onInstantiateFailed = EInstantiateFailedPolicy.FAIL;

    /// <summary>Growing is expected and nothing to complain about.</summary>
    public bool _isGrowOk;

    private readonly List<SceneObject> _sources = [];
    private readonly Dictionary<SceneObject, InstanceData> _instanceDatas = [];
    private ObjectPool<InstanceData>? _instancePool;
    private int _nextSource;

    public event Action<SceneObject>? _OnInstanceCreated;

    public event Action<SceneObject>? _OnSetInstanceStateAllocated;

    public event Action<SceneObject>? _OnSetInstanceStateFree;

    /// <summary>For components of the copies.</summary>
    public interface IPoolCallbacks
    {
        /// <summary>The copy was made. It is still inactive and its own creation is yet to come.</summary>
        void OnInstantiated(PrefabPool pool);

        void OnAllocatedFromPool();

        void OnReturnToPool();
    }

    /// <summary>What happens when all copies are out.</summary>
    public enum EInstantiateFailedPolicy
    {
        FAIL = 0,

        /// <summary>The copy that went out first goes out again.</summary>
        USE_OLDEST = 1,
        GROW_BY_ONE = 2,
        GROW_BY_ORIG = 3,
        GROW_DOUBLE = 4,
    }

    public bool _pIsInitialised => _instancePool is not null;

    public int _pPoolSize => _instancePool?.Size ?? 0;

    public int _pActiveCount => _instancePool?.ActiveCount ?? 0;

    private string _pLogTag => $"[PrefabPool:{Name}] ";

    private Transform _pInstanceContainerTransform => _instanceContainerOverride ? _instanceContainerOverride : Transform;

    public void Initialize()
    {
        if (_pIsInitialised)
            return;
        foreach (var prefab in _prefabs)
            for (int i = 0; i < prefab._count; i++)
                _sources.Add(prefab._prefab);
        if (_isShuffleInstances)
            _sources.Shuffle();
        _instancePool = new ObjectPool<InstanceData>(_sources.Count, MakeInstance);
    }

    /// <summary>A copy, placed as asked; none when all are out and the policy says so. Its own scale stays.</summary>
    public SceneObject? AllocateFromPool(Vector3? position = null, Quaternion? rotation = null, Transform? parent = null)
    {
        if (_instancePool is null)
        {
            Log.Error(_pLogTag + "Not initialized", this);
            return null;
        }
        var data = _instancePool.Allocate() ?? AllocateByPolicy(_instancePool);
        if (data is null)
            return null;

        var transform = data.Instance.Transform;
        if (position is not null)
            transform.Position = position.Value;
        if (rotation is not null)
            transform.Rotation = rotation.Value;
        if (parent)
        {
            var scale = transform.LocalScale;
            transform.SetParent(parent);
            transform.LocalScale = scale;
        }
        if (_isEnableDefaultInstanceStateSetting)
            data.Instance.SetActive(true);
        _OnSetInstanceStateAllocated.Raise(data.Instance);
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

    public void ReturnAllToPool()
    {
        if (_instancePool is null)
            return;
        foreach (var data in _instancePool.ActiveObjects)
            Return(data);
    }

    protected override void OnCreated()
    {
        if (_initType == EInitializeType.AWAKE)
            Initialize();
    }

    protected override void OnStart()
    {
        if (_initType == EInitializeType.START)
            Initialize();
    }

    private InstanceData? AllocateByPolicy(ObjectPool<InstanceData> pool)
    {
        int growth = _onInstantiateFailed switch
        {
            EInstantiateFailedPolicy.GROW_BY_ONE => Math.Min(1, _sources.Count),
            EInstantiateFailedPolicy.GROW_BY_ORIG => _sources.Count,
            EInstantiateFailedPolicy.GROW_DOUBLE => pool.Size,
            _ => 0,
        };
        if (growth > 0)
        {
            pool.Size += growth;
            if (!_isGrowOk)
                Log.Warning($"{_pLogTag}Pool size increased: {pool.Size} instead of {_sources.Count}", this);
        }
        else if (_onInstantiateFailed == EInstantiateFailedPolicy.USE_OLDEST)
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

        var instance = source.Copy(_pInstanceContainerTransform, isActive: false);
        if (_instanceName.Length > 0)
            instance.Name = _instanceName;
        var data = new InstanceData(instance);
        _instanceDatas.Add(instance, data);
        _OnInstanceCreated.Raise(instance);
        foreach (var callbacks in data.Callbacks)
            callbacks.OnInstantiated(this);
        Park(instance);
        return data;
    }

    private void Return(InstanceData data)
    {
        foreach (var callbacks in data.Callbacks)
            callbacks.OnReturnToPool();
        Park(data.Instance);
        _instancePool!.Free(data);
    }

    private void Park(SceneObject instance)
    {
        if (_isEnableDefaultInstanceStateSetting)
        {
            instance.SetActive(false);
            instance.Transform.SetParent(_pInstanceContainerTransform, keepWorldPose: false);
            instance.Transform.LocalPosition = Vector3.Zero;
        }
        _OnSetInstanceStateFree.Raise(instance);
    }

    [Designer]
    public sealed record PrefabInfo(SceneObject _prefab, int _count);

    private sealed class InstanceData(SceneObject instance)
    {
        public SceneObject Instance => instance;

        public IPoolCallbacks[] Callbacks { get; } = instance.GetAllInChildren<IPoolCallbacks>(includeInactive: true);
    }
}
