using System.Globalization;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tables;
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

    /// <summary>The end of the fill, as far as upgrades have made it.</summary>
    public InterfaceRect ImgUpgrades = null!;

    private int _value;
    private int _baseValue = int.MaxValue;

    public int Value
    {
        get => _value;
        set
        {
            _value = value;
            TxtValue.Text = value.ToString(CultureInfo.InvariantCulture);
            ImgFill.AnchorMax = ImgFill.AnchorMax with { X = ShareOf(value) };
            ImgUpgrades.AnchorMin = ImgUpgrades.AnchorMin with { X = ShareOf(Math.Min(value, _baseValue)) };
            ImgUpgrades.AnchorMax = ImgUpgrades.AnchorMax with { X = ShareOf(value) };
        }
    }

    /// <summary>From 0, and in another colour for what upgrades have added.</summary>
    public void CountUp(StatData stat, float duration, float delay)
    {
        _baseValue = stat.BaseValue;
        ImgUpgrades.Object.SetActive(stat.ValueAddedByUpgrades > 0);
        Value = 0;
        TweenValue(stat.FinalValue, duration, delay);
    }

    public void TweenValue(int to, float duration, float delay = 0, Easing.EaseType ease = Easing.EaseType.EaseOut) =>
        AnimationHelper.Tween(Value, to, duration, value => Value = (int)value, ease, delay, associatedObject: Object);

    private static float ShareOf(int value) => Scalars.Clamp01(value / HighestValue);
}
