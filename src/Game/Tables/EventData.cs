using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Tables;

/// <summary>The race events, which all run side by side.</summary>
public sealed class EventData : OneAsset<EventData>
{
    public EventInfo[] Events { get; init; } = [];
}

/// <summary>How an event takes place.</summary>
public sealed record EventInfo
{
    /// <summary>
    /// Hours in which the best rival wins one race. It is long enough for somebody who plays a few times a day to come among the
    /// first.
    /// </summary>
    private const int HoursPerWin = 6;

    /// <summary>The name by which saved values know the event.</summary>
    public string Id { get; init; } = "";

    public string TitleNode { get; init; } = "";

    public string DescriptionNode { get; init; } = "";

    public int Hours { get; init; }

    /// <summary>The rarity of the box for the first <see cref="TopPlaces"/>.</summary>
    public Rarity Reward { get; init; }

    public int TopPlaces { get; init; }

    public int Rivals { get; init; }

    /// <summary>The most races that any rival wins.</summary>
    public int MostWins => Math.Max(Tickets, Hours / HoursPerWin);

    /// <summary>Number of tickets. Each allows one race and comes back after some time.</summary>
    public int Tickets { get; init; }

    public int MinutesPerTicket { get; init; }

    /// <summary>The cup whose races are flown. Null: another one is drawn each time.</summary>
    public CupId? Cup { get; init; }

    /// <summary>Who may race. Null: that follows from <see cref="BestShips"/>.</summary>
    public EventRule? Rule { get; init; }

    /// <summary>
    /// How many of the player's best ships may race. 0: all ships may race, but without weapons. Null: another rule is drawn each
    /// time.
    /// </summary>
    public int? BestShips { get; init; }

    /// <summary>Values that may differ from one time to the next.</summary>
    public EventChoices Choices { get; init; } = new();

    /// <param name="seed">The same seed makes the same event.</param>
    public EventInfo Draw(int seed)
    {
        var random = new Random(seed);
        var prize = Pick(Choices.Prizes, new EventPrize(Reward, TopPlaces));
        return this with
        {
            Reward = prize.Reward,
            TopPlaces = prize.TopPlaces,
            Hours = Pick(Choices.Hours, Hours),
            Tickets = Pick(Choices.Tickets, Tickets),
            MinutesPerTicket = Pick(Choices.MinutesPerTicket, MinutesPerTicket),
            Rivals = Pick(Choices.Rivals, Rivals),
        };

        T Pick<T>(T[] values, T usual) => values.Length > 0 ? values[random.Next(values.Length)] : usual;
    }
}

/// <summary>Who may race in an event. Only the first limit that is set counts; without any, all may race.</summary>
public sealed record EventRule
{
    /// <summary>The only weapon that is allowed.</summary>
    public WeaponType? Weapon { get; init; }

    /// <summary>The teams whose ships may race, up to three.</summary>
    public Team[] Teams { get; init; } = [];

    public int? LowestShip { get; init; }

    public int? HighestShip { get; init; }

    public int? LowestRank { get; init; }

    public int? HighestRank { get; init; }
}

/// <summary>When the event begins, one value of each list is drawn. If a list is empty, the event's own value is used.</summary>
public sealed record EventChoices
{
    public int[] Hours { get; init; } = [];

    public EventPrize[] Prizes { get; init; } = [];

    public int[] Rivals { get; init; } = [];

    public int[] Tickets { get; init; } = [];

    public int[] MinutesPerTicket { get; init; } = [];
}

/// <summary>A box and the number of places that win it. The better the box, the fewer places.</summary>
public readonly record struct EventPrize(Rarity Reward, int TopPlaces);
