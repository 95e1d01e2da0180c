using Quennarvolt.Content.Sound;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>A scene for each screen that shows it alone: <c>./run --scene ScreenSettings</c>.</summary>
public static class ScreenStage
{
    internal static readonly Dictionary<string, Action<ScreenBase>> Examples = [];

    public static void RegisterAll()
    {
        foreach (string name in ScreenTemplates.Names.ToArray())
            Scenes.Register(name, () => Build(name));
    }

    /// <summary>In place of the one that shows now.</summary>
    public static void Show(string name)
    {
        var screens = Facades<ScreenFacade>.Instance;
        screens.CurrentScreen.OrNone()?.EndFlow();
        var screen = screens.FindScreen(name)!;
        Examples.GetValueOrDefault(name)?.Invoke(screen);
        if (!screen.IsShowing || screen.IsLeaving)
            screens.ShowScreen(screen, doClearHistory: true);
    }

    private static void Build(string screen)
    {
        new SceneObject("Camera").Add<Camera>().Background = Pal.Ink3;
        SoundFacadeContent.Build("Sound");
        var loader = ScreenTemplates.AddToScene("Screens");
        var first = new SceneObject(screen).Add<FirstScreen>();
        first.InitDepends.Add(loader);
    }

    /// <summary>Shows the screen that is named like its object as soon as the screens are loaded.</summary>
    private sealed class FirstScreen : InitialisationObject
    {
        protected override void StartInitialising()
        {
            Show(Name);
            CurrentState = InitialisationState.Finished;
        }
    }
}
