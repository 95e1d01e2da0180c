/*
 * Checks what a player does on the hub with fingers: buying ships, dragging them, throwing them
 * away and changing the language. Each test starts from the hub with one ship in slot 1, gives
 * coins where needed, taps or drags through the host, and reads the wallet, the grid or the texts.
 * Purchases are counted through Wallet.Spent or QuickBuyWasPressed, which must be subscribed
 * before the tap.
 */
using System.Numerics;
using Quennarvolt.Content.Merge.Grids;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class HubTests : OneShipOnHub
{
    [Fact]
    public void Quick_buy_takes_the_price_and_brings_a_crate_until_the_grid_is_full()
    {
        // Enough coins that only a full grid can stop the purchases.
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.IDLE_INCOME);
        Host.Advance(0.1);
        // Read before the tap, because each purchase makes the next one dearer by a fifth: a ship
        // for 100 costs 120 afterwards.
        double price = KnownShips.GetShipPurchaseCost(KnownShips.GetQuickBuyShip(ShipClass.D));
        double spent = 0;
        Wallet.Spent += (amount, _, _) => spent += amount;
        Host.Tap("Quick buy");
        Assert.Equal(price, spent);
        Assert.Equal(price * 1.2, KnownShips.GetShipPurchaseCost(KnownShips.GetQuickBuyShip(ShipClass.D)), 1e-6);
        for (int i = 0; i < 20; i++)
            Host.Tap("Quick buy");
        double whenFull = spent;
        // Makes sure that the twenty taps did fill the grid; otherwise the last tap would prove
        // nothing.
        Assert.False(MergeBoard.Instance!.IsThereFreeMergeSlot());
        Host.Tap("Quick buy");
        Assert.Equal(whenFull, spent);
    }

    [Fact]
    public void A_language_chosen_in_the_settings_holds_at_once_and_for_the_next_start()
    {
        Assert.Contains("TEST TRACK", ScreenMainUI.Instance!.StatusText.Text);
        Host.Tap("Settings");
        Host.Advance(1);
        Host.Tap("Tabs/DE");
        Host.Advance(0.1);
        // The status line was on the hub all along, so it has to change without being opened
        // again.
        Assert.Contains("TESTSTRECKE", ScreenMainUI.Instance.StatusText.Text);
        Host.Restart();
        Assert.Equal("DE", LocalisedTexts.Instance.Language);
    }

    [Fact]
    public void A_new_colour_is_on_the_ships_card_at_once()
    {
        var slot = MergeBoard.Instance!.MergeSlots[0];
        ShipHues.SetShipHue(slot.MergeableObject!.ItemId, 0.5f, wasUserAction: false);
        // A single frame has to be enough for the card to take over the new hue.
        Host.Frame();
        Assert.Equal(0.5f, slot.Get<MergeSlotLook>()!.Card.ShipPicture.Hue);
    }

    [Fact]
    public void A_ship_dropped_on_the_trash_can_is_gone()
    {
        Host.Drag("Slot 1", onto: "Quick buy place");
        Host.Advance(0.5);
        Assert.Equal(MergeSlotState.Empty, MergeBoard.Instance!.MergeSlots[0].State);
        // The ship goes without a question.
        Assert.False(ScreenMessagePopup.Instance is { IsShowing: true });
    }

    [Fact]
    public void A_ship_over_the_trash_can_says_above_itself_what_a_second_would_be_lost()
    {
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        // As many ships as may fly, and one that would take the place of any other.
        for (int slot = 1; slot <= PilotProgress.MaxShipsInPlay; slot++)
            grid[slot] = new(slot == 1 ? ItemId.SHIP_02 : ItemId.SHIP_03, MergeSlotState.Full);
        Host.Advance(1);
        // Slot 1 holds a ship already, so the grid has one more than may fly. When a ship goes,
        // the spare takes its place, and the loss is only the difference: 30 a second replaced by
        // 10 loses 20.
        double before = Earnings.GetEarningsPerSecond(TrackId.VEXHOLT);
        var ship = Host.MiddleOf("Slot 1");
        var can = Host.MiddleOf("Quick buy place");
        var finger = ship;
        // The function reads the variable each time it is asked, so assigning to finger moves the
        // touch.
        InterfaceEvents.TouchSource = () => (finger, true);
        Host.Frame();
        finger = Vector2.Lerp(ship, can, 0.5f);
        Host.Advance(0.5);
        // Halfway to the can nothing is threatened yet, so there must be no sign.
        Assert.Null(Elements.Find("Warning/Sign"));
        finger = can;
        Host.Advance(0.1);
        Assert.True(Host.MiddleOf("Warning/Sign").Y > can.Y + 80);
        // Read while the finger is down, as the sign does not outlast the drag.
        string told = Elements.Find("Sign/Loss")!.Get<Label>()!.Text;
        InterfaceEvents.TouchSource = () => (finger, false);
        Host.Advance(1);
        // Gives the touch back, so that the scripted finger does not go on acting.
        InterfaceEvents.TouchSource = null;
        double lost = before - Earnings.GetEarningsPerSecond(TrackId.VEXHOLT);
        Assert.True(lost > 0);
        // The bracket ends the number: a loss of 12 must not be found in a text that says 120.
        Assert.Contains($"-{NumberTexts.Short(lost)}<", told);
    }

    [Fact]
    public void The_referee_warns_once_of_a_price_for_which_the_next_ship_is_a_bargain()
    {
        // Raises the price of SHIP_01 until it is more than four times the base cost of SHIP_02.
        // With a base cost of 100, the loop ends at the first price above 400.
        while (
            KnownShips.GetShipPurchaseCost(GameData.Instance.GetShipData(ItemId.SHIP_01)!)
            <= 4 * GameData.Instance.GetShipData(ItemId.SHIP_02)!.BaseCost
        )
            KnownShips.IncreaseShipPurchaseCount(ItemId.SHIP_01);
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.IDLE_INCOME);
        int bought = 0;
        ScreenLayerNavigationPanel.Instance!.QuickBuyWasPressed += () => bought++;
        Host.Advance(0.1);
        Host.Tap("Quick buy");
        Host.Advance(1);
        Assert.Contains("In the garage", ScreenCharacterPopup.Instance!.CurrentPanel.SpeechBubbleText.Text);
        // The first press only brought the warning. Once that is closed, the second must buy
        // without another.
        Assert.Equal(0, bought);
        Host.Tap("ScreenCharacterPopup/Ground");
        Host.Advance(1);
        Host.Tap("Quick buy");
        Assert.Equal(1, bought);
    }

    [Fact]
    public void The_next_ship_can_be_bought_as_soon_as_the_player_lets_go_of_another()
    {
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.IDLE_INCOME);
        Host.Drag("Slot 1", onto: "Slot 2", seconds: 1);
        double spent = 0;
        Wallet.Spent += (amount, _, _) => spent += amount;
        // No time passes between letting go and this tap, so a button that came back late would
        // miss it.
        Host.TapAt(Host.MiddleOf("Quick buy"));
        Assert.True(spent > 0);
    }

    [Fact]
    public void Quick_presses_do_not_go_on_to_buy_another_ship_than_before_until_it_was_seen()
    {
        Wallet.CoinsAdd(1e12, Wallet.CurrencySource.IDLE_INCOME);
        // Keeps other moments from covering the button while the presses are counted.
        HubMoments.RequestCalm(true, this);
        Host.Advance(1);
        var buy = Host.MiddleOf("Quick buy");
        int bought = 0;
        ScreenLayerNavigationPanel.Instance!.QuickBuyWasPressed += () => bought++;
        Assert.Equal(3, BuyQuickly());
        var before = KnownShips.GetQuickBuyShip(ShipClass.D);
        KnownShips.Unlock(ItemId.SHIP_10);
        // Checks the premise: the unlocked ship must change what the button offers.
        Assert.NotEqual(before, KnownShips.GetQuickBuyShip(ShipClass.D));
        Host.Frame();
        // Three presses within about 0.2 seconds of the change buy nothing; after a pause of half
        // a second they count again.
        Assert.Equal(0, BuyQuickly());
        Host.Advance(0.5);
        Assert.Equal(3, BuyQuickly());

        int BuyQuickly()
        {
            // Empties the grid and the count each time, so that neither a full grid nor earlier
            // purchases affect the result.
            Array.ForEach(MergeBoard.Instance!.MergeSlots, static slot => slot.ResetToEmpty());
            bought = 0;
            for (int i = 0; i < 3; i++)
            {
                Host.TapAt(buy);
                Host.Advance(0.1);
            }
            return bought;
        }
    }
}
