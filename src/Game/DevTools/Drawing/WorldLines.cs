/*
 * Draws debug lines over the 3D view on each late update, from the main camera's position.
 * Enabling it switches `DebugDraw` on, makes room for texts and begins the follower lines;
 * disabling it switches off and ends the same. Roads, nodes, followers, ships and shots come
 * first, then colliders, then whatever belongs to the object in `Marked`. `Marked` and
 * `ShowsColliders` are static, so other code can set them without holding the component.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows what players don't see in the 3D view: paths, nodes, the camera's sections, aims, reaches, blasts and colliders.</summary>
public sealed class WorldLines : Component
{
    /// <summary>Distance from the camera, however high it is, up to which ships and shots have their lines.</summary>
    private const float Reach = 500;

    /// <summary>Enough for a full track with a marked ship and a pressed road.</summary>
    private const int MostTexts = 48;

    private static readonly Color Blast = Color.Hex(0xFF5A4A);
    private static readonly Color Touch = Color.Hex(0x4DE06A);

    private readonly FollowerLines _followers = new();
    /// <summary>
    /// Both lists are handed to the range queries again on each late update, so no new list is made
    /// per frame.
    /// </summary>
    private readonly List<ActorInRange<ActorLogicShip>> _ships = [];
    private readonly List<ActorInRange<ActorLogicProjectile>> _shots = [];

    /// <summary>
    /// Static values outlive a single component, so the reset puts back what the initialisers give:
    /// nothing marked, colliders shown.
    /// </summary>
    static WorldLines() => StaticState.OnReset(static () => (Marked, ShowsColliders) = (null, true));

    /// <summary>The object that is marked in the view.</summary>
    public static SceneObject? Marked { get; set; }

    public static bool ShowsColliders { get; set; } = true;

    protected override void OnEnabled()
    {
        DebugDraw.Switch(isOn: true);
        DebugFloatingTextPool.Instance.MakeAtLeast(MostTexts);
        _followers.Begin();
    }

    protected override void OnDisabled()
    {
        DebugDraw.Switch(isOn: false);
        _followers.End();
    }

    protected override void OnLateUpdate()
    {
        // Without a main camera there is no place to measure distances from, so the whole frame is
        // skipped.
        if (RenderList.MainCamera is not { } camera)
            return;
        TrackLines.Draw(camera);
        NodeLines.Draw(camera);
        _followers.Draw(camera.Transform.Position, Reach);
        ActorRegister.GetAllShipsWithinRange(camera.Transform.Position, Reach, _ships, isFlat: true);
        foreach (var (ship, _) in _ships)
            ShipLines.Draw(ship);
        // Shots without a blast radius get no cylinder. The others have it built around zero and
        // moved to the shot by `transformPoint`.
        ActorDataProjectile.GetAllProjectilesWithinRange(camera.Transform.Position, Reach, _shots, isFlat: true);
        foreach (var (shot, _) in _shots)
            if (shot.BlastRadius > 0)
                DebugDraw.DrawCylinder(Vector3.Zero, shot.BlastRadius, height: 4, Blast, transformPoint: shot.Transform.ToWorldPoint);
        // `Reach` isn't passed here, so it doesn't limit which shot gets this label.
        if (ActorDataProjectile.GetNearestProjectileToPos(camera.Transform.Position, out float distance).OrNone() is { } nearest)
            DebugDraw.DrawText(nearest.Position, $"{nearest.WeaponType}, {distance:0} u away", Blast);
        if (World.FindFirst<ActorDummyTarget>() is { } dummy)
            DebugDraw.DrawText(dummy.TargetPos, $"{dummy.HealthNormalised:P0} left", Blast);
        if (ShowsColliders)
            foreach (var collider in World.FindAll<Collider>())
                DebugDraw.DrawBox(Vector3.Zero, collider.Size / 2, Touch, collider.Transform);
        // This ends the method when nothing is marked, so drawing that doesn't depend on a marked
        // object has to stay above it.
        if (Marked.OrNone() is not { } marked)
            return;
        MarkedLines.Draw(marked);
        TrackLines.DrawPlaceOf(marked);
        if (marked.Get<ActorLogicBase>() is { Brain: { } brain })
            BrainLines.Draw(brain);
    }
}
