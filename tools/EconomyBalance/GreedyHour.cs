using System.Globalization;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.EconomyBalance;

/// <summary>
/// Compares an hour of an honest player with that of somebody who takes whatever costs little or nothing, as often as the game gives it.
/// </summary>
internal static class GreedyHour
{
    /// <summary>On the day before, both have played until the weapon lab was open.</summary>
    private const double SecondsBefore = 20 * 60;
    private const double HoursBetween = 20;
    private const double SecondsOfHour = 60 * 60;
    private const double ShareOfRaces = 0.2;

    private static readonly (string Name, Func<Takings, double> Of)[] Lines =
    [
        ("gems", static takings => takings.Gems),
        ("shards", static takings => takings.Shards),
        ("keys", static takings => takings.Keys),
        ("weapons", static takings => takings.Weapons),
        ("minutes' worth of coins", static takings => takings.MinutesOfCoins),
        ("all that at the shop's prices, in gems", static takings => takings.Worth),
    ];

    public static IEnumerable<string> Make()
    {
        var honest = Play(isGreedy: false);
        var greedy = Play(isGreedy: true);
        yield return "| an hour brings | honest | greedy |";
        yield return "|---|---|---|";
        foreach (var (name, of) in Lines)
            yield return string.Create(CultureInfo.InvariantCulture, $"| {name} | {of(honest):0} | {of(greedy):0} |");
        yield return "";
        yield return string.Create(CultureInfo.InvariantCulture, $"Greed brings {greedy.Worth / honest.Worth:0.0} times as much.");
    }

    private static Takings Play(bool isGreedy)
    {
        using var host = new HeadlessHost(Life.Register);
        new RegularPlayer(host, ShareOfRaces).Play(SecondsBefore);
        host.Restart(TimeSpan.FromHours(HoursBetween));
        var takings = new Takings();
        new RegularPlayer(host, ShareOfRaces) { IsGreedy = isGreedy }.Play(SecondsOfHour);
        return takings;
    }
}
