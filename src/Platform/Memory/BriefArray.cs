using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Memory;

/// <summary>
/// An array for a moment, full of zeros. It lies outside of the collector's memory, where it would take room until the next collection.
/// Without it the program takes hardly more memory, but scenes load 6% more slowly, because the collector has more to do.
/// </summary>
public sealed unsafe class BriefArray<T>(int length) : IDisposable
    where T : unmanaged
{
    private T* _items = (T*)NativeMemory.AllocZeroed((nuint)length, (nuint)sizeof(T));
    private int _length = length;

    ~BriefArray() => Free();

    /// <summary>Only usable as long as somebody has the array and will dispose it. Empty after that.</summary>
    public Span<T> Items => new(_items, _length);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(_items);
        _items = null;
        _length = 0;
    }
}
