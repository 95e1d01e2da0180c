using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>How a type of weapon looks on pads, in pictures, on its diagram and on its button.</summary>
internal sealed class WeaponLook
{
    /// <summary>The looks of all weapons, in the order of <see cref="WeaponType"/>.</summary>
    public static readonly WeaponLook[] All =
    [
        new(WeaponType.MISSILE, static () => WeaponModels.Missile, Palette.HotTop, new(0.2f, 0.47f), new(0.88f, 0.25f), new(0.6f, 0.56f))
        {
            Thickness = 1.6f,
            Searching = "WEAPON.LOCATINGTARGET",
        },
        new(WeaponType.ROCKET, static () => WeaponModels.Rocket, Palette.Amber, new(0.32f, 0.3f), new(0.89f, 0.3f), new(0.5f, 0.75f))
        {
            TooFar = "WEAPON.LONG_SHOT",
            Thickness = 1.6f,
            Positions = [new(0, 2, -0.6f), new(-2, 0, 0.6f), new(2, 0, -0.6f)],
        },
        new(WeaponType.PLASMA, static () => WeaponModels.Plasma, Palette.OpponentTop, new(0.3f, 0.35f), new(0.6f, 0.4f), new(0.92f, 0.55f))
        {
            TooFar = "WEAPON.LONG_SHOT",
        },
        new(WeaponType.QUAKE, WeaponThings.Quake, Color.Hex(0xFF8A2A), new(0.22f, 0.24f), new(0.62f, 0.18f), new(0.8f, 0.78f)),
        new(WeaponType.MINES, static () => WeaponModels.Mine, Palette.HotTop, new(0.32f, 0.2f), new(0.76f, 0.4f), new(0.46f, 0.74f))
        {
            Positions = [new(-2.3f, 0, 0.5f), new(2.3f, 0, 0.5f), new(0, 0.4f, -2.6f)],
        },
        new(WeaponType.CANNON, WeaponThings.Cannon, Palette.Amber, new(0.08f, 0.4f), new(0.8f, 0.4f), new(0.27f, 0.62f)),
        new(WeaponType.BOMB, static () => WeaponModels.Bomb, Palette.Body, new(0.5f, 0.1f), new(0.7f, 0.4f), new(0.82f, 0.78f)),
        new(WeaponType.LEECH, WeaponThings.Leech, Palette.GoodTop, new(0.28f, 0.2f), new(0.78f, 0.4f), new(0.36f, 0.5f))
        {
            Searching = "WEAPON.LOCATINGTARGET",
            LockingOn = "WEAPON.ACQUIRING",
        },
        new(WeaponType.SHOCK, WeaponThings.Shock, Palette.PlayerTop, new(0.42f, 0.12f), new(0.58f, 0.28f), new(0.6f, 0.65f)),
        new(WeaponType.CLOAK, WeaponThings.Cloak, Palette.Cyan, new(0.36f, 0.3f), new(0.6f, 0.42f), new(0.74f, 0.92f))
        {
            IsAroundShip = true,
            Firing = "WEAPON.HIDDEN",
        },
    ];

    private readonly Func<Mesh> _build;

    private WeaponLook(WeaponType type, Func<Mesh> build, Color color, params Vector2[] parts)
    {
        Type = type;
        _build = build;
        Color = color;
        Parts = parts;
    }

    public WeaponType Type { get; }

    /// <summary>The thing that stands for the weapon.</summary>
    public Mesh Mesh => field ??= _build();

    /// <summary>The colour that the weapon's paint and light have in common.</summary>
    public Color Color { get; }

    /// <summary>
    /// Where the named parts are on the diagram, from 0 to 1 and from its upper left. Their names stand above left, above right and below
    /// right.
    /// </summary>
    public IReadOnlyList<Vector2> Parts { get; }

    /// <summary>Where the thing stands in pictures, once for each place.</summary>
    public IReadOnlyList<Vector3> Positions { get; private init; } = [Vector3.Zero];

    /// <summary>How much stouter the thing is in pictures. What is slim on the track, to be fast, would hardly be seen there.</summary>
    public float Thickness { get; private init; } = 1;

    /// <summary>Whether pictures show a ship inside the thing.</summary>
    public bool IsAroundShip { get; private init; }

    /// <summary>Key of the word on the button while the weapon has nobody to hit.</summary>
    public string Searching { get; private init; } = "WEAPON.WOULD_MISS";

    /// <summary>The same while a target is out of reach. Some shots get there all the same, if it comes nearer.</summary>
    public string TooFar
    {
        get => field ?? Searching;
        private init;
    }

    public string LockingOn { get; private init; } = "WEAPON.LOCKINGON";

    /// <summary>Key of the word on the button while a shot lasts.</summary>
    public string Firing { get; private init; } = "WEAPON.FIRING";

    public static WeaponLook Of(WeaponType type) => All[(int)type];
}
