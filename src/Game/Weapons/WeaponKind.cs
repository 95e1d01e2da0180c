using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Weapons;

/// <summary>What the rules know of a type of weapon. Its tuning, texts and sounds are found by the type's name.</summary>
public sealed class WeaponKind
{
    public const int HighestLevel = 5;

    private const float UnitsInMetre = 10;

    /// <summary>All weapons of the game, in the order of <see cref="WeaponType"/>.</summary>
    private static readonly WeaponKind[] Kinds =
    [
        new(WeaponType.MISSILE, static (ship, level) => new WeaponMissile(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_MISSILE,
            SecondFigure = Value("TimeLockOn"),
            LiesOnPads = true,
            DuelComic = ComicStrip.QTE_01_MISSILE,
        },
        new(WeaponType.ROCKET, static (ship, level) => new WeaponRocket(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_ROCKET,
            LiesOnPads = true,
        },
        new(WeaponType.PLASMA, static (ship, level) => new WeaponPlasma(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_PLASMA,
            LiesOnPads = true,
        },
        new(WeaponType.QUAKE, static (ship, level) => new WeaponQuake(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_QUAKE,
            SecondFigure = Value("ProjectileSpeed"),
            DuelComic = ComicStrip.QTE_05_QUAKE,
        },
        new(WeaponType.MINES, static (ship, level) => new WeaponMine(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_TAILDROP,
            SecondFigure = Value("ProjectileRange", UnitsInMetre),
            LiesOnPads = true,
            DuelComic = ComicStrip.QTE_02_MINES,
        },
        new(WeaponType.CANNON, static (ship, level) => new WeaponCannon(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_CANNON,
            SecondFigure = static tuning => tuning.TryGetFloat("BurstRate", out float rate) ? MathF.Round(60 / rate) : null,
            LiesOnPads = true,
            DuelComic = ComicStrip.QTE_03_CANNON,
        },
        new(WeaponType.BOMB, static (ship, level) => new WeaponBomb(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_TAILDROP,
            LiesOnPads = true,
            DuelComic = ComicStrip.QTE_04_BOMB,
        },
        new(WeaponType.LEECH, static (ship, level) => new WeaponLeech(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_LEECH,
            FirstFigure = Value("SpeedMultiplierTarget"),
            SecondFigure = Value("SpeedMultiplierOwner"),
        },
        new(WeaponType.SHOCK, static (ship, level) => new WeaponShockwave(ship, level))
        {
            Pilot = BehaviourName.ATTACK_SHIP_SHOCK,
            FirstFigure = Value("EffectLength"),
            SecondFigure = Value("SpeedMultiplier"),
            LiesOnPads = true,
        },
        new(WeaponType.CLOAK, static (ship, level) => new WeaponCloak(ship, level))
        {
            FirstFigure = Value("TimeActive"),
            SecondFigure = static _ => 100,
        },
    ];

    public static readonly WeaponType[] All = TypesWhere(static _ => true);

    /// <summary>Weapons that pads on the merge track hand out.</summary>
    public static readonly WeaponType[] OnPads = TypesWhere(static kind => kind.LiesOnPads);

    public static readonly WeaponType[] OfDuels = TypesWhere(static kind => kind.DuelComic != ComicStrip.NONE);

    public static readonly WeaponType[] OfPilots = TypesWhere(static kind => kind.Pilot != BehaviourName.NONE);

    private WeaponKind(WeaponType type, Func<ActorLogicShip, int, WeaponBase> create)
    {
        Type = type;
        Create = create;
    }

    public WeaponType Type { get; }

    /// <summary>Makes the weapon of a level for a ship.</summary>
    public Func<ActorLogicShip, int, WeaponBase> Create { get; }

    /// <summary>How computer pilots fire the weapon. NONE: they never do.</summary>
    public BehaviourName Pilot { get; private init; } = BehaviourName.NONE;

    /// <summary>The upper figure on the weapon's card. Null if its table lacks the value.</summary>
    public Func<DataBlueprint, float?> FirstFigure { get; private init; } = Value("Damage");

    /// <inheritdoc cref="FirstFigure"/>
    public Func<DataBlueprint, float?> SecondFigure { get; private init; } = Value("BlastRadius", UnitsInMetre);

    /// <summary>The comic strip about a perfect shot in a duel. NONE: no duel is fought with the weapon.</summary>
    public ComicStrip DuelComic { get; private init; } = ComicStrip.NONE;

    private bool LiesOnPads { get; init; }

    /// <summary>Null for a value that stands for no weapon.</summary>
    public static WeaponKind? Of(WeaponType type) => (int)type < Kinds.Length ? Kinds[(int)type] : null;

    private static Func<DataBlueprint, float?> Value(string key, float unit = 1) =>
        tuning => tuning.TryGetFloat(key, out float value) ? value / unit : null;

    private static WeaponType[] TypesWhere(Predicate<WeaponKind> isMeant) =>
        [.. Kinds.Where(kind => isMeant(kind)).Select(static kind => kind.Type)];
}
