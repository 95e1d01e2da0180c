/*
 * Builds a page that reports on loaded assets, keeps snapshots in numbered slots and compares the
 * present state with them. Rows made by Button put the text they return into one shared local
 * variable, which the first row shows. That row takes the text as a value, so the list has to be
 * made anew before a new result appears.
 */
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Assets;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Tells which assets are loaded, and which have come since a snapshot.</summary>
internal static class AssetPages
{
    private const int Slots = 3;

    public static DeveloperPage Make()
    {
        // Lives outside the list of rows, so that the result outlasts each new making of it.
        string result = "";
        return new(
            "package-variant-closed",
            "ASSET REPORT",
            () =>
                [
                    new(
                        "",
                        [
                            new TextRow(result, IsTable: true),
                            Button("Show asset report", static () => AssetLogger.CreateSnapshot().Describe()),
                            Button("Save asset report to file", SaveReport),
                            Button("Unload unused assets", static () => $"Assets unloaded: {SpareAssets.Unload()}"),
                            new FlagRow(
                                "Also after each loading screen",
                                static () => SpareAssets.UseLowMemGameplay,
                                static isOn => SpareAssets.UseLowMemGameplay = isOn
                            ),
                            .. Enumerable.Range(0, Slots).SelectMany(ButtonsOfSlot),
                            new ActionRow(
                                "Leave the scene, to see what stays",
                                static () => DefaultSceneLoader.ClearScene(onComplete: static () => SpareAssets.Unload())
                            ),
                        ]
                    ),
                ]
        )
        {
            // Reading the size forces no collection, so it can include objects that are no longer
            // in use.
            State = static () => MemorySize.Describe(GC.GetTotalMemory(forceFullCollection: false)),
        };

        // Slots count from 0 in code and from 1 in the names. Each call has its own slot, which
        // the lambdas keep.
        IEnumerable<DeveloperRow> ButtonsOfSlot(int slot)
        {
            // The state is the time of the snapshot, and empty as long as the slot has none.
            yield return new ActionRow($"Save snapshot {slot + 1}", () => AssetLogger.SaveSnapshot(slot))
            {
                State = () => $"{AssetLogger.GetSavedSnapshot(slot)?.Time}",
            };
            // Without a saved snapshot the result becomes empty, which also clears the text shown
            // before.
            yield return Button(
                $"Diff with snapshot {slot + 1}",
                () => AssetLogger.GetDiffWithSavedSnapshot(slot)?.Describe(asDiff: true) ?? ""
            );
        }

        // ChangesPage marks the press as one that alters the page, as the result stands at its
        // top.
        ActionRow Button(string name, Func<string> act) => new(name, () => result = act()) { ChangesPage = true };
    }

    private static string SaveReport()
    {
        // Dots part the time because Windows allows no colons in file names.
        string path = Path.Combine(Folders.Data, $"asset_report_{DateTime.Now:dd-MM-yy_HH.mm.ss}.txt");
        // A failed write is told in the result, in place of the path saved to.
        return ForgivingFiles.WriteTextFile(path, AssetLogger.CreateSnapshot().Describe())
            ? $"File saved to \"{path}\""
            : $"\"{path}\" can't be written";
    }
}
