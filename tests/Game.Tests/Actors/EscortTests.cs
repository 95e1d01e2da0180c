/*
 * Pins down the speed factor with which a ship closes or opens the gap to its desired distance.
 */
using Quennarvolt.Game.Actors.Ai;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class EscortTests
{
    /// <summary>
    /// Distance minus desired decides: 0 gives 1, 5 gives 1.25 and -5 gives 0.75, while 13 and -15
    /// end at the limits 1.5 and 0.5. Without a distance, isAttacker picks the limit.
    /// </summary>
    [Theory]
    [InlineData(-5, -10, 1.25f)]
    [InlineData(-25, -10, 0.5f)]
    [InlineData(3, -10, 1.5f)]
    [InlineData(15, 10, 1.25f)]
    [InlineData(10, 10, 1)]
    [InlineData(5, 10, 0.75f)]
    [InlineData(-3, 10, 0.5f)]
    [InlineData(null, 10, 1.5f, true)]
    [InlineData(null, -10, 0.5f)]
    public void A_ship_keeps_its_distance_by_its_speed(int? distance, int desired, float speed, bool isAttacker = false) =>
        Assert.Equal(speed, BehaveMoveShipQte.SpeedFor(distance, desired, isAttacker), 0.001f);
}
