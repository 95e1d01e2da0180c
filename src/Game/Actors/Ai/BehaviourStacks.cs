/*
 * Runs the behaviours of one brain on four stacks, where only the top of each is updated and those
 * below wait paused. Push gets a behaviour from BehavePool and passes it to Add, which pauses the
 * old top and starts the new one; Pop releases the top and resumes the next. A behaviour that
 * leaves goes through Release, which shuts it down and returns it to the pool. Add and Release
 * also keep a count that lets the physics and late steps be skipped.
 */
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A brain's four stacks of behaviours, with the default for each.</summary>
internal sealed class BehaviourStacks(BrainActorBase brain)
{
    private const string LogTag = "BrainActorBase - PushBehaviour - ";

    /// <summary>
    /// Indexed by the number of the BehaviourKind; the last entry of a list is its top.
    /// </summary>
    private readonly List<BehaveBase>[] _stacks =
    [
        [],
        [],
        [],
        [],
    ];
    /// <summary>
    /// Number of stacked behaviours with HasFurtherSteps. Paused ones count too, so it can be above
    /// zero while no top needs the steps.
    /// </summary>
    private int _withFurtherSteps;

    /// <summary>The default behaviour of each stack.</summary>
    public BehaviourName[] Defaults { get; } = new BehaviourName[(int)BehaviourKind.All];

    /// <summary>Whether a behaviour for the way from node to node runs or waits.</summary>
    public bool LeadFromNodeToNode => _stacks[(int)BehaviourKind.Move].Exists(static behaviour => behaviour is INodeBehaviour);

    public BehaveBase? Top(BehaviourKind kind) =>
        kind != BehaviourKind.All && _stacks[(int)kind] is { Count: > 0 } stack ? stack[^1] : null;

    public bool HasTop(Predicate<BehaveBase> match) => Array.Exists(_stacks, stack => stack.Count > 0 && match(stack[^1]));

    public int SizeOf(BehaviourKind kind) =>
        kind == BehaviourKind.All ? _stacks.Sum(static stack => stack.Count) : _stacks[(int)kind].Count;

    public void Update()
    {
        // The top is looked up anew for each kind, since an update may push or pop on a later
        // stack.
        for (var kind = BehaviourKind.Move; kind < BehaviourKind.All; kind++)
            if (Top(kind) is { ShouldUpdate: true } top)
                top.OnUpdate();
    }

    public void PhysicsStep()
    {
        if (_withFurtherSteps == 0)
            return;
        for (var kind = BehaviourKind.Move; kind < BehaviourKind.All; kind++)
            if (Top(kind) is { ShouldUpdate: true } top)
                top.OnPhysicsStep();
    }

    public void LateUpdate()
    {
        if (_withFurtherSteps == 0)
            return;
        for (var kind = BehaviourKind.Move; kind < BehaviourKind.All; kind++)
            if (Top(kind) is { ShouldUpdate: true } top)
                top.OnLateUpdate();
    }

    /// <summary>
    /// Null means that there is no new instance for the caller, not that nothing happened: NONE
    /// empties the stack, and USE_DEFAULT may start its default.
    /// </summary>
    public BehaveBase? Push(BehaviourName behaviour, BehaviourKind kind, bool replace)
    {
        if (!HasStack(kind, $"{behaviour:D}"))
            return null;
        switch (behaviour)
        {
            case BehaviourName.NONE:
                Remove(kind);
                return null;
            case BehaviourName.USE_DEFAULT:
                RevertToDefault(kind);
                return null;
        }
        // Refused even when it runs on a stack of another kind.
        if (FindRunning(behaviour) is { } running)
        {
            Log.Info(
                $"{LogTag}Behaviour not added because we already have one of that kind running. Behaviour Requested: {behaviour:D}, Type Requested: {NameOf(kind)}, Type Already Running: {NameOf(running)}"
            );
            return null;
        }
        // Fetched before the old top goes, so a failed creation leaves the stack as it was.
        if (BehavePool.GetBehaviour(behaviour, brain) is not { } pushed)
            return null;
        // With A below B, replacing by C releases B and resumes A; Add then pauses A again and
        // puts C above it.
        if (replace)
            PopTop(kind);
        Add(pushed, kind);
        return pushed;
    }

