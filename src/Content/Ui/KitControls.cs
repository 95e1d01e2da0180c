/*
 * Adds controls to a rectangle: each method creates the elements, attaches the component that
 * gives them their behaviour, and connects the drawn parts to it. Larger controls are built from
 * smaller ones: a count bar is a bar with a label, and a number slider is a slider between two
 * labels. Toggle and SwitchButton draw the same marks but differ in who holds the state.
 */
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui;

/// <summary>Ready-made tabs, switches, bars and lists.</summary>
public static class KitControls
{
    private const float SliderKnob = 28;

    /// <summary>Length over which elements fade at both ends of a list. The first and the last one at rest don't.</summary>
    private const int ListSoftness = 24;

    /// <summary>
    /// Each key names its tab's element and is also the key of its text. The tabs keep the order of
    /// the keys, so an index means the same in both; without keys the row is empty.
    /// </summary>
    public static TabRow Tabs(this InterfaceRect parent, string name, Place place, params ReadOnlySpan<string> keys)
    {
        var row = parent.Element(name, place);
        // The line shares out the row's width, so the width of 10 given to each tab below is only
        // a starting value.
        row.Line(Axis.Horizontal, 7).FillsWidth = true;
        var tabs = row.Object.Add<TabRow>();
        tabs.Tabs = new Button[keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            tabs.Tabs[i] = row.Button(keys[i], Place.Sized(10, row.Height), Styles.Tab).WithSound();
            tabs.Tabs[i].Rect.Text("Text", Place.Fill(14, 0, 14, 0), keys[i], TextStyles.Label, align: 0.5f);
        }
        return tabs;
    }

    /// <summary>
    /// A list of any length. Only what is in view exists: copies of one element, which the owner fills. A short list is as
    /// well a plain <see cref="Building.ScrollList"/>.
    /// </summary>
    /// <param name="build">Makes the element in the list.</param>
    public static T PooledList<T>(
        this InterfaceRect parent,
        string name,
        Place place,
        ScrollingPooledListBase.IOwner owner,
        Func<InterfaceRect, InterfaceRect> build,
        float spacing = 10
    )
        where T : ScrollingPooledListBase, new()
    {
        var area = parent.Element(name, place);
        // The template is built inside the list's area, so it can take its size from there. It is
        // switched off because it serves only to be copied and must not show up as an entry.
        var element = build(area).Object;
        element.SetActive(false);
        var list = area.Object.Add<T>();
        // An owner must be a component as well as an IOwner; any other object fails at this cast.
        list.Owner = (Component)owner;
        list.ListElementTemplate = element;
        list.ListElementSpacing = spacing;
        list.MaskSoftness = ListSoftness;
        // The padding is as long as the fade, which keeps the end elements clear of it at rest.
        // Both must change together.
        list.ListPadding = new Padding(ListSoftness, ListSoftness, ListSoftness, ListSoftness);
        return list;
    }

    /// <summary>
    /// Track and fill get the same lean, so their slanted edges stay parallel. The room between
    /// them is inset by 3, which leaves a rim of the track visible around a full bar.
    /// </summary>
    public static ProgressBar Bar(this InterfaceRect parent, string name, Place place, Color top, Color bottom, bool leans = true)
    {
        float lean = leans ? Styles.Lean : 0;
        var track = parent.Panel(name, place, Styles.BarTrack.Leaning(lean));
        var bar = track.Object.Add<ProgressBar>();
        bar.Fill = track.Element("Room", Place.Fill(3)).Panel("Fill", Place.Fill(), Styles.BarFill(top, bottom).Leaning(lean));
        return bar;
    }

    /// <summary>A bar with its numbers on it, such as "3/10".</summary>
    public static (ProgressBar Bar, Label Count) CountBar(
        this InterfaceRect parent,
        string name,
        Place place,
        int count,
        int target,
        Color color
    )
    {
        var bar = parent.Bar(name, place, color.Lighter(0.25f), color);
        // The cast avoids whole-number division: 3 of 10 gives 0.3, not 0. With 12 of 10 the bar
        // stops at 1, while the label still reads "12/10".
        bar.Value = MathF.Min(1, count / (float)target);
        var area = bar.Rect;
        var style = TextStyles.Number.Sized(MathF.Round(area.Height * 0.75f)).Shadowed();
        return (bar, area.Label("Count", Place.Fill(), $"{count}/{target}", style, align: 0.5f));
    }

    public static Slider Slider(this InterfaceRect parent, string name, Place place) => parent.Slider(name, place, out _);

