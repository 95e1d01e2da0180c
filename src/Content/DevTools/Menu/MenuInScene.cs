using Quennarvolt.Content.DevTools.Pages;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Menu;

/// <summary>
/// Opens the developers' menu in scenes that have no screens, such as the galleries, and lets the keys change the speed there and hold the
/// grid still. The menu brings its own screens along.
/// </summary>
public sealed class MenuInScene : Component
{
    /// <summary>The scene was opened by itself, so the game's own screens aren't there.</summary>
    public static bool IsSceneAlone => !ScreenLoadingGeneric.Instance;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnUpdate()
    {
        // With screens the menu is there, and reads the keys.
        if (ScreenStack.IfThere)
            return;
        WorldSpeed.ReadKeys();
        MergePages.ReadKey();
        if (Keys.IsPressed(GameKeys.DeveloperMenu))
            ScreenTemplates.AddToScene("Developers' screens").ScreensToLoad =
            [
                new(nameof(ScreenDeveloper), ImmediatelyShowOnLoad: true),
                new(nameof(ScreenExposedValues)),
            ];
    }
}
