using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class BooleanStateRequestsTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly List<bool> _applied = [];
    private readonly BooleanStateRequests _requests;
    private bool _state;

    public BooleanStateRequestsTests() =>
        _requests = new BooleanStateRequests(
            "Test",
            state =>
            {
                _state = state;
                _applied.Add(state);
            },
            () => _state
        );

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_highest_priority_wins_and_a_tie_is_off()
    {
        _requests.RequestState(true, "low", 0, true);
        _requests.RequestState(true, "high", 1, false);
        Assert.False(_state);

        _requests.RequestState(false, "high");
        Assert.True(_state);

        _requests.RequestState(true, "tie", 0, false);
        Assert.False(_state);
    }

    [Fact]
    public void The_state_is_only_applied_when_it_changes()
    {
        _requests.RequestState(true, "a");
        _requests.RequestState(true, "a");
        _requests.RequestState(true, "b");
        _requests.RequestState(false, "a");
        Assert.Equal([true], _applied);

        _requests.Clear();
        Assert.Equal([true, false], _applied);
    }

    [Fact]
    public void A_destroyed_source_lets_go_of_the_state()
    {
        var screen = new SceneObject("screen");
        _requests.RequestState(true, screen);
        screen.Destroy();
        _host.Frame();

        Assert.False(_state);
    }
}
