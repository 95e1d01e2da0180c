using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Menu;

/// <summary>Opens the developers' menu in scenes that have no screens, such as the galleries. It brings its own screens along.</summary>
public sealed class MenuInScene : Component
{
    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnUpdate()
    {
        if (Keys.IsPressed(Key.DeveloperMenu) && !Facades<ScreenFacade>.Instance.Exists())
            ScreenTemplates.AddToScene("Developers' screens").ScreensToLoad =
            [
                new(nameof(ScreenDeveloper), ImmediatelyShowOnLoad: true),
                new(nameof(ScreenExposedValues)),
            ];
    }
}
