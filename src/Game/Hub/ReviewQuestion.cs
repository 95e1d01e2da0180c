using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Reviews;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// After a victory in the championship, and the cards that it was worth, the player is asked once whether the game is any fun. Whoever
/// says so is asked for a review after later victories.
/// </summary>
public static class ReviewQuestion
{
    private const int WinsBeforeReview = 2;

    private static readonly Saved<int> _championshipRacesWon = Saved.Int("PIAR_NCRW");

    private static bool _wasChampionshipRaceJustWon;

    static ReviewQuestion() => StaticState.OnReset(static () => _wasChampionshipRaceJustWon = false);

    public static void Watch()
    {
        ReviewRequests.Initialize(PublisherPages.Instance.ReviewPage.Length > 0 ? new ReviewPage() : null);
        RaceSession.RaceStarted += static () => _wasChampionshipRaceJustWon = false;
        RaceSession.CupRaceFinished.Add(
            static (_, _, isWon, _) =>
            {
                if (!isWon)
                    return;
                _championshipRacesWon.Value++;
                _wasChampionshipRaceJustWon = true;
            }
        );
    }

    /// <param name="onComplete">What comes next.</param>
    public static void OnRewardBoardClosed(Action onComplete)
    {
        if (!_wasChampionshipRaceJustWon)
            onComplete();
        else if (ReviewRequests.IsSatisfied is not { } isSatisfied)
            CheckSatisfied(onComplete);
        else if (isSatisfied && _championshipRacesWon.Value >= WinsBeforeReview)
            ReviewRequests.CheckRequestReview(_ => onComplete());
        else
            onComplete();
    }

    /// <summary>Asks whether the game is any fun, unless there is an answer already.</summary>
    public static void CheckSatisfied(Action onComplete) =>
        ReviewRequests.CheckSatisfied(
            static onAnswer =>
                ScreenTrainerPopup.Instance!.ShowYesNo(
                    LocalisedTexts.Of("RATETHISAPP_TEXT1"),
                    () => Thank("RATETHISAPP_GOOD", () => onAnswer(true)),
                    () => Thank("RATETHISAPP_BAD", () => onAnswer(false))
                ),
            onComplete
        );

    private static void Thank(string key, Action onRead) => ScreenTrainerPopup.Instance!.Show(LocalisedTexts.Of(key), onClosed: onRead);
}
