using System.Numerics;
using GameDefines;
using OrvikActor;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>Shows what the ship's flags say: flames, trails, cloak and shield, and the colour that its owner chose.</summary>
public sealed class ActorVisualShip : ActorVisualBase
{
    private const float SHADER_FLASH_FADE_SPEED = 0.5f;
    private const float SHADER_FADE_FADE_TIME = 4;
    private const float TIME_BETWEEN_WORDS_MIN = 5;

    private static readonly int ShaderFlash = ShaderProperty.Id("_ShieldFlash");
    private static readonly int ShaderFade = ShaderProperty.Id("_ShieldFade");

    public SceneObject? _goThrusters;
    public SceneObject? _goShield;
    public SceneObject? _goCloak;
    public SceneObject? _goTrail;
    public SceneObject? _goShockwave;
    public SceneObject? _goModel;
    public MagEffect? _magEffect;
    public ParticleSystem? _pfxHeatHaze;
    public ParticleSystem? _pfxOnomat;
    public ParticleSystem? _pfxOnomatNegative;

    private MeshRenderer? _shieldRenderer;
    private MeshRenderer[] _modelRenderers = [];
    private AudioSource? _audioShockDrain;
    private float _shieldFlash;
    private float _shieldFade;
    private float _shieldFadeSpeed;
    private float _timerOnomat = TIME_BETWEEN_WORDS_MIN;

    private ActorLogicShip Ship => (ActorLogicShip)_pActorLogic;

    /// <param name="shieldStrengthNormalised">What is left of the shield, 0 to 1.</param>
    public void OnShieldHit(float shieldStrengthNormalised)
    {
        if (_shieldRenderer == null)
            return;
        _goShield!.SetActive(true);
        _shieldFlash = 1;
        _shieldFade = shieldStrengthNormalised;
        _shieldFadeSpeed = shieldStrengthNormalised / SHADER_FADE_FADE_TIME;
        ApplyShield();
    }

    public void ShowNegativeComments() => Comment(_pfxOnomatNegative);

    /// <param name="hue0to1">0 leaves the team's colours.</param>
    public void SetHue(float hue0to1)
    {
        float degrees = MathHelper.Wrap(hue0to1 * 360, -180, 180);
        foreach (var renderer in _modelRenderers)
            renderer.Overrides.SetFloat(GlobalDefines.SHADER_PROP_ID__HUE_ANGLE_DEGREES, degrees);
    }

    public override void TakeDamage(float amount, Vector3 pos, Vector3 normal, int damageType, int damagerId) =>
        ShowNegativeComments();

    protected override void OnCreated()
    {
        base.OnCreated();
        _shieldRenderer = _goShield.OrNone()?.GetInChildren<MeshRenderer>(includeInactive: true);
        _modelRenderers = _goModel.OrNone()?.GetAllInChildren<MeshRenderer>(includeInactive: true) ?? [];
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        FadeShield();
        var data = Ship._pActorDataShip;
        bool isCloaked = data.CheckFlagShip(eShipFlags.CLOAK_ON);
        Show(_goCloak, isCloaked);
        if (_goCloak)
            Show(_goModel, !isCloaked);
        Show(_goThrusters, data.CheckFlagShip(eShipFlags.THRUSTERS_ON));
        if (Show(_goTrail, data.CheckFlagShip(eShipFlags.ENGINES_ON)) && _goTrail!.IsActive)
            Ship._pWobbler.OrNone()?.EngineIgnitionJolt();
        data.SetFlagShip(eShipFlags.MAGNETIC_FX_ON, Ship._pTrackData?._pWayPointCurrent?.Has(WayPoint.eFlags.MAGLOCK) == true);
        if (_magEffect)
            _magEffect!._pIsVisible = data.CheckFlagShip(eShipFlags.MAGNETIC_FX_ON);
        ShowHeatHaze(data.CheckFlagShip(eShipFlags.HEAT_HAZE_ON));
        ShowShockwave(data.CheckFlagShip(eShipFlags.SHOCKWAVED));
        ShowWords(data);
    }

    /// <summary>A loop would go on without its ship.</summary>
    protected override void OnDisabled() => ShowShockwave(false);

    /// <summary>True when it changed.</summary>
    private static bool Show(SceneObject? effect, bool isShown)
    {
        if (!effect || effect!.IsActive == isShown)
            return false;
        effect.SetActive(isShown);
        return true;
    }

    private void FadeShield()
    {
        if (_shieldFade <= 0)
            return;
        _shieldFlash = MathF.Max(0, _shieldFlash - SHADER_FLASH_FADE_SPEED * Clock.Delta);
        _shieldFade = MathF.Max(0, _shieldFade - _shieldFadeSpeed * Clock.Delta);
        ApplyShield();
        if (_shieldFade <= 0)
            _goShield!.SetActive(false);
    }

    private void ApplyShield()
    {
        _shieldRenderer!.Overrides.SetFloat(ShaderFlash, _shieldFlash);
        _shieldRenderer.Overrides.SetFloat(ShaderFade, _shieldFade);
    }

    private void ShowHeatHaze(bool isShown)
    {
        if (!_pfxHeatHaze || _pfxHeatHaze!.IsPlaying == isShown)
            return;
        if (isShown)
            _pfxHeatHaze.Play();
        else
            _pfxHeatHaze.Stop();
    }

    private void ShowShockwave(bool isShown)
    {
        if (!Show(_goShockwave, isShown))
            return;
        if (isShown)
            _audioShockDrain = SoundFacade._pInstance.OrNone()?.PlayLoopingSFX("SHOCK_LOOP", Transform);
        else
            SoundFacade._pInstance.OrNone()?.StopLoopingAudioByAudioSource(_audioShockDrain);
    }

    private void ShowWords(ActorDataShip data)
    {
        if (_timerOnomat > 0)
            _timerOnomat -= Clock.UnscaledDelta;
        if (!data.CheckFlagShip(eShipFlags.ONOMAT_TRIGGER))
            return;
        data.SetFlagShip(eShipFlags.ONOMAT_TRIGGER, false);
        Comment(_pfxOnomat);
    }

    private void Comment(ParticleSystem? words)
    {
        if (_timerOnomat > 0 || !words)
            return;
        words!.Play();
        _timerOnomat = TIME_BETWEEN_WORDS_MIN;
    }
}
