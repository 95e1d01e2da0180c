using System.Globalization;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>One of a ship's stats, as a number and as a bar.</summary>
public sealed class ShipInfoPopupStat : Component
{
    /// <summary>The value of a full bar. No ship reaches more.</summary>
    private const float HighestValue = 999;

    public Label ValueText = null!;

    /// <summary>The fill, whose full width is that of its parent.</summary>
    public InterfaceRect Fill = null!;

    /// <summary>The end of the fill that comes from upgrades.</summary>
    public InterfaceRect UpgradesFill = null!;

    private int _value;
    private int _baseValue = int.MaxValue;

    public int Value
    {
        get => _value;
        set
        {
            _value = value;
            ValueText.Text = value.ToString(CultureInfo.InvariantCulture);
            Fill.AnchorMax = Fill.AnchorMax with { X = ShareOf(value) };
            UpgradesFill.AnchorMin = UpgradesFill.AnchorMin with { X = ShareOf(Math.Min(value, _baseValue)) };
            UpgradesFill.AnchorMax = UpgradesFill.AnchorMax with { X = ShareOf(value) };
        }
    }

    /// <summary>Lets number and bar grow from 0. What upgrades have added has another colour.</summary>
    public void CountUp(StatData stat, float duration)
    {
        _baseValue = stat.BaseValue;
        UpgradesFill.Object.SetActive(stat.ValueAddedByUpgrades > 0);
        Value = 0;
        TweenValue(stat.FinalValue, duration);
    }

    public void TweenValue(int to, float duration, float delay = 0, Easing.EaseType ease = Easing.EaseType.EaseOut) =>
        Tweening.Tween(
            Value,
            to,
            duration,
            value => Value = (int)value,
            new()
            {
                Ease = ease,
                Delay = delay,
                Owner = Object,
            }
        );

    private static float ShareOf(int value) => Scalars.Clamp01(value / HighestValue);
}
