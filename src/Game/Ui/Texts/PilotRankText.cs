using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Shows a pilot rank, in the player's language.</summary>
public sealed class PilotRankText : Component
{
    public Label Label = null!;

    /// <summary>Text around the rank, which takes the place of {0}, or the key of such a text.</summary>
    public string Form = "<size=65%><color=#66F2FF>PR</color></size>{0}";

    /// <summary>Writes the rank at which the feature unlocks.</summary>
    public static string Describe(string form, Feature feature) =>
        Describe(form, GameData.Instance.LevelData.GetMinPlayerLevelForFeature(feature));

    public void SetPrRankText(int rank) => Label.Text = Describe(Form, rank);

    public void SetPrFeatureRankText(Feature associatedFeature) => Label.Text = Describe(Form, associatedFeature);

    /// <summary>Writes a question mark for a rank that nobody reaches.</summary>
    private static string Describe(string form, int rank) =>
        string.Format(
            CultureInfo.InvariantCulture,
            form.Contains("{0}", StringComparison.Ordinal) ? form : LocalisedTexts.Of(form),
            rank == int.MaxValue ? "?" : rank.ToString(CultureInfo.InvariantCulture)
        );
}
