using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>Something to do a number of times, and what it brings. Its name is how save data refers to it.</summary>
public abstract class Achievement : DataAsset
{
    public string Id => Name;

    public int TargetCount { get; init; } = 1;

    public RewardData Reward { get; init; }

    /// <summary>Only the field of the type means anything.</summary>
    public readonly record struct RewardData(RewardData.Kind Type, CardId CardId, int Gems, int MinutesOfCredits)
    {
        public enum Kind
        {
            CARD,
            GEMS,
            CREDITS,
        }
    }
}
