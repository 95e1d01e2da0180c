using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests;

/// <summary>Copies what a game leaves on the disk if it is killed at this moment.</summary>
internal static class KilledGame
{
    /// <returns>A data folder for another host. The caller has to delete it.</returns>
    public static string CopyDataOf(HeadlessHost host)
    {
        Assert.False(Preferences.HaveChanged, "The last frame was not saved");
        Preferences.SaveAndWait();
        string folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        File.Copy(Path.Combine(host.DataFolder, "preferences.json"), Path.Combine(folder, "preferences.json"));
        return folder;
    }
}
