/*
 * Describes the pools of a track in one table, Kinds, from which everything else here is derived.
 * Register files the maker of each look in the AssetLibrary, MakeHub finds those looks again by
 * the same names and asks the hub for the pools, and AddToScene initialises that hub step by step.
 * Register therefore has to run before the other two. Effects picks its kinds by the prefix "FX_"
 * in the name of the type, with SHIP_LAUNCH and SHIP_DESPAWN added by hand, so the name of a new
 * type decides whether it is listed there.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Actors;

/// <summary>Everything short-lived that ships need on a track, made while the scene is loaded.</summary>
public static class PooledObjects
{
    /// <summary>
    /// What there is a pool of, and how many of each. Shots suffice for two pilots who fire all they have as quickly as they can. Explosions have
    /// two looks, one or the other by chance.
    /// </summary>
    private static readonly (PooledObjectType Type, int Count, Func<SceneObject>[] Looks)[] Kinds =
    [
        (PooledObjectType.ACTOR_MISSILE_01, 40, [ProjectileTemplates.Missile]),
        (PooledObjectType.ACTOR_ROCKET_01, 36, [ProjectileTemplates.Rocket]),
        (PooledObjectType.ACTOR_PLASMA_01, 36, [ProjectileTemplates.Plasma]),
        (PooledObjectType.ACTOR_MINE_01, 36, [ProjectileTemplates.Mine]),
        (PooledObjectType.ACTOR_BOMB_01, 22, [ProjectileTemplates.Bomb]),
        (PooledObjectType.ACTOR_QUAKE, 24, [ProjectileTemplates.Quake]),
        (PooledObjectType.FX_LEECH_LINK, 42, [ActorEffects.LeechLink]),
        (PooledObjectType.FX_LEECH_TIP, 3, [ActorEffects.LeechTip]),
        (PooledObjectType.FX_SHOCKWAVE_PROJECTILE, 8, [ActorEffects.ShockBall]),
        (PooledObjectType.FX_SHOCKWAVE_EFFECT, 8, [ActorEffects.ShockBurst]),
        (PooledObjectType.FX_CHARGE_PLASMA_01, 36, [ProjectileTemplates.PlasmaCharge]),
        (
            PooledObjectType.FX_IMPACT_MISSILE_01,
            24,
            [() => ActorEffects.Explosion(size: 1), () => ActorEffects.Explosion(size: 1.15f, soot: 1.8f)]
        ),
        (PooledObjectType.FX_IMPACT_PLASMA_01, 12, [ActorEffects.PlasmaSplash]),
        (
            PooledObjectType.FX_IMPACT_MINE_01,
            24,
            [() => ActorEffects.Explosion(size: 0.8f), () => ActorEffects.Explosion(size: 0.9f, soot: 1.8f)]
        ),
        (PooledObjectType.FX_IMPACT_BOMB_01, 36, [() => ActorEffects.Explosion(size: 2)]),
        (
            PooledObjectType.FX_SHIP_EXPLODE,
            6,
            [() => ActorEffects.Explosion(size: 2), () => ActorEffects.Explosion(size: 2.2f, soot: 1.6f)]
        ),
        (PooledObjectType.SHIP_DESPAWN, 15, [ActorEffects.Despawn]),
        (PooledObjectType.FX_COLLISION, 30, [ActorEffects.Sparks]),
        (PooledObjectType.FX_CANNON_SEMI_01, 30, [ActorEffects.MuzzleFlash]),
        (PooledObjectType.FX_CANNON_AUTO_01, 30, [ActorEffects.MuzzleFire]),
        (PooledObjectType.FX_IMPACT_CANNON_01, 12, [ActorEffects.Sparks]),
        (PooledObjectType.SHIP_LAUNCH, 6, [ActorEffects.Launch]),
        (PooledObjectType.WORD_HIT, 8, [() => ShipLabels.ComicWord(Palette.Hot, "KLONK", "BAMM", "KRAK", "WHAM")]),
        (PooledObjectType.WORD_EXPLOSION, 6, [() => ShipLabels.ComicWord(Palette.Amber, "KABOOM", "BOOOM")]),
        (PooledObjectType.WORD_SPEED, 8, [() => ShipLabels.ComicWord(Palette.Player, "VROOOM", "ZOOOM", "WOOOSH")]),
        (PooledObjectType.SPEECH_BUBBLE, 24, [ShipLabels.SpeechBubble]),
        (PooledObjectType.SHIP_MARKER, 2, [ShipLabels.Marker]),
    ];

    /// <summary>Objects that are only there to be seen, and touch nothing.</summary>
    internal static IEnumerable<PooledObjectType> Effects =>
        Kinds
            .Select(static kind => kind.Type)
            .Where(static type =>
                type is PooledObjectType.SHIP_LAUNCH or PooledObjectType.SHIP_DESPAWN
                || $"{type}".StartsWith("FX_", StringComparison.Ordinal)
            );

    public static void Register()
    {
        // A kind with two looks gets two entries: FX_SHIP_EXPLODE is filed as "FX_SHIP_EXPLODE"
        // and "FX_SHIP_EXPLODE 2". What is handed over is the function that makes the object, not
        // an object.
        foreach (var (type, _, looks) in Kinds)
            for (int i = 0; i < looks.Length; i++)
                AssetLibrary.Register(NameOf(type, i), looks[i]);
    }

    /// <summary>Adds the pools in steps, one kind after the other.</summary>
    internal static IEnumerable<InitialisationState> AddToScene()
    {
        // This is an iterator, so even the hub is made only when the caller asks for the first
        // state. Whoever stops before the end leaves the hub partly initialised.
        var hub = MakeHub();
        // Finished ends the loop and isn't passed on. If the hub is finished at once, the sequence
        // is empty.
        for (var state = hub.StartInitialising(); state != InitialisationState.Finished; state = hub.UpdateInitialisation())
            yield return state;
    }

    /// <summary>Makes the hub of the scene, which still has to be initialised.</summary>
    internal static PoolHubLocal MakeHub()
    {
        var hub = new SceneObject("Pooled objects").Add<PoolHubLocal>();
        hub.SynchronousInit = true;
        // There is one request for each kind, with all its looks in it, so the count belongs to
        // the kind: FX_SHIP_EXPLODE asks once for 6 with two looks, not for 6 of each look.
        foreach (var (type, count, looks) in Kinds)
            hub.ObjectsToInstantiate.Add(
                new PoolInstantiationRequest(
                    type,
                    count,
                    [.. looks.Select((_, look) => AssetLibrary.Find<SceneObject>(NameOf(type, look))!)]
                )
            );
        return hub;
    }

    /// <summary>
    /// The first look has the bare name of its type, and later ones count from 2, so index 1 gives
    /// "… 2". Register and MakeHub must both take their names from here, or the looks won't be
    /// found.
    /// </summary>
    private static string NameOf(PooledObjectType type, int look) => look == 0 ? $"{type}" : $"{type} {look + 1}";
}
