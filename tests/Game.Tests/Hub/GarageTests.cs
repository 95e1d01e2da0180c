/*
 * Checks the garage, where ships are bought, upgraded and coloured. The constructor opens it
 * through ScreenTour with the sample player, whose newest ship is number 9, and most expectations
 * follow from that number. Tests reach a ship through Row, which scrolls the list and runs a
 * frame, and then click its buttons or send keys and taps. Results are read from the merge board,
 * the wallet, the upgrade levels and the popups.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class GarageTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public GarageTests()
    {
        var tour = new ScreenTour(_host);
        tour.Start(SamplePlayer.Racer);
        // A gift crate would take up a free slot and spoil the counts of the buying test.
        MergeBoard.RequestDisableCrateGifts(true, this);
        tour.Open(ScreenTemplates.Samples.First(sample => sample.Screen == nameof(ScreenGarage)));
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(2, CurrencyUnit.CREDIT)]
    [InlineData(8, CurrencyUnit.GEM)]
    public void A_ship_is_paid_once_and_comes_in_a_crate_as_long_as_there_is_room(int number, CurrencyUnit currency)
    {
        var spent = new List<double>();
        // A payment in the wrong currency is entered as NaN, which equals no price, so it still
        // counts but cannot pass as the right one.
        Spent += (amount, unit, _) => spent.Add(unit == currency ? amount : double.NaN);
        int free = MergeBoard.Instance!.MergeSlots.Count(slot => slot.State == MergeSlotState.Empty);
        double price = currency == CurrencyUnit.GEM ? Ship(number).BaseGemCost : Ship(number).BaseCost;

        // Two clicks more than there are free slots. Since the number of payments must equal free,
        // those two must not cost anything.
        for (int i = 0; i < free + 2; i++)
            Row(number).BuyButton.Click();
        _host.Advance(0.5);

        // The first payment is the one compared with the base price.
        Assert.Equal((free, price), (spent.Count, spent[0]));
        Assert.Equal(
            free,
            MergeBoard.Instance.MergeSlots.Count(slot => slot is { State: MergeSlotState.Crate } && slot.MergeableObject == Ship(number))
        );
        // The clicks for which there was no room end in a message.
        Assert.True(ScreenMessagePopup.Instance!.IsShowing);
    }

    [Fact]
    public void An_arrow_to_the_side_stays_with_the_ship()
    {
        Focus.Current = Row(9).ShipUpgradeButton;
        _host.Press(Key.Left);
        _host.Press(Key.Left);
        // The focus must have left the upgrade button, so keys that do nothing fail as well, and
        // it must still be inside row 9.
        Assert.NotEqual(Row(9).ShipUpgradeButton, Focus.Current);
        Assert.True(Focus.Current!.Rect.IsBelowOrSame(Row(9).Rect), Focus.Current.Object.Path);
    }

    /// <summary>
    /// With number 9 as the newest, number 8 costs gems and number 7 credits.
    /// </summary>
    [Fact]
    public void Gems_buy_only_the_ship_just_below_the_newest() =>
        Assert.Equal([CurrencyUnit.CREDIT, CurrencyUnit.GEM], new[] { 7, 8 }.Select(number => Row(number).Cost.Currency));

    [Fact]
    public void The_newest_ship_is_only_merged_and_unknown_ones_tell_only_what_they_earn()
    {
        // Number 9 is the newest ship: it can be upgraded but not bought. Number 10 is unknown, so
        // its name is masked and its buttons are dead, while its income is shown.
        Assert.False(Row(9).BuyButton.Object.IsActive);
        Assert.True(Row(9).ShipUpgradeButton.IsInteractable);
        Assert.False(Row(10).BuyButton.Object.IsActive);
        Assert.False(Row(10).ShipUpgradeButton.IsInteractable || Row(10).ShipPopupButton.IsInteractable);
        Assert.Equal("?????", Row(10).NameText.Text);
        Assert.Equal((true, false), (Row(10).IncomeText.Object.IsActiveInHierarchy, Row(10).Values.IsActiveInHierarchy));
    }

    [Fact]
    public void The_last_ship_of_all_costs_gems_once_it_was_found()
    {
        int last = GameData.Instance.ShipData.Ships.Length;
        // Unlocked before the row is fetched, so that the row is read as that of a known ship.
        // Ship numbers start at 1, which makes the length of the list the last number.
        KnownShips.Unlock(Ship(last).ItemId);

        var row = Row(last);

        Assert.True(row.BuyButton.Object.IsActive && row.CostText.Image.Sprite == row.GemPicture);
        Assert.Equal(NumberTexts.Short(Ship(last).BaseGemCost), row.CostText.Text.Text);
    }

    [Fact]
    public void Who_presses_again_and_again_upgrades_again_and_again()
    {
        // Plenty of shards, so that the highest level is what stops the upgrades.
        ShardsAdd(10000, CurrencySource.DEBUG);
        // The place is taken once and tapped like a finger would, so a celebration lying over the
        // button gets in the way as it does in play.
        var upgrade = Elements.MiddleOf(Row(8).ShipUpgradeButton.Rect);
        for (int i = 0; i < 40; i++)
        {
            _host.TapAt(upgrade);
            _host.Advance(0.5);
        }
        Assert.Equal(GameData.Instance.MaxShipUpgradeLevel, ShipUpgrades.GetShipLevel(ItemId.SHIP_08));
    }

    [Fact]
    public void An_upgrade_costs_its_shards_and_is_celebrated()
    {
        var row = Row(8);
        int shards = Shards;
        int price = GameData.Instance.GetShardsToLevelUp(1, ShipClass.D);

        // The second click comes before a frame has passed and must do nothing: the level is 2 and
        // the price is gone once.
        row.ShipUpgradeButton.Click();
        row.ShipUpgradeButton.Click();

        Assert.Equal((2, shards - price), (ShipUpgrades.GetShipLevel(ItemId.SHIP_08), Shards));
        _host.Advance(1.5);
        // The press alone ends it, whatever the finger does then.
        _host.DragFromTo(new(360, 640), new(360, 1100));
        Assert.True(_host.AdvanceUntil(() => !ScreenShipLevelUp.Instance!.IsShowing, 1));
        // The class letter is followed by the new level.
        Assert.Equal("D2", row.ClassText.Text);

        // With no shards left the button has to go dead by the next frame.
        ShardsRemove(Shards, CurrencySpendReason.DEBUG);
        _host.Frame();
        Assert.False(row.ShipUpgradeButton.IsInteractable);
    }

    [Fact]
    public void An_upgrade_that_a_lesson_speaks_of_shows_its_gains_before_it_can_be_closed()
    {
        ShardsAdd(1000, CurrencySource.DEBUG);
        // Marks the celebration as one that must be seen. The first Back then brings up the gains,
        // and the second one closes the screen.
        ScreenShipLevelUp.Instance!.IsToBeSeen = true;
        Row(8).ShipUpgradeButton.Click();
        _host.Advance(1.2);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(() => ScreenShipLevelUp.Instance.ShipInfo.Object.IsActive, 0.5));
        _host.Advance(0.3);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(() => !ScreenShipLevelUp.Instance.IsShowing, 1));
    }

    [Fact]
    public void Back_closes_a_popup_that_is_still_coming_in_and_not_the_garage()
    {
        Row(8).ShipPopupButton.Click();
        // Pressed before any time has passed, while the popup is still moving in. Back must go to
        // the popup, or it would close the garage beneath it.
        _host.Press(Key.Back);
        _host.Advance(2);
        Assert.False(ScreenShipPopup.Instance!.IsShowing);
        Assert.True(ScreenGarage.Instance!.IsShowing);
    }

    [Fact]
    public void The_colours_to_choose_from_begin_with_that_of_the_ship()
    {
        Assert.Equal(0.12f, FirstHueFor(ship: 3), 0.05f);
        Assert.Equal(0.63f, FirstHueFor(ship: 8), 0.05f);

        // Opens the ship's popup and reads the hue of the first image in the rainbow. It closes
        // the popup again, so that the next call starts from the garage.
        float FirstHueFor(int ship)
        {
            Row(ship).ShipPopupButton.Click();
            _host.Advance(1);
            float hue = ScreenShipPopup.Instance!.Rainbow.GetInChildren<Image>()!.Hue;
            _host.Press(Key.Back);
            _host.Advance(1);
            return hue;
        }
    }

    [Fact]
    public void The_ship_flies_in_the_colour_that_the_player_chose()
    {
        Row(8).ShipPopupButton.Click();
        _host.Advance(1);
        ScreenShipPopup.Instance!.ColorSlider.Value = 0.4f;
        _host.Tap("ScreenShipPopup/Popup/Close");
        ScreenBase.GoToTopLevelMenu();
        var slot = Array.Find(MergeBoard.Instance!.MergeSlots, slot => slot.MergeableObject == Ship(8))!;
        // The board's ship is not there at once on returning to the hub, so the wait covers the
        // slot's GameShip too.
        Assert.True(_host.AdvanceUntil(() => ScreenStack.IsHubUncovered && slot.GameShip));
        var hull = slot.GameShip!.ActorVisualShip!.Hull!.GetInChildren<MeshRenderer>()!;
        // The slider runs from 0 to 1 and the shader takes degrees: 0.4 times 360 is 144.
        Assert.Equal(144, hull.Overrides.GetFloat(ShaderProperty.Hue), 0.01f);

        // After a restart the value can come only from what was saved.
        _host.Restart();
        Assert.Equal(0.4f, ShipHues.GetShipHue0to1(ItemId.SHIP_08));
    }

    [Fact]
    public void Quick_buy_that_is_off_does_nothing()
    {
        // Without coins there is nothing that quick buy could pay for, so a tap must leave the
        // main screen as it is.
        CoinsRemove(Coins, CurrencySpendReason.DEBUG);
        ScreenBase.GoToTopLevelMenu();
        _host.Advance(3);
        _host.Tap("Quick buy");
        _host.Advance(1);
        Assert.True(ScreenMainUI.Instance!.IsShowing);
    }

    [Fact]
    public void The_garage_opens_at_the_best_ship_of_the_track()
    {
        ScreenBase.GoToTopLevelMenu();
        _host.Advance(1);
        _host.Tap("Tab GARAGE");
        _host.Advance(1);
        var best = KnownShips.GetBestShip(ShipClass.D);
        // Searches the rows directly, because Row would scroll to the ship and so bring about what
        // is being tested.
        Assert.True(Elements.CanReach(World.FindAll<GarageSlot>().Single(row => row.Ship == best).ShipPopupButton.Rect));
    }

    /// <summary>
    /// Numbers count from 1. An unknown number gives null here, which fails at its first use.
    /// </summary>
    private static Ship Ship(int number) => GameData.Instance.GetShipByNumber(number)!;

    /// <summary>Scrolls to the ship's row.</summary>
    private GarageSlot Row(int number)
    {
        var list = ScreenGarage.Instance!.ListOfShips;
        // List positions count from 0, so ship 9 is element 8. The frame that follows lets the
        // scrolling take effect before the row is looked up, which also means that each call lets
        // the game move on a little.
        list.Content!.AnchoredPosition = new(0, -list.GetElementPosition(number - 1));
        _host.Frame();
        return World.FindAll<GarageSlot>().First(row => row.Ship == Ship(number));
    }
}
