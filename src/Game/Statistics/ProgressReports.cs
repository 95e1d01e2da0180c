using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Analytics;
using static Quennarvolt.Game.Ui.Popups.ScreenSettings;

namespace Quennarvolt.Game.Statistics;

/// <summary>The player has come back after a long time, or plays for the first time.</summary>
internal sealed record SessionBegin : GameEvent;

/// <summary>Length of the session before, in seconds. Sent when the next session begins.</summary>
internal sealed record SessionEnd(float SessionTime) : GameEvent;

/// <summary>The pilot has reached a higher rank.</summary>
internal sealed record PlayerLevelUp(int PlayerNewLevel) : GameEvent;

/// <summary>Sent for each rank that the pilot has reached, with the rank in its name.</summary>
internal sealed record PilotRank : GameEvent
{
    internal required int Rank { get; init; }

    internal override string Name => $"PRRANK{Rank:00}";
}

/// <summary>The player has a better ship of its class than ever before.</summary>
/// <param name="ShipLevel">The ship's number, by the name that services know.</param>
internal sealed record ShipUnlocked(ShipClass ShipClass, int ShipLevel, string ShipName) : GameEvent
{
    internal override string[][] CountedAs =>
        [
            [Name, "Type", ShipName],
            [Name, "Number", $"{ShipLevel}"],
        ];
}

/// <summary>The player has done what an achievement asks for. Times are seconds of play.</summary>
internal sealed record AchievementComplete(string AchiClaimed, int AchiTotal, float AchiTimeSinceInstall, float? AchiTimeSincePrevious)
    : GameEvent;

/// <summary>The player has done what a daily goal asks for. Times are seconds of play.</summary>
internal sealed record GoalsComplete(string GoalComplete, int GoalsTotal, float GoalTimeSinceInstall, float? GoalTimeSincePrevious)
    : GameEvent;

/// <summary>The player has opened another merge track.</summary>
internal sealed record TestTrackUnlocked(string TrackID) : GameEvent
{
    internal override string[][] CountedAs =>
        [
            ["TestTrackUnlock", TrackID],
        ];
}

/// <summary>The player looks at a track that isn't open yet. The track's name is part of the event's.</summary>
internal sealed record TrackPreviewed : GameEvent
{
    internal required TrackId Track { get; init; }

    internal override string Name => $"Track{Wording.Of(Track)}Previewed";
}

/// <summary>The player has opened the publisher's page on a social network, which is part of the event's name.</summary>
internal sealed record SocialPage : GameEvent
{
    internal required SocialNetwork Network { get; init; }

    internal override string Name => $"social_{Network}".ToLowerInvariant();
}
