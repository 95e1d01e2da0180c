using System.Collections;
using System.Globalization;
using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>All ranks in a row. It moves on until the new one is in the middle; then the player may look around.</summary>
public sealed class ScreenLevelUp_Timeline : Component
{
    private const float SmallBadge = 0.4f;

    /// <summary>Its ends show the first and the last rank in the middle.</summary>
    public ScrollView _scollRect = null!;

    /// <summary>The first is that of rank 1.</summary>
    public RankMarker[] _timelineElements = [];
    public InterfaceRect _currentPrWidget = null!;
    public Label _txtCurrentPr = null!;
    public Ring _imgCurrentPrWidgetFrame = null!;
    public ParticleSystem _currentPrWidgetEffects = null!;

    private int _level;

    [Designer]
    public sealed record RankMarker(InterfaceRect Place, SceneObject Badge, ProgressBar WayToNext);

    public void PrepareForAnimate(int level)
    {
        _level = level;
        for (int rank = 1; rank <= _timelineElements.Length; rank++)
        {
            _timelineElements[rank - 1].Badge.SetActive(rank != level);
            _timelineElements[rank - 1].WayToNext.Value = rank < level - 1 ? 1 : 0;
        }
        _txtCurrentPr.Text = level.ToString(CultureInfo.InvariantCulture);
        _currentPrWidget.AnchoredPosition = _timelineElements[level - 1].Place.AnchoredPosition;
        _currentPrWidgetEffects.Stop(doClear: true);
        _scollRect.IsEnabled = false;
        Scale(SmallBadge);
        Move(0);
    }

    public IEnumerator Animate()
    {
        yield return AnimationHelper.Tween(0, 1, duration: 1, Move, Easing.EaseType.EaseInOut, associatedObject: Object);
        _currentPrWidgetEffects.Restart();
        yield return AnimationHelper.Tween(SmallBadge, 1, duration: 0.3f, Scale, Easing.EaseType.EaseInOut, associatedObject: Object);
        _scollRect.IsEnabled = true;
    }

    /// <summary>0 with the rank before in the middle, 1 with the new one.</summary>
    private void Move(float time)
    {
        _scollRect.HorizontalPosition = (_level - 2 + time) / (_timelineElements.Length - 1);
        if (_level > 1)
            _timelineElements[_level - 2].WayToNext.Value = time * 2;
        _imgCurrentPrWidgetFrame.Amount = Scalars.Clamp01(time * 2 - 1);
    }

    private void Scale(float scale) => _currentPrWidget.LocalScale = new Vector3(scale);
}
