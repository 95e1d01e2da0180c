/*
 * Hands the asset library a factory for each id from SHIP_01 on, and assembles the ship that such
 * a factory returns. The private Build looks up the ShipModel and passes it to the internal one,
 * which adds the actor's components, then the chain of Model, Wobble and Tumble, and then the
 * hull, markers and effects below Tumble. Ground spots, magnets and engine sound hang on the ship
 * itself, outside that chain, so they don't bank, wobble or tumble. ActorLogicShip and
 * ActorVisualShip get references to the parts, and parts for passing states are made up front,
 * many of them switched off.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Actors;

/// <summary>
/// All ships as they fly, by their item's id. The actor itself keeps to the track; below it the model banks, inside that
/// it wobbles, and innermost it tumbles in a crash.
/// </summary>
public static class ShipTemplates
{
    internal const float HeightAboveTrack = 3;
    private const float TrailSeconds = 0.45f;
    private const float FireLength = 4;

    /// <summary>
    /// Both materials are static and so shared by all ships: a change to one of them at run time
    /// shows on every ship that uses it.
    /// </summary>
    private static readonly Material Fire = new("thrusters");
    private static readonly Material Shimmer = new("cloak", Shading.Light) { Tint = Palette.Cyan.WithAlpha(0.14f) };

    public static void Register()
    {
        // Takes every value from SHIP_01 up to, but not including, NUM_ITEM_IDS. The ships
        // therefore have to be the last ids without gaps, as any other id in that range would be
        // registered as a ship, too.
        for (var ship = ItemId.SHIP_01; ship < ItemId.NUM_ITEM_IDS; ship++)
        {
            // The delegates below run later, and a for loop has one variable for all its rounds.
            // Without this copy each of them would see the value after the loop, NUM_ITEM_IDS.
            var id = ship;
            AssetLibrary.Register(id.ToString(), () => Build(id), prepare: () => ShipModels.Of(id));
        }
    }

    private static SceneObject Build(ItemId id)
    {
        string name = id.ToString();
        return Build(name, ShipModels.Of(id), blueprint: name);
    }

    /// <summary>
    /// Builds a ship from any model, so the object's name and the blueprint's name can differ. The
    /// order matters: logic and visual are added first, because the parts made afterwards are
    /// written into them.
    /// </summary>
    internal static SceneObject Build(string name, ShipModel shipModel, string blueprint)
    {
        RenderList.Expect(shipModel.Material.Texture!);
        var half = shipModel.CollisionHalfSize;
        var ship = new SceneObject(name) { Layer = GameLayers.Ship };
        ship.Add<ActorDataShip>().BlueprintName = blueprint;
        var logic = ship.Add<ActorLogicShip>();
        var visual = ship.Add<ActorVisualShip>();
        AddCollider(ship, half);
        // A child of the ship and not of the model, so that the spots stay level on the road while
        // the hull banks.
        visual.Ground = Child(ship, "Ground");
        shipModel.AddGroundSpots(visual.Ground, HeightAboveTrack);

        var model = Child(ship, "Model");
        var wobble = Child(model, "Wobble");
        wobble.Add<Wobbler>();
        var tumble = Child(wobble, "Tumble");
        tumble.Add<AnimEventsShip>();
        CrashAnimations.AddTo(tumble);

        var hull = Child(tumble, "Hull");
        var hullRenderer = shipModel.AddTo(hull);
        // The span comes from the bounds of the visible mesh, not from the collision box that the
        // markers below use, so the two may differ.
        logic.HalfSpan = shipModel.Mesh.Bounds.HalfSize.X;
        logic.Model = model.Transform;
        // The ship's front is +z. The markers hang below Tumble, so their positions in the world
        // follow the bank, the wobble and the tumbling of a crash.
        logic.NoseMarker = Child(tumble, "Nose", Vector3.UnitZ * half.Z).Transform;
        logic.TailMarker = Child(tumble, "Tail", -Vector3.UnitZ * half.Z).Transform;
        logic.TokenMarker = Child(tumble, "Token", Vector3.UnitY * half.Y).Transform;
        // Left comes first. With a half size of (2, 1, 4) the muzzles stand at (-1.2, 0, 2) and
        // (1.2, 0, 2), inside the collision box and halfway to the nose.
        logic.MuzzleMarkers =
        [
            Child(tumble, "Muzzle left", new Vector3(-half.X * 0.6f, 0, half.Z * 0.5f)).Transform,
            Child(tumble, "Muzzle right", new Vector3(half.X * 0.6f, 0, half.Z * 0.5f)).Transform,
        ];
        visual.Hull = hull;
        // Sits halfway between the middle and the tail. It needs the hull's renderer, so the hull
        // has to be added before it.
        visual.HullHit = Child(tumble, "Hull hit", -Vector3.UnitZ * half.Z * 0.5f).Add<HullHit>();
        visual.HullHit.Hull = hullRenderer;
        visual.HullHit.Fire = ActorEffects.AddHullFire(visual.HullHit.Object);
        AddStates(visual, tumble, shipModel);
        visual.MagEffect = AddMagnets(Child(ship, "Magnets"), half, shipModel.Design.Paint.Glow);
        Child(ship, "Engine sound").Add<ShipEngineAudio>();
        return ship;
    }

    /// <summary>What shows only while the ship idles, flies, is shielded, cloaked or shocked.</summary>
    private static void AddStates(ActorVisualShip visual, SceneObject tumble, ShipModel shipModel)
    {
        var half = shipModel.CollisionHalfSize;
        // Idling engines and thrusters are two separate sets of flames at the same places. They
        // differ in speed: with a lifetime of 0.12 seconds, 9 gives flames of about 1.1 units and
        // 30 gives about 3.6.
        visual.Engines = Child(tumble, "Idling engines", isActive: false);
        AddFlames(visual.Engines, shipModel, speed: 9);
        visual.Thrusters = Child(tumble, "Thrusters", isActive: false);
        AddFlames(visual.Thrusters, shipModel, speed: 30);
        shipModel.AddTrails(visual.Thrusters, TrailSeconds);
        AddDrawnFire(visual.Thrusters, shipModel);
        visual.HeatHaze = Child(tumble, "Heat haze", isActive: false);
        HeatHaze.AddTo(visual.HeatHaze, shipModel);
        // This object and the boost below stay active, unlike their neighbours, because their
        // particle systems have PlaysWhenEnabled off and wait to be played.
        visual.StartBlast = AddPerfectStart(Child(tumble, "Perfect start", -Vector3.UnitZ * half.Z));
        visual.BoostFlame = AddBoost(Child(tumble, "Boost", -Vector3.UnitZ * half.Z));
        visual.ScrapeSparks = ActorEffects.AddScrape(Child(tumble, "Scrape"));
        visual.Shield = Child(tumble, "Shield", isActive: false);
        AddShield(visual.Shield, half);
        visual.ShieldShards = ActorEffects.AddShards(tumble);
        // Off to the right and close to the tail: a half size of (2, 1, 4) puts it at (0.8, 0.2,
        // -3.4).
        visual.Smoke = Child(tumble, "Smoke", new Vector3(half.X * 0.4f, half.Y * 0.2f, -half.Z * 0.85f), isActive: false);
        ActorEffects.AddSmoke(visual.Smoke);
        visual.Cloak = Child(tumble, "Cloak", isActive: false);
        AddCloak(visual.Cloak, shipModel);
        visual.Shockwave = Child(tumble, "Shock", isActive: false);
        AddSparks(visual.Shockwave, half);
    }

    /// <summary>
    /// Makes an empty object below the parent. The place counts in the parent's own space, so it
    /// moves and turns with the parent; left out, it is the parent's origin.
    /// </summary>
    private static SceneObject Child(SceneObject parent, string name, Vector3 place = default, bool isActive = true)
    {
        var child = new SceneObject(name, parent.Transform);
        child.Transform.LocalPosition = place;
        child.SetActive(isActive);
        return child;
    }

    /// <summary>A light under each side, with sparks that fly to the road.</summary>
    private static MagEffect AddMagnets(SceneObject magnets, Vector3 half, Color glow)
    {
        var effect = Child(magnets, "Field", isActive: false);
        // The factors are shares of the half width: with a half size of (2, 1, 4) the lights sit
        // at x = -1.4 and 1.4, at the box's underside, y = -1.
        foreach (float side in new[] { -0.7f, 0.7f })
        {
            var light = Child(effect, "Light", new Vector3(half.X * side, -half.Y, 0));
            // A quarter turn about x points the light's +z straight down, which is the way the
            // sparks leave.
            light.Transform.LocalEuler = new Vector3(90, 0, 0);
            var flare = light.Add<Flare>();
            flare.Size = 4;
            flare.Color = glow.WithAlpha(0.7f);
            light.Add(
                new ParticleSystem
                {
                    Rate = 30,
                    Duration = 0,
                    Speed = 16,
                    Spread = 0.35f,
                    Lifetime = 0.18f,
                    Size = 0.25f,
                    Stretch = 0.05f,
                    IsLocal = true,
                    StartColor = glow,
                }
            );
        }
        // The component goes on the parent, which is active, and only gets the switched-off field
        // as its Effect. On the field itself it would be switched off together with what it shows.
        var magnet = magnets.Add<MagEffect>();
        magnet.Effect = effect;
        return magnet;
    }

    private static void AddCollider(SceneObject ship, Vector3 half)
    {
        var box = ship.Add<Collider>();
        // The model gives half sizes, the collider takes full ones: (2, 1, 4) becomes (4, 2, 8).
        box.Size = half * 2;
        ship.Add<CollisionMonitor>();
    }

    /// <summary>
    /// Adds one flame for each engine of the model, sized by its radius: 0.5 gives 0.65. A model
    /// without engines gets none.
    /// </summary>
    private static void AddFlames(SceneObject engines, ShipModel shipModel, float speed)
    {
        foreach (var engine in shipModel.Engines)
        {
            var flame = Child(engines, "Flame", engine.Position)
                .Add(
                    new ParticleSystem
                    {
                        Rate = 40,
                        Duration = 0,
                        Speed = speed,
                        Spread = 0.08f,
                        Lifetime = 0.12f,
                        Size = engine.Radius * 1.3f,
                        IsLocal = true,
                        StartColor = shipModel.Design.Paint.Glow,
                    }
                );
            // Particles leave along +z, which is the ship's front, so half a turn about y sends
            // them out behind.
            flame.Transform.LocalEuler = new Vector3(0, 180, 0);
        }
    }

    /// <summary>Adds painted fire for pictures of the ship, which show no particles. On the track it stays off.</summary>
    private static void AddDrawnFire(SceneObject thrusters, ShipModel shipModel)
    {
        var fire = Child(thrusters, "Drawn fire", isActive: false).Add<MeshRenderer>();
        (fire.Mesh, fire.Material) = (shipModel.MakeFire(FireLength), Fire);
    }

    /// <summary>A blast out of all engines that pushes the ship off.</summary>
    private static ParticleSystem AddPerfectStart(SceneObject blast)
    {
        // Turning the blast's object turns the sparks below it as well, which is why they have no
        // rotation of their own.
        blast.Transform.LocalEuler = new Vector3(0, 180, 0);
        var flash = blast.Add(
            new ParticleSystem
            {
                PlaysWhenEnabled = false,
                Burst = 10,
                Rate = 40,
                Duration = 0.5f,
                Lifetime = 0.35f,
                Speed = 60,
                Spread = 0.3f,
                Size = 3.4f,
                EndSize = 0.6f,
                IsLocal = true,
                StartColor = Palette.Coin,
                EndColor = Palette.Amber.WithAlpha(0),
            }
        );
        Child(blast, "Sparks")
            .Add(
                new ParticleSystem
                {
                    PlaysWhenEnabled = false,
                    Burst = 40,
                    Duration = 0.1f,
                    Lifetime = 0.8f,
                    Speed = 70,
                    Spread = 0.5f,
                    Size = 0.4f,
                    Stretch = 0.05f,
                    EndColor = Palette.Amber.WithAlpha(0),
                }
            );
        // The caller gets the flash alone. The sparks can be reached only as a child of its
        // object.
        return flash;
    }

    /// <summary>A long flame behind the ship.</summary>
    private static ParticleSystem AddBoost(SceneObject stern)
    {
        stern.Transform.LocalEuler = new Vector3(0, 180, 0);
        return stern.Add(
            new ParticleSystem
            {
                PlaysWhenEnabled = false,
                Duration = 0,
                Burst = 8,
                Rate = 70,
                Lifetime = 0.22f,
                Speed = 75,
                Spread = 0.1f,
                Size = 2.6f,
                EndSize = 0.4f,
                IsLocal = true,
                StartColor = Palette.Coin,
                EndColor = Palette.Amber.WithAlpha(0),
            }
        );
    }

    /// <summary>A shimmer in the shape of the ship.</summary>
    private static void AddCloak(SceneObject cloak, ShipModel shipModel)
    {
        // The cloak uses the hull's own mesh and has no offset below Tumble, so the shimmer
        // follows the hull through every movement.
        var renderer = cloak.Add<MeshRenderer>();
        renderer.Mesh = shipModel.Mesh;
        renderer.Material = Shimmer;
        renderer.CastsShadow = false;
    }

    private static void AddSparks(SceneObject shock, Vector3 half)
    {
        // The sparks start within the ship's half width, so wider ships get a wider cloud at the
        // same rate.
        shock.Add(
            new ParticleSystem
            {
                Duration = 0,
                Rate = 60,
                Radius = half.X,
                Speed = 12,
                Lifetime = 0.2f,
                Size = 0.8f,
                Stretch = 0.1f,
                IsLocal = true,
                EndColor = Palette.Cyan.WithAlpha(0),
            }
        );
    }

    private static void AddShield(SceneObject shield, Vector3 half)
    {
        // Scales each axis by its own factor, so the ball becomes an ellipsoid that follows the
        // ship's proportions: a half size of (2, 1, 4) gives (3.4, 2.4, 6).
        shield.Transform.LocalScale = half * new Vector3(1.7f, 2.4f, 1.5f);
        var renderer = shield.Add<MeshRenderer>();
        renderer.Mesh = MeshBuilder.Ball("shield", 24);
        // Made anew for each ship, unlike the shimmer, so a change to one shield's material leaves
        // the others alone.
        renderer.Material = new Material("shield", Shading.Shield) { Tint = Palette.Cyan };
    }
}
