using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.EconomyBalance.Tables;

/// <param name="Ships">One ship in each class, from D to S.</param>
/// <param name="Speed">
/// What the team is good at, in percent more than others; with thrust, shield and handling it sums to 0. One of speed wins as much as
/// three of handling and far more than the rest, so a fast ship handles badly: otherwise the ship after it is no better, after days of work.
/// </param>
internal sealed record Teams(Team Id, string[] Ships, int Speed, int Thrust, int Shield, int Handling)
{
    /// <summary>Teams in the order of the ships: every class starts with a Vortan and ends with a Renquil.</summary>
    public static readonly Teams[] All =
    [
        new(Team.VORTAN, ["Polka", "Mambo", "Rumba", "Bolero", "Tango"], 0, 0, 0, 0),
        new(Team.KALDOR, ["Talc", "Calcite", "Feldspar", "Quartz", "Corundum"], 1, -2, 4, -3),
        new(Team.BRISTE, ["Muffin", "Bagel", "Pretzel", "Brioche", "Strudel"], 0, 4, -4, 0),
        new(Team.SOLVEN, ["Largo", "Lento", "Andante", "Vivace", "Presto"], 1, -3, 6, -4),
        new(Team.TAMRIK, ["Gecko", "Iguana", "Gavial", "Mamba", "Basilisk"], -1, -1, -1, 3),
        new(Team.ZEPHIL, ["Pan", "Mimas", "Tethys", "Dione", "Rhea"], 2, 5, -2, -5),
        new(Team.ORDANE, ["Tapir", "Gnu", "Bison", "Hippo", "Rhino"], 0, -4, 4, 0),
        new(Team.HELVAR, ["Dinghy", "Sloop", "Ketch", "Schooner", "Galleon"], 1, 1, 1, -3),
        new(Team.MURIQ, ["Krill", "Remora", "Sepia", "Medusa", "Orca"], -1, -4, 2, 3),
        new(Team.PELDOR, ["Maraca", "Tabla", "Conga", "Timpani", "Gong"], 1, 4, -2, -3),
        new(Team.VASKEN, ["Paprika", "Wasabi", "Harissa", "Chili", "Habanero"], -1, 2, -4, 3),
        new(Team.RENQUIL, ["Petunia", "Dahlia", "Azalea", "Camelia", "Magnolia"], 1, 2, -4, 1),
    ];

    public string Name => $"{$"{Id}"[0]}{$"{Id}"[1..].ToLowerInvariant()}";
}