    /// <summary>Pushes an instance that the caller brings. Another one of its kind is taken off, whichever stack it runs on.</summary>
    public void Push(BehaveBase behaviour, BehaviourKind kind, bool replace)
    {
        if (!HasStack(kind, behaviour.GetType().Name))
            return;
        if (replace)
            PopTop(kind);
        // Has to come before Add, or the search by name could find the new instance itself.
        Pop(behaviour.BehaviourType, BehaviourKind.All);
        Add(behaviour, kind);
    }

    /// <summary>Takes the behaviour off its stack if it is on top.</summary>
    public void Pop(BehaviourName behaviour, BehaviourKind kind)
    {
        // If the behaviour is on top nowhere, the kind stays All, for which Top gives null, and
        // nothing happens.
        if (kind == BehaviourKind.All)
            kind = FindRunning(behaviour) ?? kind;
        if (Top(kind) is not { } top || top.BehaviourType != behaviour)
            return;
        // Taken off before the release, so code that runs during shutdown no longer sees it as the
        // top.
        _stacks[(int)kind].Remove(top);
        Release(top);
        Top(kind)?.UnPause();
    }

    public void Remove(BehaviourKind kind)
    {
        for (var each = BehaviourKind.Move; each < BehaviourKind.All; each++)
            if (kind == each || kind == BehaviourKind.All)
                Empty(_stacks[(int)each]);
    }

    public void RevertToDefault(BehaviourKind kind)
    {
        for (var each = BehaviourKind.Move; each < BehaviourKind.All; each++)
        {
            bool isMeant = kind == each || kind == BehaviourKind.All;
            var byDefault = Defaults[(int)each];
            // A stack with its default on top is left whole, with whatever waits below.
            if (!isMeant || Top(each)?.BehaviourType == byDefault)
                continue;
            Remove(each);
            if (byDefault != BehaviourName.NONE)
                Push(byDefault, each, replace: false);
        }
    }

    private static bool HasStack(BehaviourKind kind, string behaviour)
    {
        if (kind != BehaviourKind.All)
            return true;
        Log.Warning(
            $"{LogTag}not type was specified so we dont know which list to add the new behaviour to, nothing will be done. behaviour: {behaviour}"
        );
        return false;
    }

    private void PopTop(BehaviourKind kind)
    {
        if (Top(kind) is { } top)
            Pop(top.BehaviourType, kind);
    }

    private void Add(BehaveBase behaviour, BehaviourKind kind)
    {
        Top(kind)?.Pause();
        _stacks[(int)kind].Add(behaviour);
        if (behaviour.HasFurtherSteps)
            _withFurtherSteps++;
        behaviour.Start(brain, kind);
    }

    private void Empty(List<BehaveBase> stack)
    {
        // Doesn't go through Pop, so no waiting behaviour is resumed only to be shut down next.
        // The count is read anew each time, as a shutdown may change the stack.
        while (stack.Count > 0)
        {
            var bottom = stack[0];
            stack.RemoveAt(0);
            Release(bottom);
        }
    }

    private void Release(BehaveBase behaviour)
    {
        // Mirrors Add: HasFurtherSteps must give the same answer in both places, or the count
        // drifts and steps are skipped or run needlessly.
        if (behaviour.HasFurtherSteps)
            _withFurtherSteps--;
        behaviour.Shutdown();
        BehavePool.FreeBehaviour(behaviour);
    }

    /// <summary>As logs write it.</summary>
    private static string NameOf(BehaviourKind kind) => kind.ToString().ToUpperInvariant();

    /// <summary>
    /// Looks only at the tops, so a paused behaviour further down isn't found.
    /// </summary>
    private BehaviourKind? FindRunning(BehaviourName behaviour)
    {
        for (var kind = BehaviourKind.Move; kind < BehaviourKind.All; kind++)
            if (Top(kind)?.BehaviourType == behaviour)
                return kind;
        return null;
    }
}
