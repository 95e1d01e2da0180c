/*
 * Compresses an array's raw bytes once, on construction, and makes a new array from them at each
 * Unpack, so callers share no elements.
 */
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Storage;

/// <summary>An array that is seldom read, at less than half its size.</summary>
internal sealed class PackedArray<T>
    where T : unmanaged
{
    // Quick, and nearly as small as with more patience.
    private const int Quality = 2;
    /// <summary>
    /// An exponent: repeats are found up to about 2^20 bytes back.
    /// </summary>
    private const int Window = 20;

    private readonly byte[] _data;
    /// <summary>
    /// Counts elements, not bytes: 1000 ints unpack to 4000 bytes.
    /// </summary>
    private readonly int _length;

    public PackedArray(T[] array)
    {
        var bytes = MemoryMarshal.AsBytes<T>(array);
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(bytes.Length)];
        if (!BrotliEncoder.TryCompress(bytes, packed, out int size, Quality, Window))
            throw new InvalidOperationException($"{bytes.Length} bytes can't be packed");
        (_data, _length) = (packed[..size], array.Length);
    }

    public T[] Unpack()
    {
        var array = new T[_length];
        var bytes = MemoryMarshal.AsBytes(array.AsSpan());
        // Shorter output also succeeds, so without the size test the array's end could stay zero
        // unnoticed.
        return BrotliDecoder.TryDecompress(_data, bytes, out int size) && size == bytes.Length
            ? array
            : throw new InvalidDataException("What was packed is damaged");
    }
}
