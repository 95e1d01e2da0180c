using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Shows a pilot rank in the way that its label's first text says, such as "PR {0}".</summary>
public sealed class UITextPrRankHelper : Component
{
    private const string DefaultFormat = "<size=65%><color=#66F2FF>PR</color></size>{0}";

    public Label? PrText;

    private string? _txtPrInitialValue;

    /// <summary>A question mark for a rank that nobody reaches.</summary>
    public void SetPrRankText(int rank)
    {
        if (!PrText)
            return;
        _txtPrInitialValue ??= PrText.Text.Contains("{0}") ? PrText.Text : DefaultFormat;
        string shown = rank == int.MaxValue ? "?" : rank.ToString(CultureInfo.InvariantCulture);
        PrText.Text = string.Format(CultureInfo.InvariantCulture, _txtPrInitialValue, shown);
    }

    /// <summary>The rank at which the feature unlocks.</summary>
    public void SetPrFeatureRankText(Feature associatedFeature) =>
        SetPrRankText(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(associatedFeature));
}
