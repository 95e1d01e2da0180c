using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>A slight, steady flicker.</summary>
public sealed class UIAnimShimmer : UIAnim
{
    public const float FlickerFreq = 8;
    public const float FlickerAlpha = 0.8f;

    public FadeGroup? Canvas;

    protected override void OnCreated()
    {
        if (!Canvas)
            Canvas = Object.GetOrAdd<FadeGroup>();
    }

    protected override void OnUpdate() => Canvas!.Alpha = Clock.RealTime * FlickerFreq % 1 > 0.5 ? FlickerAlpha : 1;
}
