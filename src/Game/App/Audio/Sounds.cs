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
    public static PieceOfMusic? Music => Output.OrNone()?.CurrentMusic;

    private static SoundSystem? Output => SoundSystem.Instance;

    public static AudioSource? Play(string soundGroup, float delay = 0, Action<SoundEffect>? onCompleted = null) =>
        Output.OrNone()?.PlayOneShotSFX(soundGroup, delay, onCompleted);

    public static AudioSource? Play(string soundGroup, Vector3 place, float delay = 0) =>
        Output.OrNone()?.PlayOneShotSFX(soundGroup, place, delay);

    public static AudioSource? Play(string soundGroup, Transform followTarget) => Output.OrNone()?.PlayOneShotSFX(soundGroup, followTarget);

    public static AudioSource? Play(string soundGroup, in SoundOrder order) => Output.OrNone()?.PlayOneShotSFX(soundGroup, order);

    public static AudioSource? PlayLoop(string soundGroup, Transform? followTarget = null) =>
        Output.OrNone()?.PlayLoopingSFX(soundGroup, followTarget);

    public static void StopLoop(AudioSource? source) => Output.OrNone()?.StopLoopingAudioByAudioSource(source);

    public static void StopLoops(string soundGroup) => Output.OrNone()?.StopAllLoopingAudioByGroupName(soundGroup);

    /// <inheritdoc cref="SoundSystem.PlayFanfare"/>
    public static void PlayFanfare(string soundGroup, float hold) => Output.OrNone()?.PlayFanfare(soundGroup, hold);

    public static void PlayMusic(string musicGroup, float crossFadeTime = 0) => Output.OrNone()?.PlayMusic(musicGroup, crossFadeTime);

    public static void FadeMusicOut(float seconds) => Output.OrNone()?.FadeMusicOut(seconds);

    /// <inheritdoc cref="SoundSystem.FadeGameSFXOut"/>
    public static void FadeGameOut(float seconds) => Output.OrNone()?.FadeGameSFXOut(seconds);

    /// <summary>Plays the music again that has faded out with the game's effects, because their scene stays.</summary>
    public static void ReturnAfterFade(PieceOfMusic? music)
    {
        if (music is not null)
            PlayMusic(music.MusicGroupName);
        Output.OrNone()?.ResetGameSFXFade();
    }

    /// <inheritdoc cref="SoundSystem.DipVolume"/>
    public static void DipVolume(SoundSystem.Group group, float volumeMulti, float attack, float hold, float release) =>
        Output.OrNone()?.DipVolume(group, volumeMulti, attack, hold, release);

    /// <summary>Changes the group's volume until <see cref="RemoveVolumeMultiplier"/> is called.</summary>
    public static VolumeGroup.VolumeMultiplier? AddVolumeMultiplier(SoundSystem.Group group, float volume, float crossfade = 0) =>
        Output.OrNone()?.AddVolumeMultiplier(group, volume, crossfade);

    public static void RemoveVolumeMultiplier(SoundSystem.Group group, VolumeGroup.VolumeMultiplier? multiplier, float crossfade = 0) =>
        Output.OrNone()?.RemoveVolumeMultiplier(group, multiplier, crossfade);
}
