/*
 * Lays out the screen that lists all exposed values: a header with a close button, and a pooled
 * list below it. The list gets BuildRow to make its rows and the screen as its partner, and the
 * screen keeps the list.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Menu;

internal static class ExposedValuesLayout
{
    /// <summary>
    /// The bar takes 60 of this and leaves 4 below; the list starts at the full height.
    /// </summary>
    private const float HeaderHeight = 64;
    private const float RowHeight = 50;

    public static void Build(InterfaceRect page, ScreenExposedValues screen)
    {
        page.MenuBackground();
        var header = page.WhiteBar("Header", Place.Top(HeaderHeight - 4), Place.Bottom(4, -4));
        header.Label("Title", Place.Fill(20, 0, 90, 0), "ALL VALUES", TextStyles.Title.Sized(32)).Color = Palette.Ink;
        header.IconButton("Close", Place.TopRight(12, 4, 60, 50), ButtonLook.Secondary, "close", screen.OnClosePressed);
        screen.List = page.PooledList<VerticalScrollingPooledList>("List", Place.Fill(0, HeaderHeight, 0, 0), screen, BuildRow, spacing: 4);
    }

    /// <summary>
    /// Makes an empty row with both a field and a toggle, since its value isn't known yet.
    /// </summary>
    private static InterfaceRect BuildRow(InterfaceRect list)
    {
        var rect = list.Element("Row", Place.Top(RowHeight, 0, 20, 20));
        var row = rect.Object.Add<ExposedValueRow>();
        row.NameText = rect.Label("Name", Place.Fill(0, 0, 240, 0), "", TextStyles.Row.Sized(19));
        row.Input = rect.TextField("Field", Place.TopRight(0, 3, 220, 44), "");
        row.Toggle = rect.Toggle("Toggle", Place.TopRight(0, 1, 80, 48));
        return rect;
    }
}
