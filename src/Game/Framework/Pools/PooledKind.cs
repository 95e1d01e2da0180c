using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>All copies of one kind in the pool hub. The copy that has been used least is given out first.</summary>
internal sealed class PooledKind(PooledObjectType type, Transform hub) : IPoolUsage
{
    private readonly List<Hook> _hooks = [];

    public int Size => _hooks.Count;

    public int Out => _hooks.Count(static hook => hook.IsOut);

    public int MostOut { get; private set; }

    public int Shortages { get; private set; }

    /// <param name="make">Also makes a new copy if this one is destroyed.</param>
    public void AddCopy(Func<SceneObject> make) => _hooks.Add(new Hook(type, hub, make));

    /// <summary>Gives a copy at the root of its scene, or null when all are in use. Copies that were destroyed together with their parent are made anew.</summary>
    public SceneObject? Take()
    {
        var hook = FindLeastUsed();
        if (hook is null)
        {
            foreach (var lost in _hooks.FindAll(static hook => !hook.Copy))
                lost.Renew();
            hook = FindLeastUsed();
        }
        if (hook is null)
        {
            Shortages++;
            return null;
        }
        hook.TakeDown();
        MostOut = Math.Max(MostOut, Out);
        return hook.Copy;
    }

    /// <summary>False if no copy of this kind has that id, or it was destroyed.</summary>
    public bool TryPutBack(int instanceId)
    {
        foreach (var hook in _hooks)
            if (hook.Copy.InstanceId == instanceId && hook.Copy)
            {
                hook.Copy.Get<IPooledActor>()?.Retire();
                hook.HangUp();
                return true;
            }
        return false;
    }

    private Hook? FindLeastUsed()
    {
        Hook? least = null;
        foreach (var hook in _hooks)
            if (!hook.IsOut && hook.Copy && (least is null || hook.Uses < least.Uses))
                least = hook;
        return least;
    }

    /// <summary>A copy with its place in the hub.</summary>
    private sealed class Hook
    {
        private readonly PooledObjectType _type;
        private readonly PoolHook _hook;
        private readonly Func<SceneObject> _make;

        public Hook(PooledObjectType type, Transform hub, Func<SceneObject> make)
        {
            (_type, _hook, _make) = (type, new PoolHook(hub), make);
            Renew();
        }

        public SceneObject Copy { get; private set; }

        public int Uses { get; private set; }

        /// <summary>False for a copy that was destroyed on the way.</summary>
        public bool IsOut => _hook.IsOut && Copy;

        public void TakeDown()
        {
            Uses++;
            PoolHook.TakeDown(Copy);
        }

        public void HangUp() => _hook.HangUp(Copy);

        [MemberNotNull(nameof(Copy))]
        public void Renew()
        {
            Copy = _make();
            _hook.Label($"{_type}", Copy.InstanceId);
            HangUp();
        }
    }
}
