/*
 * Runs the start-up sequence as a small state machine. OnCreated shows the screen and enters
 * Animation; events of the clip play the logo sounds, and its end or fresh input leads to
 * OnAnimComplete. That goes on to the consent question, or straight to loading if it was answered
 * before. Either answer leads to loading too, where the ambience fades out before the main scene
 * is loaded. Panels, sounds and loading are switched in SetState, so a change of state has to go
 * through it.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>
/// The first thing that a new player sees: the logos, then the question for consent, and a moment later the game. It runs before
/// there are other screens, so it shows itself.
/// </summary>
public sealed class ScreenSplash : ScreenBase<ScreenSplash>, IClipEventListener
{
    private const float AmbienceFadeSeconds = 1;

    /// <summary>The clip with the logos. Its events are the names of the methods that they call.</summary>
    public ClipPlayer Anim = null!;
    public SceneObject Gdpr = null!;
    public Button RefuseButton = null!;
    public SceneObject LoadingSpinner = null!;

    [Expose]
    public AudioClip AcAmbience = null!;

    [Expose]
    public AudioClip AcGDPR = null!;

    [Expose]
    public AudioClip AcLoading = null!;

    [Expose]
    public AudioClip AcLogo1 = null!;

    [Expose]
    public AudioClip AcLogo2 = null!;

    public AudioSource AudioSourceAmbience = null!;
    public AudioSource AudioSourceOneShots = null!;

    private SplashState _state;
    /// <summary>
    /// Full level of the ambience, which LoadMain multiplies by a factor that falls from 1 to 0: a
    /// level of 0.8 is down to 0.4 when the factor is 0.5.
    /// </summary>
    private float _sfxVol;

    public enum SplashState
    {
        /// <summary>
        /// The field's default, so the first SetState(Animation) isn't dropped as a repeat.
        /// </summary>
        None,
        Animation,
        Gdpr,
        LoadingMain,
    }

    public SplashState State => _state;

    public void SetState(SplashState state)
    {
        // OnAnimComplete may come twice, from a skip and from the clip's own event. The repeat
        // ends here, so LoadMain can't start a second fade and a second scene load.
        if (_state == state)
            return;
        _state = state;
        Gdpr.SetActive(state == SplashState.Gdpr);
        LoadingSpinner.SetActive(state == SplashState.LoadingMain);
        switch (state)
        {
            case SplashState.Animation:
                Play(AudioSourceAmbience, AcAmbience);
                break;
            case SplashState.Gdpr:
                Play(AudioSourceOneShots, AcGDPR);
                // A player who only hurries on with the confirm key mustn't agree to anything by that. The first key shows where it would press.
                Focus.Current = RefuseButton;
                break;
            case SplashState.LoadingMain:
                Play(AudioSourceOneShots, AcLoading);
                LoadMain();
                break;
        }
    }

    public void OnParduLogoAppear() => Play(AudioSourceOneShots, AcLogo1);

    public void OnOrvikLogoAppear() => Play(AudioSourceOneShots, AcLogo2);

    public void OnAnimComplete() => SetState(DataConsent.HasAnswered ? SplashState.LoadingMain : SplashState.Gdpr);

    public void OnGDPRTapped() => Answer(DataConsent.GiveConsent);

    public void OnGDPRRefused() => Answer(DataConsent.RefuseConsent);

    /// <summary>
    /// Names that match no case are ignored. Renaming one of these methods changes the name
    /// expected here, so the event in the clip has to be renamed with it.
    /// </summary>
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
        _sfxVol = SoundSystem.GetChannelVolumeFromPreferences(SoundSystem.Group.SfxMaster);
        AudioSourceAmbience.Volume = AudioSourceOneShots.Volume = _sfxVol;
        ShowScreen(null);
        SetState(SplashState.Animation);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Input skips only the logos. In the consent state it must not count as an answer, so it
        // is left to the buttons.
        if (_state != SplashState.Animation || !LastInput.IsNew)
            return;
        Anim.SetToLastFrameOfAnim();
        OnAnimComplete();
    }

    private static void Play(AudioSource source, AudioClip clip)
    {
        source.Clip = clip;
        source.Play();
    }

    /// <summary>
    /// The answer is passed on before the state changes, because entering LoadingMain already
    /// starts the way to the next scene.
    /// </summary>
    private void Answer(Action tell)
    {
        Guidance.Begin();
        tell();
        SetState(SplashState.LoadingMain);
    }

    /// <summary>Called when the ambience has faded out.</summary>
    private void LoadMain() =>
        Tweening.Tween(
            1,
            0,
            AmbienceFadeSeconds,
            factor => AudioSourceAmbience.Volume = _sfxVol * factor,
            new() { OnComplete = static () => Scenes.LoadAsync(SceneNames.Main) }
        );
}
