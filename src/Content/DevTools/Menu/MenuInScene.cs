using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Menu;

/// <summary>
/// Opens the developers' menu in scenes that have no screens, such as the galleries, and lets the keys change the speed there. The menu
/// brings its own screens along.
/// </summary>
public sealed class MenuInScene : Component
{
    private static readonly string[] Screens = [nameof(ScreenDeveloper), nameof(ScreenExposedValues)];

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnUpdate()
    {
        // With screens the menu is there, and reads the keys.
        if (Facades<ScreenFacade>.Instance.Exists())
            return;
        WorldSpeed.ReadKeys();
        if (!Keys.IsPressed(Key.DeveloperMenu))
            return;
        ScreenTemplates.AddToScene("Developers' screens").ScreensToLoad.RemoveAll(static screen => !Screens.Contains(screen.Name));
        InitialisationFacade.Instance.Finished.AddNext(static () => ScreenDeveloper.Instance!.OpenOrClose());
    }
}
