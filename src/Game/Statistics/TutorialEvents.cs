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

/// <summary>The player has been shown a feature, and so many in all.</summary>
internal sealed record FTUEModComplete(int StepsComplete, string StepID) : GameEvent;
