using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>A scene for each screen that shows it alone: <c>./run --scene ScreenSettings</c>.</summary>
internal sealed class ScreenStage : Component
{
    private string _screen = "";

    public static void RegisterAll()
    {
        foreach (string name in ScreenTemplates.Names.ToArray())
            Scenes.Register(name, () => Build(name));
    }

    protected override void OnUpdate()
    {
        if (Facades<ScreenFacade>.Instance.FindScreen(_screen) == null)
            return;
        Facades<ScreenFacade>.Instance.ShowScreen(_screen, doClearHistory: true);
        IsEnabled = false;
    }

    private static void Build(string screen)
    {
        new SceneObject("Camera").Add<Camera>().Background = Pal.Ink3;
        ScreenTemplates.AddToScene("Screens");
        new SceneObject("Stage").Add<ScreenStage>()._screen = screen;
    }
}
