using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the shop, which has a gift every day.</summary>
internal sealed class StoreLesson() : FeatureLesson(LessonId.Store, Feature.PREMIUM_STORE)
{
    protected override IEnumerator Teach()
    {
        var (shop, thanks) = (ScreenPremiumStore.Instance!, ScreenStorePostPurchasePopup.Instance!);
        yield return LeadTo(
            Feature.PREMIUM_STORE,
            (YSOLT_ROUND_NEUTRAL, "FTUE_MSG_STORE_1"),
            rest: 1,
            staysDark: DailyDeals.IsGiftWaiting,
            restsBright: true
        );
        if (!DailyDeals.IsShownGiftWaiting)
        {
            yield return Say((YSOLT_LARGE_JUMPING, "FTUE_MSG_STORE_2"));
            yield break;
        }
        StoreWay.Open(StoreGoal.Gift);
        // The shop scrolls there in its next frame. The trainer then finds a place beside the gift.
        yield return null;
        ShowSpotlight(FindGift);
        yield return SayAt(
            YSOLT_LARGE_JUMPING,
            "FTUE_MSG_STORE_2",
            PointAt(FindGift, static () => !DailyDeals.IsShownGiftWaiting || ScreenMessagePopup.Instance!.IsShowing)
        );
        // The armoury may have no room for it. Then the gift waits, but not the lesson.
        if (DailyDeals.IsShownGiftWaiting)
            yield break;
        MarkAsCompleted();
        yield return Arrival(thanks);
        yield return Exit(thanks);
        yield return LeadBack(shop);

        Component? FindGift() =>
            FindButton(Array.Find(shop.Shelves, static shelf => shelf.Section == StoreSection.Daily)!, "Price").OrNone()?.Rect.ParentRect;
    }
}
