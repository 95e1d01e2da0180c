using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>The large parts of which screens are built: each call adds one and returns what is to be filled.</summary>
public static class Kit
{
    public const float HeaderHeight = 88;

    /// <summary>How far grounds and bars reach beyond the portrait column, for wide windows.</summary>
    private const float Beyond = 1900;

    /// <summary>A panel that is only to be seen: touches go through it.</summary>
    public static InterfaceRect Decoration(this InterfaceRect parent, string name, Place place, ShapeStyle style)
    {
        var panel = parent.Panel(name, place, style);
        panel.Get<Shape>()!.TakesTouches = false;
        return panel;
    }

    /// <summary>The dark ground of a menu with its faint leaning stripes, over the whole window.</summary>
    public static InterfaceRect MenuBackground(this InterfaceRect screen)
    {
        var ground = screen.Panel("Background", Place.Fill(-Beyond, 0, -Beyond, 0), Styles.MenuBackground);
        for (float x = 0; x < ground.Width; x += 190)
            ground.Decoration("Stripe", Place.Left(70, x, -40, -40), Styles.Stripe);
        return ground;
    }

    /// <summary>
    /// A white bar with a back button, a title, and room for chips on the right, for pages that don't share the game's own
    /// bars.
    /// </summary>
    public static InterfaceRect Header(this InterfaceRect screen, string key, Action? onBack = null)
    {
        var header = screen.WhiteBar("Header", Place.Top(HeaderHeight), Place.Bottom(4, -4));
        header.IconButton("Back", Place.At(18, 14, 64, 54), ButtonLook.Primary, "arrow-left", onBack).LeadsBack();
        header.Text("Title", Place.At(104, 20, 220, 48), key, TextStyles.Title).Color = Pal.Ink;
        return header;
    }

    /// <summary>One line of a list in a panel: an icon, a text, and room on the right for a control.</summary>
    public static InterfaceRect Row(this InterfaceRect list, string name, string icon, string key, float height = 56)
    {
        var row = list.Element(name, Place.Sized(list.Width, height));
        if (list.ChildCount > 1)
            row.Panel("Divider", Place.Top(1.5f, 0, 20, 20), Styles.Divider);
        row.Icon("Icon", Place.At(20, height / 2 - 16, 32, 32), icon, Pal.Cyan);
        row.Text("Text", Place.Fill(66, 0, 300, 0), key, TextStyles.Row);
        return row;
    }

    /// <summary>A value of a ship: icon, name, number, and a bar that also shows what an upgrade adds.</summary>
    public static InterfaceRect Stat(this InterfaceRect panel, string name, Place place, string icon, string key, float value, float gain)
    {
        var stat = panel.Element(name, place);
        stat.Icon("Icon", Place.At(0, 2, 34, 34), icon, Pal.Cyan);
        stat.Text("Text", Place.At(40, 0, 140, 20), key, TextStyles.Label with { Size = 18 }).Color = Pal.Body;
        stat.Label("Value", Place.TopRight(52, 0, 80, 20), $"{value * 1000:0}", TextStyles.Label, align: 1);
        stat.Label("Gain", Place.TopRight(0, 0, 50, 20), $"+{gain * 1000:0}", TextStyles.Label with { Size = 18 }, align: 1).Color = Pal.GoodTop;
        var track = stat.Panel("Track", Place.Bottom(13, 0, 40), ShapeStyle.Plain(Pal.Ink, 4).Leaning(Styles.Lean));
        track.Panel("After", Place.Fill(), ShapeStyle.Plain(Pal.Good, 4).Leaning(Styles.Lean)).AnchorMax = new(value + gain, 1);
        track.Panel("Now", Place.Fill(), ShapeStyle.Gradient(Pal.PlayerTop, Pal.Player, 4).Leaning(Styles.Lean)).AnchorMax = new(value, 1);
        return stat;
    }

    /// <summary>Darkens the top of the 3D view, so that texts can be read before bright clouds.</summary>
    internal static void TopShade(this InterfaceRect page, float height, float strength)
    {
        var night = Color.Hex(0x07122C);
        var shade = ShapeStyle.Gradient(night.WithAlpha(strength), night.WithAlpha(0), 0);
        page.Decoration("Shade", Place.Top(height, 0, -Beyond, -Beyond), shade);
    }

    /// <summary>Reaches from one side of the window to the other; its content stays in the portrait column.</summary>
    internal static InterfaceRect WhiteBar(this InterfaceRect screen, string name, Place place, Place line)
    {
        var bar = screen.Element(name, place);
        bar.Panel("Ground", Place.Fill(-Beyond, 0, -Beyond, 0), Styles.Bar).Panel("Line", line, Styles.HotLine);
        return bar;
    }
}
