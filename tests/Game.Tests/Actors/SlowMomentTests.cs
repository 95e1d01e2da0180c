/*
 * Checks what TrackClock.Scale slows and what it leaves alone. At scale 0 ships, shots and bursts
 * stand still, while lock-on, speed changes and the timing of hits go on. Each test starts its own
 * host, sets the scale once things are under way, and compares values from before and after some
 * host time. The other tests cover the float of a ship's model and the countdown to the start of a
 * race.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>A duel slows what moves on the track, so that the player can take aim. Most of these tests stop it altogether.</summary>
public sealed class SlowMomentTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so every test has a host of its
    /// own, which Dispose ends.
    /// </summary>
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Ships_and_shots_wait_while_weapons_lock_on_and_speeds_change()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1, WeaponType.MISSILE), new Racer(ItemId.SHIP_27, 1));
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Racing));
        _host.Advance(3);
        var (ship, rival) = (race.PlayerShip!, race.OpponentShip!);
        var friend = (ActorLogicShip)
            ActorRegister.Create(GameData.Instance.GetShipData(ItemId.SHIP_20)!.Template, ship.Position, ship.Rotation)!;
        friend.AttachWeapon(WeaponType.ROCKET, 1);
        rival.AttachWeapon(WeaponType.CLOAK, 1);
        var shots = new List<ActorLogicProjectile>();
        ActorLogicProjectile.ProjectileFired += shots.Add;
        // The player's ship fires before its friend, so that its missile is the first entry in
        // shots.
        ship.Weapon!.FireTap(null);
        friend.Weapon!.FireTap(null);
        _host.Frame();
        rival.SpeedData!.ApplyModifier(SpeedModifierType.HullHit);

        // Stopped only after a frame has run, when the shots are on their way and the rival's
        // speed modifier has been applied.
        TrackClock.Scale = 0;
        var missile = shots[0];
        (string What, Func<object> Of)[] watched =
        [
            ("ship", () => ship.Position),
            ("shot", () => missile.Position),
            ("burst", () => shots.Count),
            ("speed", () => rival.Speed),
            ("time of a hit", () => rival.SpeedData.HasModifierOfType(SpeedModifierType.HullHit)),
            ("lock", () => ((WeaponBase)ship.Weapon).LockOnTimeNormalised),
        ];
        // The values are read through functions, so the same list can be sampled again after the
        // wait.
        object[] before = [.. watched.Select(static value => value.Of())];
        _host.Advance(2.1);
        // Lists the names of the values that changed. The first three must be missing, as they
        // depend on the stopped clock, and the last three must all be there.
        Assert.Equal(
            ["speed", "time of a hit", "lock"],
            watched.Where((value, i) => !value.Of().Equals(before[i])).Select(static value => value.What)
        );

        rival.Weapon!.FireTap(null);
        // Waits one second longer than the cloak lasts. It must still be on, since its time also
        // stands still.
        _host.Advance(((WeaponCloak)rival.Weapon).TimeActive + 1);
        Assert.True(rival.IsCloaked);
    }

    [Fact]
    public void A_ships_float_stops_and_goes_on_without_a_jump()
    {
        new SceneObject("Camera").Add<Camera>();
        var model = new SceneObject("Model").Add<Wobbler>();
        model.IsOnShow = true;
        _host.Frame();
        float fastest = 0;
        foreach (float scale in (float[])[1, 0, 1, 0, 1])
        {
            TrackClock.Scale = scale;
            for (int frame = 0; frame < 90; frame++)
            {
                var before = model.Transform.LocalPosition;
                _host.Frame();
                // Keeps the largest step of any frame, including those just after the scale
                // changes, where a jump would show.
                fastest = MathF.Max(fastest, Vector3.Distance(before, model.Transform.LocalPosition));
            }
        }
        // The lower limit shows that the model floats at all, and the upper one that no single
        // frame moved it by more than 0.06.
        Assert.InRange(fastest, 0.0001f, 0.06f);
    }

    [Fact]
    public void The_countdown_of_a_race_waits_too()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_27, 1));
        Assert.True(_host.AdvanceUntil(() => race.SecondsToStart < 2));
        TrackClock.Scale = 0.5f;
        _host.Advance(1);
        // At half scale one second of host time takes half a second off the countdown, from just
        // under 2 to about 1.5.
        Assert.Equal(1.5f, race.SecondsToStart!.Value, 0.1f);
    }
}
