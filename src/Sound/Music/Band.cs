/*
 * Builds the sound of a single note as a new SoundBuffer, by chaining sources, filters, drive and
 * level. The instruments share one signature (pitch, seconds, strength, bright), so the pieces can
 * hand any of them to a Musician; an instrument that has no use for a value still takes it. Drums
 * and struck sounds have a fixed length, while basses, chords and held voices make a buffer longer
 * than seconds so that the fall after the note fits. The order in a chain matters, because a
 * filter or Drive works on what was added before it. The cymbals go through Metal and share its
 * table of ratios, which is only read.
 */
using Quennarvolt.Sound.Kit;
using static Quennarvolt.Sound.Kit.Envelopes;

namespace Quennarvolt.Sound.Music;

/// <summary>The instruments of all pieces.</summary>
internal static class Band
{
    // Drums. `strength` also changes their colour, as on a real drum.

    public static SoundBuffer Kick(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(0.34f)
            .Tone(Wave.Sine, Glide(pitch * 4.2f, pitch, 0.09f), Hit(0.0008f, 0.42f))
            .Drive(1.6f)
            .Add(SoundBuffer.Make(0.02f).Noise(Hit(0.0002f, 0.012f)).Low(5000), gain: 0.35f * bright)
            .Trim()
            .Scale(0.9f * strength);

    /// <summary>
    /// Softer than Kick because it has no click and no Drive, a slower attack and a smaller drop in
    /// pitch: at 49 the glide starts from 117.6, where Kick would start from 205.8. The strength
    /// reaches only the last Scale, so a weak hit is quieter but has the same colour.
    /// </summary>
    public static SoundBuffer SoftKick(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(0.4f)
            .Tone(Wave.Sine, Glide(pitch * 2.4f, pitch, 0.08f), Hit(0.003f, 0.5f))
            .Low(1200)
            .Trim()
            .Scale(0.9f * strength);

    /// <summary>
    /// High and Low stand before the two Tone calls, so they shape the noise and leave the drum's
    /// body alone. The strength scales the noise before Drive and the whole sound after Trim. At
    /// 0.5 the noise goes in at half level while the tones still go in at 0.9 and 0.5, so a weak
    /// hit has more body and less rattle.
    /// </summary>
    public static SoundBuffer Snare(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(0.32f)
            .Noise(Hit(0.0005f, 0.26f) * strength, 5)
            .High(1400)
            .Low(9500)
            .Tone(Wave.Triangle, Glide(pitch * 1.6f, pitch, 0.03f), Hit(0.0005f, 0.16f) * 0.9f)
            .Tone(Wave.Sine, pitch * 1.72f, Hit(0.0005f, 0.1f) * 0.5f)
            .Drive(1.5f)
            .Trim()
            .Scale(0.62f * strength);

    /// <summary>
    /// The level makes several hands out of one noise. Below 0.033 s the remainder restarts the
    /// decay every 0.011 s, giving bursts at 0, 0.011 and 0.022 that each fall from 1 to about 0.04
    /// (exp of -3.3). At 0.033 the second branch starts again from 1 and falls more slowly as the
    /// tail. The limit must stay a multiple of 0.011, or the last burst is cut short.
    /// </summary>
    public static SoundBuffer Clap(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(0.35f)
            .Stereo()
            .Noise(Envelope.Of(t => t < 0.033f ? MathF.Exp(-(t % 0.011f) * 300) : MathF.Exp(-(t - 0.033f) * 32)), 9)
            .Band(1500, 0.9f)
            .High(700)
            .Trim()
            .Scale(1.1f * strength);

    /// <summary>
    /// The strength goes only into the last Scale, so here it changes the level and not the colour.
    /// </summary>
    public static SoundBuffer Rim(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer.Make(0.1f).Struck(pitch, Timbre.Lacquer, 0.8f).High(500).Trim().Scale(strength);

    /// <summary>
    /// Ratios to the base pitch. Apart from the first they are not whole numbers, so the partials
    /// do not blend into one clear note, which is what makes the sound metallic. A pitch of 440
    /// gives about 440, 653, 792, 1120, 1157 and 1716.
    /// </summary>
    private static readonly float[] Cymbal = [1, 1.483f, 1.8f, 2.546f, 2.63f, 3.9f];

    /// <summary>
    /// Common body of Hat, OpenHat, Ride and Crash, which add their own High, Trim and Scale. Mind
    /// the order: seconds comes before pitch here, the reverse of the instruments, and as both are
    /// floats the compiler accepts them swapped.
    /// </summary>
    private static SoundBuffer Metal(float seconds, float pitch, Envelope level, int seed)
    {
        var metal = SoundBuffer.Make(seconds);
        // The result of Tone is dropped, so the loop relies on Tone mixing into the buffer itself.
        // The last argument is the fraction left of ratio * 0.37, which differs for each partial:
        // 1 gives 0.37 and 3.9 gives 0.443.
        foreach (float ratio in Cymbal)
            metal.Tone(Wave.Square, pitch * ratio, 0.14f, ratio * 0.37 % 1);
        // Shape comes after the noise so that partials and noise fade together under the caller's
        // level.
        return metal.Noise(0.3f, seed).Shape(level).Low(11500, 0.6f);
    }

    /// <summary>
    /// The strength works twice: it sets the level and also the decay, which is 0.09 at full
    /// strength and 0.07 at 0.5, so a harder hit rings longer.
    /// </summary>
    public static SoundBuffer Hat(float pitch, float seconds, float strength, float bright) =>
        Metal(0.09f, pitch, Hit(0.0004f, 0.05f + 0.04f * strength), 3).High(7500).Trim().Scale(0.5f * strength);

    /// <summary>
    /// Four times as long as Hat, from the same partials. The decay is fixed, so strength changes
    /// only the level.
    /// </summary>
    public static SoundBuffer OpenHat(float pitch, float seconds, float strength, float bright) =>
        Metal(0.36f, pitch, Hit(0.0006f, 0.38f), 4).High(7000).Trim().Scale(0.42f * strength);

    /// <summary>
    /// The struck ping is added after High on purpose. At a pitch of 410 it lies near 2993, below
    /// the 5200 of the filter, which would take most of it away if the two calls changed places.
    /// </summary>
    public static SoundBuffer Ride(float pitch, float seconds, float strength, float bright) =>
        Metal(0.7f, pitch * 1.3f, Hit(0.0006f, 0.8f), 6).High(5200).Struck(pitch * 7.3f, Timbre.Steel, 0.12f).Trim().Scale(0.3f * strength);

    /// <summary>
    /// The pitch is not read, so the pieces can give any Drum value. The three Swell times add up
    /// to 0.093 s, which fits in the 0.12 s made.
    /// </summary>
    public static SoundBuffer Shaker(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer.Make(0.12f).Noise(Swell(0.018f, 0.005f, 0.07f), 8).Band(7200, 0.9f).Trim().Scale(0.55f * strength);

    /// <summary>
    /// Metal never calls Stereo, so it is done here, before Chorus.
    /// </summary>
    public static SoundBuffer Crash(float pitch, float seconds, float strength, float bright) =>
        Metal(2.4f, pitch, Hit(0.001f, 2.6f), 11).Stereo().High(3800).Chorus(0.4f, 0.7f).Trim().Scale(0.4f * strength);

    /// <summary>Air that rises over the whole note and lets go, to lead into a new part.</summary>
    public static SoundBuffer Riser(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds)
            .Stereo()
            .Noise(Envelope.Of(t => MathF.Pow(t / seconds, 2)), 21)
            .Band(Rise(400, 4500, seconds), 1.8f)
            .Saws(Rise(pitch, pitch * 4, seconds), Envelope.Of(t => 0.13f * MathF.Pow(t / seconds, 2)), 5, 30)
            .High(300)
            .Scale(0.5f * strength);

    /// <summary>A deep hit with a long fall, for the first beat of a new part.</summary>
    public static SoundBuffer Boom(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(1.8f)
            .Noise(Hit(0.001f, 1) * 0.6f, 13)
            .Low(Glide(6000, 300, 0.7f))
            .Thump(pitch, 1.6f, 0.7f)
            .Drive(1.7f)
            .Trim()
            .Scale(0.7f * strength);

    // Basses.

    /// <summary>Round and quiet: a sine with a little wood.</summary>
    public static SoundBuffer WarmBass(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.12f)
            .Tone(Wave.Sine, pitch, 0.8f)
            .Tone(Wave.Triangle, pitch * 2, 0.22f)
            .Tone(Wave.Saw, pitch, Hit(0.002f, 0.6f) * 0.3f)
            .Low(1400)
            .Drive(1.5f)
            .Shape(Swell(0.008f, seconds - 0.01f, 0.1f))
            .Scale(0.55f * strength);

    /// <summary>Three saws that beat against each other over a clean sine: the engine of the race pieces.</summary>
    public static SoundBuffer Growl(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.05f)
            .Saws(pitch * 2, 0.5f, 3, 26, 0.5f)
            .Tone(Wave.Square, pitch, 0.25f)
            .Low(Hit(0.004f, 0.9f) * (700 + 3600 * bright * strength) + 420, 1.1f)
            .Drive(2.4f)
            .High(130)
            .Tone(Wave.Sine, pitch, 0.42f)
            .Shape(Swell(0.004f, seconds - 0.01f, 0.04f))
            .Scale(0.5f * strength);

    /// <summary>A plucked synth bass: short, funky.</summary>
    public static SoundBuffer FunkBass(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.06f)
            .Tone(Wave.Saw, pitch, 0.5f)
            .Tone(Wave.Square, pitch, 0.3f)
            .Low(Hit(0.002f, 0.35f) * (2200 * strength) + 240, 1.6f)
            .Tone(Wave.Sine, pitch, 0.5f)
            .Drive(1.4f)
            .Shape(Swell(0.003f, seconds - 0.01f, 0.05f))
            .Scale(0.5f * strength);

    // Chords.

    /// <summary>A wide, slow chord.</summary>
    public static SoundBuffer Pad(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.9f)
            .Saws(pitch, 0.4f, 5, 14, 0.9f)
            .Low(Swell(seconds * 0.5f, seconds * 0.2f, seconds) * (1200 + 4500 * bright) + 900, 0.6f)
            .High(180)
            .Shape(Swell(Math.Min(0.6f, seconds * 0.3f), seconds - Math.Min(0.6f, seconds * 0.3f), 0.9f))
            .Scale(0.34f * strength);

    /// <summary>An electric piano: two soft operators and a short tine.</summary>
    public static SoundBuffer Keys(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.35f)
            .Fm(pitch, 1, Hit(0.001f, 1.6f) * (1.5f * strength), Hit(0.002f, 3.2f))
            .Fm(pitch * 1.003f, 1, Hit(0.001f, 1.1f) * 0.8f, Hit(0.002f, 2.4f) * 0.5f)
            .Fm(pitch, 7, 0.5f, Hit(0.001f, 0.3f) * (0.16f * strength))
            .Fm(pitch, 14, 0.6f, Hit(0.001f, 0.14f) * 0.14f)
            .Shape(Swell(0.002f, seconds, 0.3f) * Sway(0.06f, 4.6f))
            .High(150)
            .Low(4500 + 5500 * bright)
            .Scale(0.34f * strength);

    /// <summary>Short bright chords.</summary>
    public static SoundBuffer Stab(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.2f)
            .Saws(pitch, 0.5f, 5, 16, 0.9f)
            .Low(Hit(0.002f, 0.4f) * (1500 + 6000 * bright * strength) + 350, 0.9f)
            .Shape(Swell(0.003f, seconds * 0.8f, 0.16f))
            .Scale(0.36f * strength);

    // Melodies.

    /// <summary>The voice of the race pieces.</summary>
    public static SoundBuffer Lead(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.18f)
            .Saws(Lean(pitch) * Envelope.Of(t => 1 + 0.004f * Smooth((t - 0.25f) / 0.3f) * MathF.Sin(34 * t)), 0.5f, 7, 15, 0.7f)
            .Tone(Wave.Square, Lean(pitch * 0.5f), 0.14f)
            .Low(Hit(0.01f, 1.4f) * 3500 + (1500 + 3800 * bright), 0.8f)
            .Shape(Swell(0.006f, seconds - 0.01f, 0.17f))
            .Scale(0.34f * strength);

    /// <summary>
    /// The length is fixed at 0.5 s, so a held note in a pattern sounds no longer than a short one.
    /// The filter opens with both bright and strength: at 0.5 and 0.8 it starts near 4100 and
    /// closes towards 300. The second oscillator is 0.4 percent sharp, which at 440 beats about 1.8
    /// times a second.
    /// </summary>
    public static SoundBuffer Pluck(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(0.5f)
            .Tone(Wave.Saw, pitch, 0.45f)
            .Tone(Wave.Square, pitch * 1.004f, 0.3f)
            .Low(Hit(0.001f, 0.22f) * (1200 + 6500 * bright * strength) + 300, 1.2f)
            .Shape(Hit(0.0015f, 0.5f))
            .Trim()
            .Scale(0.4f * strength);

    /// <summary>
    /// The ratio of 3.5 is not whole, so the overtones fall between the harmonics, as in a real
    /// bell. The strength also scales the modulation, so a harder strike is brighter as well as
    /// louder. The second layer lies just above the octave and slowly beats against it.
    /// </summary>
    public static SoundBuffer Bell(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(2.2f)
            .Fm(pitch, 3.5f, Hit(0.001f, 0.5f) * (1.1f * strength), Hit(0.002f, 2.2f))
            .Fm(pitch * 2.001f, 1, 0.2f, Hit(0.002f, 0.9f) * 0.22f)
            .Trim()
            .Scale(0.32f * strength);

    /// <summary>
    /// The square root makes low bars ring longer and high ones shorter: 1.41 at 220, 1 at 440 and
    /// 0.71 at 880. The pitch must be above zero, or the root gives infinity or NaN. The knock is
    /// scaled by strength before Trim and again at the end, so it fades faster than the body when
    /// the note is soft.
    /// </summary>
    public static SoundBuffer Mallet(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(0.9f)
            .Struck(pitch, Timbre.Marimba, 0.8f, MathF.Sqrt(440 / pitch))
            .Noise(Hit(0.0005f, 0.02f) * 0.2f * strength)
            .Trim()
            .Scale(0.5f * strength);

    /// <summary>A soft flute-like lead for calm pieces.</summary>
    public static SoundBuffer Breath(float pitch, float seconds, float strength, float bright) =>
        SoundBuffer
            .Make(seconds + 0.4f)
            .Noise(0.12f, 31)
            .Band(pitch * 2, 6)
            .Tone(Wave.Triangle, Lean(pitch) * Envelope.Of(t => 1 + 0.005f * Smooth((t - 0.2f) / 0.4f) * MathF.Sin(30 * t)), 0.6f)
            .Tone(Wave.Glass, pitch, 0.12f)
            .Low(3600)
            .Shape(Swell(0.06f, Math.Max(0.01f, seconds - 0.06f), 0.35f))
            .Scale(0.36f * strength);
}
