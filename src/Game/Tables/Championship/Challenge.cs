using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;

namespace Quennarvolt.Game.Tables.Championship;

/// <summary>One stretch of track that two ships race on, and the stat that decides there.</summary>
public sealed record Challenge
{
    public string NameNode { get; init; } = "";

    public string Name => LocalisedTexts.Instance.GetString(NameNode);

    public ShipStat Stat { get; init; }

    [JsonPropertyName("_icon")]
    public Stretch Stretch { get; init; }

    public bool FlipIcon { get; init; }

    public bool ForcePlayerWin { get; init; }

    /// <summary>Number of challenges that come before this one in its race.</summary>
    public int IndexInRace { get; internal init; }

    /// <summary>A copy for another race. Only the original may force the player's win.</summary>
    public Challenge GetClone() => this with { ForcePlayerWin = false };
}
