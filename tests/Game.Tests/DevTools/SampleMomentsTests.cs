/*
 * Starts lessons, popups and encounters through the pages of the developers' menu and plays until
 * they reach the expected point. A test creates its sample player first, then starts the host on
 * the hub, and then calls a page by its path. Where the user has to act, PlayUntil lets an
 * obedient player do so until a condition holds or the time limit is passed. The tests of the
 * first lesson differ mainly in how they stock the merge grid before the lesson begins.
 */
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.DevTools;

/// <summary>What the developers' menu begins out of turn goes on to its end, whatever the player has.</summary>
[Trait("Category", "Slow")]
public sealed class SampleMomentsTests : IDisposable
{
    /// <summary>
    /// Added to Clock.RealTime at the start of each PlayUntil call, so time spent on preparation
    /// does not count.
    /// </summary>
    private const double LongestLesson = 240;

    private readonly HeadlessHost _host = new(DeveloperTest.RegisterAll);

    /// <summary>
    /// Taken from the enum itself, so a new lesson is tested without a change here.
    /// </summary>
    public static TheoryData<LessonId> AllLessons => [.. Enum.GetValues<LessonId>()];

    public void Dispose() => _host.Dispose();

    [Theory]
    [MemberData(nameof(AllLessons))]
    public void A_newcomer_can_be_taught_any_lesson(LessonId id)
    {
        SamplePlayer.Newcomer.Create();
        _host.StartOnHub();
        // The path is formed from the enum name, as PilotRank gives "Pilot Rank"; a lesson needs a
        // page under exactly that name to be found.
        DeveloperPages.Find($"Lessons/{ScreenBase.FormatCamelCaseForDebug($"{id}")}")();
        PlayUntil(() => Lessons.HasCompleted(id));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(11)]
    public void The_lesson_about_ranks_brings_the_celebration_over_which_it_is_taught(int rank)
    {
        (SamplePlayer.Newcomer with { Rank = rank }).Create();
        _host.StartOnHub();
        DeveloperPages.Find("Lessons/Pilot Rank")();
        Assert.True(_host.AdvanceUntil(static () => Lessons.Current == LessonId.PilotRank, maxSeconds: 10));
        // A celebration needs a rank that was reached: rank 1 is raised to 2, while rank 11 is
        // kept as it is.
        Assert.Equal(Math.Max(2, rank), PilotProgress.PlayerLevel);
    }

