using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Memory;

/// <summary>A list that is filled and read once. Like a <see cref="BriefArray{T}"/>, it lies outside of the collector's memory.</summary>
internal sealed unsafe class BriefList<T>
    where T : unmanaged
{
    private const int FirstRoom = 256;

    private T* _items;
    private int _room;

    ~BriefList() => Clear();

    public int Count { get; private set; }

    public Span<T> Items => new(_items, Count);

    public void Add(in T item)
    {
        if (Count == _room)
        {
            _room = Math.Max(FirstRoom, _room * 2);
            _items = (T*)NativeMemory.Realloc(_items, (nuint)_room * (nuint)sizeof(T));
        }
        _items[Count++] = item;
        // Otherwise the list could be collected, and its memory freed, before the item is written.
        GC.KeepAlive(this);
    }

    /// <summary>Empties the list and frees its memory.</summary>
    public void Clear()
    {
        NativeMemory.Free(_items);
        _items = null;
        _room = Count = 0;
    }
}
