/*
 * Assembles the missile as a root object, which carries data, logic and collider, with a model
 * below it and a trail of fire below that. The logic gets its effect, its sounds and the model's
 * transform here, so it needn't search for them.
 */
using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Actors;

internal static class MissileTemplate
{
    public static SceneObject Build()
    {
        var missile = new SceneObject("Missile") { Layer = GlobalDefines.LAYER_PROJECTILE };
        missile.Add<ActorDataProjectile>()._blueprintName = "PROJECTILE_MISSILE";
        var logic = missile.Add<ActorLogicProjectile>();
        logic._detonateFx = ePooledObjectType.FX_IMPACT_MISSILE_01;
        logic._soundGroupIdTraveling = "MISSILE_FLIGHT";
        logic._soundGroupIdDetonate = "MISSILE_HIT";
        var body = missile.Add<BoxCollider>();
        body.IsTrigger = true;
        // Longest along Z, the axis on which the missile lies: its fire sits at negative Z, so the
        // nose points to positive Z.
        body.Size = new Vector3(3, 3, 8);
        missile.Add<CollisionMonitorProjectile>();

        var model = new SceneObject("Model", missile.Transform);
        logic._transModel = model.Transform;
        var renderer = model.Add<MeshRenderer>();
        renderer.Mesh = WeaponModels.Missile;
        renderer.Material = WeaponModels.Material;
        // As a child of the model and not of the root, the fire follows whatever is done to the
        // model's transform.
        var fire = new SceneObject("Fire", model.Transform);
        fire.Transform.LocalPosition = new Vector3(0, 0, -3.3f);
        var trail = fire.Add<Trail>();
        trail.Color = Pal.Hot;
        trail.Width = 1.1f;
        trail.Seconds = 0.5f;
        return missile;
    }
}
