using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Platform.Storage;

/// <summary>Data that takes long to make and can be made anew, kept for the next start. Usable from any thread.</summary>
public static class Cache
{
    /// <summary>What was kept under the name, if it was made from the same source.</summary>
    public static byte[]? Read(string name, string source, int length)
    {
        var key = KeyOf(source);
        var data = new byte[length];
        try
        {
            using var file = File.OpenRead(PathOf(name));
            var known = new byte[key.Length];
            file.ReadExactly(known);
            if (!key.AsSpan().SequenceEqual(known))
                return null;
            using var unpacked = new DeflateStream(file, CompressionMode.Decompress);
            unpacked.ReadExactly(data);
            return data;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    public static void Write(string name, string source, byte[] data) =>
        WriteFile(
            PathOf(name),
            file =>
            {
                file.Write(KeyOf(source));
                using var packed = new DeflateStream(file, CompressionLevel.Fastest);
                packed.Write(data);
            }
        );

    /// <summary>The old file stays until the new one is whole. A disk that refuses leads to a line in the log.</summary>
    /// <param name="path">In the cache's folder.</param>
    public static void WriteFile(string path, Action<Stream> write)
    {
        string unfinished = $"{path}.{Environment.ProcessId}";
        try
        {
            Directory.CreateDirectory(Application.CacheFolder);
            using (var file = File.Create(unfinished))
                write(file);
            File.Move(unfinished, path, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} could not be kept for the next start: {exception.Message}");
            // On a full disk the player's progress needs the room more.
            if (File.Exists(unfinished))
                File.Delete(unfinished);
        }
    }

    private static string PathOf(string name) => Path.Combine(Application.CacheFolder, name + ".bin");

    private static byte[] KeyOf(string source) => SHA256.HashData(Encoding.UTF8.GetBytes(source));
}
