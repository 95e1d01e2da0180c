using System.Globalization;
using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Shows a pilot rank in the way that its label's first text says, such as "PR {0}".</summary>
public sealed class UITextPrRankHelper : Component
{
    private const string DefaultFormat = "<size=65%><color=#66F2FF>PR</color></size>{0}";

    public Label? _prText;

    private string? _txtPrInitialValue;

    /// <summary>A question mark for a rank that nobody reaches.</summary>
    public void SetPrRankText(int rank)
    {
        if (!_prText)
            return;
        _txtPrInitialValue ??= _prText.Text.Contains("{0}") ? _prText.Text : DefaultFormat;
        string shown = rank == int.MaxValue ? "?" : rank.ToString(CultureInfo.InvariantCulture);
        _prText.Text = string.Format(CultureInfo.InvariantCulture, _txtPrInitialValue, shown);
    }

    /// <summary>The rank at which the feature unlocks.</summary>
    public void SetPrFeatureRankText(eFeature associatedFeature) =>
        SetPrRankText(GameData._pInstance._pLevelData.GetMinPlayerLevelForFeature(associatedFeature));
}
