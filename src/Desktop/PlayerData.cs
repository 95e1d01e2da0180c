using System.Runtime.InteropServices;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Desktop.Notices;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Desktop;

/// <summary>
/// Whose data the game plays with. A player's own belong to one running copy alone. Made-up players, and pictures of a real one's progress,
/// get a folder that goes with the program.
/// </summary>
internal sealed class PlayerData
{
    private const int AnyProgram = -1;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Holds the folders that go with the program; null for a player's own data.</summary>
    private readonly string? _passing;

    /// <summary>Where a real player's progress lies of which a picture is taken.</summary>
    private readonly string? _pictured;

    private int _players;

    public PlayerData(Options options)
    {
        // Developers get a folder of their own: free coins would spoil the real progress.
        string own = Folder = options.IsDeveloper ? Path.Combine(Folders.Data, "developer") : Folders.Data;
        if (options is { ShowsSamplePlayer: false, Mode: not Mode.Shot })
            return;
        CacheFolder = Folders.Cache;
        _passing = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        // Also when the program ends early, because it has no display.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Delete();
        Folder = NameNextFolder();
        _pictured = options.ShowsSamplePlayer ? null : own;
    }

    /// <summary>Where the data lie with which the program begins.</summary>
    public string Folder { get; }

    /// <summary>The real player's cache: pictures and sounds are the same for everybody, and already there. Null: it lies in the folder.</summary>
    public string? CacheFolder { get; }

    /// <summary>A folder that isn't there yet, for the next made-up player.</summary>
    public string NameNextFolder() => Path.Combine(_passing!, $"{++_players}");

    /// <summary>Claims the data for this copy. Null if another one has it, which then comes to the front.</summary>
    public static DataClaim? TryClaim()
    {
        var claim = DataClaim.Take() ?? CallOwner();
        if (claim is null)
            Console.Error.WriteLine("Quennarvolt is running already: its window comes to the front.");
        return claim;
    }

    /// <summary>Reads the data before anything else begins. A program that can't have all of it ends with a sentence and touches nothing.</summary>
    public bool TryLoad()
    {
        try
        {
            if (_pictured is not null && !ForgivingFiles.DirectoryCopy(_pictured, Folder, copySubDirs: false, IsProgress))
                throw new IOException($"{_pictured} can't be read.");
            Preferences.Load();
            return true;
        }
        catch (IOException exception)
        {
            LastWords.Say(
                $"Your progress can't be opened. It is not lost, so please start the game again later. {exception.Message}",
                AppIcon.Paint()
            );
            return false;
        }
    }

    /// <summary>The progress and its good copies, which are read if it is damaged, but nothing that a running copy is just writing.</summary>
    private static bool IsProgress(ref string file) => file.StartsWith("preferences") && !file.EndsWith(".new");

    private void Delete()
    {
        // Other threads may still be writing.
        Preferences.SaveAndWait();
        Cache.Close();
        ForgivingFiles.SafeDeleteDirectory(_passing!, recursive: true);
    }

    private static DataClaim? CallOwner()
    {
        // Windows only lets that program come forward which the player has just started. It may pass this right on.
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProgram);
        return DataClaim.CallOwner(Patience);
    }

    [DllImport("user32")]
    private static extern bool AllowSetForegroundWindow(int process);
}
