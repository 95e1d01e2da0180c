using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks.Cameras;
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

    /// <summary>Size of a body for shots that aim at nobody. It is wide, so that a near miss counts as a hit.</summary>
    private static readonly Vector3 Wide = new(15, 10, 10);

    /// <summary>Size of the plasma's body. It is wider than the bolt, because the heat around that strikes as well.</summary>
    private static readonly Vector3 PlasmaHeat = new(14, 8, 10);

    public static SceneObject Missile()
    {
        var missile = Build("MISSILE", WeaponModels.Missile, Slim, PooledObjectType.FX_IMPACT_MISSILE_01);
        AddFire(missile, Palette.Hot, width: 1.1f, behind: 3.3f);
        return missile.Object;
    }

    public static SceneObject Rocket()
    {
        var rocket = Build("ROCKET", WeaponModels.Rocket, Wide, PooledObjectType.FX_IMPACT_MISSILE_01);
        AddFire(rocket, Palette.Amber, width: 0.8f, behind: 2.2f);
        return rocket.Object;
    }

    public static SceneObject Plasma()
    {
        var plasma = Build("PLASMA", WeaponModels.Plasma, PlasmaHeat, PooledObjectType.FX_IMPACT_PLASMA_01);
        plasma.Model!.LocalScale = new Vector3(1.25f);
        var glow = plasma.Model.Object.Add<Flare>();
        glow.Size = 7;
        glow.Color = Palette.Opponent;
        AddFire(plasma, Palette.Opponent, width: 1.8f, behind: 1);
        return plasma.Object;
    }

    public static SceneObject Mine() => Build("MINE", WeaponModels.Mine, Round, PooledObjectType.FX_IMPACT_MINE_01).Object;

    public static SceneObject Bomb()
    {
        var bomb = Build("BOMB", WeaponModels.Bomb, Round * 1.4f, PooledObjectType.FX_IMPACT_BOMB_01);
        bomb.SoundGroupIdDetonate = SoundGroups.Bomb;
        return bomb.Object;
    }

    /// <summary>A wave in the road. It finds whom it strikes by their place along the track, so it has no body.</summary>
    public static SceneObject Quake()
    {
        var quake = new SceneObject("QUAKE");
        quake.Add<ActorDataProjectile>().BlueprintName = "PROJECTILE_QUAKE";
        var logic = quake.Add<ActorLogicQuake>();
        logic.SoundGroupIdTraveling = SoundGroups.QuakeLoop;
        logic.Model = QuakeLook.AddTo(quake.Transform);
        logic.Model.LocalScale = new Vector3(0.62f, 1.6f, 1);
        for (int side = -1; side <= 1; side++)
        {
            var rubble = new SceneObject("Rubble", logic.Model).Add(
                new ParticleSystem
                {
                    Duration = 0,
                    Rate = 50,
                    Radius = 5,
                    Speed = 26,
                    Spread = 0.4f,
                    Gravity = 40,
                    Size = 1.6f,
                    StartColor = Palette.Amber,
                    EndColor = Palette.Hot.WithAlpha(0),
                }
            );
            rubble.Transform.LocalPosition = new Vector3(side * 5, 1, 0);
            rubble.Transform.LocalEuler = new Vector3(-90, 0, 0);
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

    /// <param name="name">Also the name of its tuning, PROJECTILE_X, and of its sounds: X_HIT, and X_FLIGHT if it burns.</param>
    private static ActorLogicProjectile Build(string name, Mesh model, Vector3 size, PooledObjectType impact)
    {
        var projectile = new SceneObject(name) { Layer = GameLayers.Projectile };
        projectile.Add<ActorDataProjectile>().BlueprintName = $"PROJECTILE_{name}";
        var logic = projectile.Add<ActorLogicProjectile>();
        logic.DetonateFx = impact;
        logic.SoundGroupIdDetonate = $"{name}_HIT";
        projectile.Add<CameraShakeCaller>();
        var body = projectile.Add<Collider>();
        body.Size = size;
        logic.Model = AddModel(projectile, model);
        return logic;
    }

    private static Transform AddModel(SceneObject parent, Mesh mesh) =>
        parent.Transform.AddMesh("Model", mesh, WeaponModels.Material).Transform;

    /// <summary>Lets it fly with a trail of fire, which is heard.</summary>
    private static void AddFire(ActorLogicProjectile projectile, Color color, float width, float behind)
    {
        projectile.SoundGroupIdTraveling = $"{projectile.Object.Name}_FLIGHT";
        var fire = new SceneObject("Fire", projectile.Model);
        fire.Transform.LocalPosition = new Vector3(0, 0, -behind);
        var trail = fire.Add<Trail>();
        trail.Color = color;
        trail.Width = width;
        trail.Seconds = 0.5f;
    }
}
