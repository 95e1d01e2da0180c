using Quennarvolt.Content;
using Quennarvolt.Content.Races.Results;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>What the pages after a round make of the reasons for its result.</summary>
public sealed class ReasonTextTests : IDisposable
{
    private static readonly Hits Missiles = new(3.1f, WeaponType.MISSILE, 7);

    private readonly HeadlessHost _host = new(GameContent.Register);

    public static TheoryData<float, Reason[], string> Results =>
        new()
        {
            { 2.9f, [Missiles], "Missiles: 7 × hit, 3.10 s gained" },
            { 0.3f, [Missiles], "Missiles: 7 × hit, 3.10 s gained|Gretta made up 2.80 s on the way" },
            {
                0.5f,
                [Missiles, new Hits(-2.2f, WeaponType.BOMB, 3), new Start(0.9f)],
                "Missiles: 7 × hit, 3.10 s gained|Perfect start: 0.90 s gained|Gretta made up 3.50 s on the way"
            },
            { 0.4f, [new Start(-4), Missiles], "Missiles: 7 × hit, 3.10 s gained|You started 4.00 s late|You made up 1.30 s on the way" },
            { -0.9f, [new Start(-4), Missiles], "You started 4.00 s late|Missiles: 7 × hit, 3.10 s gained" },
            {
                -0.9f,
                [new Start(-4), new NeverFired(-1, FireMistake.NotPressed)],
                "You started 4.00 s late|You never fired your weapon|You made up 3.10 s on the way"
            },
            {
                -1,
                [new BetterShip(-2, ShipStat.HANDLING, 101, 113)],
                "Better ship: HANDLING 113, yours 101|Upgrade your ship, or take a better one"
            },
            { -0.2f, [], "" },
        };

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(Results))]
    public void Seconds_that_are_told_add_up_to_the_lead(float secondsAhead, Reason[] reasons, string expected)
    {
        var result = new RoundResult(0, 0, secondsAhead > 0, secondsAhead) { Reasons = reasons };
        Assert.Equal(expected.Split('|'), result.TellReasons("Gretta", lines: 4).Split('\n'));
    }
}
