/*
 * Plays the lesson about the store and its daily gift under awkward conditions: a new day, a press
 * in the dark, a gift already taken and a full armoury. Tests that need a certain deal prepare
 * DailyDeals after BeginWith and before the player acts.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class StoreLessonTests : TaughtGame
{
    [Fact]
    public void Who_takes_the_gift_after_midnight_is_led_home_and_not_to_something_for_gems()
    {
        BeginWith(LessonId.Store);
        PlayUntil(static () => ScreenPremiumStore.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        // The day changes while the hand is already pointing, so the lesson has to cope with deals
        // other than those it began with.
        Host.PutAway(TimeSpan.FromDays(1));
        Learn(LessonId.Store);
    }

    [Fact]
    public void Who_has_called_the_trainer_back_by_a_press_in_the_dark_can_still_leave()
    {
        BeginWith(LessonId.Store);
        PlayUntil(static () => ScreenPremiumStore.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        Assert.False(ScreenCharacterPopup.Instance!.IsSpeaking);
        Host.TapAt(new(20, 20));
        Host.Advance(2);
        Assert.True(ScreenCharacterPopup.Instance.IsSpeaking);
        // The first step back only silences the trainer; the second leaves the store.
        GoBack();
        Assert.False(ScreenCharacterPopup.Instance.IsSpeaking);
        GoBack();
        Assert.True(ScreenStack.IsHubUncovered);

        void GoBack()
        {
            Host.Press(Key.Back);
            Host.Advance(2);
        }
    }

    [Fact]
    public void Who_has_taken_the_gift_before_hears_of_it_in_the_light()
    {
        BeginWith(LessonId.Store);
        // The day is checked first, so that the deal marked as sold is one of today's.
        DailyDeals.CheckDay();
        DailyDeals.MarkSold(DailyDeals.Deals[0].Item);
        PlayUntil(static () => ScreenPremiumStore.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        Host.Advance(1);
        Assert.False(ScreenLayerSpotlight.IsOn);
        Learn(LessonId.Store);
    }

    [Fact]
    public void Who_has_no_room_for_the_gift_can_leave_it_there()
    {
        BeginWith(LessonId.Store);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MISSILE, level: 1, GameData.Instance.MaxAllowedWeaponsInInventory);
        var store = GameData.Instance.PremiumStoreData;
        DailyDeals.CheckDay();
        // Makes the gift a missile, which needs room in the armoury that was just filled to its
        // limit.
        SaveData.Set("PS_DAILY_DEALS", ValueKind.Text, store.FindWeapon(WeaponType.MISSILE, Rarity.COMMON)!.Name);
        Learn(LessonId.Store);
        // The lesson is completed although nobody took the gift.
        Assert.True(DailyDeals.IsShownGiftWaiting);
    }
}
