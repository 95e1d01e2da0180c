using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Lab;

/// <summary>A place on the bench for a weapon.</summary>
public sealed class FuseSlot : DrawnElement
{
    private const float StepSeconds = 0.2f;

    /// <summary>How far the weapon steps back before it runs to the others, in the bench's units.</summary>
    private const float StepBack = 300;
    private const float SecondsBeforeGlow = 0.2f;
    private const float GlowSeconds = 0.6f;

    /// <summary>Brings the weapon to the front while it runs.</summary>
    public Canvas Order = null!;
    public Graphic Glow = null!;

    /// <summary>Points to the middle while no slot has a weapon.</summary>
    public SceneObject Chevron = null!;

    private Vector3? _place;

    public void Reset()
    {
        Rect.LocalPosition = _place ??= Rect.LocalPosition;
        Order.OverridesSorting = false;
        Glow.Object.SetActive(false);
        Object.SetAlpha(1);
    }

    /// <summary>The weapon steps back, runs into the others and is gone.</summary>
    /// <param name="middle">Where they meet, on the bench.</param>
    public IEnumerator Smash(Vector3 middle)
    {
        var place = _place!.Value;
        Order.OverridesSorting = true;
        Glow.Object.SetActive(true);
        Tweening.TweenAlpha(Glow, 0, 1, GlowSeconds, new() { Delay = SecondsBeforeGlow });
        var back = place - Vector3.Normalize(middle - place) * StepBack;
        yield return Tweening.TweenLocalPosition(this, back, StepSeconds, place, new() { Ease = Easing.EaseType.EaseOutCircle });
        yield return Tweening.TweenLocalPosition(this, middle, StepSeconds, back, new() { Ease = Easing.EaseType.EaseInCircle });
        Object.SetAlpha(0);
    }
}
