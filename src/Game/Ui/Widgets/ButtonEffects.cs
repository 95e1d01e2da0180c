using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// What every button does when it is pressed: it shrinks and sounds. A button that can't be used is dim and does neither, and one
/// that fades stays still and silent.
/// </summary>
public sealed class ButtonEffects : InterfacePart, IPointerDown, IPointerUp, IPointerExit, IPointerClick, IYieldsToFades
{
    public const float DisabledAlpha = 0.5f;
    public const float ShrinkWidthDeltaPixels = 30;
    public const float AnimDurationShrink = 0.1f;

    /// <summary>How far a released button jumps beyond its size.</summary>
    public const float ScaleBounceSin = 0.15f;
    public const float ScaleBounceLightSin = 0.075f;
    public const float AnimDurationBounce = 0.25f;
    public const float AnimDurationBounceLight = 0.2f;

    public PressEffectKind PressEffect = PressEffectKind.SHRINK;

    /// <summary>Runs only while the button waits to be pressed.</summary>
    public UIAnim? Invitation;

    public bool SetAlphaBasedOnInteractability = true;
    public ButtonSound Sound;

    private readonly Tweening.CancellationToken _shrink = new();
    private readonly Tweening.CancellationToken _unshrink = new();
    private Button? _button;
    private FadeGroup _fade = null!;
    private Vector3 _initScale;

    /// <summary>The button could be used when it was pressed. The press itself may switch it off.</summary>
    private bool _wasUsable;
    private string? _soundGroup;

    /// <summary>The player has pressed any button that can be used.</summary>
    public static event Action<Button>? Pressed;

    /// <summary>The player has pressed the button while it can't be used.</summary>
    public event Action? Refused;

    public enum PressEffectKind
    {
        NONE = 0,
        SHRINK = 1,
        BOUNCE = 2,
        BOUNCE_LIGHT = 3,
    }

    public enum ButtonSound
    {
        Select = 0,
        Back = 1,
        None = 2,
    }

    public int RunningFades { get; set; }

    private bool IsFading => RunningFades > 0;

    /// <summary>A finger at the edge of the button still presses it when the button has shrunk.</summary>
    private bool IsPressed
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (PressEffect != PressEffectKind.NONE)
                Rect.TouchMargin = Math.Max(0, Rect.TouchMargin + ShrinkWidthDeltaPixels / (value ? 2 : -2));
        }
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        _wasUsable = _button && _button.IsInteractable;
        if (!_wasUsable)
            return;
        Pressed.Raise(_button!);
        if (IsFading)
            return;
        if (PressEffect != PressEffectKind.NONE)
        {
            _unshrink.Cancel();
            float width = Rect.Width;
            float share = Math.Max(0, width - ShrinkWidthDeltaPixels) / Math.Max(1, width);
            Tweening.TweenLocalScale(
                this,
                _initScale * share,
                AnimDurationShrink,
                how: new() { Ease = Easing.EaseType.EaseOutCircle, Cancellation = _shrink }
            );
        }
        IsPressed = true;
        Haptics.DoHaptic(HapticType.Selection);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (IsPressed && PressEffect != PressEffectKind.NONE)
        {
            _shrink.Cancel();
            Unshrink();
        }
        IsPressed = false;
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        if (IsPressed)
            OnPointerUp(pointer);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_button)
            return;
        if (!_wasUsable && !_button.IsInteractable)
            Refused.Raise();
        else if (_soundGroup is not null && !IsFading)
            Sounds.Play(_soundGroup);
    }

    protected override void OnCreated()
    {
        _initScale = Transform.LocalScale;
        _button = Get<Button>();
        _fade = Object.GetOrAdd<FadeGroup>();
        _soundGroup = Sound switch
        {
            ButtonSound.Select => nameof(GuiSounds.GUI_FORWARD),
            ButtonSound.Back => nameof(GuiSounds.GUI_BACK),
            ButtonSound.None => null,
        };
    }

    protected override void OnEnabled()
    {
        _shrink.Cancel();
        _unshrink.Cancel();
        Transform.LocalScale = _initScale;
        IsPressed = false;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (!_button || IsFading)
            return;
        if (SetAlphaBasedOnInteractability)
            _fade.Alpha = _button.IsInteractable ? 1 : DisabledAlpha;
        if (Invitation)
            Invitation.IsEnabled = _button.IsInteractable && !IsPressed;
    }

    /// <summary>Returns to the first scale, with a bounce if the effect has one.</summary>
    private void Unshrink()
    {
        var (bounce, duration) = PressEffect switch
        {
            PressEffectKind.BOUNCE => (ScaleBounceSin, AnimDurationBounce),
            PressEffectKind.BOUNCE_LIGHT => (ScaleBounceLightSin, AnimDurationBounceLight),
            _ => (0, AnimDurationShrink),
        };
        var pressed = Transform.LocalScale;
        Tweening.Tween(
            0,
            1,
            duration,
            share =>
                Transform.LocalScale =
                    Easing.Ease(Easing.EaseType.EaseOutCircle, share, 1, pressed, _initScale)
                    + _initScale * Easing.Wave(Easing.EaseType.EaseOutSine, share, 1, 0, bounce),
            new() { Owner = Object, Cancellation = _unshrink }
        );
    }
}
