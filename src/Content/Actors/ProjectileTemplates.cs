using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Actors;

/// <summary>What ships shoot and drop.</summary>
internal static class ProjectileTemplates
{
    private static readonly Vector3 Slim = new(3, 3, 8);
    private static readonly Vector3 Round = new(4, 6, 4);

    /// <summary>Wider than the bolt: its heat is enough.</summary>
    private static readonly Vector3 Hot = new(14, 8, 10);

    public static SceneObject Missile()
    {
        var missile = Build("MISSILE", WeaponModels.Missile, Slim, ePooledObjectType.FX_IMPACT_MISSILE_01);
        missile._soundGroupIdTraveling = "MISSILE_FLIGHT";
        AddTrail(missile, Pal.Hot, width: 1.1f, behind: 3.3f);
        return missile.Object;
    }

    public static SceneObject Rocket()
    {
        var rocket = Build("ROCKET", WeaponModels.Rocket, Slim, ePooledObjectType.FX_IMPACT_MISSILE_01);
        rocket._soundGroupIdTraveling = "ROCKET_FLIGHT";
        AddTrail(rocket, Pal.Amber, width: 0.8f, behind: 2.2f);
        return rocket.Object;
    }

    public static SceneObject Plasma()
    {
        var plasma = Build("PLASMA", WeaponModels.Plasma, Hot, ePooledObjectType.FX_IMPACT_PLASMA_01);
        plasma._soundGroupIdTraveling = "PLASMA_FLIGHT";
        plasma._transModel!.LocalScale = new Vector3(1.6f);
        AddTrail(plasma, Pal.Opponent, width: 1.8f, behind: 1);
        return plasma.Object;
    }

    public static SceneObject Mine() => Build("MINE", WeaponModels.Mine, Round, ePooledObjectType.FX_IMPACT_MINE_01).Object;

    public static SceneObject Bomb() => Build("BOMB", WeaponModels.Bomb, Round * 1.4f, ePooledObjectType.FX_IMPACT_BOMB_01).Object;

    /// <summary>It finds those whom it strikes along the track, so it has no body.</summary>
    public static SceneObject Quake()
    {
        var quake = new SceneObject("QUAKE");
        quake.Add<ActorDataProjectile>()._blueprintName = "PROJECTILE_QUAKE";
        var logic = quake.Add<ActorLogicQuake>();
        logic._soundGroupIdTraveling = "QUAKE_LOOP";
        logic._transModel = AddModel(quake, WeaponModels.Quake);
        logic._transModel.LocalScale = new Vector3(0.62f, 1.6f, 1);
        for (int side = -1; side <= 1; side++)
        {
            var rubble = new SceneObject("Rubble", logic._transModel).Add<ParticleSystem>();
            rubble.Transform.LocalPosition = new Vector3(side * 5, 1, 0);
            rubble.Transform.LocalEuler = new Vector3(-90, 0, 0);
            rubble.Duration = 0;
            rubble.Rate = 50;
            rubble.Radius = 5;
            rubble.Speed = 26;
            rubble.Spread = 0.4f;
            rubble.Gravity = 40;
            rubble.Size = 1.6f;
            rubble.StartColor = Pal.Amber;
            rubble.EndColor = Pal.Hot.WithAlpha(0);
        }
        return quake;
    }

    /// <summary>The bolt as it grows at the ship's nose.</summary>
    public static SceneObject PlasmaCharge()
    {
        var charge = new SceneObject("Plasma charge");
        AddModel(charge, WeaponModels.Plasma);
        return charge;
    }

    private static ActorLogicProjectile Build(string name, Mesh model, Vector3 size, ePooledObjectType impact)
    {
        var projectile = new SceneObject(name) { Layer = GlobalDefines.LAYER_PROJECTILE };
        projectile.Add<ActorDataProjectile>()._blueprintName = $"PROJECTILE_{name}";
        var logic = projectile.Add<ActorLogicProjectile>();
        logic._detonateFx = impact;
        logic._soundGroupIdDetonate = $"{name}_HIT";
        var body = projectile.Add<BoxCollider>();
        body.IsTrigger = true;
        body.Size = size;
        projectile.Add<CollisionMonitorProjectile>();
        logic._transModel = AddModel(projectile, model);
        return logic;
    }

    private static Transform AddModel(SceneObject parent, Mesh mesh)
    {
        var model = new SceneObject("Model", parent.Transform);
        var renderer = model.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = WeaponModels.Material;
        return model.Transform;
    }

    private static void AddTrail(ActorLogicProjectile projectile, Color color, float width, float behind)
    {
        var fire = new SceneObject("Fire", projectile._transModel);
        fire.Transform.LocalPosition = new Vector3(0, 0, -behind);
        var trail = fire.Add<Trail>();
        trail.Color = color;
        trail.Width = width;
        trail.Seconds = 0.5f;
    }
}
