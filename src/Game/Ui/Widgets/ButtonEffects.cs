using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>What every button does when it is pressed: it gives way, sounds, and fades while it can't be used.</summary>
public sealed class ButtonEffects : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick, IYieldsToFades
{
    public const float DISABLED_ALPHA = 0.5f;
    public const float SHRINK_WIDTH_DELTA_PIXELS = 30;
    public const float ANIM_DURATION_SHRINK = 0.1f;

    /// <summary>How far a released button jumps beyond its size.</summary>
    public const float SCALE_BOUNCE_SIN = 0.15f;
    public const float SCALE_BOUNCE_LIGHT_SIN = 0.075f;
    public const float ANIM_DURATION_BOUNCE = 0.25f;
    public const float ANIM_DURATION_BOUNCE_LIGHT = 0.2f;

    public ePressEffect _pressEffect = ePressEffect.SHRINK;

    /// <summary>Runs only while the button waits to be pressed.</summary>
    public UIAnim? _uiAnim;

    public bool _setAlphaBasedOnInteractability = true;
    public eSound _sound;

    private readonly AnimationHelper.CancellationToken _shrink = new();
    private readonly AnimationHelper.CancellationToken _unshrink = new();
    private Button? _btnParent;
    private FadeGroup _canvasGroup = null!;
    private Vector3 _initScale;
    private bool _isPressed;
    private string? _soundGroup;

    public enum ePressEffect
    {
        NONE = 0,
        SHRINK = 1,
        BOUNCE = 2,
        BOUNCE_LIGHT = 3,
    }

    public enum eSound
    {
        SELECT = 0,
        BACK = 1,
        NONE = 2,
    }

    public int _pRunningFades { get; set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!_btnParent || !_btnParent.IsInteractable)
            return;
        if (_pressEffect != ePressEffect.NONE)
        {
            _unshrink.Cancel();
            float width = ((InterfaceRect)Transform).Width;
            float share = Math.Max(0, width - SHRINK_WIDTH_DELTA_PIXELS) / Math.Max(1, width);
            AnimationHelper.TweenLocalScale(
                this,
                _initScale * share,
                ANIM_DURATION_SHRINK,
                easeType: Easing.EaseType.EaseOutCircle,
                cancellationToken: _shrink
            );
        }
        _isPressed = true;
        HapticManager.DoHaptic(eHapticType.SELECTION);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (_isPressed && _pressEffect != ePressEffect.NONE)
        {
            _shrink.Cancel();
            Unshrink();
        }
        _isPressed = false;
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        if (_isPressed)
            OnPointerUp(pointer);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (_soundGroup is not null && _btnParent && _btnParent.IsInteractable)
            SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(_soundGroup);
    }

    protected override void OnCreated()
    {
        _initScale = Transform.LocalScale;
        _btnParent = Get<Button>();
        _canvasGroup = Object.GetOrAdd<FadeGroup>();
        _soundGroup = _sound switch
        {
            eSound.SELECT => "GUI_FORWARD",
            eSound.BACK => "GUI_BACK",
            _ => null,
        };
    }

    protected override void OnEnabled()
    {
        _shrink.Cancel();
        _unshrink.Cancel();
        Transform.LocalScale = _initScale;
        _isPressed = false;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (!_btnParent)
            return;
        if (_setAlphaBasedOnInteractability && _pRunningFades == 0)
            _canvasGroup.Alpha = _btnParent.IsInteractable ? 1 : DISABLED_ALPHA;
        if (_uiAnim)
            _uiAnim.IsEnabled = _btnParent.IsInteractable && !_isPressed;
    }

    /// <summary>Back to the first scale, with a bounce if the effect has one.</summary>
    private void Unshrink()
    {
        var (bounce, duration) = _pressEffect switch
        {
            ePressEffect.BOUNCE => (SCALE_BOUNCE_SIN, ANIM_DURATION_BOUNCE),
            ePressEffect.BOUNCE_LIGHT => (SCALE_BOUNCE_LIGHT_SIN, ANIM_DURATION_BOUNCE_LIGHT),
            _ => (0, ANIM_DURATION_SHRINK),
        };
        var pressed = Transform.LocalScale;
        AnimationHelper.Tween(
            0,
            1,
            duration,
            share =>
                Transform.LocalScale =
                    Easing.Ease(Easing.EaseType.EaseOutCircle, share, 1, pressed, _initScale)
                    + _initScale * (bounce * MathF.Sin(share * MathF.PI)),
            associatedObject: Object,
            cancellationToken: _unshrink
        );
    }
}
