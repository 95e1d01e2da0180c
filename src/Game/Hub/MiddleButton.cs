using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>One of the buttons that take turns in the middle of the navigation bar. It grows while it fades in.</summary>
public sealed class MiddleButton : Component
{
    private const float FadeSpeed = 3;
    private const float SmallScale = 0.7f;

    private float _shown;

    public void Fade(bool isWanted, float seconds)
    {
        _shown = Scalars.Clamp01(_shown + (isWanted ? seconds : -seconds) * FadeSpeed);
        Object.SetActive(_shown > 0);
        float share = Scalars.SmoothStep(_shown);
        Object.GetOrAdd<FadeGroup>().Alpha = share;
        Transform.LocalScale = new Vector3(Scalars.Lerp(SmallScale, 1, share));
    }
}
