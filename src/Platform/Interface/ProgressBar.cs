using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Shows a share by the width of its fill.</summary>
public sealed class ProgressBar : Component
{
    public InterfaceRect? Fill;

    [Designer]
    private float _value = 1;

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            _value = Math.Clamp(value, 0, 1);
            Show();
        }
    }

    protected override void OnEnabled() => Show();

    private void Show()
    {
        if (Fill.OrNone() is not { } fill)
            return;
        fill.AnchorMax = fill.AnchorMax with { X = _value };
        fill.Object.SetActive(_value > 0);
    }
}
