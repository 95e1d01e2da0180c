/*
 * Builds the popup from the top down, as text, a row with the two gifts, and the button that
 * claims them. The coin picture, the amount and the ship slot are handed to the screen.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Hub.Tracks;

/// <summary>The bonuses for a new track: coins on the left, the first ship on the right.</summary>
internal static class NewTrackBonusesLayout
{
    private const float TileHeight = 230;

    public static void Build(InterfaceRect page, ScreenNewTrackBonusesPopup screen)
    {
        var popup = page.FittedPopup("UI.TRACKS.BONUS_TITLE", 620);
        popup.Text("Text", Place.Sized(0, 0), "UI.TRACKS.BONUS_BODY", KitPopups.Reading, align: 0.5f);
        // The row and both tiles share TileHeight, so they change together.
        var gifts = popup.ButtonRow(TileHeight);
        var coins = gifts.Card("Coins", Place.Sized(250, TileHeight), Palette.CoinGround);
        screen.CoinPicture = coins.Standing("Picture", Place.TopCentre(12, 150, 150), PropPictures.Of(CurrencyUnit.CREDIT)).Rect;
        // The amount is blank until a text is set through the screen's CreditsText.
        screen.CreditsText = coins.Label("Amount", Place.Bottom(64, 6, 10, 10), "", TextStyles.Number.Sized(52).Shadowed(4), align: 0.5f);
        screen.Ship = gifts.ShipSlot("Ship", Place.Sized(250, TileHeight));
        popup.ButtonRow(92).TextButton("Collect", Place.Sized(360, 92), ButtonLook.Primary, "BTN_CLAIM", screen.OnClaimButton).Pulsing();
    }
}
