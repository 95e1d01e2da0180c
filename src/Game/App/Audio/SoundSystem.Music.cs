/*
 * Crossfades music by alternating between two looping sources, each with its own mixer level.
 * PlayMusic puts the piece on the other source and FadeMusicOut sets the state to None; both then
 * start a fade or finish at once. While a fade runs, UpdateMusicFade moves both levels each frame
 * towards what _currentMusicState asks for, and FinishMusicFade sets the final levels and empties
 * whichever source isn't current. CreateMusicSources has to run before any of this, because it
 * makes the sources and fills the lookup.
 */
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Plays one piece of music at a time. It has two sources, so that a new piece can fade in over the old one.</summary>
public sealed partial class SoundSystem
{
    public const string MixerParamVolMusic1 = "Music1Volume";
    public const string MixerParamVolMusic2 = "Music2Volume";

    private readonly Dictionary<string, PieceOfMusic> _musicLookup = [];
    private AudioSource _asMusic1 = null!;
    private AudioSource _asMusic2 = null!;
    private MusicState _currentMusicState;
    private bool _isMusicFading;
    private float _musicFadeStartTime;
    private float _musicFadeDuration;
    /// <summary>
    /// Decibels at the start of the fade. Each frame interpolates from these, not from the level of
    /// the frame before.
    /// </summary>
    private float _music1FadeStartDB;
    private float _music2FadeStartDB;

    /// <summary>Gets the new piece, or null when the music has ended.</summary>
    public static event Action<PieceOfMusic?>? MusicChanged;

    public enum MusicState
    {
        /// <summary>There is no music, or it is fading away.</summary>
        None,
        Track1,
        Track2,
    }

    /// <summary>
    /// Still set while the music fades away. It becomes null when FinishMusicFade runs with the
    /// state None.
    /// </summary>
    public PieceOfMusic? CurrentMusic { get; private set; }

    private AudioSource CurrentSource => _currentMusicState == MusicState.Track2 ? _asMusic2 : _asMusic1;

    public void PlayMusic(string soundGroupId, float crossFadeTime = 0, bool allowRetrigger = false)
    {
        if (!_musicLookup.TryGetValue(soundGroupId, out var piece))
        {
            Log.Error($"No Music with Group ID Key: {soundGroupId}", this);
            return;
        }
        // CurrentMusic outlasts the start of a fade-out, so the state is checked too. A piece that
        // is fading away can therefore be started again.
        bool isPlaying = ReferenceEquals(piece, CurrentMusic) && _currentMusicState != MusicState.None;
        if (isPlaying && !allowRetrigger)
            return;

        CurrentMusic = piece;
        MusicChanged.Raise(piece);
        // Track1 leads to Track2, while Track2 and None both lead to Track1. This has to come
        // before CurrentSource is read, which depends on the state.
        _currentMusicState = _currentMusicState == MusicState.Track1 ? MusicState.Track2 : MusicState.Track1;
        var source = CurrentSource;
        var clip = piece.GetClip();
        // The source may still have the piece before the last one, if that was fading away.
        ReturnClip(source);
        source.Clip = clip;
        source.Pan = piece.Pan;
        source.Volume = piece.Volume;
        source.Play();
        if (crossFadeTime != 0)
            StartMusicFade(crossFadeTime);
        else
            FinishMusicFade();
    }

    public void FadeMusicOut(float fadeTime)
    {
        _currentMusicState = MusicState.None;
        if (fadeTime != 0)
            StartMusicFade(fadeTime);
        else
            FinishMusicFade();
    }

    private void CreateMusicSources()
    {
        _asMusic1 = CreateMusicSource("Music1", MixerGroupMusicTrack1);
        _asMusic2 = CreateMusicSource("Music2", MixerGroupMusicTrack2);
        // Both tracks begin silent, so that the first piece can fade in from the minimum.
        MixerProject!.SetLevel(MixerParamVolMusic1, VolumeDbMin);
        MixerProject.SetLevel(MixerParamVolMusic2, VolumeDbMin);
        // If two pieces share a name, the later one replaces the earlier.
        foreach (var piece in Music)
            _musicLookup[piece.MusicGroupName] = piece;
    }

    private AudioSource CreateMusicSource(string name, MixerGroup? group)
    {
        var source = new SceneObject(name, Transform).Add<AudioSource>();
        source.IsLooping = true;
        source.Group = group;
        return source;
    }

    private void StartMusicFade(float duration)
    {
        _isMusicFading = true;
        _musicFadeStartTime = RealTime;
        _musicFadeDuration = duration;
        // Reading the mixer's present levels lets a fade that interrupts another go on from there
        // without a jump.
        _music1FadeStartDB = MixerProject!.GetLevel(MixerParamVolMusic1);
        _music2FadeStartDB = MixerProject.GetLevel(MixerParamVolMusic2);
    }

    private void UpdateMusicFade()
    {
        if (!_isMusicFading)
            return;
        // RealTime is unscaled, so the fade keeps its pace when game time is slowed or paused.
        float time = RealTime - _musicFadeStartTime;
        if (time >= _musicFadeDuration)
        {
            FinishMusicFade();
            return;
        }
        FadeTrack(MixerParamVolMusic1, _music1FadeStartDB, _currentMusicState == MusicState.Track1, time);
        FadeTrack(MixerParamVolMusic2, _music2FadeStartDB, _currentMusicState == MusicState.Track2, time);
    }

    /// <summary>The new piece comes in quickly and the old one goes late, so that there is no hole between them.</summary>
    private void FadeTrack(string level, float start, bool isComing, float time)
    {
        var easing = isComing ? Easing.EaseType.EaseOutCircle : Easing.EaseType.EaseInCircle;
        // With the usual circle curves, one second into a two-second fade the new track is about
        // 87% of the way to its maximum in decibels, and the old one only 13% of the way to its
        // minimum.
        float share = Easing.Ease(easing, time, _musicFadeDuration, 0, 1);
        MixerProject!.SetLevel(level, Scalars.Lerp(start, isComing ? VolumeDbMax : VolumeDbMin, share));
    }

    private void FinishMusicFade()
    {
        _isMusicFading = false;
        Settle(_asMusic1, MixerParamVolMusic1, _currentMusicState == MusicState.Track1);
        Settle(_asMusic2, MixerParamVolMusic2, _currentMusicState == MusicState.Track2);
        // With a current track, the piece plays on. Otherwise the music has really ended, and
        // listeners hear of it after both sources are empty.
        if (_currentMusicState != MusicState.None)
            return;
        CurrentMusic = null;
        MusicChanged.Raise(null);
    }

    private void Settle(AudioSource source, string level, bool isCurrent)
    {
        MixerProject!.SetLevel(level, isCurrent ? VolumeDbMax : VolumeDbMin);
        if (isCurrent)
            return;
        source.Stop();
        ReturnClip(source);
    }

    private static void ReturnClip(AudioSource source)
    {
        // Clearing the clip makes a second call do nothing, so the same clip isn't given back
        // twice.
        if (source.Clip is { } played)
            PieceOfMusic.ReturnClip(played);
        source.Clip = null;
    }
}
