using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Chooses a value between two limits. The fill grows from the left, the handle sits at its end.</summary>
public sealed class Slider : Control, IDrag
{
    private const int KeySteps = 20;

    /// <summary>The element that is stretched over the covered part of its parent.</summary>
    public InterfaceRect? Fill;

    /// <summary>The element that is moved along its parent.</summary>
    public InterfaceRect? Handle;

    public float Min;
    public float Max = 1;
    public bool IsWhole;

    [Designer]
    private float _value;

    [field: Designer]
    public event Action<float>? Changed;

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(IsWhole ? MathF.Round(value) : value, Min, Max);
            if (_value == value)
                return;
            _value = value;
            ShowValue();
            Changed.Raise(value);
        }
    }

    /// <summary>Where the value lies between the limits, 0 to 1.</summary>
    public float Progress
    {
        get => Max == Min ? 0 : (_value - Min) / (Max - Min);
        set => Value = Min + (Max - Min) * value;
    }

    /// <summary>Sets the value without telling anybody.</summary>
    public void SetSilently(float value)
    {
        _value = Math.Clamp(value, Min, Max);
        ShowValue();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer.Position);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    protected internal override bool OnArrow(Edge direction)
    {
        if (direction is not (Edge.Left or Edge.Right))
            return false;
        float step = IsWhole ? Math.Max(1, MathF.Round((Max - Min) / KeySteps)) : (Max - Min) / KeySteps;
        Value += direction == Edge.Right ? step : -step;
        return true;
    }

    private void Follow(Vector2 screen)
    {
        var track = Handle.OrNone()?.ParentRect ?? Rect;
        if (CanBeUsed && track.ScreenToLocal(screen, out var local) && track.Width > 0)
            Progress = Math.Clamp((local.X - track.Area.X) / track.Width, 0, 1);
    }

    private void ShowValue()
    {
        if (Fill.OrNone() is { } fill)
            fill.AnchorMax = fill.AnchorMax with { X = Progress };
        if (Handle.OrNone() is { } handle)
            handle.SetAnchors(handle.AnchorMin with { X = Progress }, handle.AnchorMax with { X = Progress });
    }
}
