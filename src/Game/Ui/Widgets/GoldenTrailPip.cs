using System.Globalization;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>A badge that asks for attention, with a count if there is one.</summary>
public sealed class GoldenTrailPip : Component
{
    public Label? _txtNumber;
    public SceneObject? _imgExclamationMark;

    [Designer]
    private int? __pNumber;

    public int? _pNumber
    {
        get => __pNumber;
        set
        {
            __pNumber = value;
            if (_imgExclamationMark)
                _imgExclamationMark.SetActive(value is null);
            if (!_txtNumber)
                return;
            _txtNumber.Object.SetActive(value is not null);
            if (value is not null)
                _txtNumber.Text = value.Value.ToString(CultureInfo.InvariantCulture);
        }
    }
}
