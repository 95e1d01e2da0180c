/*
 * Lets a simulated player play for ten minutes and checks how soon new things come. Listen
 * subscribes to game events, which fill two kinds of records: _firsts keeps the second of each
 * first event for the whole run, while _news, the counters and the longest wait cover one minute.
 * After each minute the test checks the wait and counts quiet minutes, and then WriteDiary prints
 * the records and clears those of the minute.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// The diary of a sensible new player. Read it after each change of the tables:
/// <c>dotnet test tests/Game.Tests --filter FirstTenMinutes --logger "console;verbosity=detailed"</c>
/// </summary>
public sealed class FirstTenMinutesTests(ITestOutputHelper output) : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly Dictionary<string, double> _firsts = [];
    private readonly List<string> _news = [];
    private double _start;
    private double _lastAction;
    private double _longestWait;
    private int _merges;
    private int _purchases;

    private double Seconds => Clock.RealTime - _start;

    public void Dispose() => _host.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void The_first_ten_minutes_bring_something_new_in_nearly_every_minute()
    {
        _host.StartOnHub();
        var player = new SensiblePlayer(_host);
        // The hub has to be open by now, because Listen uses the instance of its navigation panel.
        Listen();
        int quietMinutes = 0;
        for (int minute = 1; minute <= 10; minute++)
        {
            // Act has to move the game clock forward, or this loop would not end.
            while (Seconds < minute * 60)
                player.Act();
            // Includes a wait that is still going on. Its start is kept, so a wait from second 50
            // to 70 counts as 10 in this minute and as 20 in the next.
            NoteWait();
            Assert.InRange(_longestWait, 0, 30);
            // This has to come before WriteDiary, which empties the news.
            quietMinutes += _news.Count == 0 ? 1 : 0;
            WriteDiary(minute);
        }

        Assert.InRange(quietMinutes, 0, 2);
        // If the event did not happen at all, the lookup throws and the test fails as well.
        Assert.InRange(_firsts["merge"], 1, 20);
        Assert.InRange(_firsts["rank 2"], 1, 30);
        Assert.InRange(_firsts["ship 5"], 40, 240);
        Assert.InRange(_firsts["ship 8"], 150, 600);
        Assert.DoesNotContain("ship 12", _firsts.Keys);
        _host.AssertNoErrors();
    }

    private void Listen()
    {
        _start = _lastAction = Clock.RealTime;
        MergeSlot.Merged += _ => Note("merge", ref _merges);
        ScreenLayerNavigationPanel.Instance!.QuickBuyWasPressed += () => Note("purchase", ref _purchases);
        KnownShips.ShipUnlocked += ship =>
        {
            // TryAdd keeps the earliest time if the same key comes again.
            _firsts.TryAdd($"ship {ship.Number}", Seconds);
            _news.Add($"{ship.TeamAndModel} (ship {ship.Number})");
        };
        PilotProgress.PlayerLevelChanged += rank =>
        {
            _firsts.TryAdd($"rank {rank}", Seconds);
            var features = GameData.Instance.LevelData.GetLevel(rank).FeaturesToUnlock;
            _news.Add($"rank {rank}" + (features.Length > 0 ? " opens " + string.Join(" and ", features) : ""));
        };
    }

    /// <summary>
    /// Records a merge or a purchase. Only these end a wait; a new ship or rank is news but no
    /// action.
    /// </summary>
    private void Note(string action, ref int count)
    {
        count++;
        _firsts.TryAdd(action, Seconds);
        // The wait has to be measured before the time of the last action moves, or it would be
        // zero.
        NoteWait();
        _lastAction = Clock.RealTime;
    }

    private void NoteWait() => _longestWait = Math.Max(_longestWait, Clock.RealTime - _lastAction);

    private void WriteDiary(int minute)
    {
        output.WriteLine(
            $"Minute {minute}: {_merges} merges, {_purchases} ships bought, longest wait {_longestWait:0} s; "
                + $"{Wallet.Coins:N0} coins, {Earnings.GetEarningsPerSecond(TrackId.VEXHOLT):N0} a second."
        );
        output.WriteLine(_news.Count > 0 ? "    New: " + string.Join(", ", _news) : "    Nothing new.");
        _news.Clear();
        _merges = _purchases = 0;
        _longestWait = 0;
    }
}
