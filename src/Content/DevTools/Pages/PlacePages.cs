/*
 * Builds the pages that take a developer to tracks, screens, scenes and comics. Most rows are made
 * by WayTo, which closes the open popups before it goes anywhere and then leaves the menu. Screens
 * and comics come from the samples in ScreenTemplates, and Show prepares the player for a sample
 * before opening it, either by its feature's own way or on ScreenStage. BarsTaken is the only
 * state held here: it remembers the bars of a screen while they are hidden, keyed weakly, so that
 * it doesn't keep a screen alive.
 */
using System.Runtime.CompilerServices;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Store;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Pages that lead anywhere in the game.</summary>
internal static class PlacePages
{
    /// <summary>The bars that screens have lost for a picture, until they get them back.</summary>
    private static readonly ConditionalWeakTable<ScreenBase, ScreenBase[]> BarsTaken = [];

    /// <summary>
    /// NUM_TRACKS closes the enum and is no track itself, so the ids run from 0 to one below it.
    /// The row for any track passes a function and not an id, so a new one is drawn on every press.
    /// </summary>
    public static DeveloperPage Tracks() =>
        new(
            "map",
            "Tracks",
            static () =>
                [
                    new(
                        "Merge on",
                        [
                            .. Enumerable
                                .Range(0, (int)TrackId.NUM_TRACKS)
                                .Select(static id => TrackRow($"{(TrackId)id}", () => (TrackId)id)),
                            TrackRow("Any of them", static () => EnumValues.GetRandom(TrackId.NUM_TRACKS)),
                        ]
                    ),
                ]
        )
        {
            State = static () => $"{Travel.CurrentMergeTrack}",
        };

    /// <summary>
    /// The depth ranges include their beginning and exclude their end. Hub + 1 therefore leaves the
    /// hub out of the menus, and a screen at the depth of the bars isn't listed there either.
    /// </summary>
    public static DeveloperPage Screens() =>
        new(
            "layers",
            "Screens",
            static () =>
                [
                    new(
                        "Open",
                        new FactRow("Now", static () => ScreenStack.Instance.CurrentLocation),
                        new FactRow("Before", static () => ScreenStack.Instance.PreviousLocation),
                        BarsRow(ScreenStack.Instance.MainScreenFlow.CurrentScreen)
                    ),
                    ScreensFrom("Menus", ScreenDepth.Hub + 1, ScreenDepth.Bars),
                    ScreensFrom("Popups", ScreenDepth.Popup, ScreenDepth.Loading),
                ]
        )
        {
            // Before any screen is open there is none to name, which gives an empty state.
            State = static () => ScreenStack.Instance.MainScreenFlow.CurrentScreen.OrNone()?.NameForAnalytics ?? "",
        };

    /// <summary>Galleries, stages and tracks; the scenes of single screens are on the page Screens.</summary>
    public static DeveloperPage AllScenes() =>
        new(
            "play-circle",
            "SCENE LOADER",
            static () =>
                [
                    new(
                        "Load",
                        [
                            .. ScenesWithoutScreens
                                .Where(static name => StartUpScenes.HaveServicesBegun || !StartUpScenes.Names.Contains(name))
                                .Select(static name => SceneRow(name) with { LeavesMenu = false }),
                        ]
                    ),
                    new("The open one", new ActionRow("Load it anew, and log how long that takes", Reload) { LeavesMenu = true }),
                    new(
                        "Load on top of the open ones",
                        [
                            .. ScenesWithoutScreens
                                .Except(StartUpScenes.Names)
                                .Select(static name => new ActionRow(name, () => LoadOnTop(name)) { State = () => StateOf(name) }),
                        ]
                    ),
                ]
        )
        {
            // Shows the progress as a whole percentage while something loads, otherwise the scene
            // loaded last, or nothing if there was none.
            State = static () =>
                DefaultSceneLoader.IsLoading ? $"{DefaultSceneLoader.LoadingProgress:P0}" : DefaultSceneLoader.LastLoadedSceneName ?? "",
        };

    private static void Reload()
    {
        // Taken before the loading begins and kept by the callback, which runs at its end. Since
        // the call waits for the scene's initialisation, that time is included.
        double begin = Clock.RealTime;
        DefaultSceneLoader.ReloadLevel(
            () => Log.Info($"{DefaultSceneLoader.LastLoadedSceneName} took {Clock.RealTime - begin:0.00} s"),
            isWaitForSceneInit: true
        );
    }

    /// <summary>The open screen stays, whatever the scene would begin with.</summary>
    private static void LoadOnTop(string scene)
    {
        // Identifies this one request. The same object has to be given to DisableAll and
        // ReenableAll, so that the end of this loading lifts its own block and not another's.
        var load = new BooleanStateRequests.Context(scene);
        // Has to happen before the loading starts, or the new scene could open its first screen
        // over the present one.
        ScreenFlowInit.DisableAll(load);
        // Additive, so the open scenes stay. The block on screens is lifted only in onEnd, after
        // the scene has been initialised.
        DefaultSceneLoader.LoadLevel(
            scene,
            isAdditive: true,
            isReload: true,
            isWaitForSceneInit: true,
            onEnd: () => ScreenFlowInit.ReenableAll(load)
        );
    }

