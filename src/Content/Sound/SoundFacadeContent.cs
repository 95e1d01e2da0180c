using Quennarvolt.Content.Sound.Kit;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Curve = Quennarvolt.Platform.Mathematics.Curve;

namespace Quennarvolt.Content.Sound;

/// <summary>The sound service as it ships: its mixer, and every effect and piece of music under its id.</summary>
public static class SoundFacadeContent
{
    private static readonly AudioSourceSettingsAsset InWorld = new()
    {
        Name = "InWorld",
        _data = new SoundFacadeSoundEffectInfo.AudioSourceSettings
        {
            _spacialBlend = 1,
            _volumeRolloff = AudioRolloff.Custom,
            _maxDistance = 420,
            _customRolloffCurve = new Curve(new Platform.Mathematics.CurveKey(0, 1), new Platform.Mathematics.CurveKey(0.05f, 1, 0, -3), new Platform.Mathematics.CurveKey(0.3f, 0.35f, -0.9f, -0.9f), new Platform.Mathematics.CurveKey(1, 0)),
        },
    };

    public static SoundFacade Build(string name)
    {
        var facade = new SceneObject(name).Add<SoundFacade>();
        var mixer = new AudioMixer();
        var master = mixer.Add(SoundFacade.MIXER_PARAM_VOL_MASTER);
        var music = mixer.Add(SoundFacade.MIXER_PARAM_VOL_MUSIC_MASTER, master);
        // The players' volumes count from full; what ships quieter is a little quieter below them.
        var musicMix = mixer.Add("MusicMix", music, -7.5f);
        var effects = mixer.Add(SoundFacade.MIXER_PARAM_VOL_SFX_MASTER, master);
        var gui = mixer.Add(SoundFacade.MIXER_PARAM_VOL_SFX_GUI, effects);
        var game = mixer.Add("GameMix", mixer.Add(SoundFacade.MIXER_PARAM_VOL_SFX_GAME, effects), -2);

        // Each of the ships on a merge track hums and whistles, and rewards rattle in by the dozen.
        facade._oneShotPoolSize = 96;
        facade._loopingPoolSize = 48;
        facade._mixerProject = mixer;
        facade._mixerGroupMusicTrack1 = mixer.Add(SoundFacade.MIXER_PARAM_VOL_MUSIC1, musicMix);
        facade._mixerGroupMusicTrack2 = mixer.Add(SoundFacade.MIXER_PARAM_VOL_MUSIC2, musicMix);
        facade._soundEffectGroups = [.. Bank.Sounds.Select(entry => Effect(entry.Key, entry.Value.Family, gui, game))];
        facade._music = [.. Bank.Music.Select(Music)];
        if (Platform.Rendering.Screen.IsWatched)
            _ = SoundLibrary.PrepareAll();
        return facade;
    }

    /// <summary>What is heard from a point in the world belongs to the game, all else to the interface.</summary>
    private static SoundFacadeSoundEffectInfo Effect(string id, Family family, MixerGroup gui, MixerGroup game)
    {
        bool isInWorld = family.Mono && family != Family.Voice;
        return new SoundFacadeSoundEffectInfo
        {
            _soundGroupName = id,
            _audioClips = SoundLibrary.ClipsOf(id),
            _mixerGroup = isInWorld || family == Family.Ambience ? game : gui,
            _poolPriority = family.Priority,
            _audioSourceSettings = isInWorld ? InWorld : null,
        };
    }

    private static SoundFacadeMusicInfo Music(Piece piece) =>
        new()
        {
            musicGroupName = piece.Id,
            audioClips = [SoundLibrary.MusicOf(piece.Id)],
            _trackTitleNode = piece.TextKey + "/TITLE",
            _trackArtistNode = piece.TextKey + "/ARTIST",
        };
}
