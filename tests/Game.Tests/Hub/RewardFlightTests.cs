using System.Numerics;
using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using eInitialImpulse = Quennarvolt.Game.Hub.UIReward.eInitialImpulse;
using eRewardType = Quennarvolt.Game.Hub.UIReward.eRewardType;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class RewardFlightTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly List<double> _gains = [];

    public RewardFlightTests()
    {
        ProjectGDPRFacade.GiveConsent();
        Start();
        ControllerCurrency._OnGained += (amount, _, source) =>
        {
            if (source == ControllerCurrency.ECurrencySource.EVENT)
                _gains.Add(amount);
        };
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(eRewardType.COIN, 3, 0.5, 3, 1.5)]
    [InlineData(eRewardType.COIN, 120, 10, 50, 1200)]
    [InlineData(eRewardType.GEM, 5, 1.4, 5, 7)]
    [InlineData(eRewardType.SHARD, 130, 1, 50, 130)]
    public void The_whole_amount_arrives_icon_by_icon(eRewardType type, double count, double value, int icons, double total)
    {
        Fly(type, count, value);
        Assert.Empty(_gains);
        _host.Advance(0.8);
        Assert.Equal(icons, _gains.Count);
        Assert.Equal(total, _gains.Sum(), 1e-9);
        if (type != eRewardType.COIN)
            Assert.All(_gains, gain => Assert.Equal(Math.Round(gain), gain));
    }

    [Fact]
    public void Nothing_is_lost_when_the_hub_is_left_or_the_game_closed_during_a_flight()
    {
        Fly(eRewardType.GEM, 4, 1);
        ScreenMainUI._pInstance!.RemoveLayer(ScreenLayerReward._pInstance);
        Assert.Equal(4, _gains.Sum());
        _host.Advance(2);
        Fly(eRewardType.GEM, 4, 1);
        Assert.Equal(8, _gains.Sum());

        ScreenMainUI._pInstance.AddLayer(ScreenLayerReward._pInstance);
        _host.Advance(0.5);
        double before = ControllerCurrency._pGems;
        Fly(eRewardType.GEM, 4, 1);
        _host.Advance(0.2);
        _host.Restart();
        Start();
        Assert.Equal(before + 4, ControllerCurrency._pGems);
    }

    private void Start()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI._pInstance is { _pIsShowing: true, _pIsTweening: false }));
    }

    private static void Fly(eRewardType type, double count, double value) =>
        ScreenLayerReward.CreateUIRewards_FloatToTop(
            type,
            count,
            new Vector2(300, 400),
            value,
            eRewardSource.EVENT,
            eInitialImpulse.EXPLODE,
            playAudio: false
        );
}
