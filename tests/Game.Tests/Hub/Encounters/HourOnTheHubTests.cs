/*
 * Plays an hour of random taps on the hub and checks that no error came up and that the coins add
 * up. RestlessPlayer acts on the host while HubWatcher, on an object that outlives changes of
 * scene, checks each frame and keeps the books. Its totals are compared once the hour is over.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;
using Xunit.Abstractions;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

public sealed class HourOnTheHubTests(ITestOutputHelper output) : IDisposable
{
    private const double SecondsBetweenPauses = 600;

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void In_an_hour_of_random_taps_nothing_gets_in_the_way_of_anything_and_every_coin_has_a_reason()
    {
        (SamplePlayer.Racer with { Rank = 7, BestShip = ItemId.SHIP_05, Coins = 20_000 }).Create();
        // Stops before NUM_WEAPONS, which only marks the end of the list.
        for (var weapon = WeaponType.MISSILE; weapon < WeaponType.NUM_WEAPONS; weapon++)
            OwnedWeapons.AddOwnedWeapons(weapon, level: 1, count: 1);
        _host.StartOnHub();
        var player = new RestlessPlayer(_host, seed: 3);
        var watcher = new SceneObject(nameof(HubWatcher)).Add<HubWatcher>();
        watcher.Object.KeepAcrossScenes();
        // The watcher needs the last button to tell a prize that was taken from one that was left.
        watcher.Pressed = () => player.Pressed;

        double nextPause = SecondsBetweenPauses;
        // The first error ends the run early, so that the report stays close to its cause.
        for (double end = Clock.RealTime + 3600; Clock.RealTime < end && !_host.Errors.Any(); player.Act())
            if (Clock.RealTime > nextPause)
            {
                nextPause += SecondsBetweenPauses;
                _host.PutAway(TimeSpan.FromMinutes(20));
            }
        _host.Advance(3);
        foreach (var (what, count) in watcher.Counts)
            output.WriteLine($"{count} x {what}");
        _host.AssertNoErrors();
        watcher.CheckCoins();
        Assert.InRange(watcher.GainedFrom(CurrencySource.QUICK_TIME), watcher.Duels.Least * 0.999, watcher.Duels.Most * 1.001);
        // The small fixed part keeps the tolerance above zero when no coin prize was taken.
        Assert.Equal(watcher.Prizes, watcher.GainedFrom(CurrencySource.SPY_SHIP), watcher.Prizes * 1e-9 + 1e-6);
        CurrencySource[] sources =
        [
            CurrencySource.IDLE_INCOME,
            CurrencySource.OFFLINE_EARNINGS,
            CurrencySource.SPY_SHIP,
            CurrencySource.QUICK_TIME,
            CurrencySource.PREMIUM_STORE,
            CurrencySource.ACHIEVEMENT,
            CurrencySource.TROPHY_ROAD,
            CurrencySource.NEW_TRACK_BONUS,
        ];
        // Coins from any source outside the list fail the test.
        Assert.Empty(watcher.Sources.Except(sources));
        // Each of these must happen at least three times, or a run in which little happened would
        // pass.
        foreach (string what in (string[])["shot by hand", "shot in a duel", "golden ship shot", "new rank", "offline earnings"])
            Assert.True(watcher.Counts.GetValueOrDefault(what) > 2, $"Too few: {what}");
    }
}
