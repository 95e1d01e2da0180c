using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>A description that scrolls when it is too long; an arrow tells that there is more below.</summary>
public sealed class DescriptionTextHolder : Component
{
    private const float ARROWS_FADE_DURATION = 0.25f;
    private const float BOTTOM = 0.01f;

    public ScrollView _scrollRect = null!;
    public Graphic _imgArrow = null!;
    public Label _txtContent = null!;

    protected override void OnEnabled()
    {
        _scrollRect.VerticalPosition = 1;
        _imgArrow.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        bool isTooLong = _txtContent.Rect.Height > ((InterfaceRect)_scrollRect.Transform).Height;
        _scrollRect.Limit = isTooLong ? ScrollLimit.Elastic : ScrollLimit.Clamped;
        float target = isTooLong && _scrollRect.VerticalPosition > BOTTOM ? 1 : 0;
        _imgArrow.Alpha = Scalars.MoveTowards(_imgArrow.Alpha, target, Clock.Delta / ARROWS_FADE_DURATION);
    }
}
