using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>Something that the player has to do a number of times, and its reward. Saved values know it by its name.</summary>
public abstract class Achievement : DataAsset
{
    public string Id => Name;

    public int TargetCount { get; init; } = 1;

    /// <summary>The reward that the table names, if it names one.</summary>
    [JsonPropertyName("_reward")]
    public RewardData? NamedReward { get; init; }

    public RewardData Reward => NamedReward ?? UsualReward;

    /// <summary>The feature that the player needs for it, or null if everybody can do it.</summary>
    public virtual Feature? NeededFeature => null;

    /// <summary>What the player has to do.</summary>
    public abstract string Description { get; }

    /// <summary>What the player gets where the table names nothing.</summary>
    protected virtual RewardData UsualReward => default;

    protected static string Describe(string key, params object[] values) =>
        string.Format(CultureInfo.CurrentCulture, LocalisedTexts.Instance.GetString($"ACHIEVEMENTS.{key}"), values);

    /// <summary>Puts the number first among the values, if the text is one for several times.</summary>
    protected string DescribeCount(string key, params object[] values) =>
        TargetCount == 1 ? Describe($"{key}.SINGLE", values) : Describe($"{key}.PLURAL", [TargetCount, .. values]);

    /// <summary>Only the value that belongs to the type counts. Reading another one is logged as an error.</summary>
    public readonly record struct RewardData(RewardData.Kind Type, CardId CardId, int Gems, int MinutesOfCredits)
    {
        public CardId CardId
        {
            get => Expect(Kind.CARD, field);
            init;
        } = CardId;

        public int Gems
        {
            get => Expect(Kind.GEMS, field);
            init;
        } = Gems;

        public int MinutesOfCredits
        {
            get => Expect(Kind.CREDITS, field);
            init;
        } = MinutesOfCredits;

        public enum Kind
        {
            CARD,
            GEMS,
            CREDITS,
        }

        /// <summary>For developers.</summary>
        public override string ToString() =>
            Type switch
            {
                Kind.CARD => $"Card: {GameData.Instance.CardData.GetCard(CardId)?.Name}",
                Kind.GEMS => $"{Gems} gems",
                Kind.CREDITS => $"{MinutesOfCredits} mins of earnings",
            };

        private T Expect<T>(Kind type, T value, [CallerMemberName] string name = "")
        {
            if (Type != type)
                Log.Error($"{nameof(Achievement)}.{nameof(Reward)}.{name} should not be called when _type = {Type}. Should be {type}");
            return value;
        }
    }
}
