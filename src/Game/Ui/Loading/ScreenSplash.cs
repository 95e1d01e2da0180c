using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>
/// The first thing that a new player sees: the logos, the question for consent, and a moment later the game. It runs
/// before there is a screen facade and shows itself.
/// </summary>
public sealed class ScreenSplash : ScreenBaseProject<ScreenSplash>, IClipEventListener
{
    private const float LOADING_SPINNER_ANIM_DURATION = 1;

    /// <summary>The clip with the logos. Its events are the names of the methods that they call.</summary>
    public ClipPlayer _anim = null!;
    public SceneObject _gdpr = null!;
    public SceneObject _loadingSpinner = null!;
    public AudioClip _acAmbience = null!;
    public AudioClip _acGDPR = null!;
    public AudioClip _acLoading = null!;
    public AudioClip _acLogo1 = null!;
    public AudioClip _acLogo2 = null!;
    public AudioSource _audioSource_Ambience = null!;
    public AudioSource _audioSource_OneShots = null!;

    private eState _state;
    private float _sfxVol;

    public enum eState
    {
        NONE,
        ANIMATION,
        GDPR,
        LOADING_MAIN,
    }

    public eState _pState => _state;

    public void SetState(eState state)
    {
        if (_state == state)
            return;
        _state = state;
        _gdpr.SetActive(state == eState.GDPR);
        _loadingSpinner.SetActive(state == eState.LOADING_MAIN);
        switch (state)
        {
            case eState.ANIMATION:
                Play(_audioSource_Ambience, _acAmbience);
                break;
            case eState.GDPR:
                Play(_audioSource_OneShots, _acGDPR);
                break;
            case eState.LOADING_MAIN:
                Play(_audioSource_OneShots, _acLoading);
                LoadMain();
                break;
        }
    }

    public void OnParduLogoAppear() => Play(_audioSource_OneShots, _acLogo1);

    public void OnOrvikLogoAppear() => Play(_audioSource_OneShots, _acLogo2);

    public void OnAnimComplete() => SetState(ProjectGDPRFacade._pHasGivenConsent ? eState.LOADING_MAIN : eState.GDPR);

    public void OnGDPRTapped()
    {
        ProjectGDPRFacade.GiveConsent();
        SetState(eState.LOADING_MAIN);
    }

    void IClipEventListener.OnClipEvent(string name)
    {
        switch (name)
        {
            case nameof(OnParduLogoAppear):
                OnParduLogoAppear();
                break;
            case nameof(OnOrvikLogoAppear):
                OnOrvikLogoAppear();
                break;
            case nameof(OnAnimComplete):
                OnAnimComplete();
                break;
        }
    }

    protected override void OnCreated()
    {
        OnRegisterScreen();
        _sfxVol = SoundFacade.GetChannelVolumeFromPlayerPrefs(SoundFacade.eGroup.SFX_MASTER);
        _audioSource_Ambience.Volume = _audioSource_OneShots.Volume = _sfxVol;
        ShowScreen(null);
        SetState(eState.ANIMATION);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_state != eState.ANIMATION || !Pointer.IsPressed)
            return;
        _anim.SetToLastFrameOfAnim();
        OnAnimComplete();
    }

    private static void Play(AudioSource source, AudioClip clip)
    {
        source.Clip = clip;
        source.Play();
    }

    /// <summary>The ambience fades out first.</summary>
    private void LoadMain() =>
        AnimationHelper.Tween(
            1,
            0,
            LOADING_SPINNER_ANIM_DURATION,
            factor => _audioSource_Ambience.Volume = _sfxVol * factor,
            onComplete: () => Scenes.LoadAsync("Main")
        );
}
