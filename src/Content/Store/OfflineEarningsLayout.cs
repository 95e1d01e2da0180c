/*
 * Builds the popup for earnings made while away and hands the screen the parts it works with
 * later. Build runs once from top to bottom: an amount card, a panel with the time and its bar,
 * then two buttons that call back into the screen. The labels for amount, time and limit start
 * empty, so the screen has to fill them after Build has stored them in its fields.
 */
using GameDefines;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Store;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Store;

internal static class OfflineEarningsLayout
{
    public static void Build(InterfaceRect page, ScreenOfflineEarnings screen)
    {
        var popup = page.Popup("UI.AWAY.TITLE", 620, 760);
        popup.Text("Text", Place.TopCentre(52, 520, 50), "UI.AWAY.BODY", KitPopups.Reading, align: 0.5f);

        var amount = popup.Panel("Amount", Place.TopCentre(118, 540, 200), Styles.Card(Pal.Player));
        amount.Light(Place.Fill(40, 10, 40, 10), Color.White.WithAlpha(0.4f), 40);
        amount.Image("Coin", Place.At(48, 34, 132, 132), PropPictures.Of(eCurrencyUnit.CREDIT));
        screen._gameObjectReward = amount;
        // The left inset of 200 keeps the text off the coin, which ends at 48 + 132 = 180.
        screen._textOfflineEarnings = amount.Label("Coins", Place.Fill(200, 0, 30, 0), "", (TextStyles.Number with { Size = 62 }).Shadowed(3));

        var time = popup.Panel("Time", Place.TopCentre(338, 540, 130), Styles.Panel);
        screen._timeLimitPanel = time.Object;
        screen._txtOfflineTime = time.Label("Away", Place.Top(30, 14, 20, 20), "", TextStyles.Label, align: 0.5f);
        screen._barCurrent = time.Bar("Bar", Place.Top(22, 52, 30, 30), Pal.Cyan, Pal.Player);
        screen._txtLimit = time.Label("Limit", Place.Top(26, 88, 20, 20), "", TextStyles.Caption with { Size = 16 }, align: 0.5f);

        var gems = popup.TextButton("Multiply", Place.TopCentre(492, 360, 84), ButtonLook.Buy, "SCREEN_OFFLINE_EARNINGS.BONUS_MULTIPLIER", screen.OnBtnGems);
        screen._btnRewardBonus_Gems = gems;
        // Looked up before the price is added to the same button, so the search can only meet what
        // TextButton itself made.
        screen._txtGemsBonus = gems.Object.GetInChildren<Label>();
        screen._txtGemsBonusCost = gems.Rect.Price("Price", Place.Right(120, 22, 22, 26), PropPictures.Of(eCurrencyUnit.GEM), "", Color.White);
        popup.TextButton("Collect", Place.BottomCentre(40, 360, 92), ButtonLook.Primary, "BTN_CLAIM", screen.OnBtnCollect);
    }
}
