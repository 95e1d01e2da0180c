/*
 * Plays duels between two ships on the real game content, from their meeting to the payment and
 * the return to normal play. The constructor starts the game on the hub, closes the goals drawer
 * and picks the player's two ships with the highest ids as attacker and target. BringTogether
 * begins a duel and is polled until its ships are ready; StartDuel uses it and goes on to the
 * point where a shot can be fired, and PressFire then taps the button. What a duel pays is summed
 * up in _paid. Dispose also fails a test if the host has recorded an error.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

public sealed class DuelTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly ActorLogicShip _attacker;
    private readonly ActorLogicShip _target;

    private double _paid;

    public DuelTests()
    {
        SamplePlayer.Racer.Create();
        // A golden ship would end a duel, so none comes by itself.
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "GS_ST", "Value": 10000}]}"""));
        _host.StartOnHub();
        // The drawer opens by itself at the start. The tap on its tab closes it again, so it
        // doesn't get in the way of the duels.
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI.Instance!.DailyGoalsDrawer.IsExpanded));
        _host.Advance(0.5);
        _host.Tap("Slider/Tab");
        _host.Advance(4);
        // Gains from other sources count as 0, so the ordinary earnings of the ships don't blur
        // what a duel pays.
        Wallet.Gained += (amount, _, source) => _paid += source == Wallet.CurrencySource.QUICK_TIME ? amount : 0;
        // The best ship is chosen because the weakest one may have to make room for a new ship.
        var best = ActorRegister.Ships.Where(ship => ship.Allegiance == Allegiance.Player).OrderByDescending(ship => ship.ShipId).ToArray();
        (_attacker, _target) = (best[0], best[1]);
    }

    private static Duel Duel => Duel.Instance!;

    /// <summary>
    /// Rewards are set in seconds of earnings, so a payment divided by this rate gives the seconds
    /// back: 600 paid at a rate of 20 is a reward of 30 seconds.
    /// </summary>
    private static double Rate => Earnings.GetEarningsPerSecond(TrackId.VEXHOLT, includeNotInPlay: true);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.CANNON)]
    [InlineData(WeaponType.MINES)]
    [InlineData(WeaponType.BOMB)]
    [InlineData(WeaponType.QUAKE)]
    public void Whatever_is_fired_hits_the_target_and_pays_once(WeaponType weapon)
    {
        StartDuel(weapon);
        // The track runs at about a third of its speed while the player may fire, and must be back
        // at 1 after the duel.
        Assert.InRange(TrackClock.Scale, 0.3f, 0.4f);
        // The place is looked up once, so the second tap lands on the same spot even if the button
        // has gone by then. That tap must not pay again.
        var place = _host.MiddleOf("Area/Fire");
        _host.TapAt(place);
        _host.TapAt(place);
        // A hit shows in the target's flight: it plays a move or is dead.
        Assert.True(_host.AdvanceUntil(() => _target.MovementSystem!.IsPlayingAnyMove || _target.IsDead, 2.5), "The target flies on");
        _host.Advance(4);

        Assert.False(Duel.IsActive);
        Assert.Equal(1, TrackClock.Scale);
        var seconds = GameData.Instance;
        // The moment of the tap decides how accurate the shot is, so any of the three rewards is
        // right, but nothing else is.
        double[] rewards =
        [
            seconds.QteRewardSecondsOfEarningsOk,
            seconds.QteRewardSecondsOfEarningsGreat,
            seconds.QteRewardSecondsOfEarningsPerfect,
        ];
        Assert.Contains(Math.Round(_paid / Rate), rewards);
        Assert.Equal(1, _attacker.ActorDataShip.SpeedFactor);
        Assert.False(_target.ActorDataShip.CheckFlagShip(ShipFlags.AboutToBeHit), "The cameras still wait for the hit");
    }

    /// <summary>
    /// The two sizes cover a tall and a wide screen.
    /// </summary>
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1024, 576)]
    public void Who_moves_through_the_grid_by_keys_stays_in_the_duel_and_fires_by_the_same_key(int width, int height)
    {
        _host.Resize(width, height);
        _host.Press(Key.Down);
        _host.Press(Key.Down);
        // The focus in the grid is remembered to check that it is back at the same place after the
        // shot.
        var place = Focus.Current;
        Assert.True(_host.AdvanceUntil(() => BringTogether(new(_attacker, _target), WeaponType.MISSILE) && Duel.IsReadyForInput, 25));
        // The five keys take one second, right after the duel is ready for input. In that time
        // Confirm may neither fire nor pick up a ship in the grid, and the other keys may not end
        // the duel. One second later the same key fires.
        foreach (var key in new[] { Key.Down, Key.Down, Key.Next, Key.Confirm, Key.Confirm })
        {
            _host.Advance(0.2);
            _host.Press(key);
        }
        Assert.Equal((true, false), (Duel.IsReadyForInput && ScreenStack.IsHubUncovered, MergeBoard.Instance!.Dragging));
        _host.Advance(1);
        _host.Press(Key.Confirm);
        Assert.True(Duel.HasFired);
        _host.Advance(0.5);
        Assert.Equal(place, Focus.Current);
    }

    [Fact]
    public void The_goals_make_room_for_the_shot()
    {
        ScreenMainUI.Instance!.DailyGoalsDrawer.Open();
        StartDuel(WeaponType.MISSILE);
        Assert.False(ScreenMainUI.Instance.DailyGoalsDrawer.IsExpanded);
    }

    [Fact]
    public void Nobody_is_warned_of_a_duel_while_reaching_for_a_goal()
    {
        // The constructor has closed the drawer, so this tap opens it again.
        _host.Tap("Slider/Tab");
        _host.Advance(0.5);
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        var goal = Elements.MiddleOf(drawer.GoalSlots[1].Rect);
        // The pointer wavers by up to 8 units beside the goal, so it keeps moving there until the
        // two ships are ready.
        for (int step = 0; !BringTogether(new(_attacker, _target), WeaponType.MISSILE); step++)
            _host.Hands.MoveTo(goal + new Vector2(step % 9, 0));
        _host.Advance(1);
        // The ships have been brought together, yet the duel isn't on while the player is at the
        // drawer. It follows within six seconds once the pointer rests.
        Assert.Equal((true, false), (drawer.IsExpanded, Duels.IsOn));
        Assert.True(_host.AdvanceUntil(static () => Duels.IsOn, 6));
    }

    [Fact]
    public void Who_has_fired_keeps_the_rest_and_a_cannon_empties_its_magazine()
    {
        StartDuel(WeaponType.CANNON);
        PressFire();
        Assert.True(_host.AdvanceUntil(static () => !Duel.IsActive, 5));
        // The duel ends before the cannon is empty. The attacker keeps the weapon and uses up the
        // remaining shots in normal flight.
        Assert.True(_attacker.HasWeaponValid);
        Assert.True(_host.AdvanceUntil(() => !_attacker.HasWeaponValid, 20));
    }

    [Fact]
    public void A_cannon_fires_on_while_its_pilot_cheers()
    {
        StartDuel(WeaponType.CANNON);
        Assert.Null(World.FindFirst<SpeechBubble>());
        PressFire();
        Assert.True(_host.AdvanceUntil(static () => World.FindFirst<SpeechBubble>() != null, 1), "Its pilot says nothing");
        // Counting starts when the speech bubble appears, so the shots of the following second are
        // those fired during the cheer.
        int shotsLeft = ((WeaponBase)_attacker.Weapon!).ShotsLeft;
        _host.Advance(1);
        Assert.True(Duel.IsStaged);
        Assert.InRange(shotsLeft - ((WeaponBase)_attacker.Weapon!).ShotsLeft, 2, 5);
    }

    [Fact]
    public void What_the_pilot_says_and_how_good_the_shot_was_can_both_be_read()
    {
        _host.Resize(1920, 1080);
        StartDuel(WeaponType.MISSILE);
        PressFire();
        _host.Advance(0.5);
        // Single throws unless exactly one of the result words is active, so this also checks that
        // one verdict is shown.
        var word = (InterfaceRect)World.FindFirst<QteButton>()!.Results.Single(static word => word.IsActive).Transform;
        int framesRead = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            _host.Frame();
            // Remarks that are still fading are left out, since only a fully visible one has to be
            // readable.
            foreach (var remark in World.FindAll<SpeechBubble>().Where(static remark => remark.Fade!.Alpha == 1))
            {
                framesRead++;
                Assert.False(remark.Ground!.Rect.GetScreenArea().Overlaps(word.GetScreenArea()));
            }
        }
        // Without this the test would also pass if no remark ever showed up fully. More than 20 of
        // the 60 frames must have had one.
        Assert.True(framesRead > 20, $"{framesRead}");
    }

    [Fact]
    public void The_log_tells_each_state_and_the_explosion_stands_where_the_ship_is()
    {
        var states = new List<string>();
        // The new state is the last word of the message, so splitting at the spaces is enough to
        // get it.
        Log.Written += entry =>
        {
            if (entry.Message.StartsWith("ControllerQTE - State Change Attempt: ", StringComparison.Ordinal))
                states.Add(entry.Message.Split(' ')[^1]);
        };
        StartDuel(WeaponType.CANNON);
        Duel.Fire();
        Assert.Contains(World.FindAll<PooledEffect>(), effect => effect.Transform.Position == _target.Position);
        Assert.True(_host.AdvanceUntil(static () => !Duel.IsActive, 3));
        // Ships that were busy may have needed several attempts, which log states of their own.
        // Only the last six belong to the duel that was played.
        Assert.Equal(["Validating", "MoveIntoPosition", "Warning", "WaitForFirePrompt", "FinishingUp", "Idle"], states.TakeLast(6));
    }

    [Fact]
    public void A_shot_that_a_developer_asks_for_leaves_at_once_and_the_players_moment_still_comes()
    {
        int shots = 0;
        Duel.Fired += () => shots++;
        // With this set a shot leaves without the player. It counts as fired but doesn't set
        // HasFired, so the player's own chance still has to come.
        Duel.PromptsInput = true;
        Assert.True(_host.AdvanceUntil(() => BringTogether(new(_attacker, _target), WeaponType.MISSILE) || shots > 0, 20));
        Assert.Equal(1, shots);
        Assert.False(Duel.HasFired);
        Assert.True(_host.AdvanceUntil(static () => Duel.IsReadyForInput, 20));
        Assert.Equal(1, shots);
    }

    [Fact]
    public void The_way_around_the_button_is_lit_while_a_shot_is_worth_more()
    {
        StartDuel(WeaponType.MISSILE);
        var button = World.FindFirst<QteButton>()!;
        var seen = new HashSet<bool>();
        // Goes frame by frame, so the golden parts are compared with the accuracy at each moment
        // and not just at the end.
        for (; button.IsRunning; _host.Frame())
        {
            Assert.Equal(button.CurrentAccuracy > QteButton.Accuracy.Ok, button.Gauge.Golden.All(static part => part.IsActive));
            seen.Add(button.Gauge.Golden.All(static part => part.IsActive));
        }
        // Both the lit and the unlit state must have been seen, or the comparison would have
        // covered only one of them.
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void The_marker_waits_at_its_start_in_each_duel()
    {
        // The same button serves both duels, so the second round shows whether the first has left
        // its marker somewhere else.
        var button = World.FindFirst<QteButton>()!;
        for (int duel = 0; duel < 2; duel++)
        {
            Assert.True(_host.AdvanceUntil(() => BringTogether(new(_attacker, _target), WeaponType.MISSILE), 30));
            Duel.LetFire();
            _host.Advance(0.3);
            Assert.Equal(QteGauge.Sweep, button.Gauge.TimeLeft.Amount, 0.001f);
            // Nobody fires, so the duel has to run out by itself before the next one can begin.
            Assert.True(_host.AdvanceUntil(() => !Duel.IsActive, 10));
        }
    }

    /// <summary>Plays one duel after the other, with all kinds of ships between the two.</summary>
    [Theory]
    [InlineData(TrackId.VEXHOLT)]
    [InlineData(TrackId.DRELSPIRE)]
    public void Every_shot_finds_its_target_on_a_crowded_track(TrackId track)
    {
        HubMoments.RequestCalm(true, this);
        // Puts a different ship into each slot, counting up from SHIP_01, so the track is as full
        // as the grid allows.
        for (int i = 0; i < MergeGrid.NumSlots; i++)
            MergeGrid.Of(track)[i] = new(ItemId.SHIP_01 + i, MergeSlotState.InPlay);
        Travel.ToTrack(track);
        _host.Advance(20);
        for (int shot = 0; shot < 30; shot++)
        {
            WeaponType[] weapons = [WeaponType.MISSILE, WeaponType.MINES, WeaponType.BOMB];
            // The pair is chosen anew at each try, while the weapon changes with the shot: 0 is a
            // missile, 1 mines, 2 a bomb and 3 a missile again. The 30 shots thus use each weapon
            // ten times.
            Assert.True(_host.AdvanceUntil(() => BringTogether(DuelPair.Find(), weapons[shot % weapons.Length]), 60));
            Duel.LetFire();
            _host.Advance(0.6);
            // The pair was found by the duel's own search, so the victim is read from the duel.
            // This happens before the shot, while the duel still has one.
            var target = (ActorLogicShip)Duel.Victim!;
            Duel.Fire();
            Assert.True(
                _host.AdvanceUntil(() => target.MovementSystem!.IsPlayingAnyMove || target.IsDead, 1.5),
                $"Shot {shot}, {Duel.Weapon}"
            );
            _host.Advance(3);
        }
    }

    [Theory]
    [InlineData("late")]
    [InlineData("popup")]
    [InlineData("ship merged")]
    [InlineData("track left")]
    public void Without_a_shot_everything_is_as_before(string reason)
    {
        StartDuel(WeaponType.MISSILE);
        // The case "late" matches none of these branches: the test just lets the time to fire run
        // out.
        if (reason == "popup")
            _host.Tap("Settings");
        else if (reason == "ship merged")
            Array.Find(MergeBoard.Instance!.MergeSlots, slot => slot.GameShip == _attacker)!.CallShipBack();
        else if (reason == "track left")
            Travel.ToTrack(TrackId.QUORMANT);
        _host.Advance(6);

        Assert.False(Duel.IsActive);
        Assert.Equal(1, TrackClock.Scale);
        Assert.Equal(0, _paid);
        Assert.Null(Elements.Find("Area/Fire"));
        // Only who misses the moment loses the weapon here; the other cases make no claim about
        // it.
        if (reason == "late")
            Assert.False(_attacker.HasWeaponValid);
    }

    [Fact]
    public void Who_calls_the_attacker_back_after_its_shot_ends_the_duel()
    {
        StartDuel(WeaponType.MISSILE);
        PressFire();
        _host.Advance(0.5);
        Assert.True(Duel.IsActive);
        // The attacker leaves the track between its shot and the end of the duel. The duel has to
        // stop quickly, and the cameras need something else to look at.
        Array.Find(MergeBoard.Instance!.MergeSlots, slot => slot.GameShip == _attacker)!.CallShipBack();
        Assert.True(_host.AdvanceUntil(static () => !Duel.IsActive, 0.5));
        Assert.True(
            _host.AdvanceUntil(static () => GameCamera.IsValidTarget(SceneCameras.Instance!.Target), 1.5),
            "The cameras watch nobody"
        );
        Assert.Equal(1, TrackClock.Scale);
    }

    [Fact]
    public void Armed_ships_hold_their_fire_until_the_duel_is_over()
    {
        StartDuel(WeaponType.MISSILE);
        int shots = 0;
        ActorLogicProjectile.ProjectileFired += _ => shots++;
        foreach (var ship in ActorRegister.Ships.Where(ship => ship != _attacker && ship != _target))
            ship.AttachWeapon(WeaponType.ROCKET, 1);
        // The wait would also stop if the duel ended early, so False means that for three seconds
        // the duel went on and no projectile was fired.
        Assert.False(_host.AdvanceUntil(() => shots > 0 || !Duel.IsActive, 3));
        Duel.Cancel();
        // The same ships do fire once the duel is cancelled, which shows that it was the duel that
        // held them back.
        Assert.True(_host.AdvanceUntil(() => shots > 0, 200));
    }

    [Fact]
    public void Who_takes_aim_when_a_duel_begins_goes_on_with_it_afterwards()
    {
        // Waits for a moment without a duel in which a pair could fight, so that the duel can
        // begin below as soon as the pilot aims.
        Assert.True(_host.AdvanceUntil(static () => !Duel.IsActive && DuelPair.Find() is not null));
        var others = ActorRegister.Ships.Where(ship => ship.Allegiance == Allegiance.Player && ship != _attacker && ship != _target);
        // The weakest may have to make room for a new ship.
        ActorLogicShip[] best = [.. others.OrderByDescending(ship => ship.ShipId)];
        var (pilot, rival) = (best[0], best[1]);
        pilot.AttachWeapon(WeaponType.ROCKET, 1);
        rival.Brain!.Allegiance = Allegiance.Enemy;
        // The rival is put 60 ahead of the pilot to give it a target. Its track data is
        // initialised again because the ship has jumped to another place.
        rival.Transform.Position = pilot.TrackData!.GetMatrixAhead(60).Translation;
        rival.TrackData!.Initialise();
        Assert.True(_host.AdvanceUntil(() => IsAiming(pilot), 5));
        Duel.Begin(new(_attacker, _target), WeaponType.MISSILE);
        // Aiming outlasts these two seconds of the duel. After the cancellation it ends within the
        // same time, so it was only suspended.
        _host.Advance(2);
        Assert.True(IsAiming(pilot));
        Duel.Cancel();
        Assert.True(_host.AdvanceUntil(() => !IsAiming(pilot), 2));

        static bool IsAiming(ActorLogicShip ship) => ship.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire);
    }

    [Fact]
    public void The_moment_waits_for_a_ship_under_the_players_finger()
    {
        Assert.True(_host.AdvanceUntil(() => BringTogether(new(_attacker, _target), WeaponType.MISSILE) && Duel.IsAnnounced, 20));
        // The ship under the finger must not be one of the two in the duel, since calling one of
        // those back could end it.
        var slot = Array.Find(
            MergeBoard.Instance!.MergeSlots,
            slot => slot.GameShip && slot.GameShip != _attacker && slot.GameShip != _target
        )!;
        var finger = Elements.MiddleOf(slot.Rect);
        // Each reading moves the finger a little while it stays down, which makes it a drag and
        // not a resting touch.
        InterfaceEvents.TouchSource = () => (finger += Vector2.UnitX * 0.1f, true);
        Assert.False(_host.AdvanceUntil(() => Duel.IsReadyForInput, 9));
        Assert.True(MergeBoard.Instance!.Dragging);
        // The finger is lifted where the drag has brought it, because the closure reads the same
        // variable. The duel then goes on within a second.
        InterfaceEvents.TouchSource = () => (finger, false);
        Assert.True(_host.AdvanceUntil(() => Duel.IsReadyForInput, 1));
    }

    [Fact]
    public void A_better_ship_takes_off_when_the_duel_of_a_weaker_one_is_over()
    {
        var board = MergeBoard.Instance!;
        // With the maximum of ships flying, a better one can only take off if a weaker one makes
        // room.
        Assert.True(_host.AdvanceUntil(board.AreMaxShipsInPlay, 20));
        // Sorted by item, so the first slot has the weakest ship and the last one the best.
        var flying = board.MergeSlots.Where(static slot => slot.GameShip).OrderBy(static slot => slot.MergeableObject!.ItemId).ToArray();
        var weakest = flying[0];
        var pairs = flying[1..].Select(slot => new DuelPair(weakest.GameShip!, slot.GameShip!)).ToArray();
        Assert.True(
            _host.AdvanceUntil(
                () => BringTogether(Array.Find(pairs, static pair => pair.IsValid), WeaponType.MISSILE) && Duel.IsAnnounced,
                60
            )
        );
        var free = board.GetFirstFreeMergeSlot()!;
        // Puts a second copy of the best ship into a free slot, parked and ready to fly. The
        // weakest ship would have to land for it, but it is in a duel.
        MergeGrid.Of(TrackId.VEXHOLT)[board.GetSlotIndex(free)] = new(flying[^1].MergeableObject!.ItemId, MergeSlotState.Full);
        _host.Advance(1);
        Assert.True(Duel.IsActive);
        Assert.Equal((MergeSlotState.InPlay, MergeSlotState.Full), (weakest.State, free.State));
        Duel.Cancel();
        _host.Advance(0.2);
        // Shortly after the duel the two slots have changed roles: the weakest ship is parked and
        // the new one flies.
        Assert.Equal((MergeSlotState.Full, MergeSlotState.InPlay), (weakest.State, free.State));
    }

    [Fact]
    public void A_duel_waits_for_the_end_of_a_comic()
    {
        ScreenComicPopup.PlayComic(ComicStrip.RACE_HUB);
        Assert.True(_host.AdvanceUntil(static () => ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false }));
        // The duel is accepted during the comic, but its ships don't set out until the comic has
        // ended.
        Assert.True(Duel.Begin(new(_attacker, _target), WeaponType.MISSILE));
        Assert.False(_host.AdvanceUntil(() => !Duel.IsActive || IsOnItsWay(), 1));
        ScreenComicPopup.Instance!.EndFlow();
        Assert.True(_host.AdvanceUntil(IsOnItsWay, 5));
    }

    [Fact]
    public void A_new_ship_is_shown_in_a_moment_which_ends_a_duel()
    {
        StartDuel(WeaponType.MISSILE);
        // The reveal takes precedence: its screen appears within a second although a duel is on,
        // and the duel ends soon after.
        KnownShips.ShipToReveal = _attacker.ShipData;
        Assert.True(_host.AdvanceUntil(static () => ScreenShipReveal.Instance is { IsShowing: true }, 1));
        Assert.True(_host.AdvanceUntil(static () => !Duel.IsActive, 1));
    }

    /// <summary>If two ships never meet, the next duel comes in half the usual time. The rank that opens duels brings one without a wait.</summary>
    [Fact]
    public void Any_screen_ends_a_duel_and_the_rank_of_duels_brings_the_next()
    {
        Assert.True(_host.AdvanceUntil(() => BringTogether(new(_attacker, _target), WeaponType.MISSILE) && Duel.IsAnnounced, 20));
        _host.Tap("Settings");
        Assert.True(_host.AdvanceUntil(static () => !Duel.IsActive, 0.5));
        _host.Press(Key.Back);
        // The next duel must not come within 50 seconds but has to come within the 20 after that.
        Assert.False(_host.AdvanceUntil(static () => Duel.IsActive, 50));
        Assert.True(_host.AdvanceUntil(static () => Duel.IsActive, 20));
        Duel.Cancel();
        Assert.False(Duel.HasEndedApart, "Its ships had yet to set out");
        Assert.True(Duel.Begin(new(_attacker, _target), WeaponType.MISSILE));
        Assert.True(_host.AdvanceUntil(IsOnItsWay, 5));
        Duel.Cancel();
        // This duel was cancelled while its ships were on their way to each other, so the next one
        // may take at most 40 seconds instead of the 50 to 70 above.
        Assert.True(_host.AdvanceUntil(static () => Duel.IsActive, 40));
        Duel.Cancel();
        int rank = GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.QTE);
        // The level is set to one below the rank and marked as rewarded, so the step to the rank
        // is the only level-up left to show.
        PilotProgress.SetPlayerLevel(rank - 1);
        PilotProgress.MarkRewarded(rank - 1);
        PilotProgress.SetPlayerLevel(rank);
        Assert.True(_host.AdvanceUntil(static () => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }, 20));
        _host.Tap("Rewards/Buttons/OK");
        // The same rank brings the first golden ship, which is announced before.
        Assert.True(_host.AdvanceUntil(static () => GoldenShip.Instance!.IsInPlay, 10));
        // The duel of the new rank has to wait until the golden ship has gone, and then comes
        // within five seconds.
        Assert.True(_host.AdvanceUntil(static () => !GoldenShip.Instance!.IsInPlay, 90));
        Assert.True(_host.AdvanceUntil(static () => Duel.IsActive, 5));
    }

    /// <summary>
    /// A ship that sets out for a duel has its usual move behaviour replaced by the one for duels,
    /// which tells it apart from a duel that has merely been accepted.
    /// </summary>
    private bool IsOnItsWay() => _attacker.Brain!.GetBehaviour(BehaviourKind.Move) is BehaveMoveShipQte;

    /// <summary>
    /// Begins a duel if there is none, and tells whether its ships are ready to fight. Those that are busy with something else need another
    /// try.
    /// </summary>
    private static bool BringTogether(DuelPair? pair, WeaponType weapon)
    {
        if (!Duel.IsActive && pair is { IsValid: true } ready)
            Duel.Begin(ready, weapon);
        // Being in position is enough here. Tests that need the announcement ask for IsAnnounced
        // as well.
        return Duel.IsInPosition || Duel.IsAnnounced;
    }

    private void PressFire() => _host.TapAt(_host.MiddleOf("Area/Fire"));

    /// <summary>
    /// Leaves the duel waiting for the shot: the ships get up to 20 seconds to meet and 3 more to
    /// fly on together, and the last 1.2 bring up the button that PressFire taps.
    /// </summary>
    private void StartDuel(WeaponType weapon)
    {
        Assert.True(_host.AdvanceUntil(() => BringTogether(new(_attacker, _target), weapon), 20));
        _host.Advance(3);
        Duel.LetFire();
        _host.Advance(1.2);
    }
}
