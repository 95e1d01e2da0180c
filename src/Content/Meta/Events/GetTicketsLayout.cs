/*
 * Lays out the popup that offers tickets for gems or for watching a video. Build makes both
 * buttons without text and hands their labels, and the video's icon, to the screen, which can then
 * set the price and the wording.
 */
using Quennarvolt.Content.Services.Ads;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Meta.Events;

internal static class GetTicketsLayout
{
    public static void Build(InterfaceRect page, ScreenGetTickets screen)
    {
        var popup = page.FittedPopup("UI.TICKETS.TITLE", 620, screen.OnBackButton);
        popup.Text("Text", Place.Sized(0, 0), "UI.TICKETS.BODY", KitPopups.Reading, align: 0.5f);
        var row = popup.ButtonRow(84);
        screen.PurchaseButton = row.PriceButton("Buy", Place.Sized(240, 84), CurrencyUnit.GEM, "", screen.OnPurchaseButton);
        // The price is the button's own label, not a separate text, so a change to one is a change
        // to the other.
        screen.PurchaseCostText = screen.PurchaseButton.Label;
        screen.WatchAdButton = row.TextButton("Watch", Place.Sized(240, 84), ButtonLook.Buy, "", screen.OnWatchAdButton, "television-play")
            .LeadsToVideo(AdMoments.AdPlacementId.RV_EVENT_TICKET);
        screen.WatchAdText = screen.WatchAdButton.Label;
        screen.AdIcon = screen.WatchAdButton.Icon.Object;
        ScreenMotion.AddFade(screen, 0.2f);
    }
}
