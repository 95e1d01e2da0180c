using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>A ship to shoot at. A press marks it among the 3D lines.</summary>
internal sealed class RangeTarget : Component, ObjectSpawner.ISpawnObject, IBrowsedTarget
{
    /// <summary>A target that is further away has probably taken the other road where two part. It is replaced.</summary>
    private const float Farthest = 600;

    public ShootingRange Range = null!;

    public ObjectSpawner? Spawner { get; set; }

    public IEnumerable<ActionRow> Actions => [new("Replace it", ((ObjectSpawner.ISpawnObject)this).Despawn)];

    public void OnSpawned()
    {
        var ship = Get<ActorLogicShip>()!;
        var tuning = BlueprintLibrary.GetBlueprint("TARGET")!;
        tuning.ApplyTo(ship.ActorData);
        tuning.ApplyTo(ship.ActorVisual!);
        ship.Health = ship.ActorData.HealthMaxBase;
        Object.GetOrAdd<ReportMouseDown>().MouseDown += () => WorldLines.Marked = Object;
    }

    protected override void OnUpdate()
    {
        if (Range.Shooter && (Range.Shooter.Position - Transform.Position).Length() > Farthest)
            ((ObjectSpawner.ISpawnObject)this).Despawn();
    }
}
