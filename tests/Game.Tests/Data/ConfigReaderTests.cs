using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class ConfigReaderTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_configuration_reaches_marked_members_however_deep_they_lie_and_no_others()
    {
        var team = new Team();
        ConfigReader.ConfigureObject(
            "Team",
            team,
            JsonNode
                .Parse(
                    """
                    {
                      "best": {"speed": 5.5, "Secret": 9, "day": "friday"},
                      "engine": {"power": 7},
                      "pilots": [{"speed": 2, "day": "9"}, 3, {"speed": -1}, {"speed": 8}],
                      "engines": [{"power": 4}],
                      "laps": [3.7, "x", 9, 10],
                      "wins": -0.5,
                      "nobody": {"speed": 1}
                    }
                    """
                )!
                .AsObject()
        );

        Assert.Equal((5.5f, 1, DayOfWeek.Friday), (team.Best.Speed, team.Best.Secret, team.Best.Day));
        Assert.Equal((7, 4), (team.Engine.Power, team.Engines[0].Power));
        Assert.Equal([2, 1, 1], team.Pilots.Select(static pilot => pilot.Speed));
        Assert.Equal(DayOfWeek.Sunday, team.Pilots[0].Day);
        Assert.Equal([3, 2, 9], team.Laps);
        Assert.Equal(0, team.Wins);
        Assert.Null(team.Nobody);
        Assert.Equal("[RemoteConfigFacade] Invalid value: var='Team.Pilots[2].Speed', min=0, new=-1", Assert.Single(_host.Errors));
    }

    [Fact]
    public void An_entry_of_a_list_reaches_a_member_within_another_one()
    {
        var team = new Team();
        var values = new ConfigurableValues("Team", team);
        values.Set("best.speed", JsonValue.Create(5.5f));
        values.Set("engine.power", JsonValue.Create(7));
        values.Set("laps[1]", JsonValue.Create(9));
        Assert.Equal((5.5f, 7, 9), (team.Best.Speed, team.Engine.Power, team.Laps[1]));
        Assert.Equal([false, false, true], new[] { "speed", "best.Secret", "best" }.Select(values.Has));
    }

    [Theory]
    [InlineData("""{"best": {"speed": 2}}""")]
    [InlineData("""{"engine": {"power": 2}}""")]
    [InlineData("""{"pilots": [{}, {"day": "friday"}]}""")]
    [InlineData("""{"laps": [1, 3]}""")]
    public void Only_the_first_of_two_equal_configurations_changes_anything(string configuration)
    {
        var team = new Team();
        var data = JsonNode.Parse(configuration)!.AsObject();
        Assert.Equal((true, false), (ConfigReader.ConfigureObject("Team", team, data), ConfigReader.ConfigureObject("Team", team, data)));
    }

    private sealed class Team
    {
        [Configurable("best")]
        public Pilot Best { get; } = new();

        [Configurable("engine")]
        public Engine Engine { get; private set; }

        [Configurable("pilots")]
        public Pilot[] Pilots { get; } = [new(), new(), new()];

        [Configurable("engines")]
        public List<Engine> Engines { get; } = [default];

        [Configurable("laps")]
        public int[] Laps { get; private set; } = [1, 2, 3];

        [Configurable("wins", 0)]
        public int Wins { get; private set; } = 1;

        [Configurable("nobody")]
        public Pilot? Nobody { get; private set; }
    }

    private sealed class Pilot
    {
        [Configurable("speed", 0)]
        public float Speed { get; private set; } = 1;

        [Configurable("day")]
        public DayOfWeek Day { get; private set; }

        public int Secret { get; private set; } = 1;
    }

    private struct Engine
    {
        [Configurable("power")]
        public int Power { get; private set; }
    }
}
