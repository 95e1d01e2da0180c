using System.Globalization;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>One of a ship's values, as a number and as a bar.</summary>
public sealed class ShipInfoPopupStat : Component
{
    /// <summary>No ship reaches more.</summary>
    private const float HighestValue = 999;

    public Label TxtValue = null!;

    /// <summary>Grows to the width of its parent.</summary>
    public InterfaceRect ImgFill = null!;

    private int _value;

    public int Value
    {
        get => _value;
        set
        {
            _value = value;
            TxtValue.Text = value.ToString(CultureInfo.InvariantCulture);
            ImgFill.AnchorMax = ImgFill.AnchorMax with { X = Scalars.Clamp01(value / HighestValue) };
        }
    }

    public void TweenValue(int to, float duration, float delay = 0, Easing.EaseType ease = Easing.EaseType.EaseOut) =>
        AnimationHelper.Tween(Value, to, duration, value => Value = (int)value, ease, delay, associatedObject: Object);
}
