using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>Windows over everything else.</summary>
public static class KitPopups
{
    /// <summary>Height by which the ribbon sticks out over a popup's edge, with a little room beyond it.</summary>
    private const float Overhang = 34;

    /// <summary>Style of sentences on a popup's white ground.</summary>
    public static readonly TextStyle Reading = TextStyles.Body with { Size = 22, Paint = new(Palette.Ink3), LinkColor = Palette.Player };

    /// <summary>Darkens what lies behind, and keeps touches from it.</summary>
    public static void Dim(this InterfaceRect screen) => screen.Panel("Dim", Place.Fill(-Kit.Beyond), Styles.Dim);

    /// <summary>As <see cref="Dim"/>, but nothing shines through behind what stands on the page without a window.</summary>
    public static void Darken(this InterfaceRect screen) => screen.Panel("Dim", Place.Fill(-Kit.Beyond), Styles.Dark);

    /// <summary>
    /// A white window over the dimmed rest, with its title on a ribbon if it has one. Without an action there is no close
    /// button.
    /// </summary>
    public static InterfaceRect Popup(this InterfaceRect screen, string key, float width, float height, Action? onClose = null)
    {
        screen.Dim();
        var popup = screen.Panel("Popup", Place.Centre(width, height), Styles.Popup);
        screen.NeedsHeight(() => popup.Height + Overhang * 2);
        popup.Object.Add<Entrance>().IsPopup = true;
        if (key.Length > 0)
            popup.Ribbon(key);
        if (onClose is not null)
            popup.CloseButton(onClose);
        return popup;
    }

    /// <summary>Adds a close button on the upper right corner.</summary>
    public static Button CloseButton(this InterfaceRect popup, Action? onClose = null)
    {
        var button = popup.IconButton("Close", Place.TopRight(-8, -18, 56, 56), ButtonLook.Close, "close", onClose).LeadsBack();
        button.Rect.LeaveToItself();
        return button;
    }

    /// <summary>A popup for one thing, which stands before rays on a coloured stage in the upper part.</summary>
    public static (InterfaceRect Popup, InterfaceRect Stage) StagePopup(
        this InterfaceRect screen,
        float width,
        float height,
        float stageHeight,
        Color color,
        Action? onClose = null
    )
    {
        const float margin = 14;
        var popup = screen.Popup("", width, height);
        var stage = popup.Panel("Stage", Place.Top(stageHeight, margin, margin, margin), Styles.Card(color, 18));
        float reach = width + stageHeight;
        stage.RaysInside(Place.Centre(reach, reach), Color.White.WithAlpha(0.24f), 16);
        popup.CloseButton(onClose);
        return (popup, stage);
    }

    /// <summary>A popup as high as what is put into it, one below the other: texts as wide as the window, all else in the middle.</summary>
    public static InterfaceRect FittedPopup(this InterfaceRect screen, string key, float width, Action? onClose = null)
    {
        var popup = screen.Popup(key, width, 0, onClose);
        var line = popup.Line(Axis.Vertical, 26, new Padding(44, 44, 58, 38));
        line.FillsWidth = line.GivesHeight = true;
        popup.Object.Add<ContentFitter>();
        return popup;
    }

    /// <summary>Adds a ribbon over the upper edge of a popup. Returns its text, which the game fills if there is no key.</summary>
    public static Label Ribbon(this InterfaceRect popup, string key)
    {
        var title = popup.TitleRibbon(Place.TopCentre(-26, Math.Min(400, popup.Width - 140), 54), key, TextStyles.PopupTitle.Size);
        title.Ground.Rect.LeaveToItself();
        return title.Label;
    }

    /// <summary>The title of what is celebrated or offered, larger than on a plain popup.</summary>
    public static Sign TitleRibbon(this InterfaceRect parent, Place place, string key, float size)
    {
        var ribbon = parent.Panel("Ribbon", place, Styles.Ribbon);
        return new(
            ribbon.Get<Shape>()!,
            ribbon.Text("Title", Place.Fill(24, 0, 24, 0), key, TextStyles.PopupTitle.Sized(size).InCapitals(), align: 0.5f)
        );
    }

    /// <summary>A ribbon whose title catches the eye even more, for what the shop offers.</summary>
    public static void ChromaticRibbon(this InterfaceRect parent, Place place, string key, float size) =>
        parent
            .Panel("Ribbon", place, Styles.Ribbon)
            .ChromaticText(
                "Title",
                Place.Fill(24, 0, 24, 0),
                KitTexts.Filled(key),
                TextStyles.PopupTitle.Sized(size).InCapitals(),
                Palette.Ink,
                align: 0.5f
            );

    /// <summary>Buttons side by side, for the foot of a fitted popup. Those that are switched off leave no gap.</summary>
    public static InterfaceRect ButtonRow(this InterfaceRect popup, float height = 72)
    {
        var row = popup.Element("Buttons", Place.Sized(0, height));
        row.Line(Axis.Horizontal, 20).AlignX = 0.5f;
        return row;
    }

    /// <summary>Keeps the element's place, whatever the layout does with the rest.</summary>
    internal static void LeaveToItself(this InterfaceRect element) => element.Object.Add<LayoutItem>().IsIgnored = true;
}
