/*
 * Fills the popup's price, buttons and labels once per showing, while the button handlers only ask
 * the chosen event's tickets for a purchase or a gift; closing is left to the update, which
 * watches the ticket count.
 */
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>Offers another ticket when none is left. It closes when one comes back meanwhile.</summary>
public sealed class ScreenGetTickets : ScreenClosablePopup<ScreenGetTickets>
{
    public Button PurchaseButton = null!;
    public Label PurchaseCostText = null!;
    public Button WatchAdButton = null!;
    public Label WatchAdText = null!;
    public SceneObject AdIcon = null!;

    /// <summary>
    /// Looked up anew at each use, so it follows whichever event is chosen at that moment.
    /// </summary>
    private static EventTickets Tickets => RaceEvents.Chosen.Tickets;

    public void OnPurchaseButton() => Tickets.Buy();

    public void OnWatchAdButton() => Tickets.TakeGift();

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        PurchaseCostText.Text = $"{EventTickets.Price.Amount:N0}";
        PurchaseButton.IsInteractable = EventTickets.Price.IsAffordable;
        bool isFree = AdMoments.AreVideosFree;
        WatchAdButton.Object.SetActive(Tickets.CanHaveGift && !AdMoments.AreRewardsGiven);
        AdIcon.SetActive(!isFree);
        WatchAdText.Text = Localise(isFree ? "SCREEN_OFFLINE_EARNINGS.BTN_FREE" : "SCREEN_OFFLINE_EARNINGS.BTN_WATCH_AD");
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Any ticket ends the popup, whether bought, given or come back; while input is blocked,
        // closing waits for a later update.
        if (Tickets.Left > 0 && !IsInputBlocked)
            EndFlow();
    }
}
