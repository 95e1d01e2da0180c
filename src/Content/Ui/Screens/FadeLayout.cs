using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Screens;

internal static class FadeLayout
{
    /// <summary>Wide windows are covered, too.</summary>
    private const float Overlap = -4000;

    public static void Build(InterfaceRect page, ScreenLayerFadeTransition screen)
    {
        screen.IsLayer = true;
        screen.White = page.Panel("White", Place.Fill(Overlap), ShapeStyle.Plain(Platform.Mathematics.Color.White)).Object;
        screen.Dusk = page.Panel("Dusk", Place.Fill().AcrossWindow(), Styles.MenuBackground).Object;
        screen.Black = page.Panel("Black", Place.Fill(Overlap), ShapeStyle.Plain(Pal.Ink)).Object;
    }
}
