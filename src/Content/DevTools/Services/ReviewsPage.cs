using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Reviews;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Whether the player likes the game, and says so to others.</summary>
internal static class ReviewsPage
{
    public static DeveloperPage Make()
    {
        IReviewSystem? replaced = null;
        string lastResult = "";
        return new(
            "star",
            "Reviews",
            () =>
                [
                    new(
                        "The player",
                        new FactRow("Likes the game", static () => InAppReviewFacade.IsSatisfied is { } isSatisfied ? isSatisfied ? "yes" : "no" : "not asked"),
                        new ActionRow("Forget the answer", static () => InAppReviewFacade.IsSatisfied = null)
                    ),
                    new(
                        "DUMMY IN-APP REVIEW",
                        new FlagRow("Takes the reviews", static () => InAppReviewFacade.System is DummyReviews, Switch),
                        new FactRow("Offer Response", static () => $"{DummyReviews.LastOfferResponse}"),
                        new ActionRow("Reset Offer Response", DummyReviews.ResetOfferResponse)
                    ),
                    new(
                        "Try it",
                        new ActionRow("Ask for a review", () => InAppReviewFacade.CheckRequestReview(result => lastResult = $"{result}"))
                        {
                            State = () => lastResult,
                            LeavesMenu = true,
                        }
                    ),
                ]
        );

        void Switch(bool isOn)
        {
            var other = isOn ? InAppReviewFacade.System : replaced;
            (InAppReviewFacade.System, replaced) = (isOn ? new DummyReviews() : other, other);
        }
    }
}
