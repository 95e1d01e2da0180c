/*
 * Shows a step from one rank to the next as a sliding row with a large badge. PrepareForAnimate
 * has to run before Animate: it writes the ranks and puts row and badge at the start of the
 * movement. Animate then drives Move, and after it Scale, through tweens.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>The ranks in a row. It moves on by one, until the new rank is in the middle.</summary>
public sealed class ScreenLevelUp_Timeline : Component
{
    private const float SmallBadge = 0.4f;

    /// <summary>Design units from one rank to the next.</summary>
    public float _spacing;

    /// <summary>An odd number; the one in the middle lies under the large badge.</summary>
    public RankMarker[] _timelineElements = [];
    public InterfaceRect _currentPrWidget = null!;
    public Label _txtCurrentPr = null!;
    public Ring _imgCurrentPrWidgetFrame = null!;
    public ParticleSystem _currentPrWidgetEffects = null!;

    [Designer]
    public sealed record RankMarker(InterfaceRect Place, SceneObject Badge, Label Rank, ProgressBar WayToNext);

    /// <summary>
    /// Whole-number half: 5 elements give index 2. Other code uses Middle - 1, so at least three
    /// elements are needed.
    /// </summary>
    private int Middle => _timelineElements.Length / 2;

    public void PrepareForAnimate(int level)
    {
        var levels = GameData._pInstance._pLevelData;
        for (int i = 0; i < _timelineElements.Length; i++)
        {
            // The new rank belongs to the middle element: level 8 with five elements gives 6 to
            // 10.
            int rank = level - Middle + i;
            var element = _timelineElements[i];
            // Places beyond either end of the level table are hidden but keep their position in
            // the row.
            element.Place.Object.SetActive(rank >= levels._pMinLevel && rank <= levels._pMaxLevel);
            element.Badge.SetActive(i != Middle);
            element.Rank.Text = rank.ToString(CultureInfo.InvariantCulture);
            // The bar just before the middle leads to the new rank, so it starts empty and is
            // filled by Move.
            element.WayToNext.Value = i < Middle - 1 ? 1 : 0;
        }
        _txtCurrentPr.Text = level.ToString(CultureInfo.InvariantCulture);
        _currentPrWidgetEffects.Stop(doClear: true);
        Scale(SmallBadge);
        Move(0);
    }

    public IEnumerator Animate()
    {
        yield return AnimationHelper.Tween(0, 1, duration: 1, Move, Easing.EaseType.EaseInOut, associatedObject: Object);
        _currentPrWidgetEffects.Restart();
        yield return AnimationHelper.Tween(SmallBadge, 1, duration: 0.3f, Scale, Easing.EaseType.EaseInOut, associatedObject: Object);
    }

    /// <summary>0 with the rank before in the middle, 1 with the new one.</summary>
    private void Move(float time)
    {
        for (int i = 0; i < _timelineElements.Length; i++)
            _timelineElements[i].Place.AnchoredPosition = new Vector2((i - Middle + 1 - time) * _spacing, 0);
        _currentPrWidget.AnchoredPosition = new Vector2((1 - time) * _spacing, 0);
        // The bar reaches 1 at time 0.5. Only then does the frame begin to fill: at time 0.75 it
        // is at 0.5.
        _timelineElements[Middle - 1].WayToNext.Value = time * 2;
        _imgCurrentPrWidgetFrame.Amount = Scalars.Clamp01(time * 2 - 1);
    }

    private void Scale(float scale) => _currentPrWidget.LocalScale = new Vector3(scale);
}
