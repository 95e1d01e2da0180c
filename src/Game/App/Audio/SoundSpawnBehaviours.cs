/*
 * Defines rules for a repeated effect: whether a new sound is created or the playing one is
 * modified, and how. The rules are classes that differ only in what they override, and Register
 * stores one instance of each in the static AllBehaviours under its class name, so it has to run
 * before a lookup by name. The instances are shared, so state kept in one would mix between
 * sounds.
 */
using Quennarvolt.Platform.Audio;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Decides what happens when an effect is asked for while the same one still plays.</summary>
public class SoundSpawnBehaviourBase
{
    public static readonly Dictionary<string, SoundSpawnBehaviourBase> AllBehaviours = [];

    public enum SoundCreation
    {
        CreateNew,
        ModifyThenCreateIfNoneExist,
        AlwaysModify,
    }

    /// <summary>
    /// Taken from the runtime class, so each subclass gets its own key without an override.
    /// Renaming a class changes its key.
    /// </summary>
    public string BehaviourName => GetType().Name;

    public virtual SoundCreation CreationBehaviour => SoundCreation.CreateNew;

    /// <summary>Whether a sound that is modified starts again.</summary>
    public virtual bool Retrigger => true;

    public virtual void OnSoundPlay(AudioSource source) { }

    public virtual void OnSoundContinue(AudioSource source) { }
}

public class SoundSpawnBehaviourRetrigger : SoundSpawnBehaviourBase
{
    public override SoundCreation CreationBehaviour => SoundCreation.ModifyThenCreateIfNoneExist;
}

public sealed class SoundSpawnBehaviourIncreaseExistingVolume : SoundSpawnBehaviourRetrigger
{
    public override bool Retrigger => false;

    public override void OnSoundContinue(AudioSource source) => source.Volume += 0.1f;
}

public sealed class SoundSpawnBehaviourIncreasePitch : SoundSpawnBehaviourRetrigger
{
    public override bool Retrigger => false;

    public override void OnSoundContinue(AudioSource source) => source.Pitch += 0.1f;
}

public static class SoundSpawnBehaviourRegistrar
{
    public static void Register()
    {
        SoundSpawnBehaviourBase[] all =
        [
            new(),
            new SoundSpawnBehaviourRetrigger(),
            new SoundSpawnBehaviourIncreaseExistingVolume(),
            new SoundSpawnBehaviourIncreasePitch(),
        ];
        // The indexer overwrites, so a second call replaces the entries instead of throwing as Add
        // would.
        foreach (var behaviour in all)
            SoundSpawnBehaviourBase.AllBehaviours[behaviour.BehaviourName] = behaviour;
    }
}
