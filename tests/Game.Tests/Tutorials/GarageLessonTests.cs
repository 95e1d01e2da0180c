/*
 * Checks the garage lesson and the ship it gives as a present: that it comes once, that its price
 * is never seen leaving the wallet, and what happens when the grid is full. Tests begin with
 * BeginWith from TaughtGame, play up to a chosen moment with PlayUntil, interfere there, and
 * mostly finish with Learn. Purchases and coins are counted by handlers on GarageSlot.ShipBought
 * and on the Wallet's events, which must be attached before the step they are to observe.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class GarageLessonTests : TaughtGame
{
    [Fact]
    public void What_the_hand_shows_cannot_be_pulled_away()
    {
        BeginWith(LessonId.Garage);
        PlayUntil(static () =>
            ScreenGarage.Instance!.IsShowing && ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false }
        );
        // The point is taken while the spotlight is on the ship and used again after the lesson.
        // The first drag must not keep Learn from finishing. The second, shorter one must move the
        // list, which shows that it can scroll once the lesson is over.
        var ship = Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole);
        Host.DragFromTo(ship, ship + new Vector2(0, 900));
        Learn(LessonId.Garage);
        Host.Tap("Tab GARAGE");
        Host.Advance(2);
        Host.DragFromTo(ship, ship + new Vector2(0, 300));
        Assert.True(ScreenGarage.Instance!.ListOfShips.ScrollView.VerticalPosition < 1);
    }

    [Fact]
    public void The_present_of_the_garage_is_paid_in_coins_when_there_is_no_room_for_it()
    {
        BeginWith(LessonId.Garage);
        PlayUntil(static () => ScreenGarage.Instance!.IsShowing);
        // The grid is filled only when the garage is already open, so the lesson can no longer ask
        // for room first, as it does when the grid is full from the beginning.
        FillGrid();
        double price = KnownShips.GetShipPurchaseCost(GameData.Instance.GetShipData(ItemId.SHIP_01)!);
        double paid = 0;
        // Keeps the balance of the lesson's coins and all spending. If a ship costs 100, a gift of
        // 100 that is kept gives 100, while a gift that is spent on the ship gives 0 and fails.
        Wallet.Gained += (amount, _, source) => paid += source == Wallet.CurrencySource.FTUE ? amount : 0;
        Wallet.Spent += (amount, _, _) => paid -= amount;
        Learn(LessonId.Garage);
        Assert.Equal(price, paid, tolerance: 1);
    }

    [Fact]
    public void The_present_of_the_garage_comes_once_however_the_lesson_ends()
    {
        BeginWith(LessonId.Garage);
        int bought = 0;
        GarageSlot.ShipBought += _ => bought++;
        PlayUntil(() => bought > 0);
        // One frame after the purchase the game is killed, long before the lesson could end in the
        // usual way.
        Host.Frame();
        Kill();
        double given = 0;
        // Attached after the kill, so it counts only what the new start hands out. That must be
        // nothing, with the lesson already counted as completed.
        Wallet.Gained += (amount, _, source) => given += source == Wallet.CurrencySource.FTUE ? amount : 0;
        Start();
        Host.Advance(10);
        Assert.Equal((true, 0), (Lessons.HasCompleted(LessonId.Garage), given));
    }

    [Fact]
    public void The_counter_never_shows_a_payment_for_the_present_of_the_garage()
    {
        BeginWith(LessonId.Garage);
        var watch = ScreenGarage.Instance!.Transform.Parent!.Object.Add<LossWatch>();
        int bought = 0;
        GarageSlot.ShipBought += _ => bought++;
        Learn(LessonId.Garage);
        Assert.Equal((1, 0), (bought, watch.LargestLoss));
    }

    [Fact]
    public void On_a_full_grid_the_player_first_makes_room_for_the_present_of_the_garage()
    {
        BeginWith(LessonId.Garage);
        // Filled before the lesson is played, so the player has to merge before the present can be
        // bought.
        FillGrid();
        int bought = 0;
        GarageSlot.ShipBought += _ => bought++;
        Learn(LessonId.Garage);
        Assert.Equal(1, bought);
    }

    [Fact]
    public void Any_two_ships_make_room_for_the_present_of_the_garage()
    {
        BeginWith(LessonId.Garage);
        FillGrid();
        PlayUntil(static () => ScreenLayerTutorialHand.Instance is { IsShowing: true });
        var board = MergeBoard.Instance!;
        // The slots in this pair are left alone. The player merges a pair of another kind instead,
        // and First throws if the grid holds no such pair.
        var shown = board.FindDuplicates(notMax: true);
        var others = board
            .MergeSlots.Except(shown)
            .GroupBy(static slot => slot.MergeableObject?.ItemId)
            .First(static kind => kind.Key is not null && kind.Count() > 1)
            .ToArray();
        Host.DragFromTo(Elements.MiddleOf(others[0].Rect), Elements.MiddleOf(others[1].Rect));
        // The player's own merge has solved the problem, so the hand and the trainer must both go
        // within five seconds.
        Assert.True(
            Host.AdvanceUntil(
                static () =>
                    ScreenLayerTutorialHand.Instance is { IsShowing: false } && ScreenCharacterPopup.Instance is { IsShowing: false },
                5
            )
        );
        Learn(LessonId.Garage);
        // Both ships of the suggested pair are still in place, so the lesson accepted the room
        // made elsewhere.
        Assert.True(Array.TrueForAll(shown, static slot => slot.IsOccupied));
    }

    /// <param name="looksElsewhere">Whether the player opens another page in between.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_the_garage_is_left_alone_for_a_minute_and_then_led_there_again(bool looksElsewhere)
    {
        BeginWith(LessonId.Garage);
        PlayUntil(static () => ScreenGarage.Instance is { IsShowing: true, IsTweening: false });
        ScreenBase.GoToTopLevelMenu();
        Host.Advance(3);
        if (looksElsewhere)
        {
            Assert.True(Features.Open(Feature.PROFILE));
            Host.Advance(2);
            ScreenBase.GoToTopLevelMenu();
        }
        // With the 3 seconds above, no lesson may come for about 53 seconds, or 55 with the
        // detour, and the garage must then be back within another 20. The minute falls inside that
        // span.
        Assert.False(Host.AdvanceUntil(static () => Lessons.Current is not null, 50));
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.Garage, 20));
    }

    private static void FillGrid()
    {
        // The condition does the work: TryAdd places a ship until it finds no room. The kinds
        // repeat after five, so twelve free places would get three each of the first two kinds and
        // two each of the others, which leaves several pairs to merge.
        for (int slot = 0; MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01 + slot % 5); slot++) { }
    }

    /// <summary>Notes the largest loss of coins from one frame to the next.</summary>
    private sealed class LossWatch : Component
    {
        private double _coins;

        public double LargestLoss { get; private set; }

        /// <summary>
        /// Compares once per frame, so a gift and a payment of the same size within one frame
        /// cancel out. Going from 500 to 380 notes 120, and a later rise to 400 changes nothing.
        /// The first frame starts from 0 and so cannot count as a loss.
        /// </summary>
        protected override void OnLateUpdate()
        {
            LargestLoss = Math.Max(LargestLoss, _coins - Wallet.Coins);
            _coins = Wallet.Coins;
        }
    }
}
