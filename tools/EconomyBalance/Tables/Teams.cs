using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.EconomyBalance.Tables;

/// <param name="Ships">One ship in each class, from D to S.</param>
/// <param name="Colours">The colour of each: that of its paint by which people would call it.</param>
/// <param name="Speed">
/// What the team is good at, in percent more than others; with thrust, shield and handling it sums to 0. One of speed wins as much as
/// three of handling and far more than the rest, so a fast ship handles badly: otherwise the ship after it is no better, after days of work.
/// </param>
internal sealed record Teams(Team Id, string[] Ships, string[] Colours, int Speed, int Thrust, int Shield, int Handling)
{
    /// <summary>Teams in the order of the ships: every class starts with a Vortan and ends with a Renquil.</summary>
    public static readonly Teams[] All =
    [
        new(Team.VORTAN, ["Polka", "Mambo", "Rumba", "Bolero", "Tango"], ["D80F24", "10B4C8", "F5A300", "7A0F26", "FF2A4D"], 0, 0, 0, 0),
        new(Team.KALDOR, ["Talc", "Calcite", "Feldspar", "Quartz", "Corundum"], ["FF7A1A", "F4F6FA", "E79B86", "B45FD6", "1640D8"], 1, -2, 4, -3),
        new(Team.BRISTE, ["Muffin", "Bagel", "Pretzel", "Brioche", "Strudel"], ["FFC21A", "C77A34", "6E3714", "F0B429", "E8C48A"], 0, 4, -4, 0),
        new(Team.SOLVEN, ["Largo", "Lento", "Andante", "Vivace", "Presto"], ["D99A1C", "0F5C4C", "BFE3F2", "FF5A1F", "14181F"], 1, -3, 6, -4),
        new(Team.TAMRIK, ["Gecko", "Iguana", "Gavial", "Mamba", "Basilisk"], ["17A35B", "7FCF2C", "0E6B6B", "7CFF3A", "0F7A3C"], -1, -1, -1, 3),
        new(Team.ZEPHIL, ["Pan", "Mimas", "Tethys", "Dione", "Rhea"], ["6FD0FF", "C9B8FF", "9BE7FF", "2E7BFF", "FFB347"], 2, 5, -2, -5),
        new(Team.ORDANE, ["Tapir", "Gnu", "Bison", "Hippo", "Rhino"], ["6D7B3A", "E9D9B8", "B0231F", "8D93B8", "FF7A1A"], 0, -4, 4, 0),
        new(Team.HELVAR, ["Dinghy", "Sloop", "Ketch", "Schooner", "Galleon"], ["1B3A9B", "D8263C", "0E8F8A", "0F2E5C", "6B3A1E"], 1, 1, 1, -3),
        new(Team.MURIQ, ["Krill", "Remora", "Sepia", "Medusa", "Orca"], ["0FB5AE", "2C6FD6", "9A7448", "FF8FD0", "FFFFFF"], -1, -4, 2, 3),
        new(Team.PELDOR, ["Maraca", "Tabla", "Conga", "Timpani", "Gong"], ["FF6A2B", "8E2F1B", "1FA34A", "B8622B", "D9A01E"], 1, 4, -2, -3),
        new(Team.VASKEN, ["Paprika", "Wasabi", "Harissa", "Chili", "Habanero"], ["7B2BE0", "B6E36A", "D8351A", "E3131F", "FF7A0A"], -1, 2, -4, 3),
        new(Team.RENQUIL, ["Petunia", "Dahlia", "Azalea", "Camelia", "Magnolia"], ["FF4FA0", "D3246E", "8E4BD8", "D21F4B", "E7B84A"], 1, 2, -4, 1),
    ];

    public string Name => $"{$"{Id}"[0]}{$"{Id}"[1..].ToLowerInvariant()}";
}
