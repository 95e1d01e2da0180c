using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Meta.Pilot;

/// <summary>All ranks in a row. It moves until the new rank is in the middle.</summary>
public sealed class ScreenLevelUpTimeline : Component
{
    /// <summary>Seconds until the new rank is shown in its full size.</summary>
    public const float Seconds = SecondsToNewRank + SecondsToGrow;

    private const float SecondsToNewRank = 1;
    private const float SecondsToGrow = 0.3f;
    private const float SmallBadge = 0.4f;

    /// <summary>Can be scrolled until the first or the last rank is in the middle, once the page has shown everything.</summary>
    public ScrollView ScrollView = null!;

    /// <summary>One for each rank, from rank 1 on.</summary>
    public RankMarker[] TimelineElements = null!;
    public InterfaceRect NewRankBadge = null!;
    public Label NewRankText = null!;
    public Ring NewRankFrame = null!;
    public ParticleSystem NewRankConfetti = null!;

    /// <summary>Flashes when the new rank is reached.</summary>
    public Graphic Flash = null!;

    private int _level;
    private bool _hasArrived;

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
        NewRankText.Text = level.ToString(CultureInfo.InvariantCulture);
        NewRankBadge.AnchoredPosition = TimelineElements[level - 1].Place.AnchoredPosition;
        NewRankConfetti.Stop(doClear: true);
        ScrollView.IsEnabled = _hasArrived = false;
        Flash.Alpha = 0;
        Scale(SmallBadge);
        Move(0);
    }

    /// <summary>Shows the row as it is so many seconds after its beginning.</summary>
    public void Pose(float time)
    {
        Move(Scalars.SmoothStep(time / SecondsToNewRank));
        float sinceArrival = time - SecondsToNewRank;
        if (sinceArrival < 0)
            return;
        if (!_hasArrived)
            NewRankConfetti.Restart();
        _hasArrived = true;
        float grown = Scalars.Clamp01(sinceArrival / SecondsToGrow);
        Scale(Easing.Ease(Easing.EaseType.EaseInOut, grown, 1, SmallBadge, 1));
        Flash.Alpha = 1 - grown;
    }

    /// <summary>Moves the row from the rank before, at 0, to the new one, at 1.</summary>
    private void Move(float time)
    {
        ScrollView.HorizontalPosition = (_level - 2 + Scalars.SmoothStep(time)) / (TimelineElements.Length - 1);
        if (_level > 1)
            TimelineElements[_level - 2].WayToNext.Value = time * 2;
        NewRankFrame.Amount = Scalars.Clamp01(time * 2 - 1);
    }

    private void Scale(float scale) => NewRankBadge.LocalScale = new Vector3(scale);
}
