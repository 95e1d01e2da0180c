namespace Quennarvolt.Game.Framework.Pools;

/// <summary>
/// Objects made ahead of time. Handing out and taking back only moves list nodes; the pool grows when its owner says so.
/// The object that has been free longest goes out first.
/// </summary>
public class ObjectPool<T>
    where T : class
{
    private readonly LinkedList<T> _freeList = new();
    private readonly LinkedList<T> _activeList = new();
    private readonly Func<T> _internalAlloc;
    private readonly Action<T>? _internalFree;

    public ObjectPool(int size, Func<T> internalAllocFn, Action<T>? internalFreeFn = null)
    {
        _internalAlloc = internalAllocFn;
        _internalFree = internalFreeFn;
        Size = size;
    }

    public int FreeCount => _freeList.Count;

    public int ActiveCount => _activeList.Count;

    /// <summary>Shrinking releases free objects first, then those handed out last.</summary>
    public int Size
    {
        get => FreeCount + ActiveCount;
        set
        {
            while (Size < value)
                _freeList.AddLast(InitListNode(_internalAlloc()));
            while (Size > Math.Max(0, value))
                Release(_freeList.Count > 0 ? _freeList : _activeList);
        }
    }

    /// <summary>The handed-out objects, oldest first. The current one may be taken back while walking.</summary>
    public Walk ActiveObjects => new(_activeList.First);

    /// <summary>None when all are out.</summary>
    public T? Allocate()
    {
        if (_freeList.First is not { } node)
            return null;
        _freeList.RemoveFirst();
        _activeList.AddLast(node);
        return node.Value;
    }

    /// <summary>Objects of others and those that are free already are ignored.</summary>
    public void Free(T? obj)
    {
        if (obj is not null && GetActiveListNode(obj) is { } node)
            TakeBack(node);
    }

    public void FreeOldest(int count)
    {
        for (; count > 0 && _activeList.First is { } oldest; count--)
            TakeBack(oldest);
    }

    /// <summary>Puts a new object, free to go out, in the place of each that is lost.</summary>
    public void ReplaceLost(Predicate<T> isLost, Func<T, T> replace)
    {
        ReplaceLost(_freeList, isLost, replace);
        ReplaceLost(_activeList, isLost, replace);
    }

    protected virtual LinkedListNode<T> InitListNode(T obj) => new(obj);

    protected virtual LinkedListNode<T>? GetActiveListNode(T obj) => _activeList.Find(obj);

    private void TakeBack(LinkedListNode<T> node)
    {
        _activeList.Remove(node);
        _freeList.AddLast(node);
    }

    private void ReplaceLost(LinkedList<T> list, Predicate<T> isLost, Func<T, T> replace)
    {
        for (var node = list.First; node is not null; )
        {
            var next = node.Next;
            if (isLost(node.Value))
            {
                list.Remove(node);
                _freeList.AddLast(InitListNode(replace(node.Value)));
            }
            node = next;
        }
    }

    private void Release(LinkedList<T> list)
    {
        _internalFree?.Invoke(list.Last!.Value);
        list.RemoveLast();
    }

    public struct Walk
    {
        private LinkedListNode<T>? _next;

        internal Walk(LinkedListNode<T>? first)
        {
            _next = first;
            Current = null!;
        }

        public T Current { get; private set; }

        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            if (_next is null)
                return false;
            Current = _next.Value;
            _next = _next.Next;
            return true;
        }
    }
}
