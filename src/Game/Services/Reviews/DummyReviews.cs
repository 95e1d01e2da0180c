/*
 * Plays the part of a review service with test dialogs and reports the outcome through the
 * caller's callback. CheckRequestReview turns away requests that can't be asked, Answer saves the
 * button pressed, and End closes the request. The saved answer outlives the request, so NEVER
 * holds until ResetOfferResponse deletes it.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Services.Reviews;

/// <summary>For developers: asks for a review that nobody reads.</summary>
public sealed class DummyReviews : IReviewSystem
{
    private static readonly Saved<int> _lastOfferResponse = Saved.Int("IARSD_LOR", ofDevice: true);

    private bool _isReviewing;

    /// <summary>
    /// Answers are saved as these numbers, from Null as 0 to Never as 3, so reordering the members
    /// would change what a stored answer means.
    /// </summary>
    public enum OfferResponse
    {
        Null,
        Yes,
        No,

        /// <summary>The player isn't asked again.</summary>
        Never,
    }

    public static OfferResponse LastOfferResponse => (OfferResponse)_lastOfferResponse.Value;

    public static void ResetOfferResponse() => _lastOfferResponse.Delete();

    public void CheckRequestReview(Action<ReviewResult> onResult)
    {
        if (LastOfferResponse == OfferResponse.Never)
        {
            onResult(ReviewResult.OkReviewDenied);
            return;
        }
        if (_isReviewing)
        {
            Log.Error("[InAppReviewSystem_Dummy] BeginReviewFlow: Already reviewing");
            onResult(ReviewResult.ErrorReviewSystem);
            return;
        }
        // Stays set through both dialogs, so an overlapping request gets ErrorReviewSystem.
        _isReviewing = true;
        ScreenTestDialog.Instance!.Ask(
            "REVIEW APP?",
            "",
            new("YES", () => Answer(OfferResponse.Yes)),
            new("NO", () => Answer(OfferResponse.No)),
            new("NEVER", () => Answer(OfferResponse.Never))
        );

        void Answer(OfferResponse response)
        {
            _lastOfferResponse.Value = (int)response;
            if (response == OfferResponse.Yes)
                ScreenTestDialog.Instance!.Ask("DUMMY REVIEW", "", new TestAnswer("END", () => End(ReviewResult.OkReviewComplete)));
            else
                End(ReviewResult.OkReviewDenied);
        }

        void End(ReviewResult result)
        {
            // Cleared before the callback, so onResult may start another request at once.
            _isReviewing = false;
            onResult(result);
        }
    }
}
