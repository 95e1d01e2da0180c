/*
 * Plays one chase on the hub to its end: the player's ships get missiles, the test waits until the
 * cameras follow a shot at freight, and the victim must then be shown, die and give way to a ship
 * of the player.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

public sealed class ShotTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static ActorLogicProjectile? Watched => SceneCameras.Instance!.Target as ActorLogicProjectile;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Armed_ships_catch_up_with_freight_and_the_cameras_show_the_hit_and_turn_away()
    {
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
        _host.Advance(20);
        Duel.Instance!.Destroy(); // the cameras would turn to a duel
        foreach (var ship in ActorRegister.Ships.Where(ship => ship.Allegiance == Allegiance.Player))
            ship.AttachWeapon(WeaponType.MISSILE, 1);

        ActorLogicShip? victim = null;
        Assert.True(
            _host.AdvanceUntil(() => (victim = Watched?.Target) is { Allegiance: Allegiance.Enemy }, 200),
            "Nobody fires at freight"
        );
        var shot = Watched!;
        Assert.True(_host.AdvanceUntil(() => shot.HasHit, 5), "It hits nobody");
        Assert.Same(victim, SceneCameras.Instance!.Target);
        // Viewport X and Y run from 0 to 1 across the picture, and a positive Z lies in front of
        // the camera, so the victim is really visible.
        Assert.True(SceneCameras.ActiveCamera!.WorldToViewport(victim!.TargetPos) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 });
        _host.Advance(0.4);
        Assert.True(victim.IsDead);
        Assert.Equal(Allegiance.Player, (SceneCameras.Instance.Target as ActorLogicShip)?.Allegiance);
    }
}
