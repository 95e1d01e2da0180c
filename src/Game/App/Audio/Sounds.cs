using System.Numerics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>
/// Plays the game's sounds and music. In a scene without a sound system, such as one that is tried alone, nothing is heard.
/// </summary>
public static class Sounds
{
    /// <summary>The music that plays. Null if there is none.</summary>
    public static SoundFacadeMusicInfo? Music => Facade.OrNone()?.MusicInfo;

    private static SoundFacade? Facade => SoundFacade.Instance;

    public static AudioSource? Play(string soundGroup, float delay = 0, Action<SoundFacadeSoundEffectInfo>? onCompleted = null) =>
        Facade.OrNone()?.PlayOneShotSFX(soundGroup, delay, onCompleted);

    public static AudioSource? Play(string soundGroup, Vector3 place, float delay = 0) =>
        Facade.OrNone()?.PlayOneShotSFX(soundGroup, place, delay);

    public static AudioSource? Play(string soundGroup, Transform followTarget) => Facade.OrNone()?.PlayOneShotSFX(soundGroup, followTarget);

    public static AudioSource? Play(string soundGroup, in SoundOrder order) => Facade.OrNone()?.PlayOneShotSFX(soundGroup, order);

    public static AudioSource? PlayLoop(string soundGroup, Transform? followTarget = null) =>
        Facade.OrNone()?.PlayLoopingSFX(soundGroup, followTarget);

    public static void StopLoop(AudioSource? source) => Facade.OrNone()?.StopLoopingAudioByAudioSource(source);

    public static void StopLoops(string soundGroup) => Facade.OrNone()?.StopAllLoopingAudioByGroupName(soundGroup);

    /// <inheritdoc cref="SoundFacade.PlayFanfare"/>
    public static void PlayFanfare(string soundGroup, float hold) => Facade.OrNone()?.PlayFanfare(soundGroup, hold);

    public static void PlayMusic(string musicGroup, float crossFadeTime = 0) => Facade.OrNone()?.PlayMusic(musicGroup, crossFadeTime);

    public static void FadeMusicOut(float seconds) => Facade.OrNone()?.FadeMusicOut(seconds);

    /// <inheritdoc cref="SoundFacade.FadeGameSFXOut"/>
    public static void FadeGameOut(float seconds) => Facade.OrNone()?.FadeGameSFXOut(seconds);

    /// <summary>Plays the music again that has faded out with the game's effects, because their scene stays.</summary>
    public static void ReturnAfterFade(SoundFacadeMusicInfo? music)
    {
        if (music is not null)
            PlayMusic(music.MusicGroupName);
        Facade.OrNone()?.ResetGameSFXFade();
    }

    /// <inheritdoc cref="SoundFacade.DipVolume"/>
    public static void DipVolume(SoundFacade.Group group, float volumeMulti, float attack, float hold, float release) =>
        Facade.OrNone()?.DipVolume(group, volumeMulti, attack, hold, release);

    /// <summary>Changes the group's volume until <see cref="RemoveVolumeMultiplier"/> is called.</summary>
    public static SoundFacadeGroupSettings.VolumeMultiplier? AddVolumeMultiplier(SoundFacade.Group group, float volume, float crossfade = 0) =>
        Facade.OrNone()?.AddVolumeMultiplier(group, volume, crossfade);

    public static void RemoveVolumeMultiplier(
        SoundFacade.Group group,
        SoundFacadeGroupSettings.VolumeMultiplier? multiplier,
        float crossfade = 0
    ) => Facade.OrNone()?.RemoveVolumeMultiplier(group, multiplier, crossfade);
}
