/*
 * Finds out what is special about a rank and draws it into a row. A rank has news if it opens
 * features or if one of its rewards reaches a threshold in FindMarks. NextRank searches the ranks
 * above the player's for the first such one, and Add shows the news of any given rank, features
 * first.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Meta.Pilot;

/// <summary>What makes a rank worth looking forward to: features, or more than the usual rewards.</summary>
internal static class RankNews
{
    /// <summary>The next rank with such news; null for players who have them all.</summary>
    public static int? NextRank
    {
        get
        {
            int rank = ControllerProgression.PlayerLevel;
            // For rank 7 of 10 this tries 8, 9 and 10. At the highest rank the range is empty, and
            // a player's level above MaxLevel would make its count negative, which throws.
            int next = Enumerable.Range(rank + 1, GameData.Instance.LevelData.MaxLevel - rank).FirstOrDefault(static rank => FindFeatures(rank).Length > 0 || IsMark(rank));
            // FirstOrDefault gives 0 when nothing is found, which can't be a rank here because the
            // search starts above the player's.
            return next > 0 ? next : null;
        }
    }

    public static bool IsMark(int rank) => FindMarks(rank).Any();

    /// <param name="size">The height of each picture.</param>
    public static void Add(InterfaceRect row, int rank, float size)
    {
        foreach (var feature in FindFeatures(rank))
            row.Icon($"{feature.Feature}", Place.Sized(size, size), feature.Icon, shadow: 2);
        foreach (var (picture, amount) in FindMarks(rank))
        {
            // Room for picture and number: at size 40 the mark is 98 wide, the number starts at 44
            // and has 54 left.
            var mark = row.Element("Mark", Place.Sized(size * 2.45f, size));
            mark.Image("Picture", Place.Left(size), picture);
            mark.Label("Amount", Place.Fill(size * 1.1f, 0, 0, 0), $"{amount}", TextStyles.Number with { Size = size * 0.7f });
        }
    }

    /// <summary>
    /// Gives an empty array, not null, for a rank that opens nothing.
    /// </summary>
    public static FeatureEntry[] FindFeatures(int rank) =>
        Array.FindAll(FeatureTable.All, feature => GameData.Instance.LevelData.GetMinPlayerLevelForFeature(feature.Feature) == rank);

    /// <summary>Rewards that are large enough to look forward to.</summary>
    private static IEnumerable<(Sprite? Picture, int Amount)> FindMarks(int rank)
    {
        // The rewards are tested one by one while the caller enumerates, so IsMark stops at the
        // first that is large enough. Reaching a threshold counts: 30 gems are a mark, 29 are not.
        var rewards = GameData.Instance.LevelData.GetLevel(rank);
        if (rewards.GemReward >= 30)
            yield return (PropPictures.Of(CurrencyUnit.GEM), rewards.GemReward);
        if (rewards.PowerCoreReward >= 30)
            yield return (PropPictures.Of(CurrencyUnit.SHARD), rewards.PowerCoreReward);
        if (rewards.GoldenCrateReward >= 3)
            yield return (PropPictures.Of(CrateType.GOLD), rewards.GoldenCrateReward);
        if (rewards.UncommonPrinterReward >= 2)
            yield return (AssetLibrary.Find<Sprite>(PropPictures.KeyOf(Rarity.UNCOMMON)), rewards.UncommonPrinterReward);
    }
}
