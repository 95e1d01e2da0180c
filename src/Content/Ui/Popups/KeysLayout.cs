/*
 * Lists the game's keys in a popup, one row per entry of a fixed table. Build makes the popup,
 * stacks the rows in a vertical line and puts a key cap on the left of each, with its use in words
 * beside it.
 */
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Popups;

internal static class KeysLayout
{
    private const float RowHeight = 62;
    private const float CapHeight = 38;
    private const float TextLeft = 230;

    /// <summary>The keys, the widths of their caps, and what they do.</summary>
    private static readonly (string Key, float Width, string Use)[] Rows =
    [
        ("UI.KEY_ARROWS", 112, "UI.KEYS.CHOOSE"),
        ("UI.KEY_TAB", 74, "UI.KEYS.GO_ON"),
        ("UI.KEY_ENTER", 96, "UI.KEYS.PRESS"),
        ("UI.KEY_BACK", 80, "UI.KEYS.BACK"),
        ("UI.KEY_SPACE", 130, "UI.KEYS.SHOOT"),
        ("UI.KEY_BUY", 46, "UI.KEYS.BUY"),
        ("UI.KEY_SCRAP", 84, "UI.KEYS.SCRAP"),
        ("UI.KEY_PAGES", 182, "UI.KEYS.TURN"),
        ("UI.KEY_FULL_SCREEN", 70, "UI.SETTINGS.FULL_SCREEN"),
    ];

    public static void Build(InterfaceRect page, ScreenKeys screen)
    {
        var popup = page.FittedPopup("UI.SETTINGS.KEYS", 620, screen.OnBackButton);
        var list = popup.Panel("Keys", Place.Sized(0, 0), Styles.Panel);
        list.Line(Axis.Vertical, 0, new Padding(0, 0, 8, 8)).FillsWidth = true;
        foreach (var (key, width, use) in Rows)
        {
            var row = list.Element(use, Place.Sized(list.Width, RowHeight));
            // Half the spare height centres the cap: (62 - 38) / 2 = 12 above and below. The
            // widest cap ends at 22 + 182 = 204, so a width above 208 would run into the text at
            // 230.
            row.Key(Place.At(22, (RowHeight - CapHeight) / 2, width, CapHeight), key);
            row.Text("Use", Place.Fill(TextLeft, 0, 20, 0), use, TextStyles.Row);
        }
    }
}