    internal static Slider Slider(this InterfaceRect parent, string name, Place place, out InterfaceRect track)
    {
        // The touch area spans the whole place, which makes the slider easier to hit than its thin
        // track.
        var area = parent.TouchArea(name, place);
        var slider = area.Object.Add<Slider>();
        // The knob stays within the place at both ends.
        var way = area.Rect.Element("Way", Place.Fill(SliderKnob / 2, 0, SliderKnob / 2, 0));
        // Leaves a track 12 high whatever the height of the place: at 40 the margin is 14 above
        // and below.
        float margin = way.Height / 2 - 6;
        track = way.Panel("Track", Place.Fill(0, margin, 0, margin), Styles.BarTrack);
        slider.Fill = track.Element("Room", Place.Fill(3)).Panel("Fill", Place.Fill(), Styles.BarFill(Palette.PlayerTop, Palette.Player));
        slider.Handle = way.Panel("Knob", Place.Centre(SliderKnob, SliderKnob), Styles.SliderKnob);
        return slider;
    }

    /// <summary>For developers: a slider between its name and its value.</summary>
    /// <returns>Shows a value that was set elsewhere.</returns>
    public static Action<float> NumberSlider(
        this InterfaceRect parent,
        string name,
        Place place,
        float nameWidth,
        float min,
        float max,
        float value,
        Action<float> set
    )
    {
        const float NumberWidth = 66;
        var row = parent.Element(name, place);
        row.Label("Name", Place.Left(nameWidth), name, TextStyles.Label.Sized(19));
        var number = row.Label("Number", Place.Right(NumberWidth), "", TextStyles.Label.Sized(19), align: 1);
        // The slider ends 10 before the number. In a row 400 wide with a name of 100, it runs from
        // 100 to 324 and the number starts at 334.
        var slider = row.Slider("Slider", Place.Fill(nameWidth, 0, NumberWidth + 10, 0));
        (slider.Min, slider.Max) = (min, max);
        // The first value is shown before the handler is attached, so building the row doesn't
        // call set.
        Show(value);
        slider.Changed += changed =>
        {
            set(changed);
            // Shows the slider's own value, not what set made of it. A caller that limits or
            // rounds the value has to pass the result to the returned action.
            Show(changed);
        };
        return Show;

        void Show(float shown)
        {
            // Show also runs inside the handler of Changed, so the slider must be set without
            // raising that event again.
            slider.SetSilently(shown);
            // At most two decimals, without trailing zeros: 1.237 is shown as 1.24 and 2 as 2.
            number.Text = $"{shown:0.##}";
        }
    }

    /// <summary>A line of text to be typed.</summary>
    public static TextField TextField(this InterfaceRect parent, string name, Place place, string hintKey)
    {
        var field = parent.Panel(name, place, Styles.BarTrack).Object.Add<TextField>();
        var hint = field.Rect.Text("Hint", Place.Fill(16, 0, 16, 0), hintKey, TextStyles.Row);
        hint.Color = Palette.Mute;
        field.Hint = hint.Object;
        // The text has the same insets and style as the hint, so typing starts just where the hint
        // stood.
        field.Label = field.Rect.Label("Text", Place.Fill(16, 0, 16, 0), "", TextStyles.Row);
        field.Label.IsPlain = true;
        // Selection and caret are children of the label, so their offsets count from the start of
        // the text and not from the field's edge. The selection starts with no width.
        field.Selection = field.Label.Rect.Panel("Selection", Place.Left(0, 0, 9, 9), ShapeStyle.Plain(Palette.Cyan.WithAlpha(0.4f)));
        field.Caret = field.Label.Rect.Panel("Caret", Place.Left(2.5f, 0, 9, 9), ShapeStyle.Plain(Color.White));
        return field;
    }

    public static Toggle Toggle(this InterfaceRect parent, string name, Place place)
    {
        var area = parent.TouchArea(name, place);
        var toggle = area.Object.Add<Toggle>();
        (toggle.OnMark, toggle.OffMark) = area.Rect.SwitchMarks();
        return toggle;
    }

    /// <summary>Looks like a toggle, but whoever owns the state shows one of the two marks.</summary>
    public static (SceneObject On, SceneObject Off) SwitchButton(this InterfaceRect parent, string name, Place place, Action onClick)
    {
        var area = parent.TouchArea(name, place);
        // A click only calls onClick and leaves the marks as they are; the caller has to switch
        // them through the returned objects.
        area.Object.Add<Button>().WithSound().Clicked += onClick;
        return area.Rect.SwitchMarks();
    }

    /// <summary>
    /// Both marks lie on the same centre and both are still active on return, so one has to be
    /// hidden. The knob of 28 keeps 3 from the edges of the 66 by 34 mark: it spans 35 to 63 when
    /// on and 3 to 31 when off.
    /// </summary>
    private static (SceneObject On, SceneObject Off) SwitchMarks(this InterfaceRect area)
    {
        var on = area.Panel("On", Place.Centre(66, 34), Styles.ToggleOn);
        on.Panel("Knob", Place.TopRight(3, 3, 28, 28), Styles.Knob);
        var off = area.Panel("Off", Place.Centre(66, 34), Styles.ToggleOff);
        off.Panel("Knob", Place.At(3, 3, 28, 28), Styles.Knob);
        return (on.Object, off.Object);
    }
}
