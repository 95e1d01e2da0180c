using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.RaceBalance;

/// <summary>Pairs of ships that differ in one stat only. They take the place of the ships in the tables.</summary>
internal static class Twins
{
    public const int Pairs = 30;

    /// <summary>What the weaker twin has of the stat. Two ships between which people choose differ by about as much.</summary>
    private const float ShareOfWeakStat = 0.9f;

    private static readonly (ShipStat Stat, string Name)[] _stats =
    [
        (ShipStat.SPEED, nameof(Ship.StatSpeed)),
        (ShipStat.THRUST, nameof(Ship.StatThrust)),
        (ShipStat.HANDLING, nameof(Ship.StatHandling)),
        (ShipStat.SHIELDS, nameof(Ship.StatShield)),
    ];

    public static IEnumerable<ShipStat> Stats => _stats.Select(static entry => entry.Stat);

    /// <summary>The number of a pair's first ship. The next one is its weaker twin.</summary>
    public static int First(int pair) => 2 * pair + 1;

    /// <summary>Makes the second ship of each pair like the first, but weaker in this stat.</summary>
    public static void Weaken(ShipStat weak)
    {
        for (int pair = 0; pair < Pairs; pair++)
        {
            var (ship, twin) = (GameData.Instance.GetShipByNumber(First(pair))!, GameData.Instance.GetShipByNumber(First(pair) + 1)!);
            foreach (var (stat, name) in _stats)
            {
                float value = ship.GetStatBaseValue(stat) * (stat == weak ? ShareOfWeakStat : 1);
                typeof(Ship).GetProperty(name)!.SetValue(twin, (int)MathF.Round(value));
            }
        }
    }
}
