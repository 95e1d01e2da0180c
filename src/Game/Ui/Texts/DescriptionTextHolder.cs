using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>A description that scrolls when it is too long. An arrow tells that there is more below.</summary>
public sealed class DescriptionTextHolder : Component
{
    private const float ArrowsFadeDuration = 0.25f;
    private const float Bottom = 0.01f;

    public ScrollView ScrollRect = null!;
    public Graphic ArrowPicture = null!;
    public Label ContentText = null!;

    protected override void OnEnabled()
    {
        ScrollRect.VerticalPosition = 1;
        ArrowPicture.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        bool isTooLong = ContentText.Rect.Height > ScrollRect.Rect.Height;
        ScrollRect.Limit = isTooLong ? ScrollLimit.Elastic : ScrollLimit.Clamped;
        float target = isTooLong && ScrollRect.VerticalPosition > Bottom ? 1 : 0;
        ArrowPicture.Alpha = Scalars.MoveTowards(ArrowPicture.Alpha, target, Clock.Delta / ArrowsFadeDuration);
    }
}
