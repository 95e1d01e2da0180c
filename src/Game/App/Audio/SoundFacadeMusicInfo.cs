using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A piece of music, or several of which one is chosen, under one id.</summary>
[Designer]
public sealed class SoundFacadeMusicInfo
{
    public AudioClip[] AudioClips = [];

    /// <summary>Names of clips that are loaded only when they are chosen.</summary>
    public string[] ResourceLoadedAudioClips = [];

    /// <summary>Key of the title's text.</summary>
    public string TrackTitleNode = "";
    public string TrackArtistNode = "";

    public string MusicGroupName { get; set; } = "";

    public float Volume { get; set; } = 1;

    public float Pan { get; set; }

    public IEnumerable<AudioClip> AllClips => AudioClips.Concat(ResourceLoadedAudioClips.Select(AssetLibrary.Find<AudioClip>).OfType<AudioClip>());

    public AudioClip? GetClip()
    {
        if (AudioClips.Length > 0)
            return AudioClips.GetRandom();
        return ResourceLoadedAudioClips.Length > 0 ? AssetLibrary.Find<AudioClip>(ResourceLoadedAudioClips.GetRandom()!) : null;
    }
}
