using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>One source of a pool and the sound that it plays, waits to play or has just played.</summary>
public sealed class SoundFacadePooledElement : Component
{
    private AudioSource _audioSource = null!;
    private SoundFacadeSoundEffectInfo? _soundEffectInfo;
    private Action<SoundFacadePooledElement>? _onCompleted;
    private Action<SoundFacadeSoundEffectInfo>? _onCompletedBespoke;
    private SoundSpawnBehaviourBase? _spawnBehaviour;
    private float _startTime;
    private bool _startedPlaying;

    public AudioSource AudioSource => _audioSource;

    public string? Tag { get; private set; }

    public SoundFacadeSoundEffectInfo? SoundEffectInfo => _soundEffectInfo;

    public Transform? TrackableTransform { get; private set; }

    public int Priority => _soundEffectInfo?.PoolPriority ?? 0;

    protected override void OnCreated() => _audioSource = Object.GetOrAdd<AudioSource>();

    /// <param name="isModified">The element already plays a sound of this group.</param>
    public AudioSource LoadAudio(
        SoundFacadeSoundEffectInfo info,
        SoundRequest request,
        Action<SoundFacadePooledElement> onCompleted,
        SoundSpawnBehaviourBase spawnBehaviour,
        bool isModified,
        bool isLoop
    )
    {
        _soundEffectInfo = info;
        _onCompleted = onCompleted;
        _onCompletedBespoke = request.OnCompleted;
        Tag = request.Tag;
        _spawnBehaviour = spawnBehaviour;
        TrackableTransform = request.FollowTarget;
        Transform.Position = request.FollowTarget ? request.FollowTarget!.Position : request.Location;

        bool continues = isModified && !spawnBehaviour.Retrigger;
        if (continues)
        {
            spawnBehaviour.OnSoundContinue(_audioSource);
            return _audioSource;
        }
        _audioSource.Stop();
        _audioSource.Clip = info.GetClip();
        _audioSource.Group = info.MixerGroup;
        _audioSource.IsLooping = isLoop;
        _startTime = SoundFacade.RealTime + request.Delay;
        _startedPlaying = false;
        if (request.Delay == 0)
            StartPlaying();
        return _audioSource;
    }

    public void UpdateElement()
    {
        bool isStopped = _startTime < 0;
        if (!isStopped && SoundFacade.RealTime < _startTime)
            return;
        if (!isStopped && !_startedPlaying)
        {
            StartPlaying();
            return;
        }
        if (_audioSource.IsPlaying)
            return;
        _onCompletedBespoke?.Invoke(_soundEffectInfo!);
        _onCompleted?.Invoke(this);
    }

    /// <summary>A destroyed target leaves the sound where it was.</summary>
    public void LateUpdateElement()
    {
        if (TrackableTransform)
            Transform.Position = TrackableTransform!.Position;
    }

    /// <summary>The end is told in the next step, also for a sound that had not started yet.</summary>
    public void Stop()
    {
        _audioSource.Stop();
        if (!_startedPlaying)
            _startTime = -1;
    }

    /// <summary>A more important sound takes the source; nobody is told.</summary>
    public void OnHijack()
    {
        _audioSource.Stop();
        _startedPlaying = false;
        _onCompletedBespoke = null;
    }

    private void StartPlaying()
    {
        _startedPlaying = true;
        _soundEffectInfo!.SourceSettings.ApplyToAudioSource(_audioSource);
        _audioSource.Volume *= _soundEffectInfo.VolumeMulti;
        _audioSource.Play();
        _spawnBehaviour!.OnSoundPlay(_audioSource);
    }
}

/// <summary>What a caller wants to hear, when and where.</summary>
public readonly record struct SoundRequest(
    float Delay = 0,
    Vector3 Location = default,
    Transform? FollowTarget = null,
    Action<SoundFacadeSoundEffectInfo>? OnCompleted = null,
    string? Tag = null
);
