/*
 * Follows a printer from key to box under changing clocks, and checks what prints, gems and boxes
 * give the player. A print goes from AwaitingKey through Printing to PrintComplete, and Claim
 * brings it back to the start. The tests move time in several ways: Restart and PutAway let it
 * pass while the game is away, DeviceClock.Skip while it runs, and ReduceTimeRemaining shortens
 * the print itself. The tests with a server check that the correct time, once known, shortens no
 * print.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Web;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class PrinterTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Looked up on each use, so after a restart it gives the printer of the newly loaded game.
    /// </summary>
    private static PrinterData First => PlayersPrinters.Printers[0];

    [Fact]
    public void A_key_becomes_a_box_while_the_game_is_closed()
    {
        Assert.False(First.InsertKey(Rarity.RARE));
        PrinterKeyAdd(Rarity.RARE, 2);
        Assert.True(First.InsertKey(Rarity.RARE));
        // A printer that is busy refuses the key and doesn't use it up: one of the two is left.
        Assert.False(First.InsertKey(Rarity.RARE));
        Assert.Equal(1, GetNumPrinterKeys());

        double hours = GameData.Instance.GetPrinterRarityData(Rarity.RARE).TimeToPrintHours;
        _host.Restart(TimeSpan.FromHours(hours / 2));
        Assert.Equal(0.5f, First.Progress, precision: 2);
        Assert.Empty(First.Claim());
        // The second half and 36 seconds more, so that rounding can't leave the print just short
        // of its end.
        _host.Restart(TimeSpan.FromHours(hours / 2 + 0.01));
        Assert.Equal(PrinterPhase.PrintComplete, First.Phase);

        Assert.NotEmpty(First.Claim());
        Assert.Equal(PrinterPhase.AwaitingKey, First.Phase);
        // The box can be claimed once; after that the printer waits for a key and gives an empty
        // list.
        Assert.Empty(First.Claim());
    }

    [Fact]
    public void Whoever_asks_hears_of_each_phase_also_when_a_print_runs_out_by_itself()
    {
        var phases = new List<(string, PrinterPhase)>();
        PrinterData.PhaseChanged += printer => phases.Add((printer.Name, printer.Phase));
        _host.Frame();
        First.InsertKey(Rarity.COMMON, isFree: true);
        _host.Frame();
        // Leaves one second on the print, so that it ends by itself during the next 1.5 seconds
        // and not through the reduction.
        First.ReduceTimeRemaining(First.TimeRemaining - TimeSpan.FromSeconds(1));
        _host.Advance(1.5);
        First.Claim();
        _host.Frame();
        Assert.Equal(
            [(First.Name, PrinterPhase.Printing), (First.Name, PrinterPhase.PrintComplete), (First.Name, PrinterPhase.AwaitingKey)],
            phases
        );
    }

    [Fact]
    public void A_clock_that_was_wrong_for_years_costs_one_print_at_most()
    {
        PrinterKeyAdd(Rarity.COMMON, 1);
        _host.Restart(TimeSpan.FromDays(4000));
        // The print starts 4000 days ahead of the time that the next restart goes back to. It must
        // then have its whole length before it, and not 4000 days more.
        First.InsertKey(Rarity.COMMON);
        _host.Restart(TimeSpan.FromDays(-4000));

        double hours = GameData.Instance.GetPrinterRarityData(Rarity.COMMON).TimeToPrintHours;
        Assert.Equal(hours, First.TimeRemaining.TotalHours, precision: 2);
        _host.Restart(TimeSpan.FromHours(hours + 0.01));
        Assert.Equal(PrinterPhase.PrintComplete, First.Phase);
    }

    [Fact]
    public void Time_that_was_paid_for_stays_paid_when_the_clock_is_set_back()
    {
        GemsAdd(1000, CurrencySource.DEBUG);
        PrinterKeyAdd(Rarity.UNCOMMON, 2);
        First.InsertKey(Rarity.UNCOMMON);
        First.ReduceTimeBySpendingGems();
        First.ReduceTimeBySpendingGems();
        var left = First.TimeRemaining;
        // Going back 30 hours must neither undo the two paid steps nor add to the time left.
        _host.Restart(TimeSpan.FromHours(-30));
        Assert.Equal(left.TotalHours, First.TimeRemaining.TotalHours, precision: 2);

        // Ends this print to start another: the next one must take its full time, so paid steps
        // belong to one print alone.
        First.ReduceTimeRemaining(left);
        First.Claim();
        First.InsertKey(Rarity.UNCOMMON);
        Assert.Equal(
            GameData.Instance.GetPrinterRarityData(Rarity.UNCOMMON).TimeToPrintHours,
            First.TimeRemaining.TotalHours,
            precision: 2
        );
    }

    [Fact]
    public void A_clock_that_is_set_back_during_a_print_takes_nothing_off_what_is_done()
    {
        First.InsertKey(Rarity.UNCOMMON, isFree: true);
        var whole = First.TimeRemaining;
        DeviceClock.Skip(TimeSpan.FromHours(2));
        Assert.Equal(whole.TotalHours - 2, First.TimeRemaining.TotalHours, precision: 2);

        // Two hours of a three-hour print are done, so one hour is left. Setting the clock back by
        // one hour, and then by nine more, must leave it at one.
        DeviceClock.Skip(TimeSpan.FromHours(-1));
        Assert.Equal(whole.TotalHours - 2, First.TimeRemaining.TotalHours, precision: 2);
        DeviceClock.Skip(TimeSpan.FromHours(-9));
        Assert.Equal(whole.TotalHours - 2, First.TimeRemaining.TotalHours, precision: 2);
    }

    [Fact]
    public void A_clock_that_was_set_back_before_a_print_brings_it_no_further()
    {
        First.InsertKey(Rarity.UNCOMMON, isFree: true);
        var whole = First.TimeRemaining;
        DeviceClock.Skip(whole);
        First.Claim();
        // The clock now stands before the end of the first print. The new one must still begin
        // with its full time, with nothing carried over from the one that was claimed.
        DeviceClock.Skip(TimeSpan.FromHours(-1));
        First.InsertKey(Rarity.UNCOMMON, isFree: true);
        Assert.Equal(whole.TotalHours, First.TimeRemaining.TotalHours, precision: 2);
    }

    [Fact]
    public void A_server_that_corrects_the_clock_brings_no_print_forward()
    {
        First.InsertKey(Rarity.UNCOMMON, isFree: true);
        var whole = First.TimeRemaining;
        // The answer carries the time of now in its Date header, fixed before the clock is set
        // back. After the restart the server is therefore two hours ahead of the device.
        using var server = new OddServer($"HTTP/1.1 204 No Content\r\nDate: {DeviceClock.UtcNow:r}", []);
        _host.Restart(TimeSpan.FromHours(-2));
        // Has to be registered before the first scene loads, so that the start finds this server's
        // address.
        AssetLibrary.Register(nameof(PublisherPages), () => new PublisherPages { TimeServer = server.Address });
        DataConsent.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.PlayUntil(() => server.Requests > 0));
        _host.PutAway(TimeSpan.FromSeconds(1));
        Assert.True(_host.PlayUntil(static () => InternetTime.ServerLead is not null));
        Assert.Equal(whole.TotalHours, First.TimeRemaining.TotalHours, precision: 2);

        // Another two hours back make the server lead about four hours. Waiting for more than
        // three makes sure that the lead was measured anew and is not the old one of two.
        _host.PutAway(TimeSpan.FromHours(-2));
        Assert.True(_host.PlayUntil(static () => InternetTime.ServerLead > TimeSpan.FromHours(3)));
        Assert.Equal(whole.TotalHours, First.TimeRemaining.TotalHours, precision: 2);

        // The second step undoes the first, and the time left has to hold after each of them.
        foreach (int hours in (int[])[-2, 2])
        {
            DeviceClock.Skip(TimeSpan.FromHours(hours));
            Assert.Equal(whole.TotalHours, First.TimeRemaining.TotalHours, precision: 2);
        }
    }

    /// <summary>
    /// The bare case takes both defaults: the clock is set back while the game runs and goes on.
    /// The others set it back while the game is put away, or kill the game one frame later.
    /// </summary>
    [Theory]
    [InlineData]
    [InlineData(true)]
    [InlineData(false, true)]
    public void A_server_that_is_first_reached_after_the_clock_was_set_back_brings_no_print_forward(
        bool wasPutAway = false,
        bool wasKilled = false
    )
    {
        First.InsertKey(Rarity.UNCOMMON, isFree: true);
        var whole = First.TimeRemaining;
        using var server = new OddServer($"HTTP/1.1 204 No Content\r\nDate: {DeviceClock.UtcNow:r}", []);
        if (wasPutAway)
            _host.PutAway(TimeSpan.FromHours(-2));
        else
            DeviceClock.Skip(TimeSpan.FromHours(-2));
        Assert.Equal(whole.TotalHours, First.TimeRemaining.TotalHours, precision: 2);
        _host.Frame();
        if (wasKilled)
            _host.Kill();

        // The address must be in place before the proxy starts the service. Until then no server
        // was asked, so the print had to cope with the clock alone.
        Service<InternetTime>.Required.TimeServer = server.Address;
        new SceneObject("Time").Add<InitialisationProxy>().TargetScript = Service<InternetTime>.Required;
        Assert.True(_host.PlayUntil(static () => InternetTime.ServerLead is not null));
        Assert.Equal(whole.TotalHours, First.TimeRemaining.TotalHours, precision: 2);
    }

    [Fact]
    public void A_print_takes_longer_after_a_reduction_below_zero()
    {
        First.InsertKey(Rarity.UNCOMMON, isFree: true);
        var whole = First.TimeRemaining;
        // Taking away minus two hours adds two, even beyond the full length of the print.
        First.ReduceTimeRemaining(TimeSpan.FromHours(-2));
        Assert.Equal(whole.TotalHours + 2, First.TimeRemaining.TotalHours, precision: 2);
    }

    [Fact]
    public void Printers_and_time_cost_gems()
    {
        var second = PlayersPrinters.Printers[1];
        Assert.False(second.Unlock());
        GemsAdd(1000, CurrencySource.DEBUG);
        double gems = Gems;
        Assert.True(second.Unlock());
        // Unlocking again is refused and costs nothing: the sum below takes off one price.
        Assert.False(second.Unlock());
        gems -= GameData.Instance.PrinterUnlockGemCosts[1];
        Assert.Equal(gems, Gems);
        // Prices go by the printer's index, so with printer 1 open the next price is the one at
        // index 2.
        Assert.Equal(GameData.Instance.PrinterUnlockGemCosts[2], PlayersPrinters.PriceToUnlockNextPrinter.Amount);

        Assert.False(second.ReduceTimeBySpendingGems());
        PrinterKeyAdd(Rarity.UNCOMMON, 1);
        second.InsertKey(Rarity.UNCOMMON);
        var data = GameData.Instance.GetPrinterRarityData(Rarity.UNCOMMON);
        int steps = 0;
        // Ends when the print is complete, as nothing is left to shorten. A print of 3 hours with
        // 60 minutes a step takes 3 steps, each at the full price.
        while (second.ReduceTimeBySpendingGems())
            steps++;
        Assert.Equal(data.TimeToPrintHours * 60 / data.MinutesToReduceBySpendingGems, steps);
        Assert.Equal(gems - steps * data.GemCostToReduceTime, Gems);
        Assert.Equal(PrinterPhase.PrintComplete, second.Phase);
    }

    [Fact]
    public void Boxes_keep_to_their_budget_and_the_player_has_what_they_show()
    {
        foreach (var rarity in Enum.GetValues<Rarity>())
        {
            var data = GameData.Instance.GetPrinterRarityData(rarity);
            // Gems and weapons are counted anew for each rarity, since boxes from earlier turns
            // have already added to them.
            double before = Gems;
            int weapons = OwnedWeapons.GetNumOwnedWeapons();
            PrinterKeyAdd(rarity, 1);
            First.InsertKey(rarity);
            // A day has to be enough for each rarity: Claim gives nothing before the end, and the
            // count below must be at least 1.
            First.ReduceTimeRemaining(TimeSpan.FromDays(1));
            var content = First.Claim();

            // A box may hold one reward more than MaxNumRewards.
            Assert.InRange(content.Count, 1, data.MaxNumRewards + 1);
            Assert.Equal(content.Where(static reward => reward.Kind == RewardKind.Gems).Sum(static reward => reward.Amount), Gems - before);
            Assert.Equal(
                content.Count(static reward => reward.Kind.Name.StartsWith("WEAPON", StringComparison.Ordinal)),
                OwnedWeapons.GetNumOwnedWeapons() - weapons
            );
        }
    }

    [Fact]
    public void A_full_armoury_gets_no_weapons_from_boxes()
    {
        // Fills the armoury to its limit first, so there is no room left when the box is opened.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory);
        PrinterKeyAdd(Rarity.LEGENDARY, 1);
        First.InsertKey(Rarity.LEGENDARY);
        First.ReduceTimeRemaining(TimeSpan.FromDays(1));
        Assert.DoesNotContain(First.Claim(), static reward => reward.Kind.Name.StartsWith("WEAPON", StringComparison.Ordinal));
    }

    [Fact]
    public void A_time_warp_brings_the_coins_of_all_tracks_and_moves_the_printers_on()
    {
        // Ships on two tracks, so that coins from the shown track alone would fall short of the
        // sum.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        MergeGrid.Of(TrackId.QUORMANT)[0] = new(ItemId.SHIP_13, MergeSlotState.InPlay);
        PrinterKeyAdd(Rarity.UNCOMMON, 1);
        First.InsertKey(Rarity.UNCOMMON);
        double before = Coins;

        var warp = TimeWarp.Do(TimeSpan.FromHours(2));
        // Two hours are 7200 seconds, each paid at the rate of all grids together.
        Assert.Equal(7200 * Earnings.GetSumOfEarningsPerSecondForAllGrids(), Coins - before, tolerance: 0.01);
        // What the warp foretells for the print must be what the printer then shows: 3 hours less
        // 2 leave 1.
        Assert.Equal(warp.Prints[0].GetLeftAfter(warp.Duration).TotalHours, First.TimeRemaining.TotalHours, precision: 2);
        Assert.Equal(1, First.TimeRemaining.TotalHours, precision: 2);

        // Two hours are more than the one that is left, and the print simply ends.
        TimeWarp.Do(TimeSpan.FromHours(2));
        Assert.Equal(PrinterPhase.PrintComplete, First.Phase);
    }
}
