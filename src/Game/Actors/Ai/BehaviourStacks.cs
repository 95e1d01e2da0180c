using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A brain's four stacks of behaviours, with the default for each.</summary>
internal sealed class BehaviourStacks(BrainActorBase brain)
{
    private const string DEBUG_LOG_PREFIX = "BrainActorBase - ";

    private readonly List<BehaveBase>[] _behaviour = [[], [], [], []];

    /// <summary>By stack.</summary>
    public eBehaviourProject[] Defaults { get; } = new eBehaviourProject[(int)eBType.NUM_BTYPE];

    public BehaveBase? Top(eBType type) => _behaviour[(int)type] is { Count: > 0 } stack ? stack[^1] : null;

    public void Update()
    {
        for (var type = eBType.MOVE; type < eBType.NUM_BTYPE; type++)
            if (Top(type) is { _pShouldUpdate: true } top)
                top.OnUpdate();
    }

    public BehaveBase? Push(eBehaviourProject behaviour, eBType type, bool replace, object[] initData)
    {
        switch (behaviour)
        {
            case eBehaviourProject.NONE:
                Remove(type);
                return null;
            case eBehaviourProject.USE_DEFAULT:
                RevertToDefault(type);
                return null;
        }
        if (FindRunning(behaviour) is { } running)
        {
            Log.Info(
                $"{DEBUG_LOG_PREFIX}PushBehaviour - Behaviour not added because we already have one of that kind running. "
                    + $"Behaviour Requested: {behaviour}, Type Requested: {type}, Type Already Running: {running}"
            );
            return null;
        }
        if (BehavePool.GetBehaviour(behaviour, brain) is not { } pushed)
            return null;
        if (replace && Top(type) is { } replaced)
            Pop(replaced._pBehaviourType, type);
        Top(type)?.Pause();
        pushed._pOwnerBrain = brain;
        pushed._pBType = type;
        _behaviour[(int)type].Add(pushed);
        pushed.InitialiseData(initData);
        return pushed;
    }

    /// <summary>Only when it is on top.</summary>
    public void Pop(eBehaviourProject behaviour, eBType type)
    {
        if (type == eBType.NUM_BTYPE)
            type = FindRunning(behaviour) ?? type;
        if (type == eBType.NUM_BTYPE || Top(type) is not { } top || top._pBehaviourType != behaviour)
            return;
        _behaviour[(int)type].Remove(top);
        Release(top);
        Top(type)?.UnPause();
    }

    public void Remove(eBType type)
    {
        for (var each = eBType.MOVE; each < eBType.NUM_BTYPE; each++)
            if (type == each || type == eBType.NUM_BTYPE)
                Empty(_behaviour[(int)each]);
    }

    public void RevertToDefault(eBType type)
    {
        for (var each = eBType.MOVE; each < eBType.NUM_BTYPE; each++)
        {
            bool isMeant = type == each || type == eBType.NUM_BTYPE;
            var byDefault = Defaults[(int)each];
            if (!isMeant || Top(each)?._pBehaviourType == byDefault)
                continue;
            Remove(each);
            if (byDefault != eBehaviourProject.NONE)
                Push(byDefault, each, replace: false, []);
        }
    }

    private static void Empty(List<BehaveBase> stack)
    {
        while (stack.Count > 0)
        {
            var top = stack[^1];
            stack.RemoveAt(stack.Count - 1);
            Release(top);
        }
    }

    private static void Release(BehaveBase behaviour)
    {
        behaviour.Shutdown();
        BehavePool.FreeBehaviour(behaviour);
    }

    private eBType? FindRunning(eBehaviourProject behaviour)
    {
        for (var type = eBType.MOVE; type < eBType.NUM_BTYPE; type++)
            if (Top(type)?._pBehaviourType == behaviour)
                return type;
        return null;
    }
}
