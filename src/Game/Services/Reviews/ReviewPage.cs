/*
 * Answers the first review request with a yes/no popup and later ones with OkReviewDenied, told
 * apart by a saved flag; yes reports OkReviewRequested as soon as the page is opened.
 */
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Services.Reviews;

/// <summary>Asks the player once whether to open the publisher's page for reviews.</summary>
public sealed class ReviewPage : IReviewSystem
{
    private static readonly Saved<bool> _hasAsked = Saved.Bool("REVIEW_PAGE_ASKED");

    public void CheckRequestReview(Action<ReviewResult> onResult)
    {
        if (_hasAsked.Value)
        {
            onResult(ReviewResult.OkReviewDenied);
            return;
        }
        // Set before the popup shows, so a player who quits without answering isn't asked again.
        _hasAsked.Value = true;
        ScreenTrainerPopup.Instance!.ShowYesNo(LocalisedTexts.Of("RATETHISAPP_TEXT2"), Open, () => onResult(ReviewResult.OkReviewDenied));

        void Open()
        {
            Application.OpenPage(PublisherPages.Instance.ReviewPage);
            onResult(ReviewResult.OkReviewRequested);
        }
    }
}
