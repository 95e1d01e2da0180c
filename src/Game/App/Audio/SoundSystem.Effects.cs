/*
 * Finds an effect by its group id and hands it with a SoundOrder to a source from one of two
 * pools, one for one-shots and one for loops, so that neither kind uses up the other's sources.
 * The public overloads build the order and end in the private Play, which changes a playing sound,
 * declines, or takes a source. The lookup has to be filled and both pools have to exist before
 * anything is played.
 */
using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Plays sound effects by group id, once or until they are stopped, anywhere or at a place.</summary>
public sealed partial class SoundSystem
{
    private readonly Dictionary<string, SoundEffect> _sfxLookup = [];
    private SoundSources _oneShotPool = null!;
    private SoundSources _loopingPool = null!;

    /// <summary>All effects that play or wait to play.</summary>
    public IEnumerable<SoundSource> PlayingSFX => _oneShotPool.Busy.Concat(_loopingPool.Busy);

    /// <summary>What each source of effects plays, for developers.</summary>
    public string ReportPools() => $"{_oneShotPool.ReportPools()}\n{_loopingPool.ReportPools()}";

    public AudioSource? PlayOneShotSFX(string soundGroupId, float delay = 0, Action<SoundEffect>? onCompleted = null) =>
        PlayOneShotSFX(soundGroupId, new SoundOrder { Delay = delay, OnCompleted = onCompleted });

    public AudioSource? PlayOneShotSFX(string soundGroupId, Vector3 location, float delay = 0) =>
        PlayOneShotSFX(soundGroupId, new SoundOrder { Delay = delay, Point = location });

    public AudioSource? PlayOneShotSFX(string soundGroupId, Transform followTarget) =>
        PlayOneShotSFX(soundGroupId, new SoundOrder { FollowTarget = followTarget });

    public AudioSource? PlayOneShotSFX(string soundGroupId, in SoundOrder order) => Play(_oneShotPool, soundGroupId, order);

    public AudioSource? PlayLoopingSFX(string soundGroupId, Transform? followTarget = null) =>
        PlayLoopingSFX(soundGroupId, new SoundOrder { FollowTarget = followTarget });

    public AudioSource? PlayLoopingSFX(string soundGroupId, in SoundOrder order) => Play(_loopingPool, soundGroupId, order);

    /// <summary>
    /// Stop leaves the source in Busy; SoundSources.Update moves it out later, once it finds the
    /// sound over. That is why the list can be walked here while its sources are being stopped.
    /// </summary>
    public void StopAllLoopingAudio(Predicate<SoundSource> isWanted)
    {
        foreach (var source in _loopingPool.Busy)
            if (isWanted(source))
                source.Stop();
    }

    public void StopAllLoopingAudioByGroupName(string soundGroupId) =>
        StopAllLoopingAudio(source => source.Effect?.SoundGroupName == soundGroupId);

    /// <summary>Stops the sound, even if it hasn't started yet.</summary>
    public void StopLoopingAudioByAudioSource(AudioSource? source)
    {
        if (source)
            source.Get<SoundSource>()?.Stop();
    }

    private void FillEffectLookup()
    {
        foreach (var effect in SoundEffectGroups)
        {
            // Of two effects with the same name the later one wins. An effect without a mixer
            // group is reported but can still be played.
            _sfxLookup[effect.SoundGroupName] = effect;
            if (effect.MixerGroup is null)
                Log.Error(
                    $"SoundFacade - Sound effect group \"{effect.SoundGroupName}\" does not have a mixer group assigned! Consider assigning it to either GUI or Game",
                    this
                );
        }
    }

    /// <summary>
    /// Returns null for an unknown id, for OnlyIfPlaying with nothing to change, and when no source
    /// can be had.
    /// </summary>
    private AudioSource? Play(SoundSources pool, string soundGroupId, in SoundOrder order)
    {
        if (!_sfxLookup.TryGetValue(soundGroupId, out var effect))
        {
            Log.Error($"No SFX with Group ID Key: {soundGroupId}", this);
            return null;
        }
        // Only the given pool is searched, so a loop is not found for a one-shot. A sound that
        // still waits for its delay counts as playing, because its source is busy too.
        if (order.Repeat != SoundRepeat.Beside && pool.FindPlaying(effect).OrNone() is { } playing)
            return playing.Change(order);
        // Restart alone, with nothing playing, goes on to start a new sound; Restart with
        // OnlyIfPlaying ends here.
        if (order.Repeat.HasFlag(SoundRepeat.OnlyIfPlaying))
            return null;
        bool isLoop = pool == _loopingPool;
        // With all sources busy, this can be one that still plays a sound of strictly lower
        // priority, which is then cut off.
        if (pool.TakeSource(effect.PoolPriority).OrNone() is { } source)
            return source.Play(effect, order, isLoop);
        if (isLoop)
            Log.Error("No free elements!", this);
        return null;
    }
}
