using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>So much of something, as it lies under a card or in a box.</summary>
public readonly record struct RewardAmount(RewardKind Kind, double Amount)
{
    /// <summary>Only coins and gems are shown in heaps.</summary>
    public RewardIconSize IconSize { get; init; }
}
