using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>Somebody who has understood the game opens every crate, merges every pair and buys a ship whenever there is money for it.</summary>
public sealed class FirstTenMinutesTests(ITestOutputHelper output) : IDisposable
{
    private const double SecondsBetweenActions = 0.6;

    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly Dictionary<int, double> _secondsUntilShip = [];
    private double _start;
    private double _secondsUntilMerge;
    private int _merges;
    private int _purchases;

    private static MergeManager Grid => MergeManager._pInstance!;

    private double Seconds => Clock.RealTime - _start;

    public void Dispose() => _host.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void The_first_ten_minutes_bring_something_new_every_minute()
    {
        StartGame();
        output.WriteLine("minute  rank  slots  best ship  merges  bought    coins   coins/s");
        for (int minute = 1; minute <= 10; minute++)
        {
            while (Seconds < minute * 60)
            {
                Act();
                _host.Advance(SecondsBetweenActions);
            }
            output.WriteLine(
                $"{minute, 6}{ControllerProgression._pPlayerLevel, 6}{Grid._mergeSlots.Count(slot => slot._pState != eMergeSlotState.LOCKED), 7}"
                    + $"{_secondsUntilShip.Keys.Max(), 11}{_merges, 8}{_purchases, 8}{ControllerCurrency._pCoins, 9:N0}"
                    + $"{Earnings.GetEarningsPerSecond(eTrackID.VEXHOLT), 10:N0}"
            );
        }
        output.WriteLine("New ships after seconds: " + string.Join(", ", _secondsUntilShip.Select(ship => $"{ship.Key}: {ship.Value:N0}")));

        Assert.InRange(_secondsUntilMerge, 1, 30);
        Assert.InRange(_secondsUntilShip[5], 60, 240);
        Assert.InRange(_secondsUntilShip.Keys.Max(), 8, 11);
        Assert.Empty(_host.Errors);
    }

    private void StartGame()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => Elements.Find("Agree") is { } button && Elements.CanReach(button)));
        _host.Advance(0.5);
        _host.Tap("Agree");
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI._pInstance is { _pIsShowing: true, _pIsTweening: false }));
        _start = Clock.RealTime;
        ControllerProgression._OnShipUnlocked += (_, level) => _secondsUntilShip[level] = Seconds;
        ScreenLayerNavigationPanel._pInstance!._OnBtnQuickBuyPressed += () => _purchases++;
        MergeSlot._OnMerged += _ =>
        {
            _merges++;
            _secondsUntilMerge = _secondsUntilMerge == 0 ? Seconds : _secondsUntilMerge;
        };
    }

    private void Act()
    {
        if (ScreenLevelUp._pInstance!._pIsShowing)
        {
            if (!ScreenLevelUp._pInstance._pIsTweening)
                _host.Tap("ScreenLevelUp/OK");
        }
        else if (Grid.FindDuplicates(notMax: true) is [var one, var other])
            _host.Drag(other.Name, onto: one.Name, seconds: 0.2);
        else if (Array.Find(Grid._mergeSlots, slot => slot._pCrate is { _pHasLanded: true }) is { } crate)
            _host.Tap(crate.Name);
        else if (ScreenLayerNavigationPanel._pInstance!._btnQuickBuy!.IsInteractable)
            _host.Tap("Quick buy");
    }
}
