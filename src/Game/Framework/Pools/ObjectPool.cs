namespace Quennarvolt.Game.Framework.Pools;

/// <summary>
/// Objects made ahead of time. Handing out and taking back only moves list nodes. The object that has been free longest goes out first.
/// </summary>
public sealed class ObjectPool<T> : IPoolUsage
    where T : class
{
    private readonly LinkedList<T> _freeList = new();
    private readonly LinkedList<T> _activeList = new();
    private readonly Func<T> _make;

    public ObjectPool(int size, Func<T> make)
    {
        _make = make;
        Grow(size);
    }

    public int Size => _freeList.Count + _activeList.Count;

    public int Out => _activeList.Count;

    public int MostOut { get; private set; }

    public int Shortages { get; private set; }

    /// <summary>Those that are out, the oldest first. Each may be taken back while they are looked at.</summary>
    public IEnumerable<T> Active
    {
        get
        {
            for (var node = _activeList.First; node is not null; )
            {
                var next = node.Next;
                yield return node.Value;
                node = next;
            }
        }
    }

    public void Grow(int count)
    {
        for (int i = 0; i < count; i++)
            _freeList.AddLast(_make());
    }

    public bool IsOut(T obj) => _activeList.Contains(obj);

    /// <summary>None when all are out.</summary>
    public T? Allocate()
    {
        if (_freeList.First is not { } node)
            return null;
        _freeList.RemoveFirst();
        _activeList.AddLast(node);
        MostOut = Math.Max(MostOut, Out);
        return node.Value;
    }

    /// <summary>Told by the owner, who knows whether a lost object could be replaced.</summary>
    public void CountShortage() => Shortages++;

    /// <summary>Objects of others and those that are free already are ignored.</summary>
    public void Free(T obj)
    {
        if (_activeList.Find(obj) is not { } node)
            return;
        _activeList.Remove(node);
        _freeList.AddLast(node);
    }

    /// <summary>Puts a new object, free to go out, in the place of each that is lost.</summary>
    public void ReplaceLost(Predicate<T> isLost, Func<T, T> replace)
    {
        ReplaceLost(_freeList, isLost, replace);
        ReplaceLost(_activeList, isLost, replace);
    }

    private void ReplaceLost(LinkedList<T> list, Predicate<T> isLost, Func<T, T> replace)
    {
        for (var node = list.First; node is not null; )
        {
            var next = node.Next;
            if (isLost(node.Value))
            {
                list.Remove(node);
                _freeList.AddLast(replace(node.Value));
            }
            node = next;
        }
    }
}
