using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Tables;

/// <summary>The race events, which all run side by side.</summary>
public sealed class EventData : ScriptableSingleton<EventData>
{
    public EventInfo[] Events { get; init; } = [];
}

/// <summary>What is the same each time that an event takes place.</summary>
public sealed record EventInfo
{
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
    public int MostWins { get; init; }

    /// <summary>Each allows one race, and comes back after some time.</summary>
    public int Tickets { get; init; }

    public int MinutesPerTicket { get; init; }

    /// <summary>Only so many of the player's best ships may race. 0 for an event without weapons, where all may.</summary>
    public int BestShips { get; init; }
}
