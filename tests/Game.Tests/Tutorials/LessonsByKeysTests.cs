/*
 * Drives the feature lessons on a simulated host through key presses, mainly the confirm key, and
 * checks what those presses reach. Most tests call BeginWith to set up a lesson, move the clock
 * with Host.Advance or Host.AdvanceUntil, and then read static game state such as Lessons.Current
 * or a screen's Instance. The newcomer test loads the first start-up scene itself and hands the
 * playing to a KeyboardPlayer. Time matters throughout, because a press made too soon after the
 * trainer begins to speak is expected to do nothing.
 */
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class LessonsByKeysTests : TaughtGame
{
    private const double SecondsBetweenKeys = 0.9;

    [Theory]
    [InlineData(LessonId.PilotProfile, true)]
    [InlineData(LessonId.Garage, true)]
    [InlineData(LessonId.Store, true)]
    [InlineData(LessonId.TrackSelection, true)]
    [InlineData(LessonId.ShipUpgrades, false)]
    [InlineData(LessonId.Achievements, false)]
    [InlineData(LessonId.CardCollection, true)]
    public void The_confirm_key_presses_what_is_lit_and_nothing_else(LessonId lesson, bool leadsHome)
    {
        BeginWith(lesson);
        Assert.True(Host.AdvanceUntil(() => Lessons.Current == lesson, 30));
        // Read once the lesson is running, so the comparison at the end covers just what the
        // presses did.
        double gems = Wallet.GetCurrency(CurrencyUnit.GEM);
        // The limit of 90 seconds allows about 100 presses at 0.9 seconds each; a lesson that
        // hangs then fails the completion check below instead of looping on.
        for (double seconds = 0; Lessons.Current == lesson && seconds < 90; seconds += SecondsBetweenKeys)
        {
            Host.Press(Key.Confirm);
            Host.Advance(SecondsBetweenKeys);
        }
        Assert.True(Lessons.HasCompleted(lesson));
        Assert.Equal(leadsHome, ScreenStack.IsHubUncovered);
        // A lesson may give gems, so a higher balance passes and a net loss fails.
        Assert.True(Wallet.GetCurrency(CurrencyUnit.GEM) >= gems);
    }

    [Fact]
    public void Once_the_trainer_has_asked_for_something_one_press_does_it()
    {
        BeginWith(LessonId.PilotProfile);
        Assert.True(Host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }, 30));
        // Half the notice time has passed, so this press comes too early to count.
        Host.Advance(ScreenCharacterPopup.SecondsToNotice / 2);
        Host.Press(Key.Confirm);
        // AdvanceUntil returns false when its time runs out, so this proves that the early press
        // opened nothing for a whole second.
        Assert.False(Host.AdvanceUntil(static () => ScreenPilotProfile.Instance is { IsShowing: true }, 1));
        Host.Press(Key.Confirm);
        Assert.True(Host.AdvanceUntil(static () => ScreenPilotProfile.Instance is { IsShowing: true }, 2));
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.6)]
    public void A_press_behind_the_trainer_counts_however_long_the_key_is_held(double seconds)
    {
        BeginWith(LessonId.RaceMenu, LessonId.ShipSelection);
        for (int press = 0; press < 2; press++)
        {
            Assert.True(Host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }, 30));
            // Half a second beyond the notice time, so both the short and the long press count.
            Host.Advance(ScreenCharacterPopup.SecondsToNotice + 0.5);
            Host.Press(Key.Confirm, seconds);
            Host.Advance(0.5);
        }
        Assert.True(Host.AdvanceUntil(static () => ScreenSelectShips.Instance is { IsShowing: true }, 2));
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1024, 576)]
    public void After_the_first_words_about_achievements_the_reward_is_what_the_confirm_key_collects(int width, int height)
    {
        Host.Resize(width, height);
        BeginWith(LessonId.Achievements);
        // Counts a store visit before the lesson, which gives the confirm key a reward to land on
        // afterwards.
        PlayerDeeds.Count<AchievementVisitTheStore>();
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.Achievements, 30));
        while (Lessons.Current is not null)
        {
            Host.Press(Key.Confirm);
            Host.Advance(SecondsBetweenKeys);
        }
        Host.Advance(1);
        Assert.Equal("Claim", Focus.Current!.Name);
    }

    [Fact]
    public void A_newcomer_without_a_mouse_comes_to_the_first_race_and_keeps_the_gems()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(Host.AdvanceUntil(static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr }));
        double spent = 0;
        // Adds gems spent outside lessons: 50 gems add 50 when no lesson runs, but 0 during one,
        // and other currencies add 0.
        Wallet.Spent += (amount, currency, _) => spent += currency == CurrencyUnit.GEM && Lessons.Current is null ? amount : 0;
        var player = new KeyboardPlayer(Host);
        while (RaceSession.Round is null && Clock.RealTime < 600)
            player.Act();
        Assert.True(RaceSession.Round is not null, KeyboardPlayer.Whereabouts);
        Assert.Empty(player.OutOfReach);
        Assert.Equal(0, spent);
        AssertNoErrors();
    }
}
