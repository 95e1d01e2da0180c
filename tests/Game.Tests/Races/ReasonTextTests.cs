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

    public static TheoryData<float, Reason[], int, string> Results =>
        new()
        {
            { 2.9f, [Missiles], 4, "Missiles: 7 × hit, 3.10 s gained" },
            {
                0.5f,
                [Missiles, new Hits(-2.2f, WeaponType.BOMB, 3), new Start(0.9f)],
                4,
                "Missiles: 7 × hit, 3.10 s gained|Perfect start: 0.90 s gained|Bombs: 3 hits cost you 2.20 s|Ivo gained 1.30 s in the air"
            },
            {
                0.274f,
                [new Hits(1.664f, WeaponType.CANNON, 9), new Start(0.9f), new Hits(-0.314f, WeaponType.MISSILE, 4)],
                3,
                "Cannons: 9 × hit, 1.66 s gained|Perfect start: 0.90 s gained|Ivo gained 2.29 s in the air"
            },
            {
                0.04f,
                [new Hits(-0.93f, WeaponType.CANNON, 6), new Start(0.9f), new BetterShip(0.4f, ShipStat.SPEED, 142, 102)],
                2,
                "Perfect start: 0.90 s gained|Cannons: 6 hits cost you 0.93 s"
            },
            { 0.4f, [new Start(-4), Missiles], 4, "Missiles: 7 × hit, 3.10 s gained|You started 4.00 s late|Ivo lost 1.30 s in the air" },
            {
                0.7f,
                [new Start(0.9f), new Hits(0.48f, WeaponType.MISSILE, 5)],
                3,
                "Perfect start: 0.90 s gained|Missiles: 5 × hit, 0.48 s gained|Ivo gained 0.68 s in the air"
            },
            { -0.9f, [new Start(-4), Missiles], 4, "You started 4.00 s late|Missiles: 7 × hit, 3.10 s gained" },
            { -0.9f, [new Start(-4), NeverFired], 3, "You started 4.00 s late|You never fired your weapon|Ivo lost 3.10 s in the air" },
            {
                -0.9f,
                [new Start(-4), new BetterShip(3, ShipStat.SPEED, 142, 102), NeverFired],
                4,
                "You started 4.00 s late|You never fired your weapon|Better ship: TOP SPEED 142, theirs 102|Ivo lost 3.10 s in the air"
            },
            {
                -0.4f,
                [new Hits(0.93f, WeaponType.SHOCK, 7), new FewHits(0.93f, 1.65f, WeaponType.SHOCK), new Hits(-0.37f, WeaponType.SHOCK, 4)],
                3,
                "Shockwaves: 0.93 s gained, others 1.65|Shockwaves: 4 hits cost you 0.37 s|Ivo gained 0.96 s in the air"
            },
            {
                -1,
                [new BetterShip(-2, ShipStat.HANDLING, 101, 113)],
                4,
                "Better ship: HANDLING 113, yours 101|Upgrade your ship, or take a better one"
            },
            { -0.2f, [], 4, "" },
        };

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(Results))]
    public void The_winners_reasons_come_first_and_all_lines_together_give_the_lead(
        float secondsAhead,
        Reason[] reasons,
        int lines,
        string expected
    )
    {
        var result = new RoundResult(0, 0, secondsAhead > 0, secondsAhead) { Reasons = reasons };
        Assert.Equal(expected.Split('|'), result.TellReasons("Ivo", lines).Split('\n'));
    }
}
