/*
 * Lays out one page with samples of the kit's parts, from header and tabs down to lists, timers
 * and a popup. The contents are fixed examples, and most controls have no action behind them. The
 * popup is the exception: the header's action switches its layer on, and the window's own actions
 * switch it off again. Sections are placed by hand from the top of the page, so they don't make
 * room for one another.
 */
using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui;

/// <summary>Shows every part of the kit, to look at and to try out.</summary>
internal static class Gallery
{
    public static void Build()
    {
        var canvas = Building.NewCanvas("Gallery");
        var page = (InterfaceRect)canvas.Transform;
        // Declared early because the header's action captures it, while the layer is only built at
        // the end. The action reads the variable when it runs, by which time Build has filled it.
        SceneObject? popup = null;
        page.MenuBackground();
        var header = page.Header("GALLERY", () => popup!.SetActive(true));
        header.Chip("Coins", Place.TopRight(20, 20, 160, 46), null, "12.35<color=#FFFA53>M</color>", Styles.HeaderChip);

        var tabs = page.Element("Tabs", Place.Top(46, 106, 20, 20));
        tabs.Line(Axis.Horizontal, 7).FillsWidth = true;
        for (int i = 0; i < 4; i++)
        {
            string[] names = ["SHIP", "UPGRADE", "PAINT", "STATISTICS"];
            var tab = tabs.Tab(names[i], names[i], isActive: i == 1);
            if (i == 2)
                tab.Rect.Badge("2");
        }

        // The height comes first and the distance from the top second: this panel covers 200 to
        // 368, and the bars start at 390. Making a section taller means moving those below it by
        // hand.
        var hero = page.Panel("Hero", Place.Top(200, 168, 20, 20), Styles.Card(Pal.Rarity[4], 22));
        hero.Label("Name", Place.At(20, 20, 400, 50), "VORTAN V", TextStyles.Title.Shadowed(3));
        const string story =
            "Sentences wrap at the edge of their place. <color=#0A0F1F>Tags colour</color> a passage, make it "
            + "<b>bold</b> or <size=150%>large</size>.";
        hero.Label("Story", Place.Fill(20, 80, 20, 20), story, TextStyles.Body.Shadowed()).AlignY = 0;

        var bars = page.Panel("Bars", Place.Top(120, 390, 20, 20), Styles.Panel);
        // Fills two columns row by row. Bar 3 stands at x 20 + 330 = 350 and y 30 + 40 = 70, with
        // a value of 0.3 + 0.6 = 0.9.
        for (int i = 0; i < 4; i++)
            bars.Bar($"Bar{i}", Place.At(20 + i % 2 * 330, 30 + i / 2 * 40, 300, 16), Pal.PlayerTop, Pal.Player).Value = 0.3f + i * 0.2f;

        var buttons = page.Element("Buttons", Place.Top(66, 530, 20, 20));
        buttons.Line(Axis.Horizontal, 10).FillsWidth = true;
        (ButtonLook Look, string Text, string? Icon)[] kinds =
        [
            (ButtonLook.Buy, "250", "diamond-stone"),
            (ButtonLook.Primary, "RACE", "flag-checkered"),
            (ButtonLook.Secondary, "BACK", null),
            (ButtonLook.Disabled, "MAX", "lock"),
        ];
        foreach (var (look, text, icon) in kinds)
            buttons.TextButton(text, Place.Sized(10, 66), look, text, icon: icon).IsInteractable = look != ButtonLook.Disabled;

        var cards = page.ScrollList("Cards", Place.Top(190, 610), Axis.Horizontal, 10, new Padding(20, 20, 10, 10));
        // The remainder repeats the five rarity colours, so cards 0, 5 and 10 look alike.
        for (int i = 0; i < 15; i++)
            cards
                .Content!.Card($"Card{i}", Place.Sized(130, 170), Pal.Rarity[i % 5])
                .Price("Price", Place.Bottom(32, 8, 8, 8), null, "12.4K", Pal.Coin);

        var settings = page.Panel("Settings", Place.Top(110, 810, 20, 20), Styles.Panel);
        settings.Line(Axis.Vertical, 0).FillsWidth = true;
        settings.Row("Send", "rocket-launch", "Send new ships out at once").Toggle("Toggle", Place.TopRight(16, 2, 80, 50)).IsOn = true;
        settings.Row("Engine", "music", "Engine volume").Slider("Slider", Place.TopRight(20, 5, 270, 44)).Value = 0.62f;

        // The 380 units kept free on the right hold the timers panel, which is 340 wide and 20
        // from the edge; that leaves a gap of 20 between the two.
        var list = page.ScrollList("List", Place.Fill(20, 940, 380, 20), spacing: 8, padding: Padding.All(10));
        list.Get<Mask>()!.Softness = new Vector2(0, 30);
        // Thirty rows of 60 with 29 gaps of 8 make 2032 units before padding, enough to try out
        // the scrolling and the soft edge.
        for (int i = 0; i < 30; i++)
            list.Content!.Panel($"Row{i}", Place.Sized(10, 60), Styles.Panel)
                .Label("Text", Place.Fill(16, 0, 16, 0), $"Row {i} of the list", TextStyles.Row);

        var timers = page.Panel("Timers", Place.BottomRight(20, 20, 340, 200), Styles.Popup);
        var ring = timers.Element<Ring>("Ring", Place.At(20, 20, 90, 90));
        ring.Color = Pal.Amber;
        ring.Amount = 0.7f;
        // The loop number is cast to a FillDirection, which shows the directions with the values
        // 0, 1 and 2. The images start at x 130, 195 and 260, and the last ends at 315 inside the
        // 340 wide panel.
        for (int i = 0; i < 3; i++)
        {
            var fill = timers.Element<Image>($"Fill{i}", Place.At(130 + i * 65, 20, 55, 90));
            fill.Color = Pal.Player.WithAlpha(0.7f);
            fill.FillDirection = (FillDirection)i;
            fill.FillAmount = 0.65f;
        }

        var layer = page.Element("Popup layer", Place.Fill());
        popup = layer.Object;
        // The layer fills the page, so it stays switched off until the header's action asks for
        // it.
        popup.SetActive(false);
        // Closing, LATER and COLLECT do the same thing here: they hide the layer and keep it for
        // the next time.
        var window = layer.Popup("SHIP UPGRADED", 620, 300, () => popup.SetActive(false));
        window.Label("Text", Place.Fill(40, 50, 40, 110), "Gold crate and 40 shards", TextStyles.Body, align: 0.5f).Color = Pal.Ink;
        window.TextButton("Later", Place.BottomLeft(40, 24, 250, 62), ButtonLook.Light, "LATER", () => popup.SetActive(false));
        window.TextButton("Collect", Place.BottomRight(40, 24, 250, 62), ButtonLook.Buy, "COLLECT", () => popup.SetActive(false));
    }
}
