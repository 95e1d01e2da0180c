using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>One of the buttons that take turns in the middle of the navigation bar.</summary>
public sealed class MiddleButton : Component
{
    private const float FadeSpeed = 3;

    /// <summary>The button's size from hidden at 0 to fully shown at 1.</summary>
    public Curve Scale = Curve.Linear(0, 0, 1, 1);
    public Curve Alpha = Curve.Linear(0, 0, 1, 1);

    private float _shown;

    /// <summary>Shows or hides the button gradually. On its way out it takes no touches: they are meant for the next one.</summary>
    public void Fade(bool isWanted, float seconds)
    {
        _shown = Scalars.Clamp01(_shown + (isWanted ? seconds : -seconds) * FadeSpeed);
        float alpha = Alpha.At(_shown);
        var group = Object.GetOrAdd<FadeGroup>();
        group.Alpha = alpha;
        group.TakesTouches = isWanted;
        Object.SetActive(alpha != 0);
        Transform.LocalScale = new Vector3(Scale.At(_shown));
    }
}
