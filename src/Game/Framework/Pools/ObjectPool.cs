namespace Quennarvolt.Game.Framework.Pools;

/// <summary>
/// Objects that are made ahead of time. Giving them out and taking them back only moves list nodes. Their number changes when the
/// owner says so. The object that has been free longest is given out first. A pool that can't make objects has empty places instead.
/// </summary>
public class ObjectPool<T> : IPoolUsage
    where T : class
{
    private readonly LinkedList<T> _freeList = new();
    private readonly Func<T> _make;
    private readonly Action<T>? _release;

    public ObjectPool(int size, Func<T>? make = null, Action<T>? release = null)
    {
        (_make, _release) = (make ?? (static () => null!), release);
        Size = size;
    }

    /// <summary>A smaller size first releases free objects, then those that were given out last.</summary>
    public int Size
    {
        get => FreeCount + Out;
        set
        {
            while (Size < value)
                _freeList.AddLast(InitListNode(_make()));
            while (Size > Math.Max(0, value))
                ReleaseLast(FreeCount > 0 ? _freeList : ActiveList);
        }
    }

    public int FreeCount => _freeList.Count;

    public int Out => ActiveList.Count;

    public int MostOut { get; private set; }

    public int Shortages { get; private set; }

    /// <summary>The objects that are in use, the oldest first. They may be taken back during the loop.</summary>
    public IEnumerable<T> Active
    {
        get
        {
            for (var node = ActiveList.First; node is not null; )
            {
                var next = node.Next;
                yield return node.Value;
                node = next;
            }
        }
    }

    protected LinkedList<T> ActiveList { get; } = new();

    /// <summary>Null when all objects are in use.</summary>
    public T? Allocate()
    {
        if (_freeList.First is not { } node)
            return null;
        _freeList.RemoveFirst();
        ActiveList.AddLast(node);
        MostOut = Math.Max(MostOut, Out);
        return node.Value;
    }

    /// <summary>When all are out, the pool gets twice as large.</summary>
    public T AllocateOrGrow()
    {
        if (Allocate() is { } free)
            return free;
        Size = Math.Max(1, 2 * Size);
        return Allocate()!;
    }

    /// <summary>Called by the owner, who knows whether another object could be used instead.</summary>
    public void CountShortage() => Shortages++;

    /// <summary>Ignores objects that are free already or belong to somebody else.</summary>
    public void Free(T? obj)
    {
        if (obj is not null && GetActiveListNode(obj) is { } node)
            TakeBack(node);
    }

    public void FreeOldest(int count)
    {
        for (; count > 0 && ActiveList.First is { } oldest; count--)
            TakeBack(oldest);
    }

    public void FreeSome(Predicate<T> wantFree)
    {
        for (var node = ActiveList.First; node is not null; )
        {
            var next = node.Next;
            if (wantFree(node.Value))
                TakeBack(node);
            node = next;
        }
    }

    public void FreeAll() => FreeOldest(Out);

    /// <summary>Replaces each lost object with a new one, which is free. Without a new one the pool gets smaller.</summary>
    public void ReplaceLost(Predicate<T> isLost, Func<T, T?> replace)
    {
        FreeSome(isLost);
        for (var node = _freeList.First; node is not null; )
        {
            var next = node.Next;
            if (isLost(node.Value))
            {
                if (replace(node.Value) is { } replacement)
                    _freeList.AddBefore(node, InitListNode(replacement));
                _freeList.Remove(node);
            }
            node = next;
        }
    }

    /// <summary>Returns the list node for a new object.</summary>
    protected virtual LinkedListNode<T> InitListNode(T obj) => new(obj);

    /// <summary>Finds the node of an object that is in use, or null for any other object.</summary>
    protected virtual LinkedListNode<T>? GetActiveListNode(T obj) => ActiveList.Find(obj);

    private void TakeBack(LinkedListNode<T> node)
    {
        ActiveList.Remove(node);
        _freeList.AddLast(node);
    }

    private void ReleaseLast(LinkedList<T> list)
    {
        _release?.Invoke(list.Last!.Value);
        list.RemoveLast();
    }
}
