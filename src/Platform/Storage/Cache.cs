using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Storage;

/// <summary>
/// Data that takes long to make and can be made anew, kept for the next start as long as the disk has room for more than that.
/// Usable from any thread.
/// </summary>
public static class Cache
{
    /// <summary>Bytes that stay free on the disk: the player's progress needs them more than the cache.</summary>
    private const long RoomToLeave = 100 << 20;

    /// <summary>Held for reading by everybody who writes files, and for writing by whoever has to wait for them.</summary>
    private static readonly ReaderWriterLockSlim Writing = new();

    private static bool _isClosed;

    static Cache() => StaticState.OnReset(static () => _isClosed = false);

    /// <summary>The data kept under the name, if it was made from the same source.</summary>
    public static byte[]? Read(string name, string source)
    {
        try
        {
            using var file = File.OpenRead(PathOf(name));
            if (ReadLength(file, source) is not { } length)
                return null;
            var data = new byte[length];
            using var unpacked = new ZLibStream(file, CompressionMode.Decompress);
            unpacked.ReadExactly(data);
            // The stream's checksum stands behind the data, and is tested by reading on.
            return unpacked.ReadByte() < 0 ? data : null;
        }
        catch (Exception exception) when (IsUsual(exception))
        {
            return null;
        }
    }

    /// <summary>Whether <see cref="Read"/> would find something, without reading all of it.</summary>
    public static bool Has(string name, string source)
    {
        try
        {
            using var file = File.OpenRead(PathOf(name));
            return ReadLength(file, source) is not null;
        }
        catch (Exception exception) when (IsUsual(exception))
        {
            return false;
        }
    }

    public static void Write(string name, string source, byte[] data) =>
        WriteFile(
            PathOf(name),
            file =>
            {
                file.Write(BitConverter.GetBytes(data.Length));
                file.Write(KeyOf(source, data.Length));
                using var packed = new ZLibStream(file, CompressionLevel.Fastest);
                packed.Write(data);
            }
        );

    /// <summary>Writes a file. The old one stays until the new one is whole. A disk that refuses costs a line in the log.</summary>
    /// <param name="path">A path in the cache's folder.</param>
    /// <param name="leavesRoom">True: a disk that is nearly full gets no file, and that counts as written.</param>
    /// <returns>False if the disk has refused.</returns>
    public static bool WriteFile(string path, Action<Stream> write, bool leavesRoom = true)
    {
        Writing.EnterReadLock();
        try
        {
            return _isClosed || TryWriteWhole(path, write, leavesRoom);
        }
        finally
        {
            Writing.ExitReadLock();
        }
    }

    /// <summary>Waits for running writes and ends the cache for this run. To be called before its folder is deleted.</summary>
    public static void Close()
    {
        Writing.EnterWriteLock();
        _isClosed = true;
        Writing.ExitWriteLock();
    }

    /// <summary>Empties the cache if the disk is full; the next start makes everything anew. False if that frees nothing.</summary>
    internal static bool MakeRoom()
    {
        string folder = Application.CacheFolder;
        Writing.EnterWriteLock();
        try
        {
            if (!Directory.Exists(folder) || !IsDiskFull(folder))
                return false;
            string[] files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
            foreach (string file in files)
                File.Delete(file);
            return files.Length > 0;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} could not be emptied: {exception.Message}");
            return false;
        }
        finally
        {
            Writing.ExitWriteLock();
        }
    }

    /// <summary>False where it can't be told: Windows knows the free room of its drives, but not that of a folder in the network.</summary>
    private static bool IsDiskFull(string folder)
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace < RoomToLeave;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    private static bool TryWriteWhole(string path, Action<Stream> write, bool leavesRoom)
    {
        string own = $".{Environment.ProcessId}-";
        string unfinished = $"{path}{own}{Environment.CurrentManagedThreadId}.part";
        try
        {
            string folder = Path.GetDirectoryName(path)!;
            Directory.CreateDirectory(folder);
            if (leavesRoom && IsDiskFull(folder))
                return true;
            foreach (string part in Directory.GetFiles(folder, $"{Path.GetFileName(path)}.*.part"))
                if (!part.Contains(own))
                    DeleteIfAbandoned(part);
            using (var file = File.Create(unfinished))
                write(file);
            File.Move(unfinished, path, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} could not be kept for the next start: {exception.Message}");
            if (File.Exists(unfinished))
                File.Delete(unfinished);
            return false;
        }
    }

    /// <summary>Deletes a file that a program left half written when it ended: the next one has to write the same file.</summary>
    private static void DeleteIfAbandoned(string part)
    {
        try
        {
            using var file = new FileStream(
                part,
                FileMode.Open,
                FileAccess.Write,
                FileShare.None,
                bufferSize: 0,
                FileOptions.DeleteOnClose
            );
        }
        catch (IOException)
        {
            // Another program is writing it.
        }
    }

    private static bool IsUsual(Exception exception) => exception is IOException or UnauthorizedAccessException or InvalidDataException;

    /// <summary>Length of the data; null if the file was made from something else, or is damaged.</summary>
    private static int? ReadLength(FileStream file, string source)
    {
        Span<byte> head = stackalloc byte[sizeof(int) + SHA256.HashSizeInBytes];
        file.ReadExactly(head);
        int length = BitConverter.ToInt32(head);
        return head[sizeof(int)..].SequenceEqual(KeyOf(source, length)) ? length : null;
    }

    private static string PathOf(string name) => Path.Combine(Application.CacheFolder, name + ".bin");

    private static byte[] KeyOf(string source, int length) => SHA256.HashData(Encoding.UTF8.GetBytes($"{length} {source}"));
}
