using GameDefines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>Something to do a number of times, and what it brings. Its name is how save data refers to it.</summary>
public abstract class Achievement : DataAsset
{
    public string _pId => Name;

    public int _pTargetCount { get; init; } = 1;

    public Reward _pReward { get; init; }

    /// <summary>Only the field of the type means anything.</summary>
    public readonly record struct Reward(Reward.eType _type, eCardID _cardId, int _gems, int _minutesOfCredits)
    {
        public enum eType
        {
            CARD,
            GEMS,
            CREDITS,
        }
    }
}
