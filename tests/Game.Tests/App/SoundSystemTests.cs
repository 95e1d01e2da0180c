/*
 * Checks the volumes, effects, music and listener of SoundSystem on a headless host, whose time
 * the tests move on with Frame and Advance. The constructor adds the sound system and runs one
 * frame before each test. Group levels are read from the mixer in decibels, and Decibels turns an
 * expected share into that scale, so 1 becomes 0 and 0.5 about -6. The Play methods hand back the
 * source, whose time, pitch and state show what became of a sound.
 */
using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.App;

public sealed class SoundSystemTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly SoundSystem _system;

    public SoundSystemTests()
    {
        _system = _host.AddSound();
        _host.Frame();
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Player_volumes_multiply_with_everything_that_holds_a_group_down()
    {
        _system.SetVolumeLevel(SoundSystem.Group.SfxGame, 0.5f);
        var handle = _system.AddVolumeMultiplier(SoundSystem.Group.SfxGame, 0.5f);
        _system.AddVolumeMultiplier(SoundSystem.Group.SfxGame, 0.5f);
        // The player's volume and both multipliers make 0.125, about -18 decibels. Without the
        // first multiplier 0.25 is left, about -12.
        Assert.Equal(Decibels(0.5f * 0.5f * 0.5f), LevelOfGame, 2);

        _system.MuteGroup(SoundSystem.Group.SfxGame, true);
        Assert.Equal(SoundSystem.VolumeDbMin, LevelOfGame);
        _system.MuteGroup(SoundSystem.Group.SfxGame, false);
        // Only the share behind this handle goes. The other multiplier was added without keeping
        // its handle and still counts.
        _system.RemoveVolumeMultiplier(SoundSystem.Group.SfxGame, handle);
        Assert.Equal(Decibels(0.5f * 0.5f), LevelOfGame, 2);
    }

    [Fact]
    public void A_dip_goes_down_stays_and_comes_back()
    {
        _system.DipVolume(SoundSystem.Group.SfxGame, 0.3f, 0.1f, 0.5f, 0.4f);
        // The attack ends at 0.1 s, the hold at 0.6 s and the release at 1.0 s. So 0.3 s lies
        // within the hold, and 1.2 s is past the end.
        _host.Advance(0.3);
        Assert.Equal(Decibels(0.3f), LevelOfGame, 1);
        _host.Advance(0.9);
        Assert.Equal(0, LevelOfGame, 2);
    }

    [Fact]
    public void However_many_hold_a_group_down_each_lets_go_of_its_own_share()
    {
        // The second round has to begin at 0 decibels again, so a share left over from the first
        // would show.
        for (int round = 0; round < 2; round++)
        {
            var handles = Array.ConvertAll(new int[25], _ => _system.AddVolumeMultiplier(SoundSystem.Group.SfxGame, 0.9f, 0.1f));
            _host.Advance(0.2);
            // 0.9 to the power of 25 is about 0.07, or -22.9 decibels. Waiting 0.2 s lets each
            // fade of 0.1 s end.
            Assert.Equal(Decibels(MathF.Pow(0.9f, 25)), LevelOfGame, 2);
            foreach (var handle in handles[1..])
                _system.RemoveVolumeMultiplier(SoundSystem.Group.SfxGame, handle, 0.1f);
            _host.Advance(0.2);
            Assert.Equal(Decibels(0.9f), LevelOfGame, 2);
            _system.RemoveVolumeMultiplier(SoundSystem.Group.SfxGame, handles[0]);
            Assert.Equal(0, LevelOfGame, 2);
        }
    }

    [Fact]
    public void Nobody_holds_a_group_down_any_more_when_all_have_to_let_go()
    {
        _system.AddVolumeMultiplier(SoundSystem.Group.SfxGame, 0, crossfadeDuration: 0.2f);
        _system.DipVolume(SoundSystem.Group.SfxGame, 0.3f, attack: 0, hold: 0.1f, release: 0.5f);
        var music = _system.AddVolumeMultiplier(SoundSystem.Group.MusicMaster, 0.5f, crossfadeDuration: 0.2f);
        _host.Advance(0.1);
        // The multiplier is only halfway through its fade of 0.2 s here. Its fade and the dip must
        // both stop, or they would pull the level down again during the next second. The music
        // group keeps its own share.
        _system.RemoveAllVolumeMultipliers(SoundSystem.Group.SfxGame);
        _host.Advance(1);
        Assert.Equal((0, 0.5f), (LevelOfGame, music.Volume));
    }

    [Fact]
    public void The_game_is_softer_until_the_last_of_several_lines_is_spoken()
    {
        _system.PlayOneShotSFX("VO_WARNING");
        // The second line begins while the first may still hold the group down. The group must
        // stay at half, about -6 decibels, until both are over.
        _system.PlayOneShotSFX("VO_WARNING", delay: 0.4f);
        _host.Advance(0.3);
        Assert.Equal(Decibels(0.5f), LevelOfGame, 2);
        Assert.True(_host.AdvanceUntil(() => !_system.PlayingSFX.Any()));
        // Right after the last line the level has hardly begun to rise, so it is still close to
        // -6. Half a second later it is back at 0.
        Assert.InRange(LevelOfGame, -6.1f, -5);
        _host.Advance(0.5);
        Assert.Equal(0, LevelOfGame, 2);
    }

    [Fact]
    public void A_scene_change_ends_the_fade_of_effects_but_not_the_players_mute()
    {
        _system.SetVolumeLevel(SoundSystem.Group.SfxGame, 0.5f);
        _system.FadeGameSFXOut(0);
        Assert.Equal(SoundSystem.VolumeDbMin, LevelOfGame);
        Scenes.SetActive(Scenes.Create("other"));
        // The scene change lifts the fade, and the player's 0.5 remains, about -6 decibels.
        Assert.Equal(Decibels(0.5f), LevelOfGame, 2);
    }

    [Fact]
    public void A_second_fade_of_effects_goes_on_where_the_first_one_ended()
    {
        _system.FadeGameSFXOut(0.5f);
        _host.Advance(0.4);
        float level = LevelOfGame;
        _system.FadeGameSFXOut(1);
        _host.Advance(0.1);
        // The second fade goes on from the level reached after 0.4 s. Had it begun at full volume,
        // the level would have jumped above that.
        Assert.InRange(LevelOfGame, -80, level);
        _host.Advance(1);
        _system.FadeGameSFXOut(1);
        _host.Advance(0.1);
        // The effects are already silent, so a third fade must not make them heard again at its
        // start.
        Assert.Equal(SoundSystem.VolumeDbMin, LevelOfGame);
    }

    [Fact]
    public void The_ears_are_where_the_camera_is()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, 900);
        _host.Frame();

        // The camera stands at 900, which is 100 away from the point at 1000.
        Assert.Equal(100, Vector3.Distance(new Vector3(0, 0, 1000), _system.ListenerPosition), 0.1f);
    }

    [Fact]
    public void The_ears_stay_where_their_target_was_destroyed_until_the_next_scene()
    {
        new SceneObject("Camera").Add<Camera>();
        var ship = new SceneObject("Ship");
        ship.Transform.Position = new Vector3(0, 0, 500);
        SoundSystem.ListenerTarget = ship.Transform;
        _host.Frame();
        ship.Destroy();
        _host.Advance(0.1);
        // The target is gone, but its last position stays in use. The new scene lets go of it, and
        // Z returns to 0.
        Assert.Equal(500, _system.ListenerPosition.Z);

        Scenes.SetActive(Scenes.Create("other"));
        _host.Frame();
        Assert.Equal(0, _system.ListenerPosition.Z);
    }

    [Theory]
    [InlineData("switched off")]
    [InlineData("removed")]
    [InlineData("destroyed")]
    public void Ears_that_count_more_hear_until_they_are(string gone)
    {
        var own = _system.GetInChildren<AudioListener>()!;
        AddEars(priority: 0);
        // Priority 0 is not enough to switch off the system's own listener, but priority 1 is.
        Assert.True(own.IsEnabled);
        var better = AddEars(priority: 1);
        Assert.Equal((false, true), (own.IsEnabled, better.Get<AudioListener>()!.IsEnabled));

        if (gone == "switched off")
            better.IsEnabled = false;
        else if (gone == "removed")
            better.Destroy();
        else
            better.Object.Destroy();
        _host.Frame();
        Assert.True(own.IsEnabled);

        static AudioListenerPriority AddEars(int priority)
        {
            var ears = new SceneObject("Ears");
            // The object stays inactive until its priority is set, so the listener does not come
            // into play with an unset rank.
            ears.SetActive(false);
            ears.Add<AudioListener>();
            var rank = ears.Add<AudioListenerPriority>();
            rank.Priority = priority;
            ears.SetActive(true);
            return rank;
        }
    }

    /// <summary>There is no sound here, so the speed of the source tells the pitch.</summary>
    [Fact]
    public void What_flies_away_sounds_lower_and_the_shot_that_it_left_behind_does_not()
    {
        var missile = new SceneObject("Missile").Transform;
        var flight = _system.PlayLoopingSFX("MISSILE_FLIGHT", missile)!;
        // The shot is given a position and stays there, while the flight is given the transform
        // and moves along with it.
        var shot = _system.PlayOneShotSFX("MISSILE", missile.Position)!;
        for (int frame = 0; frame < 30; frame++)
        {
            _host.Frame();
            missile.Position += new Vector3(0, 0, 300 * Clock.Delta);
        }
        // A source played at a lower pitch gets through its clip more slowly. After the same 30
        // frames the flight has come three quarters as far as the shot.
        Assert.Equal(0.75f, flight.Time / shot.Time, 0.03f);
    }

    [Fact]
    public void Music_fades_over_and_ends_in_silence()
    {
        var told = new List<string?>();
        SoundSystem.MusicChanged += info => told.Add(info?.MusicGroupName);
        _system.PlayMusic("MUSIC_MERGE_SLOW_ORBIT");
        // Asking for the piece that is already playing is not announced, so its name appears once
        // in the list below.
        _system.PlayMusic("MUSIC_MERGE_SLOW_ORBIT");
        _system.PlayMusic("MUSIC_RACE_RED_BUTTON", 1);
        _host.Advance(0.5);
        // Halfway through the crossfade of 1 s the first player is between silence and full level.
        // After 1.1 s it is silent and the second is at 0.
        Assert.InRange(_system.MixerProject!.GetLevel("Music1Volume"), -79, -1);
        _host.Advance(0.6);
        Assert.Equal(SoundSystem.VolumeDbMin, _system.MixerProject.GetLevel("Music1Volume"));
        Assert.Equal(0, _system.MixerProject.GetLevel("Music2Volume"));

        _system.FadeMusicOut(1);
        _host.Advance(0.5);
        // The piece stays current until its fade has ended, and only then are the listeners told
        // null.
        Assert.NotNull(_system.CurrentMusic);
        _host.Advance(0.6);
        Assert.Equal(["MUSIC_MERGE_SLOW_ORBIT", "MUSIC_RACE_RED_BUTTON", null], told);
    }

    [Fact]
    public void Only_the_music_that_is_heard_stays_loaded()
    {
        foreach (string piece in (string[])["MUSIC_MERGE_SLOW_ORBIT", "MUSIC_RACE_RED_BUTTON", "MUSIC_COMIC"])
        {
            _system.PlayMusic(piece, 1);
            _host.Advance(0.3);
        }
        // Each crossfade takes 1 s, but a new piece comes every 0.3 s. The oldest is let go before
        // its fade would have ended, and just the last two stay loaded.
        Assert.Equal(["MUSIC_COMIC", "MUSIC_RACE_RED_BUTTON"], FindLoaded());
        _system.PlayMusic("MUSIC_COMIC", 1, allowRetrigger: true);
        // Starting the same piece again lets the other one go at once, not only when the fade is
        // over.
        Assert.Equal(["MUSIC_COMIC"], FindLoaded());
        _host.Advance(1.1);
        Assert.Equal(["MUSIC_COMIC"], FindLoaded());
        _system.FadeMusicOut(0);
        Assert.Empty(FindLoaded());

        static IEnumerable<string> FindLoaded() =>
            AssetLibrary.NamesOf<AudioClip>().Where(static name => AssetLibrary.GetLoaded<AudioClip>(name) is not null).Order();
    }

    [Fact]
    public void Stopping_temporary_music_before_it_began_leaves_the_old_piece_and_the_effects()
    {
        _system.PlayMusic("MUSIC_MERGE_SLOW_ORBIT");
        InterruptingMusic.PlayTempMusic("MUSIC_COMIC", 1);
        _host.Advance(0.5);
        // The temporary piece is stopped 0.5 s into its fade of 1 s, before it took over. The old
        // piece stays current, and the effects return to full level.
        InterruptingMusic.StopTempMusic(1);
        _host.Advance(3);
        Assert.Equal("MUSIC_MERGE_SLOW_ORBIT", _system.CurrentMusic?.MusicGroupName);
        Assert.Equal(0, LevelOfGame, 2);
    }

    [Fact]
    public void Music_that_was_interrupted_begins_anew()
    {
        _system.PlayMusic("MUSIC_MERGE_SLOW_ORBIT");
        _host.Advance(20);
        InterruptingMusic.PlayTempMusic("MUSIC_COMIC", 0.3f);
        _host.Advance(5);
        InterruptingMusic.StopTempMusic(0.3f);
        _host.Advance(1.3);
        Assert.Equal("MUSIC_MERGE_SLOW_ORBIT", _system.CurrentMusic?.MusicGroupName);
        // The piece had played for 20 s before. Of the last 1.3 s the fade takes 0.3, so a time
        // near 1 shows that it began anew.
        Assert.InRange(
            _system.Object.GetAllInChildren<AudioSource>().Single(static source => source is { IsLooping: true, IsPlaying: true }).Time,
            0.9f,
            1.1f
        );
    }

    [Fact]
    public void When_all_sources_are_busy_the_more_important_sound_wins()
    {
        // The delay of 5 s keeps each source taken while nothing plays yet, so the pool is full
        // for the calls that follow.
        for (int i = 0; i < _system.OneShotPoolSize; i++)
            Assert.NotNull(_system.PlayOneShotSFX("GUI_FORWARD", delay: 5));
        Assert.Null(_system.PlayOneShotSFX("GUI_BACK"));
        Assert.NotNull(_system.PlayOneShotSFX("VO_PREPARE_TO_RACE"));
    }

    [Fact]
    public void A_delayed_effect_starts_late_tells_its_end_and_frees_its_source()
    {
        int ended = 0;
        var source = _system.PlayOneShotSFX("GUI_FORWARD", 0.5f, _ => ended++)!;
        _host.Advance(0.4);
        Assert.False(source.IsPlaying);
        Assert.True(_host.AdvanceUntil(() => source.IsPlaying, 1));
        Assert.True(_host.AdvanceUntil(() => ended == 1, 5));
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_sound_stopped_before_it_began_never_starts()
    {
        int ended = 0;
        var source = _system.PlayOneShotSFX("GUI_FORWARD", 1, _ => ended++);
        _system.StopLoopingAudioByAudioSource(source);
        _host.Advance(2);
        // Stopping a sound that still waits for its delay reports its end once, though it never
        // played.
        Assert.Equal(1, ended);
        Assert.False(source!.IsPlaying);
    }

    [Fact]
    public void A_repeated_sound_can_change_the_one_that_plays()
    {
        var higher = new SoundOrder { Repeat = SoundRepeat.Higher };
        var coin = _system.PlayOneShotSFX("GUI_EARNCOIN", higher)!;
        _host.Frame();
        Assert.Same(coin, _system.PlayOneShotSFX("GUI_EARNCOIN", higher));
        // The repeat keeps the source and its place in the clip and raises the pitch by 0.1.
        // Twelve more make 1.1 + 1.2 = 2.3.
        Assert.Equal(1.1f, coin.Pitch);
        Assert.True(coin.Time > 0);
        for (int i = 0; i < 12; i++)
            _system.PlayOneShotSFX("GUI_EARNCOIN", higher);
        Assert.Equal(2.3f, coin.Pitch, 0.001f);
        var onlyHigher = new SoundOrder { Repeat = SoundRepeat.Higher | SoundRepeat.OnlyIfPlaying };
        // Neither of these sounds is playing, so there is nothing to raise. Null comes back, and
        // no error is reported.
        Assert.Null(_system.PlayOneShotSFX("GUI_FORWARD", onlyHigher));
        Assert.Null(_system.PlayLoopingSFX("MAG_LOCK", onlyHigher));
        _host.AssertNoErrors();

        Assert.Same(coin, _system.PlayOneShotSFX("GUI_EARNCOIN", new SoundOrder { Repeat = SoundRepeat.Restart }));
        Assert.Equal((0, 1), (coin.Time, coin.Pitch));
        // Without an order the same sound gets a source of its own, even while the first one
        // plays.
        Assert.NotSame(coin, _system.PlayOneShotSFX("GUI_EARNCOIN"));
    }

    [Fact]
    public void Loops_stop_by_whatever_they_have_in_common()
    {
        var ship = new SceneObject("ship").Transform;
        var hum = _system.PlayLoopingSFX("MAG_LOCK", ship)!;
        var late = _system.PlayLoopingSFX(
            "SHOCK_LOOP",
            new SoundOrder
            {
                FollowTarget = ship,
                Delay = 1,
                Tag = "weapon",
            }
        )!;
        var other = _system.PlayLoopingSFX("MAG_LOCK")!;
        Assert.Same(late, _system.PlayingSFX.Single(sound => sound.Tag == "weapon").Source);

        // This must also reach the loop that still waits for its delay of 1 s, or it would be
        // playing after 2 s. The third loop follows nothing and goes on.
        _system.StopAllLoopingAudio(sound => sound.FollowTarget == ship);
        _host.Advance(2);

        Assert.Equal([false, false, true], new[] { hum, late, other }.Select(source => source.IsPlaying));
    }

    private float LevelOfGame => _system.MixerProject!.GetLevel("SFXGameVolume");

    /// <summary>The level at which a group has this share of its loudness.</summary>
    private static float Decibels(float share) => 20 * MathF.Log10(share);
}
