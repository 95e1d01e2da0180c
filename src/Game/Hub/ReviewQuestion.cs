using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// After a victory in the championship the player is asked whether the game is any fun, and, if so, after the next one for a
/// review. Each question comes once, and none where there is no page for reviews.
/// </summary>
public sealed class ReviewQuestion : Component
{
    private const int NotAsked = -1;
    private const int NothingMore = 0;
    private const int HasFun = 1;

    private static readonly Saved<int> _answer = Saved.Int("IARFIS", NotAsked);

    private bool _hasJustWon;

    protected override void OnCreated()
    {
        if (PublisherPages.Instance.ReviewPage.Length == 0)
            return;
        ControllerRace.RaceStarted += () => _hasJustWon = false;
        ControllerRace.CupRaceFinished += result => _hasJustWon = result.IsWon;
        HubMoments.Add(HubMoment.ReviewQuestion, () => _hasJustWon && _answer.Value != NothingMore, Ask);
    }

    private void Ask()
    {
        _hasJustWon = false;
        if (_answer.Value == HasFun)
        {
            _answer.Value = NothingMore;
            Ask("RATETHISAPP_TEXT2", static () => Application.OpenPage(PublisherPages.Instance.ReviewPage));
        }
        else
            Ask("RATETHISAPP_TEXT1", static () => _answer.Value = HasFun, static () => _answer.Value = NothingMore);

        static void Ask(string question, Action onYes, Action? onNo = null) =>
            ScreenTrainerPopup.Instance!.ShowYesNo(ScreenBase.Localise(question), onYes, onNo);
    }
}
