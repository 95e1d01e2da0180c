using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

public sealed class GoldenShipTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public GoldenShipTests()
    {
        SamplePlayer.Racer.Create();
        new SensiblePlayer(_host).Start();
    }

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    private static ControllerGoldenShip Golden => ControllerGoldenShip.Instance!;

    [Fact]
    public void A_golden_ship_is_shot_and_its_prize_taken()
    {
        WaitFor(() => Golden.IsInPlay, 20);
        WaitFor(() => Golden.Progress > 0.1f, 20);
        _host.Tap("Laser/Moving/Fire");
        WaitFor(() => ScreenGoldenShipClaim.Instance is { IsShowing: true, IsTweening: false }, 12);
        var prize = GoldenShipPrize.Waiting!.Value;
        Assert.Equal(1, Clock.TimeScale);
        _host.Tap("Watch");
        _host.Advance(7);
        _host.Tap("ScreenFakeAd/Close");
        _host.Advance(1);
        Assert.Null(GoldenShipPrize.Waiting);
    }

    private void WaitFor(Func<bool> condition, double seconds) => Assert.True(_host.AdvanceUntil(condition, seconds));
}
