/*
 * Taps through the panel that shows a round's result, using a sample race instead of a flown one.
 * Each test loads the race screen, finishes the sample and hands the current result to the panel,
 * in that order, because the panel and the result come from the screen and the session set up
 * before.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Races;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RoundResultTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>Who still fires at the finish presses on without looking.</summary>
    [Fact]
    public void However_hastily_somebody_presses_the_result_can_be_read()
    {
        Scenes.Load("ScreenRace");
        Assert.True(_host.AdvanceUntil(static () => ScreenRace.Instance is { IsShowing: true }));
        SampleRace.Finish(120, 120);
        var panel = ScreenRace.Instance!.RoundResultPanel;
        int exits = 0;
        panel.Left += () => exits++;
        panel.Show(RaceSession.Current!.GetResultOfCurrentRound()!);
        // Nine taps spread over 0.9 s finish the counting but must not leave the panel yet.
        for (int press = 0; press < 9; press++)
        {
            panel.OnTapped();
            _host.Advance(0.1);
        }
        Assert.Equal((true, 0), (panel.IsCounted, exits));
        // No further tap follows. The panel leaves by itself within the next 0.3 s, and only once
        // in spite of all the taps.
        _host.Advance(0.3);
        Assert.Equal((1, true), (exits, ScreenRace.Instance!.IsInputBlocked));
    }

    [Fact]
    public void A_star_stays_while_the_points_of_a_round_that_went_just_alike_are_counted()
    {
        Scenes.Load("ScreenRace");
        _host.Advance(1);
        SampleRace.Finish(120, 120);
        var panel = ScreenRace.Instance!.RoundResultPanel;
        panel.Show(RaceSession.Current!.GetResultOfCurrentRound()!);
        // The sample already has one earlier result. The tap adds the new one, and the count of 2
        // shows that the earlier one has not been replaced, even though both rounds went alike.
        Assert.Equal(1, panel.Results.Count(static result => result is not null));
        panel.OnTapped();
        Assert.Equal(2, panel.Results.Count(static result => result is not null));
    }
}
