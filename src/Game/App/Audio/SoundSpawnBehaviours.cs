using Quennarvolt.Platform.Audio;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Decides what happens when an effect is asked for while the same one still plays.</summary>
public class SoundSpawnBehaviourBase
{
    public static readonly Dictionary<string, SoundSpawnBehaviourBase> _allBehaviours = [];

    public enum CREATION_BEHAVIOUR
    {
        CREATE_NEW,
        MODIFY_THEN_CREATE_IF_NONE_EXIST,
        ALWAYS_MODIFY,
    }

    public string _pBehaviourName => GetType().Name;

    public virtual CREATION_BEHAVIOUR _pCreationBehaviour => CREATION_BEHAVIOUR.CREATE_NEW;

    /// <summary>Whether a sound that is modified starts again.</summary>
    public virtual bool _pRetrigger => true;

    public virtual void OnSoundPlay(AudioSource source) { }

    public virtual void OnSoundContinue(AudioSource source) { }
}

public class SoundSpawnBehaviourRetrigger : SoundSpawnBehaviourBase
{
    public override CREATION_BEHAVIOUR _pCreationBehaviour => CREATION_BEHAVIOUR.MODIFY_THEN_CREATE_IF_NONE_EXIST;
}

public sealed class SoundSpawnBehaviourIncreaseExistingVolume : SoundSpawnBehaviourRetrigger
{
    public override bool _pRetrigger => false;

    public override void OnSoundContinue(AudioSource source) => source.Volume += 0.1f;
}

public sealed class SoundSpawnBehaviourIncreasePitch : SoundSpawnBehaviourRetrigger
{
    public override bool _pRetrigger => false;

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
        foreach (var behaviour in all)
            SoundSpawnBehaviourBase._allBehaviours[behaviour._pBehaviourName] = behaviour;
    }
}
