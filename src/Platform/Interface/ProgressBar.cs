using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Shows a share by the width of its fill.</summary>
public sealed class ProgressBar : Component
{
    public InterfaceRect? Fill;

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Show();
        }
    } = 1;

    protected override void OnEnabled() => Show();

    private void Show()
    {
        if (Fill.OrNone() is not { } fill)
            return;
        fill.AnchorMax = fill.AnchorMax with { X = Value };
        fill.Object.SetActive(Value > 0);
    }
}
