/*
 * Wins two championship races in a headless game and checks that the review page opens only after
 * the second. WinAndAnswerYes does the work: it races, takes the waiting rewards, answers the
 * trainer's popup and travels back to the hub. The second call builds on what the first leaves
 * behind, since ReviewRequests.IsSatisfied decides which dialogue is expected.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Services.Reviews;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class ReviewQuestionTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () =>
    {
        // The page address registered here is the one expected in OpenedPages, so both strings
        // have to change together.
        GameContent.Register();
        AssetLibrary.Register(nameof(PublisherPages), static () => new PublisherPages { ReviewPage = "https://example.org/review" });
    });

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Who_has_fun_is_asked_for_a_review_after_the_next_victory()
    {
        SamplePlayer.Champion.Create();
        _host.StartOnHub();
        WinAndAnswerYes();
        Assert.Empty(_host.OpenedPages);
        WinAndAnswerYes();
        Assert.Equal(["https://example.org/review"], _host.OpenedPages);
    }

    private void WinAndAnswerYes()
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        RaceSession.Choose(cup, cup.Races[4], GameModes.GameMode.Championship);
        RaceSession.Begin([new Racer(ItemId.SHIP_35, 5)]);
        Assert.True(_host.AdvanceUntil(static () => RaceSession.IsRaceInProgress));
        // The opponent's ship can only be slowed once the round exists, hence the wait above. At
        // half speed it leaves the victory to RacingPlayer.
        RaceSession.Round!.OpponentShip!.ActorDataShip.SpeedFactor = 0.5f;
        Assert.True(new RacingPlayer(_host).Race());
        while (RewardPicks.AreWaiting)
            RewardPicks.Take();
        bool isOver = false;
        ReviewQuestion.OnRewardBoardClosed(() => isOver = true);
        Assert.True(_host.AdvanceUntil(static () => ScreenTrainerPopup.Instance is { IsShowing: true, IsTweening: false }));
        Assert.False(isOver);
        // Read before the tap, because the answer may change it. Null means that nothing has been
        // answered yet, and then the trainer replies with a second card.
        bool isFirstQuestion = ReviewRequests.IsSatisfied is null;
        _host.Tap("ScreenTrainerPopup/Popup/Card/Buttons/Yes");
        _host.Advance(1);
        if (isFirstQuestion)
        {
            // The trainer answers.
            Assert.False(isOver);
            _host.Tap("ScreenTrainerPopup/Popup/Card/Buttons/OK");
            _host.Advance(1);
        }
        Assert.True(isOver);
        // Leads back to an uncovered hub, from which the next call can start another race.
        GameModes.Current = GameModes.GameMode.Merge;
        Travel.ToTrack(TrackId.VEXHOLT);
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
    }
}
