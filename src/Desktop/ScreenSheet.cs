using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Desktop;

/// <summary>Pictures of all screens side by side, to see at a glance what a change did to them.</summary>
internal static class ScreenSheet
{
    /// <param name="startAnew">Starts the game without any data.</param>
    public static void Save(GameHost host, GameWindow window, Action startAnew, int players, string file)
    {
        var sheet = new PictureSheet();
        new ScreenTour(host).Run(startAnew, _ => window.AddPicture(sheet), players);
        sheet.Save(file);
        host.Quit();
    }
}
