/*
 * Builds the developer page for review requests: it shows and clears the player's answer, starts
 * the two questions and can put DummyReviews in place of the real review system. The local
 * function Switch swaps ReviewRequests.System and, along with it, registers or removes a second
 * page that shows what the made-up system was told. Both sides have to change together, or that
 * page would outlive the system it reports on.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Services.Reviews;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>Whether the player likes the game, and says so to others.</summary>
internal static class ReviewsPage
{
    private const string DummyPageName = "DUMMY IN-APP REVIEW";

    public static DeveloperPage Make()
    {
        // Captured by the rows and by Switch, so both values last as long as the page. Another
        // call of Make starts with a pair of its own.
        IReviewSystem? replaced = null;
        string lastResult = "";
        return new(
            "star",
            "Reviews",
            () =>
                [
                    new(
                        "The player",
                        new FactRow(
                            "Likes the game",
                            static () =>
                                ReviewRequests.IsSatisfied is { } isSatisfied
                                    ? isSatisfied
                                        ? "yes"
                                        : "no"
                                    : "not asked"
                        ),
                        new ActionRow("Forget the answer", static () => ReviewRequests.IsSatisfied = null)
                    ),
                    new(
                        "Who takes them",
                        new FlagRow("Nobody, for developers", static () => ReviewRequests.System is DummyReviews, Switch)
                    ),
                    new(
                        "Try it",
                        new ActionRow("Ask whether the game is any fun", static () => ReviewQuestion.CheckSatisfied(static () => { }))
                        {
                            LeavesMenu = true,
                        },
                        new ActionRow("Ask for a review", () => ReviewRequests.CheckRequestReview(result => lastResult = $"{result}"))
                        {
                            State = () => lastResult,
                            LeavesMenu = true,
                        }
                    ),
                ]
        );

        void Switch(bool isOn)
        {
            if (isOn)
            {
                // Has to be stored before the next line overwrites it, as this is what switching
                // off puts back.
                replaced = ReviewRequests.System;
                ReviewRequests.System = new DummyReviews();
                // Asked first so that a page of this name isn't registered twice.
                if (!DeveloperPages.Has(DummyPageName))
                    DeveloperPages.Register(DummyPage());
            }
            else
            {
                ReviewRequests.System = replaced;
                // Pages are found by name, so this must be the same constant that DummyPage passes
                // as its title.
                DeveloperPages.Unregister(DummyPageName);
            }
        }
    }

    /// <summary>A page of the main menu, which is there as long as the made-up reviews are switched on.</summary>
    private static DeveloperPage DummyPage() =>
        new(
            "star",
            DummyPageName,
            static () =>
                [
                    new(
                        "",
                        new TextRow($"Offer Response: {DummyReviews.LastOfferResponse}"),
                        new ActionRow("Reset Offer Response", DummyReviews.ResetOfferResponse)
                    ),
                ]
        )
        {
            HasRefresh = true,
        };
}
