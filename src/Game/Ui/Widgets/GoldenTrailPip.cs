using System.Globalization;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>A badge that asks for attention, with a count if there is one.</summary>
public sealed class GoldenTrailPip : Component
{
    public Label? TxtNumber;
    public SceneObject? ImgExclamationMark;

    public int? Number
    {
        get;
        set
        {
            field = value;
            if (ImgExclamationMark)
                ImgExclamationMark.SetActive(value is null);
            if (!TxtNumber)
                return;
            TxtNumber.Object.SetActive(value is not null);
            if (value is not null)
                TxtNumber.Text = value.Value.ToString(CultureInfo.InvariantCulture);
        }
    }
}
