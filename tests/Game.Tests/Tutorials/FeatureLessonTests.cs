/*
 * Checks the lessons as a whole: that they are listed in a sensible order, that they are all
 * learnt rank by rank, and that they survive random play, a killed game, a failure or being
 * switched off. The long tests walk through Ranks, promote the player and let Learn play the
 * lessons of that rank, then compare Learnt with AllLessons. The shorter ones set up one or two
 * lessons with BeginWith and look closely at a single moment.
 */
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Statistics;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class FeatureLessonTests : TaughtGame
{
    /// <summary>
    /// Spent anew at each rank, in the time of the game's clock.
    /// </summary>
    private const double SecondsOfMischief = 60;

    [Fact]
    public void Every_lesson_has_its_turn()
    {
        const string list = $"{nameof(Lessons)}.{nameof(Lessons.CreateAll)}";
        // A new value of LessonId fails here until it is listed, except for the two named ones,
        // which are allowed to be absent.
        foreach (var id in Enum.GetValues<LessonId>())
            Assert.True(id is LessonId.QuickRace or LessonId.DailyGoals || AllLessons.Contains(id), $"{id} is missing in {list}");
        FeatureLesson[] queue = [.. InOrder.Where(static lesson => !lesson.StandsApart)];
        // Each lesson is compared with its successor, so ranks must not fall along the queue,
        // though equal ones may follow each other. Ranks 2, 4, 4 pass; with 2, 5, 4 the last pair
        // fails, because a lesson of rank 4 would wait for one of rank 5.
        foreach (var (lesson, next) in queue.Zip(queue.Skip(1)))
            Assert.True(
                RankOf(lesson) <= RankOf(next),
                $"{next.Id} of rank {RankOf(next)} waits for {lesson.Id} of rank {RankOf(lesson)}: change their order in {list}"
            );
    }

    /// <summary>The lesson about quick races is for developers alone.</summary>
    [Fact]
    public void Every_lesson_has_a_name_in_the_statistics() =>
        Assert.All(
            Enum.GetValues<LessonId>().Except([LessonId.QuickRace]),
            static id =>
                Assert.True(
                    TutorialStatistics.NameOf(id) is not null,
                    $"Nobody would hear that the player has learnt {id}: {nameof(TutorialStatistics)} has no name for it"
                )
        );

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Who_does_only_what_is_shown_learns_everything_once_and_pays_nothing(int width, int height)
    {
        Host.Resize(width, height);
        Begin();
        // The watch has to be in place before the first lesson, as it collects the trainer's jumps
        // during the whole run for the last assertion.
        var watch = ScreenCharacterPopup.Instance!.Transform.Parent!.Object.Add<SpeakerWatch>();
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            // Read after the promotion, so that anything it pays out can't hide what the lessons
            // cost. Gains are allowed, losses are not.
            var (gems, shards) = (Wallet.Gems, Wallet.Shards);
            Learn(lessons);
            Assert.True(Wallet.Gems >= gems && Wallet.Shards >= shards, $"Rank {rank} has cost something");
            // Inactive lists are included, since one that a lesson has left disabled may be on a
            // screen that is closed by now.
            var lists = ScreenLayerSpotlight.Instance!.Transform.Parent!.GetAllInChildren<ScrollView>(includeInactive: true);
            Assert.All(lists, list => Assert.True(list.IsEnabled, $"After rank {rank}, {list.Object.Path} doesn't scroll"));
        }
        // This lesson comes with the first weapon, whenever that is.
        Assert.True(Learnt.Remove(LessonId.FirstWeapon));
        // Nothing is sorted here, so the order counts too. Remove has taken out only one
        // FirstWeapon, and a second one would still make the lists differ.
        Assert.Equal(AllLessons.Where(static lesson => lesson != LessonId.FirstWeapon), Learnt);
        Assert.True(watch.Jumps.Count == 0, string.Join("\n", watch.Jumps));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_does_anything_else_first_learns_everything_all_the_same(int seed)
    {
        Begin();
        // The player and its surroundings draw from the same generator, so the seed fixes their
        // choices and a failing case can be played again.
        var random = new Random(seed);
        var player = new RandomPlayer(Host, Host.Hands, new Surroundings(random), new Journal(), random);
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            // The player acts in the loop's last clause, which is why the body is empty. The time
            // is checked between two acts, so the last act may run past the end.
            for (double end = Clock.RealTime + SecondsOfMischief; Clock.RealTime < end; player.Act()) { }
            Learn(lessons);
        }
        // Both sides are sorted, because mischief may change the order. A lesson that is missing
        // or learnt twice still shows.
        Assert.Equal(AllLessons.Order(), Learnt.Order());
    }

    /// <param name="steps">How many steps the player does in each lesson before the game is killed.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(8)]
    public void No_lesson_is_lost_or_comes_twice_when_the_game_is_killed_in_it(int steps)
    {
        Begin();
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            var player = new ObedientPlayer(Host);
            PlayUntil(static () => Lessons.Current is not null, player);
            // A short lesson may be over before all steps are done. The game is then killed just
            // after it, which must not bring it back either.
            for (int step = 0; step < steps && Lessons.Current is not null; step++)
                player.Act();
            Kill();
            Start();
            Learn(lessons);
        }
        Assert.Equal(AllLessons.Order(), Learnt.Order());
    }

    /// <summary>Only the small arrow is shown after these words.</summary>
    [Theory]
    [InlineData(LessonId.CardCollection, "FTUE_MSG_CARDS_2")]
    [InlineData(LessonId.TrackSelection, "FTUE_MSG_TRACKSELECT_2")]
    [InlineData(LessonId.Printer, "FTUE_MSG_3DPRINT_6")]
    public void Who_presses_home_while_the_trainer_says_her_last_words_gets_there(LessonId lesson, string lastWords)
    {
        BeginWith(lesson);
        string text = LocalisedTexts.Instance.GetString(lastWords)!;
        PlayUntil(() =>
            ScreenCharacterPopup.Instance is { IsSpeaking: true } speaker && speaker.CurrentPanel.SpeechBubbleText.Text == text
        );
        // The press falls 0.6 seconds into the last words, while she is still there.
        Host.Advance(0.6);
        var home = Host.MiddleOf("Home button/Button");
        // A drag that ends where it began is a press held for 0.1 seconds.
        Host.DragFromTo(home, home, seconds: 0.1);
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered, 10));
        Host.Advance(1);
        Assert.Equal((true, null), (Lessons.HasCompleted(lesson), Lessons.Current));
        Host.AssertNoErrors();
    }

    [Theory]
    [InlineData(LessonId.PilotProfile, 1)]
    [InlineData(LessonId.Duel, 2.25)]
    public void The_player_sees_the_hub_before_a_lesson_begins_there(LessonId lesson, double breath)
    {
        BeginWith(lesson);
        double lastElsewhere = Clock.RealTime;
        PlayUntil(() =>
        {
            // The time moves along while something covers the hub and stands still once the hub is
            // free or the lesson has begun. If the hub was last covered at 12 and the lesson
            // begins at 14.5, the player had 2.5 seconds, enough for the 2.25 of the duel.
            lastElsewhere = ScreenStack.IsHubUncovered || Lessons.Current == lesson ? lastElsewhere : Clock.RealTime;
            return Lessons.Current == lesson;
        });
        Assert.True(Clock.RealTime - lastElsewhere >= breath);
    }

    [Fact]
    public void A_lesson_that_fails_comes_once_more_and_then_keeps_nobody_from_the_next_one()
    {
        BeginWith(LessonId.Store, LessonId.TrackSelection);
        var shop = ScreenPremiumStore.Instance!;
        // Without the daily shelf the store lesson can't be carried out, which provokes the error
        // that the test waits for.
        shop.Shelves = [.. shop.Shelves.Where(static shelf => shelf.Section != StoreSection.Daily)];
        PlayUntil(() => Host.Errors.Any());
        Host.Advance(1);
        Assert.False(Lessons.HasCompleted(LessonId.Store));
        PlayUntil(static () => Lessons.HasCompleted(LessonId.TrackSelection));
        // The store lesson stands in Learnt before the next one although it failed, so after its
        // second try it counts as learnt and the queue moves on.
        Assert.Equal([LessonId.Store, LessonId.TrackSelection], Learnt.TakeLast(2));
    }

    [Fact]
    public void A_lesson_that_is_switched_off_counts_as_learnt_and_lets_the_player_go()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(static () => ScreenCharacterPopup.Instance is { IsShowing: true });
        // Ending the lesson by hand has to mark it as completed and also clear the trainer and the
        // spotlight away, which the assertions check two seconds later.
        Lessons.EndCurrent();
        Host.Advance(2);
        Assert.True(Lessons.HasCompleted(LessonId.PilotProfile));
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing || ScreenLayerSpotlight.Instance!.IsShowing);
    }
}
