using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui;

/// <summary>Lets a spark shine up now and then.</summary>
internal sealed class Twinkle : Component
{
    private const float Seconds = 1.6f;

    /// <summary>Start within the cycle, 0 to 1, so that sparks take turns.</summary>
    public float Phase;

    protected override void OnUpdate()
    {
        float time = (float)(Clock.UnscaledTime / Seconds + Phase) % 1;
        Transform.LocalScale = new Vector3(MathF.Max(0, MathF.Sin(time * MathF.Tau)));
    }
}
