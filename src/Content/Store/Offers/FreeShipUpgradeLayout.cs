/*
 * Builds a popup with two ship cards and hands the screen the parts that it fills or uses later.
 * Build places the popup and its buttons, and calls Offer once for each card. Offer makes the slot
 * first, because Header takes the number's text and picture from it. Names, class and earnings are
 * created empty here.
 */
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Store.Offers;

/// <summary>The two ships side by side, each over the button that takes it.</summary>
internal static class FreeShipUpgradeLayout
{
    /// <summary>
    /// Two cards fill the popup's width of 620: 36 + 262 + 24 + 262 + 36. The 36 and 322 passed as
    /// x below follow from this, so change them together.
    /// </summary>
    private const float CardWidth = 262;
    private const float CardHeight = 280;
    /// <summary>
    /// The cards end at 106 + 280 = 386, which leaves a gap of 20 above the buttons.
    /// </summary>
    private const float ButtonTop = 406;
    private const float ButtonHeight = 78;

    public static void Build(InterfaceRect page, ScreenFreeShipUpgrade screen)
    {
        var popup = screen.Popup = page.Popup("UI.FREE_UPGRADE.TITLE", 620, 614);
        popup.Text("Text", Place.TopCentre(52, 520, 40), "UI.FREE_UPGRADE.BODY", KitPopups.Reading, align: 0.5f);
        screen.ShipInCrate = Offer(popup, "Ship", 36, Palette.Rarity[0]);
        screen.BetterShip = Offer(popup, "Better ship", 322, Palette.Rarity[4]);
        popup.Icon("Arrow", Place.TopCentre(190, 60, 60), "chevron-double-right", Palette.Hot, shadow: 2);
        popup.TextButton(
            "Keep",
            Place.At(36, ButtonTop, CardWidth, ButtonHeight),
            ButtonLook.Secondary,
            "UI.FREE_UPGRADE.KEEP",
            screen.OnTakeShipButton
        );
        // The free button and the video button get this same place and would cover each other if
        // both were shown. Build hides neither, and gives the screen each one's object.
        var right = Place.At(322, ButtonTop, CardWidth, ButtonHeight);
        screen.FreeUpgradeButton = popup
            .TextButton("Free", right, ButtonLook.Primary, "SCREEN_OFFLINE_EARNINGS.BTN_FREE", screen.OnFreeUpgradeButton)
            .Object;
        screen.WatchAdButton = popup
            .TextButton("Watch", right, ButtonLook.Buy, "SCREEN_OFFLINE_EARNINGS.BTN_WATCH_AD", screen.OnWatchAdButton, "television-play")
            .LeadsToVideo(AdMoments.AdPlacementId.RV_FREE_SHIP_UPGRADE)
            .Object;

        // The row for gems takes a button and a gap, 78 + 16 = 94. Its button therefore runs from
        // 500 to 578 and leaves 36 of the popup's 614 below it.
        screen.HeightForGems = ButtonHeight + 16;
        var place = Place.At(322, ButtonTop + screen.HeightForGems, CardWidth, ButtonHeight);
        screen.UpgradeButton = popup.PriceButton("Upgrade", place, CurrencyUnit.GEM, "", screen.OnUpgradeButton);
        screen.UpgradeCostText = screen.UpgradeButton.Label;
    }

    private static ScreenFreeShipUpgrade.Offer Offer(InterfaceRect popup, string name, float x, Color color)
    {
        var card = popup.Panel(name, Place.At(x, 106, CardWidth, CardHeight), Styles.Card(color));
        // The slot ends at 68 + 154 = 222, and the row with class and earnings starts at 280 - 14
        // - 32 = 234.
        var slot = card.ShipSlot("Slot", Place.TopCentre(68, 182, 154));
        var earnings = card.Label("Earnings", Place.BottomRight(14, 14, 170, 32), "", TextStyles.Number.Sized(24), align: 1);
        return new ScreenFreeShipUpgrade.Offer(Header(card, slot), slot, earnings);
    }

    /// <summary>Adds team and name above the ship, and its class below. The number stands on the ship's slot already.</summary>
    private static ShipInfoHeader Header(InterfaceRect card, MergeSlotSimple slot)
    {
        var header = card.Object.Add<ShipInfoHeader>();
        header.TeamPicture = card.Image("Team logo", Place.At(12, 12, 46, 46));
        // The 78 is the 66 to the left of the text, past the logo, and a margin of 12 on the
        // right.
        header.TeamText = card.Label("Team", Place.At(66, 12, CardWidth - 78, 18), "", TextStyles.Tag.Sized(16).Shadowed());
        header.ModelText = card.Label("Model", Place.At(66, 28, CardWidth - 78, 34), "", TextStyles.Title.Sized(31).Shadowed(3));
        (header.NumberText, header.NumberPicture) = (slot.NumberText, slot.NumberPicture.Rect.Colored(Styles.NumberTag));
        // The tag ends at 14 + 54 = 68, and the earnings start at 262 - 14 - 170 = 78, so wider
        // ones would meet.
        header.ClassText = card.NumberTag(Place.BottomLeft(14, 14, 54, 32), Palette.Cyan, "").Label;
        return header;
    }
}
