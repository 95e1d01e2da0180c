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

/// <summary>The same moment as tutorial_complete. The opening story always plays.</summary>
internal sealed record FTUECoreComplete(string IntroPlayed) : GameEvent;

/// <summary>The player has been shown a feature, and so many in all.</summary>
internal sealed record FTUEModComplete(int StepsComplete, string StepID) : GameEvent;

/// <summary>The same with both values in its name, such as FTUEModComplete3_GarageFTUE, for services that only count names.</summary>
internal sealed record LessonComplete : GameEvent
{
    internal required int StepsComplete { get; init; }

    internal required string StepId { get; init; }

    internal override string Name => $"{nameof(FTUEModComplete)}{StepsComplete}_{StepId}";
}
