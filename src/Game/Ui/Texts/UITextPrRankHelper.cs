using System.Globalization;
using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Shows a pilot rank in the way that its label's first text says, such as "PR {0}".</summary>
public sealed class UITextPrRankHelper : Component
{
    public Label? _prText;

    private string _txtPrInitialValue = "<size=65%><color=#66F2FF>PR</color></size>{0}";

    /// <summary>A question mark for a rank that nobody reaches.</summary>
    public void SetPrRankText(int rank)
    {
        if (_prText)
            _prText.Text = string.Format(
                CultureInfo.InvariantCulture,
                _txtPrInitialValue,
                rank == int.MaxValue ? "?" : rank.ToString(CultureInfo.InvariantCulture)
            );
    }

    /// <summary>The rank at which the feature unlocks.</summary>
    public void SetPrFeatureRankText(eFeature associatedFeature) =>
        SetPrRankText(GameData._pInstance._pLevelData.GetMinPlayerLevelForFeature(associatedFeature));

    protected override void OnCreated()
    {
        if (_prText && _prText.Text.Contains("{0}"))
            _txtPrInitialValue = _prText.Text;
    }
}
