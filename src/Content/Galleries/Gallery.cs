/*
 * Builds one menu screen from fixed sample values, so that its parts can be seen and pressed
 * without a game behind them. Build makes the canvas and the page, then hands a sized slot of the
 * page to one private method per section, which places its parts inside by fixed offsets. The
 * popup layer ties two sections together: Buttons opens it, and Upgraded fills it and closes it
 * again. The slots are 680 wide, so a slot's size and the offsets within it have to be changed
 * together.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Galleries;

/// <summary>Shows every part of the kit on one menu, to look at and to try out. In a tall window all of it is seen at once.</summary>
internal static class Gallery
{
    public static void Build()
    {
        var screen = Building.NewCanvas("Gallery").Rect;
        // Made before the page, because the callback given to Buttons captures it. Its place in
        // the drawing order is put right at the end.
        var popup = screen.Element("Popup layer", Place.Fill());
        screen.MenuBackground();
        var page = screen.MenuList("Page", spacing: 18).Content!;

        var tabs = page.Tabs(
            "Tabs",
            Place.Sized(680, 46),
            "UI.GARAGE.TAB_SHIP",
            "UI.GARAGE.TAB_UPGRADE",
            "UI.GARAGE.TAB_PAINT",
            "UI.GARAGE.TAB_STATS"
        );
        // Tabs count from 0, so this picks the upgrade tab, and the badge goes to the paint tab.
        tabs.Current = 1;
        tabs.Tabs[2].Rect.Badge(2);
        // The card takes the same rarity colour as the tag that Hero puts on it.
        Hero(page.Panel("Hero", Place.Sized(680, 330), Styles.Card(Palette.Rarity[4], 22)));
        Stats(page.Panel("Stats", Place.Sized(680, 148), Styles.Panel));
        Buttons(page.Element("Buttons", Place.Sized(680, 66)), () => popup.Object.SetActive(true));
        Cards(page.Element("Cards", Place.Sized(680, 172)));
        Settings(page.Panel("Settings", Place.Sized(680, 168), Styles.Panel));
        MergeGrid(page.Element("Merge grid", Place.Sized(680, 230)));
        Tiles(page.Element("Tiles", Place.Sized(680, 70)));
        Texts(page.Panel("Texts", Place.Sized(680, 190), Styles.Panel));
        PrizeParts.AddTo(page);
        RaceParts.AddTo(page);
        screen.AddMenuBars("WIDGETS", activeTab: "GARAGE");

        // The layer was the first child of the canvas. Moved to the end, it lies over the page and
        // the menu bars, which were added after it. It stays switched off until one of the two
        // buttons with the callback is pressed.
        popup.SetAsLastSibling();
        popup.Object.SetActive(false);
        Upgraded(popup);
    }

    private static void Hero(InterfaceRect hero)
    {
        hero.Light(Place.Fill(160, 62, 160, 68), Color.White.WithAlpha(0.55f), 70);
        hero.Standing("Ship", Place.Centre(400, 400, 30, -10), Ship(ItemId.SHIP_49, isLarge: true));
        hero.Tag("Rarity", Place.At(20, 18, 150, 32), "RARITY_LEGENDARY", Palette.Rarity[4]);
        hero.Label("Name", Place.At(20, 54, 420, 50), "VORTAN TANGO", TextStyles.Title.Shadowed(3).Sized(46));
        hero.Stars("Stars", Place.TopRight(16, 20, 146, 34), 5, 4);
        hero.NumberTag(Place.BottomLeft(20, 16, 60, 40), Palette.Ink3, "25");
        hero.CountBar("Shards", Place.BottomLeft(92, 22, 420, 28), 32, 50, Palette.Shard);
        hero.Image("Shard", Place.BottomLeft(500, 8, 58, 58), PropPictures.Of(CurrencyUnit.SHARD));
        hero.Text("Next", Place.BottomRight(20, 22, 110, 28), "UI.GARAGE.NEXT_LEVEL", TextStyles.Label.Shadowed(), align: 1);
    }

    private static void Stats(InterfaceRect panel)
    {
        foreach (var stat in panel.ShipValues(top: 20))
            stat.Value = 640;
    }

    private static void Buttons(InterfaceRect row, Action openPopup)
    {
        // The line sets the buttons side by side, 14 apart. As it is told to fill the width, the
        // 10 given to each button is only nominal.
        row.Line(Axis.Horizontal, 14).FillsWidth = true;
        row.PriceButton("Buy", Place.Sized(10, 66), CurrencyUnit.GEM, "250", openPopup);
        row.TextButton("Race", Place.Sized(10, 66), ButtonLook.Primary, "UI.NAV.RACE", openPopup, "flag-checkered");
        row.TextButton("Upgrade", Place.Sized(10, 66), ButtonLook.Secondary, "UI.GARAGE.UPGRADE");
        row.TextButton("Locked", Place.Sized(10, 66), ButtonLook.Primary, "BTN_BUY", icon: "lock").IsInteractable = false;
    }

    private static void Cards(InterfaceRect row)
    {
        string[] prices = ["845", "12.4K", "96.5K", "120", "400"];
        ItemId[] ships = [ItemId.SHIP_03, ItemId.SHIP_17, ItemId.SHIP_26, ItemId.SHIP_47, ItemId.SHIP_55];
        // Ships, prices, rarities and their colours are read with the same index. A ship added to
        // the list needs a price too, or prices[i] is out of range.
        for (int i = 0; i < ships.Length; i++)
        {
            // The first three prices are in credits, the last two in gems. Picture and colour both
            // follow from this flag.
            bool costsCoins = i < 3;
            // The text key is put together from the name of the enum member, so renaming a member
            // changes the key.
            string rarity = $"RARITY_{(Rarity)i}";
            // Five cards of 130 at steps of 137.5 fill the row exactly: the last one starts at 4 *
            // 137.5 = 550 and ends at 680.
            var card = row.Card(rarity, Place.At(i * 137.5f, 0, 130, 172), Palette.Rarity[i]);
            card.Standing("Ship", Place.TopCentre(17, 118, 118), Ship(ships[i]));
            card.Text("Rarity", Place.Top(20, 7, 7, 7), rarity, TextStyles.Caption.Shadowed().InCapitals(), align: 0.5f);
            card.Price(
                "Price",
                Place.Bottom(32, 8, 8, 8),
                PropPictures.Of(costsCoins ? CurrencyUnit.CREDIT : CurrencyUnit.GEM),
                prices[i],
                costsCoins ? Palette.Coin : Palette.Gem
            );
        }
    }

    private static void Settings(InterfaceRect panel)
    {
        panel.Line(Axis.Vertical, 0).FillsWidth = true;
        panel.Row("Send", "rocket-launch", "UI.SETTINGS.AUTO_DEPLOY").Toggle("Toggle", Place.TopRight(13, 3, 80, 50)).IsOn = true;
        var volume = panel.Row("Volume", "music", "UI.SETTINGS.SOUND");
        // The slider gets a share and the label a ready text. Nothing here links the two, so
        // another start value has to be written in both.
        volume.Slider("Slider", Place.TopRight(80, 6, 270, 44)).Value = 0.62f;
        volume.Label("Value", Place.TopRight(20, 6, 50, 44), "62", TextStyles.Label, align: 1);
        panel.Row("Language", "translate", "UI.SETTINGS.LANGUAGE").Languages(Place.TopRight(20, 8, 270, 40));
    }

    private static void MergeGrid(InterfaceRect grid)
    {
        // Five slots to a row: the remainder gives the column and the whole quotient the row.
        // Index 7 lies at x = 2 * 138 = 276 and y = 1 * 119 = 119. The second row ends at 119 +
        // 110 = 229, just within the section's height of 230.
        static Place At(int index) => Place.At(index % 5 * 138, index / 5 * 119, 130, 110);
        // Steps of four through the item ids give eight different ships, the last one 28 places
        // after SHIP_01.
        for (int i = 0; i < 8; i++)
            grid.ShipSlot($"{i}", At(i)).SetShip(ItemId.SHIP_01 + i * 4);
        // Index 8 follows the last ship, which makes this the fourth slot of the second row.
        grid.EmptySlot("8", At(8));
    }

    private static void Tiles(InterfaceRect row)
    {
        row.TileButton("Printer", Place.At(0, 0, 68, 68), Color.Hex(0x4F6BFF), Color.Hex(0x2B36C8), "printer-3d-nozzle", "UI.HUB.PRINTER")
            .Rect.Badge(2);
        row.TileButton("Lab", Place.At(90, 0, 68, 68), Color.Hex(0xB65CFF), Color.Hex(0x6E22C9), "flask", "UI.HUB.LAB");
        row.TileButton("Gift", Place.At(180, 0, 68, 68), Palette.HotTop, Palette.Hot, "gift", "").Rect.Badge();
        row.TileButton(
            "Ads",
            Place.At(270, 0, 68, 68),
            Palette.OffTop,
            Palette.Ink3,
            "advertisements-off",
            "UI.HUB.NO_ADS"
        ).IsInteractable = false;
    }

    private static void Texts(InterfaceRect panel)
    {
        var title = panel.Label("Title", Place.At(20, 14, 400, 44), "TEXT", TextStyles.Title);
        const string text =
            "Sentences wrap at the edge of their place. <color=#FFB020>Tags colour</color> a passage, make it <b>bold</b>, "
            + $"<size=150%>large</size> or a <link=terms>link</link>. "
            + "“Typographic” ‘quotes’ and ÄÖÜß ÉÈÊ Çœ belong to it.";
        // The body starts at 62, just under the title, which ends at 14 + 44 = 58.
        var body = panel.Label("Body", Place.Fill(20, 62, 20, 14), text, TextStyles.Body);
        (body.AlignY, body.TakesTouches) = (0, true);
        // The label takes touches so that its link can be pressed. The press shows in the title,
        // whose text is replaced.
        body.Object.Add<LabelLinks>().LinkPressed += link => title.Text = link;
    }

    private static void Upgraded(InterfaceRect layer)
    {
        // Shared by the popup and both of its buttons. It only switches the layer off, so the
        // popup is built once and can be shown again.
        void Close() => layer.Object.SetActive(false);
        var popup = layer.Popup("UI.GARAGE.UPGRADED", 620, 200, Close);
        popup.Image("Crate", Place.At(20, 36, 140, 140), PropPictures.Of(CrateType.GOLD));
        popup
            .Label(
                "Text",
                Place.Fill(176, 40, 30, 92),
                $"<b>Level 26:</b> gold crate and {NumberTexts.Short(12_500, "<#000000>")}</color> coins",
                TextStyles.Body
            )
            .Color = Palette.Ink;
        popup.TextButton("Later", Place.BottomRight(258, 24, 190, 56), ButtonLook.Light, "UI.LATER", Close);
        popup.TextButton("Collect", Place.BottomRight(30, 24, 210, 56), ButtonLook.Buy, "BTN_CLAIM", Close);
    }

    /// <summary>
    /// The result may be null, and goes on as it is to the part that shows it.
    /// </summary>
    private static Sprite? Ship(ItemId ship, bool isLarge = false) => AssetLibrary.Find<Sprite>(ShipPictures.NameOf(ship, isLarge));
}
