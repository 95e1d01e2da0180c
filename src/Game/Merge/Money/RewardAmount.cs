using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>An amount of something that the player can be given, such as the content of a card or a box.</summary>
public readonly record struct RewardAmount(RewardKind Kind, double Amount)
{
    /// <summary>How large the heap looks. Only coins and gems come in heaps.</summary>
    public RewardIconSize IconSize { get; init; }
}
