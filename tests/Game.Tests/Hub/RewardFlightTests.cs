using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using InitialImpulse = Quennarvolt.Game.Hub.UIReward.InitialImpulse;
using RewardType = Quennarvolt.Game.Hub.UIReward.RewardType;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class RewardFlightTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly List<double> _gains = [];

    public RewardFlightTests()
    {
        ProjectGDPRFacade.GiveConsent();
        Start();
        ControllerCurrency.Gained += (amount, _, source) =>
        {
            if (source == ControllerCurrency.CurrencySource.EVENT)
                _gains.Add(amount);
        };
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(RewardType.COIN, 3, 0.5, 3, 1.5)]
    [InlineData(RewardType.COIN, 120, 10, 50, 1200)]
    [InlineData(RewardType.GEM, 5, 1.4, 5, 7)]
    [InlineData(RewardType.SHARD, 130, 1, 50, 130)]
    public void The_whole_amount_arrives_icon_by_icon(RewardType type, double count, double value, int icons, double total)
    {
        Fly(type, count, value);
        Assert.Empty(_gains);
        _host.Advance(0.8);
        Assert.Equal(icons, _gains.Count);
        Assert.Equal(total, _gains.Sum(), 1e-9);
        if (type != RewardType.COIN)
            Assert.All(_gains, gain => Assert.Equal(Math.Round(gain), gain));
    }

    [Fact]
    public void Nothing_is_lost_when_the_hub_is_left_or_the_game_closed_during_a_flight()
    {
        Fly(RewardType.GEM, 4, 1);
        ScreenMainUI.Instance!.RemoveLayer(ScreenLayerReward.Instance);
        Assert.Equal(4, _gains.Sum());
        _host.Advance(2);
        Fly(RewardType.GEM, 4, 1);
        Assert.Equal(8, _gains.Sum());

        ScreenMainUI.Instance.AddLayer(ScreenLayerReward.Instance);
        _host.Advance(0.5);
        double before = ControllerCurrency.Gems;
        Fly(RewardType.GEM, 4, 1);
        _host.Advance(0.2);
        _host.Restart();
        Start();
        Assert.Equal(before + 4, ControllerCurrency.Gems);
    }

    private void Start()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false }));
    }

    private static void Fly(RewardType type, double count, double value) =>
        ScreenLayerReward.CreateUIRewardsFloatToTop(
            type,
            count,
            new Vector2(300, 400),
            value,
            RewardSource.EVENT,
            InitialImpulse.Explode,
            playAudio: false
        );
}
