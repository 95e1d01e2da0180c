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

    private static readonly Material Fire = new("thrusters");
    private static readonly Material Shimmer = new("cloak", Shading.Light) { Tint = Pal.Cyan.WithAlpha(0.14f) };

    public static void Register()
    {
        for (var ship = ItemId.SHIP_01; ship < ItemId.NUM_ITEM_IDS; ship++)
        {
            var id = ship;
            AssetLibrary.Register(id.ToString(), () => Build(id), prepare: () => ShipModels.Of(id));
        }
    }

    private static SceneObject Build(ItemId id)
    {
        var model = ShipModels.Of(id);
        return Build(id.ToString(), model, id.ToString());
    }

    internal static SceneObject Build(string name, ShipModel design, string blueprint)
    {
        RenderList.Expect(design.Material.Texture!);
        var half = design.CollisionHalfSize;
        var ship = new SceneObject(name) { Layer = GlobalDefines.LayerShip };
        ship.Add<ActorDataShip>().BlueprintName = blueprint;
        var logic = ship.Add<ActorLogicShip>();
        var visual = ship.Add<ActorVisualShip>();
        AddHull(ship, half);
        visual.Ground = Child(ship, "Ground");
        design.AddGroundSpots(visual.Ground, HeightAboveTrack);

        var model = Child(ship, "Model");
        var wobble = Child(model, "Wobble");
        wobble.Add<Wobbler>();
        var tumble = Child(wobble, "Tumble");
        tumble.Add<AnimEventsShip>();
        CrashAnimations.AddTo(tumble);

        var hull = Child(tumble, "Hull");
        var hullRenderer = design.AddTo(hull);
        logic.HalfSpan = design.Mesh.Bounds.HalfSize.X;
        logic.Model = model.Transform;
        logic.NoseMarker = Child(tumble, "Nose", Vector3.UnitZ * half.Z).Transform;
        logic.TailMarker = Child(tumble, "Tail", -Vector3.UnitZ * half.Z).Transform;
        logic.TokenMarker = Child(tumble, "Token", Vector3.UnitY * half.Y).Transform;
        logic.MuzzleMarkers =
        [
            Child(tumble, "Muzzle left", new Vector3(-half.X * 0.6f, 0, half.Z * 0.5f)).Transform,
            Child(tumble, "Muzzle right", new Vector3(half.X * 0.6f, 0, half.Z * 0.5f)).Transform,
        ];
        visual.Hull = hull;
        visual.HullHit = Child(tumble, "Hull hit", -Vector3.UnitZ * half.Z * 0.5f).Add<HullHit>();
        visual.HullHit.Hull = hullRenderer;
        visual.HullHit.Fire = ActorEffects.AddHullFire(visual.HullHit.Object);
        AddStates(visual, tumble, design);
        visual.MagEffect = AddMagnets(Child(ship, "Magnets"), half, design.Design.Paint.Glow);
        Child(ship, "Engine sound").Add<ShipEngineAudio>();
        return ship;
    }

    /// <summary>What shows only while the ship idles, flies, is shielded, cloaked or shocked.</summary>
    private static void AddStates(ActorVisualShip visual, SceneObject tumble, ShipModel design)
    {
        var half = design.CollisionHalfSize;
        visual.Engines = Child(tumble, "Idling engines", isActive: false);
        AddFlames(visual.Engines, design, speed: 9);
        visual.Thrusters = Child(tumble, "Thrusters", isActive: false);
        AddFlames(visual.Thrusters, design, speed: 30);
        design.AddTrails(visual.Thrusters, TrailSeconds);
        AddDrawnFire(visual.Thrusters, design);
        visual.HeatHaze = Child(tumble, "Heat haze", isActive: false);
        HeatHaze.AddTo(visual.HeatHaze, design);
        visual.StartBlast = AddPerfectStart(Child(tumble, "Perfect start", -Vector3.UnitZ * half.Z));
        visual.BoostFlame = AddBoost(Child(tumble, "Boost", -Vector3.UnitZ * half.Z));
        visual.ScrapeSparks = ActorEffects.AddScrape(Child(tumble, "Scrape"));
        visual.Shield = Child(tumble, "Shield", isActive: false);
        AddShield(visual.Shield, half);
        visual.Cloak = Child(tumble, "Cloak", isActive: false);
        AddCloak(visual.Cloak, design);
        visual.Shockwave = Child(tumble, "Shock", isActive: false);
        AddSparks(visual.Shockwave, half);
    }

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
        foreach (float side in new[] { -0.7f, 0.7f })
        {
            var light = Child(effect, "Light", new Vector3(half.X * side, -half.Y, 0));
            light.Transform.LocalEuler = new Vector3(90, 0, 0);
            var flare = light.Add<Flare>();
            flare.Size = 4;
            flare.Color = glow.WithAlpha(0.7f);
            var sparks = light.Add<ParticleSystem>();
            sparks.Rate = 30;
            sparks.Duration = 0;
            sparks.Speed = 16;
            sparks.Spread = 0.35f;
            sparks.Lifetime = 0.18f;
            sparks.Size = 0.25f;
            sparks.Stretch = 0.05f;
            sparks.IsLocal = true;
            sparks.StartColor = glow;
        }
        var magnet = magnets.Add<MagEffect>();
        magnet.Effect = effect;
        return magnet;
    }

    private static void AddHull(SceneObject ship, Vector3 half)
    {
        var box = ship.Add<Collider>();
        box.Size = half * 2;
        ship.Add<CollisionMonitor>();
    }

    private static void AddFlames(SceneObject engines, ShipModel design, float speed)
    {
        foreach (var engine in design.Engines)
        {
            var flame = Child(engines, "Flame", engine.Place).Add<ParticleSystem>();
            flame.Transform.LocalEuler = new Vector3(0, 180, 0);
            flame.Rate = 40;
            flame.Duration = 0;
            flame.Speed = speed;
            flame.Spread = 0.08f;
            flame.Lifetime = 0.12f;
            flame.Size = engine.Radius * 1.3f;
            flame.IsLocal = true;
            flame.StartColor = design.Design.Paint.Glow;
        }
    }

    /// <summary>Adds painted fire for pictures of the ship, which show no particles. On the track it stays off.</summary>
    private static void AddDrawnFire(SceneObject thrusters, ShipModel design)
    {
        var fire = Child(thrusters, "Drawn fire", isActive: false).Add<MeshRenderer>();
        (fire.Mesh, fire.Material) = (design.MakeFire(FireLength), Fire);
    }

    /// <summary>A blast out of all engines that pushes the ship off.</summary>
    private static ParticleSystem AddPerfectStart(SceneObject blast)
    {
        blast.Transform.LocalEuler = new Vector3(0, 180, 0);
        var flash = blast.Add<ParticleSystem>();
        flash.PlaysWhenEnabled = false;
        flash.Burst = 10;
        flash.Rate = 40;
        flash.Duration = 0.5f;
        flash.Lifetime = 0.35f;
        flash.Speed = 60;
        flash.Spread = 0.3f;
        flash.Size = 3.4f;
        flash.EndSize = 0.6f;
        flash.IsLocal = true;
        flash.StartColor = Pal.Coin;
        flash.EndColor = Pal.Amber.WithAlpha(0);
        var sparks = Child(blast, "Sparks").Add<ParticleSystem>();
        sparks.PlaysWhenEnabled = false;
        sparks.Burst = 40;
        sparks.Duration = 0.1f;
        sparks.Lifetime = 0.8f;
        sparks.Speed = 70;
        sparks.Spread = 0.5f;
        sparks.Size = 0.4f;
        sparks.Stretch = 0.05f;
        sparks.EndColor = Pal.Amber.WithAlpha(0);
        return flash;
    }

    /// <summary>A long flame, and light that the ship leaves behind.</summary>
    private static ParticleSystem AddBoost(SceneObject stern)
    {
        stern.Transform.LocalEuler = new Vector3(0, 180, 0);
        var flame = stern.Add<ParticleSystem>();
        flame.PlaysWhenEnabled = false;
        flame.Duration = 0;
        flame.Burst = 8;
        flame.Rate = 70;
        flame.Lifetime = 0.22f;
        flame.Speed = 75;
        flame.Spread = 0.1f;
        flame.Size = 2.6f;
        flame.EndSize = 0.4f;
        flame.IsLocal = true;
        flame.StartColor = Pal.Coin;
        flame.EndColor = Pal.Amber.WithAlpha(0);
        return flame;
    }

    /// <summary>A shimmer in the shape of the ship.</summary>
    private static void AddCloak(SceneObject cloak, ShipModel design)
    {
        var renderer = cloak.Add<MeshRenderer>();
        renderer.Mesh = design.Mesh;
        renderer.Material = Shimmer;
        renderer.CastsShadow = false;
    }

    private static void AddSparks(SceneObject shock, Vector3 half)
    {
        var sparks = shock.Add<ParticleSystem>();
        sparks.Duration = 0;
        sparks.Rate = 60;
        sparks.Radius = half.X;
        sparks.Speed = 12;
        sparks.Lifetime = 0.2f;
        sparks.Size = 0.8f;
        sparks.Stretch = 0.1f;
        sparks.IsLocal = true;
        sparks.EndColor = Pal.Cyan.WithAlpha(0);
    }

    private static void AddShield(SceneObject shield, Vector3 half)
    {
        shield.Transform.LocalScale = half * new Vector3(1.7f, 2.4f, 1.5f);
        var renderer = shield.Add<MeshRenderer>();
        renderer.Mesh = MeshBuilder.Ball("shield", 24);
        renderer.Material = new Material("shield", Shading.Shield) { Tint = Pal.Cyan };
    }
}
