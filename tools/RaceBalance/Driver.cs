namespace Quennarvolt.RaceBalance;

/// <summary>How well somebody races.</summary>
/// <param name="PerfectStarts">Share of perfect starts.</param>
/// <param name="SecondsLate">How late the other starts are.</param>
/// <param name="Reaction">Seconds from the moment at which a shot can hit until it is fired.</param>
/// <param name="Upgrades">Share of a ship's upgrades that this driver has; the others have gone into ships that the cup doesn't admit.</param>
internal sealed record Driver(string Name, double PerfectStarts, float SecondsLate, float Reaction, double Upgrades = 1)
{
    public static readonly Driver Careless = new("careless", PerfectStarts: 0, SecondsLate: 0.4f, Reaction: 1);
    public static readonly Driver Average = new("average", PerfectStarts: 0.5, SecondsLate: 0.15f, Person.UsualReaction);
    public static readonly Driver Perfect = new("perfect", PerfectStarts: 1, SecondsLate: 0, Reaction: 0.25f);
    public static readonly Driver FewUpgrades = Average with { Name = "few upgrades", Upgrades = 0.3 };

    public static readonly Driver[] All = [Careless, Average, Perfect, FewUpgrades];
}
