/*
 * Plays merges on the hub and checks how the first ship of a kind is revealed, launched and handed
 * back to its track. The constructor fills four slots with SHIP_03 and starts the hub, so that
 * dragging one slot onto another makes SHIP_04, which is new to the player. Most tests then wait
 * for the page to show, wait until it can launch, launch, and look at the hub again. Others
 * interrupt this path by travel, restart, further merges or surplus presses. Time moves only when
 * a test advances the host, and the limits given to the waits are part of what is checked.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Hub.Reveal;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Tutorials;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class ShipRevealTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// SHIP_03 is unlocked before the hub starts, so that it counts as known and SHIP_04 is the
    /// first new kind. Slots count from 0 in the grid but from 1 in their names: indices 0 to 3 are
    /// "Slot 1" to "Slot 4", which make two pairs.
    /// </summary>
    public ShipRevealTests()
    {
        KnownShips.Unlock(ItemId.SHIP_03);
        for (int slot = 0; slot < 4; slot++)
            MergeGrid.Of(TrackId.VEXHOLT)[slot] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        _host.StartOnHub();
        // Crate gifts are turned off and the daily gift gets a condition that never holds, so that
        // neither comes between a test and its reveal.
        MergeBoard.RequestDisableCrateGifts(true, this);
        HubMoments.Add(HubMoment.DailyGift, static () => false, static () => { });
        _host.Advance(2);
    }

    private static ScreenShipReveal Reveal => ScreenShipReveal.Instance!;

    /// <summary>
    /// Index 0 is "Slot 1", onto which the tests drop "Slot 2", so the merged ship lies here. The
    /// test that merges by keys ends on "Slot 2" instead.
    /// </summary>
    private static MergeSlot NewSlot => MergeBoard.Instance!.MergeSlots[0];

    private static RevealStage Stage => World.FindFirst<RevealStage>()!;

    private static Transform ShipOnStage => Stage.Set.Transform.Children.Single(static part => part.Object.Name == "Ship");

    /// <summary>
    /// Asks for errors while the host still lives, which makes each test in the class fail if its
    /// run has gathered any.
    /// </summary>
    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void The_first_ship_of_a_kind_is_shown_and_then_leaves_its_tube(string doesAutoDeploy)
    {
        // In this raw string single braces are plain JSON and double ones insert the value, which
        // arrives unquoted as a JSON boolean. Both values must lead to the same result below: the
        // new ship ends up in play.
        GameData.Instance.Configure(JsonNode.Parse($$"""{ "GameData": [{ "Key": "M_AD", "Value": {{doesAutoDeploy}} }] }"""));
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(() => Reveal.IsShowing, 2));
        Assert.Equal(4, Reveal.Ship!.Number);
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch, 2));
        _host.Tap("Launch/Button");

        Assert.True(_host.AdvanceUntil(() => ScreenStack.IsHubUncovered, 3));
        Assert.Equal((MergeSlotState.InPlay, ItemId.SHIP_04), (NewSlot.State, NewSlot.GameShip!.ShipId));
        var place = NewSlot.GameShip.Position;
        _host.Advance(3);
        // The lower bound shows that the ship really travels after the launch, the upper one that
        // it is not flung far off.
        Assert.InRange((NewSlot.GameShip!.Position - place).Length(), 50, 5000);

        // The comic strip comes once the hub is free again and would cover the slots, so it is put
        // away before the next drag.
        Assert.True(_host.AdvanceUntil(static () => ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false }));
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        _host.Drag("Slot 4", onto: "Slot 3");
        // The second SHIP_04 is no longer new. AdvanceUntil gives false when its time runs out, so
        // this means five seconds without a page.
        Assert.False(_host.AdvanceUntil(() => Reveal.IsShowing, 5));
    }

    [Fact]
    public void Who_goes_elsewhere_just_as_it_comes_sees_it_later()
    {
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(static () => ScreenShipReveal.Instance is { IsShowing: true }, 2));
        // Leaves as soon as the page shows, before it can launch, so the ship still counts as
        // unseen and must come again after Back.
        Reveal.Navigate(ScreenPilotProfile.Instance!);
        _host.Advance(2);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch, 6));
        Assert.Equal(4, Reveal.Ship!.Number);
    }

    [Fact]
    public void Who_merges_by_keys_goes_on_from_the_new_ship()
    {
        // Marks the story of ship 4 as told, so that no comic strip covers the hub while the test
        // waits for it to be uncovered.
        ToldShips.Add(4);
        // Down leads into the grid, the first Confirm lifts a ship, Right carries it one slot on
        // and the second Confirm drops it. The focus therefore rests on "Slot 2", and it must be
        // there again after the launch.
        foreach (var key in new[] { Key.Down, Key.Confirm, Key.Right, Key.Confirm })
            _host.Press(key);
        var place = Focus.Current;
        Assert.Equal("Slot 2", place!.Name);
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch));
        _host.Advance(1);
        _host.Press(Key.Confirm);
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        _host.Advance(1);
        Assert.Equal(place, Focus.Current);
    }

    [Theory]
    [InlineData(true, 0.15)]
    [InlineData(false, 0.15)]
    [InlineData(true, 0.35)]
    [InlineData(false, 0.35)]
    [InlineData(false, 0.9)]
    public void Who_launches_it_with_too_many_presses_buys_nothing(bool isByKey, double pause)
    {
        ToldShips.Add(4);
        // With too few coins a stray press could buy nothing anyway and the test would prove
        // nothing.
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.DEBUG);
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch));
        _host.Advance(1);
        double coins = Wallet.Coins;
        // The point is kept because later taps must land there even when the button is gone and
        // the hub lies beneath.
        var launch = _host.MiddleOf("Launch/Button");
        // Press gives true each time, so every look at the condition presses once more and then
        // asks for the hub.
        Assert.True(_host.AdvanceUntil(() => Press() && ScreenStack.IsHubUncovered));
        // Surplus presses go on for 0.7 seconds after the hub is free: five with a pause of 0.15,
        // two with 0.35 and one with 0.9.
        for (double time = 0; time < 0.7; time += pause)
            Press();
        Assert.StartsWith(nameof(ScreenMainUI), ScreenStack.Instance.CurrentLocation);
        // Coins may grow meanwhile through income, so only a loss would mean a purchase.
        Assert.True(Wallet.Coins >= coins);

        bool Press()
        {
            if (isByKey)
                _host.Press(Key.Confirm);
            else
                _host.TapAt(launch);
            // The shortest pause, 0.15, leaves 0.08 seconds here. A new case needs a pause above
            // 0.07, or the time to advance would not be positive.
            _host.Advance(pause - 0.07);
            return true;
        }
    }

    [Fact]
    public void A_new_ship_does_not_wait_for_another_merge()
    {
        _host.Drag("Slot 2", onto: "Slot 1");
        // The second merge follows at once, and the reveal of the first must still begin within a
        // second.
        _host.Drag("Slot 4", onto: "Slot 3", seconds: 0.1);
        Assert.True(_host.AdvanceUntil(static () => ShipReveal.Instance.IsActive, 1));
    }

    /// <param name="pause">Seconds from one merge to the next drag.</param>
    [Theory]
    [InlineData(0.9)]
    [InlineData(0.15)]
    public void Who_merges_on_and_on_is_shown_each_new_ship_as_it_comes(double pause)
    {
        ToldShips.Add(4);
        // Eight SHIP_03 become four SHIP_04, two SHIP_05 and one SHIP_06. That takes seven merges,
        // of which three bring a new kind.
        for (int slot = 0; slot < 8; slot++)
            MergeGrid.Of(TrackId.VEXHOLT)[slot] = new(ItemId.SHIP_03, MergeSlotState.Full);
        List<int> shown = [];
        // Twenty rounds leave room for the seven merges and for rounds in which no pair is ready.
        // The pattern below matches just when the search returns two slots.
        for (int look = 0; look < 20; look++)
        {
            if (MergeBoard.Instance!.FindDuplicates(notMax: true) is [var one, var other])
                _host.Drag(other.Name, onto: one.Name, seconds: 0.2);
            if (!_host.AdvanceUntil(() => Reveal.IsShowing, pause))
                continue;
            // Each reveal is noted and launched before the next merge, so a ship shown twice, left
            // out or out of order would change the list.
            shown.Add(Reveal.Ship!.Number);
            Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch));
            _host.Tap("Launch/Button");
            Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        }
        Assert.Equal([4, 5, 6], shown);
    }

    [Fact]
    public void A_player_who_goes_elsewhere_just_then_sees_the_ship_on_the_way_back()
    {
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(static () => ShipReveal.Instance.IsActive));
        ScreenStack.Instance.ShowScreen(Features.ScreenOf(Feature.GARAGE));
        _host.Advance(1);
        // Leaving ends the running reveal as well as the page, but the ship stays due and comes
        // after Back.
        Assert.Equal((false, false), (Reveal.IsShowing, ShipReveal.Instance.IsActive));
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(() => Reveal.IsShowing, 3));
    }

    [Fact]
    public void The_widest_one_turns_round_within_the_window()
    {
        // Setting the ship to reveal brings up the page without a merge, which would need a long
        // chain to reach this ship.
        KnownShips.ShipToReveal = GameData.Instance.GetShipData(ItemId.SHIP_39);
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch));
        var ship = ShipOnStage;
        var vertices = ShipModels.Of(ItemId.SHIP_39).Mesh.Vertices;
        for (int look = 0; look < 25; look++)
        {
            // Viewport X runs from 0 at the left edge to 1 at the right. The mesh's own vertices
            // are placed in the world anew at each look, since the ship turns, and may stick out
            // by 0.02 at most. Twenty-five looks at 0.4 seconds cover ten seconds of turning.
            var seen = vertices.Select(vertex => Stage.Camera.WorldToViewport(ship.ToWorldPoint(vertex.Position)).X).ToArray();
            Assert.InRange(seen.Min(), -0.02f, 1);
            Assert.InRange(seen.Max(), 0, 1.02f);
            _host.Advance(0.4);
        }
    }

    [Theory]
    [InlineData(2.5)]
    [InlineData(5)]
    public void It_starts_from_where_it_has_turned_to(double wait)
    {
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch));
        _host.Advance(wait);
        // Calls the button's handler directly, so that no frames of a tap pass between the turning
        // and the first comparison.
        Reveal.OnContinueButton();
        var ship = ShipOnStage;
        for (int frame = 0; frame < 20; frame++)
        {
            var before = ship.Rotation;
            _host.Frame();
            // A start from a fixed pose would make the ship jump within one frame. The two waits
            // let it turn to different angles first, so that a pose that happens to fit one of
            // them does not hide such a jump.
            Assert.InRange(Rotations.Angle(before, ship.Rotation), 0, 40);
        }
    }

    [Fact]
    public void It_starts_with_the_blast_of_its_engines()
    {
        _host.AddSound();
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch));
        Assert.DoesNotContain(SoundGroups.EngineExplosion, Playing());
        _host.Tap("Launch/Button");
        Assert.Contains(SoundGroups.EngineExplosion, Playing());

        // Reads the sources that are playing at the moment of the call, so it must be asked anew
        // before and after the launch.
        static IEnumerable<string> Playing() =>
            World
                .FindAll<SoundSource>()
                .Where(static sound => sound.Get<AudioSource>() is { IsPlaying: true })
                .Select(static sound => sound.Effect!.SoundGroupName);
    }

    [Fact]
    public void Taps_do_not_cut_the_show_short()
    {
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(() => Reveal.IsShowing));
        _host.TapAt(new(360, 640));
        _host.TapAt(new(360, 640));
        // The taps must not make the launch available early, yet the show has to reach it by
        // itself within two seconds.
        Assert.False(Reveal.CanLaunch);
        Assert.True(_host.AdvanceUntil(() => Reveal.CanLaunch, 2));
    }

    [Fact]
    public void Without_its_page_a_ship_comes_and_flies_off_by_itself_and_a_merge_meanwhile_is_plain()
    {
        // Its comic strip would lie over the second merge.
        ToldShips.Add(4);
        var stage = ShipReveal.Instance;
        Assert.True(stage.StartReveal(GameData.Instance.GetShipData(ItemId.SHIP_03)!, skipShipRevealScreen: true));
        // One reveal runs at a time: a second request is refused with false while the first is
        // active.
        Assert.False(stage.StartReveal(GameData.Instance.GetShipData(ItemId.SHIP_01)!));
        int merges = 0;
        // Both events feed one counter, so an ordinary merge adds 2 and a plain one during a
        // reveal adds 0.
        MergeSlot.MergeStarted += _ => merges++;
        MergeSlot.Merged += _ => merges++;
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.Equal((ItemId.SHIP_04, true), (NewSlot.MergeableObject!.ItemId, NewSlot.IsOccupied));
        Assert.True(_host.AdvanceUntil(() => !stage.IsActive, 5));
        // The plain merge raised no events but still unlocked SHIP_04, which is why the next merge
        // of that kind brings up no page.
        Assert.Equal((0, true), (merges, KnownShips.IsUnlocked(ItemId.SHIP_04)));

        _host.Drag("Slot 4", onto: "Slot 3");
        Assert.False(_host.AdvanceUntil(() => Reveal.IsShowing, 3));
        Assert.Equal(2, merges);
    }

    [Fact]
    public void A_ship_without_its_page_does_not_fly_where_no_track_is()
    {
        ShipReveal.Instance.StartReveal(NewSlot.MergeableObject!, skipShipRevealScreen: true);
        // Travels without a fade while the ship is being revealed. The reveal must end by itself
        // there, or it would stay active and refuse later ships.
        Travel.ToPrinters(new() { FadeSeconds = 0 });
        Assert.True(_host.AdvanceUntil(static () => !ShipReveal.Instance.IsActive));
    }

    [Fact]
    public void A_ship_that_the_player_never_saw_is_shown_after_the_next_start()
    {
        _host.Drag("Slot 2", onto: "Slot 1");
        Assert.True(_host.AdvanceUntil(() => Reveal.IsShowing));
        // Restarts with the page open but the ship not launched. Being shown is not enough to
        // count as seen, so it must come again.
        _host.Restart();
        _host.StartOnHub();

        Assert.True(_host.AdvanceUntil(() => Reveal.IsShowing, 5));
        Assert.Equal(4, Reveal.Ship!.Number);
    }
}
