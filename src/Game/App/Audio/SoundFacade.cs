/*
 * Starts the sound service and drives it. startInitialising runs Initialise, which builds the
 * groups, pools, music sources, listener and effect lookup, loads the player's settings and then
 * sets _initialised; until then the frame methods do nothing. From there on OnUpdate moves the
 * music and effect fades and the pool elements in use, and OnLateUpdate serves those elements
 * again and moves the volume multipliers.
 */
using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>
/// The game's one sound service: volume groups with the player's settings, music on two sources, pooled effects and
/// the listener. This file holds how it starts and what it does each frame.
/// </summary>
public sealed partial class SoundFacade : InitialisationObject
{
    public AudioMixer? _mixerProject;
    public MixerGroup? _mixerGroupMusicTrack1;
    public MixerGroup? _mixerGroupMusicTrack2;
    public int _oneShotPoolSize = 32;
    public int _loopingPoolSize = 16;
    public SoundFacadeMusicInfo[] _music = [];
    public SoundFacadeSoundEffectInfo[] _soundEffectGroups = [];

    private static SoundFacade? _instance;

    private bool _initialised;

    /// <summary>
    /// Clears both statics on a reset, so that neither refers to an object from before it.
    /// </summary>
    static SoundFacade() =>
        StaticState.OnReset(() =>
        {
            _instance = null;
            _audioListenerFollowTransform = null;
        });

    /// <summary>None before the start-up job has run and in scenes without sound; callers go without.</summary>
    public static SoundFacade? _pInstance
    {
        get => _instance.OrNone();
        set => _instance = value;
    }

    [MemberNotNullWhen(true, nameof(_pInstance))]
    public static bool _pExists => _instance;

    /// <summary>
    /// Unscaled, so that fades keep their pace when the game's time is slowed or stopped.
    /// </summary>
    public static float _pRealTime => (float)Clock.UnscaledTime;

    protected override void startInitialising()
    {
        // Initialise runs to its end inside this call, so it is a call made from within it that
        // meets this state.
        if (_currentState == InitialisationState.INITIALISING)
            return;
        _currentState = InitialisationState.INITIALISING;
        Initialise();
        _currentState = InitialisationState.FINISHED;
    }

    protected override void OnUpdate()
    {
        if (!_initialised)
            return;
        UpdateMusicFade();
        UpdateGameSfxFade();
        _oneShotPool.UpdateUsedElements();
        _loopingPool.UpdateUsedElements();
    }

    protected override void OnLateUpdate()
    {
        if (!_initialised)
            return;
        _oneShotPool.LateUpdateUsedElements();
        _loopingPool.LateUpdateUsedElements();
        UpdateVolumeMultiplierCrossfades();
    }

    protected override void OnDestroyed()
    {
        // Scenes.ActiveChanged is static and would otherwise go on calling a destroyed facade.
        StopListeningToSceneChange();
        base.OnDestroyed();
    }

    private void Initialise()
    {
        Log.Info("Initialising Sound Facade");
        _pInstance = this;
        if (_mixerProject is null)
            Log.Error("SoundFacade - _mixerProject is unassigned!", this);
        if (_mixerGroupMusicTrack1 is null)
            Log.Error("SoundFacade - _mixerGroupMusicTrack1 is unassigned!", this);
        if (_mixerGroupMusicTrack2 is null)
            Log.Error("SoundFacade - _mixerGroupMusicTrack2 is unassigned!", this);
        // Stands in for a mixer that wasn't assigned, because the groups and music sources use it
        // without a check for null.
        _mixerProject ??= new AudioMixer();

        CreateGroups();
        Object.KeepAcrossScenes();
        StartRoutine(FollowWithListener());
        SoundSpawnBehaviourRegistrar.Register();
        _oneShotPool = new SoundFacadePool(_oneShotPoolSize, "OneShot", Transform);
        _loopingPool = new SoundFacadePool(_loopingPoolSize, "Looping", Transform);
        CreateMusicSources();
        CreateListener();
        FillEffectLookup();
        // Must follow CreateGroups, as it goes through the groups in _groupSettings.
        LoadData();
        // Comes last, since the frame methods use the pools without a check for null.
        _initialised = true;
    }
}
