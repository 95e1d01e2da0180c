/*
 * Checks what happens when ships meet boosts, weapon pads, freight and barriers. The constructor
 * loads the merge track and launches one player ship that the tests of pads and crashes share.
 * Pads are mostly triggered by calling OnTriggerEntered with a collider, so no test has to wait
 * until the ship flies over the right one, and time is then stepped to see them renew.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Pickups;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>Things that ships meet on the road.</summary>
public sealed class RoadThingsTests : MergeTrackTest
{
    private readonly ActorLogicShip _ship;

    public RoadThingsTests()
    {
        LoadMergeTrack();
        _ship = LaunchShip(ItemId.SHIP_20);
        _ship.ShipId = ItemId.SHIP_01;
    }

    [Fact]
    public void A_boost_makes_a_ship_faster_for_a_while()
    {
        // The two limits of 1.15 and 1.05 times the usual top speed leave a gap, so small changes
        // in speed count neither as a boost nor as its end.
        float usual = _ship.ActorDataShip.SpeedMax;
        var taken = new List<ActorLogicShip>();
        foreach (var pad in World.FindAll<BoostPad>())
            pad.Collected += taken.Add;
        Assert.True(Host.AdvanceUntil(() => _ship.Speed > usual * 1.15f, 60));
        Assert.Equal([_ship], taken);
        Assert.True(Host.AdvanceUntil(() => _ship.Speed < usual * 1.05f, 5));
    }

    [Fact]
    public void A_boost_leaves_strangers_alone_and_shows_when_it_was_taken()
    {
        var pad = World.FindFirst<BoostPad>()!;
        var look = pad.Get<ActorVisualPickup>()!;
        var stranger = AddFreight().GetInChildren<Collider>()!;
        var seen = new List<string>();
        look.Collected += () => seen.Add("taken");
        look.Activated += _ => seen.Add("new");
        // The freight must be ignored and the ship accepted, while the second touch finds the pad
        // already used. That makes one entry from three calls.
        pad.OnTriggerEntered(stranger);
        pad.OnTriggerEntered(_ship.GetInChildren<Collider>()!);
        pad.OnTriggerEntered(_ship.GetInChildren<Collider>()!);
        Assert.Equal(["taken"], seen);
        Assert.True(Host.AdvanceUntil(() => seen.Count > 1, 15));
        Assert.Equal("new", seen[^1]);
    }

    [Fact]
    public void A_pad_arms_a_ship_and_has_something_new_after_a_while()
    {
        // Gives every weapon level 1, so that no pad refuses the ship for a weapon the player
        // lacks.
        PickupPad.LevelOf.Fill(static _ => 1);
        var hull = _ship.GetInChildren<Collider>()!;
        PickupPad[] pads = [.. World.FindAll<PickupPad>()];
        WeaponType[] offered = [.. pads.Select(static pad => pad.Weapon)];
        foreach (var pad in pads)
        {
            // The first touch arms the ship with the weapon on show, and the second finds the pad
            // empty.
            Assert.Equal(pad.Weapon, ArmBy(pad));
            Assert.Null(ArmBy(pad));
        }
        Host.Advance(5);
        Assert.All(pads, pad => Assert.Null(ArmBy(pad)));
        Host.Advance(2);
        // The pads renew between five and seven seconds after use. The lists differ as soon as one
        // pad shows another weapon.
        Assert.NotEqual(offered, pads.Select(static pad => pad.Weapon));
        Assert.NotNull(ArmBy(pads[0]) ?? ArmBy(pads[^1]));

        // Takes the old weapon away first, so the result can only come from this pad; null means
        // that it gave nothing.
        WeaponType? ArmBy(PickupPad pad)
        {
            _ship.RemoveWeapon();
            pad.OnTriggerEntered(hull);
            return (_ship.Weapon as WeaponBase)?.Type;
        }
    }

    [Fact]
    public void A_pad_whose_weapon_the_player_lacks_has_another_one_after_a_while()
    {
        // With no level for any weapon, the pads arm nobody, but a touch still starts their change
        // to another weapon.
        PickupPad.LevelOf.Fill(static _ => null);
        PickupPad[] pads = [.. World.FindAll<PickupPad>()];
        WeaponType[] offered = [.. pads.Select(static pad => pad.Weapon)];
        foreach (var pad in pads)
            pad.OnTriggerEntered(_ship.GetInChildren<Collider>()!);
        Host.Advance(5);
        Assert.Equal(offered, pads.Select(static pad => pad.Weapon));
        Host.Advance(2);
        Assert.NotEqual(offered, pads.Select(static pad => pad.Weapon));
        Assert.Null(_ship.Weapon);
    }

    /// <summary>If they lay together, both would fly to the ship at once.</summary>
    [Fact]
    public void Weapons_lie_away_from_boosts()
    {
        var boosts = World.FindAll<BoostPad>().Select(static pad => pad.Transform.Position).ToArray();
        foreach (var pad in World.FindAll<PickupPad>())
            Assert.All(boosts, boost => Assert.True(Vector3.Distance(boost, pad.Transform.Position) > 100));
    }

    [Fact]
    public void Nobody_bumps_into_freight_that_has_exploded()
    {
        var freight = AddFreight();
        freight.TumbleFromHit();
        Assert.True(Host.AdvanceUntil(() => freight.HasExploded, 5));
        // The ship is put right onto the exploded freight. Neither a new move of the freight nor a
        // speech bubble may follow.
        _ship.Position = freight.Position;
        Host.Advance(0.1);
        Assert.False(freight.MovementSystem!.IsPlayingAnyMove);
        Assert.Empty(World.FindAll<SpeechBubble>());
    }

    [Fact]
    public void Ships_tumble_over_barriers_and_fly_on_and_shots_explode_on_them()
    {
        var barrier = World.FindFirst<CrashBarrier>()!;
        // The pilot is kept from firing, so the rocket that is found comes from the tap below.
        _ship.AttachWeapon(WeaponType.ROCKET, 1, isPilotToFire: false);
        Assert.True(_ship.Weapon!.FireTap(null));
        Assert.True(Host.AdvanceUntil(() => World.FindAll<ActorLogicProjectile>().Any(), 3));
        var shot = World.FindAll<ActorLogicProjectile>().First();
        shot.Position = barrier.Transform.Position;
        Host.Advance(0.1);
        Assert.True(shot.IsDead);

        _ship.Position = barrier.Transform.Position;
        Host.Advance(0.1);
        Assert.True(_ship.MovementSystem!.CurrentMove is MoveShipCrashAnim);
        Assert.True(Host.AdvanceUntil(() => !_ship.MovementSystem.IsPlayingAnyMove, 4));
        // Measured when the crash move has just ended. Gaining more than 20 in two seconds shows
        // that the ship is being flown again.
        float slow = _ship.Speed;
        Host.Advance(2);
        Assert.True(_ship.Speed > slow + 20);
    }

    /// <summary>
    /// Takes the first kind of the track's neutral traffic, so the merge track must be loaded. It
    /// launches it as an enemy and waits until its launch is over.
    /// </summary>
    private ActorLogicShip AddFreight()
    {
        ActorLogicShip? freight = null;
        var template = AssetLibrary.Find<SceneObject>(World.FindFirst<NeutralTraffic>()!.Kinds[0]);
        ShipLaunches.ScheduleShipSpawn(template, Allegiance.Enemy, spawned => freight = spawned);
        Assert.True(Host.AdvanceUntil(() => freight is { MovementSystem.IsPlayingAnyMove: false }, 20));
        return freight!;
    }
}
