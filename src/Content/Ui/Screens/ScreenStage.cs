using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>A scene for each screen that shows it alone: <c>./run --scene ScreenSettings</c>.</summary>
internal static class ScreenStage
{
    public static void RegisterAll()
    {
        foreach (string name in ScreenTemplates.Names.ToArray())
            Scenes.Register(name, () => Build(name));
    }

    private static void Build(string screen)
    {
        new SceneObject("Camera").Add<Camera>().Background = Pal.Ink3;
        var loader = ScreenTemplates.AddToScene("Screens");
        var first = new SceneObject("First screen").Add<ScreenFlowInit>();
        first._screenName = screen;
        first._initDepends.Add(loader);
    }
}
