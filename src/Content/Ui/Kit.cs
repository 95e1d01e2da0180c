using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>The large parts of which screens are built: each call adds one and returns what is to be filled.</summary>
public static class Kit
{
    /// <summary>How far grounds and bars reach beyond the portrait column, for wide windows.</summary>
    public const float Beyond = 2600;

    /// <summary>All of a wide window except for the column at its side.</summary>
    internal static Place BesideColumn { get; } = Place.Fill(0, 0, Canvas.DesignSize.X, 0);

    /// <summary>The place at the same height, but from one side of the window to the other, however wide it is.</summary>
    public static Place AcrossWindow(this Place place) =>
        place with
        {
            OffsetMin = place.OffsetMin - new Vector2(Beyond, 0),
            OffsetMax = place.OffsetMax + new Vector2(Beyond, 0),
        };

    /// <summary>
    /// Cuts the page off at its edges in a wide window, where it has only one side. Elsewhere its grounds reach across the window.
    /// </summary>
    internal static void EndsWithPage(this InterfaceRect page)
    {
        var mask = page.Object.Add<Mask>();
        mask.IsEnabled = false;
        page.WhenWide(isWide => mask.IsEnabled = isWide);
    }

    /// <summary>
    /// The column at the side of a wide window, for a page that has the whole window. In an upright window it is the whole page.
    /// </summary>
    internal static InterfaceRect SideColumn(this InterfaceRect page)
    {
        var column = page.Element("Column", Place.Right(Canvas.DesignSize.X));
        column.EndsWithPage();
        return column;
    }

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
        var ground = screen.Panel("Background", Place.Fill().AcrossWindow(), Styles.MenuBackground);
        for (float x = 0; x < ground.Width; x += 190)
            ground.Decoration("Stripe", Place.Left(70, x, -40, -40), Styles.Stripe);
        return ground;
    }

    /// <summary>One line of a list in a panel: an icon, a text, and room on the right for a control.</summary>
    public static InterfaceRect Row(this InterfaceRect list, string name, string icon, string key, float height = 56)
    {
        var row = list.Element(name, Place.Sized(list.Width, height));
        if (list.ChildCount > 1)
            row.Panel("Divider", Place.Top(1.5f, 0, 20, 20), Styles.Divider);
        row.Icon("Icon", Place.At(20, height / 2 - 16, 32, 32), icon, Palette.Cyan);
        row.Text("Text", Place.Fill(66, 0, 300, 0), key, TextStyles.Row);
        return row;
    }

    /// <summary>Darkens the top of the 3D view, so that texts can be read before bright clouds.</summary>
    internal static InterfaceRect TopShade(this InterfaceRect page, float height, float strength)
    {
        var night = Color.Hex(0x07122C);
        var shade = ShapeStyle.Gradient(night.WithAlpha(strength), night.WithAlpha(0), 0);
        return page.Decoration("Shade", Place.Top(height).AcrossWindow(), shade);
    }

    /// <summary>Reaches from one side of the window to the other; its content stays in the portrait column.</summary>
    internal static InterfaceRect WhiteBar(this InterfaceRect screen, string name, Place place, Place line)
    {
        var bar = screen.Element(name, place);
        bar.Panel("Ground", Place.Fill().AcrossWindow(), Styles.Bar).WhenWide(Place.Fill()).Panel("Line", line, Styles.HotLine);
        return bar;
    }
}
