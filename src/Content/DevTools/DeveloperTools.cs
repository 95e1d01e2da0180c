using Quennarvolt.Content.DevTools.Menu;
using Quennarvolt.Content.DevTools.Overlays;
using Quennarvolt.Content.DevTools.Pages;
using Quennarvolt.Content.DevTools.Shooting;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Values;

namespace Quennarvolt.Content.DevTools;

/// <summary>The menu behind F12. Players' games never register it, so there it doesn't exist.</summary>
public static class DeveloperTools
{
    private const int Depth = ScreenDepth.Fade + 2;

    /// <summary>After everything else of the game.</summary>
    public static void Register()
    {
        LogData.Capture();
        var values = new ValuesPage();
        DeveloperPages.Updated += values.Watch;
        DeveloperPages.Updated += WorldSpeed.ReadKeys;
        ScreenTemplates.Register<ScreenDeveloper>(Depth, DeveloperMenuLayout.Build, isMoving: false);
        ShootingScene.Register();
        DeveloperOverlays.Register();
        DeveloperPages.Register("Game", PlacePages.Screens());
        DeveloperPages.Register("Game", PlacePages.AllScenes());
        DeveloperPages.Register("Game", PlacePages.Comics());
        DeveloperPages.Register("Game", LessonPages.Make());
        DeveloperPages.Register("Game", PlacePages.Tracks());
        DeveloperPages.Register("Game", PlacePages.Races());
        DeveloperPages.Register("Game", RoutePages.Make());
        DeveloperPages.Register("Game", EncounterPages.Make());
        DeveloperPages.Register("Game", ObjectPages.Make());
        DeveloperPages.Register("Game", values.Make());
        DeveloperPages.Register("Game", PlayerPages.Weapons());
        DeveloperPages.Register("Game", MachinePages.Time());
        DeveloperPages.Register("Player", PlayerPages.Rank());
        DeveloperPages.Register("Player", PlayerPages.Money());
        DeveloperPages.Register("Player", PlayerPages.Ships());
        DeveloperPages.Register("Player", PlayerPages.Career());
        DeveloperPages.Register("Player", PlayerPages.Achievements());
        DeveloperPages.Register("Player", PlayerPages.Cards());
        DeveloperPages.Register("Machine", MachinePages.System());
        DeveloperPages.Register("Machine", ServicePages.Make());
        DeveloperPages.Register("Machine", MachinePages.Language());
        DeveloperPages.Register("Machine", InputPages.Make());
        DeveloperPages.Register("Machine", InputPages.Requests());
        DeveloperPages.Register("Machine", SavedPages.Make());
        DeveloperPages.Register("Machine", AssetPages.Make());
        DeveloperPages.Register("Machine", PoolPages.Make());
        DeveloperPages.Register("Machine", SoundPages.Make());
        DeveloperPages.Register("Machine", MachinePages.Log());
    }
}
