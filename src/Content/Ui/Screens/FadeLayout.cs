/*
 * Gives the transition layer two panels that fill the page, one white and one in ink, and hands
 * their objects to the screen.
 */
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui.Screens;

internal static class FadeLayout
{
    public static void Build(InterfaceRect page, ScreenLayerFadeTransition screen)
    {
        screen.IsLayer = true;
        screen.White = page.Panel("White", Place.Fill(), ShapeStyle.Plain(Color.White)).Object;
        screen.Black = page.Panel("Black", Place.Fill(), ShapeStyle.Plain(Palette.Ink)).Object;
    }
}
