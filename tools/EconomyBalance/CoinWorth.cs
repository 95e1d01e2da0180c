using System.Globalization;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.EconomyBalance;

/// <summary>A ship that was bought with coins.</summary>
/// <param name="SecondsOfIncome">What it cost.</param>
/// <param name="Dearness">
/// How many times as much as in the garage the same strength cost on the hub. Null for what was bought in the garage.
/// </param>
public sealed record Purchase(Ship Ship, double SecondsOfIncome, double? Dearness);

/// <summary>What coins are worth to somebody on each track.</summary>
internal static class CoinWorth
{
    public static IEnumerable<string> Make(Habits habits)
    {
        using var life = new Life(habits);
        foreach (var _ in life.Live()) { }
        string ships = string.Join(", ", new[] { 5, 9, 12, 13, 20, 25, 37, 49, 60 }.Select(ship => $"{ship} {When(life, $"ship {ship}")}"));
        yield return $"{habits.Name}: ship {ships}";
        yield return $"cup {string.Join(", ", new[] { 1, 4, 8, 12 }.Select(cup => $"{cup} {When(life, $"cup {cup} won")}"))}";
        yield return "";
        yield return "| track | ships for coins | of what the last ship is made of | seconds of income, usual | on the hub as dear as in the garage, usual | worst tenth |";
        yield return "|---|---|---|---|---|---|";
        foreach (var track in life.Purchases.GroupBy(static purchase => purchase.Ship.Class).OrderBy(static track => track.Key))
        {
            int last = GameData.Instance.ShipData.GetLastShipInClass(track.Key)!.Number;
            double share = track.Sum(purchase => Math.Pow(2, purchase.Ship.Number - last));
            double[] seconds = [.. track.Select(static purchase => purchase.SecondsOfIncome).Order()];
            double[] dearness = [.. track.Select(static purchase => purchase.Dearness).OfType<double>().Order()];
            yield return string.Create(
                CultureInfo.InvariantCulture,
                $"| {(int)track.Key + 1} | {seconds.Length} | {share:0.00} | {At(seconds, 0.5):0} | {At(dearness, 0.5):0.0} | {At(dearness, 0.9):0.0} |"
            );
        }
    }

    private static double At(double[] sorted, double share) => sorted.Length == 0 ? 0 : sorted[(int)(sorted.Length * share)];

    private static string When(Life life, string what) =>
        !life.Firsts.TryGetValue(what, out var first) ? "never"
        : first.Day == 1 ? string.Create(CultureInfo.InvariantCulture, $"{first.Minutes:0.0} min")
        : $"day {first.Day}";
}
