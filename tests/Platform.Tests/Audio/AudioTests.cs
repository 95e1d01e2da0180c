/*
 * Checks what the mixer makes of playing sources by reading its output, without a sound device.
 * The tests build sources from generated clips, move the game on with World.Step and pull sound
 * out with AudioSystem.Mix.Render. These are separate clocks: a change to a source or a level is
 * followed by a step before the output is measured again. The world and the mix are static, so the
 * constructor resets them before it registers an AudioSystem, and Dispose resets them for whoever
 * runs next.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Tests.Audio;

public sealed class AudioTests : IDisposable
{
    public AudioTests()
    {
        StaticState.Reset();
        World.AddSystem(new AudioSystem());
    }

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void Without_a_device_a_clip_still_ends_after_its_length_and_a_loop_goes_on()
    {
        var shot = Source(Tone(0.5f, 1));
        var loop = Source(Tone(0.5f, 1));
        loop.IsLooping = true;
        shot.Play();
        loop.Play();

        // Half a second is 30 steps of 1/60 s. After 25 steps (0.42 s) the clip still runs; after
        // 35 (0.58 s) the single shot is over and the loop stands at about 0.08 s in its second
        // round.
        Step(25);
        Assert.True(shot.IsPlaying);
        Step(10);

        Assert.False(shot.IsPlaying);
        Assert.True(loop.IsPlaying);
        Assert.InRange(loop.Time, 0.05f, 0.11f);
    }

    [Fact]
    public void Groups_scale_what_is_below_them_and_silence_is_silent()
    {
        var mixer = new AudioMixer();
        var master = mixer.Add("Master");
        var effects = mixer.Add("Effects", master, -6);
        var source = Source(Tone(1, 0.5f));
        source.Group = effects;
        source.Play();

        // Minus 6 decibels is a factor of 10^(-6/20), about 0.501, so a tone with a peak of 0.5
        // comes out at 0.25.
        Assert.Equal(0.25f, Peak(), 2);
        mixer.SetLevel("Master", -80);
        Step(1);
        // Thrown away, so that exact silence is asked only of the buffer after the first one
        // rendered with the new level.
        Peak();
        // Taken as plain decibels, -80 would still leave a factor of 0.0001. The exact zero shows
        // that this level counts as silence.
        Assert.Equal(0, Peak());
        Assert.Equal(-80, mixer.GetLevel("Master"));
    }

    [Fact]
    public void Many_loud_sounds_together_stay_below_full_scale()
    {
        for (int i = 0; i < 12; i++)
            Source(Tone(1, 0.9f)).Play();
        float peak = Peak();
        // Twelve equal tones in step would add up to 10.8. The lower bound shows that the mix is
        // held down and not muted.
        Assert.InRange(peak, 0.5f, 0.9f);
    }

    [Fact]
    public void A_sound_to_the_right_is_louder_there_and_softer_from_afar()
    {
        new SceneObject("ears").Add<AudioListener>();
        var source = Source(Tone(1, 0.5f));
        source.SpatialBlend = 1;
        source.Transform.Position = new Vector3(4, 0, 0);
        source.Play();
        var (left, right) = Peaks();
        Assert.True(right > left * 2, $"{left} {right}");

        source.Transform.Position = new Vector3(40, 0, 0);
        // The step lets the new position reach the mix, and the Peaks call after it discards the
        // buffer in which the loudness changes over.
        Step(1);
        Peaks();
        Assert.True(Peaks().Right < right / 5);
    }

    /// <summary>
    /// The pitches fit 900 / (900 + speed - speedOfEars): 900 / 600 = 1.5, 900 / 1000 = 0.9 and 900
    /// / 800 = 1.125. Equal speeds cancel out, and a level of 0 turns the effect off.
    /// </summary>
    [Theory]
    [InlineData(-300, 0, 1, 1.5f)]
    [InlineData(100, 0, 1, 0.9f)]
    [InlineData(0, 100, 1, 1.125f)]
    [InlineData(100, 100, 1, 1)]
    [InlineData(-300, 0, 0, 1)]
    public void What_comes_nearer_sounds_higher(float speed, float speedOfEars, float level, float pitch)
    {
        new SceneObject("ears").Add<AudioListener>().Velocity = new Vector3(speedOfEars, 0, 0);
        var source = Source(Tone(5, 0.5f));
        (source.SpatialBlend, source.DopplerLevel, source.Velocity) = (1, level, new Vector3(speed, 0, 0));
        source.Transform.Position = new Vector3(50, 0, 0);
        source.Play();
        Step(60);
        // After 60 steps one second has passed, so the place in the clip equals the pitch. The
        // clip lasts 5 s and can't end before that.
        Assert.Equal(pitch, source.Time, 0.03f);
    }

    [Fact]
    public void What_is_all_around_is_heard_alike_on_both_sides()
    {
        new SceneObject("ears").Add<AudioListener>();
        var source = Source(Tone(1, 0.5f));
        (source.SpatialBlend, source.Spread) = (1, 180);
        // To the right of the ears, where a source without spread would be louder on that side.
        source.Transform.Position = new Vector3(1, 0, 0);
        source.Play();
        var (left, right) = Peaks();
        Assert.Equal(left, right, 0.001f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.7f)]
    [InlineData(1.9f)]
    public void A_sound_in_a_file_is_heard_as_one_in_memory_also_when_it_starts_again_and_the_file_has_gone(float pitch)
    {
        var random = new Random(1);
        short[] samples =
        [
            .. Enumerable.Range(0, 5 * AudioClip.Rate).Select(_ => (short)random.Next(short.MinValue / 2, short.MaxValue / 2)),
        ];
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, MemoryMarshal.AsBytes(samples.AsSpan()));
        float[] expected = Play(new AudioSamples(samples, channels: 2));
        var fromFile = new AudioSamples(file, channels: 2);
        // Deleted after the samples were made but before they are played, so playing must not
        // depend on the path still being there.
        File.Delete(file);
        Assert.Equal(expected, Play(fromFile));

        float[] Play(AudioSamples played)
        {
            // Clears away the source of the run before, which would otherwise sound along with
            // this one.
            StaticState.Reset();
            var clip = new AudioClip("noise", () => played);
            clip.Prepare().Wait();
            var source = Source(clip);
            (source.IsLooping, source.Pitch) = (true, pitch);
            source.Play();
            source.Time = 1.2f;
            // Two channels make this 4 s of sound, while the clip lasts 2.5 s. Even at pitch 0.7
            // the playing gets from 1.2 s to 4 s and so passes the end and starts again.
            var heard = new float[8 * AudioClip.Rate];
            for (int i = 0; i < heard.Length; i += 1000)
                AudioSystem.Mix.Render(heard.AsSpan(i, 1000));
            return heard;
        }
    }

    private static void Step(int frames)
    {
        for (int i = 0; i < frames; i++)
            World.Step(1 / 60f);
    }

    private static float Peak()
    {
        var (left, right) = Peaks();
        return Math.Max(left, right);
    }

    /// <summary>
    /// Renders 2400 pairs of left and right and returns the peak of each side, leaving out the
    /// first 200 pairs so that a beginning or a change of level doesn't count. Rendering moves the
    /// sound on, so two calls hear two successive stretches.
    /// </summary>
    private static (float Left, float Right) Peaks()
    {
        var buffer = new float[4800];
        AudioSystem.Mix.Render(buffer);
        var heard = buffer.Chunk(2).Skip(200).ToArray();
        return (heard.Max(frame => Math.Abs(frame[0])), heard.Max(frame => Math.Abs(frame[1])));
    }

    private static AudioSource Source(AudioClip clip)
    {
        var source = new SceneObject("source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    /// <summary>
    /// Makes a mono sine of 440 Hz whose peak is the given level of the 16-bit range, and waits
    /// until the clip is prepared, so that a test can play it at once.
    /// </summary>
    private static AudioClip Tone(float seconds, float level)
    {
        var samples = new short[(int)(seconds * AudioClip.Rate)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(MathF.Sin(i * 440 * MathF.Tau / AudioClip.Rate) * level * 32767);
        var clip = new AudioClip("tone", () => new AudioSamples(samples, 1));
        clip.Prepare().Wait();
        return clip;
    }
}
