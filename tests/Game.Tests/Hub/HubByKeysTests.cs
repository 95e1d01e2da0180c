/*
 * Plays the hub by keyboard alone, with a sample player whose grid already holds ships. Random
 * presses must neither lower the worth of the grid nor lead to the swap of goals by accident, and
 * scrapping must need its own key and a warning first. Tests reach a ship through GoToShip and
 * TakeShip, and every key goes through Press, which also lets time pass.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class HubByKeysTests : IDisposable
{
    private const double SecondsBetweenKeys = 0.2;

    /// <summary>All keys but the one that scraps.</summary>
    private static readonly Key[] Harmless =
    [
        Key.Up,
        Key.Down,
        Key.Left,
        Key.Right,
        Key.Confirm,
        Key.Confirm,
        Key.Confirm,
        Key.Space,
        Key.Next,
        Key.Previous,
        Key.PageUp,
        Key.PageDown,
        Key.First,
        Key.Last,
        GameKeys.Buy,
        Key.Back,
    ];

    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// The player has to exist before the hub starts, since the hub shows what it finds then. The
    /// extra second lets it settle before the first key.
    /// </summary>
    public HubByKeysTests()
    {
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
        _host.Advance(1);
    }

    /// <summary>
    /// Crates are left out, so buying one changes nothing and opening one can only add. Moving a
    /// ship between slots keeps the sum.
    /// </summary>
    private static double Worth =>
        Enumerable
            .Range(0, MergeGrid.NumSlots)
            .Select(static slot => MergeGrid.Of(TrackId.VEXHOLT)[slot])
            .Where(static slot => slot.State != MergeSlotState.Crate)
            .Sum(Page.WorthOf);

    private static MergeSlot ShipInFocus => Focus.Current!.Get<MergeSlot>()!;

    /// <summary>
    /// Runs after each test, so an error that the game only reported fails the test as well.
    /// </summary>
    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(720, 1280, 1)]
    [InlineData(1600, 900, 2)]
    public void A_hand_that_plays_with_all_keys_but_one_never_loses_a_ship_or_comes_to_the_swap_of_goals_by_mistake(
        int width,
        int height,
        int seed
    )
    {
        _host.Resize(width, height);
        // A fixed seed gives the same presses in each run, so a failure can be repeated by its
        // press number.
        var random = new Random(seed);
        double before = Worth;
        for (int press = 0; press < 600; press++)
        {
            // Confirm stands in the array three times among sixteen entries, so about 112 of the
            // 600 presses take up, drop or open something.
            var key = Harmless[random.Next(Harmless.Length)];
            var place = Focus.Current;
            Press(key);
            // A control with OnlyFrom may be reached only by Left or Right, and only from a place
            // level with that part or below it.
            if (Focus.Current != place && Focus.Current.OrNone()?.OnlyFrom is { } part)
                Assert.True(key is Key.Left or Key.Right && place!.Rect.IsBelowOrSame(part), $"{key} leads from {place?.Name} to the swap");
            Assert.True(Worth >= before, $"Press {press}, {key}, on {Focus.Current.OrNone()?.Object.Path}: {before} became {Worth}");
            // Compares each press with the one before, so a fall from 150 to 120 is caught even if
            // the grid began at 100.
            before = Worth;
        }
    }

    [Fact]
    public void A_ship_is_scrapped_by_a_key_of_its_own_and_the_word_comes_first()
    {
        // The can lies where the quick buy button is, so the mouse rests on it while the keys
        // carry the ship.
        _host.Hands.MoveTo(_host.MiddleOf("Quick buy"));
        TakeShip();
        double before = Worth;
        var can = World.FindAll<TrashCanSlot>().Single();
        Assert.False(can.Warning.Object.IsActiveInHierarchy, "The mouse rests on the can, but brings no ship");
        Press(GameKeys.Scrap);
        Assert.True(can.Warning.Object.IsActiveInHierarchy);
        _host.Hands.MoveTo(_host.MiddleOf("Settings"));
        Assert.True(can.Warning.Object.IsActiveInHierarchy, "The mouse has gone, but takes no ship away");
        Press(Key.Back);
        Assert.False(Focus.IsCarrying);
        // Nothing is carried now, so this press must cost no ship.
        Press(GameKeys.Scrap);
        Assert.Equal(before, Worth);

        Press(Key.Confirm);
        // Kept in a variable because the focus may be elsewhere once the ship is gone. The first
        // press below warns, the second scraps.
        var taken = ShipInFocus;
        Press(GameKeys.Scrap);
        Press(GameKeys.Scrap);
        Assert.Equal(MergeSlotState.Empty, taken.State);
        Assert.True(Worth < before);
    }

    [Fact]
    public void On_the_hub_the_space_bar_takes_up_nothing_and_drops_nothing()
    {
        GoToShip();
        Press(Key.Space);
        Assert.False(Focus.IsCarrying);
        Press(Key.Confirm);
        Press(Key.Space);
        Assert.True(Focus.IsCarrying);
    }

    private void TakeShip()
    {
        GoToShip();
        Press(Key.Confirm);
        Assert.True(Focus.IsCarrying);
    }

    private void GoToShip()
    {
        // The condition is tested before the first press, so no key is pressed if a ship is
        // already in focus. Otherwise one step down leads to the grid, and up to nine to the right
        // look for an occupied slot.
        for (int press = 0; press < 10 && Focus.Current.OrNone()?.Get<MergeSlot>() is not { IsOccupied: true }; press++)
            Press(press == 0 ? Key.Down : Key.Right);
        Assert.True(ShipInFocus.IsOccupied);
    }

    private void Press(Key key)
    {
        _host.Press(key);
        _host.Advance(SecondsBetweenKeys);
    }
}
