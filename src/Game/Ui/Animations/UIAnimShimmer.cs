using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>A slight, steady flicker.</summary>
public sealed class UIAnim_Shimmer : UIAnim
{
    public const float FLICKER_FREQ = 8;
    public const float FLICKER_ALPHA = 0.8f;

    public FadeGroup? _canvas;

    protected override void OnCreated()
    {
        if (!_canvas)
            _canvas = Object.GetOrAdd<FadeGroup>();
    }

    protected override void OnUpdate() => _canvas!.Alpha = Clock.RealTime * FLICKER_FREQ % 1 > 0.5 ? FLICKER_ALPHA : 1;
}
