/*
 * Lays one veil over the whole page and dims it with ink at 35 percent opacity, drawn as a
 * decoration so that touches pass through.
 */
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>The dark behind everybody who speaks.</summary>
internal static class DuskLayout
{
    public static void Build(InterfaceRect page, ScreenLayerDusk screen)
    {
        screen.IsLayer = true;
        screen.Veil = page.Element("Veil", Place.Fill());
        screen.Veil.Decoration("Dim", Place.Fill(), ShapeStyle.Plain(Palette.Ink.WithAlpha(0.35f)));
    }
}
