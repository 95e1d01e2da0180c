/*
 * Checks how requests from several sources are settled into one on or off state. The highest
 * priority decides, a conflict at that priority falls to the default, and withdrawing a request
 * lets the remaining ones decide again. The fixture passes in a setter that records each
 * application and a getter that reads the state back; other tests leave both out and read IsOn.
 */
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

        // "low" and "tie" now want opposite states at priority 0, so the default decides, which is
        // off here.
        _requests.RequestState(true, "tie", 0, false);
        Assert.False(_state);
    }

    [Fact]
    public void The_state_is_only_applied_when_it_changes()
    {
        _requests.RequestState(true, "a");
        _requests.RequestState(true, "a");
        _requests.RequestState(true, "b");
        // "b" still asks for on, so withdrawing "a" changes nothing and the setter has run once
        // for four calls.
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
        // The source never withdraws its request; the frame after its destruction is enough to
        // drop it.
        _host.Frame();

        Assert.False(_state);
    }

    [Fact]
    public void Without_requests_and_in_a_conflict_the_default_holds()
    {
        var gifts = new BooleanStateRequests("Gifts", defaultState: true);
        Assert.True(gifts.IsOn);
        gifts.RequestState(true, "a", wantState: false);
        Assert.False(gifts.IsOn);
        // "a" and "b" contradict each other at equal priority, so the default of true holds. Both
        // requests remain, which is why the new default below turns the state off at once.
        gifts.RequestState(true, "b", wantState: true);
        Assert.True(gifts.IsOn);
        gifts.SetDefaultState(false);
        Assert.False(gifts.IsOn);
    }

    [Fact]
    public void The_owner_says_what_makes_two_requests_the_same()
    {
        var state = new BooleanStateRequests(
            "Both",
            requestIdFields: BooleanStateRequests.RequestField.Source | BooleanStateRequests.RequestField.State
        );
        BooleanStateRequests.Context source = new("one"),
            namesake = new("one");
        state.RequestState(true, source, wantState: true);
        state.RequestState(true, source, wantState: false);
        state.RequestState(true, namesake, wantState: false);
        // With the state as part of the identity, the second call adds a request where it would
        // otherwise replace the first.
        Assert.Equal(3, state.Requests.Count);
        state.RequestState(false, source, wantState: false);
        Assert.Equal([(source, true), (namesake, false)], state.Requests.Select(static request => (request.Source, request.State)));
    }
}
