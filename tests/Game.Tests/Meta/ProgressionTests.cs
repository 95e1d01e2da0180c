/*
 * Checks that experience, rank, ship prices and unlocked ships follow their rules and outlast a
 * restart. Both tests drive the static ControllerProgression, whose state belongs to the game that
 * the host runs, restart that host and then read the state again.
 */
using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Meta;

public sealed class ProgressionTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Experience_raises_the_rank_by_one_at_most_and_survives_a_restart()
    {
        var ranks = new List<int>();
        ControllerProgression._OnPlayerLevelChanged += ranks.Add;
        long next = GameData._pInstance._pLevelData.GetLevel(2)._pXP;
        ControllerProgression.AddXp(next - 1);
        // The loss has to count: were it ignored, the two gains of next - 1 would add up to 2 *
        // next - 2 and raise the rank.
        ControllerProgression.AddXp(-2 * next);
        ControllerProgression.AddXp(next - 1);
        Assert.Empty(ranks);
        // Ten times the need brings a single rank, and the surplus is dropped: the 3 points added
        // next are all that is left after the restart.
        ControllerProgression.AddXp(10 * next);
        Assert.Equal([2], ranks);
        ControllerProgression.AddXp(3);

        _host.Restart();
        Assert.Equal((2, 3), (ControllerProgression._pPlayerLevel, ControllerProgression._pPlayerXp));
        Assert.True(ControllerProgression._pTryShowScreenLevelUp);
    }

    [Fact]
    public void Bought_ships_get_dearer_and_better_ships_change_the_offer()
    {
        double price = ControllerProgression.GetShipCostQuickBuy(eShipClass.D);
        ControllerProgression.IncreaseShipPurchaseCount(1);
        ControllerProgression.IncreaseShipPurchaseCount(1);
        // 1.44 is 1.2 * 1.2, a fifth more for each of the two purchases.
        Assert.Equal(price * 1.44, ControllerProgression.GetShipCostQuickBuy(eShipClass.D), 1e-6);

        Assert.True(ControllerProgression.UnlockShip(9));
        // Unlocking 5 after 9 changes nothing and returns false, since the highest number counts:
        // 7 is open without a call of its own, 10 is not.
        Assert.False(ControllerProgression.UnlockShip(5));
        Assert.True(ControllerProgression.GetShipUnlocked(7));
        Assert.False(ControllerProgression.GetShipUnlocked(10));
        Assert.InRange(ControllerProgression.GetShipLevelQuickBuy(eShipClass.D), 2, 8);
        _host.Restart();
        Assert.Equal(9, ControllerProgression.GetHighestUnlockedShipLevel());
        Assert.Equal(2, ControllerProgression.GetShipPurchaseCount(1));
    }
}
