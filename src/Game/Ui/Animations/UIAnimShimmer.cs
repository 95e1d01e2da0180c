using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Lets the light of its object tremble a little all the time, like a neon lamp.</summary>
public sealed class UIAnimShimmer : UIAnim
{
    private const float WeakAlpha = 0.8f;
    private const float FlickersPerSecond = 8;

    private FadeGroup _group = null!;

    protected override void OnCreated() => _group = Object.GetOrAdd<FadeGroup>();

    protected override void OnUpdate() => _group.Alpha = Clock.RealTime * FlickersPerSecond % 1 > 0.5 ? WeakAlpha : 1;
}
