using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Results;

/// <summary>A card with a reward on its face.</summary>
public sealed class ScreenRewardBoardCard : DrawnElement
{
    internal const float FlipSeconds = 0.2f;
    private const float WiggleSeconds = 0.5f;
    private const float WiggleDistance = 50;
    private const float MoveSeconds = 0.3f;

    /// <summary>Seconds for which a card shines that was turned to its face.</summary>
    public const float GlowSeconds = 1.5f;

    public ScreenRewardBoard Screen = null!;

    /// <summary>Picks the card by its back.</summary>
    public Button Button = null!;

    /// <summary>The light around the card.</summary>
    public SceneObject SideGlows = null!;

    /// <summary>Index of the card's reward in the deal.</summary>
    public int Number;

    public bool IsOpen { get; private set; }

    public RewardAmount Reward => Screen.Deal[Number];

    public void OnClicked() => Screen.OnCard(this);

    internal void Show(bool isOpen)
    {
        IsOpen = isOpen;
        Redraw();
    }

    internal Routine MoveTo(InterfaceRect place)
    {
        Rect.SetParent(place);
        return Tweening.Tween(
            Rect.AnchoredPosition,
            Vector2.Zero,
            MoveSeconds,
            position => Rect.AnchoredPosition = position,
            new() { Ease = Easing.EaseType.EaseOut, Owner = Object }
        );
    }

    internal Routine Flip(float delay = 0) => Tweening.Flip(this, FlipSeconds, () => Show(!IsOpen), delay);

    internal void Glow() => Tweening.Tween(0, 1, GlowSeconds, time => SetGlow(SideGlows, time), new() { Owner = SideGlows });

    /// <summary>Shows the light around a card at a moment of its shining, from 0 to 1.</summary>
    public static void SetGlow(SceneObject light, float time) => light.SetAlpha((1 - MathF.Cos(time * MathF.Tau)) / 2);

    /// <summary>Moves the card out to one side and to the other, so that nobody can keep an eye on it.</summary>
    internal Routine Wiggle(Vector2 direction, float delay)
    {
        var place = Rect.AnchoredPosition;
        return Tweening.Tween(
            0,
            1,
            WiggleSeconds,
            time => Rect.AnchoredPosition = place + direction * (WiggleDistance * MathF.Sin(time * MathF.Tau)),
            new() { Delay = delay, Owner = Object }
        );
    }
}
