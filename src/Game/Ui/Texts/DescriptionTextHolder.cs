/*
 * Compares the heights of text and view in each frame, so a text that changes while shown is
 * handled too, and fades the arrow to match.
 */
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

    public ScrollView ScrollView = null!;
    public Graphic ArrowPicture = null!;
    public Label ContentText = null!;

    protected override void OnEnabled()
    {
        ScrollView.VerticalPosition = 1;
        ArrowPicture.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        bool isTooLong = ContentText.Rect.Height > ScrollView.Rect.Height;
        ScrollView.Limit = isTooLong ? ScrollLimit.Elastic : ScrollLimit.Clamped;
        // Position 1 is the top and 0 the bottom; the small margin lets the arrow go just before
        // the exact end.
        float target = isTooLong && ScrollView.VerticalPosition > Bottom ? 1 : 0;
        // A frame of 0.05 seconds moves the alpha by 0.05 / 0.25 = 0.2.
        ArrowPicture.Alpha = Scalars.MoveTowards(ArrowPicture.Alpha, target, Clock.Delta / ArrowsFadeDuration);
    }
}
