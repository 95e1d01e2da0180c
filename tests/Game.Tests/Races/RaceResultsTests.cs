/*
 * Loads the results screen in a scene made for each outcome and watches it while points count up,
 * somebody speaks or the player taps. The tests read the live screen through its static Instance,
 * so they first let the host run until it exists. Dispose also checks for logged errors, which
 * makes any of them fail a test that passed otherwise.
 */
using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RaceResultsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    private static ScreenRaceResults Screen => ScreenRaceResults.Instance!;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Who_hurries_the_counting_sees_both_pilots_at_once_and_for_good()
    {
        Scenes.Load($"{nameof(ScreenRaceResults)} won");
        Assert.True(_host.AdvanceUntil(static () => ScreenRaceResults.Instance is { IsShowing: true }));
        _host.Advance(0.4);
        _host.Tap("Continue");
        // Two seconds of checks after the tap, so that a fade still under way can't dim either
        // pilot again.
        for (int i = 0; i < 20; i++)
        {
            _host.Advance(0.1);
            Assert.Equal((1, 1), (Screen.RacerInfoPlayer.Get<FadeGroup>()!.Alpha, Screen.RacerInfoOpponent.Get<FadeGroup>()!.Alpha));
        }
    }

    /// <summary>The cards grow and the result appears beside whoever speaks, and nothing of that is dimmed.</summary>
    [Theory]
    [InlineData("won")]
    [InlineData("lost")]
    public void Who_speaks_meanwhile_stays_in_place_and_leaves_the_result_bright(string outcome)
    {
        Scenes.Load($"{nameof(ScreenRaceResults)} {outcome}");
        Assert.True(_host.AdvanceUntil(static () => ScreenRaceResults.Instance is { IsShowing: true }));
        ScreenCharacterPopup.ShowYsolt(
            tapToContinue: true,
            new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_03, "FTUE_MSG_RACE_2")
        );
        // One frame passes before the speaker's place is taken as the reference. From then on it
        // is compared at each check until the result is decided, together with the dusk layer,
        // which must stay hidden.
        _host.Frame();
        var speaker = ScreenCharacterPopup.Instance!.CurrentPanel.Transform;
        var place = speaker.LocalPosition;
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    Assert.Equal((place, false), (speaker.LocalPosition, ScreenLayerDusk.Instance!.IsShowing));
                    return Screen.IsDecided;
                },
                10
            )
        );
    }

    [Theory]
    [InlineData("won", 1250 + 1180, 980)]
    [InlineData("lost", 0, 230)]
    public void Points_count_up_until_a_tap_and_the_next_one_leads_on(string outcome, int player, int opponent)
    {
        Scenes.Load($"{nameof(ScreenRaceResults)} {outcome}");
        _host.Advance(4);
        // After four seconds the counting must have begun but not ended. For "won" the final sum
        // is 2430 + 980 = 3410, so 1 to 3409 is allowed; for "lost" it is 1 to 229.
        Assert.InRange(Shown(Screen.RacerInfoPlayer) + Shown(Screen.RacerInfoOpponent), 1, player + opponent - 1);
        _host.Tap("Continue");
        // The first tap only completes the numbers and leaves input open; the second one is taken
        // as leading on, which blocks further input.
        Assert.Equal((player, opponent, false), (Shown(Screen.RacerInfoPlayer), Shown(Screen.RacerInfoOpponent), Screen.IsInputBlocked));
        _host.Tap("Continue");
        Assert.True(Screen.IsInputBlocked);

        // The text is formatted for the player's culture, so a separator of thousands must be
        // accepted as well.
        static int Shown(RacerResult racer) => int.Parse(racer.ScoreText.Text, NumberStyles.Number, CultureInfo.CurrentCulture);
    }
}
