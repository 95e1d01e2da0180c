/*
 * Plays the printer room through: entering, feeding keys, waiting, paying gems and emptying boxes.
 * Most tests come in by EnterWithKey, which hands over one common key and waits until the room
 * takes input; those about the reward screen start on the hub and send a box with Travel.ToBox.
 * They act by taps, drags, keys or direct calls, and read the result from the focused printer, the
 * wallet and the screens. Dispose only releases the host, so a test that wants the log checked
 * calls AssertNoErrors itself.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Hub.Printers;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class PrinterRoomTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("Tab GARAGE", nameof(ScreenGarage), "TrackVexholt")]
    [InlineData("Weapon lab", nameof(ScreenWeaponLab), "PrinterRoom")]
    public void Ways_from_the_printers_lead_to_where_the_menu_belongs(string button, string screen, string scene)
    {
        EnterWithKey();
        _host.Tap(button);
        Assert.True(_host.AdvanceUntil(() => ScreenStack.Instance.FindScreen(screen) is { IsShowing: true }));
        Assert.Equal(scene, Scenes.Active.Name);
    }

    [Fact]
    public void From_the_hub_with_a_key_to_a_box_and_back()
    {
        EnterWithKey();
        // The second printer is used so that the return has something to prove: the focus must
        // come back to 1, not to 0 where it began.
        PlayersPrinters.Printers[1].Unlock(isFree: true);
        ScreenPrinterRoom.Instance!.OnRightButton();
        _host.Advance(1);

        _host.Drag("Thing 1", onto: "Drop place");
        Assert.Equal(PrinterPhase.Printing, PrinterRoom.FocusedPrinter.Phase);
        // Two hours are longer than a common print takes, so the box is ready on return.
        _host.PutAway(TimeSpan.FromHours(2));
        _host.Advance(2);
        var room = PrinterRoom.Instance!;
        float way = WayToBox();
        // Two clicks without a frame between them must open one box only; the key is gone from the
        // printer at once.
        ScreenPrinterRoom.Instance!.ClaimButton.Click();
        ScreenPrinterRoom.Instance.ClaimButton.Click();
        Assert.Null(PrinterRoom.FocusedPrinter.Key);
        _host.Advance(0.2);
        // After 0.2 seconds the view must have covered at least half of the way to the box, so the
        // flight starts without delay.
        Assert.InRange(WayToBox(), 0, way / 2);
        // This wait is meant to fail: for two seconds the room's screen must not come back with
        // its drag spot while the box is being opened.
        Assert.False(_host.AdvanceUntil(static () => ScreenPrinterRoom.Instance is { IsShowing: true, DragSpot.Object.IsActive: true }, 2));
        Assert.True(_host.AdvanceUntil(() => ScreenPrinterBoxReward.Instance is { IsShowing: true, CardInfoPanel.IsActive: true }));
        // Goes on until the screen closes, so the test does not depend on how many cards the box
        // holds.
        while (ScreenPrinterBoxReward.Instance!.IsShowing)
        {
            ScreenPrinterBoxReward.Instance.OnClaimButton();
            _host.Advance(1);
        }

        Assert.True(_host.AdvanceUntil(() => ScreenPrinterRoom.Instance is { IsShowing: true, IsInputBlocked: false }));
        Assert.Equal(1, PrinterRoom.Focused);
        _host.Advance(1);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false }));
        _host.AssertNoErrors();

        // Measures from the room's own position, which moves with the view, to the last pose of
        // the second printer.
        float WayToBox() => Vector3.Distance(room.Poses[1][^1].Transform.Position, room.Transform.Position);
    }

    [Fact]
    public void A_press_puts_a_key_into_the_printer_unless_that_is_busy()
    {
        EnterWithKey();
        // The player now holds two keys, the common one from the start and this epic one, which
        // comes first in the row. One tap uses it and leaves 1.
        Wallet.PrinterKeyAdd(Rarity.EPIC, 1);
        ScreenPrinterRoom.Instance!.ShowKeys();
        _host.Tap("Thing 1");
        Assert.Equal((Rarity.EPIC, 1), (PrinterRoom.FocusedPrinter.Key, Wallet.GetNumPrinterKeys()));
        _host.Advance(2);
        // The printer is printing by now, so the second tap must leave the remaining key in the
        // wallet.
        _host.Tap("Thing 1");
        Assert.Equal(1, Wallet.GetNumPrinterKeys());
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_print_that_is_sped_up_is_seen_further_at_once()
    {
        EnterWithKey();
        _host.Drag("Thing 1", onto: "Drop place");
        _host.Advance(2);
        var look = World.FindAll<PrinterWatch>().Single(static watch => watch.Printer == PrinterRoom.FocusedPrinter).Look;
        Assert.Equal(PrinterRoom.FocusedPrinter.Progress, look.Progress, 0.01f);
        // A common print takes about an hour, so half an hour less puts the progress near 0.5. The
        // look has only 0.05 seconds to get there, which rules out a slow glide.
        PrinterRoom.FocusedPrinter.ReduceTimeRemaining(TimeSpan.FromMinutes(30));
        _host.Advance(0.05);
        Assert.Equal(0.5f, look.Progress, 0.01f);
    }

    [Theory]
    [InlineData("Speed up", 2)]
    [InlineData("Finish", 4)]
    public void A_double_click_pays_gems_once(string button, int price)
    {
        EnterWithKey();
        // Enough gems to pay twice, so a second payment would show: speeding up must leave 98 of
        // 100, not 96.
        Wallet.GemsAdd(100, Wallet.CurrencySource.DEBUG);
        _host.Drag("Thing 1", onto: "Drop place");
        _host.Advance(1);
        double gems = Wallet.Gems;
        // The place is measured once, so the second tap lands there even if the button has changed
        // or gone after the first.
        var place = _host.MiddleOf(button);
        _host.TapAt(place);
        _host.TapAt(place);
        Assert.Equal(price, gems - Wallet.Gems);
    }

    [Fact]
    public void A_print_can_be_finished_as_soon_as_the_gems_for_it_are_there()
    {
        EnterWithKey();
        _host.Drag("Thing 1", onto: "Drop place");
        _host.Advance(2);
        Wallet.GemsRemove(Wallet.Gems, Wallet.CurrencySpendReason.DEBUG);
        Assert.False(ScreenPrinterRoom.Instance!.FinishButton.IsInteractable);
        // Exactly the price of finishing. No frame runs before the button is read, so it has to
        // follow the wallet at once.
        Wallet.GemsAdd(4, Wallet.CurrencySource.DEBUG);
        Assert.True(ScreenPrinterRoom.Instance.FinishButton.IsInteractable);
    }

    [Fact]
    public void Nothing_is_sold_for_fewer_gems_than_it_costs()
    {
        EnterWithKey();
        var screen = ScreenPrinterRoom.Instance!;
        // Leaves a single gem, less than either price. The handlers are then called directly, so
        // they must refuse by themselves and not rely on a button that is switched off.
        Wallet.GemsRemove(Wallet.Gems - 1, Wallet.CurrencySpendReason.DEBUG);
        _host.Drag("Thing 1", onto: "Drop place");
        // No time passes between this reading and the next, so the two can be compared exactly.
        var left = PrinterRoom.FocusedPrinter.TimeRemaining;
        screen.OnSpeedUpButton();
        screen.OnFinishButton();
        Assert.Equal(left, PrinterRoom.FocusedPrinter.TimeRemaining);
        PrinterRoom.Focused = 1;
        screen.OnBuyPrinterButton();
        Assert.Equal((PrinterPhase.Locked, 1), (PrinterRoom.FocusedPrinter.Phase, Wallet.Gems));
    }

    [Fact]
    public void A_key_stays_with_the_player_who_drops_it_on_the_way_to_a_locked_printer()
    {
        EnterWithKey();
        var finger = _host.MiddleOf("Thing 1");
        bool isHeld = true;
        // The function reads the two variables at each call, so changing them later moves the
        // finger or lifts it.
        InterfaceEvents.TouchSource = () => (finger, isHeld);
        _host.Frame();
        finger = _host.MiddleOf("Drop place");
        _host.Advance(0.1);
        Assert.Equal(0, ScreenPrinterRoom.Instance!.KeyCarousel.Held);
        // Turns to the locked second printer while the key is still held; letting go there must
        // neither use up the key nor insert it.
        ScreenPrinterRoom.Instance.OnRightButton();
        isHeld = false;
        _host.Frame();
        // The source is static and would otherwise go on feeding this finger to whatever runs
        // next.
        InterfaceEvents.TouchSource = null;
        Assert.Equal((1, null), (Wallet.GetNumPrinterKeys(), PrinterRoom.FocusedPrinter.Key));
    }

    [Fact]
    public void The_ships_earn_on_while_the_player_is_at_the_printers()
    {
        // The ship is put on the grid before the hub starts; its income is then checked from
        // within the printer room.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_05, MergeSlotState.InPlay);
        EnterWithKey();
        IdleIncome.AssertComesIn(_host);
    }

    [Fact]
    public void A_quick_pull_aside_leads_to_the_next_printer_and_back()
    {
        EnterWithKey();
        // The same pull over a whole second is too slow to count and leaves the focus at 0, while
        // 0.05 seconds lead to printer 1.
        _host.Drag("Drop place", onto: "Left", seconds: 1);
        Assert.Equal(0, PrinterRoom.Focused);
        _host.Drag("Drop place", onto: "Left", seconds: 0.05);
        Assert.Equal(1, PrinterRoom.Focused);
        _host.Advance(1);
        _host.Drag("Room", onto: "Right", seconds: 0.05);
        Assert.Equal(0, PrinterRoom.Focused);

        _host.Advance(1);
        // While a spotlight rests on the drag spot, even a sudden pull from there must not change
        // the printer.
        ScreenLayerSpotlight.ShowSpotlight(this, static () => ScreenPrinterRoom.Instance!.DragSpot.Rect);
        _host.Advance(1);
        _host.DragFromTo(_host.MiddleOf("Drop place"), default);
        Assert.Equal(0, PrinterRoom.Focused);
    }

    [Fact]
    public void The_hub_tells_how_long_the_next_box_takes()
    {
        StartWithKey();
        var tile = ScreenMainUI.Instance!.FeatureButtons.First(static button => button.Feature == Feature.PRINTER_ROOM);
        var time = tile.GetInChildren<TimeLeftText>()!;
        Assert.Equal(0, time.Ground!.Alpha);

        var printer = PlayersPrinters.Printers[0];
        printer.InsertKey(Rarity.COMMON);
        // Leaves 90 seconds. After 1.1 more the text reads 1m 28 or 1m 29, depending on rounding,
        // so only its beginning is compared.
        printer.ReduceTimeRemaining(printer.TimeRemaining - TimeSpan.FromSeconds(90));
        _host.Advance(1.1);
        Assert.Equal(1, time.Ground.Alpha);
        Assert.StartsWith("1m 2", time.Get<Label>()!.Text);
        _host.PutAway(TimeSpan.FromHours(1));
        _host.Advance(1.1);
        Assert.Equal(0, time.Ground.Alpha);
    }

    [Fact]
    public void A_weapon_that_flies_away_no_longer_opens_its_popup()
    {
        _host.StartOnHub();
        Travel.ToBox([new(WeaponRewards.KindOf(WeaponType.ROCKET, 1), 1)], Rarity.COMMON);
        Assert.True(_host.AdvanceUntil(() => ScreenPrinterBoxReward.Instance is { IsShowing: true, CardInfoPanel.IsActive: true }));
        _host.Advance(1);

        // Shows first that the resting card does open the popup; without this the last assertion
        // would prove nothing.
        _host.Tap("Reward/Content/Card");
        Assert.True(ScreenWeaponPopup.Instance!.IsShowing);
        _host.Advance(1);
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.False(ScreenWeaponPopup.Instance.IsShowing);

        _host.Tap("Info/Foot/Collect");
        // No time passes after collecting, so the tap meets the card as it starts to fly off.
        _host.Tap("Reward/Content/Card");
        Assert.False(ScreenWeaponPopup.Instance.IsShowing);
    }

    [Fact]
    public void By_keys_a_box_is_emptied_with_the_confirm_key_alone()
    {
        _host.StartOnHub();
        _host.Press(Key.Down);
        Travel.ToBox([.. Enumerable.Repeat(new RewardAmount(WeaponRewards.KindOf(WeaponType.ROCKET, 1), 1), 3)], Rarity.COMMON);
        Assert.True(_host.AdvanceUntil(() => ScreenPrinterBoxReward.Instance is { IsShowing: true, CardInfoPanel.IsActive: true }));
        // One confirm for each of the three cards, with two seconds between for the next to be
        // laid out. Afterwards the printers' screen shows, though the test began on the hub.
        for (int card = 0; card < 3; card++)
        {
            _host.Advance(2);
            _host.Press(Key.Confirm);
        }
        Assert.True(_host.AdvanceUntil(static () => ScreenPrinterRoom.Instance is { IsShowing: true }));
    }

    [Fact]
    public void Another_box_can_be_opened_while_one_is_looked_at()
    {
        _host.StartOnHub();
        foreach (var kind in (RewardKind[])[RewardKind.Shards, RewardKind.Gems])
        {
            Travel.ToBox([new(kind, 5)], Rarity.COMMON);
            // Without this second the wait below would be met at once by the first box, which is
            // still open when the second is sent.
            _host.Advance(1);
            Assert.True(_host.AdvanceUntil(() => ScreenPrinterBoxReward.Instance is { IsShowing: true, CardInfoPanel.IsActive: true }));
            Assert.Equal(kind, ScreenPrinterBoxReward.Instance!.Reward.Kind);
        }
        _host.AssertNoErrors();
    }

    [Fact]
    public void Of_two_boxes_that_are_opened_at_once_the_second_is_shown()
    {
        _host.StartOnHub();
        foreach (var kind in (RewardKind[])[RewardKind.Shards, RewardKind.Gems])
        {
            Travel.ToBox([new(kind, 5)], Rarity.COMMON);
            // Too short for the first box to have opened, so the two overlap on their way.
            _host.Advance(0.05);
        }
        Assert.True(_host.AdvanceUntil(static () => ScreenPrinterBoxReward.Instance is { IsShowing: true, CardInfoPanel.IsActive: true }));
        // Gives the first box time to turn up late and replace the gems, which must not happen.
        _host.Advance(1);
        Assert.Equal(RewardKind.Gems, ScreenPrinterBoxReward.Instance!.Reward.Kind);
        _host.AssertNoErrors();
    }

    private void StartWithKey()
    {
        PlayersRank.Set(30);
        Wallet.PrinterKeyAdd(Rarity.COMMON, 1);
        _host.StartOnHub();
    }

    private void EnterWithKey()
    {
        StartWithKey();
        // The one key in hand counts as the room's news.
        Assert.Equal(1, Features.CountNews(Feature.PRINTER_ROOM));
        Assert.True(Features.Open(Feature.PRINTER_ROOM));
        // The screen can show before the room is ready, so input and the gliding view are waited
        // for too; a tap or drag before that could go astray.
        Assert.True(
            _host.AdvanceUntil(() => ScreenPrinterRoom.Instance is { IsShowing: true, IsInputBlocked: false } && !PrinterRoom.IsGliding)
        );
        _host.Advance(2);
    }
}
