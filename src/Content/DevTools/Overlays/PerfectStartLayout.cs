/*
 * Builds a corner panel with a toggle each for the player and the opponent, and hands the panel's
 * object and both toggles to a PerfectStartPanel on the page. No handler is attached here, so what
 * a toggle does is up to that component.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Overlays;

internal static class PerfectStartLayout
{
    public static void Build(InterfaceRect page)
    {
        var overlay = page.Object.Add<PerfectStartPanel>();
        var panel = page.Panel("Perfect start", Place.BottomRight(12, 12, 300, 132), DeveloperOverlays.Glass);
        panel.Label("Title", Place.Top(32, 8, 18, 18), "Perfect start", TextStyles.Label.Sized(19)).Color = Palette.Cyan;
        overlay.Panel = panel.Object;
        overlay.Player = Switch(0, "Player");
        overlay.Opponent = Switch(1, "Opponent");

        // The second row begins at 84 and ends at 124, just within the panel's 132.
        Toggle Switch(int index, string who)
        {
            var row = panel.Element(who, Place.Top(40, 42 + index * 42, 18, 18));
            row.Label("Name", Place.Fill(), who, TextStyles.Row.Sized(19));
            return row.Toggle("Toggle", Place.Right(80));
        }
    }
}
