/*
 * Unlocks the trainer's card, leads to the collection, has the player open that card and close it
 * again, and then leads back.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Platform.Interface;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the card collection, for which the trainer gives the player her own card.</summary>
internal sealed class CardCollectionLesson() : FeatureLesson(LessonId.CardCollection, Feature.CARD_COLLECTION)
{
    private static ScreenCardCollection Collection => ScreenCardCollection.Instance!;

    protected override IEnumerator Teach()
    {
        CollectedCards.UnlockCard(CardId.YSOLT);
        yield return LeadTo(Feature.CARD_COLLECTION, (YSOLT_POSE_05, "FTUE_MSG_CARDS_1"), look: 2, isHandAtOnce: true, staysDark: true);
        // The collection may be on another group's page, where the card has no slot to point at;
        // the page whose group contains it is shown instead.
        if (!FindCard())
            Collection.ShowPage(Array.Find(Collection.Pages, static page => page.Group.CardsInGroup.Contains(CardId.YSOLT))!);
        yield return PointAt(FindCard, static () => ScreenCardPopup.Instance!.IsShowing);
        yield return Exit(ScreenCardPopup.Instance!);
        yield return SayLast(Collection, (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_CARDS_2"));
        yield return LeadBack(Collection);
    }

    /// <summary>
    /// Slots count from one: index 2 is "Slot 3". A group without the card gives "Slot 0", and
    /// Teach takes a missing button as the sign to change the page.
    /// </summary>
    private static Button? FindCard() =>
        FindButton(Collection.CardGrid, $"Slot {Array.IndexOf(Collection.CurrentGroup.CardsInGroup, CardId.YSOLT) + 1}");
}
