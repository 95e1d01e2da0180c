using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Now and then it loses some of its light for a moment, like a hologram.</summary>
public sealed class UIAnimRandomFlickers : UIAnim
{
    private const float WeakAlpha = 0.5f;
    private const float FlickersPerSecond = 15;

    /// <summary>In seconds, as the next.</summary>
    public Range Pause = new(3, 8);

    public Range Length = new(0.1f, 0.3f);

    private FadeGroup _group = null!;
    private float _untilNext;
    private float _left;

    protected override void OnCreated() => _group = Object.Add<FadeGroup>();

    protected override void OnEnabled() => (_untilNext, _left) = (Pause.GetRandom(), 0);

    protected override void OnUpdate()
    {
        _untilNext -= Clock.UnscaledDelta;
        _left -= Clock.UnscaledDelta;
        if (_untilNext <= 0)
            (_untilNext, _left) = (Pause.GetRandom(), Length.GetRandom());
        _group.Alpha = _left > 0 && _left * FlickersPerSecond % 1 < 0.5f ? WeakAlpha : 1;
    }
}
