/*
 * Sends a player to the races earlier than the lessons would, and checks which lessons are taught
 * on the spot, which follow later and in what order. BeginAt prepares the rank and the known
 * lessons, GoThrough taps the way through the menus, and PlayUntilLearnt plays on while it notes
 * each newly begun lesson in _begun. That list is what most expectations are compared with, and it
 * only knows what PlayUntilLearnt has seen. Some tests kill and restart the game, after which
 * progress has to come from what was saved.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>Players who go to the races before the lessons have come so far.</summary>
[Trait("Category", "Slow")]
public sealed class EarlyRaceTests : TaughtGame
{
    /// <summary>
    /// The tests set these ranks by hand, so they have to agree with the ranks at which the game
    /// opens the menus and begins the lessons.
    /// </summary>
    private const int FirstRankWithRaces = 6;
    private const int FirstRankWithPrinters = 8;
    private const int FirstRankWithCups = 10;
    private const int FirstRankWithEvents = 15;

    /// <summary>
    /// The shared list is cut by position: the first five are known, and _missed takes the rest
    /// without the last two. Of ten lessons, indexes 0 to 4 would be known and 5 to 7 missed, while
    /// 8 and 9 would be in neither. A change to that list moves these borders.
    /// </summary>
    private static readonly LessonId[] _known = FirstSittingTests.LessonsBeforeFirstRace[..5];

    /// <summary>Those that come before the races and are still missing.</summary>
    private static readonly LessonId[] _missed = FirstSittingTests.LessonsBeforeFirstRace[5..^2];

    /// <summary>The lessons that were begun, in their order.</summary>
    private readonly List<LessonId> _begun = [];

    [Fact]
    public void Who_flies_before_the_lessons_about_it_is_taught_there_and_the_missed_ones_follow_in_their_order()
    {
        BeginAt(FirstRankWithRaces);
        GoThrough("Tab RACE_AREA");
        Host.Advance(10);
        // Opening the race tab alone must not start a lesson, not even after ten seconds; only the
        // way into a race does.
        Assert.Null(Lessons.Current);
        GoThrough("Quick race");
        PlayUntilLearnt(LessonId.FirstRace);
        // The rank rises only after the first race, so the printer lesson joins the queue behind
        // the missed ones.
        PilotProgress.SetPlayerLevel(FirstRankWithPrinters);
        PlayUntilLearnt([.. _missed, LessonId.Printer]);
        Assert.Equal([LessonId.ShipSelection, LessonId.FirstRace, .. _missed, LessonId.Printer], _begun);
        AssertNoErrors();
    }

    [Theory]
    [InlineData(FirstRankWithCups, "Championship", "VEXHOLT_1", "Race 1")]
    [InlineData(FirstRankWithEvents, "Event 1/Content/Open/Enter", "ScreenEventInfo/Column/Foot/Enter", "Middle/Race")]
    public void A_first_race_of_three_rounds_is_taught_too_and_stays_as_it_is(int rank, params string[] way)
    {
        BeginAt(rank);
        GoThrough(["Tab RACE_AREA", .. way]);
        PlayUntilLearnt(LessonId.FirstRace);
        // Three challenges and no lesson flag mean that the race which the player chose was kept
        // and not exchanged for one made for teaching.
        Assert.Equal((3, false), (RaceSession.Current!.Race.Challenges.Length, RaceSession.Current.IsLesson));
        PlayUntil(static () => RaceSession.Current is null && !UIInputBlocker.IsInputBlocked);
        Assert.Equal([LessonId.ShipSelection, LessonId.FirstRace], _begun);
        AssertNoErrors();
    }

    [Fact]
    public void Who_goes_to_the_cups_alone_is_told_there_what_is_new_and_isnt_led_there_later()
    {
        BeginWith(LessonId.Career, LessonId.Championship);
        PilotProgress.SetPlayerLevel(FirstRankWithCups);
        PilotProgress.MarkRewarded(FirstRankWithCups);
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        GoThrough("Tab RACE_AREA", "Championship", "VEXHOLT_1", "Race 1");
        PlayUntilLearnt(LessonId.Championship);
        // Career was set up as well but must not have begun by now, since the player went to the
        // cups without being led.
        Assert.Equal([LessonId.Championship], _begun);
        Assert.Equal(SelectionPhase.Boosts, ScreenSelectShips.Instance!.Loadout.Phase);
        AssertNoErrors();
    }

    /// <param name="isLaunched">Whether the player has launched before the game is killed.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whose_game_is_killed_in_the_first_race_is_taught_in_the_next_only_what_is_missing(bool isLaunched)
    {
        BeginAt(FirstRankWithRaces);
        GoThrough("Tab RACE_AREA", "Quick race");
        // Before the launch, the moment to kill is when the round waits with its countdown. After
        // the launch, it is when the lesson of the first race counts as completed.
        PlayUntil(() =>
            RaceSession.Round is { } round && (isLaunched ? Lessons.HasCompleted(LessonId.FirstRace) : round.DoWaitOnCountdown)
        );
        Kill();
        Start();
        Host.Advance(2);
        Assert.Equal(isLaunched, Lessons.HasCompleted(LessonId.RaceMenu));
        GoThrough("Tab RACE_AREA", "Quick race");
        Assert.Null(Lessons.Current);
        PlayUntil(static () => RaceSession.Round is { State: Round.RoundState.Racing });
        // A player who had launched has nothing left to learn here, so no lesson may run.
        // Otherwise the first race is taught again, although the menu lesson isn't completed.
        Assert.Equal(isLaunched ? null : LessonId.FirstRace, Lessons.Current);
        AssertNoErrors();
    }

    [Fact]
    public void Who_leaves_the_first_race_before_the_launch_is_led_back_to_it()
    {
        BeginAt(FirstRankWithRaces);
        GoThrough("Tab RACE_AREA", "Quick race");
        PlayUntil(static () => RaceSession.Round is { DoWaitOnCountdown: true });
        RaceSession.Leave();
        PlayUntilLearnt(LessonId.RaceMenu, LessonId.FirstRace);
        // Lessons taught before Leave are not noted, because only PlayUntilLearnt fills the list.
        // FirstRace stands in it twice, since it begins anew after RaceMenu has led the player
        // back.
        Assert.Equal([LessonId.FirstRace, .. _missed, LessonId.RaceMenu, LessonId.FirstRace], _begun);
        AssertNoErrors();
    }

    /// <param name="place">Where the game is killed.</param>
    [Theory]
    [InlineData(typeof(ScreenSelectShips))]
    [InlineData(typeof(ScreenRace))]
    public void Whose_game_is_killed_on_the_way_to_the_first_race_is_led_there_again(Type place)
    {
        BeginWith(LessonId.RaceMenu, LessonId.ShipSelection, LessonId.FirstRace);
        // Waiting until the screen has stopped tweening makes sure that the game is killed on that
        // screen and not on the way to it.
        PlayUntil(() => ScreenStack.Instance.GetScreenInstance(place) is { IsShowing: true, IsTweening: false });
        Kill();
        Start();
        PlayUntilLearnt(LessonId.FirstRace);
        AssertNoErrors();
    }

    [Fact]
    public void Who_knows_the_choice_of_ships_and_turns_back_there_after_a_while_is_left_alone()
    {
        // ShipSelection is left out here, unlike in the test above: this player already knows it.
        BeginWith(LessonId.RaceMenu, LessonId.FirstRace);
        PlayUntil(static () => ScreenSelectShips.Instance is { IsShowing: true, IsTweening: false });
        Host.Advance(70);
        ScreenBase.GoToTopLevelMenu();
        // After 70 seconds among the ships, the hub must stay free of lessons for 50 seconds. The
        // lesson still comes later, as the next line proves.
        Assert.False(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered && Lessons.Current is not null, 50));
        PlayUntilLearnt(LessonId.FirstRace);
        AssertNoErrors();
    }

    [Fact]
    public void Who_has_flown_for_long_without_those_lessons_only_gets_the_others()
    {
        BeginAt(FirstRankWithPrinters);
        // The distance is set before the game is killed, so the restarted game has to decide from
        // the saved record that the race lessons are no longer needed.
        PlayerRecord.MetresRaced = 5000;
        Kill();
        Start();
        PlayUntilLearnt([.. _missed, LessonId.Printer]);
        Assert.Equal([.. _missed, LessonId.Printer], _begun);
    }

    /// <summary>Begins with a player who knows the first lessons and has just reached the rank.</summary>
    private void BeginAt(int rank)
    {
        Begin();
        Array.ForEach(_known, Lessons.MarkAsCompleted);
        KnownShips.Unlock(ItemId.SHIP_08);
        PilotProgress.SetPlayerLevel(rank);
        // The rank is marked as rewarded before the wait, because the hub has to lie uncovered for
        // the tests to tap on it.
        PilotProgress.MarkRewarded(rank);
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
    }

    /// <summary>
    /// Taps the buttons in the given order. The trainer is heard out before each one, so that her
    /// words don't stand in the way of the tap.
    /// </summary>
    private void GoThrough(params string[] buttons)
    {
        var player = new PlayerBetweenRaces(Host);
        foreach (string button in buttons)
        {
            player.HearOut();
            player.Tap(button);
        }
    }

    private void PlayUntilLearnt(params LessonId[] lessons)
    {
        // The lessons are awaited one after the other, and one that is already completed holds
        // nothing up once no lesson is running.
        foreach (var lesson in lessons)
            PlayUntil(() =>
            {
                // The condition is asked again and again, so a lesson is noted only when it
                // differs from the last one noted. Seeing ShipSelection, ShipSelection, FirstRace
                // leaves two entries, while a lesson that returns after another one is noted
                // again.
                if (Lessons.Current is { } current && _begun.LastOrDefault() != current)
                    _begun.Add(current);
                return Lessons.HasCompleted(lesson) && Lessons.Current is null;
            });
    }
}
