using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui;

/// <summary>Moves an element to its place whenever it appears: panels rise from below, popups grow. Not for elements
/// that a layout places.</summary>
public sealed class Entrance : Component
{
    private const float SmallScale = 0.85f;

    public bool IsPopup;

    /// <summary>Seconds until it starts; elements of a group follow one another.</summary>
    public float Delay;

    private Vector2 _place;
    private float _time;

    private InterfaceRect Rect => (InterfaceRect)Transform;

    protected override void OnCreated() => _place = Rect.AnchoredPosition;

    protected override void OnEnabled()
    {
        _time = -Delay;
        Show();
    }

    protected override void OnDisabled() => Rect.AnchoredPosition = _place;

    protected override void OnUpdate()
    {
        if (_time >= Motion.Popup)
            return;
        _time += Clock.UnscaledDelta;
        Show();
    }

    private void Show()
    {
        float progress = _time / (IsPopup ? Motion.Popup : Motion.Panel);
        Object.GetOrAdd<FadeGroup>().Alpha = Scalars.Clamp01(progress * 2);
        if (IsPopup)
            Rect.LocalScale = new Vector3(1 - (1 - SmallScale) * (1 - Motion.OutBack(progress)));
        else
            Rect.AnchoredPosition = _place - new Vector2(0, Motion.Rise * (1 - Motion.OutCubic(progress)));
    }
}
