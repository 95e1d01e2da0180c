using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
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
        Assert.Equal(SelectionPhase.Boosts, ScreenSelectShips.Instance!.Loadout.Phase);
    }
}
