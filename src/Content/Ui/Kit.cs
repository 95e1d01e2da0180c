using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>The ready-made parts of which screens are built: each call adds one and returns what is to be filled.</summary>
public static class Kit
{
    public const float HeaderHeight = 88;

    /// <summary>The dark ground of a menu with its faint leaning stripes.</summary>
    public static InterfaceRect MenuBackground(this InterfaceRect screen)
    {
        var ground = screen.Panel("Background", Place.Fill(), Styles.MenuBackground);
        for (int i = 0; i < 7; i++)
            ground.Panel("Stripe", Place.Left(70, -200 + i * 190, -40, -40), Styles.Stripe).Get<Shape>()!.TakesTouches = false;
        return ground;
    }

    /// <summary>The white bar over a menu: back button, title, and room for chips on the right.</summary>
    public static InterfaceRect Header(this InterfaceRect screen, string title, Action onBack)
    {
        var header = screen.Panel("Header", Place.Top(HeaderHeight), Styles.Header);
        header.Panel("Line", Place.Bottom(4, -4), ShapeStyle.Plain(Pal.Hot));
        header.IconButton("Back", Place.At(18, 14, 64, 54), ButtonLook.Primary, "arrow-left", onBack);
        header.Label("Title", Place.At(104, 20, 240, 48), title, TextStyles.Title).Color = Pal.Ink;
        return header;
    }

    /// <summary>A white window over the dimmed rest, with its title on a ribbon. Without an action there is no close button.</summary>
    public static InterfaceRect Popup(this InterfaceRect screen, string title, float width, float height, Action? onClose = null)
    {
        screen.Panel("Dim", Place.Fill(-2000), Styles.Dim);
        var popup = screen.Panel("Popup", Place.Centre(width, height), Styles.Popup);
        popup.Panel("Ribbon", Place.TopCentre(-26, Math.Min(400, width - 140), 50), Styles.Ribbon)
            .Label("Title", Place.Fill(20, 0, 20, 0), title, TextStyles.Button.Shadowed(), align: 0.5f);
        if (onClose is not null)
            popup.IconButton("Close", Place.TopRight(-8, -18, 50, 50), ButtonLook.Close, "close", onClose);
        return popup;
    }

    /// <summary>A card in the colour of its rarity with a glow for the picture to stand in.</summary>
    public static InterfaceRect Card(this InterfaceRect parent, string name, Place place, Color colour)
    {
        var card = parent.Panel(name, place, Styles.Card(colour));
        card.Panel("Glow", Place.Fill(card.Width * 0.2f, card.Height * 0.2f, card.Width * 0.2f, card.Height * 0.3f), Styles.CardGlow)
            .Get<Shape>()!.TakesTouches = false;
        return card;
    }

    /// <summary>An amount on a dark plate, with its currency's picture hanging over the left end.</summary>
    public static Label Price(this InterfaceRect parent, string name, Place place, Sprite? currency, string amount, Color colour)
    {
        var plate = parent.Panel(name, place, Styles.Plate);
        float size = plate.Height;
        plate.Image("Currency", Place.At(2, 0, size, size), currency);
        var label = plate.Label("Amount", Place.Fill(currency is null ? 8 : size + 4, 0, 8, 0), amount, TextStyles.Label.Shadowed());
        label.Color = colour;
        return label;
    }

    /// <summary>A dark chip over the 3D view, or with its own style in a header.</summary>
    public static Label Chip(
        this InterfaceRect parent,
        string name,
        Place place,
        Sprite? picture,
        string text,
        ShapeStyle? style = null
    )
    {
        var chip = parent.Panel(name, place, style ?? Styles.Chip);
        float size = chip.Height + 6;
        chip.Image("Picture", Place.At(-12, -3, size, size), picture);
        return chip.Label("Text", Place.Fill(picture is null ? 14 : size - 6, 0, 14, 0), text, TextStyles.Button.Shadowed());
    }

    /// <summary>One line of a list in a panel: an icon, a text, and room on the right for a control.</summary>
    public static InterfaceRect Row(this InterfaceRect list, string name, string icon, string text, float height = 54)
    {
        var row = list.Element(name, Place.Sized(list.Width, height));
        row.Icon("Icon", Place.At(18, height / 2 - 17, 34, 34), icon, Pal.Cyan);
        row.Label("Text", Place.Fill(66, 0, 300, 0), text, TextStyles.Row);
        return row;
    }
}
