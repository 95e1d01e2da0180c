using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>Windows over everything else.</summary>
public static class KitPopups
{
    /// <summary>Sentences on a popup's white ground.</summary>
    public static readonly TextStyle Reading = TextStyles.Body with { Size = 22, Paint = new(Pal.Ink3), LinkColor = Pal.Player };

    /// <summary>Keeps light and touches from what lies behind.</summary>
    public static void Dim(this InterfaceRect screen) => screen.Panel("Dim", Place.Fill(-2000), Styles.Dim);

    /// <summary>
    /// A white window over the dimmed rest, with its title on a ribbon if it has one. Without an action there is no close
    /// button.
    /// </summary>
    public static InterfaceRect Popup(this InterfaceRect screen, string key, float width, float height, Action? onClose = null)
    {
        screen.Dim();
        var popup = screen.Panel("Popup", Place.Centre(width, height), Styles.Popup);
        popup.Object.Add<Entrance>().IsPopup = true;
        if (key.Length > 0)
            popup.Ribbon(key);
        if (onClose is not null)
            popup.IconButton("Close", Place.TopRight(-6, -18, 50, 50), ButtonLook.Close, "close", onClose).LeadsBack().Rect.LeaveToItself();
        return popup;
    }

    /// <summary>
    /// The same, as high as what is put into it, one below the other: texts as wide as the window, all else in the middle.
    /// </summary>
    public static InterfaceRect FittedPopup(this InterfaceRect screen, string key, float width, Action? onClose = null)
    {
        var popup = screen.Popup(key, width, 0, onClose);
        var line = popup.Line(Axis.Vertical, 26, new Padding(44, 44, 58, 38));
        line.FillsWidth = line.GivesHeight = true;
        popup.Object.Add<ContentFitter>();
        return popup;
    }

    /// <summary>Over the upper edge of a popup. Returns its text, which the game fills if there is no key.</summary>
    public static Label Ribbon(this InterfaceRect popup, string key)
    {
        var ribbon = popup.Panel("Ribbon", Place.TopCentre(-26, Math.Min(400, popup.Width - 140), 54), Styles.Ribbon);
        ribbon.LeaveToItself();
        return ribbon.Text("Title", Place.Fill(24, 0, 24, 0), key, TextStyles.PopupTitle, align: 0.5f);
    }

    /// <summary>Buttons side by side, for the foot of a fitted popup. Those that are switched off leave no gap.</summary>
    public static InterfaceRect ButtonRow(this InterfaceRect popup, float height = 72)
    {
        var row = popup.Element("Buttons", Place.Sized(0, height));
        row.Line(Axis.Horizontal, 20).AlignX = 0.5f;
        return row;
    }

    /// <summary>It keeps its place on the edge, whatever the popup's layout does with the rest.</summary>
    private static void LeaveToItself(this InterfaceRect element) => element.Object.Add<LayoutItem>().IsIgnored = true;
}
