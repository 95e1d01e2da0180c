/*
 * Runs the start of the game as a small state machine: logo animation, then consent if it hasn't
 * been given, then a fade that ends by loading the main scene. SetState is the one place that
 * changes the state, and it switches the matching objects and sounds. Clip events and a press of
 * the pointer move it on from the logos, OnGDPRTapped from the question, and OnUpdate drives the
 * fade.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>
/// The first thing that a new player sees: the logos, the question for consent, and a moment later the game. It runs
/// before there is a screen facade and shows itself.
/// </summary>
public sealed class ScreenSplash : ScreenBaseProject<ScreenSplash>, IClipEventListener
{
    private const float LOADING_SPINNER_ANIM_DURATION = 1;

    /// <summary>The clip with the logos.</summary>
    public ClipPlayer? _anim;
    public SceneObject? _gdpr;
    public SceneObject? _loadingSpinner;
    public AudioClip? _acAmbience;
    public AudioClip? _acGDPR;
    public AudioClip? _acLoading;
    public AudioClip? _acLogo1;
    public AudioClip? _acLogo2;
    public AudioSource? _audioSource_Ambience;
    public AudioSource? _audioSource_OneShots;

    private eState _state;
    private float _sfxVol;
    private float _timeLoading;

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
        // Entering the same state again would restart its sound.
        if (_state == state)
            return;
        _state = state;
        _gdpr.OrNone()?.SetActive(state == eState.GDPR);
        _loadingSpinner.OrNone()?.SetActive(state == eState.LOADING_MAIN);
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
                break;
        }
    }

    public void OnGDPRTapped()
    {
        // Consent is recorded before loading begins, so the main scene never starts loading ahead
        // of it.
        ProjectGDPRFacade.GiveConsent();
        SetState(eState.LOADING_MAIN);
    }

    void IClipEventListener.OnClipEvent(string name)
    {
        switch (name)
        {
            case "Logo 1":
                Play(_audioSource_OneShots, _acLogo1);
                break;
            case "Logo 2":
                Play(_audioSource_OneShots, _acLogo2);
                break;
            case "End":
                OnAnimComplete();
                break;
        }
    }

    protected override void OnStart()
    {
        // Called by hand, as this screen registers and shows itself.
        OnRegisterScreen();
        // Read through a static call that needs no SoundFacade instance. The value is kept because
        // the fade scales it.
        _sfxVol = SoundFacade.GetChannelVolumeFromPlayerPrefs(SoundFacade.eGroup.SFX_MASTER);
        foreach (var source in new[] { _audioSource_Ambience, _audioSource_OneShots })
            if (source)
                source!.Volume = _sfxVol;
        ShowScreen(null);
        SetState(eState.ANIMATION);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_state == eState.ANIMATION && Pointer.IsPressed)
            SkipLogos();
        else if (_state == eState.LOADING_MAIN && _timeLoading < LOADING_SPINNER_ANIM_DURATION)
            FadeIntoGame();
    }

    private static void Play(AudioSource? source, AudioClip? clip)
    {
        if (!source || clip is null)
            return;
        source!.Clip = clip;
        source.Play();
    }

    private void SkipLogos()
    {
        if (_anim)
        {
            // Jumps to the end of the clip and samples it, so that the final pose is applied
            // before the player stops.
            _anim!.SetProgress(1);
            _anim.Sample();
            _anim.Stop();
        }
        OnAnimComplete();
    }

    private void OnAnimComplete()
    {
        // The end can be reported twice, by a skip and by the clip's "End" event. The first report
        // leaves ANIMATION, so a second one does nothing.
        if (_state == eState.ANIMATION)
            SetState(ProjectGDPRFacade._pHasGivenConsent ? eState.LOADING_MAIN : eState.GDPR);
    }

    private void FadeIntoGame()
    {
        // Unscaled time, so the fade doesn't depend on the time scale. After 0.25 of 1 second the
        // ambience is at 0.75 of its volume. OnUpdate stops calling once the full duration is
        // reached, so the scene is requested only once.
        _timeLoading += Clock.UnscaledDelta;
        if (_audioSource_Ambience)
            _audioSource_Ambience!.Volume = _sfxVol * MathF.Max(0, 1 - _timeLoading / LOADING_SPINNER_ANIM_DURATION);
        if (_timeLoading >= LOADING_SPINNER_ANIM_DURATION)
            Scenes.LoadAsync("Main");
    }
}
