using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using CreationBehaviour = Quennarvolt.Game.App.Audio.SoundSpawnBehaviourBase.SoundCreation;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Sound effects by group id, once or until they are stopped, anywhere or at a place.</summary>
public sealed partial class SoundFacade
{
    private readonly Dictionary<string, SoundFacadeSoundEffectInfo> _sfxLookup = [];
    private SoundFacadePool _oneShotPool = null!;
    private SoundFacadePool _loopingPool = null!;
    private Action<SoundFacadePooledElement>? _onOneShotCompleted;
    private Action<SoundFacadePooledElement>? _onLoopingCompleted;

    public AudioSource? PlayOneShotSFX(
        string soundGroupId,
        float delay = 0,
        Action<SoundFacadeSoundEffectInfo>? onCompletedAction = null,
        string? tagName = null,
        string spawnBehaviour = nameof(SoundSpawnBehaviourBase)
    ) => HandleOneShotCreation(soundGroupId, new SoundRequest(delay, default, null, onCompletedAction, tagName), spawnBehaviour);

    public AudioSource? PlayOneShotSFX(
        string soundGroupId,
        Vector3 location,
        float delay = 0,
        Action<SoundFacadeSoundEffectInfo>? onCompletedAction = null,
        string? tagName = null,
        string spawnBehaviour = nameof(SoundSpawnBehaviourBase)
    ) => HandleOneShotCreation(soundGroupId, new SoundRequest(delay, location, null, onCompletedAction, tagName), spawnBehaviour);

    public AudioSource? PlayOneShotSFX(
        string soundGroupId,
        Transform followTarget,
        float delay = 0,
        Action<SoundFacadeSoundEffectInfo>? onCompletedAction = null,
        string? tagName = null,
        string spawnBehaviour = nameof(SoundSpawnBehaviourBase)
    ) => HandleOneShotCreation(soundGroupId, new SoundRequest(delay, default, followTarget, onCompletedAction, tagName), spawnBehaviour);

    public AudioSource? PlayLoopingSFX(
        string soundGroupId,
        float delay = 0,
        Action<SoundFacadeSoundEffectInfo>? onCompletedAction = null,
        string? tagName = null,
        string spawnBehaviour = nameof(SoundSpawnBehaviourBase)
    ) => HandleLoopingCreation(soundGroupId, new SoundRequest(delay, default, null, onCompletedAction, tagName), spawnBehaviour);

    public AudioSource? PlayLoopingSFX(
        string soundGroupId,
        Transform followTarget,
        float delay = 0,
        Action<SoundFacadeSoundEffectInfo>? onCompletedAction = null,
        string? tagName = null,
        string spawnBehaviour = nameof(SoundSpawnBehaviourBase)
    ) => HandleLoopingCreation(soundGroupId, new SoundRequest(delay, default, followTarget, onCompletedAction, tagName), spawnBehaviour);

    public void StopAllLoopingAudioByGroupName(string soundGroupId) =>
        _loopingPool.Stop(element => element.SoundEffectInfo?.SoundGroupName == soundGroupId);

    /// <summary>Also one that was still to start.</summary>
    public void StopLoopingAudioByAudioSource(AudioSource? source)
    {
        if (source)
            source!.Get<SoundFacadePooledElement>()?.Stop();
    }

    private void FillEffectLookup()
    {
        _onOneShotCompleted = _oneShotPool.ReturnToPool;
        _onLoopingCompleted = _loopingPool.ReturnToPool;
        foreach (var info in SoundEffectGroups)
        {
            _sfxLookup[info.SoundGroupName] = info;
            if (info.MixerGroup is null)
                Log.Error(
                    $"SoundFacade - Sound effect group \"{info.SoundGroupName}\" does not have a mixer group assigned! Consider assigning it to either GUI or Game",
                    this
                );
        }
    }

    private AudioSource? HandleOneShotCreation(string soundGroupId, SoundRequest request, string spawnBehaviour) =>
        Create(_oneShotPool, _onOneShotCompleted!, soundGroupId, request, spawnBehaviour, isLoop: false);

    private AudioSource? HandleLoopingCreation(string soundGroupId, SoundRequest request, string spawnBehaviour)
    {
        var source = Create(_loopingPool, _onLoopingCompleted!, soundGroupId, request, spawnBehaviour, isLoop: true);
        if (source is null && _sfxLookup.ContainsKey(soundGroupId))
            Log.Warning("No free elements!", this);
        return source;
    }

    private AudioSource? Create(
        SoundFacadePool pool,
        Action<SoundFacadePooledElement> onCompleted,
        string soundGroupId,
        SoundRequest request,
        string spawnBehaviour,
        bool isLoop
    )
    {
        if (!_sfxLookup.TryGetValue(soundGroupId, out var info))
        {
            Log.Error($"No SFX with Group ID Key: {soundGroupId}", this);
            return null;
        }
        if (!SoundSpawnBehaviourBase.AllBehaviours.TryGetValue(spawnBehaviour, out var behaviour))
        {
            Log.Error($"No sound spawn behaviour named {spawnBehaviour}", this);
            return null;
        }
        var creation = behaviour.CreationBehaviour;
        var element = creation == CreationBehaviour.CreateNew ? null : pool.GetExistingElementByGroupName(soundGroupId);
        bool isModified = element is not null;
        if (!isModified && creation != CreationBehaviour.AlwaysModify)
            element = pool.GetFreeElement(info.PoolPriority);
        return element is null ? null : element.LoadAudio(info, request, onCompleted, behaviour, isModified, isLoop);
    }
}
