/*
 * Builds the particle effects of ships and weapons in code, from a few shared building blocks.
 * Each particle system sits on a child object of its effect or ship, starts with common values,
 * and is then tuned by the method that asked for it. Methods that return a scene object make a
 * free-standing effect, and those that take a ship or wing hang something on it. The attached
 * fire, shards and scrape don't play when enabled, so the caller has to start the returned system.
 * Short effects also carry a component with their lifetime in seconds.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Actors;

/// <summary>Short effects of hits, shots and collisions.</summary>
internal static class ActorEffects
{
    private static readonly Color Flash = Color.Hex(0xFFE2A0);
    private static readonly Color Smoke = Color.Hex(0x2A2E3A);

    /// <summary>
    /// One mesh and one material serve the puffs of all ships, so changing either at run time
    /// changes every ship's smoke.
    /// </summary>
    private static readonly Mesh Puff = MakePuff();
    private static readonly Material SmokeMaterial = new("smoke");

    /// <summary>A flash, fire that cools to smoke, and sparks that fall.</summary>
    /// <param name="soot">More soot leaves less fire.</param>
    public static SceneObject Explosion(float size, float soot = 1)
    {
        // Long enough for the smoke, the slowest part: 0.1 seconds of emission and 1.5 of life.
        var explosion = Effect("Explosion", seconds: 2.2f);
        AddFlash(explosion, Palette.Amber, 9 * size);
        // Soot shifts the balance between fire and smoke: 1 gives 22 and 10 particles, 2 gives 11
        // and 20. It must be above zero, since it divides here, and the casts cut fractions off,
        // so 3 gives 7 pieces of fire.
        var fire = Burst(explosion, "Fire", count: (int)(22 / soot), Palette.Amber, Palette.Hot.WithAlpha(0), lifetime: 0.7f);
        fire.Size = 4.2f * size;
        fire.EndSize = 1.2f * size;
        fire.WidestInPicture = 0.15f;
        fire.Speed = 12 * size;
        fire.Drag = 4;
        fire.IsLocal = true;
        var smoke = Burst(explosion, "Smoke", count: (int)(10 * soot), Smoke.WithAlpha(0.5f), Smoke.WithAlpha(0), lifetime: 1.5f);
        smoke.IsSmoke = true;
        smoke.Size = 2 * size;
        // Smoke grows while the fire above shrinks: at size 2 it goes from 4 to 14, the fire from
        // 8.4 to 2.4.
        smoke.EndSize = 7 * size;
        smoke.Speed = 7 * size;
        // Negative, so the smoke rises, whereas the positive value of the sparks pulls them down.
        smoke.Gravity = -4;
        var sparks = SparkShower(explosion, lifetime: 1);
        sparks.Speed = 55 * size;
        sparks.Gravity = 45;
        return explosion;
    }

    /// <summary>What a hull drags behind it after a hit.</summary>
    public static ParticleSystem AddHullFire(SceneObject ship)
    {
        // A count of 0 means no burst at the start; the particles come from the rate alone, over
        // the longer duration set below.
        var fire = Burst(ship, "Fire", count: 0, Color.Hex(0xFF6A1E), Palette.Hot.WithAlpha(0), lifetime: 0.35f);
        fire.PlaysWhenEnabled = false;
        fire.Rate = 70;
        fire.Duration = 1.1f;
        fire.Size = 3;
        fire.EndSize = 0.8f;
        fire.Speed = 4;
        // The soot hangs below the fire's object, so the caller can reach it through the one
        // system that is returned. Its longer duration and lifetime let it outlast the flames.
        var soot = Burst(fire.Object, "Soot", count: 0, Smoke.WithAlpha(0.85f), Smoke.WithAlpha(0), lifetime: 0.9f);
        soot.PlaysWhenEnabled = false;
        soot.IsSmoke = true;
        soot.Rate = 60;
        soot.Duration = 1.3f;
        soot.Size = 3;
        soot.EndSize = 7;
        soot.Speed = 4;
        return fire;
    }

    /// <summary>The shield breaks into shards, which fly along for a moment.</summary>
    public static ParticleSystem AddShards(SceneObject ship)
    {
        var shards = Burst(
            ship,
            "Shards",
            count: 44,
            Color.Lerp(Palette.Cyan, Color.White, 0.4f),
            Palette.Cyan.WithAlpha(0),
            lifetime: 0.75f
        );
        shards.PlaysWhenEnabled = false;
        // The shards move with the ship instead of staying where it was when the shield broke.
        shards.IsLocal = true;
        shards.Radius = 4;
        shards.Speed = 46;
        shards.Drag = 3;
        shards.Size = 0.5f;
        shards.Stretch = 0.06f;
        // A child of the shards, and like them kept from playing by itself, or it would flash as
        // soon as the ship is enabled.
        AddFlash(shards.Object, Palette.Cyan, size: 16).PlaysWhenEnabled = false;
        return shards;
    }

    /// <summary>What a ship without a shield drags behind it.</summary>
    public static void AddSmoke(SceneObject ship) =>
        ship.Add(
            new SmokePuffs
            {
                Puff = Puff,
                Material = SmokeMaterial,
                Ember = Color.Hex(0xFF6A10),
                Smoke = Color.Hex(0x78829A),
            }
        );

    /// <summary>A flash and sparks that a wing draws along a wall.</summary>
    public static ParticleSystem AddScrape(SceneObject wing)
    {
        var sparks = SparkShower(wing, lifetime: 0.6f);
        sparks.PlaysWhenEnabled = false;
        // From here on, the values of the common shower give way to stronger ones: 16 sparks
        // instead of 24 at once, then a steady rate, and a size of 0.7 instead of 0.28. The end
        // size of 0.05 and the fading end colour stay.
        sparks.StartColor = Palette.Amber;
        sparks.Burst = 16;
        sparks.Rate = 120;
        sparks.Duration = 0.35f;
        sparks.Speed = 125;
        sparks.Spread = 0.3f;
        sparks.Gravity = 60;
        sparks.Size = 0.7f;
        sparks.Stretch = 0.05f;
        AddFlash(sparks.Object, Palette.Amber, size: 5).PlaysWhenEnabled = false;
        return sparks;
    }

    public static SceneObject PlasmaSplash()
    {
        var splash = Effect("Plasma splash", seconds: 1.2f);
        AddFlash(splash, Palette.Opponent, 12);
        var drops = Burst(splash, "Drops", count: 30, Palette.Opponent, Palette.Opponent.WithAlpha(0), lifetime: 0.8f);
        drops.Size = 1.4f;
        drops.Speed = 40;
        drops.Drag = 2;
        drops.Stretch = 0.04f;
        return splash;
    }

    public static SceneObject Sparks()
    {
        var effect = Effect("Sparks", seconds: 0.8f);
        var sparks = SparkShower(effect, lifetime: 0.45f);
        sparks.Speed = 40;
        sparks.Gravity = 50;
        return effect;
    }

    public static SceneObject MuzzleFlash()
    {
        // Made without a lifetime component, unlike the effects of hits: it belongs to a weapon,
        // which plays it again for its shots.
        var effect = new SceneObject("Muzzle flash");
        effect.Add(
            new ParticleSystem
            {
                PlaysWhenEnabled = false,
                Burst = 4,
                Duration = 0.1f,
                Lifetime = 0.1f,
                StartColor = Color.White,
                EndColor = Palette.Cyan.WithAlpha(0),
                Speed = 60,
                Spread = 0.15f,
                Size = 0.9f,
                Stretch = 0.04f,
            }
        );
        return effect;
    }

    /// <summary>Fire at a muzzle, which burns until the weapon switches it off.</summary>
    public static SceneObject MuzzleFire()
    {
        var effect = new SceneObject("Muzzle fire");
        effect.Add(
            new ParticleSystem
            {
                PlaysWhenEnabled = false,
                IsLocal = true,
                Duration = 0,
                Rate = 45,
                Lifetime = 0.08f,
                StartColor = Color.White,
                EndColor = Palette.Cyan.WithAlpha(0),
                Speed = 60,
                Spread = 0.2f,
                Size = 0.8f,
                EndSize = 0.2f,
                Stretch = 0.04f,
            }
        );
        return effect;
    }

    /// <summary>The blast that shoots a ship out of its tube, with steam that stays behind.</summary>
    public static SceneObject Launch()
    {
        // The steam sets the length: 0.1 seconds of emission and 1.6 of life end just before 1.8.
        var launch = Effect("Launch", seconds: 1.8f);
        var flash = Burst(launch, "Flash", count: 3, Color.White, Palette.Cyan.WithAlpha(0), lifetime: 0.25f);
        flash.Size = 11;
        flash.EndSize = 3;
        flash.Speed = 0;
        flash.IsInFront = true;
        var fire = Burst(launch, "Fire", count: 26, Color.White, Palette.Cyan.WithAlpha(0), lifetime: 0.45f);
        fire.Speed = 150;
        // A small spread keeps the fire in a narrow jet; the steam below gets about three times as
        // much and becomes a wide cloud.
        fire.Spread = 0.16f;
        fire.Drag = 3;
        fire.Size = 2.4f;
        fire.EndSize = 0.5f;
        fire.Stretch = 0.05f;
        var steam = Burst(launch, "Steam", count: 18, Color.White.WithAlpha(0.7f), Color.White.WithAlpha(0), lifetime: 1.6f);
        steam.IsSmoke = true;
        steam.Speed = 34;
        steam.Spread = 0.5f;
        steam.Drag = 2.5f;
        steam.Size = 2;
        steam.EndSize = 8;
        return launch;
    }

    /// <summary>A flash for a ship that is called back from the track.</summary>
    public static SceneObject Despawn()
    {
        var effect = Effect("Despawn", seconds: 0.8f);
        var flash = Burst(effect, "Flash", count: 2, Color.White, Palette.Cyan.WithAlpha(0), lifetime: 0.25f);
        flash.Size = 8;
        flash.EndSize = 1;
        flash.Speed = 0;
        var glitter = Burst(effect, "Glitter", count: 24, Color.White, Palette.Cyan.WithAlpha(0), lifetime: 0.7f);
        glitter.Radius = 4;
        glitter.Speed = 22;
        glitter.Drag = 3;
        glitter.Size = 0.7f;
        return effect;
    }

    /// <summary>The link between leech and target, one unit long; the weapon stretches it to the next one.</summary>
    public static SceneObject LeechLink()
    {
        var link = new SceneObject("Leech link");
        var line = link.Add<LightLine>();
        line.IsLocal = true;
        // The line runs along Z and ends at exactly 1, so that a Z scale equal to the distance
        // makes it reach the target. It starts a little ahead of the origin, and that gap is
        // stretched too: 0.06 becomes 0.6 at a scale of 10.
        line.Points = [new(0, 0, 0.06f), Vector3.UnitZ];
        line.Width = 0.15f;
        line.EndWidth = 0.55f;
        line.Color = Palette.Gem;
        line.EndColor = Color.White;
        return link;
    }

    /// <summary>The end of the link, which sucks at the target.</summary>
    public static SceneObject LeechTip()
    {
        var tip = new SceneObject("Leech tip");
        var glow = Burst(tip, "Glow", count: 0, Color.White, Palette.Gem.WithAlpha(0), lifetime: 0.3f);
        // Replaces the 0.1 seconds that every burst starts with; together with the rate it makes
        // the glow last as long as the tip is in use.
        glow.Duration = 0;
        glow.Rate = 30;
        glow.Size = 2.4f;
        glow.EndSize = 0.4f;
        glow.WidestInPicture = 0.06f;
        glow.Speed = 5;
        glow.IsLocal = true;
        glow.IsInFront = true;
        return tip;
    }

    /// <summary>Lightning that breaks out of a ship when it is hit.</summary>
    public static SceneObject ShockBurst()
    {
        var burst = Effect("Shock burst", seconds: 1);
        AddFlash(burst, Palette.Cyan, 11);
        var bolts = Burst(burst, "Bolts", count: 26, Color.White, Palette.Cyan.WithAlpha(0), lifetime: 0.5f);
        bolts.Size = 0.8f;
        bolts.EndSize = 0.1f;
        bolts.Stretch = 0.05f;
        bolts.Speed = 55;
        bolts.Drag = 4;
        return burst;
    }

    public static SceneObject ShockBall()
    {
        var ball = new SceneObject("Shock ball");
        var flashes = Burst(ball, "Flashes", count: 0, Palette.Cyan, Palette.Cyan.WithAlpha(0), lifetime: 0.25f);
        flashes.Duration = 0;
        flashes.Rate = 40;
        flashes.Size = 5;
        flashes.WidestInPicture = 0.1f;
        flashes.Speed = 6;
        // The trail sits on the ball itself, not on the child with the flashes, and so follows the
        // path of the shot.
        var trail = ball.Add<Trail>();
        trail.Color = Palette.Cyan;
        trail.Width = 1.4f;
        return ball;
    }

    private static SceneObject Effect(string name, float seconds)
    {
        var effect = new SceneObject(name);
        // The seconds must cover the longest emission plus lifetime among the effect's particles,
        // or they would be cut off. The despawn effect is the tightest: 0.1 + 0.7 just fills its
        // 0.8. Check this when a lifetime grows.
        effect.Add<PooledEffect>().Seconds = seconds;
        return effect;
    }

    private static Mesh MakePuff()
    {
        var builder = new MeshBuilder();
        // Few sides keep the ball cheap, as many puffs are drawn with it.
        builder.Ball(Vector3.Zero, Vector3.One, MeshBuilder.Glowing(Color.Hex(0x2A2E3A), 0.4f), sides: 9);
        return builder.Build("puff");
    }

    /// <summary>A flash, small enough not to hide what was hit.</summary>
    private static ParticleSystem AddFlash(SceneObject effect, Color to, float size)
    {
        var flash = Burst(effect, "Flash", count: 1, Flash, to, lifetime: 0.1f);
        flash.Size = size;
        // Shrinks to a third within its tenth of a second, so a flash of size 9 ends at 3. With no
        // speed it stays at the place of the hit.
        flash.EndSize = size / 3;
        flash.Speed = 0;
        flash.IsLocal = true;
        flash.IsInFront = true;
        flash.WidestInPicture = 0.18f;
        return flash;
    }

    private static ParticleSystem SparkShower(SceneObject effect, float lifetime)
    {
        // Only look and number are set here; callers add speed and gravity, without which the
        // sparks would keep the defaults of the particle system.
        var sparks = Burst(effect, "Sparks", count: 24, Flash, Palette.Amber.WithAlpha(0), lifetime);
        sparks.Size = 0.28f;
        sparks.EndSize = 0.05f;
        sparks.Stretch = 0.035f;
        return sparks;
    }

    /// <summary>
    /// Puts a new system on its own child object, so that one effect can hold several with
    /// different settings. The emission lasts 0.1 seconds unless the caller changes it, and what
    /// isn't set here keeps its default. Callers tune the returned system at once, before a frame
    /// runs.
    /// </summary>
    private static ParticleSystem Burst(SceneObject effect, string name, int count, Color from, Color to, float lifetime) =>
        new SceneObject(name, effect.Transform).Add(
            new ParticleSystem
            {
                Burst = count,
                Duration = 0.1f,
                Lifetime = lifetime,
                StartColor = from,
                EndColor = to,
            }
        );
}
