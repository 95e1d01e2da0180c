using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>What the player has to do for an achievement of a game service.</summary>
public enum ServiceAchievementType
{
    MERGE_X_SHIPS = 1,
    WIN_X_RACES = 2,
    DISCOVER_X_SHIPS = 3,
    FIRE_X_WEAPONS_IN_RACES = 4,

    /// <summary>Win the last race of a cup against a certain opponent.</summary>
    DEFEAT_X_IN_CHAMPIONSHIP = 5,
}

public enum LeaderboardType
{
    RACES_WON = 1,
    SHIPS_MERGED = 2,
    WEAPONS_FIRED = 3,
}

/// <summary>What is reported to game services: achievements of their own, and scores to compare.</summary>
public sealed class GameServicesData : DataAsset
{
    public ServiceAchievement[] Achievements { get; init; } = [];

    public Leaderboard[] Leaderboards { get; init; } = [];
}

/// <summary>Something that each service may know by another name.</summary>
public abstract record Reportable
{
    /// <summary>The name for services that have no other one.</summary>
    public string Id { get; init; } = "";

    public ServiceId[] ServiceIds { get; init; } = [];

    public string IdAt(string service) => Array.Find(ServiceIds, id => id.Service == service).Id ?? Id;
}

public sealed record ServiceAchievement : Reportable
{
    public ServiceAchievementType Type { get; init; }

    /// <summary>How often it has to be done.</summary>
    public int TargetCount { get; init; } = 1;

    /// <summary>The service can show that a part is done.</summary>
    public bool IsIncremental { get; init; }

    /// <summary>Key of the name of the opponent who has to be defeated, if there is one.</summary>
    public string? OpponentNameNode { get; init; }

    public override string ToString() => $"Achievement( {Id} )";
}

public sealed record Leaderboard : Reportable
{
    public LeaderboardType Type { get; init; }

    public override string ToString() => $"Leaderboard( {Id} )";
}

public readonly record struct ServiceId(string Service, string Id);
