using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A brain's four stacks of behaviours, with the default for each.</summary>
internal sealed class BehaviourStacks(BrainActorBase brain)
{
    private const string DebugLogPrefix = "BrainActorBase - PushBehaviour - ";

    private readonly List<BehaveBase>[] _stacks = [[], [], [], []];
    private int _withFurtherSteps;

    /// <summary>The default behaviour of each stack.</summary>
    public BehaviourProject[] Defaults { get; } = new BehaviourProject[(int)BehaviourKind.All];

    /// <summary>Whether a behaviour for the way from node to node runs or waits.</summary>
    public bool LeadFromNodeToNode => _stacks[(int)BehaviourKind.Move].Exists(static behaviour => behaviour is INodeBehaviour);

    public BehaveBase? Top(BehaviourKind type) => type != BehaviourKind.All && _stacks[(int)type] is { Count: > 0 } stack ? stack[^1] : null;

    public bool HasTop(Predicate<BehaveBase> match) => Array.Exists(_stacks, stack => stack.Count > 0 && match(stack[^1]));

    public int SizeOf(BehaviourKind type) => type == BehaviourKind.All ? _stacks.Sum(static stack => stack.Count) : _stacks[(int)type].Count;

    public void Update()
    {
        for (var type = BehaviourKind.Move; type < BehaviourKind.All; type++)
            if (Top(type) is { ShouldUpdate: true } top)
                top.OnUpdate();
    }

    public void PhysicsStep()
    {
        if (_withFurtherSteps == 0)
            return;
        for (var type = BehaviourKind.Move; type < BehaviourKind.All; type++)
            if (Top(type) is { ShouldUpdate: true } top)
                top.OnPhysicsStep();
    }

    public void LateUpdate()
    {
        if (_withFurtherSteps == 0)
            return;
        for (var type = BehaviourKind.Move; type < BehaviourKind.All; type++)
            if (Top(type) is { ShouldUpdate: true } top)
                top.OnLateUpdate();
    }

    public BehaveBase? Push(BehaviourProject behaviour, BehaviourKind type, bool replace, object[] initData)
    {
        if (!HasStack(type, $"{behaviour:D}"))
            return null;
        switch (behaviour)
        {
            case BehaviourProject.NONE:
                Remove(type);
                return null;
            case BehaviourProject.USE_DEFAULT:
                RevertToDefault(type);
                return null;
        }
        if (FindRunning(behaviour) is { } running)
        {
            Log.Info(
                $"{DebugLogPrefix}Behaviour not added because we already have one of that kind running. Behaviour Requested: {behaviour:D}, Type Requested: {NameOf(type)}, Type Already Running: {NameOf(running)}"
            );
            return null;
        }
        if (BehavePool.GetBehaviour(behaviour, brain) is not { } pushed)
            return null;
        if (replace)
            PopTop(type);
        Add(pushed, type, initData);
        return pushed;
    }

    /// <summary>Pushes an instance that the caller brings. Another one of its kind is taken off, whichever stack it runs on.</summary>
    public void Push(BehaveBase behaviour, BehaviourKind type, bool replace, object[] initData)
    {
        if (!HasStack(type, behaviour.GetType().Name))
            return;
        if (replace)
            PopTop(type);
        Pop(behaviour.BehaviourType, BehaviourKind.All);
        Add(behaviour, type, initData);
    }

    /// <summary>Takes the behaviour off its stack if it is on top.</summary>
    public void Pop(BehaviourProject behaviour, BehaviourKind type)
    {
        if (type == BehaviourKind.All)
            type = FindRunning(behaviour) ?? type;
        if (Top(type) is not { } top || top.BehaviourType != behaviour)
            return;
        _stacks[(int)type].Remove(top);
        Release(top);
        Top(type)?.UnPause();
    }

    public void Remove(BehaviourKind type)
    {
        for (var each = BehaviourKind.Move; each < BehaviourKind.All; each++)
            if (type == each || type == BehaviourKind.All)
                Empty(_stacks[(int)each]);
    }

    public void RevertToDefault(BehaviourKind type)
    {
        for (var each = BehaviourKind.Move; each < BehaviourKind.All; each++)
        {
            bool isMeant = type == each || type == BehaviourKind.All;
            var byDefault = Defaults[(int)each];
            if (!isMeant || Top(each)?.BehaviourType == byDefault)
                continue;
            Remove(each);
            if (byDefault != BehaviourProject.NONE)
                Push(byDefault, each, replace: false, []);
        }
    }

    private static bool HasStack(BehaviourKind type, string behaviour)
    {
        if (type != BehaviourKind.All)
            return true;
        Log.Warning($"{DebugLogPrefix}not type was specified so we dont know which list to add the new behaviour to, nothing will be done. behaviour: {behaviour}");
        return false;
    }

    private void PopTop(BehaviourKind type)
    {
        if (Top(type) is { } top)
            Pop(top.BehaviourType, type);
    }

    private void Add(BehaveBase behaviour, BehaviourKind type, object[] initData)
    {
        Top(type)?.Pause();
        behaviour.OwnerBrain = brain;
        behaviour.Kind = type;
        _stacks[(int)type].Add(behaviour);
        if (behaviour.HasFurtherSteps)
            _withFurtherSteps++;
        behaviour.InitialiseData(initData);
    }

    private void Empty(List<BehaveBase> stack)
    {
        while (stack.Count > 0)
        {
            var bottom = stack[0];
            stack.RemoveAt(0);
            Release(bottom);
        }
    }

    private void Release(BehaveBase behaviour)
    {
        if (behaviour.HasFurtherSteps)
            _withFurtherSteps--;
        behaviour.Shutdown();
        BehavePool.FreeBehaviour(behaviour);
    }

    /// <summary>As logs write it.</summary>
    private static string NameOf(BehaviourKind type) => type.ToString().ToUpperInvariant();

    private BehaviourKind? FindRunning(BehaviourProject behaviour)
    {
        for (var type = BehaviourKind.Move; type < BehaviourKind.All; type++)
            if (Top(type)?.BehaviourType == behaviour)
                return type;
        return null;
    }
}