    /// <summary>
    /// The scene loaded last is also a loaded one, so it is tested first; the other way round "on
    /// top" would never appear.
    /// </summary>
    private static string StateOf(string scene) =>
        DefaultSceneLoader.IsSceneLoadedLast(scene) ? "on top"
        : DefaultSceneLoader.IsSceneLoaded(scene) ? "open"
        : "";

    /// <summary>
    /// Goes by the name alone, and upper and lower case count: "ScreenShop" is left out,
    /// "screenshop" would not be.
    /// </summary>
    private static IEnumerable<string> ScenesWithoutScreens =>
        Scenes.Names.Where(static name => !name.StartsWith("Screen", StringComparison.Ordinal));

    /// <summary>
    /// Comics are named by their state alone, as they all share the same popup.
    /// </summary>
    public static DeveloperPage Comics() =>
        new(
            "message-text",
            "Comics",
            static () => [new("Strips", [.. ScreenTemplates.Samples.Where(IsComic).Select(static sample => RowOf(sample, sample.State))])]
        );

    /// <summary>
    /// Also used by the weapons page. The row leaves the menu because of WayTo; the scene loader
    /// page turns that off again for its own copy.
    /// </summary>
    public static ActionRow SceneRow(string name) => WayTo(name, () => SceneChanges.ShowLoadingScreenAndLoadScene(name));

    /// <summary>
    /// Takes a function, which is called at the press and not when the page is built.
    /// </summary>
    private static ActionRow TrackRow(string name, Func<TrackId> track) => WayTo(name, () => Travel.ToTrack(track()));

    /// <summary>Goes elsewhere, where the popups that are open have no place.</summary>
    public static ActionRow WayTo(string name, Action go) =>
        new(
            name,
            () =>
            {
                // Popups are ended before the journey, so that they don't remain over the new
                // place. Layers are passed over even if their depth is that of a popup.
                ScreenStack.Instance.ForEachActiveScreen(static screen =>
                {
                    if (!screen.IsLayer && ScreenDepth.IsPopup(screen.Depth))
                        screen.EndFlow();
                });
                go();
            }
        )
        {
            LeavesMenu = true,
        };

    /// <summary>Shows a screen without its bars, for pictures.</summary>
    private static FlagRow BarsRow(ScreenBase? screen) =>
        new(
            "Bars of the screen below",
            () => screen.OrNone() is { Layers.Count: > 0 },
            isOn =>
            {
                // The page may have been built without a screen, or the screen may be gone by now.
                if (screen.OrNone() is not { } shown)
                    return;
                // The copy has to be taken before SetLayers empties the list, or there would be
                // nothing to give back.
                if (!isOn)
                    BarsTaken.AddOrUpdate(shown, [.. shown.Layers]);
                // Turning the bars on gives back what was remembered, and an empty list if nothing
                // was.
                shown.SetLayers(isOn && BarsTaken.TryGetValue(shown, out var bars) ? bars : []);
            }
        );

    /// <summary>All screens between two depths, in each state that the screen sheet has.</summary>
    private static DeveloperGroup ScreensFrom(string title, int depth, int end)
    {
        // Samples are matched to screens by name. One without a screen in the stack drops out, as
        // do layers and comics, which have a page of their own.
        var screens = ScreenStack.Instance;
        var rows =
            from sample in ScreenTemplates.Samples
            let screen = screens.FindScreen(sample.Screen)
            where !IsComic(sample) && screen is { IsLayer: false } && screen.Depth >= depth && screen.Depth < end
            orderby sample.Name
            select RowOf(sample, $"{MemberNames.ToWords(sample.Screen["Screen".Length..])} {sample.State}".TrimEnd());
        // The query runs here, at once. Names lose their first six letters, "Screen", so they must
        // be at least that long: "ScreenShop" with the state "Full" becomes "Shop Full", and with
        // an empty state TrimEnd removes the space left over.
        return new(title, [.. rows]);
    }

    private static bool IsComic(ScreenSample sample) => sample.Screen == nameof(ScreenComicPopup);

    private static ActionRow RowOf(ScreenSample sample, string name) => WayTo(name, () => Show(sample));

    /// <summary>Shows a screen. Players who haven't got that far get the rank for it, and the offers.</summary>
    private static void Show(ScreenSample sample)
    {
        // Only ever raises the rank: a player of rank 30 who opens a sample for rank 12 stays at
        // 30.
        if (PilotProgress.PlayerLevel < sample.Player.Rank)
        {
            PilotProgress.SetPlayerLevel(sample.Player.Rank);
            // Marks the same rank as rewarded, so that no celebration for it is due when the
            // screen opens. GoToRank differs here and leaves its rank to be celebrated.
            PilotProgress.MarkRewarded(sample.Player.Rank);
        }
        // Before the screen is filled or shown, so that it finds the offers running.
        if (sample.Player.HasOffers)
            SampleShop.BeginOffers();
        // Matches neither when no feature has this screen nor when the feature has no way of its
        // own. Both cases are shown on the stage.
        if (Array.Find(FeatureTable.All, feature => feature.Screen.Name == sample.Screen) is not { Travel: { } travel })
        {
            ScreenStage.Show(sample);
            return;
        }
        // The screen gets its sample before the journey opens it. It must exist in the stack by
        // now, as nothing here handles a missing one.
        sample.Fill(ScreenStack.Instance.FindScreen(sample.Screen)!);
        travel();
    }
}
