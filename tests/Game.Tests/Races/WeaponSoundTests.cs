/*
 * Fires weapons in a simulated race and checks which sound groups play at chosen moments. The base
 * class supplies the host, the armed ship and its rival; Loops and Playing turn the sources in the
 * world into a set of group names to compare.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Races;

public sealed class WeaponSoundTests : ArmedRaceTest
{
    public WeaponSoundTests() => Host.AddSound();

    [Fact]
    public void Nothing_hums_on_when_the_race_is_left()
    {
        var ship = RaceWith(WeaponType.MISSILE);
        ship.Weapon!.FireTap(null);
        ship.ChangeSpeed(SpeedModifierType.Shockwave, 0.8f, 10);
        Host.Advance(0.1);
        // Only these two loops are required here; others may play too. They prove that there was
        // something to silence before the scene changes.
        Assert.Superset(new HashSet<string> { "MISSILE_FLIGHT", "SHOCK_LOOP" }, Loops());
        Scenes.Register("Empty", static () => { });
        Scenes.Load("Empty");
        Host.Advance(0.1);
        Assert.Empty(Loops());
    }

    [Fact]
    public void The_rumble_of_a_quake_comes_up_and_dies_away_with_its_wave()
    {
        RaceWith(WeaponType.QUAKE).Weapon!.FireTap(null);
        var rumble = World.FindAll<SoundSource>().Single(source => source.Effect?.SoundGroupName == "QUAKE_LOOP").Get<AudioSource>()!;
        // The source exists as soon as the quake is fired, but at volume zero. After 3.4 seconds
        // it still plays at no more than a quarter of the volume measured at 1.75, and by 3.6 it
        // has stopped.
        Assert.Equal(0, rumble.Volume);
        Host.Advance(1.75);
        float loudest = rumble.Volume;
        Host.Advance(1.65);
        Assert.True(rumble.IsPlaying);
        Assert.InRange(rumble.Volume, 0.001f, loudest / 4);
        Host.Advance(0.2);
        Assert.False(rumble.IsPlaying);
    }

    [Fact]
    public void The_speaker_warns_a_player_whom_a_leech_reaches()
    {
        RaceWith(WeaponType.NONE);
        var rival = Rival;
        rival.AttachWeapon(WeaponType.LEECH, 5, isPilotToFire: false);
        Assert.True(Host.AdvanceUntil(() => rival.Weapon!.FireTap(null), 15));
        Assert.DoesNotContain("VO_ENERGY_CRITICAL", Playing());
        Host.Advance(0.8);
        Assert.Contains("VO_ENERGY_CRITICAL", Playing());
    }

    private static HashSet<string> Loops() => Playing(static source => source.IsLooping);

    /// <summary>
    /// Without a predicate the comparison is null != false, which is true, so the playing sources
    /// all count. Sources of one group merge into one name.
    /// </summary>
    private static HashSet<string> Playing(Predicate<AudioSource>? which = null) =>
        [
            .. World
                .FindAll<SoundSource>()
                .Where(sound => sound.Get<AudioSource>() is { IsPlaying: true } source && which?.Invoke(source) != false)
                .Select(static sound => sound.Effect!.SoundGroupName),
        ];
}
