using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>What players don't see in the 3D view: paths, the camera's sections, aims, reaches and blasts.</summary>
public sealed class WorldLines : Component
{
    private static readonly Color Blast = Color.Hex(0xFF5A4A);

    static WorldLines() => StaticState.OnReset(static () => Marked = null);

    /// <summary>To be found in the view.</summary>
    public static SceneObject? Marked { get; set; }

    protected override void OnEnabled() => DebugDraw.Switch(isOn: true);

    protected override void OnDisabled() => DebugDraw.Switch(isOn: false);

    protected override void OnLateUpdate()
    {
        if (RenderList.MainCamera is not { } camera)
            return;
        TrackLines.Draw(camera);
        foreach (var ship in ActorDataShip.ListShips)
            if (ship.IsActorAlive)
                ShipLines.Draw(ship);
        foreach (var shot in World.FindAll<ActorLogicProjectile>())
            if (shot.IsActorAlive && shot.BlastRadius > 0)
                DebugDraw.DrawCylinder(shot.Position, shot.BlastRadius, height: 4, shot.Transform.Rotation, Blast);
        if (Marked.OrNone() is not { } marked)
            return;
        var bounds = marked.FindMeshBounds();
        var place = marked.Transform;
        DebugDraw.DrawBox(place.ToWorldPoint(bounds.Centre), bounds.HalfSize * place.WorldScale, place.Rotation, Color.White);
        DebugDraw.DrawAxes(place.Position, place.Rotation, bounds.HalfSize.Length());
    }
}
