/*
 * Sets up the developers' menu: its screens, its pages, the overlays and the handlers that keep it
 * up to date. Register makes one LogData and gives it to the log event, the shooting scene, the
 * overlays and the log page, so they share the same kept lines. The single ValuesPage is likewise
 * both updated and shown. TellWhatHappens is only attached during Register; its own handlers
 * follow when Application.Starting is raised, and each then passes a sentence to Tell.
 */
using Quennarvolt.Content.DevTools.Menu;
using Quennarvolt.Content.DevTools.Overlays;
using Quennarvolt.Content.DevTools.Pages;
using Quennarvolt.Content.DevTools.Services;
using Quennarvolt.Content.DevTools.Shooting;
using Quennarvolt.Content.Galleries;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools;

/// <summary>The menu behind F12. Players' games never register it, so there it doesn't exist.</summary>
public static class DeveloperTools
{
    /// <summary>
    /// One more than DeveloperOverlays.OverAll, which is Fade + 1, so the menu's two screens don't
    /// share a depth with the overlays. Change the two together.
    /// </summary>
    private const int Depth = ScreenDepth.Fade + 2;

    private const int LinesOfLog = 500;

    /// <summary>To be called after everything else of the game is registered.</summary>
    public static void Register()
    {
        SceneGalleries.Register();
        // Register only attaches this method, so the events of the game are first subscribed to
        // when the application starts.
        Application.Starting += TellWhatHappens;
        LoadedAssets.Watch();
        // Lines written before Keep is attached below don't reach this store. The line length
        // comes from LogLayout, which also draws the log overlay.
        var log = new LogData(LinesOfLog, LogLayout.LineLength);
        Log.Written += log.Keep;
        // Watch and the later call to Make must use this same object, or the page shown would not
        // be the one that gets the updates.
        var values = new ValuesPage();
        DeveloperPages.Updated += values.Watch;
        // MenuInScene calls this reader and the next one itself while there is no screen stack. A
        // new key has to be added there too if it should work in scenes without screens.
        DeveloperPages.Updated += WorldSpeed.ReadKeys;
        DeveloperPages.Updated += MergePages.ReadKey;
        // MenuInScene asks for this screen and the next by type name, so both need a template
        // before it adds them to a scene.
        ScreenTemplates.Register<ScreenDeveloper>(Depth, DeveloperMenuLayout.Build, isMoving: false);
        ScreenTemplates.Register<ScreenExposedValues>(Depth, ExposedValuesLayout.Build, isMoving: false);
        ShootingScene.Register(log);
        DeveloperOverlays.Register(log);
        DeveloperPages.Register(
            MachinePages.System(),
            MachinePages.Build(),
            new SceneBrowser().Make(),
            PlacePages.AllScenes(),
            AssetPages.Make()
        );
        // Pages wrapped in InGame stay in the menu when a scene runs alone, but show one line of
        // explanation in place of their groups. The check is made each time the groups are asked
        // for, not here.
        DeveloperPages.Register(
            PlayerPages.Rank(),
            PlayerPages.Money(),
            MergePages.Ships(),
            InGame(MergePages.Printers()),
            PlayerPages.Weapons(),
            InGame(RacePages.Make()),
            InGame(PlacePages.Tracks()),
            PlacePages.Screens(),
            EncounterPages.Make(),
            TimePages.Make(),
            values.Make()
        );
        DeveloperPages.Register(
            PlayerPages.Career(),
            PlayerPages.Achievements(),
            PlayerPages.Cards(),
            InGame(PlacePages.Comics()),
            InGame(LessonPages.Make()),
            RoutePages.Make(),
            AuthoringPages.Make()
        );
        DeveloperPages.Register(
            ServicePages.Make(),
            ConfigurationPage.Make(),
            NotificationsPage.Make(),
            LanguagePages.Make(),
            InputPages.Make(),
            InputPages.Requests(),
            SavedPages.Make(),
            PoolPages.Make(),
            SoundPages.Make(),
            new LogPage(log).Make(),
            MachinePages.FrameRate(),
            BlueprintPages.Make()
        );
    }

    /// <summary>A page that opens screens of the game.</summary>
    private static DeveloperPage InGame(DeveloperPage page) =>
        page with
        {
            Groups = () => MenuInScene.IsSceneAlone ? [new("Only in the game, not in a scene alone")] : page.Groups(),
        };

    /// <summary>
    /// Must run once: it adds handlers and removes none, so a second run would log each event
    /// twice.
    /// </summary>
    private static void TellWhatHappens()
    {
        Travel.CurrentMergeTrackChanged += static (from, to) => Tell($"The merge track is {to}, no longer {from}");
        // With no current screen the name is null, and the line reads "In front: nothing".
        ScreenStack.CurrentScreenChanged += static () =>
            Tell($"In front: {ScreenStack.Instance.CurrentScreen.OrNone()?.ScreenName ?? "nothing"}");
        // The format rounds to whole seconds: 12.6 is told as 13 s.
        AppSessionEvents.SessionEnded += static () => Tell($"A session of {AppSessionEvents.EndSessionLength:0} s has ended");
        AppSessionEvents.SessionBegan += static () => Tell("A session begins");
        AppSessionEvents.SessionResumed += static () => Tell("The player is back in time, and the session goes on");
        // The index counts from zero and the text from one, so index 0 is told as season 1.
        PilotCareer.NewSeasonStarted += static () => Tell($"Season {PilotCareer.CareerSeasonIdx + 1} of the career begins");
        PilotCareer.VipUnlocked += static () => Tell("The player has the pass");
        TrophyRoad.PointsChanged += static () => Tell($"The player is at {CareerProgress.Now} on the trophy road");
        TrophyRoad.NotchIndexChanged += static () => Tell($"{Features.CountNews(Feature.CAREER)} rewards wait on the trophy road");
        DailyGoals.NewGoalsSet += static () => Tell($"New goals: {string.Join(", ", DailyGoals.ActiveDailyGoals)}");
        DailyGoals.GoalClaimed += static goal => Tell($"The reward for {goal.Id} is taken");
        AdSystems.AdTypeShown += static type => Tell($"An ad was shown: {type}");
        ShopPurchases.PurchaseRestored += static product => Tell($"The store has delivered {product} again");
    }

    /// <summary>
    /// Puts the class name before the sentence, as in "DeveloperTools - A session begins", so these
    /// lines can be found in the log.
    /// </summary>
    private static void Tell(string what) => Log.Info($"{nameof(DeveloperTools)} - {what}");
}
