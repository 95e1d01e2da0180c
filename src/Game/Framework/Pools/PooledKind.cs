using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>All copies of one kind in the pool hub. The copy that has been used least is given out first.</summary>
internal sealed class PooledKind(Func<SceneObject> make) : IPoolUsage
{
    private readonly List<Hook> _hooks = [];

    public int Size => _hooks.Count;

    public int Out => _hooks.Count(static hook => hook.IsOut);

    public int MostOut { get; private set; }

    public int Shortages { get; private set; }

    public void AddCopy() => _hooks.Add(new Hook(make()));

    /// <summary>The copy with that id, or null if it isn't of this kind or was destroyed.</summary>
    public SceneObject? Find(int instanceId) => _hooks.Find(hook => hook.Copy.InstanceId == instanceId)?.Copy.OrNone();

    /// <summary>Null when all copies are in use. Copies that were destroyed together with their parent are made anew.</summary>
    public SceneObject? Take()
    {
        var hook = FindLeastUsed();
        if (hook is null)
        {
            foreach (var lost in _hooks.FindAll(static hook => !hook.Copy))
                lost.Renew(make());
            hook = FindLeastUsed();
        }
        if (hook is null)
        {
            Shortages++;
            return null;
        }
        hook.Uses++;
        hook.IsOut = true;
        MostOut = Math.Max(MostOut, Out);
        return hook.Copy;
    }

    public void PutBack(SceneObject copy) => _hooks.Find(hook => hook.Copy == copy)!.IsOut = false;

    private Hook? FindLeastUsed()
    {
        Hook? least = null;
        foreach (var hook in _hooks)
            if (!hook.IsOut && hook.Copy && (least is null || hook.Uses < least.Uses))
                least = hook;
        return least;
    }

    private sealed class Hook(SceneObject copy)
    {
        public SceneObject Copy { get; private set; } = copy;

        public int Uses { get; set; }

        public bool IsOut { get; set; }

        public void Renew(SceneObject living) => (Copy, IsOut) = (living, false);
    }
}
