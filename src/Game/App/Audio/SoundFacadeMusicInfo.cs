using OrvikEngine;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A piece of music, or several of which one is chosen, under one id.</summary>
[Designer]
public sealed class SoundFacadeMusicInfo
{
    public string musicGroupName = "";
    public AudioClip[] audioClips = [];

    /// <summary>Clips that are only looked up when they are chosen.</summary>
    public string[] resourceLoadedAudioClips = [];

    public float volume = 1;
    public float pan;

    /// <summary>Text keys.</summary>
    public string _trackTitleNode = "";
    public string _trackArtistNode = "";

    public string _pMusicGroupName => musicGroupName;

    public float _pVolume => volume;

    public float _pPan => pan;

    public AudioClip? GetClip()
    {
        if (audioClips.Length > 0)
            return audioClips.GetRandom();
        return resourceLoadedAudioClips.Length > 0 ? AssetLibrary.Find<AudioClip>(resourceLoadedAudioClips.GetRandom()!) : null;
    }
}
