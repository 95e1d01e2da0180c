/*
 * Checks how RoundResult.TellReasons puts the reasons for a win or defeat into lines of text. No
 * race is flown: each row of Results supplies the lead, the reasons, the greatest number of lines
 * and the expected text, with a bar between the lines. The host is there to register the game's
 * content.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>What the pages after a round make of the reasons for its result.</summary>
public sealed class ReasonTextTests : IDisposable
{
    private static readonly Hits Missiles = new(3.1f, WeaponType.MISSILE, 7);
    private static readonly NeverFired NeverFired = new(-1, FireMistake.NotPressed);

    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// A positive number speaks for the player, a negative one against. In the row with -0.9 the
    /// player has lost, so the missiles at 3.1 and the better ship at 3 are left out. In the row
    /// with 0.4 the late start is told although it cost time, because the player won despite it.
    /// </summary>
    public static TheoryData<float, Reason[], int, string> Results =>
        new()
        {
            { 2.9f, [Missiles, new Start(0.9f), new Hits(-0.3f, WeaponType.BOMB, 3)], 4, "Missiles: 7 hits|Perfect start" },
            { 0.4f, [new Start(-4), Missiles], 4, "Missiles: 7 hits|Despite a late start" },
            { 0.4f, [new Start(-4), Missiles], 1, "Missiles: 7 hits" },
            {
                -0.9f,
                [new Start(-4), Missiles, new BetterShip(3, ShipStat.SPEED, 142, 102), NeverFired, new Hits(-0.3f, WeaponType.BOMB, 1)],
                4,
                "You started late|You never fired your weapon|Bomb: you were hit once"
            },
            {
                -1,
                [new BetterShip(-2, ShipStat.HANDLING, 101, 113), new WeakHits(-0.9f)],
                4,
                "Better ship: HANDLING 113, yours 101|Upgrade your ship, or take a better one|Your weapon had less effect than usual"
            },
            { -0.6f, [new MissedShots(-1, 2, 3)], 4, "2 of your 3 shots missed" },
            { -0.6f, [new NeverHit(-1)], 4, "You never hit" },
            { -0.2f, [], 4, "" },
        };

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(Results))]
    public void What_the_winner_has_won_by_is_told(float secondsAhead, Reason[] reasons, int lines, string expected)
    {
        // The winner follows from the sign of the lead, and a lead of exactly zero would count as
        // lost.
        var result = new RoundResult(0, 0, secondsAhead > 0, secondsAhead) { Reasons = reasons };
        Assert.Equal(expected.Split('|'), result.TellReasons(lines).Split('\n'));
    }
}
