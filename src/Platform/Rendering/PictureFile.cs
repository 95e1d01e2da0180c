using System.Buffers.Binary;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>
/// Pictures from outside, as PNG or JPEG files. Decoders trust what they are given, so they only get files whose first
/// bytes tell one of these kinds and a sensible size.
/// </summary>
public static class PictureFile
{
    private const int LongestSide = 2048;

    private static readonly byte[] PngStart = [0x89, .. "PNG\r\n\x1A\n"u8];
    private static readonly byte[] JpegStart = [0xFF, 0xD8, 0xFF];

    static PictureFile() => StaticState.OnReset(static () => Decode = null);

    /// <summary>Decodes a file of a kind such as ".png". The host sets it; null without a window.</summary>
    internal static Func<string, byte[], Texture?>? Decode { get; set; }

    /// <summary>The picture in a file; null, with one line in the log, when it is something else, damaged or too large.</summary>
    public static Texture? Read(byte[] file)
    {
        var (kind, width, height) = Recognise(file);
        bool isSensible = width is > 0 and <= LongestSide && height is > 0 and <= LongestSide;
        var picture = isSensible ? Decode?.Invoke(kind, file) : null;
        if (picture is not null && picture.Width == width && picture.Height == height)
            return picture;
        Log.Warning($"No usable picture: {file.Length} bytes{(kind.Length > 0 ? $", {kind}, {width} x {height}" : "")}");
        return null;
    }

    private static (string Kind, int Width, int Height) Recognise(ReadOnlySpan<byte> file)
    {
        if (file.Length > 24 && file.StartsWith(PngStart))
            return (".png", BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));
        return file.StartsWith(JpegStart) ? SizeOfJpeg(file) : ("", 0, 0);
    }

    /// <summary>Finds the size in a JPEG's frame header, which stands behind any number of other parts.</summary>
    private static (string Kind, int Width, int Height) SizeOfJpeg(ReadOnlySpan<byte> file)
    {
        for (int at = 2; at + 9 <= file.Length && file[at] == 0xFF; at += 2 + BinaryPrimitives.ReadUInt16BigEndian(file[(at + 2)..]))
        {
            bool isFrame = file[at + 1] is >= 0xC0 and <= 0xCF and not (0xC4 or 0xC8 or 0xCC);
            if (isFrame)
                return (
                    ".jpg",
                    BinaryPrimitives.ReadUInt16BigEndian(file[(at + 7)..]),
                    BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..])
                );
        }
        return (".jpg", 0, 0);
    }
}
