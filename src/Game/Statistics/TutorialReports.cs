using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Game.Statistics;

/// <summary>A new player is greeted.</summary>
internal sealed record TutorialStart : GameEvent
{
    internal override string Name => "tutorial_start";
}

/// <summary>The player has merged the first two ships, and the whole game is open.</summary>
internal sealed record TutorialComplete : GameEvent
{
    internal override string Name => "tutorial_complete";
}

/// <summary>Sent together with tutorial_complete. IntroPlayed is always the same, because the opening story always plays.</summary>
internal sealed record FTUECoreComplete(string IntroPlayed) : GameEvent;

/// <summary>The player has learnt a feature. The count is that of all features so far.</summary>
internal sealed record FTUEModComplete(int StepsComplete, string StepID) : GameEvent;

/// <summary>
/// The same as FTUEModComplete, with both values in its name, such as FTUEModComplete3_GarageFTUE. It is for services that only
/// count names.
/// </summary>
internal sealed record LessonComplete : GameEvent
{
    internal required int StepsComplete { get; init; }

    internal required string StepId { get; init; }

    internal override string Name => $"{nameof(FTUEModComplete)}{StepsComplete}_{StepId}";
}
