/*
 * Starts a round directly from its scene, without the menus: it loads the scene, gives the Round a
 * second to appear, and asserts that the round accepts both racers.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

internal static class RoundWithoutScreens
{
    /// <param name="scene">Null: a stretch of the first track.</param>
    public static Round StartRound(
        this HeadlessHost host,
        Racer player,
        Racer rival,
        string? scene = null,
        ShipStat countingStat = ShipStat.SPEED
    )
    {
        Scenes.Load(scene ?? SceneNames.Round(TrackId.VEXHOLT));
        host.Advance(1);
        var round = World.FindFirst<Round>()!;
        // The stat is set first, so that it already holds when the round starts.
        round.CountingStat = countingStat;
        Assert.True(round.StartRound(player, rival));
        return round;
    }
}
