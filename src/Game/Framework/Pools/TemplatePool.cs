using System.Numerics;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>What a pool does when all copies are in use.</summary>
public enum PoolShortage
{
    Nothing = 0,

    /// <summary>The copy that has been in use longest is given out again. It isn't told of a return.</summary>
    Oldest = 1,
    OneMore = 2,
    AsManyAsAtFirst = 3,

    /// <summary>The pool doubles its size.</summary>
    TwiceAsMany = 4,
}

/// <summary>Copies of templates, which are made ahead of time, given out and taken back.</summary>
public class TemplatePool : Component, IObjectInstantiator, InitialisationProxy.ITarget
{
    public InitializeType InitType = InitializeType.Manual;
    public TemplateInfo[] Templates = [];

    /// <summary>The name of every copy. If it is empty, copies keep the name that the template gives them.</summary>
    public string InstanceName = "";

    public bool IsShuffleInstances;
    public PoolShortage Shortage;

    /// <summary>The pool is meant to grow now and then, so there is no warning about how often it has.</summary>
    public bool IsGrowOk;

    /// <summary>The pool can report whether it has the right size, and warns when it grows.</summary>
    public bool IsTrackUsage;

    /// <summary>
    /// The pool switches its copies on and off, and keeps those that are free. If this is off, handlers of its events show and hide
    /// the copies in their own way.
    /// </summary>
    public bool IsEnableDefaultInstanceStateSetting = true;

    /// <summary>The parent of the copies that are made or taken back. Null: the pool itself.</summary>
    public Transform? InstanceContainerOverride;

    private readonly Dictionary<SceneObject, InstanceData> _datas = [];
    private readonly List<SceneObject> _sources = [];
    private ObjectPoolFF<InstanceData>? _copies;
    private int _nextSource;
    private int _growths;

    public event Action<SceneObject>? InstanceCreated;

    public event Action<SceneObject>? InstanceAllocated;

    /// <summary>Raised for new copies, too.</summary>
    public event Action<SceneObject>? InstanceFreed;

    public bool IsInitialised => _copies is not null;

    /// <summary>The copies that are in use, the oldest first.</summary>
    public IEnumerable<SceneObject> Active => _copies?.Active.Select(static data => data.Instance).Where(static copy => copy) ?? [];

    /// <summary>Null before the pool is initialised.</summary>
    public IPoolUsage? Usage => _copies;

    /// <summary>True if the pool makes more copies when all are in use.</summary>
    public bool CanGrow => Shortage is PoolShortage.OneMore or PoolShortage.AsManyAsAtFirst or PoolShortage.TwiceAsMany;

    public bool CanReuseInstances => Shortage == PoolShortage.Oldest;

    private string LogTag => $"[PrefabPool:{Name}] ";

    private Transform Container => InstanceContainerOverride ? InstanceContainerOverride : Transform;

    /// <summary>Makes the copies. Later calls do nothing.</summary>
    public void Initialize()
    {
        if (IsInitialised)
            return;
        foreach (var template in Templates.Where(static template => template.Template))
            for (int i = 0; i < template.Count; i++)
                _sources.Add(template.Template);
        if (IsShuffleInstances)
            _sources.Shuffle();
        _copies = new ObjectPoolFF<InstanceData>(_sources.Count, MakeNext);
    }

    /// <summary>Called by owners. It does nothing if the pool initialises itself.</summary>
    public void SafeInitialize()
    {
        if (InitType == InitializeType.Manual)
            Initialize();
    }

    /// <summary>Makes more copies if the pool has fewer, free ones and those in use together. Without templates it stays empty.</summary>
    public void MakeAtLeast(int count)
    {
        if (_copies?.Size < count && _sources.Count > 0)
            TryEnlarge(_copies, count - _copies.Size);
    }

    /// <summary>
    /// Returns a copy at the given place, with its own scale. Null only if that is what <see cref="PoolShortage"/> asks for.
    /// </summary>
    public SceneObject? AllocateFromPool(Vector3? position = null, Quaternion? rotation = null, Transform? parent = null)
    {
        if (_copies is null)
        {
            Log.Error(LogTag + "Not initialized", this);
            return null;
        }
        if (TakeLiving(_copies) is not { } data)
            return null;
        if (IsEnableDefaultInstanceStateSetting)
            data.Instance.SetActive(true);
        InstanceAllocated.Raise(data.Instance);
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
        foreach (var component in data.Listeners)
            component.OnAllocated();
        return data.Instance;
    }

    /// <summary>A copy that is free already is told of the return again.</summary>
    public void ReturnToPool(SceneObject copy)
    {
        if (copy && !IsInitialised)
            Log.Error("[PrefabPool] GetInstanceData: No instance data dict", this);
        if (!copy || !_datas.TryGetValue(copy, out var data))
        {
            Log.Error($"[PrefabPool] ReturnToPool: Unexpected instance: {copy}", this);
            return;
        }
        data.TellReturned();
        SetFree(copy);
        _copies!.Free(data);
    }

    public void ReturnAllToPool()
    {
        // A copy may give back others when it is told.
        foreach (var copy in Active.ToArray())
            _datas[copy].TellReturned();
        foreach (var copy in Active.ToArray())
            SetFree(copy);
        _copies?.FreeAll();
    }

