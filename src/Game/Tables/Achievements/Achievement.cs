using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>Something to do a number of times, and what it brings. Its name is how save data refers to it.</summary>
public abstract class Achievement : DataAsset
{
    public string Id => Name;

    public int TargetCount { get; init; } = 1;

    public virtual RewardData Reward { get; init; }

    /// <summary>Who hasn't got that feature can't do it; none if everybody can.</summary>
    public virtual Feature? NeededFeature => null;

    /// <summary>What the player has to do.</summary>
    public abstract string Description { get; }

    protected static string Describe(string key, params object[] values) =>
        string.Format(CultureInfo.CurrentCulture, LocalisationFacade.Instance.GetString($"ACHIEVEMENTS.{key}"), values);

    /// <summary>Only texts for several times name the number, before everything else.</summary>
    protected string DescribeCount(string key, params object[] values) =>
        TargetCount == 1 ? Describe($"{key}.SINGLE", values) : Describe($"{key}.PLURAL", [TargetCount, .. values]);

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
