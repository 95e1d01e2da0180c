namespace Quennarvolt.EconomyBalance;

/// <summary>When somebody plays, and how much of that time goes into races.</summary>
/// <param name="MostDays">The diary ends after so many days, or with the last ship.</param>
/// <param name="Visits">The visits of each day: the hour at which they begin, and how long they take.</param>
public sealed record Habits(string Name, int MostDays, double ShareOfRaces, params (double Hour, double Minutes)[] Visits)
{
    private const int FiveMonths = 150;

    public static readonly Habits Explorer = new("explorer", 1, 0.2, (9, 15), (13, 10), (20, 15));
    public static readonly Habits Regular = new("regular", FiveMonths, 0.4, (8, 6), (11.5, 6), (15, 6), (18.5, 6), (22, 6));
    public static readonly Habits Idler = new("idler", FiveMonths, 0, (8, 2), (20, 2));
    public static readonly Habits Racer = new("racer", FiveMonths, 0.7, (12, 10), (18, 10), (21, 10));

    /// <summary>Plays an hour a day, for a week.</summary>
    public static readonly Habits Devoted = new("devoted", 7, 0.4, (8, 10), (10.5, 10), (13, 10), (15.5, 10), (18, 10), (20.5, 10));

    /// <summary>Plays as much for two months, and doesn't leave with the last ship.</summary>
    public static readonly Habits Faithful = Devoted with { Name = "faithful", MostDays = 60, StaysForever = true };

    /// <summary>Buys with the button on the hub alone, as somebody does who never looks into the garage.</summary>
    public static readonly Habits Trusting = Regular with { Name = "trusting", LooksIntoGarage = false };

    /// <summary>Plays two hours at a stretch, four evenings long.</summary>
    public static readonly Habits Sitter = new("sitter", 4, 0.25, (18, 120));

    public static readonly Habits[] All = [Explorer, Regular, Idler, Racer, Devoted, Faithful, Trusting, Sitter];

    /// <summary>Plays on after finding all ships.</summary>
    public bool StaysForever { get; init; }

    public bool LooksIntoGarage { get; init; } = true;
}
