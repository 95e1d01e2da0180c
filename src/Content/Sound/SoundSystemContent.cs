using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Sound;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.Content.Sound;

/// <summary>The sound service as it ships: its mixer, and every effect and piece of music under its id.</summary>
public static class SoundSystemContent
{
    private static readonly AudioSourceSettingsAsset FliesPast = InWorld(nameof(FliesPast), dopplerLevel: 1);

    /// <summary>The sound of a shot stays where it was fired, but belongs to a ship that flies on.</summary>
    private static readonly AudioSourceSettingsAsset StaysBehind = InWorld(nameof(StaysBehind), dopplerLevel: 0);

    /// <summary>The crowd stands along both sides of the finish, so it is equally loud wherever the race is watched from.</summary>
    private static readonly AudioSourceSettingsAsset Crowd = new()
    {
        Name = "Crowd",
        Data = new SoundEffect.AudioSourceSettings
        {
            SpatialBlend = 1,
            DopplerLevel = 0,
            Spread = 120,
            MinDistance = float.MaxValue,
        },
    };

    public static SoundSystem Build(string name)
    {
        var system = new SceneObject(name).Add<SoundSystem>();
        var mixer = new AudioMixer();
        var master = mixer.Add(SoundSystem.MixerParamVolMaster);
        var music = mixer.Add(SoundSystem.MixerParamVolMusicMaster, master);
        // The players' volumes count from full. These levels lie a little below them.
        var musicMix = mixer.Add("MusicMix", music, -7.5f);
        var effects = mixer.Add(SoundSystem.MixerParamVolSfxMaster, master);
        var gui = mixer.Add(SoundSystem.MixerParamVolSfxGui, effects);
        var game = mixer.Add("GameMix", mixer.Add(SoundSystem.MixerParamVolSfxGame, effects), -2);

        // Many voices are needed, as each ship on a merge track hums and whistles.
        system.OneShotPoolSize = 96;
        system.LoopingPoolSize = 128;
        system.MixerProject = mixer;
        system.MixerGroupMusicTrack1 = mixer.Add(SoundSystem.MixerParamVolMusic1, musicMix);
        system.MixerGroupMusicTrack2 = mixer.Add(SoundSystem.MixerParamVolMusic2, musicMix);
        system.MixerGroupGui = gui;
        system.SoundEffectGroups = [.. Bank.Sounds.Select(entry => Effect(entry.Key, entry.Value.Family, gui, game))];
        SoundLibrary.RegisterMusic();
        system.Music = [.. Bank.Music.Select(Music)];
        return system;
    }

    /// <summary>
    /// Information about an effect. Sounds from a point in the world belong to the game's mixer group, all others to the interface's.
    /// </summary>
    private static SoundEffect Effect(string id, Family family, MixerGroup gui, MixerGroup game)
    {
        bool isInWorld = family.Mono && family != Family.Voice;
        return new SoundEffect
        {
            SoundGroupName = id,
            AudioClips = SoundLibrary.ClipsOf(id),
            MixerGroup = isInWorld || family == Family.Ambience ? game : gui,
            PoolPriority = family.Priority,
            IsSpoken = family == Family.Voice,
            AudioSourceSettingsAsset =
                isInWorld && family.FliesPast ? FliesPast
                : isInWorld ? StaysBehind
                : id == SoundGroups.CrowdCheerLoop ? Crowd
                : null,
        };
    }

    private static AudioSourceSettingsAsset InWorld(string name, float dopplerLevel) =>
        new()
        {
            Name = name,
            Data = new SoundEffect.AudioSourceSettings
            {
                SpatialBlend = 1,
                DopplerLevel = dopplerLevel,
                VolumeRolloff = AudioRolloff.Custom,
                MaxDistance = 420,
                CustomRolloffCurve = new Curve(new(0, 1), new(0.05f, 1, 0, -3), new(0.3f, 0.35f, -0.9f, -0.9f), new(1, 0)),
            },
        };

    private static PieceOfMusic Music(Piece piece) =>
        new()
        {
            MusicGroupName = piece.Id,
            ResourceLoadedAudioClips = [piece.Id],
            TrackTitleNode = piece.TextKey + "/TITLE",
            TrackArtistNode = piece.TextKey + "/ARTIST",
        };
}
