using OrvikEngine;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui;

/// <summary>Grows its element's width or height to what it was when the animation started.</summary>
public sealed class UIAnim_Expand : UIAnim
{
    public bool _playOnEnable = true;
    public Axis _widthOrHeight;
    public float _from;
    public float _delay;
    public float _duration = 0.25f;
    public Easing.EaseType _easeType = Easing.EaseType.EaseOutCircle;

    private readonly AnimationHelper.CancellationToken _running = new();
    private float? _initValue;

    public float _pDelay => _delay;

    private float Value
    {
        get => _widthOrHeight == Axis.Horizontal ? Rect.SizeDelta.X : Rect.SizeDelta.Y;
        set => Rect.SizeDelta = _widthOrHeight == Axis.Horizontal ? Rect.SizeDelta with { X = value } : Rect.SizeDelta with { Y = value };
    }

    /// <summary>Playing it again while it grows still ends at the full size.</summary>
    public void Play(float delay = 0)
    {
        _running.Cancel();
        _initValue ??= Value;
        AnimationHelper.Expand(
            Rect,
            _widthOrHeight,
            _from,
            _duration,
            _easeType,
            delay,
            _initValue,
            Object,
            _running
        );
    }

    protected override void OnEnabled()
    {
        if (_playOnEnable)
            Play(_delay);
    }

    protected override void OnDisabled()
    {
        _running.Cancel();
        if (_initValue is { } value)
            Value = value;
        _initValue = null;
    }
}
