using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Screens;

internal static class FadeLayout
{
    /// <summary>Wide windows are covered, too.</summary>
    private const float Overlap = -4000;

    public static void Build(InterfaceRect page, ScreenLayerFadeTransition screen)
    {
        screen._isLayer = true;
        screen._white = page.Panel("White", Place.Fill(Overlap), ShapeStyle.Plain(Platform.Mathematics.Color.White)).Object;
        screen._black = page.Panel("Black", Place.Fill(Overlap), ShapeStyle.Plain(Pal.Ink)).Object;
    }
}
