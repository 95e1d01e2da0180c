using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What the game has written for the next start.</summary>
internal static class SavedPages
{
    public static DeveloperPage Make() =>
        new(
            "database",
            "PLAYER PREFS FACADE",
            static () =>
                [
                    new(
                        "All",
                        new ActionRow("DUMP TO LOG", PreferenceValues.LogAll),
                        new ActionRow("DUMP TO FILE", PreferenceValues.Dump),
                        new ActionRow("Read the file and restart", ReadAndRestart),
                        new ActionRow("Keep a copy of this progress", KeepCopy),
                        new ActionRow("Forget what follows", Forget),
                        new ActionRow("DELETE ALL", static () => ChangeAndRestart(PreferenceValues.DeleteAll)),
                        new PageRow(SavedValuePage.Make()),
                        new PageRow(GroupsPage)
                    ),
                    new("Values", new TextRow(PreferenceValues.Export(isPretty: true).Replace("\t", "   "))),
                ]
        )
        {
            State = static () => $"{Preferences.Keys.Count}",
            HasRefresh = true,
        };

    /// <summary>All groups of saved values, which can be given away as text.</summary>
    private static DeveloperPage GroupsPage =>
        new("database", "Groups", static () => [new("", [.. SaveData.AllGroups.Select(static group => new PageRow(PageOf(group)))])]);

    private static DeveloperPage PageOf(ListedValues group) =>
        new(
            "database",
            group.Id,
            () =>
                [
                    new(
                        "",
                        new TextRow(group.Export()),
                        new ActionRow("Copy", () => Clipboard.Text = group.Export()),
                        new ActionRow("Paste and restart", () => PasteAndRestart(group)),
                        new FlagRow(
                            "Kept only in memory",
                            () => group.HasOwnStore,
                            isOn => group.SetStore(isOn ? new ForgetfulValues(SaveData.DefaultStore) : null)
                        ),
                        new ActionRow(
                            "DELETE",
                            () =>
                                ChangeAndRestart(group == SaveData.AllGroups[0] ? SaveData.DeleteAll : () => SaveData.DeleteGroup(group.Id))
                        )
                    ),
                ]
        );

    /// <summary>Starts the game again with the group from the clipboard in place of this one.</summary>
    private static void PasteAndRestart(ListedValues group)
    {
        string text = Clipboard.Text;
        ChangeAndRestart(() => group.Import(text, isWhole: true));
    }

    /// <summary>Lets developers try anything: the next start goes on from here.</summary>
    private static void Forget()
    {
        SaveData.Save();
        SaveData.DefaultStore = new ForgetfulValues(SaveData.DefaultStore);
    }

    /// <summary>Starts the game again. The change waits until everybody has saved, as otherwise some old values would come back.</summary>
    private static void ChangeAndRestart(Action change)
    {
        Application.Quitting += change;
        Application.Restart();
    }

    /// <summary>Starts the game again with a tester's progress in place of this one, which is kept beside it.</summary>
    private static void ReadAndRestart()
    {
        if (!File.Exists(PreferenceValues.DumpPath))
        {
            Log.Warning($"There is no {PreferenceValues.DumpPath}");
            return;
        }
        ChangeAndRestart(static () =>
        {
            using (var before = File.Create(Path.Combine(Folders.Data, "PlayerPrefsBefore.txt")))
                PreferenceValues.Export(before);
            using var file = File.OpenRead(PreferenceValues.DumpPath);
            PreferenceValues.Import(file, isWhole: true);
        });
    }

    /// <summary>
    /// Keeps a copy of the progress for another day. A developer's game looks for its own folder in the one that it is given.
    /// </summary>
    private static void KeepCopy()
    {
        SaveData.Save();
        Preferences.SaveAndWait();
        string copy = Path.Combine(Folders.Data, "copies", $"{DateTime.Now:yyyy-MM-dd HH.mm.ss}");
        string folder = Path.Combine(copy, Path.GetFileName(Folders.Data));
        if (ForgivingFiles.DirectoryCopy(Folders.Data, folder, copySubDirs: false, static (ref file) => file.StartsWith("preferences")))
            Log.Info($"The game goes on from here with QUENNARVOLT_DATA=\"{copy}\"");
        else
            Log.Warning($"{folder} can't be written");
    }
}
