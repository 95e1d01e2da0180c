using Quennarvolt.Content.App;
using Quennarvolt.Content.Sound;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>A scene for each sample of a screen, which shows it alone: <c>./run --scene ScreenSettings</c>.</summary>
public static class ScreenStage
{
    public static void RegisterAll()
    {
        foreach (var sample in ScreenTemplates.Samples)
            Scenes.Register(sample.Name, () => Build(sample));
    }

    /// <summary>Shows a sample. Popups come over the screen that shows now, all others take its place.</summary>
    public static void Show(ScreenSample sample)
    {
        var screens = ScreenStack.Instance;
        var screen = screens.FindScreen(sample.Screen)!;
        sample.Fill(screen);
        if (screen is { IsShowing: true, IsLeaving: false })
            return;
        if (screens.CurrentScreen && ScreenDepth.IsPopup(screen.Depth))
            screens.ShowPopupOverlay(screen);
        else
            screens.ShowScreen(screen);
    }

    private static void Build(ScreenSample sample)
    {
        TemplateCheck.IsOn = true;
        sample.Player.Create();
        if (sample.Screen == nameof(ScreenMainUI))
        {
            // Without its track the hub has nothing to show.
            StartUpScenes.Main();
            return;
        }
        new SceneObject("Camera").Add<Camera>().Background = Palette.Ink3;
        SoundSystemContent.Build("Sound");
        // It outlasts the scenes before.
        if (!BackButton.Instance.Exists())
            new SceneObject("Back button").Add<BackButton>();
        var loader = ScreenTemplates.AddToScene("Screens");
        var first = new SceneObject(sample.Name).Add<FirstScreen>();
        first.AddInitialisationDependency(loader);
    }

    /// <summary>Shows the screen that is named like its object as soon as the screens are loaded.</summary>
    private sealed class FirstScreen : InitialisationObject
    {
        protected override void StartInitialising()
        {
            Show(ScreenTemplates.Samples.First(sample => sample.Name == Name));
            CurrentState = InitialisationState.Finished;
        }
    }
}
