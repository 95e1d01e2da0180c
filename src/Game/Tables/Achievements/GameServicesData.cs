using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>What the player has to do for an achievement of a game service.</summary>
public enum ServiceAchievementType
{
    MERGE_X_SHIPS = 1,
    WIN_X_RACES = 2,
    DISCOVER_X_SHIPS = 3,
    FIRE_X_WEAPONS_IN_RACES = 4,

    /// <summary>Somebody in the last race of a cup.</summary>
    DEFEAT_X_IN_CHAMPIONSHIP = 5,
}

public enum LeaderboardType
{
    RACES_WON = 1,
    SHIPS_MERGED = 2,
    WEAPONS_FIRED = 3,
}

/// <summary>What game services hear of the player: achievements of their own, and scores to compare.</summary>
public sealed class GameServicesData : DataAsset
{
    public ServiceAchievement[] Achievements { get; init; } = [];

    public Leaderboard[] Leaderboards { get; init; } = [];
}

/// <summary>Something that a service calls by a name of its own.</summary>
public abstract record Reportable
{
    /// <summary>For services without a name of their own.</summary>
    public string Id { get; init; } = "";

    public ServiceId[] ServiceIds { get; init; } = [];

    public string IdAt(string service) => Array.Find(ServiceIds, id => id.Service == service).Id ?? Id;
}

public sealed record ServiceAchievement : Reportable
{
    public ServiceAchievementType Type { get; init; }

    /// <summary>How often, where that counts.</summary>
    public int TargetCount { get; init; } = 1;

    /// <summary>The service may hear of a part.</summary>
    public bool IsIncremental { get; init; }

    /// <summary>The key of the name of whoever has to be defeated, if it is about that.</summary>
    public string? OpponentNameNode { get; init; }
}

public sealed record Leaderboard : Reportable
{
    public LeaderboardType Type { get; init; }
}

public readonly record struct ServiceId(string Service, string Id);
