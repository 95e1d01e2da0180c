/*
 * Shrinks its object from scale 3 to 1 within 0.2 unscaled seconds, anew each time it is enabled.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui;

/// <summary>Lets an element fall into its place as soon as it is there.</summary>
public sealed class Slam : Component
{
    private const float Seconds = 0.2f;
    private const float StartScale = 3;

    private float _time;

    protected override void OnEnabled()
    {
        _time = 0;
        Show();
    }

    protected override void OnUpdate()
    {
        if (_time >= Seconds)
            return;
        _time += Clock.UnscaledDelta;
        Show();
    }

    private void Show()
    {
        float progress = Scalars.Clamp01(_time / Seconds);
        // The fall speeds up: after 0.1 seconds progress is 0.5 and the scale still about 2.73,
        // then it drops to exactly 1.
        Transform.LocalScale = new Vector3(Scalars.Lerp(StartScale, 1, 1 - MathF.Sqrt(1 - progress * progress)));
    }
}
