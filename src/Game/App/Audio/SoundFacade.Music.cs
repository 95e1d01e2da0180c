/*
 * Plays music by id on two looping sources, each with its own mixer level. PlayMusic starts a
 * piece on one of them, and FadeMusicOut sets the state to NONE; both then either start a fade,
 * which UpdateMusicFade carries on each frame, or finish at once. FinishMusicFade sets the final
 * levels, stops each source that isn't current and gives up its clip. _currentMusicState says
 * which level rises, while _currentMusicInfo keeps the piece until a fade-out has ended.
 */
using OrvikEngine;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>One piece of music at a time on two sources, so that a new one can fade over the old one.</summary>
public sealed partial class SoundFacade
{
    public const string MIXER_PARAM_VOL_MUSIC1 = "Music1Volume";
    public const string MIXER_PARAM_VOL_MUSIC2 = "Music2Volume";

    private readonly Dictionary<string, SoundFacadeMusicInfo> _musicLookup = [];
    private AudioSource _asMusic1 = null!;
    private AudioSource _asMusic2 = null!;
    private eMusicState _currentMusicState;
    private SoundFacadeMusicInfo? _currentMusicInfo;
    private bool _isMusicFading;
    private float _musicFadeStartTime;
    private float _musicFadeDuration;
    private float _music1FadeStartDB;
    private float _music2FadeStartDB;

    /// <summary>With none when the music has ended.</summary>
    public event Action<SoundFacadeMusicInfo?>? _OnMusicInfoChanged;

    public enum eMusicState
    {
        /// <summary>No music, or it is fading away.</summary>
        NONE,
        TRACK1,
        TRACK2,
    }

    public SoundFacadeMusicInfo? _pMusicInfo => _currentMusicInfo;

    public void PlayMusic(string soundGroupID, float crossFadeTime = 0, bool allowRetrigger = false)
    {
        if (!_musicLookup.TryGetValue(soundGroupID, out var info))
        {
            Log.Error($"No Music with Group ID Key: {soundGroupID}", this);
            return;
        }
        // A piece stays in _currentMusicInfo while it fades away, so the state is checked too: the
        // same piece asked for during its fade-out starts again.
        bool isPlaying = ReferenceEquals(info, _currentMusicInfo) && _currentMusicState != eMusicState.NONE;
        if (isPlaying && !allowRetrigger)
            return;

        // Set before the event, so that a handler reading _pMusicInfo gets the new piece.
        _currentMusicInfo = info;
        _OnMusicInfoChanged.Raise(info);
        // TRACK1 is followed by TRACK2, and both TRACK2 and NONE are followed by TRACK1.
        var next = _currentMusicState == eMusicState.TRACK1 ? eMusicState.TRACK2 : eMusicState.TRACK1;
        _currentMusicState = next;
        var source = next == eMusicState.TRACK1 ? _asMusic1 : _asMusic2;
        source.Clip = info.GetClip();
        source.Pan = info._pPan;
        source.Volume = info._pVolume;
        source.Play();
        if (crossFadeTime != 0)
            StartMusicFade(crossFadeTime);
        else
            FinishMusicFade();
    }

    public void FadeMusicOut(float fadeTime)
    {
        _currentMusicState = eMusicState.NONE;
        if (fadeTime != 0)
            StartMusicFade(fadeTime);
        else
            FinishMusicFade();
    }

    private void CreateMusicSources()
    {
        _asMusic1 = CreateMusicSource("Music1", _mixerGroupMusicTrack1);
        _asMusic2 = CreateMusicSource("Music2", _mixerGroupMusicTrack2);
        // Both levels begin at the floor, so the first fade-in rises from -80 dB.
        _mixerProject!.SetLevel(MIXER_PARAM_VOL_MUSIC1, VOLUME_DB_MIN);
        _mixerProject.SetLevel(MIXER_PARAM_VOL_MUSIC2, VOLUME_DB_MIN);
        foreach (var info in _music)
            _musicLookup[info._pMusicGroupName] = info;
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
        _musicFadeStartTime = _pRealTime;
        _musicFadeDuration = duration;
        // Starting from the present levels lets a new fade take over from an unfinished one
        // without a jump: a track that has reached -30 dB goes on from -30.
        _music1FadeStartDB = _mixerProject!.GetLevel(MIXER_PARAM_VOL_MUSIC1);
        _music2FadeStartDB = _mixerProject.GetLevel(MIXER_PARAM_VOL_MUSIC2);
    }

    private void UpdateMusicFade()
    {
        if (!_isMusicFading)
            return;
        float time = _pRealTime - _musicFadeStartTime;
        if (time >= _musicFadeDuration)
        {
            FinishMusicFade();
            return;
        }
        FadeTrack(MIXER_PARAM_VOL_MUSIC1, _music1FadeStartDB, _currentMusicState == eMusicState.TRACK1, time);
        FadeTrack(MIXER_PARAM_VOL_MUSIC2, _music2FadeStartDB, _currentMusicState == eMusicState.TRACK2, time);
    }

    /// <summary>Quickly in, late out: the two pieces meet in the middle without a hole.</summary>
    private void FadeTrack(string level, float start, bool isComing, float time)
    {
        // With the usual circular curves, halfway through a full crossfade the coming piece has
        // done about 0.87 of its way and the going one 0.13, so both are near -11 dB.
        var easing = isComing ? Easing.EaseType.EaseOutCircle : Easing.EaseType.EaseInCircle;
        float share = Easing.Ease(easing, time, _musicFadeDuration, 0, 1);
        _mixerProject!.SetLevel(level, Scalars.Lerp(start, isComing ? VOLUME_DB_MAX : VOLUME_DB_MIN, share));
    }

    private void FinishMusicFade()
    {
        _isMusicFading = false;
        Settle(_asMusic1, _asMusic2, MIXER_PARAM_VOL_MUSIC1, _currentMusicState == eMusicState.TRACK1);
        Settle(_asMusic2, _asMusic1, MIXER_PARAM_VOL_MUSIC2, _currentMusicState == eMusicState.TRACK2);
        // Goes on only after a fade-out, and only if a piece was still noted, so silence is
        // reported once even if FadeMusicOut is called again.
        if (_currentMusicState != eMusicState.NONE || _currentMusicInfo is null)
            return;
        _currentMusicInfo = null;
        _OnMusicInfoChanged.Raise(null);
    }

    /// <summary>A piece takes some 25 MB: when it has ended, its memory is given back.</summary>
    private void Settle(AudioSource source, AudioSource other, string level, bool isCurrent)
    {
        _mixerProject!.SetLevel(level, isCurrent ? VOLUME_DB_MAX : VOLUME_DB_MIN);
        if (isCurrent)
            return;
        source.Stop();
        // After a retrigger both sources can hold the same clip, and releasing it would take it
        // from the one that still plays. If neither is current, the first call only clears its own
        // reference, and the second then releases the clip.
        if (!ReferenceEquals(source.Clip, other.Clip))
            source.Clip?.Release();
        source.Clip = null;
    }
}
