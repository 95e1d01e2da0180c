using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Store.Page;

/// <summary>A thing of the shop on its stage, with what there is to know about it.</summary>
internal static class StoreItemPopupLayout
{
    private const float Width = 620;

    private static readonly TextStyle Line = TextStyles.Row.Sized(26);

    public static void Build(InterfaceRect page, ScreenStoreItemPopup screen)
    {
        screen.Content = page.Element<DrawnElement>("Content", Place.Fill());
        screen.Content.Draw = room => Draw(room, screen);
    }

    private static void Draw(InterfaceRect room, ScreenStoreItemPopup screen)
    {
        var item = screen.Offer.Item;
        (string Icon, string Text)[] lines = item is PremiumStoreItemLootBox box
            ? [.. box.RewardSources.Select(static source => (source.IsWeaponsOnly ? "rocket-launch" : "gift", source.ChanceNode))]
            : [.. item.DescriptionNodes.Select(static text => ("check-bold", text))];
        var prize = StoreLooks.Of(item);
        var (popup, stage) = room.StagePopup(Width, 700 + lines.Length * 58, stageHeight: 400, prize.Ground, screen.OnBtnBack);
        prize.Thing(stage.Element("Thing", Place.Centre(320, 320, 0, 10)));
        stage.Text("Title", Place.Bottom(64, 8, 20, 20), StoreLooks.NameOf(item), TextStyles.Title.Sized(56).InCapitals().Shadowed(5), align: 0.5f);
        if (prize.Amount.Length > 0)
            stage.Panel("Plate", Place.At(20, 20, 120, 46), Styles.Plate)
                .Label("Amount", Place.Fill(8, 0, 8, 0), prize.Amount, TextStyles.Number.Sized(34), align: 0.5f);
        popup.Text("Description", Place.Top(36, 430, 40, 40), StoreLooks.DescriptionOf(item), KitPopups.Reading.Sized(24), align: 0.5f);
        if (item is PremiumStoreItemLootBox)
            popup.Text("Each thing", Place.Top(30, 474, 60, 40), "UI.SHOP.EACH_THING", KitPopups.Reading.Sized(21));
        for (int i = 0; i < lines.Length; i++)
        {
            var row = popup.Element($"Line {i}", Place.Top(50, 510 + i * 58, 60, 40));
            row.Icon("Icon", Place.At(0, 9, 32, 32), lines[i].Icon, Pal.Good);
            row.Text("Text", Place.Fill(50, 0, 0, 0), lines[i].Text, Line).Color = Pal.Ink;
        }
        popup.PriceTag(Place.BottomCentre(38, 340, 92), screen.Offer, () => screen.OnPurchasePressed(stage));
    }
}
