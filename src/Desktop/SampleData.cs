using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Desktop;

/// <summary>A data folder for made-up players. It is deleted when the program ends.</summary>
internal sealed class SampleData
{
    private readonly string _root = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
    private int _players;

    public SampleData()
    {
        Folder = Empty();
        // Also when it ends early, because it has no display.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Delete();
    }

    public string Folder { get; private set; }

    /// <summary>The real player's cache: pictures and sounds are the same for everybody, and already there.</summary>
    public string CacheFolder { get; } = Folders.Cache;

    /// <summary>Another empty folder, for the next player.</summary>
    public string Empty() => Folder = Path.Combine(_root, $"{++_players}");

    private void Delete()
    {
        // Other threads may still be writing.
        Preferences.SaveAndWait();
        Cache.Close();
        ForgivingFiles.SafeDeleteDirectory(_root, recursive: true);
    }
}