    public SceneObject? CreateInstance() => AllocateFromPool();

    public void DestroyInstance(SceneObject instance) => ReturnToPool(instance);

    /// <summary>Tells developers whether the pool has the right size.</summary>
    public string DescribeUsage()
    {
        if (_copies is null)
            return "not initialized";
        int leastFree = _copies.Size - _copies.MostOut;
        return _copies.Size > _sources.Count ? $"Has grown {_growths} times; currSize={_copies.Size}, origSize={_sources.Count}"
            : leastFree <= 0 ? "Has Used ALL Allocations, Consider Raising"
            : $"Has NOT Used Some Allocations: {leastFree}";
    }

    /// <summary>Logs <see cref="DescribeUsage"/> if the pool tracks its usage.</summary>
    public void ReportUsage()
    {
        if (IsTrackUsage && IsInitialised)
            Log.Info($"{LogTag}- {DescribeUsage()}", this);
    }

    InitialisationState InitialisationProxy.ITarget.StartInitialising()
    {
        if (InitType == InitializeType.StartUpJob)
            Initialize();
        return InitialisationState.Finished;
    }

    protected override void OnCreated()
    {
        if (InitType == InitializeType.Creation)
            Initialize();
    }

    protected override void OnStart()
    {
        if (InitType == InitializeType.Start)
            Initialize();
    }

    private void SetFree(SceneObject copy)
    {
        if (IsEnableDefaultInstanceStateSetting)
        {
            copy.SetActive(false);
            copy.Transform.SetParent(Container, keepWorldPose: false);
            copy.Transform.LocalPosition = Vector3.Zero;
        }
        InstanceFreed.Raise(copy);
    }

    private InstanceData? TakeLiving(ObjectPoolFF<InstanceData> copies)
    {
        if (copies.Allocate() is { Instance.IsAlive: true } free)
            return free;
        // Copies that were destroyed together with their parent are replaced.
        copies.ReplaceLost(static data => !data.Instance.IsAlive, Replace);
        if (copies.Allocate() is { } replaced)
            return replaced;
        copies.CountShortage();
        if (CanGrow)
            return Grow(copies);
        if (CanReuseInstances)
            copies.FreeOldest(1);
        return copies.Allocate();
    }

    private InstanceData? Grow(ObjectPoolFF<InstanceData> copies)
    {
        int growth = Shortage switch
        {
            PoolShortage.OneMore => Math.Min(1, _sources.Count),
            PoolShortage.AsManyAsAtFirst => _sources.Count,
            _ => copies.Size,
        };
        if (growth == 0 || !TryEnlarge(copies, growth))
            return null;
        _growths++;
        if (IsTrackUsage && !IsGrowOk)
            Log.Warning($"{LogTag}- {DescribeUsage()}", this);
        Log.Error($"Pool size increased: {Name}", this);
        return copies.Allocate();
    }

    /// <summary>False if a template is gone with all its copies.</summary>
    private bool TryEnlarge(ObjectPoolFF<InstanceData> copies, int growth)
    {
        for (int i = 0; i < growth; i++)
            if (_sources[(_nextSource + i) % _sources.Count] is var source && !CanCopy(source))
            {
                Log.Warning($"{LogTag}Failed to instantiate source '{source.Name}'", this);
                return false;
            }
        copies.Size += growth;
        return true;
    }

    private InstanceData? Replace(InstanceData lost)
    {
        _datas.Remove(lost.Instance);
        return CanCopy(lost.Source) ? Make(lost.Source) : null;
    }

    /// <summary>When the pool grows, the templates are copied again in the same order.</summary>
    private InstanceData MakeNext() => Make(_sources[_nextSource++ % _sources.Count]);

    private bool CanCopy(SceneObject source) => source || FindCopyOf(source);

    private SceneObject? FindCopyOf(SceneObject source) =>
        _datas.Values.FirstOrDefault(data => ReferenceEquals(data.Source, source) && data.Instance)?.Instance;

    /// <summary>If the template was destroyed, one of its copies takes its place.</summary>
    private InstanceData Make(SceneObject source)
    {
        var copy = (source.OrNone() ?? FindCopyOf(source)!).Copy(Container, isActive: false);
        if (InstanceName.Length > 0)
            copy.Name = InstanceName;
        var data = new InstanceData(source, copy);
        _datas.Add(copy, data);
        InstanceCreated.Raise(copy);
        foreach (var component in data.Listeners)
            component.OnInstantiated(this);
        SetFree(copy);
        return data;
    }

    /// <param name="Count">How many copies are made at first.</param>
    [Designer]
    public sealed record TemplateInfo(SceneObject Template, int Count);

    private sealed class InstanceData : IObjectPoolFFItem<InstanceData>
    {
        public InstanceData(SceneObject source, SceneObject instance)
        {
            (Source, Instance) = (source, instance);
            Listeners = [.. instance.Components.OfType<IPooledCopy>().Reverse()];
            ObjectPoolListNode = new LinkedListNode<InstanceData>(this);
        }

        public SceneObject Source { get; }

        public SceneObject Instance { get; }

        public IPooledCopy[] Listeners { get; }

        public LinkedListNode<InstanceData> ObjectPoolListNode { get; }

        public void TellReturned()
        {
            foreach (var component in Listeners)
                component.OnReturned();
        }
    }
}
