using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>
/// The game's one sound service: volume groups with the player's settings, music on two sources, pooled effects and
/// the listener. This file holds how it starts and what it does each frame.
/// </summary>
public sealed partial class SoundSystem : InitialisationObject
{
    public AudioMixer? MixerProject;
    public MixerGroup? MixerGroupMusicTrack1;
    public MixerGroup? MixerGroupMusicTrack2;

    /// <summary>For sounds that have to be heard while the game's own are turned down.</summary>
    public MixerGroup? MixerGroupGui;
    public int OneShotPoolSize = 32;
    public int LoopingPoolSize = 16;
    public PieceOfMusic[] Music = [];
    public SoundEffect[] SoundEffectGroups = [];

    private bool _initialised;

    static SoundSystem() => StaticState.OnReset(static () => ListenerTarget = null);

    /// <summary>Null before the start-up job has run, and in scenes without sound. Callers go on without it.</summary>
    public static SoundSystem? Instance => Service<SoundSystem>.Instance.OrNone();

    [MemberNotNullWhen(true, nameof(Instance))]
    public static bool Exists => Instance is not null;

    /// <summary>Sorted by the alphabet.</summary>
    public static string[] GetSoundGroupIds() =>
        [.. (Instance?.SoundEffectGroups ?? []).Select(static group => group.SoundGroupName).Order()];

    /// <summary>The clips of effects and music. Their samples are loaded when they are first played.</summary>
    public IEnumerable<AudioClip> AllClips =>
        SoundEffectGroups.SelectMany(static group => group.AudioClips).Concat(Music.SelectMany(static piece => piece.AllClips));

    /// <summary>Frees the samples of all clips that aren't playing.</summary>
    /// <returns>Number of clips that were freed.</returns>
    public int ReleaseUnused()
    {
        var heard = Object
            .GetAllInChildren<AudioSource>()
            .Where(static source => source.IsPlaying)
            .Select(static source => source.Clip)
            .ToHashSet();
        AudioClip[] unused = [.. AllClips.Where(clip => clip.IsReady && !heard.Contains(clip)).Distinct()];
        Array.ForEach(unused, static clip => clip.Release());
        return unused.Length;
    }

    public static float RealTime => (float)Clock.UnscaledTime;

    protected override void StartInitialising()
    {
        if (CurrentState == InitialisationState.Initialising)
            return;
        CurrentState = InitialisationState.Initialising;
        Initialise();
        CurrentState = InitialisationState.Finished;
    }

    protected override void OnUpdate()
    {
        if (!_initialised)
            return;
        UpdateMusicFade();
        UpdateGameSfxFade();
        _oneShotPool.Update();
        _loopingPool.Update();
        UpdateRoomForSpeech();
    }

    protected override void OnLateUpdate()
    {
        if (!_initialised)
            return;
        _oneShotPool.LateUpdate();
        _loopingPool.LateUpdate();
        UpdateVolumeMultiplierCrossfades();
    }

    protected override void OnDestroyed()
    {
        Scenes.ActiveChanged -= OnActiveSceneChanged;
        base.OnDestroyed();
    }

    private void Initialise()
    {
        Log.Info("Initialising Sound Facade");
        Service<SoundSystem>.Register(this);
        if (MixerProject is null)
            Log.Error("SoundFacade - _mixerProject is unassigned! SoundSystemContent sets it.", this);
        if (MixerGroupMusicTrack1 is null)
            Log.Error("SoundFacade - _mixerGroupMusicTrack1 is unassigned! SoundSystemContent sets it.", this);
        if (MixerGroupMusicTrack2 is null)
            Log.Error("SoundFacade - _mixerGroupMusicTrack2 is unassigned! SoundSystemContent sets it.", this);
        MixerProject ??= new AudioMixer();

        CreateGroups();
        Object.KeepAcrossScenes();
        StartRoutine(FollowWithListener());
        _oneShotPool = new SoundSources(OneShotPoolSize, "OneShot", Transform);
        _loopingPool = new SoundSources(LoopingPoolSize, "Looping", Transform);
        CreateMusicSources();
        CreateListener();
        FillEffectLookup();
        LoadData();
        Scenes.ActiveChanged += OnActiveSceneChanged;
        _initialised = true;
    }

    private void OnActiveSceneChanged(Scene old, Scene active)
    {
        ListenerTarget = null;
        if (_isGameSfxResetWithScene)
            ResetGameSFXFade();
    }
}
