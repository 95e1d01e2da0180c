using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Shows a pilot rank, in the player's language.</summary>
public sealed class UITextPrRankHelper : Component
{
    private const string DefaultForm = "<size=65%><color=#66F2FF>PR</color></size>{0}";

    public Label PrText = null!;

    /// <summary>Of the text with a place for the rank; without one it is as short as it can be.</summary>
    public string Key = "";

    /// <summary>The rank at which the feature unlocks, in that text.</summary>
    public static string Describe(string key, Feature feature) => Describe(key, GameData.Instance.LevelData.GetMinPlayerLevelForFeature(feature));

    public void SetPrRankText(int rank) => PrText.Text = Describe(Key, rank);

    public void SetPrFeatureRankText(Feature associatedFeature) => PrText.Text = Describe(Key, associatedFeature);

    /// <summary>A question mark stands for a rank that nobody reaches.</summary>
    private static string Describe(string key, int rank) =>
        string.Format(
            CultureInfo.InvariantCulture,
            key.Length > 0 ? ScreenBase.Localise(key) : DefaultForm,
            rank == int.MaxValue ? "?" : rank.ToString(CultureInfo.InvariantCulture)
        );
}
