using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Tables;

/// <summary>The race events, which all run side by side.</summary>
public sealed class EventData : ScriptableSingleton<EventData>
{
    public EventInfo[] Events { get; init; } = [];
}

/// <summary>How an event takes place.</summary>
public sealed record EventInfo
{
    /// <summary>Of the best rival: a place among the first is within reach of whoever plays a few times a day.</summary>
    private const int HoursPerWin = 6;

    /// <summary>Stands in the save data.</summary>
    public string Id { get; init; } = "";

    public string TitleNode { get; init; } = "";

    public string DescriptionNode { get; init; } = "";

    public int Hours { get; init; }

    /// <summary>Of the box for the first <see cref="TopPlaces"/>.</summary>
    public Rarity Reward { get; init; }

    public int TopPlaces { get; init; }

    public int Rivals { get; init; }

    /// <summary>None of the rivals wins more races.</summary>
    public int MostWins => Math.Max(Tickets, Hours / HoursPerWin);

    /// <summary>Each allows one race, and comes back after some time.</summary>
    public int Tickets { get; init; }

    public int MinutesPerTicket { get; init; }

    /// <summary>Only so many of the player's best ships may race. 0 for an event without weapons, where all may; none for another rule each time.</summary>
    public int? BestShips { get; init; }

    /// <summary>What differs from one time to the next.</summary>
    public EventChoices Choices { get; init; } = new();

    /// <param name="seed">Makes the same event each time.</param>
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

/// <summary>One of each is drawn when the event begins. Where there are none, the event stays as it is.</summary>
public sealed record EventChoices
{
    public int[] Hours { get; init; } = [];

    public EventPrize[] Prizes { get; init; } = [];

    public int[] Rivals { get; init; } = [];

    public int[] Tickets { get; init; } = [];

    public int[] MinutesPerTicket { get; init; } = [];
}

/// <summary>The better the box, the fewer get one.</summary>
public readonly record struct EventPrize(Rarity Reward, int TopPlaces);
