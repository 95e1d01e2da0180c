using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>A hand that follows the pointer, so that one sees in a film what the player does.</summary>
public sealed class PointerHand : Component
{
    private const float Speed = 20;

    /// <summary>A short tap is seen, too.</summary>
    private const float ShortestPress = 0.25f;

    public InterfaceRect Hand = null!;
    public SceneObject FingerRaised = null!;
    public SceneObject FingerPressed = null!;

    private float _pressLeft;

    protected override void OnUpdate()
    {
        _pressLeft = Pointer.IsHeld ? ShortestPress : _pressLeft - Clock.UnscaledDelta;
        FingerPressed.SetActive(_pressLeft > 0);
        FingerRaised.SetActive(_pressLeft <= 0);
        if (Hand.ParentRect!.ScreenToLocal(Pointer.Position, out var aim))
            Hand.AnchoredPosition = Vector2.Lerp(Hand.AnchoredPosition, aim, MathF.Min(1, Speed * Clock.UnscaledDelta));
    }
}
