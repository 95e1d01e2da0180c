using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Memory;

/// <summary>An array that is seldom read, at less than half its size. Without it the hub takes 6 MB more.</summary>
internal sealed class PackedArray<T>
    where T : unmanaged
{
    // Quick, and nearly as small as with more patience.
    private const int Quality = 2;
    private const int Window = 20;

    private readonly byte[] _data;

    public PackedArray(T[] array)
    {
        var bytes = MemoryMarshal.AsBytes<T>(array);
        using var packed = new BriefArray<byte>(BrotliEncoder.GetMaxCompressedLength(bytes.Length));
        if (!BrotliEncoder.TryCompress(bytes, packed.Items, out int size, Quality, Window))
            throw new InvalidOperationException($"{bytes.Length} bytes can't be packed");
        (_data, Length) = (packed.Items[..size].ToArray(), array.Length);
    }

    public int Length { get; }

    public T[] Unpack()
    {
        var array = new T[Length];
        UnpackTo(array);
        return array;
    }

    public void UnpackTo(Span<T> array)
    {
        var bytes = MemoryMarshal.AsBytes(array);
        if (!BrotliDecoder.TryDecompress(_data, bytes, out int size) || size != bytes.Length)
            throw new InvalidDataException("What was packed is damaged");
    }
}
