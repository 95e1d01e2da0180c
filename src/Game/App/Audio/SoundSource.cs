using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A source of a pool with the sound that it plays, waits to play or has just played.</summary>
public sealed class SoundSource : Component
{
    private const float RepeatStep = 0.1f;

    private AudioSource _audioSource = null!;
    private SoundOrder _order;
    private float _startTime;
    private bool _startedPlaying;

    public SoundEffect? Effect { get; private set; }

    public int Priority => Effect?.PoolPriority ?? 0;

    public string Tag => _order.Tag ?? "";

    public Transform? FollowTarget => _order.FollowTarget;

    public AudioSource Source => _audioSource;

    protected override void OnCreated() => _audioSource = Object.GetOrAdd<AudioSource>();

    public AudioSource Play(SoundEffect effect, in SoundOrder order, bool isLoop)
    {
        Effect = effect;
        _audioSource.Group = effect.MixerGroup;
        _audioSource.IsLooping = isLoop;
        return Begin(order);
    }

    /// <summary>Replaces the order of the sound that is playing.</summary>
    public AudioSource Change(in SoundOrder order)
    {
        if ((order.Repeat & ~SoundRepeat.OnlyIfPlaying) == SoundRepeat.Restart)
            return Begin(order);
        Take(order);
        if (order.Repeat.HasFlag(SoundRepeat.Louder))
            _audioSource.Volume += RepeatStep;
        if (order.Repeat.HasFlag(SoundRepeat.Higher))
            _audioSource.Pitch += RepeatStep;
        if (!_startedPlaying || !order.Repeat.HasFlag(SoundRepeat.Restart))
            return _audioSource;
        _audioSource.Stop();
        _audioSource.Clip = Effect!.GetClip();
        _audioSource.Play();
        return _audioSource;
    }

    /// <summary>Called in every frame. A delayed sound begins here.</summary>
    /// <returns>True when the sound is over.</returns>
    public bool UpdateSound()
    {
        bool isStopped = _startTime < 0;
        if (!isStopped && SoundSystem.RealTime < _startTime)
            return false;
        if (!isStopped && !_startedPlaying)
            StartPlaying();
        else if (!_audioSource.IsPlaying)
            return true;
        return false;
    }

    public void TellEnd() => _order.OnCompleted?.Invoke(Effect!);

    /// <summary>If the target is destroyed, the sound stays where it was.</summary>
    public void Follow()
    {
        if (_order.FollowTarget.OrNone() is not { } target)
            return;
        var place = target.Position;
        _audioSource.Velocity = SoundSystem.VelocityOf(place - Transform.Position);
        Transform.Position = place;
    }

    /// <summary>Stops the sound, also before it has started. Its end is told in the next frame.</summary>
    public void Stop()
    {
        _audioSource.Stop();
        if (!_startedPlaying)
            _startTime = -1;
    }

    /// <summary>Sets the source as the group says, whatever it has played before.</summary>
    private AudioSource Begin(in SoundOrder order)
    {
        Take(order);
        _audioSource.Stop();
        _audioSource.Clip = Effect!.GetClip();
        _startTime = SoundSystem.RealTime + order.Delay;
        _startedPlaying = false;
        if (order.Delay == 0)
            StartPlaying();
        return _audioSource;
    }

    private void Take(in SoundOrder order)
    {
        _order = order;
        Transform.Position = order.FollowTarget.OrNone()?.Position ?? order.Point;
        // A sound that hasn't moved yet has the listener's velocity, so that its pitch is normal.
        _audioSource.Velocity = SoundSystem.Instance?.ListenerVelocity ?? default;
    }

    private void StartPlaying()
    {
        _startedPlaying = true;
        Effect!.SourceSettings.ApplyToAudioSource(_audioSource);
        _audioSource.Volume *= Effect.VolumeMulti;
        _audioSource.Play();
    }
}
