using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A piece of music, or several of which one is chosen, under one id.</summary>
[Designer]
public sealed class PieceOfMusic
{
    public AudioClip[] AudioClips = [];

    /// <summary>Names of clips that are loaded only when they are chosen, and given back when they have ended.</summary>
    public string[] ResourceLoadedAudioClips = [];

    /// <summary>Key of the title's text.</summary>
    public string TrackTitleNode = "";
    public string TrackArtistNode = "";

    public string MusicGroupName { get; set; } = "";

    public float Volume { get; set; } = 1;

    public float Pan { get; set; }

    /// <summary>The clips that are loaded at the moment.</summary>
    public IEnumerable<AudioClip> AllClips =>
        AudioClips.Concat(ResourceLoadedAudioClips.Select(AssetLibrary.GetLoaded<AudioClip>).OfType<AudioClip>());

    /// <summary>Chooses a clip. Whoever has played it gives it to <see cref="ReturnClip"/>.</summary>
    public AudioClip? GetClip()
    {
        if (AudioClips.Length > 0)
            return AudioClips.GetRandom();
        return ResourceLoadedAudioClips.Length > 0 ? AssetLibrary.Load<AudioClip>(ResourceLoadedAudioClips.GetRandom()!) : null;
    }

    /// <summary>Frees the memory of a loaded clip, which is some 25 MB, if nobody else plays it.</summary>
    public static void ReturnClip(AudioClip clip) => AssetLibrary.Unload<AudioClip>(clip.Name);
}
