using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>The ready-made parts of which screens are built.</summary>
public static class Kit
{
    /// <summary>A track with a fill that follows <see cref="Slider.Progress"/>; it can't be touched.</summary>
    public static Slider Bar(this InterfaceRect parent, string name, Place place, Color top, Color bottom, bool leans = true)
    {
        float lean = leans ? Styles.Lean : 0;
        var track = parent.Panel(name, place, Styles.BarTrack.Leaning(lean));
        var bar = track.Object.Add<Slider>();
        bar.IsInteractable = false;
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
