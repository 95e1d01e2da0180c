using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>Ready-made buttons, switches and bars.</summary>
public static class KitControls
{
    /// <summary>A leaning button with a text, and an icon before it if there is one.</summary>
    public static Button TextButton(
        this InterfaceRect parent,
        string name,
        Place place,
        ButtonLook look,
        string text,
        Action? onClick = null,
        string? icon = null
    )
    {
        var button = parent.Button(name, place, look.Shape, onClick);
        var content = button.Rect.Element("Content", Place.Fill(14, 4, 14, 4));
        var line = content.Line(Axis.Horizontal, 10);
        line.AlignX = line.AlignY = 0.5f;
        line.GivesWidth = line.FillsHeight = true;
        if (icon is not null)
            content.Icon("Icon", Place.Sized(34, 34), icon, look.Text).Object.Add<LayoutItem>().PreferredWidth = 34;
        var style = look.HasShadow ? TextStyles.Button.Shadowed() : TextStyles.Button;
        content.Label("Text", Place.Sized(10, 10), text, style).Color = look.Text;
        return button;
    }

    public static Button IconButton(this InterfaceRect parent, string name, Place place, ButtonLook look, string icon, Action? onClick = null)
    {
        var button = parent.Button(name, place, look.Shape, onClick);
        float size = Math.Min(button.Rect.Width, button.Rect.Height) * 0.7f;
        button.Rect.Icon("Icon", Place.Centre(size, size), icon, look.Text);
        return button;
    }

    public static Button Tab(this InterfaceRect tabs, string name, string text, bool isActive, Action? onClick = null)
    {
        var tab = tabs.Button(name, Place.Sized(160, 46), isActive ? Styles.ActiveTab : Styles.Tab, onClick);
        tab.Rect.Label("Text", Place.Fill(14, 0, 14, 0), text, TextStyles.Label, align: 0.5f).Color = isActive ? Pal.Hot : Pal.Body;
        return tab;
    }

    /// <summary>A number or sign on the corner of something that wants attention.</summary>
    public static Label Badge(this InterfaceRect owner, string text)
    {
        var badge = owner.Panel("Badge", Place.TopRight(-10, -12, 26, 26), Styles.Badge);
        badge.Pivot = new Vector2(1, 0.5f);
        var line = badge.Line(Axis.Horizontal, padding: new Padding(8, 8));
        line.GivesWidth = line.FillsHeight = true;
        badge.Object.Add<ContentFitter>().FitsHeight = false;
        badge.Get<ContentFitter>()!.FitsWidth = true;
        return badge.Label("Text", Place.Sized(10, 26), text, TextStyles.Label with { Size = 17 });
    }

    public static ProgressBar Bar(this InterfaceRect parent, string name, Place place, Color top, Color bottom, bool leans = true)
    {
        float lean = leans ? Styles.Lean : 0;
        var track = parent.Panel(name, place, Styles.BarTrack.Leaning(lean));
        var bar = track.Object.Add<ProgressBar>();
        bar.Fill = track.Element("Room", Place.Fill(3)).Panel("Fill", Place.Fill(), Styles.BarFill(top, bottom).Leaning(lean));
        return bar;
    }

    public static Slider Slider(this InterfaceRect parent, string name, Place place)
    {
        var area = parent.TouchArea(name, place);
        var slider = area.Object.Add<Slider>();
        var track = area.Rect.Panel("Track", Place.Fill(0, area.Rect.Height / 2 - 6, 0, area.Rect.Height / 2 - 6), Styles.BarTrack);
        slider.Fill = track.Element("Room", Place.Fill(3)).Panel("Fill", Place.Fill(), Styles.BarFill(Pal.PlayerTop, Pal.Player));
        slider.Handle = area.Rect.Panel("Knob", Place.Centre(28, 28), Styles.Knob);
        return slider;
    }

    public static Toggle Toggle(this InterfaceRect parent, string name, Place place)
    {
        var area = parent.TouchArea(name, place);
        var toggle = area.Object.Add<Toggle>();
        var on = area.Rect.Panel("On", Place.Centre(66, 34), Track(Pal.GoodEdge, Pal.Good));
        on.Panel("Knob", Place.TopRight(3, 3, 28, 28), Styles.Knob);
        var off = area.Rect.Panel("Off", Place.Centre(66, 34), Track(Color.Hex(0x0A1022), Pal.Ink3));
        off.Panel("Knob", Place.At(3, 3, 28, 28), Styles.Knob);
        toggle.OnMark = on.Object;
        toggle.OffMark = off.Object;
        return toggle;

        static ShapeStyle Track(Color top, Color bottom) => ShapeStyle.Gradient(top, bottom, 17, 2, Color.White.WithAlpha(0.18f));
    }
}
