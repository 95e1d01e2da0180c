using System.Diagnostics;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Storage;

/// <summary>
/// Keeps other running copies of the game away from the player's data, which they would overwrite. The system ends the claim
/// together with the program, however that ends; the file that stays behind means nothing.
/// </summary>
public sealed class DataClaim : IDisposable
{
    /// <summary>The system's numbers for a file that somebody else has locked: Linux, macOS, Windows.</summary>
    private static readonly int[] Locked = [11, 35, unchecked((int)0x80070020)];

    private FileStream? _file;

    private DataClaim(FileStream? file) => _file = file;

    private static string ClaimPath => Path.Combine(Folders.Data, "running");

    /// <summary>A file that exists while another copy asks the one with the claim to show itself.</summary>
    private static string CallPath => Path.Combine(Folders.Data, "running.call");

    /// <summary>Takes the claim; null if another copy has it. A folder that takes no files at all needs no claim either.</summary>
    public static DataClaim? Take()
    {
        try
        {
            var claim = new DataClaim(Lock());
            TryDeleteCall();
            return claim;
        }
        catch (IOException exception) when (Locked.Contains(exception.HResult))
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Folders.Data} takes no files: {exception.Message}");
            return new DataClaim(null);
        }
    }

    /// <summary>
    /// Asks the copy that has the claim to show itself. If that copy is just ending and doesn't hear it, the caller gets the claim.
    /// </summary>
    /// <param name="patience">How long to wait for a copy that neither answers nor ends.</param>
    public static DataClaim? CallOwner(TimeSpan patience)
    {
        Try(static () => new FileStream(CallPath, FileMode.Create, FileAccess.Write, FileShare.Delete).Dispose());
        for (var watch = Stopwatch.StartNew(); File.Exists(CallPath) && watch.Elapsed < patience; Thread.Sleep(50))
            if (Take() is { } claim)
                return claim;
        return null;
    }

    /// <summary>
    /// True once for each time that another copy has asked. To be called often: it also renews the claim after somebody has deleted the
    /// folder.
    /// </summary>
    public bool TakeCall()
    {
        if (_file is null)
            return false;
        if (!File.Exists(ClaimPath))
            Renew();
        return File.Exists(CallPath) && TryDeleteCall();
    }

    public void Dispose() => _file?.Dispose();

    /// <summary>False while another program, such as a virus scanner, has the file in its hands. The next look finds it again.</summary>
    private static bool TryDeleteCall() => Try(static () => File.Delete(CallPath));

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static FileStream Lock()
    {
        Directory.CreateDirectory(Folders.Data);
        return new FileStream(ClaimPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }

    private void Renew()
    {
        _file!.Dispose();
        _file = null;
        try
        {
            _file = Lock();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{ClaimPath} is gone and can't be made again: {exception.Message}");
        }
    }
}
