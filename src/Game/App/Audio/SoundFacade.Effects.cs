/*
 * Starts sound effects by looking up their id and handing the settings to an element of one of two
 * pools, one for single plays and one for loops. The public play methods lead to the private Play,
 * which gives null when the id is unknown or the pool has no element to give. The lookup is filled
 * while the facade initialises; until then each id counts as unknown.
 */
using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Sound effects by group id, once or until they are stopped, anywhere or at a place.</summary>
public sealed partial class SoundFacade
{
    private readonly Dictionary<string, SoundFacadeSoundEffectInfo> _sfxLookup = [];
    private SoundFacadePool _oneShotPool = null!;
    private SoundFacadePool _loopingPool = null!;

    /// <param name="onCompleted">Isn't called when a more important sound takes the place of this one.</param>
    public AudioSource? PlayOneShotSFX(string soundGroupId, float delay = 0, Action? onCompleted = null) =>
        Play(_oneShotPool, soundGroupId, delay, onCompleted: onCompleted);

    public AudioSource? PlayOneShotSFX(string soundGroupId, Vector3 location, float delay = 0) =>
        Play(_oneShotPool, soundGroupId, delay, location);

    public AudioSource? PlayOneShotSFX(string soundGroupId, Transform followTarget) => Play(_oneShotPool, soundGroupId, followTarget: followTarget);

    public AudioSource? PlayLoopingSFX(string soundGroupId, Transform? followTarget = null) =>
        Play(_loopingPool, soundGroupId, followTarget: followTarget);

    /// <summary>
    /// Compares by name, so it stops each looping element that holds this effect. An element
    /// without an effect gives null here and doesn't match.
    /// </summary>
    public void StopAllLoopingAudioByGroupName(string soundGroupId) =>
        _loopingPool.Stop(element => element.SoundEffectInfo?.SoundGroupName == soundGroupId);

    /// <summary>Also one that was still to start.</summary>
    public void StopLoopingAudioByAudioSource(AudioSource? source)
    {
        // A null source is passed over, as is one without a SoundFacadePooledElement, so the
        // result of PlayLoopingSFX can be handed in unchecked.
        if (source)
            source!.Get<SoundFacadePooledElement>()?.Stop();
    }

    private void FillEffectLookup()
    {
        foreach (var info in SoundEffectGroups)
        {
            // If two entries share a name, the later one replaces the earlier. An entry without a
            // mixer group is reported but stays in the lookup.
            _sfxLookup[info.SoundGroupName] = info;
            if (info.MixerGroup is null)
                Log.Error(
                    $"SoundFacade - Sound effect group \"{info.SoundGroupName}\" does not have a mixer group assigned! Consider assigning it to either GUI or Game",
                    this
                );
        }
    }

    private AudioSource? Play(
        SoundFacadePool pool,
        string soundGroupId,
        float delay = 0,
        Vector3 location = default,
        Transform? followTarget = null,
        Action? onCompleted = null
    )
    {
        // The pool alone decides whether the sound loops.
        if (_sfxLookup.TryGetValue(soundGroupId, out var info))
            return pool.GetFreeElement(info.PoolPriority).OrNone()?.Play(info, delay, location, followTarget, isLoop: pool == _loopingPool, onCompleted);
        Log.Error($"No SFX with Group ID Key: {soundGroupId}", this);
        return null;
    }
}
