/*
 * Draws the popup for one shop offer: the item on a stage, its texts, rows of details and a price
 * tag. Build registers Draw as a callback, so the offer is read when drawing happens. Draw first
 * works out how high the rows will be, because the popup needs its full height before anything is
 * placed in it. Loot boxes then list their chances through DrawChances, and other items their
 * description lines through DrawLines.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Store.Page;

/// <summary>A thing of the shop on its stage, with what there is to know about it.</summary>
internal static class StoreItemPopupLayout
{
    private const float Width = 620;
    private const float RowsTop = 508;
    /// <summary>
    /// Distance from one line to the next; the row itself is 50 high, which leaves a gap of 8.
    /// </summary>
    private const float LineHeight = 58;
    private const float EachThingHeight = 34;
    private const float ChanceHeight = 92;

    private static readonly TextStyle Line = TextStyles.Row.Sized(26);

    private static readonly ShapeStyle Whole = ShapeStyle.Plain(Palette.Paper3, 11);

    public static void Build(InterfaceRect page, ScreenStoreItemPopup screen)
    {
        screen.Content = page.Element<DrawnElement>("Content", Place.Fill());
        screen.Content.Draw = room => Draw(room, screen);
    }

    private static void Draw(InterfaceRect room, ScreenStoreItemPopup screen)
    {
        var item = screen.Offer.Item;
        var box = item as PremiumStoreItemLootBox;
        // Must match what DrawLines and DrawChances use up. A box with three reward sources needs
        // 34 + 3 * 92 = 310.
        float rowsHeight = box is null
            ? item.DescriptionNodes.Length * LineHeight
            : EachThingHeight + box.RewardSources.Length * ChanceHeight;
        var look = StoreLook.Of(item);
        var prize = look.Prize;
        // The 152 below the rows holds the price tag, which takes up 38 + 92 = 130 from the bottom
        // and leaves 22 free.
        var (popup, stage) = room.StagePopup(Width, RowsTop + rowsHeight + 152, stageHeight: 400, prize.Ground, screen.OnBackButton);
        prize.Thing(stage.Element("Thing", Place.Centre(320, 320, 0, 10)));
        stage.ChromaticText(
            "Title",
            Place.Bottom(64, 8, 20, 20),
            LocalisedTexts.Of(look.Name),
            TextStyles.Title.Sized(56).InCapitals(),
            Palette.Hot,
            align: 0.5f
        );
        // Items without an amount get no plate, as it would stand empty on the stage.
        if (prize.Amount.Length > 0)
            stage
                .Panel("Amount", Place.At(20, 20, 120, 46), Styles.Plate)
                .Label("Text", Place.Fill(8, 0, 8, 0), prize.Amount, TextStyles.Number.Sized(34), align: 0.5f);
        popup.Label(
            "Info",
            Place.Top(30, 428, 40, 40),
            KitTexts.Filled("SCREEN_LOOTBOX_POPUP.INFO", LocalisedTexts.Of(look.Name)),
            KitPopups.Reading.Sized(21),
            align: 0.5f
        );
        // The item's own description comes first here, whereas look.Description prefers the
        // sentence written for bundles. That one, and finally the name, serve only if the item has
        // none.
        popup.Text(
            "Description",
            Place.Top(36, 460, 40, 40),
            item.DescriptionNode ?? look.Description,
            KitPopups.Reading.Sized(24),
            align: 0.5f
        );
        var rows = popup.Element("Rows", Place.Top(rowsHeight, RowsTop, 36, 36));
        if (box is null)
            DrawLines(rows, item.DescriptionNodes);
        else
            DrawChances(rows, box);
        // The stage is passed along with the purchase, so the screen receives the element that
        // shows the item.
        popup.PriceTag(Place.BottomCentre(38, 340, 92), screen.Offer, () => screen.OnPurchasePressed(stage));
    }

    private static void DrawLines(InterfaceRect rows, string[] lines)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            var row = rows.Element($"Line {i}", Place.Top(50, i * LineHeight, 24, 4));
            row.Icon("Icon", Place.At(0, 9, 32, 32), "check-bold", Palette.Good);
            row.Text("Text", Place.Fill(50, 0, 0, 0), lines[i], Line).Color = Palette.Ink;
        }
    }

    private static void DrawChances(InterfaceRect rows, PremiumStoreItemLootBox box)
    {
        rows.Text("Each thing", Place.Top(EachThingHeight, 0, 4, 4), "UI.SHOP.EACH_THING", KitPopups.Reading.Sized(21));
        for (int i = 0; i < box.RewardSources.Length; i++)
        {
            var source = box.RewardSources[i];
            // The tier's numeric value is the index, so the palette needs a colour at the position
            // of each tier that occurs.
            var color = Palette.Rarity[(int)source.ItemTier];
            var row = rows.Element($"Chance {i}", Place.Top(ChanceHeight, EachThingHeight + i * ChanceHeight));
            row.Medal("Medal", Place.At(0, 6, 76, 76), source.IsWeaponsOnly ? "rocket-launch" : "gift", color);
            row.Text("Text", Place.Top(36, 8, 96, 0), source.ChanceNode, Line).Color = Palette.Ink;
            // The share fills its parent without insets, so its right anchor alone sets the width:
            // a chance of 25 gives 0.25, a quarter of the bar.
            row.Panel("Whole", Place.Top(22, 50, 96, 4), Whole)
                .Panel("Share", Place.Fill(), ShapeStyle.Gradient(color.Lighter(0.2f), color, 11))
                .AnchorMax = new(source.PercentageChance / 100f, 1);
        }
    }
}