    [Fact]
    public void The_first_ships_are_bought_on_a_full_grid()
    {
        (SamplePlayer.Newcomer with { BestShip = ItemId.SHIP_12 }).Create();
        // The empty body is intended, since TryAdd does the work in the condition. Each round
        // offers the next ship, so the grid fills up without two alike, and the first refusal ends
        // the loop.
        for (int ship = 0; MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01 + ship); ship++) { }
        _host.StartOnHub();
        AskForFirstLessonBehindSettings();
        // Until the lesson begins, no crates take the room for them.
        Clock.RequestTimeScale(this, 50);
        _host.Advance(6);
        // The request is held in the name of this test object, so the same object must release it
        // before the lesson is played.
        Clock.ReleaseTimeScale(this);
        // Back closes the settings, which were holding the lesson up.
        _host.Press(Key.Back);
        PlayUntilMerged();
        Assert.Equal(Welcome.Stage.Merge, Welcome.HighestCompletedStage);
    }

    [Fact]
    public void Who_has_filled_the_grid_before_the_first_lesson_begins_merges_at_once()
    {
        (SamplePlayer.Newcomer with { BestShip = ItemId.SHIP_12 }).Create();
        _host.StartOnHub();
        AskForFirstLessonBehindSettings();
        // Here the crates all hold the same ship, so the full board offers pairs and a merge is
        // possible without buying anything.
        while (MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_05)!, CrateType.STANDARD)) { }
        _host.Advance(6);
        _host.Press(Key.Back);
        PlayUntilMerged();
    }

    [Fact]
    public void A_first_lesson_without_room_or_a_pair_leaves_it_to_the_trainer_to_help()
    {
        (SamplePlayer.Newcomer with { BestShip = ItemId.SHIP_12 }).Create();
        _host.StartOnHub();
        AskForFirstLessonBehindSettings();
        // The rising index puts a different ship into each crate. When AddCrate refuses, there is
        // neither a free slot nor a pair, which is the state the trainer's text speaks of.
        for (int ship = 12; MergeBoard.Instance!.AddCrate(GameData.Instance.ShipData.Ships[ship], CrateType.STANDARD); ship++) { }
        _host.Advance(6);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsShowing: true }));
        Assert.Contains(
            ScreenCharacterPopup.Instance!.GetAllInChildren<Label>(),
            static label => label.Text.StartsWith("No room, and no two alike.", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void The_hand_follows_a_ship_that_the_player_has_put_elsewhere()
    {
        (SamplePlayer.Newcomer with { BestShip = ItemId.SHIP_12 }).Create();
        // Two alike make the pair for the lesson; the third, different ship is there to change
        // places with one of them.
        foreach (var ship in (ItemId[])[ItemId.SHIP_05, ItemId.SHIP_05, ItemId.SHIP_06])
            MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ship);
        _host.StartOnHub();
        DeveloperPages.Find("Lessons/Merge")();
        Assert.True(_host.AdvanceUntil(static () => ScreenLayerTutorialHand.Instance is { IsShowing: true }));
        var board = MergeBoard.Instance!;
        // The second of the pair is moved once the hand is already showing, so the hand has to
        // find it at its new place.
        var moved = board.FindDuplicates(notMax: true)[1];
        // The moved ship goes to an occupied slot with another object. Exchanged, as opposed to a
        // merge, means that the pair is still apart when PlayUntilMerged takes over.
        Assert.Equal(
            DropKind.Exchanged,
            Array.Find(board.MergeSlots, slot => slot.IsOccupied && slot.MergeableObject != moved.MergeableObject)!.TakeIn(moved)
        );
        PlayUntilMerged();
    }

    [Fact]
    public void A_purchase_is_shown_to_a_player_who_has_no_room_for_it()
    {
        SamplePlayer.Newcomer.Create();
        // The bombs are filled up to the inventory's limit, so the purchase shown next finds no
        // room; the popup must still name its amount.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory);
        _host.StartOnHub();
        DeveloperPages.Find("Screens/Store Post Purchase Popup weapon")();
        _host.Advance(1);
        Assert.Contains("x1", ScreenStorePostPurchasePopup.Instance!.Content.GetAllInChildren<Label>().Select(static label => label.Text));
        _host.AssertNoErrors();
    }

    [Fact]
    public void The_shot_of_the_next_duel_is_fired_when_the_ships_have_met()
    {
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
        Assert.True(_host.AdvanceUntil(static () => DuelPair.Find() is not null, 60));
        // This choice comes before the encounter is begun, because it applies to the next duel.
        DeveloperPages.Find("Encounters/Fires at once")();
        DeveloperPages.Find("Encounters/MISSILE")();
        Assert.True(_host.AdvanceUntil(static () => Duel.Instance!.HasFired, 60));
        // Checked at the first moment at which HasFired is seen, so the staging must have been
        // finished no later than the shot.
        Assert.True(Duel.Instance!.IsStaged);
    }

    /// <summary>The lesson only begins when the settings are closed.</summary>
    private void AskForFirstLessonBehindSettings()
    {
        // The hub gets time to settle before the tap, and the settings time to open before the
        // lesson is asked for.
        _host.Advance(2);
        _host.Tap("Settings");
        _host.Advance(1);
        DeveloperPages.Find("Lessons/Quick Buy 1")();
    }

    private void PlayUntilMerged()
    {
        bool isMerged = false;
        // The event belongs to the class, so a merge in any slot counts. The handler is added
        // before play begins, so that no merge is missed.
        MergeSlot.Merged += _ => isMerged = true;
        PlayUntil(() => isMerged);
    }

    private void PlayUntil(Func<bool> isDone)
    {
        var player = new ObedientPlayer(_host);
        // The condition is tested before the first act, so nothing is played if it already holds.
        // The limit is checked before each act, and the rank in the message helps to tell where
        // play got stuck.
        for (double end = Clock.RealTime + LongestLesson; !isDone(); player.Act())
            Assert.True(Clock.RealTime < end, $"Stuck at rank {PilotProgress.PlayerLevel}");
    }
}
