using System.Collections;
using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Meta.Pilot;

/// <summary>All ranks in a row. It moves on until the new one is in the middle; then the player may look around.</summary>
public sealed class ScreenLevelUpTimeline : Component
{
    private const float SmallBadge = 0.4f;

    /// <summary>Its ends show the first and the last rank in the middle.</summary>
    public ScrollView ScrollRect = null!;

    /// <summary>The first is that of rank 1.</summary>
    public RankMarker[] TimelineElements = null!;
    public InterfaceRect CurrentPrWidget = null!;
    public Label TxtCurrentPr = null!;
    public Ring ImgCurrentPrWidgetFrame = null!;
    public ParticleSystem CurrentPrWidgetEffects = null!;

    private int _level;

    [Designer]
    public sealed record RankMarker(InterfaceRect Place, SceneObject Badge, ProgressBar WayToNext);

    public void PrepareForAnimate(int level)
    {
        _level = level;
        for (int rank = 1; rank <= TimelineElements.Length; rank++)
        {
            TimelineElements[rank - 1].Badge.SetActive(rank != level);
            TimelineElements[rank - 1].WayToNext.Value = rank < level - 1 ? 1 : 0;
        }
        TxtCurrentPr.Text = level.ToString(CultureInfo.InvariantCulture);
        CurrentPrWidget.AnchoredPosition = TimelineElements[level - 1].Place.AnchoredPosition;
        CurrentPrWidgetEffects.Stop(doClear: true);
        ScrollRect.IsEnabled = false;
        Scale(SmallBadge);
        Move(0);
    }

    public IEnumerator Animate()
    {
        yield return AnimationHelper.Tween(0, 1, duration: 1, Move, Easing.EaseType.EaseInOut, associatedObject: Object);
        CurrentPrWidgetEffects.Restart();
        yield return AnimationHelper.Tween(SmallBadge, 1, duration: 0.3f, Scale, Easing.EaseType.EaseInOut, associatedObject: Object);
        ScrollRect.IsEnabled = true;
    }

    /// <summary>0 with the rank before in the middle, 1 with the new one.</summary>
    private void Move(float time)
    {
        ScrollRect.HorizontalPosition = (_level - 2 + time) / (TimelineElements.Length - 1);
        if (_level > 1)
            TimelineElements[_level - 2].WayToNext.Value = time * 2;
        ImgCurrentPrWidgetFrame.Amount = Scalars.Clamp01(time * 2 - 1);
    }

    private void Scale(float scale) => CurrentPrWidget.LocalScale = new Vector3(scale);
}
