/*
 * Plays the championship lesson headlessly and checks what happens when the player leaves it,
 * changes the window size or acts sooner than the trainer expects. Each test sets the lesson up
 * with BeginWith, lets PlayUntil bring the game to a moment that it recognises by the static
 * screen instances, and acts or asserts from there. The order matters, because the screens are
 * read through Instance and must have come up before a test touches them.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class ChampionshipLessonTests : TaughtGame
{
    [Fact]
    public void Who_leaves_the_ship_selection_is_led_there_again_from_the_hub()
    {
        const LessonId lesson = LessonId.Championship;
        BeginWith(lesson);
        PlayUntil(static () => ScreenSelectShips.Instance!.PromptedRound is not null);
        Host.Press(Key.Back);
        Host.Advance(3);
        // AdvanceUntil gives false when the time runs out, so this passes only if no lesson begins
        // for 20 seconds while the player stays away from the hub.
        Assert.False(Host.AdvanceUntil(static () => Lessons.Current is not null, 20));
        Assert.False(Lessons.HasCompleted(lesson));
        ScreenBase.GoToTopLevelMenu();
        PlayUntil(static () => Lessons.Current == lesson);
        Learn(lesson);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void The_trainer_stands_beside_the_sign_that_leads_to_the_first_race(int width, int height)
    {
        Host.Resize(width, height);
        BeginWith(LessonId.Championship);
        PlayUntil(static () => ScreenChampionshipRaceSelect.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        AssertLeftFree(Elements.Find("Go")!);
    }

    [Fact]
    public void The_lesson_about_the_cups_leaves_boosts_to_the_player()
    {
        BeginWith(LessonId.Championship);
        PlayUntil(static () => Lessons.HasCompleted(LessonId.Championship));
        // The loadout is still in its boost phase once the lesson counts as completed, so the
        // choice of boosts hasn't been made for the player.
        Assert.Equal(SelectionPhase.Boosts, ScreenSelectShips.Instance!.Loadout.Phase);
    }

    /// <param name="seconds">Since she has come.</param>
    /// <param name="frameSeconds">On a slow machine the weapon arrives while she is still ducking away.</param>
    [Theory]
    [InlineData(0.15, HeadlessHost.FrameSeconds)]
    [InlineData(1, 0.1)]
    public void Who_takes_a_weapon_as_soon_as_the_trainer_asks_for_one_keeps_it(double seconds, double frameSeconds)
    {
        BeginWith(LessonId.Championship);
        OwnedWeapons.AddOwnedWeapons(WeaponType.MINES, level: 1, count: 1);
        PlayUntil(static () => ScreenSelectShips.Instance is { IsShowing: true, ConfirmButton.IsInteractable: true });
        Host.Advance(1);
        Host.Tap("Confirm");
        Assert.True(Host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }, 1));
        // The frame length changes only once the trainer speaks, so the way there is the same in
        // both cases. At 0.1 seconds a frame, the wait of one second is about ten frames.
        Host.Hands.FrameSeconds = frameSeconds;
        Host.Hands.Wait(seconds);
        var selection = ScreenSelectShips.Instance!;
        Host.DragFromTo(
            Elements.MiddleOf(selection.FindFreeToken(static _ => true)!.Rect),
            Elements.MiddleOf(selection.Slots[^1].NextPlace)
        );
        // The token was dropped on the last slot, and this reads index 2, so the test relies on
        // the third slot being the last one.
        Assert.Equal(WeaponType.MINES, selection.Loadout.Weapons[2]?.Type);
    }
}
