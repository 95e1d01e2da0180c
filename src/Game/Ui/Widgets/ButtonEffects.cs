using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>What every button does when it is pressed: it gives way, sounds, and fades while it can't be used.</summary>
public sealed class ButtonEffects : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick, IYieldsToFades
{
    public const float DISABLED_ALPHA = 0.5f;
    public const float SHRINK_WIDTH_DELTA_PIXELS = 30;
    public const float ANIM_DURATION_SHRINK = 0.1f;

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
            TweenScale(_initScale * share, _shrink);
        }
        _isPressed = true;
    }

    /// <summary>All press effects return to the first scale.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (_isPressed && _pressEffect != ePressEffect.NONE)
        {
            _shrink.Cancel();
            TweenScale(_initScale, _unshrink);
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

    private void TweenScale(Vector3 scale, AnimationHelper.CancellationToken token) =>
        AnimationHelper.TweenLocalScale(
            this,
            scale,
            ANIM_DURATION_SHRINK,
            easeType: Easing.EaseType.EaseOutCircle,
            cancellationToken: token
        );
}
