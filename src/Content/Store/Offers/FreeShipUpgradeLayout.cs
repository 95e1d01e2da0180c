using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Store.Offers;

/// <summary>The two ships side by side, each over the button that takes it.</summary>
internal static class FreeShipUpgradeLayout
{
    private const float CardWidth = 262;
    private const float ButtonHeight = 78;

    public static void Build(InterfaceRect page, ScreenFreeShipUpgrade screen)
    {
        var popup = screen.Popup = page.Popup("UI.FREE_UPGRADE.TITLE", 620, 584);
        popup.Text("Text", Place.TopCentre(52, 520, 40), "UI.FREE_UPGRADE.BODY", KitPopups.Reading, align: 0.5f);
        screen.Offer1 = Offer(popup, "Ship", 36, Pal.Rarity[0]);
        screen.Offer2 = Offer(popup, "Better ship", 322, Pal.Rarity[4]);
        popup.Icon("Arrow", Place.TopCentre(190, 60, 60), "chevron-double-right", Pal.Hot, shadow: 2);
        var whole = Place.At(36, 376, CardWidth + 286, ButtonHeight);
        screen.GameObjectFreeClaimBtn = popup.TextButton("Free", whole, ButtonLook.Primary, "BTN_CLAIM", screen.OnBtnShip2ClaimFree).Object;
        screen.GameObjectKeepBtn = popup
            .TextButton("Keep", Place.At(36, 376, CardWidth, ButtonHeight), ButtonLook.Secondary, "UI.FREE_UPGRADE.KEEP", screen.OnBtnShip1Claim)
            .Object;
        var right = Place.At(322, 376, CardWidth, ButtonHeight);
        screen.GameObjectPaidClaimBtn = popup
            .TextButton("Watch", right, ButtonLook.Buy, "SCREEN_OFFLINE_EARNINGS.BTN_WATCH_AD", screen.OnBtnShip2ClaimAd, "television-play")
            .LeadsToVideo(ProjectAdFacade.AdPlacementId.RV_FREE_SHIP_UPGRADE)
            .Object;

        screen.HeightForGems = ButtonHeight + 16;
        var place = Place.At(322, 470, CardWidth, ButtonHeight);
        screen.BtnShip2ClaimGems = popup.PriceButton("Upgrade", place, CurrencyUnit.GEM, "", screen.OnBtnShip2ClaimGems);
        screen.TxtShip2ClaimGemsCost = screen.BtnShip2ClaimGems.GetInChildren<Label>()!;
    }

    private static ScreenFreeShipUpgrade.Offer Offer(InterfaceRect popup, string name, float x, Color colour)
    {
        var card = popup.Panel(name, Place.At(x, 106, CardWidth, 250), Styles.Card(colour));
        return new ScreenFreeShipUpgrade.Offer(
            card.ShipSlot("Slot", Place.TopCentre(20, 182, 154)),
            card.Label("Name", Place.Bottom(30, 38, 8, 8), "", TextStyles.Label.Shadowed(), align: 0.5f),
            card.Label("Earnings", Place.Bottom(26, 10, 8, 8), "", TextStyles.Number.Sized(22), align: 0.5f)
        );
    }
}
