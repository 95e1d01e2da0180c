using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>One source of a pool and the sound that it plays, waits to play or has just played.</summary>
public sealed class SoundFacadePooledElement : Component
{
    private AudioSource _audioSource = null!;
    private SoundFacadeSoundEffectInfo? _soundEffectInfo;
    private Transform? _followTarget;
    private Action? _onCompleted;
    private float _startTime;
    private bool _startedPlaying;

    public SoundFacadeSoundEffectInfo? SoundEffectInfo => _soundEffectInfo;

    public int Priority => _soundEffectInfo?.PoolPriority ?? 0;

    protected override void OnCreated() => _audioSource = Object.GetOrAdd<AudioSource>();

    public AudioSource Play(
        SoundFacadeSoundEffectInfo info,
        float delay,
        Vector3 location,
        Transform? followTarget,
        bool isLoop,
        Action? onCompleted
    )
    {
        _soundEffectInfo = info;
        _followTarget = followTarget;
        _onCompleted = onCompleted;
        Transform.Position = followTarget ? followTarget!.Position : location;
        _audioSource.Stop();
        _audioSource.Clip = info.GetClip();
        _audioSource.Group = info.MixerGroup;
        _audioSource.IsLooping = isLoop;
        _startTime = SoundFacade.RealTime + delay;
        _startedPlaying = false;
        if (delay == 0)
            StartPlaying();
        return _audioSource;
    }

    /// <summary>Asked in every frame; a delayed sound begins here.</summary>
    public bool IsOver()
    {
        bool isStopped = _startTime < 0;
        if (!isStopped && SoundFacade.RealTime < _startTime)
            return false;
        if (!isStopped && !_startedPlaying)
            StartPlaying();
        else if (!_audioSource.IsPlaying)
            return true;
        return false;
    }

    public void TellEnd() => _onCompleted?.Invoke();

    /// <summary>A destroyed target leaves the sound where it was.</summary>
    public void LateUpdateElement()
    {
        if (_followTarget)
            Transform.Position = _followTarget!.Position;
    }

    /// <summary>The end is told in the next step, also for a sound that had not started yet.</summary>
    public void Stop()
    {
        _audioSource.Stop();
        if (!_startedPlaying)
            _startTime = -1;
    }

    private void StartPlaying()
    {
        _startedPlaying = true;
        _soundEffectInfo!.SourceSettings.ApplyToAudioSource(_audioSource);
        _audioSource.Volume *= _soundEffectInfo.VolumeMulti;
        _audioSource.Play();
    }
}
